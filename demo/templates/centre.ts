/*
 * Describes the personal centre as data: a list of elements, each with a type, an id, its content
 * and its style, shown to the page builder in the order in which they stand. Nothing is drawn or
 * fetched here; user data such as the figures' numbers has no place in it. `centre` is a function,
 * so each call puts together new objects. The local helpers keep the repeated blocks alike, and
 * the general ones come from `parts`.
 */
import { icon } from '../pictures'
import { button, card, element, fade, lineIcon, link, page } from './parts'

/** Its link is written as some operators do it: the route alone. */
const figure = (title_text: string, url: string) => ({ title_text, title_color: '#6B6F77', num_color: '#303133', link: { url } })

/**
 * Order buttons wear line icons, while the service groups hand `button` the bare name of an icon.
 * The routes tell the states apart by `status`: 0 is the link to all orders, 1 to 4 are the single
 * stages, and refunds have a page of their own without a status.
 */
const order = (title_text: string, name: string, url: string) => button(title_text, lineIcon(name), url)

/**
 * A titled card of buttons whose "全部" leads to the custom page with the given `template_id`;
 * groups that name none share 803, and the one for other orders passes 804. `card` is spread first
 * so that the padding and colours after it win. With four columns, keep the number of buttons a
 * multiple of four, as the groups here do with four or eight, or the last row has gaps.
 */
const services = (id: string, title_text: string, content_arr: object[], template_id = 803) => element('ButtonGroup', id, {
  content: { title_text, more_text: '全部', link: link('/pages/custom/custom', { template_id }), content_arr },
  content_style: { ...card, padding_bottom: 16, title_color: '#303133', title_size: 12, image_size: 28 },
  element_style: { columns: 4 },
})

/** The personal centre. */
export const centre = () => page([
  element('PersonalCenterHead', 'centre-head', {
    content_style: { margin_top: 16, margin_left_and_right: 16, title_color: '#303133', tip_color: '#6B6F77' },
  }),
  element('DataButtonMpGroup', 'centre-figures', {
    content: {
      content_arr: [
        figure('积分', 'pages/fund/integral'),
        figure('余额', 'pages/fund/balance'),
        figure('佣金', 'pages/fund/commission'),
        figure('收藏', 'hetero/collect/collect'),
        figure('足迹', 'hetero/footprint/footprint'),
      ],
    },
    content_style: { margin_top: 16, margin_left_and_right: 12, margin_bottom: 4, num_size: 18, title_size: 12, front_bold: { key: 2 } },
  }),
  element('CategoryButtonGroup', 'centre-orders', {
    content: {
      title_text: '我的订单',
      more_text: '全部',
      link: link('/pages/order/list?status=0'),
      content_arr: [
        order('待付款', 'wallet', '/pages/order/list?status=1'),
        order('待发货', 'box', '/pages/order/list?status=2'),
        order('待收货', 'delivery', '/pages/order/list?status=3'),
        order('待评价', 'review', '/pages/order/list?status=4'),
        order('退款/售后', 'refund', '/hetero/refund/list'),
      ],
    },
    content_style: { ...card, title_color: '#303133', title_size: 12, image_size: 26 },
    element_style: { columns: 5, rows: 1, badge: 1 },
  }),
  services('centre-other-orders', '更多订单', [
    button('本地订单', 'convenience-store', '/o2o/order/order'),
    button('团购订单', 'basket', '/community/order/index'),
    button('返利订单', 'ticket', '/taoke/order/order'),
    button('快递订单', 'delivery-truck', '/express/order/index'),
  ], 804),
  element('ListNav', 'centre-member', {
    content: {
      content_arr: [{ title_text: '开通黑金会员', sub_text: '购物返利翻倍，每月送 5 张券', tip_text: '去升级', image: { url: icon('crown') }, link: link('/member/index/index') }],
    },
    content_style: { ...card, bg_color: 'linear-gradient(90deg, #3A2A22, #6B4A35)', padding_top: 2, padding_bottom: 2, title_color: '#FFDFA8', tip_color: '#D8B98A' },
    element_style: { image_size: 30 },
  }),
  services('centre-services', '常用服务', [
    button('收货地址', 'house', '/pages/address/list'),
    button('寄快递', 'delivery-truck', '/express/index/index'),
    button('邀请有礼', 'red-envelope', '/pages/mine/share'),
    button('签到', 'tear-off-calendar', '/pages/mine/sign'),
    button('话费充值', 'mobile-phone', '/recharge/telephone/index'),
    button('电影票', 'clapper-board', '/movie/index/index'),
    button('生活缴费', 'high-voltage', '/recharge/index/index'),
    button('浏览足迹', 'footprints', '/hetero/footprint/footprint'),
  ]),
  services('centre-earning', '我要赚钱', [
    button('佣金中心', 'coin', '/pages/fund/commission'),
    button('我的粉丝', 'busts-in-silhouette', '/fans/index/index'),
    button('商家入驻', 'convenience-store', '/merchant/merchant/merchant'),
    button('接单赚钱', 'broom', '/task/unionTask/hall'),
  ]),
], fade('#FFDCE6', 150))

/*
 * Builds the templates of two homes and of the tab page that one of them opens. Blocks that do not
 * change are made once on import and shared, while pages are put together on each call. That
 * matters for the bargains, whose countdown ends with the current day. The home takes the first of
 * its news from the caller; the one with a menu leaves out news, cube and shops, and its menu
 * leads to the shops through the id in `tabPages`. Building the blocks also registers their
 * uploaded pictures, so importing has an effect.
 */
import dayjs from 'dayjs'
import type { PageTemplate } from '@/common/endpoints/design'
import { categories } from '../catalogue'
import { banner, icon, shopFront } from '../pictures'
import { button, card, customButton, element, fade, glyph, goodsStyle, lineIcon, link, lowerCard, page, plainGoodsStyle, upperCard } from './parts'

/**
 * Both homes start with this very element. Its ground is the colour from which `picture` fades, so
 * head and page run into each other; change the two together.
 */
export const head = element('FrontHeadA', 'home-head', {
  content_style: { bg_color: '#FC004C' },
  element_style: {
    search: {
      tip_text: '水蜜桃 耳机 抽纸', text_align: 1, border_radius: 17, text_color: '#6B6F77', bg_color: '#FFFFFF', icon_color: '#6B6F77',
      link: link('/search/index/index'),
    },
    left_icon: { key: 5, text_color: '#FFFFFF', text_thickness: 1 },
    right_icon: { key: 3, image_link: { image: { url: lineIcon('message', '#FFFFFF') }, link: link('/hetero/message/message') } },
  },
})

/**
 * The first two slides name their page by template id, which has to be a key of `customPages`. The
 * third goes straight to a page of the app and needs no template.
 */
const slides = element('ImageSlider', 'home-slides', {
  content: {
    content_arr: [
      { image: { url: banner({ title: '盛夏鲜果节', sub: '满99减30 · 次日达', button: '去逛逛', icons: ['strawberry', 'grapes'] }) }, link: link('/pages/custom/custom', { template_id: 801 }) },
      { image: { url: banner({ title: '数码换新季', sub: '降噪耳机低至 299', button: '去看看', icons: ['headphone', 'watch'], colours: ['#dbeafe', '#c7d2fe'], ink: '#1e3a8a' }) }, link: link('/pages/custom/custom', { template_id: 802 }) },
      { image: { url: banner({ title: '话费充值 98 折', sub: '三分钟到账', button: '去充值', icons: ['mobile-phone', 'coin'], colours: ['#dcfce7', '#bbf7d0'], ink: '#14532d' }) }, link: link('/recharge/telephone/index') },
    ],
  },
  content_style: { margin_top: 8, margin_left_and_right: 12, image_radius: 12, dot_color: '#8A1538' },
  element_style: { height: 123, interval: 4000 },
})

/**
 * Ten buttons fill the grid of 5 columns and 2 rows exactly. The spread of `card` has to come
 * first, because the values after it replace the card's own, such as 12 for its `margin_top` of
 * 10. The last button opens custom page 803.
 */
const buttons = element('CategoryButtonGroup', 'home-buttons', {
  content: {
    content_arr: [
      button('美食外卖', 'steaming-bowl', '/task/meituan/index'),
      button('附近好店', 'convenience-store', '/o2o/classify/index'),
      button('优惠返利', 'ticket', '/taoke/ifylist/ifylist'),
      button('话费充值', 'mobile-phone', '/recharge/telephone/index'),
      button('生活缴费', 'high-voltage', '/recharge/index/index'),
      button('寄快递', 'delivery-truck', '/express/index/index'),
      button('电影票', 'clapper-board', '/movie/index/index'),
      button('社区团购', 'green-salad', '/community/ifylist/ifylist'),
      button('家政服务', 'broom', '/supply/serviceGoods/goods'),
      customButton('全部服务', 'puzzle-piece', 803),
    ],
  },
  content_style: { ...card, margin_top: 12, padding_top: 16, padding_left_and_right: 4, padding_bottom: 16, title_color: '#303133', title_size: 12, image_size: 32 },
  element_style: { columns: 5, rows: 2 },
})

/**
 * A function, since the caller chooses the first line; the other two are fixed. Whatever text is
 * passed in, its link stays the sign-in page.
 */
const news = (first: string) => element('Notice', 'home-news', {
  content: {
    content_arr: [
      { title_text: first, link: link('/pages/mine/sign') },
      { title_text: '邀请好友一起买，双方各得 20 元券', link: link('/pages/mine/share') },
      { title_text: '江南春晓快递点暑期营业到 22 点', link: link('/hetero/message/notice') },
    ],
    more_text: '更多',
    link: link('/hetero/message/notice'),
  },
  content_style: { ...card, padding_top: 0, padding_bottom: 0, title_color: '#303133' },
})

/**
 * The title over a block. `more` is spread after the default `more_text`, so a caller can replace
 * it, as the goods do with an empty one. `style` comes before the title's colour and size, so it
 * cannot change those. The default `upperCard` has no room or round corners at its foot and wants
 * a block in `lowerCard` right after it.
 */
const heading = (id: string, title_text: string, more: object, style: object = upperCard) => element('TitleBar', id, {
  content: { title_text, more_text: '全部', ...more },
  content_style: { ...style, title_color: '#303133', title_size: 16 },
})

/**
 * Called for each page instead of kept as a constant, because `end_time` is worked out here, in
 * Unix seconds. A page built at 10:00 counts down to 23:59:59 of the same day; a constant would
 * still hold the day of the import when the process runs past midnight.
 */
const bargains = () => [
  heading('home-bargains-title', '今日特价', { tip_text: '距结束', end_time: dayjs().endOf('day').unix(), link: link('/pages/goods/ifylist') }),
  element('GoodsGroup', 'home-bargains', {
    global_element: { list_type: 2, goods_type: 1, show_type: 2 },
    content_style: { ...lowerCard, padding_top: 10, padding_bottom: 6, ...plainGoodsStyle, padding: 8, image_radius: 8 },
  }),
]

/**
 * `shown` is spread last, so it wins over one in `picture`. 179 equals (390 - 2 * 12 - 8) / 2,
 * which is one column of `cube` on a page 390 wide; work it out again if the cube's margin, gap or
 * columns change.
 */
const tile = (columns: number, rows: number, url: string, picture: Parameters<typeof banner>[0]) => ({ columns, rows, image: { url: banner({ ...picture, shown: 179 }) }, link: link(url) })

/**
 * The tiles cover 1 * 2 + 1 + 1 = 4 cells, just the 2 columns by 2 rows meant here: a tall one
 * beside two stacked ones. The tall one therefore has a `ratio` of 1.05 and the flat ones 2.2.
 */
const cube = element('Rubik', 'home-cube', {
  content: {
    content_arr: [
      tile(1, 2, '/integral/index/index', { title: '积分商城', sub: '攒积分换好礼', icons: ['wrapped-gift'], colours: ['#fff1e0', '#ffd9b0'], ink: '#9a4a00', ratio: 1.05 }),
      tile(1, 1, '/activity/index/index?type=1', { title: '砍价免费拿', sub: '喊好友帮一刀', icons: ['scissors'], colours: ['#ffe4ec', '#ffc7d8'], ink: '#a3003a', ratio: 2.2 }),
      tile(1, 1, '/tourism/index/index', { title: '周末去哪儿', sub: '门票酒店 5 折起', icons: ['beach-with-umbrella'], colours: ['#e0f2fe', '#bae6fd'], ink: '#075985', ratio: 2.2 }),
    ],
  },
  content_style: { margin_top: 10, margin_left_and_right: 12, padding: 8, image_radius: 12 },
  element_style: { columns: 2, row_height: 77 },
})

/**
 * `picture` is the name handed to `shopFront`, not an address. The `id` ends up in the query of
 * the link, and the slides of tab 1801 lead to the same ids 1 to 3.
 */
const shop = (title_text: string, sub_text: string, tip_text: string, picture: string, id: number) =>
  ({ title_text, sub_text, tip_text, image: { url: shopFront(picture) }, link: link(`/o2o/shop/index?id=${id}`) })

/**
 * Title and list are two elements that look like one card, so keep them next to each other and in
 * this order. The home and tab 1801 both spread this array.
 */
const shops = [
  heading('home-shops-title', '附近好店', { link: link('/o2o/classify/index') }),
  element('ListNav', 'home-shops', {
    content: {
      content_arr: [
        shop('老方记手工面馆', '4.9 分 · 人均 ¥28 · 满 30 减 8', '320m', 'steaming-bowl', 1),
        shop('拾光烘焙', '4.8 分 · 人均 ¥35 · 新客立减 10', '560m', 'birthday-cake', 2),
        shop('江南足道', '4.7 分 · 人均 ¥98 · 双人 7 折', '1.2km', 'foot', 3),
      ],
    },
    content_style: { ...lowerCard, padding_top: 4, image_radius: 8, title_color: '#303133' },
    element_style: { image_size: 48 },
  }),
]

/**
 * The title gets margins only instead of `upperCard`, so it stands on the page's ground without a
 * white card. The empty `more_text` takes the place of the default, as there is no link to follow.
 */
const goods = [
  heading('home-goods-title', '猜你喜欢', { more_text: '', tip_text: '为你精选的好物' }, { margin_top: 16, margin_left_and_right: 12 }),
  element('GoodsList', 'home-goods', {
    global_element: { list_type: 1, goods_type: 1 },
    content_style: { ...goodsStyle, padding_top: 10, padding_left_and_right: 12, padding: 10, border_radius: 12 },
  }),
]

/**
 * Made once, because `fade` registers the drawing and returns its address. That address holds the
 * first colour but not the height, so another fade from #FC004C with a different height would
 * replace this one.
 */
const picture = fade('#FC004C', 190)

/** A home that shows what the designer can do. `first` is the first of its news. */
export const home = (first: string) => page([head, slides, buttons, news(first), ...bargains(), cube, ...shops, ...goods], picture)

/** A menu over the home: the home itself, the shops nearby, and the mall's categories. */
const categoryMenu = element('CategoryMenu', 'home-menu', {
  first_config: { show_type: { title: '推荐' }, pop_image: { url: icon('sparkles') } },
  append_config: {
    append_config_arr: [{ show_type: { title: '附近', pop_image: { url: icon('convenience-store') }, link: link('', { template_id: 1801 }) } }],
  },
  category_data: {
    category_ori: categories.map(({ id, name, image }) => ({ link_id: `cate_mall_${id}`, params: { title_name: name, category_image: image, category_id: id, goods_type: 1 } })),
    more_type: { key: 1, event: 1, icon: glyph('e650', 16), icon_color: '#FFFFFF' },
  },
  content_style: { text_color: '#FFD6E2', active_text_color: '#FFFFFF', bg_color: '#FC004C' },
  element_style: { active_text_weight_style: 1, active_text_size_style: 1, active_line_style: 1 },
})

/**
 * The menu has to follow the head, whose colour it continues. Shops are left out here because the
 * menu's second tab shows them.
 */
export const menuHome = () => page([head, categoryMenu, slides, buttons, ...bargains(), ...goods], picture)

/** The templates behind the menu's tabs, by their id. */
export const tabPages: Record<string, (() => PageTemplate) | undefined> = {
  // The key must equal the `template_id` in the `append_config` of `categoryMenu`. The page has
  // neither a head nor a picture of its own, so `page` gives it the plain ground.
  1801: () => page([
    element('ImageSlider3D', 'nearby-slides', {
      content: {
        content_arr: [
          { image: { url: banner({ title: '周末吃面去', sub: '两人同行一人半价', icons: ['steaming-bowl'], ratio: 2.1 }) }, link: link('/o2o/shop/index?id=1') },
          { image: { url: banner({ title: '刚出炉', sub: '下午三点准时开炉', icons: ['croissant'], colours: ['#fef3c7', '#fde68a'], ink: '#78350f', ratio: 2.1 }) }, link: link('/o2o/shop/index?id=2') },
          { image: { url: banner({ title: '歇歇脚', sub: '双人 7 折', icons: ['hot-springs'], colours: ['#dcfce7', '#bbf7d0'], ink: '#14532d', ratio: 2.1 }) }, link: link('/o2o/shop/index?id=3') },
        ],
      },
      content_style: { margin_top: 12, image_radius: 12 },
      element_style: { height: 139 },
    }),
    ...shops,
    element('O2OShopList', 'nearby-shops', {
      content_style: { screen_type: 1, padding: 10, padding_left_and_right: 12, padding_top: 10, border_radio_top: 12, border_radio_bottom: 12 },
    }),
  ]),
}

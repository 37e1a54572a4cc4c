/*
 * Makes pages of lists that pay something back, in three forms: one below the other, as tabs and
 * by category, with a page of SIM cards besides. It exports nothing; importing it adds the pages
 * to `customPages`, so that has to happen before one of their ids is looked up. The headings of
 * the long page lead to the category page and the SIM cards by those same ids.
 */
import { customPages } from './custom'
import { customHead, element, goodsStyle, link, page } from './parts'

/**
 * `params` decides both text and link, so the two cannot disagree: `{ template_id: 812 }` gives 更多
 * and a link to that custom page, while leaving it out gives no text and an empty link.
 */
const heading = (id: string, title_text: string, tip_text: string, params?: Record<string, unknown>) => element('TitleBar', id, {
  content: { title_text, tip_text, more_text: params ? '更多' : '', link: params ? link('/pages/custom/custom', params) : {} },
  content_style: { margin_top: 16, margin_left_and_right: 12, title_color: '#303133', title_size: 16 },
})

/**
 * Here `brokerage_style` is a bare number and replaces the `{ key: 1 }` of `goodsStyle`, which
 * only works after the spread. A list can still override `shop_name` behind it, as the Taobao
 * group does with key 2.
 */
const affiliateStyle = { ...goodsStyle, coupon_style: 1, brokerage_style: 1, shop_name: { key: 1, color: '#6B6F77' } }
/**
 * Shares no key with `affiliateStyle`, so the order of those two spreads does not matter. The side
 * margin of 12 lines the lists up with their headings.
 */
const listStyle = { margin_top: 8, margin_left_and_right: 12, padding: 10 }

/** Goods of a platform's category. */
const goodsOf = (cid: number, limit = 10) => ({ use_goods: { key: 2, category: [{ params: { level: 1, category_id: cid } }], sort: 1, limit } })
/**
 * Like `goodsOf`, but it chooses by the word `hot` instead of a category's number, and sets no
 * `sort`.
 */
const feed = (limit = 10) => ({ use_goods: { key: 3, category: [{ params: { category_id: '', key: 'hot' } }], limit } })

/** Whatever pays the user back, one list below the other. */
const earning = () => page([
  customHead('earning', '省钱赚钱'),
  heading('earning-taobao-title', '淘宝好券', '领券再返佣', { template_id: 812 }),
  element('TBKGoodsGroup', 'earning-taobao', {
    global_element: { list_type: 1, goods_type: 1, show_type: 2 },
    goods: feed(8),
    content_style: { ...affiliateStyle, ...listStyle, border_radius: 12, shop_name: { key: 2 } },
  }),
  element('TBKGoodsGroup', 'earning-vipshop', {
    global_element: { list_type: 3, goods_type: 4, show_type: 2 },
    goods: goodsOf(2, 5),
    content_style: { ...affiliateStyle, ...listStyle, border_radius: 12 },
  }),
  heading('earning-sim-title', '办号卡', '激活即返', { template_id: 813 }),
  element('MobileCardList', 'earning-sim', { content_style: { ...listStyle, screen_type: 1 } }),
  heading('earning-meal-title', '霸王餐', '下单写评价，饭钱返给你'),
  element('WikeyunList', 'earning-meal', { content_style: { ...listStyle, screen_type: 1, border_radio_top: 12, border_radio_bottom: 12 } }),
  heading('earning-credit-title', '申请信用卡', '核卡返佣'),
  element('TaskCreditCardList', 'earning-credit', { content_style: listStyle }),
  heading('earning-task-title', '悬赏任务', '动动手就有钱'),
  element('TaskSandBoxList', 'earning-task', { content_style: { ...listStyle, screen_type: 1 } }),
  heading('earning-pdd-title', '拼多多热卖', '工厂直发', { template_id: 812 }),
  element('TBKGoodsList', 'earning-pdd', {
    global_element: { list_type: 1, goods_type: 3 },
    goods: goodsOf(0),
    content_style: { ...affiliateStyle, ...listStyle, border_radius: 12 },
  }),
])

/**
 * Spread whole into both menus. The spread is shallow: a menu that adds its own `content_style`
 * after it loses all the colours given here.
 */
const strip = {
  content_style: { text_color: '#606266', active_text_color: '#FC004C', bg_color: '#FFFFFF' },
  element_style: { active_text_weight_style: 1, active_text_size_style: 1, active_line_style: 1 },
}

/**
 * In `tabs` the keys run from 1 to 7 without a repeat: 1 sits in `first_config`, the others in
 * `append_config_arr`.
 */
const slide = (title: string, key: number) => ({ show_type: { title, key } })

/** The same lists as tabs. */
const tabs = () => page([
  customHead('tabs', '赚钱中心'),
  element('SlideCategoryMenu', 'tabs-menu', {
    ...strip,
    first_config: slide('号卡', 1),
    append_config: { append_config_arr: [slide('信用卡', 2), slide('任务', 3), slide('淘宝', 4), slide('京东', 5), slide('拼多多', 6), slide('唯品会', 7)] },
  }),
])

/**
 * The source goes into `link_id`, which keeps equal numbers apart: mall category 1 becomes
 * `cate_mall_1` and Taobao's becomes `cate_tb_1`. `params` is the same for both, so only `link_id`
 * tells the source.
 */
const category = (name: string, source: string, category_id: number, goods_type = 1) => ({ name, link_id: `cate_${source}_${category_id}`, params: { category_id, goods_type } })

const simCards = () => page([
  customHead('sim', '办号卡'),
  element('MobileCardList', 'sim-cards', { content_style: { ...listStyle, screen_type: 1 } }),
])

/** Categories of every source. */
const categories = () => page([
  customHead('categories', '分类逛逛'),
  element('ClassifyMenu', 'categories-menu', {
    ...strip,
    category_data: {
      category_ori: [
        category('水果生鲜', 'mall', 1),
        category('淘宝美食', 'tb', 1),
        category('京东数码', 'jd', 3),
        category('拼多多居家', 'pdd', 5),
        category('唯品会服饰', 'wph', 2),
        category('零食饮品', 'mall', 2),
      ],
    },
  }),
])

// Stores the functions without calling them, so a page is built when it is asked for. An id that
// is already taken would be overwritten silently; keep new ones clear of those in `custom.ts` and
// `nearby.ts`.
Object.assign(customPages, { 810: earning, 811: tabs, 812: categories, 813: simCards })

/*
 * Makes the pages of the neighbourhood: one with a little of each service, a full list for several
 * of them, and a menu by category. Headings on the first page lead to the full lists by template
 * id, so those ids and the keys at the foot belong together. The menu takes its categories from
 * the same arrays that the handlers and shops export. Nothing is exported here; importing it adds
 * the pages to `customPages`.
 */
import { serviceCategories } from '../handlers/services'
import { supplyCategories } from '../handlers/supply'
import { teamBuyCategories } from '../handlers/teamBuy'
import { shopCategories } from '../shops'
import { customPages } from './custom'
import { card, customHead, element, goodsStyle, link, page, plainGoodsStyle, upperCard } from './parts'

/**
 * Without `params` there is neither a text nor a target for more, as with the films. `style` is
 * required, since a heading may be the upper half of a card or stand free on the ground, as the
 * one over the shops does.
 */
const heading = (id: string, title_text: string, tip_text: string, params: object | undefined, style: object) => element('TitleBar', id, {
  content: { title_text, tip_text, more_text: params ? '全部' : '', link: params ? link('/pages/custom/custom', { ...params }) : {} },
  content_style: { ...style, title_color: '#303133', title_size: 16 },
})

/**
 * Continues an `upperCard` heading: no margin or round corners at the top. Unlike `lowerCard` it
 * leaves 10 above the content, not 12.
 */
const lower = { ...card, margin_top: 0, border_radio_top: 0, padding_top: 10 }
/** Goods cards bring room at their foot. */
const goodsLower = { ...lower, padding_bottom: 0 }
/**
 * For a list that stands on the page's ground by itself. It has no key in common with the goods
 * styles, so it can be spread before or after them.
 */
const listStyle = { padding_top: 10, padding_left_and_right: 12, padding: 10, border_radius: 12 }
/**
 * Gives the corners under the `border_radio` names too, for the shop and deal lists.
 */
const cornered = { ...listStyle, border_radio_top: 12, border_radio_bottom: 12 }
/**
 * Uses the place of the crossed-out price for a rating by giving it the label 好评. The spread comes
 * first, or the plain label would return.
 */
const praised = { ...goodsStyle, line_price_color: { key: 1, color: '#6B6F77', text: '好评' } }
/**
 * The same place labelled 单买, for the price without the team.
 */
const onSale = { ...goodsStyle, line_price_color: { key: 1, color: '#6B6F77', text: '单买' } }

/** What the neighbourhood offers, a little of each; the shops go on at the foot. */
const nearby = () => page([
  customHead('nearby', '同城生活'),
  heading('nearby-films-title', '正在热映', '选座不排队', undefined, upperCard),
  element('MovieList', 'nearby-films', { content_style: lower }),
  heading('nearby-services-title', '家政到家', '满意再付', { template_id: 821 }, upperCard),
  element('GoodsGroupAppointment', 'nearby-services', {
    global_element: { list_type: 1, show_type: 2 },
    content_style: { ...goodsLower, ...praised, padding: 10, image_radius: 8 },
  }),
  heading('nearby-team-title', '邻里团', '今天下单，明天自提', { template_id: 822 }, upperCard),
  element('GoodsGroupTeamBuy', 'nearby-team', {
    global_element: { list_type: 2, show_type: 1 },
    content_style: { ...goodsLower, ...plainGoodsStyle, line_price_color: { key: 2 }, padding: 8, image_radius: 8 },
  }),
  heading('nearby-supply-title', '工厂直供', '没有中间商', { template_id: 823 }, upperCard),
  element('GoodsGroupSupplyChain', 'nearby-supply', {
    global_element: { list_type: 3, show_type: 2 },
    content_style: { ...goodsLower, ...goodsStyle, padding: 10, image_radius: 8 },
  }),
  heading('nearby-shops-title', '附近好店', '离你最近的在前', { template_id: 824 }, { margin_top: 16, margin_left_and_right: 12 }),
  element('O2OShopList', 'nearby-shop-list', { content_style: { ...cornered, screen_type: 1 } }),
])

/**
 * Returns a function, as `customPages` expects, so nothing is built on import. `id` serves both
 * elements: `supply` gives `supply-head` and `supply-list`. `key` is the kind of list.
 */
const listPage = (id: string, title: string, key: string, settings: object) => () => page([customHead(id, title), element(key, `${id}-list`, settings)])

/**
 * Takes the source first, so that the result can go straight to `map`. The arrays call their label
 * `name` or `title`, and `name` wins if both are there. A shop category with id 3 becomes
 * `cate_o2o_3`.
 */
const category = (source: string) => ({ id, name, title }: { id: number, name?: string, title?: string }) =>
  ({ name: name ?? title, link_id: `cate_${source}_${id}`, params: { category_id: id, goods_type: 1 } })

/** The same by category. */
const categories = () => page([
  customHead('nearby-categories', '逛同城'),
  element('ClassifyMenu', 'nearby-categories-menu', {
    content_style: { text_color: '#606266', active_text_color: '#FC004C', bg_color: '#FFFFFF' },
    element_style: { active_text_weight_style: 1, active_text_size_style: 1, active_line_style: 1 },
    category_data: {
      category_ori: [
        ...shopCategories.slice(0, 2).map(category('o2o')),
        ...serviceCategories.slice(0, 2).map(category('appointment')),
        ...supplyCategories.slice(0, 2).map(category('supply')),
        ...teamBuyCategories.slice(0, 2).map(category('teambuy')),
      ],
    },
  }),
])

// Headings of the first page point to 821 to 824, so renumber both sides together. For 824
// `goods_sales` has to stay behind the spread of `plainGoodsStyle`, which hides the sales; there
// it brings them back.
Object.assign(customPages, {
  820: nearby,
  821: listPage('services', '家政服务', 'GoodsListAppointment', { global_element: { list_type: 3 }, content_style: { ...praised, ...listStyle } }),
  822: listPage('team-buy', '邻里团', 'GoodsListTeamBuy', { global_element: { list_type: 1 }, content_style: { ...onSale, ...listStyle } }),
  823: listPage('supply', '工厂直供', 'GoodsListSupplyChain', { global_element: { list_type: 1 }, content_style: { ...goodsStyle, ...listStyle } }),
  824: listPage('discover', '探店', 'ProbeShopList', { global_element: { list_type: 1 }, content_style: { ...plainGoodsStyle, ...listStyle, goods_sales: goodsStyle.goods_sales } }),
  825: listPage('deals', '本地团购', 'MeiTuanList', { content_style: { ...cornered, screen_type: 1 } }),
  826: categories,
})

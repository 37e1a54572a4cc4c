import { banner } from '../pictures'
import { card, customHead, element, goodsStyle, link, page, plainGoodsStyle } from './parts'
import { orders, services } from './services'

/** A page beside the home: a fair for one kind of goods. */
const fair = () => page([
  customHead('fair', '盛夏鲜果节', { ground: '#FFF3E0' }),
  element('ImageSlider', 'fair-picture', {
    content: {
      content_arr: [{ image: { url: banner({ title: '当季鲜果 现摘现发', sub: '坏果包赔 · 48 小时送达', icons: ['watermelon', 'peach'] }) }, link: link('/pages/goods/goodsDetail?goodsId=101') }],
    },
    content_style: { margin_top: 10, margin_left_and_right: 12, image_radius: 12 },
    element_style: { height: 123 },
  }),
  // The operator has emptied it.
  element('Notice', 'fair-news', { content: { content_arr: [] }, content_style: card }),
  element('GoodsGroup', 'fair-best', {
    global_element: { list_type: 2, goods_type: 1, show_type: 1 },
    content_style: { ...card, padding_bottom: 6, ...plainGoodsStyle, padding: 8, image_radius: 8 },
  }),
  element('RichText', 'fair-rules', {
    content: { text: '<p><b>活动说明</b></p><p>全场满 99 元减 30 元，每人每天限用一次。生鲜商品签收后 24 小时内可申请坏果赔付，请保留照片。</p>' },
    content_style: card,
  }),
  element('GoodsList', 'fair-goods', {
    global_element: { list_type: 3, goods_type: 1 },
    content_style: { ...goodsStyle, padding_top: 10, padding_left_and_right: 12, padding: 10, border_radius: 12 },
  }),
])

/** A page that begins with a picture, under a head that fills in while it scrolls. */
const gadgets = () => page([
  customHead('gadgets', '数码换新季', { colour: '#1E3A8A', style: 2 }),
  element('Blank', 'gadgets-room', { content_style: { height: 150 } }),
  element('GoodsGroup', 'gadgets-new', {
    global_element: { list_type: 4, goods_type: 1, show_type: 2 },
    content_style: { ...card, margin_top: 0, ...plainGoodsStyle, padding: 10, image_radius: 8 },
  }),
  element('GoodsGroup', 'gadgets-best', {
    global_element: { list_type: 3, goods_type: 1, show_type: 1 },
    content_style: { ...goodsStyle, margin_top: 10, margin_left_and_right: 12, padding: 10, border_radius: 12 },
  }),
  element('AdWindow', 'gadgets-coupon', {
    content: { image: { url: banner({ title: '数码专享券', sub: '满 300 减 50 · 今日有效', button: '立即使用', icons: ['ticket', 'laptop'], colours: ['#fff7ed', '#fecaca'], ratio: 0.8 }) }, link: link('/pages/goods/goodsDetail?goodsId=302') },
    element_style: { width: 280, height: 350 },
  }),
  element('CustomerButton', 'gadgets-service', { content: { title_text: '客服' } }),
], banner({ title: '数码换新季', sub: '以旧换新再减 300', icons: ['headphone'], colours: ['#dbeafe', '#c7d2fe'], ink: '#1e3a8a', ratio: 1.9 }))

/** Custom pages by their template id. */
export const customPages: Record<string, typeof fair | undefined> = { 801: fair, 802: gadgets, 803: services, 804: orders }

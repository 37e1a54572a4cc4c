/*
 * Gives each shop of the mall its tags, pairs of a name and a function that builds the page for a
 * shop, and the picture behind its head. Shop 11 has tags and a drawing of its own, and the other
 * shops share a plain set. The shared pages fill themselves from the shop and the goods of its
 * category. Drawings are registered in `servicePictures` when their address is made, so the
 * address can be used at once.
 */
import type { PageTemplate } from '@/common/endpoints/design'
import type { MallShop } from '../mallShops'
import { goodsOf } from '../catalogue'
import { banner, servicePictures } from '../pictures'
import { card, element, fade, goodsStyle, link, page, plainGoodsStyle } from './parts'

// What the shops of the mall have designed for their own pages.

const files = import.meta.glob<string>('../storefront/*.svg', { query: '?raw', import: 'default', eager: true })

/** A picture that a shop has uploaded, or a part of it. */
function uploaded(name: string, part?: { from: number, height: number }) {
  // The start is part of the name, so two pieces of one drawing do not replace each other:
  // `orchard-0` and `orchard-150`. Pieces that begin at the same height would.
  const address = part ? `${name}-${part.from}` : name
  // `name` must be a file in the `storefront` folder, without its ending.
  const picture = files[`../storefront/${name}.svg`]
  // Cuts out a strip by rewriting the size of the outermost tag; without the `g` flag only the
  // first match changes. From 150 with height 320 it becomes `height="640" viewBox="0 150 390
  // 320"`. The file must have `height` directly before `viewBox`, or the whole drawing comes back
  // uncut.
  servicePictures[address] = () => part
    ? picture.replace(/height="\d+" viewBox="[^"]*"/, `height="${part.height * 2}" viewBox="0 ${part.from} 390 ${part.height}"`)
    : picture
  return `/demo/img-service/stores/${address}.svg`
}

/** One drawing: its upper part lies behind the shop's head, the rest behind the first page. */
const orchard = { head: uploaded('orchard', { from: 0, height: 150 }), page: uploaded('orchard', { from: 150, height: 320 }) }

const goodsLink = (id: number) => link(`/pages/goods/goodsDetail?goodsId=${id}`)

/**
 * Only the id differs between pages; the settings name no shop.
 */
const goodsList = (id: string) => element('GoodsListShop', id, {
  global_element: { list_type: 2, goods_type: 1 },
  content_style: { ...goodsStyle, padding_top: 10, padding_left_and_right: 12, padding: 10, border_radius: 12 },
})

/**
 * Registers its drawing each time the page is built, which just puts the same picture under the
 * same name again.
 */
const crate = (name: string, rows: number, id: number) => ({ columns: 1, rows, image: { url: uploaded(name) }, link: goodsLink(id) })

/**
 * Takes no shop, because its ids, texts and goods are fixed for shop 11. Do not list it among the
 * tags of others.
 */
const orchardHome = () => {
  const template = page([
    element('TitleBar', 'store-11-title', { content: { title_text: '今早六点还在树上' }, content_style: { padding_top: 12, padding_left_and_right: 12, title_color: '#5A1424', title_size: 22 } }),
    element('TitleBar', 'store-11-sub', { content: { tip_text: '下午发车，明天到你家' }, content_style: { padding_left_and_right: 8, padding_bottom: 6, tip_color: '#8A4A3A' } }),
    element('Rubik', 'store-11-crates', {
      content: { content_arr: [crate('peaches', 2, 101), crate('grapes', 1, 102), crate('cherries', 1, 105)] },
      content_style: { margin_left_and_right: 12, padding: 8, image_radius: 12 },
      element_style: { columns: 2, row_height: 96 },
    }),
    goodsList('store-11-goods'),
  ], orchard.page)
  // `page` knows a single ground colour, so it is swapped in the finished JSON. If `page` changes
  // #F5F6F8, this finds nothing and the ground stays as it was, without an error. The template is
  // new on each call, so no other page is touched.
  template.global.data = template.global.data.replace('#F5F6F8', '#FFF5EA')
  return template
}

/**
 * The text is fixed when the tags are listed, the shop comes when the page is opened. The category
 * needs at least one item, whose picture goes on the banner; an empty one would throw here.
 */
const story = (text: string) => (shop: MallShop) => page([
  element('ImageSlider', `store-${shop.spid}-scene`, {
    content: { content_arr: [{ image: { url: banner({ title: shop.name, sub: shop.address, icons: [goodsOf(shop.category_id)[0].picture] }) }, link: {} }] },
    content_style: { margin_top: 10, margin_left_and_right: 12, image_radius: 12 }, element_style: { height: 123 },
  }),
  element('RichText', `store-${shop.spid}-story`, { content: { text }, content_style: card }),
])

/** A strip of what is new, and everything. */
const shelf = (title: string, sub: string) => (shop: MallShop) => {
  // The category must have two goods, as both slides read the second one's picture.
  const [first, second] = goodsOf(shop.category_id)
  // Ids hold the shop but not the tag, so the three shelves of shop 11 all have `store-11-slider`.
  return page([
    element('ImageSlider', `store-${shop.spid}-slider`, {
      content: {
        content_arr: [
          { image: { url: banner({ title, sub, icons: [first.picture, second.picture] }) }, link: goodsLink(first.id) },
          { image: { url: banner({ title: '满 99 元减 10 元', sub: '全店通用', icons: [second.picture], colours: ['#e0f2fe', '#ddd6fe'], ink: '#3730a3' }) }, link: goodsLink(second.id) },
        ],
      },
      content_style: { margin_top: 10, margin_left_and_right: 12, image_radius: 12 }, element_style: { height: 123 },
    }),
    element('GoodsGroupShop', `store-${shop.spid}-new`, {
      global_element: { list_type: 2, goods_type: 1, show_type: 2 },
      content_style: { ...card, ...plainGoodsStyle, padding: 8, image_radius: 8 },
    }),
    goodsList(`store-${shop.spid}-goods`),
  ])
}

type Tag = [name: string, template: (shop: MallShop) => PageTemplate]

/**
 * The orchard's home comes first because the lower part of the drawing is made to lie behind the
 * first page.
 */
const orchardTags: Tag[] = [
  ['今日果园', orchardHome],
  ['水蜜桃', shelf('阳山水蜜桃', '8 枚礼盒 现摘现发')],
  ['送礼', shelf('把夏天寄给他', '礼盒免费手写卡片')],
  ['产地故事', story('<p><b>三代人，一座桃园</b></p><p>果园在太湖北岸的阳山脚下。火山灰土透气，昼夜温差大，桃子甜得慢，也甜得透。</p><p>我们每天清晨采摘，下午发车。坏果请拍照联系客服，当天赔付。</p>')],
  ['拼箱', shelf('拼一箱更省', '任选三样 包邮到家')],
]

const plainTags: Tag[] = [
  ['精选', shelf('本店精选', '掌柜每周挑一次')],
  ['新品', shelf('新到货', '前 100 件送小礼物')],
  ['品牌故事', story('<p>开店第五年，只卖自己也会买的东西。</p><p>7 天无理由退换，48 小时内发货。</p>')],
]

/**
 * Returns the shared array itself, not a copy, so callers must not change it.
 */
export const tagsOf = ({ spid }: MallShop) => spid === 11 ? orchardTags : plainTags

/** Behind the head: a drawing of the shop's own, or a colour. */
export const headPicture = ({ spid }: MallShop) => spid === 11 ? orchard.head : spid % 2 ? '' : fade('#8A2C4A', 190, '#C2506B')

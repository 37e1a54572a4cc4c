import type { DesignerElement, PageTemplate } from '@/common/endpoints/design'
import type { DesignerLink } from '@/common/records'
import { iconFont } from '../iconFont'
import { icon, servicePictures } from '../pictures'

/** What the demo's templates are made of. */

/** A page of the app. */
export const link = (url: string, params?: Record<string, unknown>): DesignerLink => ({ type: 0, url, ...params && { params } })

/** A button of the button groups. */
export const button = (title_text: string, picture: string, url: string) =>
  ({ title_text, image: { url: picture.startsWith('/') ? picture : icon(picture) }, link: link(url) })

/** One that leads to a custom page. */
export const customButton = (title_text: string, picture: string, template_id: number) =>
  ({ ...button(title_text, picture, ''), link: link('/pages/custom/custom', { template_id }) })

const files = import.meta.glob<string>('../icons/*.svg', { query: '?raw', import: 'default', eager: true })

/** A picture that the operator has uploaded. */
function uploaded(name: string, svg: string) {
  servicePictures[name] = () => svg
  return `/demo/img-service/design/${name}.svg`
}

/** A line icon in one colour. */
export const lineIcon = (name: string, colour = '#303133') =>
  uploaded(`${name}-${colour.slice(1)}`, files[`../icons/${name}.svg`].replaceAll('#000', colour))

/** A ground that fades from one colour into the page's own. */
export const fade = (from: string, height: number, to = '#F5F6F8') => uploaded(
  `fade-${from.slice(1)}`,
  `<svg xmlns="http://www.w3.org/2000/svg" width="390" height="${height}"><linearGradient id="g" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><rect width="100%" height="100%" fill="url(#g)"/></svg>`,
)

/** A glyph of the operator's icon font. */
export const glyph = (font_class: string, font_size: number) => ({ font_file: iconFont, font_class, font_size })

export const element = (key: string, id: string, settings: object): DesignerElement => ({ key, id, data: JSON.stringify(settings) })

/** The head of a custom page, with the way back. `style` 2 lets the page begin under it. */
export const customHead = (id: string, text: string, { colour = '#303133', ground = '#FFFFFF', style = 1 } = {}) => element('CustomHead', `${id}-head`, {
  content: {
    title_text: { key: 1, text, text_color: colour, font_weight: 2, font_size: 17, position: 2, show: style },
    left_icon: { key: 1, left_icon_arr: [{ icon: glyph('e60e', 18), icon_color: colour, show: 1, link: { type: 6, url: 'goback' } }] },
  },
  content_style: { bg_color: ground },
  element_style: { style },
})

export function page(elements: DesignerElement[], picture?: string): PageTemplate {
  return {
    global: {
      data: JSON.stringify({
        content_style: { bg_color: '#F5F6F8', bg_image: { key: picture ? 1 : 2, bg_image_arr: picture ? [{ bg_image: { url: picture } }] : [] } },
      }),
    },
    elements,
  }
}

/** A white card on the page's ground. */
export const card = {
  bg_color: '#FFFFFF',
  margin_top: 10,
  margin_left_and_right: 12,
  padding_top: 12,
  padding_left_and_right: 12,
  padding_bottom: 12,
  border_radio_top: 12,
  border_radio_bottom: 12,
}

/** Two blocks that look like one card: the upper and the lower half. */
export const upperCard = { ...card, padding_bottom: 0, border_radio_bottom: 0 }
export const lowerCard = { ...card, margin_top: 0, border_radio_top: 0 }

const shown = (color: string, text = '') => ({ key: 1, color, text })
const hidden = { key: 2, color: '', text: '' }

/** The looks of goods cards. */
export const goodsStyle = {
  title_color: '#303133',
  goods_color: '#FFFFFF',
  sell_price_color: shown('#FC004C'),
  line_price_color: shown('#6B6F77'),
  goods_sales: shown('#6B6F77', '已售'),
  brokerage_style: { key: 1 },
  commission_style: { key: 1 },
}
export const plainGoodsStyle = { ...goodsStyle, goods_sales: hidden, brokerage_style: { key: 2 }, commission_style: { key: 2 } }

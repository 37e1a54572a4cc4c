import type { GoodsRow } from '@/common/endpoints/design'
import type { Figure } from '@/common/records'
import { formatNumber } from '@/common/text'
import { coloured, frameLook } from '../settings'

type Amount = Figure | undefined

/** The style fields that all goods blocks share. */
export const goodsLook = {
  ...frameLook,
  /** The gap between the cards. */
  padding: 0,
  border_radius: 0,
  image_radius: 0,
  title_color: '',
  goods_color: '',
  sell_price_color: coloured,
  line_price_color: coloured,
  goods_sales: coloured,
}

/** What a card of `GoodsCards` says. */
export interface GoodsCard {
  picture: string
  title: string
  /** A small picture before the title. */
  logo?: string
  /** Empty ones are left out; an empty list keeps the line. */
  tags?: string[]
  money?: Amount
  points?: Amount
  /** Behind the price: "起". */
  unit?: string
  /** The two ends of the line under the price; the operator's own words come before them. */
  left?: string
  right?: string
  /** Its goods is on its way: the place is kept, and nothing can be read or opened. */
  isSoft?: true
}

/** These keep the place of cards that are on their way, with a line of tags or without. */
export const softCards = (hasTags = false) => Array.from({ length: 3 }, (): GoodsCard =>
  ({ isSoft: true, picture: '', title: '', tags: hasTags ? [] : undefined, money: 0, left: '0', right: '0' }))

/** Real and added sales together: "1.1K". */
export const salesText = ({ sale_num, virtual_sale_num }: Pick<GoodsRow, 'sale_num' | 'virtual_sale_num'>) =>
  String(formatNumber(Number(sale_num || 0) + Number(virtual_sale_num || 0)))

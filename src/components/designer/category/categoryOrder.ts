import { partners } from '@/common/partners'
import type { Figure } from '@/common/records'
import type { Source } from './sources'
import { asPartner } from './sources'

/** How the goods of a category are sorted: the column of the sort bar, and the server's code for it with its direction. */
export interface CategoryOrder {
  /** 0 overall, 1 sales (Vipshop: discount), 2 price, 3 rating. */
  column: number
  /** Odd codes sort downwards, even ones upwards; 0 leaves it to the server. */
  code: number
}

/** The downward codes of the columns. */
const codes = [5, 1, 3, 7]

/** Their goods cost points or are trips: they have neither a price nor an order of the server's. */
export const isOtherMall = (source?: Source) => source === 'pointsMall' || source === 'travelMall'

const downwards = (source: Source | undefined, column: number) => column === 0 && source !== 'mall' ? 0 : codes[column]

/** What a source starts with: the points mall and the travel mall with what sells best. */
export function firstOrder(source?: Source): CategoryOrder {
  const column = isOtherMall(source) ? 1 : 0
  return { column, code: downwards(source, column) }
}

/** A column was tapped: downwards at first, a second tap turns the direction. */
export function nextOrder(source: Source | undefined, order: CategoryOrder, column: number): CategoryOrder {
  const code = downwards(source, column)
  return { column, code: code && code === order.code ? code + 1 : code }
}

export interface CategoryQuery {
  cid: Figure
  order: CategoryOrder
  /** Only goods with a coupon. */
  coupon: boolean
}

/** What each source wants to be asked with. */
export function categoryParams(source: Source | undefined, { cid, order: { column, code }, coupon }: CategoryQuery) {
  const type = code % 2 ? 'desc' : 'asc'
  if (source === 'mall') {
    return { categoryId: cid, keyWord: '', coupon_id: '', goods_type: 1, field: ['sort', 'sale_num', 'price', 'score'][column], type }
  }
  if (isOtherMall(source)) {
    return { categoryId: cid, sort: code, goods_type: source === 'pointsMall' ? 2 : 3, field: column === 1 ? 'sale_num' : 'point', type }
  }
  const partner = asPartner(source)
  return { coupon: partner && partners[partner].discounts ? undefined : Number(coupon), keyword: '', cid, sort: code }
}

import { listOf, vipshop } from '../goods/affiliate'

/** How the goods of a category are sorted: the column of the sort bar, and the server's code for it with its direction. */
export interface CategoryOrder {
  /** 0 overall, 1 sales (Vipshop: discount), 2 price, 3 rating. */
  column: number
  /** Odd codes sort downwards, even ones upwards; 0 leaves it to the server. */
  code: number
}

/** The downward codes of the columns. */
const codes = [5, 1, 3, 7]

/** The sources as `sourceOf` counts them. */
export const mall = 5
export const otherMalls = 7

/** Who answers the goods of a source; nobody where it has a list of its own. */
export function endpointOf(source: number, goodsType: number | string) {
  if (source === mall) return 'postSh_goodsList'
  if (source === otherMalls) return Number(goodsType) === 2 ? 'postIn_pointGoodsList' : 'postTo_travelGoodsList'
  return listOf(source)
}

const downwards = (source: number, column: number) => column === 0 && source !== mall ? 0 : codes[column]

/** What a source starts with: the points mall and the travel mall with what sells best. */
export function firstOrder(source: number): CategoryOrder {
  const column = source === otherMalls ? 1 : 0
  return { column, code: downwards(source, column) }
}

/** A column was tapped: downwards at first, a second tap turns the direction. */
export function nextOrder(source: number, order: CategoryOrder, column: number): CategoryOrder {
  const code = downwards(source, column)
  return { column, code: code && code === order.code ? code + 1 : code }
}

export interface CategoryQuery {
  cid: number | string
  /** Of source 7: 2 the points mall, 3 the travel mall. */
  goodsType: number | string
  order: CategoryOrder
  /** Only goods with a coupon. */
  coupon: boolean
}

/** What each source wants to be asked with. */
export function categoryParams(source: number, { cid, goodsType, order: { column, code }, coupon }: CategoryQuery) {
  if (source === mall) {
    return {
      categoryId: cid,
      keyWord: '',
      coupon_id: '',
      goods_type: 1,
      field: ['sort', 'sale_num', 'price', 'score'][column],
      type: code % 2 ? 'desc' : 'asc',
    }
  }
  if (source === otherMalls) {
    return {
      categoryId: cid,
      sort: code,
      goods_type: goodsType,
      field: column === 1 ? 'sale_num' : 'point',
      type: code % 2 ? 'desc' : 'asc',
    }
  }
  return { coupon: source === vipshop ? undefined : Number(coupon), keyword: '', cid, sort: code }
}

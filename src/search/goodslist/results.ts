import type { Query } from '@/common/route'
import { readRecord } from '@/common/route'
import { decodeText } from '@/common/text'
import type { CategoryOrder } from '@/components/designer/category/categoryOrder'
import { categoryParams, firstOrder, mall, otherMalls } from '@/components/designer/category/categoryOrder'

/** The local shops load and page their own list. */
export const localShops = 6

export interface Search {
  /** 1 Taobao, 2 JD, 3 Pinduoduo, 4 Vipshop, 5 mall, 6 local shops, 7 points mall or travel mall. */
  type: number
  cid: string
  words: string
  title: string
  /** Of type 7: 2 the points mall, else the travel mall. */
  goodsType: number
}

/** What the page was opened for: by words from a search, or with a category by a link of the page designer. */
export function readSearch({ type, params }: Query): Search {
  const { category_id, title_name, keyword, goods_type } = readRecord(params)
  const words = decodeText(String(keyword ?? ''))
  return {
    type: Number(type) || 1,
    cid: String(category_id ?? ''),
    words,
    title: String(title_name || words || '商品列表'),
    goodsType: Number(goods_type) || 1,
  }
}

const isPointsMall = ({ type, goodsType }: Search) => type === otherMalls && goodsType === 2

/** Whether the goods can be shown in the order of the server. */
export const hasOverall = ({ type, goodsType }: Search) => type !== otherMalls || ![3, 6].includes(goodsType)

/** The points mall leaves the order to the server until the user chooses one. */
export const orderOf = (search: Search): CategoryOrder => isPointsMall(search) ? { column: 0, code: 0 } : firstOrder(search.type)

export function paramsOf(search: Search, order: CategoryOrder, coupon: boolean) {
  const { type, cid, goodsType, words } = search
  if (type !== otherMalls) {
    const params = categoryParams(type, { cid, goodsType, order, coupon })
    return type === mall ? { ...params, keyWord: words } : { ...params, keyword: words, goods_type: 1 }
  }
  if (isPointsMall(search) && !order.code) return { categoryId: cid }
  return { categoryId: cid, field: order.column === 1 ? 'sale_num' : 'point', type: order.code % 2 ? 'desc' : 'asc' }
}

/** Where the search mark of a category leads. */
export function searchPageOf(search: Search) {
  if (search.type !== otherMalls) return '/search/index/index'
  return isPointsMall(search) ? '/integral/search/search' : '/tourism/search/search'
}

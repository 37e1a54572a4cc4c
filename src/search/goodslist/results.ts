import { partnerOf } from '@/common/partners'
import type { Query } from '@/common/route'
import { readRecord } from '@/common/route'
import { decodeText } from '@/common/text'
import type { CategoryOrder } from '@/components/designer/category/categoryOrder'
import { categoryParams, firstOrder, isOtherMall } from '@/components/designer/category/categoryOrder'
import type { Source } from '@/components/designer/category/sources'

export interface Search {
  /** Nothing where the address names none that the app knows. */
  source?: Source
  cid: string
  words: string
  title: string
}

/** The page's address counts the partners, and after them the operator's own lines. */
function sourceByType(type: number, goodsType: unknown): Source | undefined {
  if (type === 5) return 'mall'
  if (type === 6) return 'localShops'
  if (type === 7) return Number(goodsType) === 2 ? 'pointsMall' : 'travelMall'
  return partnerOf(type)
}

/** What the page was opened for: by words from a search, or with a category by a link of the page designer. */
export function readSearch({ type, params }: Query): Search {
  const { category_id, title_name, keyword, goods_type } = readRecord(params)
  const words = decodeText(String(keyword ?? ''))
  return {
    source: sourceByType(Number(type) || 1, goods_type),
    cid: String(category_id ?? ''),
    words,
    title: String(title_name || words || '商品列表'),
  }
}

/** Whether the goods can be shown in the order of the server. */
export const hasOverall = ({ source }: Search) => source !== 'travelMall'

/** The points mall leaves the order to the server until the user chooses one. */
export const orderOf = (search: Search): CategoryOrder =>
  search.source === 'pointsMall' ? { column: 0, code: 0 } : firstOrder(search.source)

export function paramsOf(search: Search, order: CategoryOrder, coupon: boolean) {
  const { source, cid, words } = search
  if (!isOtherMall(source)) {
    const params = categoryParams(source, { cid, order, coupon })
    return source === 'mall' ? { ...params, keyWord: words } : { ...params, keyword: words, goods_type: 1 }
  }
  if (source === 'pointsMall' && !order.code) return { categoryId: cid }
  return { categoryId: cid, field: order.column === 1 ? 'sale_num' : 'point', type: order.code % 2 ? 'desc' : 'asc' }
}

/** Where the search mark of a category leads. */
export function searchPageOf({ source }: Search) {
  if (!isOtherMall(source)) return '/search/index/index'
  return source === 'pointsMall' ? '/integral/search/search' : '/tourism/search/search'
}

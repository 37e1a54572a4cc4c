import type { PartnerWord } from '@/common/partners'
import { partnerGoods, partners, partnerWords } from '@/common/partners'
import type { Figure, PlatformDefaultConfig } from '@/common/records'
import { route } from '@/common/route'

/**
 * A kind of goods to search for. The operator's configuration counts the kinds one way, the recommendations another, and
 * the page of results a third.
 */
interface Kind {
  recommendations: number
  /** Its number on the page of results, or the list page of its own. */
  results: Figure
  goods: (id: Figure) => string
}

const mall: Kind = { recommendations: 1, results: 5, goods: id => route('/pages/goods/goodsDetail', { goodsId: id }) }
const shops: Kind = { recommendations: 2, results: 6, goods: id => route('/o2o/shop/index', { id }) }

/** By which number the configuration offers a partner, and by which one its recommendations come; `undefined`: it isn't searched. */
const partnerNumbers: Record<PartnerWord, [offered: number, recommendations: number] | undefined> = {
  taobao: [1, 3], jd: [2, 4], pdd: [3, 5], wph: [4, 6], suning: undefined, kuaishou: [22, 7], tiktok: [23, 9],
}

const ofPartners = partnerWords.flatMap((word): [number, Kind][] => {
  const [offered, recommendations] = partnerNumbers[word] ?? []
  if (!offered || !recommendations) return []
  return [[offered, { recommendations, results: partners[word].found ?? partners[word].type, goods: id => partnerGoods(word, id) }]]
})

/** By their number in the configuration. */
const kinds: Record<number, Kind | undefined> = {
  ...Object.fromEntries(ofPartners),
  5: mall,
  6: shops,
  97: { recommendations: 8, results: '/supply/ifylist/goodslist', goods: id => route('/supply/goods/goodsDetail', { goodsId: id }) },
  98: shops,
  99: mall,
}

/** What is searched where the operator offers no kinds. */
export const ownGoods = 99

/** The kinds that the operator offers, in the operator's order. */
export function offeredKinds({ search_style }: PlatformDefaultConfig = {}) {
  return (search_style ?? [])
    .filter(({ type, status }) => status === 1 && Number(type) !== 21)
    .sort((one, other) => Number(one.sort) - Number(other.sort))
    .map(({ type, text = '' }) => ({ type: Number(type), text }))
}

export const recommendationsOf = (type: number) => kinds[type]?.recommendations ?? type

/** The results for the words. In the record they are encoded once more: the list pages expect them so. */
export function resultsOf(type: number, words: string) {
  const text = encodeURIComponent(words.replace(/\r?\n/g, ''))
  const results = kinds[type]?.results ?? type
  return typeof results === 'string'
    ? route(results, { params: { title_name: text } })
    : route('/search/goodslist/index', { type: results, params: { keyword: text } })
}

/** Whether the words count as searched here: kinds with a list page of their own are searched there. */
export const keepsWords = (type: number) => typeof kinds[type]?.results !== 'string'

/** The page of a recommended goods; kinds that the app doesn't know have none. */
export const goodsPageOf = (type: number, id: Figure) => kinds[type]?.goods(id)

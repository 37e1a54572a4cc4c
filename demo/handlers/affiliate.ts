import type { OutsideGoods } from '../affiliateGoods'
import { outsideCategories, outsideGoods } from '../affiliateGoods'
import type { Call } from '../operator'
import { handlers } from '../operator'
import '../templates/lists'
import { keepSearch } from './search'

const figures: ((goods: OutsideGoods) => number)[] = [
  ({ volume }) => volume,
  ({ price }) => price,
]

/** Goods of a platform as its lists show them: of a category, with a coupon, by a word, sorted. */
function search(platform: number, { state, number, text }: Call) {
  const words = text('keyword').trim()
  keepSearch(state, words)
  const found = outsideGoods.filter(goods => goods.platform === platform
    && (!number('cid') || goods.cid === number('cid'))
    && (!number('coupon') || goods.coupon_price > 0 || platform === 4)
    && goods.title.includes(words))
  // 1 and 2: by sales, down and up; 3 and 4: by price.
  const sort = number('sort')
  const figure = figures[Math.ceil(sort / 2) - 1]
  return figure ? found.sort((one, other) => (figure(one) - figure(other)) * (sort % 2 ? -1 : 1)) : found
}

const listOf = (platform: number) => (call: Call) => ({ list: call.page(search(platform, call)) })

export const affiliate = handlers({
  postTk_tbList: listOf(1),
  postTk_jdList: listOf(2),
  postTk_pddList: listOf(3),
  postTk_wphList: (call) => {
    const goods = search(4, call)
    const list = call.page(goods)
    return { list, next_page: list.at(-1) === goods.at(-1) ? 0 : call.number('page', 1) + 1 }
  },

  postTk_goodsCats: () => outsideCategories,

  // Recommended goods of all platforms would mix their numbers: the feed is Taobao's.
  postTk_goodsList: call => ({ list: call.page(search(1, call).sort((one, other) => other.volume - one.volume)) }),
})

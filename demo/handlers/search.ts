/*
 * Keeps the latest search words and recommends goods or shops under a type number. Other lists add
 * their words through keepSearch, and the handlers here read or clear them.
 */
import type { RecommendedGoods } from '@/common/endpoints/search'
import { outsideGoods } from '../affiliateGoods'
import { catalogue } from '../catalogue'
import { handlers, reply, slice } from '../operator'
import { shops } from '../shops'
import type { State } from '../state'
import { supplyGoods } from './supply'

const searches = slice('searches', () => ['水蜜桃', '蓝牙耳机', '抽纸', '面馆'])

/** Lists that are searched by words keep them here, newest first. */
export function keepSearch(state: State, words: string) {
  if (!words) return
  const others = searches(state).filter(other => other !== words)
  // The array is refilled in place, since it is the one the state holds. A repeated word moves to
  // the front, and nine others at most stay behind it, so the list ends at ten.
  searches(state).splice(0, Infinity, words, ...others.slice(0, 9))
}

/**
 * Sorting works on a copy, so the catalogue keeps its own order.
 */
const best = <Goods>(goods: Goods[], sales: (goods: Goods) => number) =>
  [...goods].sort((one, other) => sales(other) - sales(one)).slice(0, 10)

const outside = (platform: number) => (): RecommendedGoods[] =>
  best(outsideGoods.filter(goods => goods.platform === platform), ({ volume }) => volume)
    .map(({ goodsid, title, img, price }) => ({ id: goodsid, goods_name: title, goods_image: img, price }))

/** By the number under which the app asks for them. */
const recommended: Record<number, (() => RecommendedGoods[]) | undefined> = {
  1: () => best(catalogue, ({ sale_num }) => sale_num)
    .map(({ id, title, main_img, min_price }) => ({ id, goods_name: title, goods_image: main_img, price: min_price })),
  2: () => shops.slice(0, 10)
    .map(({ id, merchant_name, logo, shop_address_info }) => ({ id, merchant_name, logo, shop_address_info })),
  3: outside(1),
  4: outside(2),
  5: outside(3),
  6: outside(4),
  8: () => supplyGoods.slice(0, 10)
    .map(({ id, goods_name, main_img, cost_price }) => ({ id, goods_name, goods_image: main_img, price: cost_price })),
}

export const search = handlers({
  // A type without an entry, such as 7, gives an empty list.
  getSea_getGoods: ({ number }) => recommended[number('type')]?.() ?? [],
  getSea_newgetRecord: ({ state }) => searches(state).map(keyword => ({ keyword })),
  getSea_newdelRecord: ({ state }) => {
    searches(state).length = 0
    return reply('已清空')
  },
})

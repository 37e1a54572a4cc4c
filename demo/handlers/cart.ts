/*
 * Keeps a shopping cart in the user's state as short lines of sku, number and mark. Everything
 * else about the goods is looked up when the cart is read, so price and stock are current, and the
 * lines are then grouped by shop. Adding and editing check the stock first; leaveCart is exported
 * so that lines can also be removed from outside.
 */
import type { CartLine } from '@/common/endpoints/mall'
import { retired } from '../catalogue'
import { findMallShop, shopOf } from '../mallShops'
import { refuse, reply, slice, userHandlers } from '../operator'
import { articleOf, skuOf, skusOf, specParam } from '../skus'
import type { State } from '../state'
import { drop } from '../state'

interface Line {
  id: number
  sku_id: number
  number: number
  is_select: number
}

/** Goods of three shops; one isn't sold any more, and still marked. */
const lines = slice('cart', (): Line[] => [
  { id: 900, sku_id: skusOf(retired[0].id)[0].id, number: 1, is_select: 1 },
  { id: 901, sku_id: 10101, number: 1, is_select: 1 },
  { id: 902, sku_id: 10301, number: 2, is_select: 0 },
  { id: 903, sku_id: 30102, number: 1, is_select: 1 },
  { id: 904, sku_id: 50205, number: 1, is_select: 0 },
])

/**
 * Returns a list of one or none, so that flatMap silently leaves out a line whose sku is no longer
 * known.
 */
function describe({ id, sku_id, number, is_select }: Line): CartLine[] {
  const article = articleOf(sku_id)
  if (!article) return []
  const { sku, goods } = article
  return [{
    id,
    goods_id: goods.id,
    sku_id,
    spid: shopOf(goods).spid,
    title: goods.title,
    main_img: sku.spec_img || goods.main_img,
    spec_param: specParam(sku),
    price: sku.price,
    level_buy_price: sku.level_buy_price,
    open_level_buy: sku.open_level_buy,
    number,
    stock: sku.stock,
    status: retired.includes(goods) ? 0 : 1,
    is_select,
  }]
}

/** The cart's lines by shop, the shop of the newest line first. */
function groups(state: State) {
  // The lines are stored oldest first; toReversed gives a turned copy and leaves the stored order
  // alone.
  const described = lines(state).toReversed().flatMap(describe)
  // A Set keeps the order of first appearance, which puts the shop of the newest line on top.
  return [...new Set(described.map(({ spid }) => spid))].map((spid) => {
    const shop = findMallShop(spid)
    return {
      merchant_logo: shop?.logo ?? '',
      merchant_name: shop?.name ?? '',
      goods_list: described.filter(line => line.spid === spid),
    }
  })
}

/** Takes out what has been ordered or deleted. */
export function leaveCart(state: State, ids: (number | string)[]) {
  drop(lines(state), ({ id }) => ids.map(Number).includes(id))
}

/**
 * Dropping empty parts matters, as an empty text would otherwise become the id 0.
 */
const idsOf = (text: string) => text.split(',').filter(Boolean).map(Number)

export const cart = userHandlers({
  // Pages count shops, not lines, so a shop is never split between two pages.
  postCa_index: ({ state, page }) => ({ list: page(groups(state)) }),

  postCa_add: ({ state, number }) => {
    const sku = skuOf(number('sku_id'))
    if (!sku) throw refuse('请选择商品规格')
    const line = lines(state).find(({ sku_id }) => sku_id === sku.id)
    // The same sku is merged into its line, and the stock check covers both: 2 more on top of 3
    // asks for 5.
    const wanted = number('number', 1) + (line?.number ?? 0)
    if (wanted > sku.stock) throw refuse('库存不足')
    if (line) line.number = wanted
    else lines(state).push({ id: 1 + Math.max(900, ...lines(state).map(({ id }) => id)), sku_id: sku.id, number: wanted, is_select: 0 })
    return reply('已加入购物车')
  },

  postCa_edit: ({ state, number }) => {
    const line = lines(state).find(({ id }) => id === number('id'))
    const stock = skuOf(line?.sku_id ?? 0)?.stock ?? 0
    if (!line) throw refuse('购物车里没有这件商品')
    if (number('opVal') > stock) throw refuse('库存不足')
    // The value sent replaces the number and doesn't add to it. Anything below 1 is kept as 1, so
    // removal goes through postCa_delete.
    line.number = Math.max(1, number('opVal'))
    return null
  },

  postCa_select: ({ state, text, number }) => {
    const ids = idsOf(text('ids'))
    // Lines that aren't named keep their mark.
    for (const line of lines(state)) if (ids.includes(line.id)) line.is_select = number('is_select')
    return null
  },

  postCa_delete: ({ state, text }) => {
    leaveCart(state, idsOf(text('ids')))
    return null
  },
})

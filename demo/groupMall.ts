import type { OrderQuote, PlacedOrder } from '@/common/endpoints/mallOrder'
import { findGoods } from './catalogue'
import { demandPasses, enterDraw } from './greenPass'
import type { DemoOrder } from './mallOrders'
import { findOrder, mallOrders, seller } from './mallOrders'
import { openMall } from './malls'
import { sum } from './numbers'
import type { UserCall } from './operator'
import { refuse } from './operator'
import { book } from './orderBook'
import type { Line } from './quotes'
import { offer } from './quotes'
import { level } from './skus'

/** The mall's order type for it; such orders stand in a list of their own. */
export const drawType = 16

/** Goods that are sold in draws: every piece is an entry, and costs green passes as well. */
export const drawGoods = openMall({
  order_type: drawType,
  goods_type: 22,
  seller: seller(36, '好物尝鲜馆', 'party-popper'),
  goods: [
    { id: 6401, title: '头层牛皮旅行包 团购抽奖', picture: 'luggage', price: 19.9, linePrice: 399, sales: 862, levels: [level('颜色', '焦糖', '墨黑'), level('尺寸', '20 寸', '24 寸')], more: { green_pass: 10 } },
    { id: 6402, title: '胶片相机 复古款 团购抽奖', picture: 'camera', price: 29.9, linePrice: 1299, sales: 1540, more: { green_pass: 20 } },
    { id: 6403, title: '山地自行车 27 速 团购抽奖', picture: 'bicycle', price: 39.9, linePrice: 1499, sales: 677, more: { green_pass: 30 } },
  ],
})

export const draws = drawGoods.map((goods, at) => ({ id: 301 + at, goods, goods_id: goods.id, activity_name: ['周末出行团', '光影记忆团', '山野骑行团'][at], hours: 6 + at * 20 }))

const passesOf = (goodsId: number | string) => Number(findGoods(goodsId)?.more?.green_pass ?? 0)

function drawOf({ number }: UserCall) {
  const draw = draws.find(({ id }) => id === number('activity_id'))
  if (!draw) throw refuse('活动已结束')
  return draw
}

/** What entries in a draw cost. */
export function quoteEntries(call: UserCall, lines: Line[]): OrderQuote {
  drawOf(call)
  const quote = offer(call.state, lines)
  const shops = quote.every_biz_money.map(shop => ({ ...shop, sku_list: shop.sku_list.map(goods => ({ ...goods, green_pass_unit: passesOf(goods.goods_id) })) }))
  return {
    ...quote, goods_type: 22, is_open_deduce: 0, every_biz_money: shops,
    params: { total_money: quote.date_list.find(({ type }) => type === 3)?.value ?? 0 },
    total_green_pass: sum(shops.flatMap(({ sku_list }) => sku_list.map(({ green_pass_unit, number }) => green_pass_unit * number))),
  }
}

/** A placed order becomes a part in the draw. */
export function enter(call: UserCall, placed: PlacedOrder & { order_no: string[] }) {
  const { id, activity_name } = drawOf(call)
  const order = findOrder(call.state, placed.order_no[0])
  if (order) takePart(order, id, activity_name)
  return { ...placed, green_pass: order?.green_pass }
}

function takePart(order: DemoOrder, activity_id: number, activity_name: string) {
  const green_pass = sum(order.goods.goods_list.map(({ green_pass_unit, number }) => Number(green_pass_unit) * number))
  Object.assign(order, { activity_id, activity_name, green_pass, check_award: 0 })
}

/** Pays orders of the mall. Those in a draw cost green passes too, and soon after it is drawn. */
export function payOrders(call: UserCall) {
  const { state, text } = call
  const entry = mallOrders(state).find(({ trade_id, activity_name, order_status }) => trade_id === text('order_no') && activity_name && order_status === 1)
  if (!entry) return book.pay(call)
  demandPasses(state, entry.green_pass)
  const answer = book.pay(call)
  enterDraw(state, entry, entry.goods.pay_price)
  return answer
}

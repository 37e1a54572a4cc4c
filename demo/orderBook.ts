/*
 * Serves the order pages of the malls from the orders kept in the state. A call that acts on one
 * order finds it by `order_no`, checks with `demand` that its status allows the step, and only
 * then changes it, so a refused call leaves the order as it was. Status 1 can be paid or closed, 2
 * reminded of, 3 and 4 received, 5 and 6 removed.
 */
import type { OrderDetail } from '@/common/endpoints/mallOrder'
import { couponsOf } from './coupons'
import { findOrder, finish, mallOrders, markPaid, ship, toCents, toText } from './mallOrders'
import { letSellerDecide } from './mallRefunds'
import { sum } from './numbers'
import type { UserCall } from './operator'
import { refuse, reply } from './operator'
import { earn, pay, timeText } from './wallet'

/** Orders of these types and above stand in a list of their own alone. */
const ownList = 100

export function orderOf({ state, text }: UserCall) {
  const order = findOrder(state, text('order_no'))
  if (!order) throw refuse('订单不存在')
  return order
}

function demand(isFine: boolean) {
  if (!isFine) throw refuse('订单状态已变化，请刷新后再试')
}

/** What can be asked about an order and done with it, the same in every mall: `postMe_orderClose: book.close`. */
export const book = {
  /** All of a type: `({ list: book.list(call, 101) })`. Without one the call narrows them down. */
  list({ state, params, number, page }: UserCall, type = number('order_type')) {
    letSellerDecide(state)
    // Made numbers because `includes` compares strictly: a '5' would never match 5.
    const hidden = ((params.explode_order_type ?? []) as unknown[]).map(Number)
    // With a type, say 101, only that type is listed and `hidden` plays no part; type 0 lists what
    // is below `ownList` and not hidden. A status of 0 or none lets every status through.
    return page(mallOrders(state).filter(({ order_type, order_status }) =>
      (type ? order_type === type : Number(order_type) < ownList && !hidden.includes(Number(order_type)))
      && (!number('order_status') || order_status === number('order_status'))))
  },

  detail(call: UserCall): OrderDetail {
    letSellerDecide(call.state)
    const order = orderOf(call)
    // `more` is spread last, so its fields win over those before it.
    return { order, merchant_name: order.seller.name, merchant_logo: order.seller.logo, ...order.more }
  },

  /** Orders that were placed together have one number, under which they are paid together, or one by one from the order list. */
  pay(call: UserCall) {
    const { state, text, number } = call
    // A `trade_id` finds all orders placed together; `order_id` narrows them down to one.
    const orders = mallOrders(state).filter(({ id, order_no, trade_id }) =>
      [order_no, trade_id].includes(text('order_no')) && (!number('order_id') || id === number('order_id')))
    if (!orders.length) throw refuse('订单不存在')
    // One order that is no longer at status 1 stops the payment of the whole group.
    demand(orders.every(({ order_status }) => order_status === 1))
    const amount = toText(sum(orders.map(({ goods }) => toCents(goods.pay_price))))
    // The sum is worked out from the orders; the amount sent along is only compared with it.
    if (toCents(text('amount')) !== toCents(amount)) throw refuse('订单金额有变化，请重新下单')
    const points = sum(orders.map(({ pay_points }) => Number(pay_points)))
    return pay(call, { amount, points, what: '商城购物', paid: () => orders.forEach(order => markPaid(order, number('pay_type'))) })
  },

  // `placed_at` is in milliseconds, the answer in seconds, one day later: 1700000000500 gives
  // 1700086400.
  limitTime: (call: UserCall) => ({ pay_limit_time: Math.floor(orderOf(call).placed_at / 1000) + 86400 }),

  close(call: UserCall) {
    const order = orderOf(call)
    demand(order.order_status === 1)
    order.order_status = 6
    order.close_reason = call.text('close_reason')
    // The coupons go back to the user. They can't do so twice, as a second call finds status 6 and
    // is refused.
    couponsOf(call.state).push(...order.coupons)
    return reply('订单已取消')
  },

  /** Here a reminder helps: the parcel leaves at once. */
  remind(call: UserCall) {
    const order = orderOf(call)
    demand(order.order_status === 2)
    ship(order)
    return reply('已提醒商家，包裹马上发出')
  },

  receive(call: UserCall) {
    const order = orderOf(call)
    demand([3, 4].includes(Number(order.order_status)))
    finish(order)
    // One point for each full 10 paid: 128.00 gives 12, and 9.90 gives 0, for which nothing is
    // booked.
    const point = Math.floor(Number(order.goods.pay_price) / 10)
    if (point) earn(call.state, 'credit1', point, '购物赠送')
    return reply('收货成功', { point })
  },

  remove(call: UserCall) {
    const order = orderOf(call)
    demand([5, 6].includes(Number(order.order_status)))
    mallOrders(call.state).splice(mallOrders(call.state).indexOf(order), 1)
    return reply('删除成功')
  },

  parcel(call: UserCall) {
    const { placed_at, order_status, company_name, express_no, name, city } = orderOf(call)
    const hoursAgo = (Date.now() - placed_at) / 3600_000
    // Newest first. Each part is a share of the order's age: ten hours after it was placed, 0.95
    // lies 9.5 hours back and 0.1 one hour, so no step comes before the order itself.
    const steps: [part: number, context: string][] = [
      ...order_status === 5 ? [[0.1, `【${city}】快件已签收，感谢您的等待`] as [number, string]] : [],
      [0.2, `【${city}】快递员正在派件，请保持电话畅通，收件人：${name}`],
      [0.35, `【${city}】快件已到达派送网点`],
      [0.6, '【杭州转运中心】快件已发出，发往下一站'],
      [0.8, '【无锡集散中心】快件已揽收'],
      [0.95, '商家已发货，等待快递揽收'],
    ]
    return { company_name, express_no, trail: { data: steps.map(([part, context]) => ({ time: timeText(hoursAgo * part), context })) } }
  },
}

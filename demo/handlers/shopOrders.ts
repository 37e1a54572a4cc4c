import type { LocalShopOrder, TeamOrder } from '@/common/endpoints/localShop'
import type { UserCall } from '../operator'
import { refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { shops } from '../shops'
import { earn, pay, timeText } from '../wallet'

type Told = [goods: number, type: number, status: number, hoursAgo: number, rest?: Partial<LocalShopOrder>]

/** The demo user's orders at local shops, the newest first. */
const told: Told[] = [
  [101, 1, 1, 0.3],
  [401, 2, 1, 0.8, { is_cross_pay: 1, pay_credit2: 58 }],
  [503, 1, 1, 1.2],
  [201, 1, 2, 5],
  [301, 5, 2, 9, { appointment_time: timeText(-30).slice(0, 16) }],
  [402, 2, 2, 26, { refund_status: 0 }],
  [701, 2, 2, 30, { refund_status: 2 }],
  [103, 1, 3, 70],
  [901, 3, 3, 90],
  [1201, 1, 3, 110],
  [1301, 1, 4, 900],
  [1401, 5, 5, 400, { refund_status: 1 }],
]

export const shopOrders = slice('shopOrders', () => told.map(([goodsId, order_type, order_status, hoursAgo, rest], at): LocalShopOrder => {
  const shop = shops[Math.floor(goodsId / 100) - 1]
  const goods = shop.goods.find(({ id }) => id === goodsId) ?? shop.goods[0]
  return {
    order_no: `O${20260000 + at}`,
    order_type,
    order_status,
    refund_status: -1,
    merchant_name: shop.merchant_name,
    title: goods.title,
    main_img: goods.main_img,
    goods_num: 1,
    is_cross_pay: 0,
    pay_credit2: 0,
    pay_price: goods.price.toFixed(2),
    pay_point_price: goods.point_price,
    point_price: 0,
    rebate_price: goods.zg_commission_money,
    rebate_point: goods.zg_commission_point,
    invalid_time: timeText(-24 * 30).slice(0, 10),
    created_at: timeText(hoursAgo),
    ...rest,
  }
}))

function orderOf({ state, text }: UserCall) {
  const order = shopOrders(state).find(({ order_no }) => order_no === text('order_no'))
  if (!order) throw refuse('订单不存在')
  return order
}

const teamOrders = people.slice(0, 8).map(({ nickname }, at): TeamOrder => ({
  nickname, trade_id: `T${20260100 + at}`, pay_price: (39.9 + at * 12).toFixed(2), credittype: at % 2 ? 'credit1' : 'credit3',
  settlement_price: at % 2 ? 20 + at : (1.2 + at / 10).toFixed(2), second_type_name: '直推奖励', settlement_time: timeText(at * 20 + 3),
}))

export const localShopOrders = userHandlers({
  postOt_OrderList: ({ state, number, page }) => ({ list: page(shopOrders(state).filter(({ order_status }) => !number('order_status') || order_status === number('order_status'))) }),
  postOt_OrderTeamList: ({ page }) => page(teamOrders),
  postOt_OrderDelete: (call) => {
    const orders = shopOrders(call.state)
    orders.splice(orders.indexOf(orderOf(call)), 1)
    return reply('删除成功')
  },
  postOt_OrderRefund: (call) => {
    const order = orderOf(call)
    order.order_status = 5
    earn(call.state, 'credit2', order.pay_price, '本地生活退款', 'refund')
    return reply('退款成功')
  },
  postOt_OrderRefundTwo: (call) => {
    orderOf(call).refund_status = 0
    return reply('申请成功，等待商家审核')
  },
  postOt_payOrder: (call) => {
    const order = orderOf(call)
    return pay(call, { amount: call.text('pay_price'), points: order.pay_point_price, what: '本地生活', paid: () => { order.order_status = 2 } })
  },
})

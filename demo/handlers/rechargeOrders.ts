import type { BillOffer, BillOrder, CoinOrder } from '@/common/endpoints/recharge'
import { cents } from '../numbers'
import type { UserCall } from '../operator'
import { refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { drop } from '../state'
import { pay, spend, timeText } from '../wallet'
import { balanceRate, billOffers, coinOffers, companies } from './recharge'

const nameOf = (isp: number) => Object.values(companies).flat().find(company => company.isp === isp)?.isp_name ?? ''
const kindOf = (isp: number) => isp <= 3 ? '话费' : isp <= 8 ? '电费' : '燃气费'

type Told = [isp: number, order_status: number, charge_no: string, value: number, hoursAgo: number, more?: Partial<BillOrder>]

const told: Told[] = [
  [1, 1, '13800000000', 50, 2],
  [7, 4, '3301886620', 200, 180, { area: '浙江省', city: '杭州市', rebate_price: '0.80', rebate_point: 20 }],
  [9, 9, '60021877', 100, 400, { charge_name: '林小满', area: '浙江省', city: '杭州市', address: '滨江区江南大道88号', refund_amount: '99.00' }],
  [2, 3, '18900000021', 100, 0.5],
  [1, 7, '13800000000', 30, 900],
]

const order = (at: number, [isp, order_status, charge_no, value, hoursAgo, more]: Told): BillOrder => ({
  id: at, order_no: `B2026${String(70010 + at)}`, isp, order_status, charge_no, product_name: `${nameOf(isp)}${kindOf(isp)}${value}元`,
  product_price: `${value}.00`, sale_price: (value * 0.99).toFixed(2), pay_price: (value * 0.99).toFixed(2), created_at: timeText(hoursAgo),
  charge_at: order_status === 4 ? timeText(hoursAgo - 0.1) : '', return_at: order_status === 9 ? timeText(hoursAgo - 20) : '', charge_amount: order_status === 4 ? `${value}.00` : 0, ...more,
})

const bills = slice('billOrders', () => told.map((line, at) => order(at + 1, line)))
const coins = slice('coinOrders', (): CoinOrder[] => [{
  id: 1, order_no: 'C202670001', order_type: '快手', order_status: 'charged', product_name: '快手420快币', charge_no: '13800000000', charge_amount: 420, sale_price: '42.00', pay_price: '42.00', created_at: timeText(300),
}])

/** What an order costs that the app has worked out: both must come to the same. */
function priceOf({ number, text }: UserCall, offer: BillOffer | undefined) {
  if (!offer) throw refuse('充值产品已下架，请重新选择')
  const usesPoints = number('use_coupon') === 1
  const balance = number('is_cross_pay') ? Math.floor(Number(offer.sale_price) * balanceRate) / 100 : 0
  const price = cents(Number(offer.sale_price) - (usesPoints ? Number(offer.coupon_price) : 0) - balance)
  if (Math.abs(price - number('pay_price')) > 0.005) throw refuse(`订单金额有变化，请重新下单（${text('pay_price')}）`)
  return {
    sale_price: String(offer.sale_price),
    pay_price: price.toFixed(2),
    point_price: usesPoints ? offer.point_price : 0,
    coupon_price: usesPoints ? offer.coupon_price : 0,
    cross_pay_credit2: balance,
  }
}

const nextId = (orders: { id: number | string }[]) => Math.max(0, ...orders.map(({ id }) => Number(id))) + 1

function find<Order extends { order_no: string }>(orders: Order[], { text }: UserCall) {
  const found = orders.find(({ order_no }) => order_no === text('order_no'))
  if (!found) throw refuse('订单不存在')
  return found
}

function settle(call: UserCall, { pay_price, point_price, cross_pay_credit2, product_name }: BillOrder | CoinOrder, paid: () => void) {
  return pay(call, {
    amount: pay_price,
    points: point_price,
    what: product_name,
    paid: () => {
      if (Number(cross_pay_credit2)) spend(call.state, 'credit2', cross_pay_credit2 ?? 0, product_name)
      paid()
    },
  })
}

const coinNumbers = { wait_pay: 1, wait_charge: 2, charged: 4, cancel: 7 }

export const rechargeOrders = userHandlers({
  postRec_placeOrder: (call) => {
    const { state, text, number } = call
    const offer = billOffers.find(({ id }) => id === number('product_id'))
    const price = priceOf(call, offer)
    const isp = number('isp')
    const placed: BillOrder = {
      ...price, id: nextId(bills(state)), order_no: `B${Date.now()}`, isp, order_status: 1, charge_no: text('charge_no'), charge_name: text('charge_name'), area: text('area'), city: text('city'),
      address: text('address'), remark: text('remark'), check_type: text('check_type'), id_card_no: text('id_card_no'),
      product_name: `${nameOf(isp)}${kindOf(isp)}${Number(offer?.par_value)}元`, product_price: offer?.par_value ?? 0, created_at: timeText(),
    }
    bills(state).unshift(placed)
    return reply('下单成功', { order_no: placed.order_no, pay_price: placed.pay_price })
  },
  postRec_handlePay: (call) => {
    const bill = find(bills(call.state), call)
    if (bill.order_status !== 1) throw refuse('订单已支付，请勿重复付款')
    return settle(call, bill, () => Object.assign(bill, { order_status: 4, charge_at: timeText(), charge_amount: bill.product_price }))
  },
  postRec_orderList: ({ state, number, page }) => page(bills(state).filter(({ order_status }) => !number('order_status') || order_status === number('order_status'))),
  postRec_teamOrderList: ({ page }) => page(people.slice(0, 4).map(({ nickname }, at) => ({
    order_no: `B2026${61200 + at}`, isp: at * 3 + 1 === 4 ? 7 : at % 2 ? 8 : at + 1, product_name: at % 2 ? '电费200元' : '话费100元', nickname,
    credittype: at % 2 ? 'credit1' : 'credit3', settlement_price: at % 2 ? 12 : '0.60', second_type_name: '直推奖励', settlement_time: timeText(70 * (at + 1)),
  }))),
  postRec_orderDelete: ({ state, number }) => {
    drop(bills(state), ({ id }) => id === number('id'))
    return reply('删除成功')
  },

  postRecTr_PlaceOrder: (call) => {
    const { state, text, number } = call
    const [order_type, offer] = Object.entries(coinOffers).flatMap(([name, list]) => (list ?? []).map(one => [name, one] as const)).find(([, { id }]) => id === number('product_id')) ?? []
    const placed: CoinOrder = {
      ...priceOf(call, offer), id: nextId(coins(state)), order_no: `C${Date.now()}`, order_type: order_type as CoinOrder['order_type'], order_status: 'wait_pay',
      product_name: `${order_type}${offer?.par_value}${order_type === '抖音' ? '抖币' : '快币'}`, charge_no: text('charge_no'), charge_amount: offer?.par_value ?? 0, created_at: timeText(),
    }
    coins(state).unshift(placed)
    return reply('下单成功', { order_no: placed.order_no, pay_price: placed.pay_price })
  },
  postRecTr_HandlePay: (call) => {
    const bought = find(coins(call.state), call)
    if (bought.order_status !== 'wait_pay') throw refuse('订单已支付，请勿重复付款')
    return settle(call, bought, () => bought.order_status = 'charged')
  },
  postRecTr_orderList: ({ state, number, page }) => page(coins(state).filter(({ order_status }) => !number('order_status') || coinNumbers[order_status] === number('order_status'))),
  postRecTr_orderDelete: ({ state, number }) => {
    drop(coins(state), ({ id }) => id === number('id'))
    return reply('删除成功')
  },
})

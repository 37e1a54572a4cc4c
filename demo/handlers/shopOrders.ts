import { randomUUID } from 'node:crypto'
import dayjs from 'dayjs'
import type { LocalShopOrderDetail, LocalShopQuote, TeamOrder, Voucher, VoucherCode } from '@/common/endpoints/localShop'
import { demandPasses, enterDraw } from '../greenPass'
import { soon } from '../later'
import { cents } from '../numbers'
import type { UserCall } from '../operator'
import { refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import type { Shop, ShopGoods } from '../shops'
import { findShopGoods } from '../shops'
import type { State } from '../state'
import { credits, earn, pay, spend, timeText } from '../wallet'
import { addressBook } from './addresses'
import { isBooked, termsOf } from './shopPages'

type Code = VoucherCode & Pick<Voucher, 'verify_url'>

export interface ShopOrder extends LocalShopOrderDetail {
  goods_id: number
  codes: Code[]
}

const inAMonth = () => timeText(-24 * 30).slice(0, 10)

/** One code for each piece; the shop redeems them one by one. */
function issueCodes({ order_no, goods_num }: ShopOrder, status = 0) {
  return Array.from({ length: Number(goods_num) }, (_, at): Code => ({
    id: at + 1,
    order_no,
    verify_code: `${order_no.replace(/\D/g, '').slice(-8)}${1001 + at}`,
    verify_status: status,
    verify_url: `${order_no}-${at + 1}`,
  }))
}

function makeOrder(order_no: string, { shop, goods }: { shop: Shop, goods: ShopGoods }, rest: Partial<ShopOrder>): ShopOrder {
  const goods_num = Number(rest.goods_num ?? 1)
  const price = cents(goods.price * goods_num).toFixed(2)
  return {
    order_no,
    order_type: 1,
    order_status: 1,
    refund_status: -1,
    delivery_type: 1,
    merchant_name: shop.merchant_name,
    title: goods.title,
    main_img: goods.main_img,
    goods_num,
    is_cross_pay: 0,
    pay_credit2: 0,
    real_price: price,
    pay_price: price,
    pay_point_price: goods.point_price * goods_num,
    point_price: 0,
    rebate_price: goods.zg_commission_money,
    rebate_point: goods.zg_commission_point,
    contact_mobile: '13800000000',
    created_at: timeText(),
    goods_id: goods.id,
    codes: [],
    ...rest,
  }
}

type Told = [goods: number, type: number, status: number, hoursAgo: number, rest?: Partial<ShopOrder>]

/** The demo user's orders at local shops, the newest first. */
const told: Told[] = [
  [101, 1, 1, 0.3],
  [401, 2, 1, 0.8, { is_cross_pay: 1, pay_credit2: 58 }],
  [503, 1, 1, 1.2],
  [201, 1, 2, 5],
  [301, 5, 2, 9, { appointment_time: timeText(-30).slice(0, 16) }],
  // At the shop that the demo user runs himself: a voucher for his own scanner, a meal for his own courier.
  [104, 1, 2, 12],
  [102, 2, 2, 14],
  [402, 2, 2, 26, { refund_status: 0 }],
  [701, 2, 2, 30, { refund_status: 2 }],
  [103, 1, 3, 70],
  [901, 3, 3, 90],
  [1201, 1, 3, 110],
  [1301, 1, 4, 900],
  [1401, 5, 5, 400, { refund_status: 1 }],
  // In draws.
  [302, 1, 2, 1000, { activity_id: 401, activity_name: '周末拼团', check_award: 1, green_pass: 2 }],
  [801, 1, 2, 1010, { activity_id: 402, activity_name: '周末拼团', check_award: 2, green_pass: 2 }],
  [901, 1, 4, 1020, { activity_id: 403, activity_name: '周末拼团', check_award: 0, green_pass: 2, pay_type: 0, pay_time: '', invalid_time: '' }],
]

const home = { name: '林小满', mobile: '13800000000', province: '浙江省', city: '杭州市', area: '滨江区', address: '江南大道88号3幢1201' }

export const shopOrders = slice('shopOrders', () => told.flatMap(([goodsId, order_type, order_status, hoursAgo, rest], at) => {
  const found = findShopGoods(goodsId)
  if (!found) return []
  const order = makeOrder(`O${20260000 + at}`, found, {
    order_type,
    order_status,
    delivery_type: order_type > 2 && order_type < 5 ? 0 : order_type,
    created_at: timeText(hoursAgo),
    ...order_status === 1 ? { pay_limit_time: dayjs().add(24, 'hour').unix() } : { pay_type: 3, pay_time: timeText(hoursAgo), invalid_time: inAMonth() },
    ...[2, 5].includes(order_type) && home,
    ...rest,
  })
  if (order_status > 1) order.codes = issueCodes(order, [0, 0, 0, 1, 2, 2][order_status])
  return order
}))

function orderOf({ state, text }: UserCall) {
  const order = shopOrders(state).find(({ order_no }) => order_no === text('order_no'))
  if (!order) throw refuse('订单不存在')
  return order
}

/** The shop takes a code, by what its scanner reads. */
export function redeemVoucher(state: State, verify_url: string) {
  const order = shopOrders(state).find(({ codes }) => codes.some(code => code.verify_url === verify_url))
  const code = order?.codes.find(code => code.verify_url === verify_url)
  if (!order || !code) throw refuse('券码不存在')
  if (Number(code.verify_status)) throw refuse(Number(code.verify_status) === 1 ? '券码已使用' : '券码已失效')
  code.verify_status = 1
  if (order.codes.every(({ verify_status }) => Number(verify_status) === 1)) order.order_status = 3
  return order
}

/** What has been quoted, and ordered by it. */
interface Offer {
  goodsId: number
  number: number
  quote: LocalShopQuote
  order_no?: string
}

const offers = slice('localShopOffers', (): Record<string, Offer | undefined> => ({}))

function quote({ state, number }: UserCall): LocalShopQuote {
  const found = findShopGoods(number('goods_id'))
  if (!found) throw refuse('商品已下架')
  const { shop, goods } = found
  const pieces = Math.max(1, number('goods_num', 1))
  const [opens, closes] = shop.open_time.split('-').map(time => Number.parseInt(time))
  const total = cents(goods.price * pieces)
  const quote = {
    ...goods,
    shop_address_info: shop.shop_address_info,
    green_pass: number('activity_id') ? 2 * pieces : 0,
    is_by_limit: goods.isVoucher || goods.id === 203 ? 1 : 0,
    once_min_by_count: goods.id === 203 ? 2 : 1,
    once_max_by_count: 5,
    stock: 20,
    delivery_type: shop.branch_id === 1 && !goods.isVoucher ? 3 : 1,
    appointment: isBooked(shop) ? 1 : 0,
    appointment_day: 6,
    appointment_start: opens,
    appointment_end: closes,
    delivery_remark: isBooked(shop) ? '请提前 10 分钟到店' : '外送 3 公里内，约 40 分钟送达',
    order_des: '付款后 30 天内未使用，自动退款',
    custom_credit: state.switches.rebateChoice ? 1 : 0,
    hb_money: goods.price > 100 ? 5 : 0,
    discount_point: goods.price > 30 ? 200 : 0,
    discount_money: goods.price > 30 ? 2 : 0,
    total_price: total,
    total_point_price: goods.point_price * pieces,
    pay_no: randomUUID(),
  }
  offers(state)[quote.pay_no] = { goodsId: goods.id, number: pieces, quote }
  return quote
}

/** One quote makes one order, however often it is asked for. */
function place({ state, text, number }: UserCall) {
  const offer = offers(state)[text('pay_no')]
  const found = offer && findShopGoods(offer.goodsId)
  if (!found) throw refuse('订单已过期，请重新下单')
  if (offer.order_no) return { order_no: offer.order_no }
  const { hb_money, discount_point, discount_money, total_price, green_pass } = offer.quote
  const address = addressBook(state).find(({ id }) => id === number('address_id'))
  const type = number('delivery_type', 1)
  if (type !== 1 && !address) throw refuse('请选择地址')
  const off = (number('open_point') ? Number(discount_money) : 0) + (number('use_hb') ? Number(hb_money) : 0)
  const order = makeOrder(`O${dayjs().format('YYYYMMDDHHmmss')}${10 + shopOrders(state).length}`, found, {
    goods_num: offer.number,
    order_type: type,
    delivery_type: type,
    pay_price: cents(Math.max(0, Number(total_price) - off)).toFixed(2),
    point_price: number('open_point') ? discount_point : 0,
    point_discount_price: number('open_point') ? discount_money : 0,
    plhb_money: number('use_hb') ? hb_money : 0,
    appointment_time: text('appointment_time'),
    remarks: text('remarks'),
    pay_limit_time: dayjs().add(30, 'minute').unix(),
    ...number('activity_id') && { activity_id: number('activity_id'), activity_name: '周末拼团', check_award: 0, green_pass },
    ...address && {
      name: address.name, mobile: address.mobile, province: address.province.name, city: address.city.name, area: address.area.name,
      address: `${address.street?.name ?? ''}${address.address}`,
    },
  })
  shopOrders(state).unshift(order)
  offer.order_no = order.order_no
  return { order_no: order.order_no }
}

/** Where the balance doesn't reach, it takes this part over; `postUs_payList` tells the same. */
const balancePart = 0.3

function payOrder(call: UserCall) {
  const { state, number } = call
  const order = orderOf(call)
  if (Number(order.order_status) !== 1) throw refuse('订单已支付')
  if (order.activity_id) demandPasses(state, order.green_pass)
  if (number('is_cross_pay') && !Number(order.is_cross_pay)) {
    const part = Math.min(cents(Number(order.pay_price) * balancePart), Number(credits(state).credit2))
    spend(state, 'credit2', part, '本地生活组合支付')
    Object.assign(order, { is_cross_pay: 1, pay_credit2: part })
  }
  return pay(call, {
    amount: cents(Number(order.pay_price) - Number(order.pay_credit2)),
    points: Number(order.pay_point_price) + Number(order.point_price),
    what: '本地生活',
    paid: () => {
      Object.assign(order, { order_status: 2, pay_type: number('pay_type'), pay_time: timeText(), invalid_time: inAMonth(), codes: issueCodes(order) })
      if (order.activity_id) enterDraw(state, order, order.pay_price)
    },
  })
}

/** What has been used isn't given back. */
function refund(state: State, order: ShopOrder) {
  const unused = order.codes.filter(({ verify_status }) => !Number(verify_status))
  const share = unused.length / order.codes.length
  order.order_status = 5
  unused.forEach(code => code.verify_status = 2)
  if (Number(order.pay_price)) earn(state, 'credit2', cents(Number(order.pay_price) * share), '本地生活退款', 'refund')
  const points = Math.floor((Number(order.pay_point_price) + Number(order.point_price)) * share)
  if (points) earn(state, 'credit1', points, '本地生活退款', 'refund')
}

const teamOrders = people.slice(0, 8).map(({ nickname }, at): TeamOrder => ({
  nickname, trade_id: `T${20260100 + at}`, pay_price: (39.9 + at * 12).toFixed(2), credittype: at % 2 ? 'credit1' : 'credit3',
  settlement_price: at % 2 ? 20 + at : (1.2 + at / 10).toFixed(2), second_type_name: '直推奖励', settlement_time: timeText(at * 20 + 3),
}))

export const localShopOrders = userHandlers({
  postOt_ConfirmOrder: quote,
  postOt_CreateOrder: place,
  postOt_payOrder: payOrder,
  postOt_OrderList: ({ state, number, page }) => ({ list: page(shopOrders(state).filter(({ order_status }) => !number('order_status') || order_status === number('order_status'))) }),
  postOt_OrderTeamList: ({ page }) => page(teamOrders),
  postOt_OrderDetail: (call) => {
    const order = orderOf(call)
    const found = findShopGoods(order.goods_id)
    if (!found) return { order }
    const { shop, goods } = found
    const isPayment = [3, 4].includes(Number(order.order_type))
    return {
      order,
      merchant: shop,
      notice: '如需帮助，请联系商家或平台客服',
      codes: order.codes,
      ...!isPayment && { goods: { ...goods, ...termsOf(shop), once_max_by_count: 5, content: { normal: [{ name: goods.title, num: '1份', price: goods.line_price }] } } },
    }
  },
  postOt_CodeDetail: (call) => {
    const order = orderOf(call)
    const found = findShopGoods(order.goods_id)
    // Right after the purchase nobody knows the codes yet: the first that can be used.
    const code = call.number('code_id') ? order.codes.find(({ id }) => id === call.number('code_id')) : order.codes.find(({ verify_status }) => !verify_status) ?? order.codes[0]
    if (!code || !found) throw refuse('券码不存在')
    return { ...code, title: order.title, valid_times: `营业时间 ${found.shop.open_time}`, ...termsOf(found.shop) }
  },
  postOt_OrderDelete: (call) => {
    const order = orderOf(call)
    if (Number(order.order_status) === 1 && Number(order.pay_credit2)) earn(call.state, 'credit2', order.pay_credit2, '组合支付退回', 'refund')
    const orders = shopOrders(call.state)
    orders.splice(orders.indexOf(order), 1)
    return reply('删除成功')
  },
  postOt_OrderRefund: (call) => {
    refund(call.state, orderOf(call))
    return reply('退款成功')
  },
  postOt_OrderRefundTwo: (call) => {
    const order = orderOf(call)
    if (order.refund_status !== -1) throw refuse('该订单已申请过退款')
    order.refund_status = 0
    soon(call.state, 30, (agreed) => {
      order.refund_status = agreed ? 1 : 2
      if (agreed) refund(call.state, order)
    })
    return reply('申请成功，等待商家审核')
  },
})

/** Writes a payment at the counter into the list; it has no goods. */
export function addCounterPayment(state: State, shop: Shop, pay_price: number, pay_type: number) {
  const order = makeOrder(`P${dayjs().format('YYYYMMDDHHmmss')}${10 + shopOrders(state).length}`, { shop, goods: shop.goods[0] }, {
    order_type: 4, order_status: 3, delivery_type: 0, real_price: pay_price.toFixed(2), pay_price: pay_price.toFixed(2), pay_point_price: 0, rebate_price: 0, rebate_point: 0, pay_type, pay_time: timeText(),
  })
  shopOrders(state).unshift(order)
}

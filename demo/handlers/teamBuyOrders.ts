import Big from 'big.js'
import dayjs from 'dayjs'
import type { PickupOrder, PickupPerson, TeamBuyLine, TeamBuyOrderGoods, TeamBuyRebate } from '@/common/endpoints/teamBuy'
import type { UserCoupon } from '../coupons'
import { couponsOf } from '../coupons'
import { soon } from '../later'
import type { UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { shopFront } from '../pictures'
import type { State } from '../state'
import { drop } from '../state'
import { earn, pay, timeText } from '../wallet'
import { leaveCart, teamBuySku, teamEvaluations } from './teamBuy'

type PointTold = [name: string, address: string, picture: string, distance: string]

/** The first is the demo user's own. */
const points = ([
  ['江南春晓东门便利店', '滨江区江南大道88号东门左侧1号铺', 'bread', '120m'],
  ['幸福里小区便利店', '滨江区幸福路12号', 'red-apple', '320m'],
  ['滨康社区驿站', '滨江区滨康路401号', 'package', '650m'],
  ['老方水果铺', '滨江区江晖路220号', 'pineapple', '910m'],
  ['星光里菜鲜生', '滨江区星光大道56号', 'broccoli', '1.4km'],
] satisfies PointTold[]).map(([name, address, picture, distance], at) => ({ id: at + 1, name, address, image: shopFront(picture), distance, phone: `1380571000${at}` }))

const persons = slice('pickupPersons', (): PickupPerson[] => [
  { id: 1, name: '林小满', phone: '13800000000', is_default: 1, tag: '家' },
  { id: 2, name: '周舟', phone: '13900000001', is_default: 0, tag: '亲友' },
])

/** Orders that wait: not paid, in stock, on the way, at the point, handed over, given up. How their lines stand then. */
const lineStatus = [0, 1, 4, 5, 6, 7]

interface Order extends PickupOrder {
  pickup_id: number
  /** Off: a neighbour's, which only the pick-up point sees. */
  isMine: boolean
  coupon?: UserCoupon
  goods: (TeamBuyOrderGoods & { goods_id: number })[]
}

const lifted = (price: Big.BigSource, off: Big.BigSource) => Big(price).minus(off).gt(0) ? Big(price).minus(off) : Big(0.01)

interface Booking { lines: { sku_id: number | string, number: number }[], status?: number, hoursAgo?: number, person?: { name: string, phone: string }, pickup_id?: number, isMine?: boolean, coupon?: UserCoupon, saved?: number | string }

function book(at: number, { lines, status = 0, hoursAgo = 0, person = { name: '林小满', phone: '13800000000' }, pickup_id = 1, isMine = true, coupon, saved = 0 }: Booking): Order {
  const goods = lines.flatMap(({ sku_id, number }, index) => {
    const sku = teamBuySku(sku_id)
    return sku
      ? [{
        id: at * 10 + index, goods_id: sku.goods.id, main_img: sku.goods.main_img, title: sku.goods.title, spu_title: sku.goods.title, spec_value: sku.form, number, price: sku.price,
        // Where there is no refund, some orders say nothing of it.
        order_status: lineStatus[status], protect_status: at % 2 ? 0 : null as unknown as number, evaluate_id: 0,
      }]
      : []
  })
  const total = goods.reduce((sum, { price, number }) => sum.plus(Big(price).times(number)), Big(0))
  const point = points.find(({ id }) => id === pickup_id) ?? points[0]
  return {
    id: at, order_no: `TB${dayjs().format('YYYYMMDD')}${String(at).padStart(8, '0')}`, order_status: status, goods, created_at: timeText(hoursAgo),
    total_order_price: total.toFixed(2), coupon_price: saved, pay_price: lifted(total, saved).toFixed(2), cancel_limit_time: dayjs().add(3, 'hour').unix(), is_evaluate: 0,
    pay_last_time: 30 * 60_000, delivery_time: '16:00', send_order_time: 16, user_pick_info: person, ...person, pickup: point, pickup_id, isMine, coupon,
    refund_limit_time: dayjs().add(2, 'day').unix(), ziti_commission: total.times(0.05).toFixed(2),
  }
}

/** Status, whose (0: the demo user's), and what was bought. */
const story: [status: number, whose: number, ...skus: number[]][] = [
  [0, 0, 400801], [1, 0, 400301, 401101], [2, 0, 400101, 400501], [3, 0, 400102, 400401, 400601], [4, 0, 400901, 401401], [4, 0, 401201], [5, 0, 400701],
  [2, 1, 400301, 400201], [3, 2, 401101, 400101, 400501], [4, 3, 401301], [1, 4, 400902],
  [4, 0, 400601], [4, 0, 400101], [4, 0, 400301], [4, 0, 401001], [5, 0, 401301],
]

const teamOrders = slice('teamOrders', () => story.map(([status, whose, ...skus], at) => {
  const { nickname: name, mobile: phone } = people[whose]
  return book(700 - at, { status, hoursAgo: at * 7 + 1, lines: skus.map((sku_id, index) => ({ sku_id, number: index === 1 ? 2 : 1 })), ...whose && { isMine: false, person: { name, phone } } })
}))

/** All orders that go to the demo user's pick-up point, or are supplied by him. */
export const ordersOf = (state: State) => teamOrders(state)

function find(state: State, fits: (order: Order) => boolean) {
  const found = teamOrders(state).find(fits)
  if (!found) throw refuse('订单不存在')
  return found
}

function findLine({ state, number }: UserCall) {
  const id = number('order_goods_id')
  const order = find(state, ({ goods }) => goods.some(line => line.id === id))
  return { order, line: order.goods.find(line => line.id === id) as Order['goods'][number] }
}

function move(order: Order, status: number) {
  order.order_status = status
  for (const line of order.goods) line.order_status = lineStatus[status]
}

function finish(state: State, order: Order) {
  move(order, 4)
  earn(state, 'credit3', order.ziti_commission, '自提点佣金')
}

interface Quoted { lines: TeamBuyLine[], coupon?: UserCoupon, saved: string, order_no?: string }
const quotes = slice('teamQuotes', (): Record<string, Quoted | undefined> => ({}))

const totalOf = (lines: TeamBuyLine[]) => lines.reduce((sum, { sku_id, number }) => sum.plus(Big(teamBuySku(sku_id)?.price ?? 0).times(number)), Big(0))

/** Those that count for all goods, and whose threshold is reached. */
const usable = (state: State, total: Big) => couponsOf(state).filter(({ category_id, consume }) => !category_id && total.gte(consume ?? 0))

export const teamBuyPoints = handlers({
  getTbb_pickupList: ({ text, page }) => ({
    list: page(points.filter(({ name }) => name.includes(text('keyword')))).map(point => text('lng') ? point : { ...point, distance: '' }),
  }),
})

export const teamBuyOrders = userHandlers({
  getTbb_pickList: ({ state, page }) => ({ list: page(persons(state)) }),
  postTbb_pickAdd: ({ state, text, number }) => {
    const person = { name: text('name'), phone: text('phone'), is_default: number('is_default'), tag: text('tag') }
    if (person.is_default) for (const other of persons(state)) other.is_default = 0
    const known = persons(state).find(({ id }) => String(id) === text('id'))
    if (known) Object.assign(known, person)
    else persons(state).push({ id: Date.now() % 1e6, ...person })
    return reply('保存成功')
  },
  postTbb_pickDel: ({ state, text }) => {
    drop(persons(state), ({ id }) => String(id) === text('id'))
    return reply('删除成功')
  },

  postTbb_submitInfo: ({ state, params, text }) => {
    const lines = params.skus as TeamBuyLine[]
    const skus = lines.map(({ sku_id }) => teamBuySku(sku_id))
    lines.forEach(({ number }, at) => {
      if (!skus[at] || number > Number(skus[at].stock)) throw refuse('库存不足')
    })
    const total = totalOf(lines)
    const coupon = usable(state, total).find(({ u_id }) => String(u_id) === text('coupon_ids'))
    const saved = coupon ? Big(coupon.type === 2 ? coupon.highest_discount ?? 0 : coupon.reduce ?? 0).toFixed(2) : '0'
    const submitinfo_key = `K${Object.keys(quotes(state)).length}`
    quotes(state)[submitinfo_key] = { lines, coupon, saved }
    return {
      total_order_price: total.toFixed(2), coupon_price: saved, submitinfo_key, user_pick: persons(state).find(({ is_default }) => Number(is_default)) ?? '',
      goods: skus.flatMap(sku => sku ? [{ main_img: sku.goods.main_img, title: sku.goods.title, spec: sku.form, price: sku.price, line_price: sku.line_price }] : []),
    }
  },
  getTbb_orderCoupons: ({ state, number }) => usable(state, Big(number('price'))),
  postTbb_submitOrder: ({ state, text, number }) => {
    const quote = quotes(state)[text('submitinfo_key')]
    const person = persons(state).find(({ id }) => String(id) === text('user_pickid'))
    if (!quote) throw refuse('报价已失效')
    if (!person) throw refuse('请选择提货人')
    // One quote makes one order, however often it is asked for.
    if (!quote.order_no) {
      const { lines, coupon, saved } = quote
      const order = book(Math.max(700, ...teamOrders(state).map(({ id }) => id)) + 1, { lines, coupon, saved, person: { name: person.name, phone: person.phone }, pickup_id: number('pickup_id') })
      teamOrders(state).unshift(order)
      quote.order_no = order.order_no
      leaveCart(state, lines.map(({ cart_id }) => Number(cart_id)))
      if (coupon) drop(couponsOf(state), ({ u_id }) => u_id === coupon.u_id)
    }
    return { order_no: quote.order_no }
  },
  postTbb_pay: (call) => {
    const order = find(call.state, ({ order_no }) => order_no === call.text('order_no'))
    if (order.order_status !== 0) throw refuse('订单已支付')
    return pay(call, {
      amount: order.pay_price, what: '社区团购', paid: () => {
        move(order, 1)
        soon(call.state, 20, agreed => agreed && order.order_status === 1 && move(order, 2))
      },
    })
  },

  getTbb_userOrderList: ({ state, page, number }) => ({
    list: page(teamOrders(state).filter(({ isMine, order_status }) => isMine && [-1, Number(order_status)].includes(number('order_status')))),
  }),
  getTbb_userOrderDetails: ({ state, number }) => find(state, ({ id }) => id === number('order_id')),
  getTbb_userRebateList: ({ page }) => page(people.slice(0, 6).map(({ nickname }, at): TeamBuyRebate => (
    { nickname, second_types: at % 2 ? '二级返佣' : '一级返佣', bili: at % 2 ? 2 : 5, rebate: `1.${at}0`, settlement_data: timeText(at * 20) }
  ))),
  postTbb_userRefundOrder: ({ state, number }) => {
    const order = find(state, ({ id }) => id === number('order_id'))
    if (order.order_status !== 1) throw refuse('订单已发货，不能取消')
    move(order, 5)
    earn(state, 'credit2', order.pay_price, '社区团购退款', 'refund')
    if (order.coupon) couponsOf(state).push(order.coupon)
    return reply('已取消')
  },
  postTbb_addGoodsEvaluate: (call) => {
    const { order, line } = findLine(call)
    if (line.evaluate_id) throw refuse('该商品已评价')
    const { nickname, avatar } = call.user
    line.evaluate_id = line.id
    if (order.goods.every(({ evaluate_id }) => evaluate_id)) order.is_evaluate = 1
    teamEvaluations(call.state).unshift({
      goods_id: line.goods_id, nickname: nickname ?? '', avatar: avatar ?? '', created_at: timeText(), star_level: call.number('star_level'), type: call.number('type'),
      content: call.text('content'), img_url: call.params.img_url as string[],
    })
    return reply('评价成功')
  },

  // The pick-up point's side.
  getTbb_zitiOrderList: ({ state, page, number, text }) => ({
    list: page(teamOrders(state).filter(({ pickup_id, order_status, phone }) => pickup_id === 1 && order_status === number('order_status') && phone.includes(text('mobile')))),
  }),
  postTbb_receiveOrderGoods: (call) => {
    const { order, line } = findLine(call)
    if (line.order_status !== 4) throw refuse('商品不在待收货状态')
    line.order_status = 5
    order.order_status = 3
    return reply('收货成功')
  },
  postTbb_confirmOrderGoods: (call) => {
    const { order, line } = findLine(call)
    if (line.order_status !== 5) throw refuse('商品不在待提货状态')
    line.order_status = 6
    if (order.goods.every(({ order_status }) => order_status === 6)) finish(call.state, order)
    return reply('提货完成')
  },
  postTbb_confirmOrderGoodsAll: ({ state, text }) => {
    const order = find(state, ({ order_no, pickup_id }) => order_no === text('order_no') && pickup_id === 1)
    if (order.order_status !== 3) throw refuse(order.order_status === 4 ? '订单已核销' : '订单不在待提货状态')
    finish(state, order)
    return reply('核销成功')
  },
  postTbb_refundOrder: (call) => {
    const { line } = findLine(call)
    if (line.order_status !== 6 || ![0, 4, 5].includes(line.protect_status ?? 0)) throw refuse('该商品不能申请退款')
    Object.assign(line, { protect_status: 1, refund_apply_reason: call.text('reason') })
    soon(call.state, 20, (agreed) => {
      const amount = Big(line.price).times(line.number).toFixed(2)
      Object.assign(line, agreed ? { protect_status: 3, refund_amount: amount } : { protect_status: 5, refund_refuse_reason: '照片看不出质量问题' })
      if (agreed) earn(call.state, 'credit2', amount, '社区团购退款', 'refund')
    })
    return reply('申请已提交')
  },
})

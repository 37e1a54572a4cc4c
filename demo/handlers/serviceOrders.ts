/*
 * Plays both sides of home service orders: the customer books, pays, accepts or rejects, and the
 * staff member starts and ends the work. Both sides read the same serviceOrders slice, so a change
 * by one shows up for the other. An order runs from status 1 to 6, or to 99 when cancelled.
 * Handlers fetch it with find, which refuses a wrong status, and move it on with become. Taking an
 * order and judging a rejection happen later, through soon.
 */
import type { ServiceOrder, StaffOrder } from '@/common/endpoints/homeService'
import { soon } from '../later'
import type { UserCall } from '../operator'
import { refuse, reply, slice, userHandlers } from '../operator'
import { me, people } from '../people'
import type { State } from '../state'
import { earn, pay, timeText } from '../wallet'
import { addressBook } from './addresses'
import { findService, serviceEvaluations, services } from './services'

/** The demo user books services, and is sent to do them as well. */
interface Order extends ServiceOrder, StaffOrder {
  goods_id: number
  order_status: number
  reject_status: number
  real_price: string
}

const names: Record<number, string> = { 1: '待付款', 2: '待接单', 3: '已接单', 4: '服务中', 5: '服务审核', 6: '服务完成', 99: '已取消' }
const rejections = ['', '待平台审核', '订单合格', '订单不合格']

/**
 * Changes the order in place, so the list and pending callbacks share the result. A new status
 * needs an entry in names, or status_name becomes undefined.
 */
function become(order: Order, status: number, more: Partial<Order> = {}) {
  Object.assign(order, { order_status: status, status_name: names[status] }, more)
}

/**
 * The status is an index into rejections and runs beside order_status, which this leaves alone.
 */
function reject(order: Order, status: number) {
  Object.assign(order, { reject_status: status, reject_status_name: rejections[status] })
}

interface Plan { service: number, spec?: string, number?: number, address: ReturnType<typeof addressBook>[number], reserve_time: string, remarks?: string, hoursAgo?: number, dearer?: number }

function makeOrder(id: number, { service, spec = '', number = 1, address, reserve_time, remarks, hoursAgo = 0, dearer = 0 }: Plan): Order {
  const { title, main_img, unit, options, min_price } = findService(service)
  // A spec that matches no option falls back to min_price. The surcharge is per piece: a price of
  // 100 with 5 added, taken twice, gives a real_price of 210.00 and a settle_price of 147.00.
  const price = Number(options?.find(option => option.title === spec)?.price ?? min_price) + dearer
  const created_at = timeText(hoursAgo)
  // The number joins the digits of the creation time and the id, so orders made in the same second
  // differ as long as their ids do. Missing parts of the address turn into empty text in the join.
  return {
    order_no: `FW${created_at.replace(/\D/g, '')}${id}`,
    goods_id: service,
    order_status: 1,
    status_name: names[1],
    reject_status: 0,
    reject_status_name: '',
    address_name: address.name,
    address_mobile: address.mobile,
    address: [address.province, address.city, address.area, address.street].map(part => part?.name).join(''),
    detail_address: address.address,
    goods_img: main_img,
    goods_title: title,
    goods_spec: spec,
    goods_price: Number(price).toFixed(2),
    goods_num: number,
    unit,
    real_price: (Number(price) * number).toFixed(2),
    settle_price: (Number(price) * number * 0.7).toFixed(2),
    remarks,
    created_at,
    is_evaluate: 0,
    reserve_time,
  }
}

type Told = [status: number, service: number, hoursAgo: number, rejection?: number]

/** Orders in every state, the newest first. Their numbers stay the same, so that they can be linked to. */
const told: Told[] = [[1, 2004, 1], [3, 2005, 4], [2, 2009, 6], [4, 2010, 8], [5, 2006, 20], [5, 2012, 30, 1], [6, 2003, 60], [6, 2007, 90, 2], [6, 2014, 130, 3], [99, 2008, 170], [6, 2001, 240]]

export const serviceOrders = slice('serviceOrders', state => told.map(([status, service, hoursAgo, rejection = 0], at): Order => {
  // Where the work has begun, it did so at the appointed hour.
  const reserve_time = status > 3 && status < 99 ? `${timeText(hoursAgo - 2).slice(0, 13)}:00` : `${timeText(hoursAgo - 24).slice(0, 10)} 09:30`
  const order = makeOrder(at + 10, { service, spec: findService(service).options?.[0].title, address: addressBook(state)[0], reserve_time, hoursAgo })
  // Replaces the number from makeOrder, which changes with the time of creation.
  order.order_no = `FW20261201${1000 + at}`
  become(order, status)
  if (status > 1) Object.assign(order, { pay_status: 1, pay_type: 3, pay_time: order.created_at })
  // Has to follow the payment fields, because take copies pay_time into receive_time.
  if (status > 2 && status < 99) take(state, order)
  if (status > 3 && status < 99) order.serve_start_time = timeText(hoursAgo - 2)
  // The index relies on services being ordered by id without gaps, starting at 2001.
  if (status === 5 || status === 6) Object.assign(order, { serve_end_time: timeText(hoursAgo - 4), staff_picture: services[service - 2001].banner_img?.slice(0, 2).join() })
  if (status === 6) Object.assign(order, { complete_time: timeText(hoursAgo - 5), give_point: 12 })
  if (status === 99) order.cancel_time = timeText(hoursAgo - 1)
  if (rejection) Object.assign(order, { reject_reason: '还有一处没有做完' })
  reject(order, rejection)
  // The oldest order is the one that comes with an evaluation.
  if (at === told.length - 1) Object.assign(order, { is_evaluate: 1, star_level: 5, content: '窗户擦得很亮，下次还约。', img_url: order.goods_img, anonymous: 1 })
  return order
}))

function take(state: State, order: Order) {
  const { nickname, mobile } = me(state)
  Object.assign(order, { staff_nickname: nickname, staff_mobile: mobile, receive_time: order.pay_time })
}

/**
 * Without statuses an order in any state is found, which is what the detail pages use. Otherwise
 * the refusal names the state the order is in.
 */
function find({ state, text }: UserCall, ...statuses: number[]) {
  const order = serviceOrders(state).find(({ order_no }) => order_no === text('order_no'))
  if (!order) throw refuse('订单不存在')
  if (statuses.length && !statuses.includes(order.order_status)) throw refuse(`订单${order.status_name}，不能这样操作`)
  return order
}

/**
 * An empty status means all orders but the cancelled ones; those appear when 99 is asked for.
 */
const inTab = (status: string) => ({ order_status }: Order) => status ? order_status === Number(status) : order_status !== 99

export const customers = userHandlers({
  getAt_orderList: ({ state, text, page }) => ({ list: page(serviceOrders(state).filter(inTab(text('order_status')))) }),
  getAt_orderDetails: call => find(call),
  postAt_orderCreate: ({ state, number, text }) => {
    const address = addressBook(state).find(({ id }) => id === number('address_id'))
    if (!address) throw refuse('请选择服务地址')
    if (Number(findService(number('goods_id')).status) !== 1) throw refuse('商品已下架')
    const all = serviceOrders(state)
    // Orders aren't removed from the list here, so its length gives a fresh id: eleven seeded
    // orders have 10 to 20, and the first new one gets 21.
    const order = makeOrder(all.length + 10, {
      service: number('goods_id'), spec: text('goods_spec'), number: number('num', 1), address, reserve_time: text('reserve_time'), remarks: text('remarks'), dearer: Number(state.switches.dearer ?? 0),
    })
    all.unshift(order)
    return { order_no: order.order_no }
  },
  postAt_orderPay: (call) => {
    const order = find(call, 1)
    return pay(call, {
      amount: order.real_price,
      what: '预约家政服务',
      paid: () => {
        become(order, 2, { pay_status: 1, pay_type: call.number('pay_type'), pay_time: timeText() })
        soon(call.state, 3, () => {
          // The customer may have cancelled in the meantime; without this check the cancelled
          // order would come back as taken.
          if (order.order_status !== 2) return
          take(call.state, order)
          // Overwrites the receive_time from take, which is the time of payment.
          become(order, 3, { receive_time: timeText() })
        })
      },
    })
  },
  postAt_orderCancel: (call) => {
    const order = find(call, 1, 2, 3)
    // Must come before become: status 99 is above 1 too, so an unpaid order would otherwise be
    // refunded.
    if (order.order_status > 1) earn(call.state, 'credit2', order.real_price, '家政服务退款', 'refund')
    become(order, 99, { cancel_time: timeText() })
    return reply('取消成功')
  },
  postAt_confirmReceipt: (call) => {
    // find throws unless the order is at 5, so a second confirmation earns nothing. The 12 shown
    // on the order must match the 12 paid below.
    become(find(call, 5), 6, { complete_time: timeText(), give_point: 12 })
    earn(call.state, 'credit1', 12, '家政服务奖励')
    return reply('服务已完成')
  },
  postAt_rejectServe: (call) => {
    const order = find(call, 5)
    // Any earlier rejection blocks a new one, even while its result is pending.
    if (order.reject_status) throw refuse('已经提交过了')
    order.reject_reason = call.text('reject_reason')
    reject(order, 1)
    // Either result completes the order; they differ in reject_status, 3 when agreed is true and 2
    // when not. No points are paid on this path.
    soon(call.state, 60, (agreed) => {
      reject(order, agreed ? 3 : 2)
      become(order, 6, { complete_time: timeText() })
    })
    return reply('已提交，等待平台审核')
  },
  postAt_submitEvaluate: (call) => {
    const { state, number, text, params } = call
    const order = find(call, 6)
    if (order.is_evaluate) throw refuse('已经评价过了')
    const pictures = params.img_url as string[]
    const said = { star_level: number('star_level'), content: text('content'), anonymous: number('anonymous') }
    // The order keeps the pictures as one text joined by commas, while the evaluation below keeps
    // the array.
    Object.assign(order, said, { is_evaluate: 1, img_url: pictures.join() })
    const { avatar, nickname } = me(state)
    serviceEvaluations(state)[order.goods_id].unshift({ ...said, avatar, nickname, img_url: pictures, created_at: timeText() })
    return reply('评价成功')
  },
  // Every third row, from the first on, pays 20 in credit1. The others pay 5% of a service's
  // min_price in credit3, so 200 gives 10.00; services must therefore reach as far as people does.
  getAt_rebateList: ({ page }) => ({
    list: page(people.map(({ avatar, nickname, mobile }, at) => ({
      avatar, nickname, mobile, order_no: `FW2026${String(1218093000 - at * 7919)}`, credittype: at % 3 ? 'credit3' : 'credit1',
      settlement_price: at % 3 ? (services[at].min_price * 0.05).toFixed(2) : 20, second_types: at % 2 ? '间推奖励' : '直推奖励', settlement_time: timeText(30 + at * 41),
    }))),
  }),
})

export const staff = userHandlers({
  // Both conditions are needed: without a status the staff see 3 to 6, and asking for 1 or 2 gives
  // nothing, as those orders haven't been taken.
  getAt_staffOrderList: ({ state, text, page }) => ({
    list: page(serviceOrders(state).filter(order => order.order_status > 2 && inTab(text('order_status'))(order))),
  }),
  getAt_staffOrderDetails: call => find(call),
  postAt_serveStart: (call) => {
    become(find(call, 3), 4, { serve_start_time: timeText() })
    return reply('服务已开始')
  },
  postAt_serveEnd: (call) => {
    // Works from status 4 only, and leads to 5, where the customer can confirm or reject.
    become(find(call, 4), 5, { serve_end_time: timeText(), staff_picture: (call.params.staff_picture as string[]).join() })
    return reply('服务已结束')
  },
})

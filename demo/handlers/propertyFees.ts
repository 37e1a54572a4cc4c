import type { FeeDeductions, FeeQuote } from '@/common/endpoints/property'
import { computeNum } from '@/common/numbers'
import type { UserCall } from '../operator'
import { refuse, reply, slice, userHandlers } from '../operator'
import { carports, estateOf, estates, houseOf, roomsOf } from '../propertyHomes'
import type { State } from '../state'
import { credits, pay, spend, timeText } from '../wallet'

/** What a month costs: a house of 89 m² at 2.1, a parking space. */
const monthly = { house: 186.9, car: 120 }
type Kind = keyof typeof monthly
const acreage = 89
const unit_price = 2.1

const months = Array.from({ length: 12 }, (_, at) => at + 1)
const thisYear = new Date().getFullYear()
const years = [thisYear - 1, thisYear]
const fee = (price: number, count: number) => computeNum('mul', price, count) ?? 0

/** The months that the demo user has paid: "house 132121 2026 1". */
const keyOf = (kind: Kind, id: unknown, year: unknown, month: unknown) => [kind, id, year, month].join(' ')
const paidMonths = slice('paidMonths', () => [
  ...months.slice(0, 6).map(month => keyOf('house', 132121, thisYear - 1, month)),
  ...months.slice(0, 9).map(month => keyOf('car', 1018, thisYear - 1, month)),
])

interface Bill extends FeeDeductions {
  order_no: string
  kind: Kind
  /** The house or the parking space. */
  id: unknown
  year: number
  months: number[]
  full: number
  price: number
  /** 0 unpaid, 1 paid, 2 cancelled. */
  status: number
  created_at: string
  pay_time: string
}
const none = { point_count: 0, point_discount: 0, commission_count: 0, commission_discount: 0 }
const paidBill = (kind: Kind, id: number, bought: number[], hoursAgo: number): Bill => {
  const price = fee(monthly[kind], bought.length)
  return { ...none, order_no: `WY2026${id}${bought[0]}`, kind, id, year: thisYear - 1, months: bought, full: price, price, status: 1, created_at: timeText(hoursAgo), pay_time: timeText(hoursAgo) }
}
const bills = slice('propertyBills', () => [paidBill('house', 132121, [4, 5, 6], 4400), paidBill('house', 132121, [1, 2, 3], 6600), paidBill('car', 1018, months.slice(0, 9), 5000)])

/** A hundred points are a yuan; commission takes what they leave. */
function quote(state: State, price: number): FeeQuote {
  const { credit1, credit3 } = credits(state)
  const point_discount = Math.min(price, Number(credit1) / 100)
  const commission = Math.min(Number(credit3), computeNum('subtr', price, point_discount) ?? 0)
  return { price, config: { open_point: 1, open_commission: 1 }, point_count: Math.round(point_discount * 100), point_discount, commission_count: commission, commission_discount: commission }
}

function place({ state, number }: UserCall, kind: Kind, id: unknown, year: number, bought: number[]) {
  if (!bought.length) throw refuse('请选择缴费月份')
  const full = fee(monthly[kind], bought.length)
  const offer = quote(state, full)
  const deductions = {
    ...none,
    ...number('use_point') && { point_count: offer.point_count, point_discount: offer.point_discount },
    ...number('use_commission') && { commission_count: offer.commission_count, commission_discount: offer.commission_discount },
  }
  const price = Math.max(0, computeNum('subtr', computeNum('subtr', full, deductions.commission_discount), deductions.point_discount) ?? 0)
  const order_no = `WY${Date.now()}`
  bills(state).unshift({ ...deductions, order_no, kind, id, year, months: bought, full, price, status: 0, created_at: timeText(), pay_time: '' })
  return { order_no }
}

function billOf({ state, text }: UserCall) {
  const bill = bills(state).find(({ order_no }) => order_no === text('order_no'))
  if (!bill) throw refuse('订单不存在')
  return bill
}

function payBill(call: UserCall) {
  const { state } = call
  const bill = billOf(call)
  const keys = bill.months.map(month => keyOf(bill.kind, bill.id, bill.year, month))
  if (bill.status !== 0 || keys.some(key => paidMonths(state).includes(key))) throw refuse('所选月份已缴费')
  if (Number(bill.commission_count) > Number(credits(state).credit3)) throw refuse('佣金不足')
  const what = bill.kind === 'house' ? '缴纳物业费' : '缴纳车位费'
  return pay(call, { amount: bill.price, points: bill.point_count, what, paid: () => {
    if (Number(bill.commission_count)) spend(state, 'credit3', bill.commission_count, what)
    Object.assign(bill, { status: 1, pay_time: timeText() })
    paidMonths(state).push(...keys)
  } })
}

const houseOrder = (bill: Bill) => ({
  ...houseOf(bill.id), ...bill, acreage, unit_price, month: bill.months.join(','), original_price: bill.full,
  order_status: bill.status + 1, status_name: ['待支付', '已完成', '已取消'][bill.status], pay_status_name: bill.status === 1 ? '已支付' : '未支付',
})

/** A parking fee's id names its month: 1018 2026 07 → 1018202607. */
const feeId = (space: unknown, year: number, month: number) => Number(`${String(space)}${year}${String(month).padStart(2, '0')}`)
const carMonths = ({ params }: UserCall) => (params.fee_ids as unknown[]).map(id => Number(String(id).slice(-2)))
const carYear = ({ params }: UserCall) => Number(String((params.fee_ids as unknown[])[0]).slice(-6, -2))
const spaceOf = ({ state, number }: UserCall) => carports(state).find(({ id }) => id === number('owner_carport_id'))?.carport_id

const houseMonths = ({ params }: UserCall) => (params.month as unknown[]).map(Number)
/** A house's bill of a year has the number of the house, then the year's. */
const houseYear = ({ text }: UserCall) => Number(text('fee_id').slice(-4))

export const propertyFees = userHandlers({
  getPro_feeList: ({ state, text }) => ({
    list: years.map((year) => {
      const paid = (month: number) => paidMonths(state).includes(keyOf('house', text('owner_id'), year, month)) ? 1 : 0
      const done = months.filter(paid).length
      return {
        id: `${text('owner_id')}${year}`, year, price: fee(monthly.house, 12), unit_price, show_text: done ? `已缴${done}个月` : '预缴全年送1次保洁',
        fee_data: Object.fromEntries(months.map(month => [month, { fee: monthly.house, status: paid(month) }])),
      }
    }),
  }),
  postPro_confirm: (call) => {
    const { plot_name, plot_address, ...place } = houseOf(call.text('owner_id'))
    const { pic_url } = estates.find(estate => estate.plot_name === plot_name) ?? estates[0]
    return { ...quote(call.state, fee(monthly.house, houseMonths(call).length)), plot_info: { plot_name, plot_address, pic_url }, owner_info: { ...place, acreage }, fee_info: { unit_price, year: houseYear(call) } }
  },
  postPro_create: call => place(call, 'house', call.text('owner_id'), houseYear(call), houseMonths(call)),
  postPro_pay: payBill,
  postPro_cancel: (call) => {
    const bill = billOf(call)
    if (bill.status !== 0) throw refuse('订单不能取消')
    bill.status = 2
    return reply('订单已取消')
  },
  getPro_orderList: ({ state, text, page }) => ({ list: page(bills(state).filter(({ kind, id }) => kind === 'house' && String(id) === text('owner_id')).map(houseOrder)) }),
  getPro_orderDetail: call => houseOrder(billOf(call)),

  getPro_carFee: ({ state, number }) => {
    const space = carports(state).find(({ id }) => id === number('owner_carport_id'))?.carport_id
    return years.map((year) => {
      const fees = months.map(month => ({ id: feeId(space, year, month), month, money: monthly.car, status: paidMonths(state).includes(keyOf('car', space, year, month)) ? 1 : 0 }))
      return { year, fees, wait_pay_fee: fee(monthly.car, fees.filter(({ status }) => status === 0).length) }
    })
  },
  postPro_confirmOrder: call => quote(call.state, fee(monthly.car, carMonths(call).length)),
  postPro_createCarFee: call => place(call, 'car', spaceOf(call), carYear(call), carMonths(call)),
  postPro_payCarFee: payBill,
  getPro_carOrderList: ({ state, page }) => ({ lists: page(bills(state).filter(({ kind }) => kind === 'car').map(bill => ({ ...bill, money: bill.price, total_price: bill.full, time: bill.months }))) }),
})

/** Until which month a household has paid; the demo user's own payments count as they are. */
function hasPaid(state: State, owner: number, year: number, month: number) {
  if (bills(state).some(({ kind, id }) => kind === 'house' && String(id) === String(owner))) return paidMonths(state).includes(keyOf('house', owner, year, month))
  const luck = owner * 7919 % 101
  const until = year < thisYear ? (luck < 84 ? 12 : luck % 12) : year === thisYear ? (luck < 22 ? 12 : luck % 6) : 0
  return month <= until
}

function periodOf({ number }: UserCall) {
  return { year: number('year'), chosen: number('month') ? [number('month')] : months }
}

export const propertyFigures = userHandlers({
  getPro_comPlotList: ({ state }) => ({ company: state.switches.noCompany || state.switches.registered ? null : { name: '安居物业' }, plots: estates.slice(0, 3) }),
  getPro_comPlotInfo: (call) => {
    const { year, chosen } = periodOf(call)
    const rooms = roomsOf(estateOf(call.text('id')).id).map(({ id }) => chosen.filter(month => hasPaid(call.state, Number(id), year, month)).length)
    const paid = rooms.reduce((sum, count) => sum + count, 0)
    const users = rooms.filter(count => count === chosen.length).length
    return { fee_1: fee(monthly.house, paid).toFixed(2), fee_0: fee(monthly.house, rooms.length * chosen.length - paid).toFixed(2), building_num: 4, fee_user_1: users, fee_user_0: rooms.length - users }
  },
  getPro_comPlotBuilding: () => ({ 1: [1, 2], 2: [1, 2], 3: [1, 2], 4: [1, 2] }),
  getPro_comPlotBuildingFee: (call) => {
    const { year, chosen } = periodOf(call)
    const rooms = roomsOf(estateOf(call.text('id')).id)
      .filter(({ building_num, building_unit }) => String(building_num) === call.text('building_num') && String(building_unit) === call.text('building_unit'))
      .map(({ id, floor, room_num }) => ({ floor, room_num, status: chosen.every(month => hasPaid(call.state, Number(id), year, month)) ? 1 : 0 }))
    const paid = rooms.filter(({ status }) => status === 1).length
    return { fee_1: paid, fee_0: rooms.length - paid, list: Object.fromEntries(rooms.map(({ floor }) => [floor, rooms.filter(room => room.floor === floor)])) }
  },
})

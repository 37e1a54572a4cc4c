/*
 * Takes orders for SIM cards and lists them, for the user and for the user's team. A new order
 * goes to the front of the user's own slice, and that same object is changed later, by the
 * payment's callback or by the delayed decision, so the list shows the new status. The team's
 * orders are built once when the module loads and belong to no user's state. Both lists go through
 * under, which filters by status before it pages.
 */
import type { SimCardOrder } from '@/common/endpoints/simCard'
import { soon } from '../later'
import type { UserCall } from '../operator'
import { refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { pay, timeText } from '../wallet'
import { cards } from './simCards'

/** Cards with a number of one's own choice cost a fee. */
const feeOf = (label: string) => label.includes('靓号') ? '10.00' : 0

/**
 * The number joins 7100 + at and the hours, so card 1 and 40 hours give K2026710140. The fields in
 * more come last and win over the defaults.
 */
const order = (at: number, orderStatus: number, hoursAgo: number, more: Partial<SimCardOrder> = {}): SimCardOrder => {
  const { carrier, self_money, ...detail } = cards[at]
  return {
    order_no: `K2026${7100 + at}${hoursAgo}`, orderStatus, abnormal: 0, detail: { ...detail, type: carrier }, cardName: '林小满', receiverPhone: '13800000000', settleStatus: false, money: self_money,
    openDesc: '', remark: '', created_at: timeText(hoursAgo), expressName: '', expressNum: '', settleTime: '', ...more,
  }
}

const orders = slice('simCardOrders', () => [
  order(1, 3, 40, { expressName: '小鹿速运', expressNum: 'XL8800123456' }),
  order(0, 4, 900, { settleStatus: true, expressName: '小鹿速运', expressNum: 'XL8800098765', settleTime: timeText(300) }),
  order(5, 5, 1500, { openDesc: '未上传学生证', abnormal: 1, remark: '可补充资料后重新申请' }),
])

const team = people.slice(0, 5).map(({ nickname, mobile, uid }, at) => ({
  ...order(at, at + 1, 60 * (at + 1), { nickname, settleStatus: at === 3, settleTime: at === 3 ? timeText(20) : '', abnormal: at === 4 ? 1 : 0, remark: at === 4 ? '收件地址超出配送范围' : '' }), mobile, uid,
}))

/**
 * The status is tested as text first: an empty one keeps all rows, while '0' is a filled string
 * and still filters for unpaid orders.
 */
const under = <Row extends SimCardOrder>({ text, number, page }: UserCall, rows: Row[]) => ({ list: page(rows.filter(({ orderStatus }) => !text('orderStatus') || orderStatus === number('orderStatus'))) })

export const simCardOrders = userHandlers({
  postMobileCardApply: ({ state, number, text }) => {
    const at = cards.findIndex(({ id }) => id === number('id'))
    if (at < 0) throw refuse('商品已下架')
    const fee = feeOf(cards[at].label)
    const placed = { ...order(at, fee ? 0 : 1, 0, { order_no: `K${Date.now()}`, cardName: text('realname'), receiverPhone: text('mobile') }), pay_price: fee }
    orders(state).unshift(placed)
    if (!fee) soon(state, 20, agreed => Object.assign(placed, agreed ? { orderStatus: 2 } : { orderStatus: 5, openDesc: '资料审核未通过' }))
    return reply('提交成功', { order_no: placed.order_no, pay_price: fee })
  },
  postMobileCardPay: (call) => {
    const placed = orders(call.state).find(({ order_no }) => order_no === call.text('order_no'))
    if (!placed) throw refuse('订单不存在')
    // Status 0 is what a fee leaves behind, and paid moves it to 1, so a second payment stops
    // here.
    if (placed.orderStatus !== 0) throw refuse('订单已支付，请勿重复付款')
    return pay(call, { amount: call.text('pay_price'), what: '手机卡选号费', paid: () => placed.orderStatus = 1 })
  },
  postMobileCardOrderList: call => under(call, orders(call.state)),
  postMobileCardTeamOrderList: (call) => {
    const [from, to, who] = ['time_start', 'time_end', 'tel_id'].map(call.text)
    // The end date is compared with the first ten characters alone, so an order from 18:00 on the
    // last day still counts.
    return under(call, team.filter(({ created_at, mobile, uid }) => (!from || (created_at >= from && created_at.slice(0, 10) <= to)) && (!who || [mobile, String(uid)].includes(who))))
  },
})

import { tooLate } from '@/common/checks'
import type { LocalShopOrder } from '@/common/endpoints/localShop'
import { computeNum } from '@/common/numbers'
import type { Stage } from '@/components/order/stage'
import type { Payment } from '@/payment/settings'

/** What the codes of a local-shop order mean. The lists and the detail live by it. */

/** An order is asked for with a place, though nothing in it depends on one. */
export const anyPlace = { lng: '116.40', lat: '39.92' }

export const orderStatuses: Record<string, { name: string, stage: Stage } | undefined> = {
  1: { name: '待付款', stage: 'todo' },
  2: { name: '待使用', stage: 'way' },
  3: { name: '已完成', stage: 'done' },
  4: { name: '已失效', stage: 'over' },
  5: { name: '已退款', stage: 'over' },
}

export const isGroupBuy = ({ activity_id }: LocalShopOrder) => Number(activity_id) > 0
/** Paid without goods. */
export const isPayment = ({ order_type }: LocalShopOrder) => order_type === 3 || order_type === 4
/** Its refund is asked for, with a reason, and once only. */
export const isReviewed = ({ order_type }: LocalShopOrder) => order_type === 2 || order_type === 5

/** How a refund stands that is asked for; follows the order's own status. */
export const refundText = (order: LocalShopOrder) =>
  isReviewed(order) ? { 0: '-退款审核', 1: '-退款成功', 2: '-驳回退款' }[String(order.refund_status)] ?? '' : ''

const awards: Record<string, string | undefined> = { 0: '未开奖', 1: '恭喜中奖', 2: '遗憾未中奖' }

/** How the draw of a group buy went for the order. Who hasn't paid, or has given it up, takes no part. */
export const awardOf = ({ order_status, check_award }: LocalShopOrder) =>
  order_status === 2 || (order_status > 2 && Number(check_award) > 0) ? awards[String(check_award)] : undefined

/** Nothing is left to be used, whatever its status says. */
export const hasLost = (order: LocalShopOrder) => isGroupBuy(order) && order.order_status === 2 && Number(order.check_award) === 2

export const statusText = (order: LocalShopOrder) =>
  hasLost(order) ? awards[2] : (orderStatuses[order.order_status]?.name ?? '') + refundText(order)
export const stageOf = (order: LocalShopOrder) => hasLost(order) ? 'over' : orderStatuses[order.order_status]?.stage

export function titleOf({ order_type, title }: LocalShopOrder) {
  return { 3: '在线付款', 4: '直接付款' }[String(order_type)] ?? title
}

export const tagsOf = (order: LocalShopOrder) => [
  isGroupBuy(order) && '团',
  order.is_cross_pay === 1 && '组',
  { 1: '核销单', 2: '上门单', 5: '预约单' }[String(order.order_type)],
].filter((tag): tag is string => Boolean(tag))

/** Not every server tells of refunds. */
const refundOf = ({ refund_status }: Partial<LocalShopOrder>) => refund_status ?? -1

/** While the shop looks at a request for a refund nothing is handed out. A refused one takes nothing away. */
export const isHeld = (order: LocalShopOrder) => refundOf(order) === 0

export function canRefund(order: LocalShopOrder) {
  if (isGroupBuy(order) || order.order_status !== 2) return false
  return order.order_type === 1 || (isReviewed(order) && refundOf(order) === -1)
}

/** `zone`: among the orders of the group zone, where a refund takes nothing away as long as it isn't granted. */
export function canUse(order: LocalShopOrder, zone = false) {
  if (order.order_status !== 2 || isPayment(order)) return false
  return isGroupBuy(order) ? Number(order.check_award) === 1 : zone || !isHeld(order)
}

/** What is paid in points, for the goods and for a deduction. */
export const pointsOf = ({ pay_point_price, point_price }: LocalShopOrder) => computeNum('add', pay_point_price || 0, point_price || 0) ?? 0

/** Why an order isn't paid any more, as the text of a toast: nobody comes at a time that has passed. */
export const refusalOf = ({ order_type, appointment_time }: LocalShopOrder) =>
  order_type === 5 && tooLate(appointment_time ?? '') && '预约时间已过，请重新下单'

/** How an order that was placed earlier is paid: of a combined payment, the part that the balance didn't take over. */
export function paymentOf(order: LocalShopOrder): Payment {
  const { order_no, pay_price, pay_credit2 } = order
  const isCombined = order.is_cross_pay === 1
  const amount = isCombined ? computeNum('subtr', pay_price, pay_credit2) : pay_price
  return {
    kind: 'later',
    endpoint: 'postOt_payOrder',
    params: { order_no, pay_price: amount, is_cross_pay: isCombined ? 1 : 0 },
    orderNo: order_no,
    amount,
    points: pointsOf(order),
    miniProgram: { points: 0 },
    model: 'O2O',
    mode: 'O2O',
    balance: !isCombined,
    payType: isGroupBuy(order) ? 3 : Number(amount) === 0 ? 4 : undefined,
    noPassword: 'stay',
  }
}

import type { LocalShopOrder } from '@/common/endpoints/localShop'
import { computeNum } from '@/common/numbers'
import type { Payment } from '@/composables/paymentSettings'

/** What the codes of a local-shop order mean. The lists and the detail live by it. */

export const orderStatuses: Record<string, { name: string, tone: 'due' | 'way' | 'over' } | undefined> = {
  1: { name: '待付款', tone: 'due' },
  2: { name: '待使用', tone: 'way' },
  3: { name: '已完成', tone: 'over' },
  4: { name: '已失效', tone: 'over' },
  5: { name: '已退款', tone: 'over' },
}

export const isGroupBuy = ({ activity_id }: LocalShopOrder) => Number(activity_id) > 0
/** Paid without goods. */
export const isPayment = ({ order_type }: LocalShopOrder) => order_type === 3 || order_type === 4
/** Its refund is asked for, with a reason, and once only. */
export const isReviewed = ({ order_type }: LocalShopOrder) => order_type === 2 || order_type === 5

/** How a refund stands that is asked for; follows the order's own status. */
export const refundText = (order: LocalShopOrder) => isReviewed(order) ? { 0: '-退款审核', 1: '-退款成功', 2: '-驳回退款' }[String(order.refund_status)] ?? '' : ''

export const statusText = (order: LocalShopOrder) => (orderStatuses[order.order_status]?.name ?? '') + refundText(order)

/** How the draw of a group buy went for the order. */
export const awards: Record<string, string | undefined> = { 0: '未开奖', 1: '恭喜中奖', 2: '遗憾未中奖' }

export function titleOf({ order_type, title }: LocalShopOrder) {
  return { 3: '在线付款', 4: '直接付款' }[String(order_type)] ?? title
}

export const tagsOf = (order: LocalShopOrder) => [
  isGroupBuy(order) && '团',
  order.is_cross_pay === 1 && '组',
  { 1: '核销单', 2: '上门单', 5: '预约单' }[String(order.order_type)],
].filter((tag): tag is string => Boolean(tag))

/** Not every server tells of refunds. */
const refundOf = ({ refund_status = -1 }: Partial<LocalShopOrder>) => refund_status

export function canRefund(order: LocalShopOrder) {
  if (isGroupBuy(order) || order.order_status !== 2) return false
  return order.order_type === 1 || (isReviewed(order) && refundOf(order) === -1)
}

/** `zone`: among the orders of the group zone, where a refund takes nothing away as long as it isn't granted. */
export function canUse(order: LocalShopOrder, zone = false) {
  if (order.order_status !== 2 || isPayment(order)) return false
  return isGroupBuy(order) ? Number(order.check_award) === 1 : zone || [-1, 1].includes(refundOf(order))
}

/** What is paid in points, for the goods and for a deduction. */
export const pointsOf = ({ pay_point_price, point_price }: LocalShopOrder) => computeNum('add', pay_point_price || 0, point_price || 0) ?? 0

/** How an order that was placed earlier is paid: of a combined payment, the part that the balance didn't take over. */
export function paymentOf(order: LocalShopOrder): Payment {
  const { order_no, pay_price, pay_credit2 } = order
  const isCombined = order.is_cross_pay === 1
  const amount = isCombined ? computeNum('subtr', pay_price, pay_credit2) ?? pay_price : pay_price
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

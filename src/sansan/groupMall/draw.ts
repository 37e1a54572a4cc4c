import type { MallOrder } from '@/common/endpoints/mallOrder'
import { actionsOf, cancelled, unpaid } from '@/components/order/orderRules'
import type { Stage } from '@/components/order/stage'
import type { Payment } from '@/payment/settings'

/** The group mall sells in a draw: each piece is an entry, paid with money and green passes, and one that wins is sent. */

export const passName = '通行证'

export const drawNotice = '备注：本单为团购活动单,商品数量则表示N单,中奖则代表其中一单中奖商家发货仅发1件'

export const drawResults: Record<string, { name: string, stage: Stage } | undefined> = {
  0: { name: '未开奖', stage: 'way' },
  1: { name: '恭喜中奖', stage: 'done' },
  2: { name: '遗憾未中奖', stage: 'over' },
}

export const hasWon = ({ check_award }: Pick<MallOrder, 'check_award'>) => Number(check_award) === 1

/** Who hasn't paid takes no part yet, and who has cancelled none any more. */
export function resultOf({ order_status, check_award }: MallOrder) {
  if (!Number(check_award) && order_status === unpaid) return { name: '未支付', stage: 'todo' as const }
  if (!Number(check_award) && order_status === cancelled) return { name: '未参与', stage: 'over' as const }
  return drawResults[String(check_award)]
}

const isPaidFor = ({ order_status }: MallOrder) => [2, 3, 4].includes(order_status)

/** An entry that has lost isn't sent, though the server's order waits for that. */
export const lost = { name: '未中奖', stage: 'over' } as const
export const hasLost = (order: MallOrder) => isPaidFor(order) && Number(order.check_award) === 2

/** An order is on its way only when it has won, and then also where it counts as a group's; nothing of a draw is given back. */
export function entryActions(order: MallOrder, place: 'list' | 'detail') {
  if (isPaidFor(order) && !hasWon(order)) return []
  const never = ['refund', 'cards', ...hasWon(order) ? [] : ['evaluate']]
  return actionsOf({ ...order, group_status: 1 }, place).filter(({ action }) => !never.includes(action))
}

/** Whatever type of order the server makes of it, it is paid from the balance. */
export const entryPayment = ({ trade_id, goods: { pay_price: amount } }: MallOrder): Payment => ({
  endpoint: 'postOr_handlePay',
  params: { amount, order_no: trade_id },
  orderNo: trade_id,
  amount,
  model: 'groupMall',
  payType: 3,
  noPassword: 'stay',
  settledText: '支付成功',
})

import type { MallOrder } from '@/common/endpoints/mallOrder'
import { actionsOf } from '@/components/order/orderRules'
import type { Payment } from '@/composables/paymentSettings'

/** The group mall sells in a draw: each piece is an entry, paid with money and green passes, and one that wins is sent. */

export const passName = '通行证'

export const drawNotice = '备注：本单为团购活动单,商品数量则表示N单,中奖则代表其中一单中奖商家发货仅发1件'

export const drawResults: Record<string, { name: string, tone: 'due' | 'over' } | undefined> = {
  0: { name: '未开奖', tone: 'due' },
  1: { name: '恭喜中奖', tone: 'due' },
  2: { name: '遗憾未中奖', tone: 'over' },
}

export const hasWon = ({ check_award }: Pick<MallOrder, 'check_award'>) => Number(check_award) === 1

/** Who hasn't paid takes no part yet. */
export const resultOf = ({ order_status, check_award }: MallOrder) =>
  order_status === 1 && !Number(check_award) ? { name: '未支付', tone: 'due' as const } : drawResults[String(check_award)]

/** An order is on its way only when it has won; nothing of a draw is given back. */
export function entryActions(order: MallOrder, place: 'list' | 'detail') {
  const isOnItsWay = [2, 3, 4].includes(order.order_status)
  return isOnItsWay && !hasWon(order) ? [] : actionsOf(order, place).filter(({ action }) => action !== 'refund' && action !== 'cards')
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

import type { TaskOrder } from '@/common/endpoints/errand'
import { callService } from '@/components/goods/tools'
import type { OrderStep } from '@/components/order/useOrderSteps'

/** What the publisher can do with an errand, by how it stands. */
export interface Deeds {
  cancel: () => unknown
  pay: () => unknown
  /** Looks at the work: 3 to accept it, 2 only to see it. */
  voucher: (type: 2 | 3) => unknown
  /** The worker has asked for more. */
  difference: () => unknown
}

export function publisherActions(
  { order_status, pay_status, refund_status }: TaskOrder,
  { cancel, pay, voucher, difference }: Deeds,
  payMore = '补差',
) {
  if (order_status === 0) return [{ name: '取消订单', run: cancel }, { name: '立即付款', main: true, run: pay }]
  if (order_status === 1) return [{ name: '取消任务', run: cancel }]
  if (order_status === 2) return [callService]
  if (order_status === 3) return [{ name: '审核', main: true, run: () => voucher(3) }]
  if (order_status === 7) return [callService, { name: payMore, main: true, run: difference }]
  const isOver = [4, 5, 6].includes(order_status) && pay_status === 1 && !refund_status
  if (!isOver) return []
  // Where the work wasn't accepted he waits for his money.
  return [...order_status === 4 ? [] : [callService], { name: '查看凭证', run: () => voucher(2) }]
}

/** An errand that nobody has begun can be taken back. */
export const publisherSteps = {
  cancel: { endpoint: 'postTa_utCancelOrder', question: { content: '您确定要取消订单或发布吗?', cancelText: '再想想' } },
} satisfies Record<string, OrderStep>

import { $points } from '@/common/credits'
import type { RefundRecord } from '@/common/endpoints/mallOrder'
import { jumpTo } from '@/common/navigate'
import { route } from '@/common/route'
import { known } from '@/common/text'
import type { Code } from '@/common/tidy'

/** What all pages of refunds say in the same way. */

export const kindName = (protect_type: Code | undefined) => protect_type === 2 ? '仅退款' : '退货退款'

export function amountText({ refund_amount, refund_points }: Pick<RefundRecord, 'refund_amount' | 'refund_points'>) {
  return known`￥${refund_amount}`?.concat(Number(refund_points) > 0 ? ` +${refund_points}${$points.name}` : '') ?? '--'
}

/** The form once more after a refusal; an order that wasn't sent yet goes back whole. */
export function applyAgain({ order_no, order_type, order_status, goods_list }: RefundRecord) {
  const id = order_status === 2 ? undefined : goods_list[0]?.id
  jumpTo(route('/hetero/refund/applyfor', { order_no, order_type, id }))
}

export function sendBack({ protection_number, order_no }: RefundRecord) {
  jumpTo(route('/hetero/refund/circle', { protection_number, order_no }))
}

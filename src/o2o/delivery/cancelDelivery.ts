import { showModal } from '@/common/feedback'
import { send } from '@/common/send'

/** Cancels a courier who isn't paid yet. Answers whether the shop meant it; the order then tells what has become of it. */
export async function cancelDelivery(order_code: string) {
  if (!await showModal({ title: '', content: '您确定要取消订单吗?', cancelText: '再想想' })) return false
  await send('postOt_cancel', { order_code })
  return true
}

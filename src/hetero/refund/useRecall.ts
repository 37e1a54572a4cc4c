import type { RefundRecord } from '@/common/endpoints/mallOrder'
import { showModal } from '@/common/feedback'
import { send } from '@/common/send'
import { useSubmit } from '@/composables/useSubmit'

/** Takes a refund back, or a finished one out of the list. Both answer whether the server did it. */
export function useRecall() {
  const { submit } = useSubmit(async (
    name: 'postSh_protectCancel' | 'postSh_protectDelete',
    { protection_number }: RefundRecord,
    content: string,
    confirmText: string,
  ) => {
    const isSure = await showModal({ title: '', content, confirmText, cancelText: '再想想' })
    return isSure && Boolean(await send(name, { protection_number }))
  })

  return {
    recall: (refund: RefundRecord) => submit('postSh_protectCancel', refund, '确定要撤回本次退款申请吗?', '撤销退款'),
    remove: (refund: RefundRecord) => submit('postSh_protectDelete', refund, '确定要删除这这条退款记录吗？删除后无法恢复', '删除订单'),
  }
}

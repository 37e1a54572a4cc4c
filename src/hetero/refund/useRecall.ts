import type { RefundRecord } from '@/common/endpoints/mallOrder'
import { showLoad, showModal, showToast } from '@/common/feedback'
import { $http } from '@/common/http'
import { useSubmit } from '@/composables/useSubmit'

/** Takes a refund back, or a finished one out of the list. Both answer whether the server did it. */
export function useRecall() {
  const { submit: send } = useSubmit(async (name: 'postSh_protectCancel' | 'postSh_protectDelete', { protection_number }: RefundRecord) => {
    showLoad()
    const answer = await $http.post(name, { protection_number }, { settle: true })
    if (answer) showToast(answer.msg)
    return answer?.code === 200
  })

  const ask = (content: string, confirmText: string) => showModal({ title: '', content, confirmText, cancelText: '再想想' })

  return {
    recall: async (refund: RefundRecord) => await ask('确定要撤回本次退款申请吗?', '撤销退款') && send('postSh_protectCancel', refund),
    remove: async (refund: RefundRecord) => await ask('确定要删除这这条退款记录吗？删除后无法恢复', '删除订单') && send('postSh_protectDelete', refund),
  }
}

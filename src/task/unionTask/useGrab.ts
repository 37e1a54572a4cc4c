import { ref } from 'vue'
import { hideLoad, showLoad, showToast } from '@/common/feedback'
import { $http } from '@/common/http'
import { ask } from '@/common/send'
import { isLogin } from '@/common/user'
import { useSubmit } from '@/composables/useSubmit'

/** How a grab has ended: it is the user's, he is no worker yet, or somebody was quicker. */
export type Grabbed = 'okqd' | 'bslg' | 'failqd'

/** Whether the user has taken an errand, and has it to do. */
export async function isMine(order_no: string) {
  const taken = await ask('getTa_utOrders', { page: 1, page_size: 10, type: 2, status: 2 }, { warning: false })
  return taken?.orders.some(order => order.order_no === order_no) ?? false
}

/**
 * Takes an errand: `<GrabResult v-model="outcome" :word="word" />` tells how that went. `then` is called when it is the user's, or
 * somebody else's.
 */
export function useGrab<Order extends { order_no: string }>(then: (order: Order, isMine: boolean) => void) {
  const outcome = ref<Grabbed>()
  /** What the server says to it. */
  const word = ref('')

  const { submit: receiptConfirm } = useSubmit(async (order: Order) => {
    const { order_no } = order
    showLoad()
    const answer = await $http.post('getTa_utPlaceOrder', { order_no }, { warning: false })
    hideLoad()
    // The client has led him to the login.
    if (!answer && !isLogin()) return
    if (!answer) showLoad('正在确认结果')
    // The answer may have got lost, or the user has taken it before.
    const isOld = answer?.code !== 200 && answer?.code !== 1 && await isMine(order_no)
    word.value = isOld ? '' : answer?.msg ?? ''
    if (answer?.code === 200 || isOld) {
      outcome.value = 'okqd'
      then(order, true)
    }
    else if (answer) {
      outcome.value = answer.code === 1 ? 'bslg' : 'failqd'
      if (outcome.value === 'failqd') then(order, false)
    }
    else {
      showToast('网络状态不好~')
    }
  })

  return { outcome, word, receiptConfirm }
}

import { ref } from 'vue'
import { showLoad } from '@/common/feedback'
import { $http, reasonOf } from '@/common/http'
import { filled } from '@/common/rows'
import { ask } from '@/common/send'
import { useSubmit } from '@/composables/useSubmit'
import { sendOnce } from '@/payment/once'

/** How a grab has ended: it is the user's, he is no worker yet, or somebody was quicker. */
export type Grabbed = 'okqd' | 'bslg' | 'failqd'

/** Whether the user has taken an errand, and has it to do. */
export async function isMine(order_no: string) {
  const taken = await ask('getTa_utOrders', { page: 1, page_size: 10, type: 2, status: 2 }, { warning: false })
  return taken?.orders.some(order => String(order.order_no) === String(order_no)) ?? false
}

/** Asked where the code says that he is none: some servers give every refusal the same code. */
const isWorker = async () => filled(await ask('getTa_utGetApply', {}, { warning: false }))?.status === 1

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
    const look = () => isMine(order_no)
    showLoad()
    const { answer, found } = await sendOnce({
      trace: { look },
      send: () => $http.post('getTa_utPlaceOrder', { order_no }, { warning: false }),
      records: '/task/unionMine/work',
    })
    // He may have taken it before.
    const isOld = answer ? answer.code !== 200 && await look() : found
    word.value = isOld || !answer ? '' : reasonOf(answer, '')
    if (answer?.code === 200 || isOld) {
      outcome.value = 'okqd'
      then(order, true)
    }
    else if (answer) {
      outcome.value = answer.code === 1 && !await isWorker() ? 'bslg' : 'failqd'
      if (outcome.value === 'failqd') then(order, false)
    }
  })

  return { outcome, word, receiptConfirm }
}

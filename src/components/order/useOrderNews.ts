/*
 * Watches an order and asks the server for the one thing its status calls for: the payment limit
 * while it is unpaid, or the parcel's trail while it is under way. The limit feeds a countdown,
 * the trail a time to show.
 */
import { ref, watch } from 'vue'
import type { EndpointName } from '@/common/endpoints'
import type { Parcel } from '@/common/endpoints/mallOrder'
import type { Figure } from '@/common/records'
import { ask } from '@/common/send'
import type { Code } from '@/common/tidy'
import { useCountdown } from '@/composables/useCountdown'

interface Told {
  order_no: string
  order_status: Code
  express_no?: string
  goods: { is_all_virtual: Code }
}

/** What is new about an order on its own page: how long it can still be paid, or the newest thing that its parcel has gone through. */
export function useOrderNews(order: () => Told | undefined, endpoints: { limit: EndpointName, parcel: EndpointName }) {
  const logisticsTime = ref('')
  const deadline = ref<number>()
  const { left, text: paymentTime } = useCountdown(() => deadline.value)

  // Not immediate: it runs when the getter returns another order object, so each reload or
  // rewritten detail asks anew.
  watch(order, async (told) => {
    if (!told) return
    const { order_no, order_status, express_no, goods } = told
    // Stops the former countdown first; it stays off when the order is no longer at status 1 or no
    // answer comes.
    deadline.value = undefined
    if (order_status === 1) {
      const answer = await ask(endpoints.limit, { order_no }) as { pay_limit_time?: Figure } | undefined
      if (answer) deadline.value = Number(answer.pay_limit_time)
    }
    else if ([3, 4].includes(order_status) && goods.is_all_virtual === 0) {
      const answer = await ask(endpoints.parcel, { order_no, express_no }) as Parcel | undefined
      // Only the first trail entry counts; a parcel without a trail gives an empty text.
      if (answer) logisticsTime.value = answer.trail?.data?.[0]?.time ?? ''
    }
  })

  return { logisticsTime, left, paymentTime }
}

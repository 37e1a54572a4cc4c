import { ref, watch } from 'vue'
import type { EndpointName } from '@/common/endpoints'
import type { Parcel } from '@/common/endpoints/mallOrder'
import { $http } from '@/common/http'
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

  watch(order, async (told) => {
    if (!told) return
    const { order_no, order_status, express_no, goods } = told
    deadline.value = undefined
    if (order_status === 1) {
      const answer = await $http.post(endpoints.limit, { order_no }, { read: true })
      if (answer?.code === 200) deadline.value = Number((answer.data as { pay_limit_time?: number | string } | null)?.pay_limit_time)
    }
    else if (order_status === 3 && goods.is_all_virtual === 0) {
      const answer = await $http.post(endpoints.parcel, { order_no, express_no }, { read: true })
      if (answer?.code === 200) logisticsTime.value = (answer.data as Parcel | null)?.trail?.data?.[0]?.time ?? ''
    }
  })

  return { logisticsTime, left, paymentTime }
}

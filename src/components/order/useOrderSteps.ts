import { ref, toValue } from 'vue'
import type { EndpointName } from '@/common/endpoints'
import type { ModalOptions } from '@/common/feedback'
import { showModal, showToast } from '@/common/feedback'
import { send } from '@/common/send'
import type QPay from '@/components/quillon/q-pay.vue'
import { useRowSubmit } from '@/composables/useRowSubmit'
import type { Payment } from '@/payment/settings'

export interface OrderStep {
  endpoint: EndpointName | (() => EndpointName)
  /** Asked before. */
  question?: ModalOptions
  /** Toasted when it is done, in place of the server's own word. */
  toast?: string
}

export interface OrderStepsOptions<Order, Name extends string> {
  steps: Record<Name, OrderStep>
  /** What a step is sent with: `order_no` of the order unless told otherwise. */
  params?: (order: Order, step: Name) => Record<string, unknown>
  /** Left out where nothing is paid. */
  payment?: (order: Order) => Payment
  /** What stops a payment, as the text of a toast: a booked time may have passed. */
  check?: (order: Order) => string | false
  /** A trading password is wanted before the user chooses how to pay. */
  needsPassword?: boolean
  /** It has been done. */
  done: (order: Order, step: Name) => unknown
  /** Asks the server how the order stands: a payment has ended, or a step was refused or lost. */
  refresh: (order: Order) => unknown
}

const byNumber = (order: object) => ({ order_no: (order as { order_no?: string }).order_no })

/**
 * What is done with an order of a line that has endpoints of its own, in its list and on its page:
 * `run('cancel', order)`, and `run('pay', order)` with `<q-pay ref="pay" />` on the page.
 */
export function useOrderSteps<Order extends object, Name extends string>(
  { steps, params = byNumber, payment, check, needsPassword, done, refresh }: OrderStepsOptions<Order, Name>,
) {
  const pay = ref<InstanceType<typeof QPay>>()

  async function startPayment(order: Order) {
    const hindrance = check?.(order)
    if (hindrance) {
      showToast(hindrance)
      return
    }
    if (!payment || (needsPassword && !await pay.value?.requirePassword())) return
    void pay.value?.start({ kind: 'later', refresh: () => refresh(order), ...payment(order) })
  }

  const write = useRowSubmit(async (order: Order, name: Name) => {
    const { endpoint, question, toast } = steps[name]
    if (question && !await showModal({ title: '', ...question })) return
    if (!await send(toValue(endpoint), params(order, name), { toast: !toast })) return refresh(order)
    if (toast) showToast(toast)
    return done(order, name)
  })

  const run = (step: Name | 'pay', order: Order) => step === 'pay' ? startPayment(order) : write(order, step)

  return { pay, run }
}

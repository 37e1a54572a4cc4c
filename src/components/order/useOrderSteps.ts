import { ref } from 'vue'
import type { EndpointName } from '@/common/endpoints'
import type { ModalOptions } from '@/common/feedback'
import { showModal, showToast } from '@/common/feedback'
import { send } from '@/common/send'
import type QPay from '@/components/quillon/q-pay.vue'
import type { Payment } from '@/composables/paymentSettings'
import { useSubmit } from '@/composables/useSubmit'

export interface OrderStep {
  endpoint: EndpointName
  /** Asked before. */
  question?: ModalOptions
  /** Toasted when it is done, in place of the server's own word. */
  toast?: string
}

export interface OrderStepsOptions<Order, Name extends string> {
  steps: Record<Name, OrderStep>
  payment: (order: Order) => Payment
  /** A trading password is wanted before the user chooses how to pay. */
  needsPassword?: boolean
  /** It has been done. */
  done: (order: Order, step: Name) => unknown
  /** Asks the server how the order stands: a payment has ended, or a step was refused or lost. */
  refresh: (order: Order) => unknown
}

/**
 * What a buyer does with an order of a line that has endpoints of its own, in its list and on its page:
 * `run('cancel', order)`, and `run('pay', order)` with `<q-pay ref="pay" />` on the page.
 */
export function useOrderSteps<Order extends { order_no: string }, Name extends string>(
  { steps, payment, needsPassword, done, refresh }: OrderStepsOptions<Order, Name>,
) {
  const pay = ref<InstanceType<typeof QPay>>()

  async function startPayment(order: Order) {
    if (needsPassword && !await pay.value?.requirePassword()) return
    void pay.value?.start({ kind: 'later', refresh: () => refresh(order), ...payment(order) })
  }

  const { submit: write } = useSubmit(async (name: Name, order: Order) => {
    const { endpoint, question, toast } = steps[name]
    if (question && !await showModal({ title: '', ...question })) return
    if (!await send(endpoint, { order_no: order.order_no }, { toast: !toast })) return refresh(order)
    if (toast) showToast(toast)
    return done(order, name)
  })

  const run = (step: Name | 'pay', order: Order) => step === 'pay' ? startPayment(order) : write(step, order)

  return { pay, run }
}

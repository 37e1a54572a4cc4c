import type { LevelOrder } from '@/common/endpoints/levelGoods'
import type { OrderStepsOptions } from '@/components/order/useOrderSteps'
import type { Payment } from '@/payment/settings'

export const due = 0

/** The order states of the scheme; the place in this list is the state. */
export const levelStates = ['待支付', '释放中', '释放完成']
export const closed = '已关闭'

/** Every other state is that of an order that was cancelled. */
export const stateOf = ({ order_status }: LevelOrder) => levelStates[order_status] ?? closed

/** A part that the balance takes over is paid with the rest, and never sent. */
export const paymentOf = ({ order_no, pay_price: amount }: Pick<LevelOrder, 'order_no' | 'pay_price'>): Payment => ({
  endpoint: 'getSanGr_pay', params: { amount, order_no }, orderNo: order_no, amount, model: 'paddyRidge',
})

/** What can be done with an order that was placed before, in the list and on its page. */
export const levelSteps = {
  steps: { cancel: { endpoint: 'postSanGr_cancelOrders', question: { content: '确定要取消这笔订单吗?', confirmText: '确定', cancelText: '再想想' } } },
  params: ({ id }: LevelOrder) => ({ order_id: id }),
  payment: (order: LevelOrder): Payment => ({ ...paymentOf(order), closePicker: 'stay', settledText: '购买成功' }),
} satisfies Partial<OrderStepsOptions<LevelOrder, 'cancel'>>

import type { DeliveryOrder, MerchantOrder } from '@/common/endpoints/shopDesk'
import { $http } from '@/common/http'
import type { Payment } from '@/composables/usePayment'

/** What the codes of a courier's errand mean, and what they allow. The shop and its guest both live by it. */

type Names = Record<string, string | undefined>

export const orderStates: Names = { 0: '待付款', 1: '正常', 2: '已取消', 3: '已完成', 4: '已退款', 5: '待补价' }
export const courierStates: Names = { 0: '已付款，待接单', 1: '待接单', 2: '已接单', 3: '已到店', 4: '配送中', 5: '正常签收', 6: '退回签收', 7: '用户退款', 8: '三方取消' }

const is = (value: unknown, ...wanted: number[]) => value !== '' && value !== null && wanted.includes(Number(value))

/** In a word: where the courier is, or why he isn't on his way. */
export const deliveryState = ({ order_status, cloud_status }: Pick<DeliveryOrder, 'order_status' | 'cloud_status'>) =>
  (is(order_status, 1) ? courierStates[cloud_status] : orderStates[order_status]) ?? ''

export const toneOf = ({ order_status, cloud_status }: DeliveryOrder) =>
  is(order_status, 0, 5) ? 'due' : is(order_status, 1) && Number(cloud_status) < 5 ? 'way' : 'over'

export const isUnpaid = ({ pay_status, order_status }: DeliveryOrder) => is(pay_status, 0) && is(order_status, 0)
export const canRefund = ({ pay_status, cloud_status, order_status }: DeliveryOrder) => is(pay_status, 1) && is(cloud_status, 0, 1) && !is(order_status, 4)
export const isOnMap = ({ cloud_status }: DeliveryOrder) => is(cloud_status, 2, 3, 4, 5)
/** Its parcel was heavier than told. */
export const owes = ({ order_status, supplement_price }: DeliveryOrder) => is(order_status, 5) && Number(supplement_price) > 0

/** The shop brings it to the guest, and it can leave. */
const isToBeSent = ({ order_type, order_status }: MerchantOrder) => is(order_type, 2) && is(order_status, 2, 3)

/** How the courier of a shop's order stands. */
export const courierOf = (order: MerchantOrder) => isToBeSent(order) && order.kdniao_order ? deliveryState(order.kdniao_order) : undefined

/** What a shop can do about the courier of its order: book one, look after him, book another. */
export function courierSteps(order: MerchantOrder): ('book' | 'look' | 'again')[] {
  if (!isToBeSent(order) || (Number(order.activity_id) > 0 && !is(order.check_award, 1))) return []
  if (!order.kdniao_order) return ['book']
  return is(order.kdniao_order.order_status, 2, 4) ? ['look', 'again'] : ['look']
}

async function isPaid(order_code: string, isDone: (order: DeliveryOrder) => boolean) {
  const answer = await $http.get('getOt_deliveryDetail', { order_code }, { warning: false })
  return answer?.code === 200 && answer.data ? isDone(answer.data) : undefined
}

/** How a courier is paid, and what is added for the weight: `supplement`. */
export const deliveryPayment = (order_code: string, amount: number | string, supplement = false): Payment => ({
  endpoint: 'postOt_orderPay',
  params: { order_code },
  orderNo: order_code,
  amount,
  model: 'O2OKdniao',
  noPassword: 'stay',
  closePassword: 'stay',
  settled: () => isPaid(order_code, order => supplement ? !is(order.order_status, 5) : is(order.pay_status, 1)),
})

import type { DeliveryOrder, MerchantOrder } from '@/common/endpoints/shopDesk'
import { filled } from '@/common/rows'
import { ask } from '@/common/send'
import type { Payment, Standing } from '@/payment/settings'

/** What the codes of a courier's errand mean, and what they allow. The shop and its guest both live by it. */

type Names = Record<string, string | undefined>

export const orderStates: Names = { 0: '待付款', 1: '正常', 2: '已取消', 3: '已完成', 4: '已退款', 5: '待补价' }
export const courierStates: Names = { 0: '已付款，待接单', 1: '待接单', 2: '已接单', 3: '已到店', 4: '配送中', 5: '正常签收', 6: '退回签收', 7: '用户退款', 8: '三方取消' }

/** In a word: where the courier is, or why he isn't on his way. */
export const deliveryState = ({ order_status, cloud_status }: Pick<DeliveryOrder, 'order_status' | 'cloud_status'>) =>
  (order_status === 1 ? courierStates[cloud_status] : orderStates[order_status]) ?? ''

export const stageOf = ({ order_status, cloud_status }: DeliveryOrder) =>
  order_status === 0 || order_status === 5
    ? 'todo'
    : order_status === 3 || cloud_status === 5 ? 'done'
    : order_status === 1 && cloud_status < 5 ? 'way'
    : 'over'

export const isUnpaid = ({ pay_status, order_status }: DeliveryOrder) => pay_status === 0 && order_status === 0
export const canRefund = ({ pay_status, cloud_status, order_status }: DeliveryOrder) =>
  pay_status === 1 && [0, 1].includes(cloud_status) && order_status !== 4
export const isOnMap = ({ cloud_status }: DeliveryOrder) => [2, 3, 4].includes(cloud_status)
/** Above the way to the map. */
export const wayText = '已接单配送中~'
/** Its parcel was heavier than told. */
export const owes = ({ order_status, supplement_price }: DeliveryOrder) => order_status === 5 && Number(supplement_price) > 0

/** The shop brings it to the guest, and it can leave. */
const isToBeSent = ({ order_type, order_status }: MerchantOrder) => order_type === 2 && [2, 3].includes(order_status)

/** How the courier of a shop's order stands. */
export function courierOf(order: MerchantOrder) {
  const courier = filled(order.kdniao_order)
  return isToBeSent(order) && courier ? deliveryState(courier) : undefined
}

/** What a shop can do about the courier of its order: book one, look after him, book another. */
export function courierSteps(order: MerchantOrder): ('book' | 'look' | 'again')[] {
  if (!isToBeSent(order) || (Number(order.activity_id) > 0 && Number(order.check_award) !== 1)) return []
  const courier = filled(order.kdniao_order)
  if (!courier) return ['book']
  return [2, 4].includes(courier.order_status) ? ['look', 'again'] : ['look']
}

async function isPaid(order_code: string, isDone: (order: DeliveryOrder) => boolean): Promise<Standing> {
  const order = await ask('getOt_deliveryDetail', { order_code }, { warning: false })
  return order?.order_status === 2 ? 'over' : order && isDone(order)
}

/** How a courier is paid, and what is added for the weight: `supplement`. */
export const deliveryPayment = (order_code: string, amount: Payment['amount'], supplement = false): Payment => ({
  endpoint: 'postOt_orderPay',
  params: { order_code },
  orderNo: order_code,
  amount,
  model: 'O2OKdniao',
  noPassword: 'stay',
  closePassword: 'stay',
  settled: () => isPaid(order_code, order => supplement ? [1, 3].includes(order.order_status) : order.pay_status === 1),
})

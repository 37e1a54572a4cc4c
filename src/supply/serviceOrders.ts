import type { ServiceOrderRow } from '@/common/endpoints/homeService'
import type { Figure } from '@/common/records'
import { partsOf } from '@/common/text'
import type { Stage } from '@/components/order/stage'
import type { ListTab } from '@/composables/useTabLists'
import type { Payment } from '@/payment/settings'

/** What becomes of a booked service, as buyers and staff see it. */
export const serviceTabs: ListTab<Figure>[] = [
  { name: '全部', value: '' },
  { name: '待付款', value: 1 },
  { name: '待接单', value: 2 },
  { name: '已接单', value: 3 },
  { name: '服务中', value: 4 },
  { name: '服务审核', value: 5 },
  { name: '服务完成', value: 6 },
  { name: '取消/关闭', value: 99 },
]

/** The buyer pays, and accepts the work or rejects it; then the platform decides. */
export function stageOf({ order_status, reject_status }: ServiceOrderRow, isStaff = false): Stage {
  if (order_status > 6) return 'over'
  if (order_status === 6) return reject_status === 3 ? 'failed' : 'done'
  return order_status === 1 || (order_status === 5 && !reject_status && !isStaff) ? 'todo' : 'way'
}

/** "服务审核-待平台审核": once the work is done, a rejection is told with the status. */
export function statusText(
  { order_status, status_name, reject_status, reject_status_name }: Omit<ServiceOrderRow, 'goods_num'>,
  between = ' | ',
) {
  const isRejected = [5, 6].includes(order_status) && [1, 2, 3].includes(reject_status)
  return isRejected ? [status_name, reject_status_name].filter(Boolean).join(between) : status_name
}

/** Pictures come as one text. */
export const picturesOf = (addresses?: string | null) => partsOf(addresses)

/** How an order for a service is paid. */
export const servicePayment = (order_no: string, amount: Figure): Payment => ({
  endpoint: 'postAt_orderPay',
  params: { order_no },
  orderNo: order_no,
  amount,
  model: 'appointment',
  outsideMiniProgram: [18],
  settledText: '支付成功',
})

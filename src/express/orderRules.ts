import type { ExpressOrder } from '@/common/endpoints/express'

/** What a parcel that was heavier than told costs more, line by line. */
export const supplementOf = (order: ExpressOrder) => [
  { name: '超重重量', text: `${order.overweight_weight ?? 0}KG` },
  { name: '超重补差运费金额', text: `${order.overweight_freight ?? 0}元` },
  { name: '耗材费', text: `${order.freight_haocai ?? 0}元` },
  { name: '逆向费', text: `${order.change_bill_freight ?? 0}元` },
  { name: '保价费补交差额', text: `${order.freight_insured ?? 0}元` },
  { name: '合计', text: `${order.record_supplement_price ?? 0}元` },
]

/** The carrier has refused the parcel. */
export const isRejected = ({ out_trade_status }: ExpressOrder) => [2, 4].includes(out_trade_status ?? 0)

/** What the courier wants to hear. He doesn't come for a parcel that was cancelled. */
export const pickupCodeOf = ({ pickup_code, order_status, status_code }: ExpressOrder) =>
  [2, 4].includes(order_status) || Number(status_code) === 4 ? '' : pickup_code

/** It is paid and hasn't been fetched yet. */
export const canCancel = ({ status_code, refund_status }: ExpressOrder) => Number(status_code) === 1 && refund_status !== 2

export const cancelQuestion = { title: '', content: '取消订单可能会产生逆向费用,资金将在半小时之内退回你的账户,您确定取消订单吗?', confirmText: '确定', cancelText: '再想想' }

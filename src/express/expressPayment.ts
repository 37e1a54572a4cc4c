import { ask } from '@/common/send'
import type { Payment } from '@/payment/settings'

const detailOf = (order_sn: string) => ask('postEx_detail', { order_sn }, { warning: false })

/** The points that a paid parcel has brought, if the server tells. */
export const awardOf = async (order_sn: string) => (await detailOf(order_sn))?.award_point

/** How a parcel is paid, and what is added for its weight. */
export const expressPayment = (order_sn: string, pay_price: Payment['amount']): Payment => ({
  endpoint: 'postEx_pay',
  params: { order_sn, pay_price },
  orderNo: order_sn,
  amount: pay_price,
  model: 'express',
  noPassword: 'stay',
  settled: async () => {
    const order = await detailOf(order_sn)
    return order && order.pay_status === 1 && order.order_status !== 99
  },
})

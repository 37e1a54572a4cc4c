import type { Payment, ResultPage } from '@/payment/settings'
import { endOrder } from '../scan/tableCart'
import { findOrders } from './tableOrder'

/** How a table's order is paid. As soon as that is known, its dishes leave the cart: nobody cooks or pays a meal twice. */
export function tablePayment(order_no: string, pay_price: Payment['amount'], result: ResultPage = {}): Payment {
  return {
    endpoint: 'postOt_payScanOrder', params: { order_no, pay_price }, orderNo: order_no, amount: pay_price, model: 'O2Oscan',
    settled: async () => {
      const [order] = await findOrders([order_no])
      const isPaid = order && [1, 2].includes(order.order_status)
      if (isPaid) endOrder(order_no)
      return isPaid
    },
    result: (paid) => {
      if (paid) endOrder(order_no)
      return result
    },
  }
}

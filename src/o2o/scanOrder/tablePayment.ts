import type { Payment, ResultPage } from '@/payment/settings'
import { endOrder } from '../scan/tableCart'
import { findOrders } from './tableOrder'

/** How a table's order is paid. As soon as that is known, its dishes leave the cart: nobody cooks or pays a meal twice. */
export function tablePayment(order_no: string, pay_price: Payment['amount'], result: ResultPage = {}): Payment {
  return {
    endpoint: 'postOt_payScanOrder', params: { order_no, pay_price }, orderNo: order_no, amount: pay_price, model: 'O2Oscan',
    settled: async () => {
      const [order] = await findOrders([order_no]) ?? []
      if (!order) return undefined
      const { order_status: status } = order
      if (status > 0) endOrder(order_no, status < 3)
      return status === 3 ? 'over' : status > 0
    },
    result: (paid) => {
      if (paid) endOrder(order_no)
      return result
    },
  }
}

import type { SimCard, SimCardOrder } from '@/common/endpoints/simCard'
import { known } from '@/common/text'
import type { Payment } from '@/payment/settings'

/** Some cards cost a fee, and are sent once that is paid. */
export const feePayment = ({ order_no, pay_price }: Pick<SimCardOrder, 'order_no' | 'pay_price'>): Payment => ({
  endpoint: 'postMobileCardPay', params: { order_no, pay_price }, orderNo: order_no, amount: pay_price, model: 'mobileCard',
})

/** When the commission of a card is paid. */
export const settleRule = ({ settle_type, settle_day }: Pick<SimCard, 'settle_type' | 'settle_day'>) =>
  known`激活首充后返佣${settle_type === 1 ? known`次月${settle_day}号` : known`${settle_day}天`}后结算`

/** Carriers by the number that cards have for them. */
export const carriers = ['', '中国移动', '中国联通', '中国电信', '中国广电']

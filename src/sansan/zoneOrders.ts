import type { ZoneOrder } from '@/common/endpoints/groupZone'
import type { Figure } from '@/common/records'
import type { OrderStep } from '@/components/order/useOrderSteps'
import type { PurchaseName } from '@/payment/purchases'
import type { Payment } from '@/payment/settings'

type Priced = Pick<ZoneOrder, 'order_no'> & Partial<Pick<ZoneOrder, 'goods_price'>>

interface ZoneOrderKind {
  title: string
  model: PurchaseName
  /** What the states 2 and 3 are called. */
  states: [under: string, over: string]
  place: 'postSanGro_packageCreateOrder' | 'postSanGro_sellCreateOrder'
  list: 'getSanGro_packageOrderList' | 'getSanGro_sellOrderList'
  cancel: OrderStep
  payment: (order: Priced) => Payment
}

const paymentOf = ({ order_no, goods_price: amount }: Priced) => ({ params: { amount, order_no }, orderNo: order_no, amount })

const cancelQuestion = { content: '确定要取消这笔订单吗？', confirmText: '取消订单', cancelText: '再想想' }

/** The zone's two kinds of orders: packages, paid with money from outside, and what an agent sells on, paid from his balance. */
export const zoneOrders: Record<'package' | 'selling', ZoneOrderKind> = {
  package: {
    title: '套餐订单',
    model: 'package',
    states: ['释放中', '已完成'],
    place: 'postSanGro_packageCreateOrder',
    list: 'getSanGro_packageOrderList',
    cancel: { endpoint: 'postSanGro_packageCancelOrder', question: cancelQuestion },
    payment: order => ({ ...paymentOf(order), endpoint: 'postSanGro_packagePay', model: 'package', balance: false }),
  },
  selling: {
    title: '代售订单',
    model: 'groupSell',
    states: ['代售中', '已结算'],
    place: 'postSanGro_sellCreateOrder',
    list: 'getSanGro_sellOrderList',
    cancel: { endpoint: 'postSanGro_sellOrderList', question: cancelQuestion },
    payment: order => ({ ...paymentOf(order), endpoint: 'postSanGro_sellPay', model: 'groupSell', payType: 3, settledText: '支付成功' }),
  },
}

export const cancelled = 4

export const passText = ({ green_pass_price }: { green_pass_price?: Figure }) => `绿色通行证套餐获得${green_pass_price ?? '--'}元通行证`

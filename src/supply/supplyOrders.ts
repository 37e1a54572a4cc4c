import type { SupplyOrder, SupplySpec } from '@/common/endpoints/supply'
import { goodsPages } from '@/common/goodsPages'
import { jumpTo } from '@/common/navigate'
import { route } from '@/common/route'
import type { Stage } from '@/components/order/stage'
import type { OrderStep } from '@/components/order/useOrderSteps'
import type { Payment } from '@/payment/settings'

/** What the list and the page of an order of the supply chain share. */

export const supplyTabs = [
  { name: '全部', value: 0 },
  { name: '待付款', value: 1 },
  { name: '待发货', value: 2 },
  { name: '已发货', value: 3 },
  { name: '已完成 ', value: 4 },
  { name: '退换货中', value: 5 },
  { name: '已关闭', value: 6 },
]

export const received = 4

/** By status; `stage` as the order card knows it, `title` on the order's own page where it has another one. */
export const supplyStatuses: Record<string, { name: string, title?: string, stage: Stage, picture: string } | undefined> = {
  1: { name: '待支付', stage: 'todo', picture: '/static/order/daifukuan.png' },
  2: { name: '待发货', stage: 'way', picture: '/static/order/daishouhuo.png' },
  3: { name: '已发货', stage: 'way', picture: '/static/order/fahuotixing.png' },
  4: { name: '已完成', title: '己完成', stage: 'done', picture: '/static/order/jiaoyichenggong.png' },
  5: { name: '退换货中', stage: 'way', picture: '/static/order/daishouhuo.png' },
  6: { name: '已关闭', stage: 'over', picture: '/static/order/cacel.png' },
}

export const supplySteps = {
  cancel: { endpoint: 'postSu_cencelOrder', question: { content: '确定要取消这笔订单吗?', cancelText: '再想想' } },
  receive: { endpoint: 'postSu_confirmOrder', question: { content: '您确认您已经收到商品了吗?', confirmText: '确认收货' } },
} satisfies Record<string, OrderStep>

type Step = keyof typeof supplySteps | 'pay'

export function supplyActions<Order extends SupplyOrder>(order: Order, run: (step: Step, order: Order) => unknown) {
  switch (order.order_status) {
    case 1: return [{ name: '取消订单', run: () => run('cancel', order) }, { name: '立即付款', main: true, run: () => run('pay', order) }]
    case 3: return [
      { name: '查看物流', run: () => jumpTo(route('/supply/order/logistics', { order_no: order.order_no })) },
      { name: '确认收货', main: true, run: () => run('receive', order) },
    ]
    case 4:
    case 6: return [{ name: '再来一单', main: true, run: () => jumpTo(route(goodsPages.supplyChain, { goodsId: order.goods_id })) }]
    default: return []
  }
}

export const supplyPayment = (order_no: string, pay_price: Payment['amount']): Payment => (
  { endpoint: 'postSu_handlePay', params: { order_no, pay_price }, orderNo: order_no, amount: pay_price, model: 'supply' }
)

/** Of an order that was placed earlier. */
export const laterPayment = ({ order_no, pay_price }: SupplyOrder): Payment => ({
  ...supplyPayment(order_no, pay_price),
  noPassword: 'stay',
  settledText: '支付成功',
})

export const specText = (specs: SupplySpec[] | undefined) =>
  (specs ?? []).map(({ name, value }) => [name, value].filter(Boolean).join(':')).join(';')

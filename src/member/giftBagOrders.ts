import type { GiftBagOrder } from '@/common/endpoints/giftBag'
import { jumpTo } from '@/common/navigate'
import type { Figure } from '@/common/records'
import { route } from '@/common/route'
import type { Stage } from '@/components/order/stage'
import type { OrderStep } from '@/components/order/useOrderSteps'
import type { Payment } from '@/payment/settings'

/** What the list and the page of a gift bag's order share. */

const filter = (name: string, value: Figure) => ({ name, value, params: { order_status: value, status: value } })

export const giftBagOrderTabs = {
  own: [filter('全部', ''), filter('待付款', 1), filter('待发货', 2), filter('待收货', 3), filter('已完成', 5), filter('已取消', -1)],
  team: [filter('全部', ''), filter('待结算', 1), filter('已结算', 2), filter('已失效', -1)],
}

/** In the list; `stage` as the order card knows it. */
export const giftBagStatuses: Record<string, { name: string, stage: Stage } | undefined> = {
  '1': { name: '待付款', stage: 'todo' },
  '2': { name: '待发货', stage: 'way' },
  '3': { name: '待收货', stage: 'way' },
  '4': { name: '待收货', stage: 'way' },
  '5': { name: '已完成', stage: 'done' },
  '-1': { name: '已取消', stage: 'over' },
}

export const giftBagSteps = {
  cancel: { endpoint: 'postMe_orderClose', question: { content: '确定要取消这笔订单吗？', cancelText: '再想想' } },
  remind: { endpoint: 'postMe_orderRemind', toast: '提醒发货成功' },
  receive: { endpoint: 'postMe_confirmReceipt', question: { content: '请确认收到商品后再确认收货哦', confirmText: '确认收货' } },
  remove: { endpoint: 'postMe_delete', question: { content: '确定要删除这笔订单吗？删除后无法恢复', confirmText: '删除订单', cancelText: '再想想' } },
} satisfies Record<string, OrderStep>

export type GiftBagStep = keyof typeof giftBagSteps

export const openParcel = ({ order_no, express_no }: GiftBagOrder) => jumpTo(route('/member/orderList/logistics', { order_no, express_no }))

export function giftBagActions(order: GiftBagOrder, run: (step: GiftBagStep | 'pay', order: GiftBagOrder) => unknown) {
  // It came without its goods and price.
  if (!order.goods) return []
  const remove = { name: '删除订单', run: () => run('remove', order) }
  switch (order.order_status) {
    case 1: return [{ name: '取消订单', run: () => run('cancel', order) }, { name: '去付款', main: true, run: () => run('pay', order) }]
    case 2: return [{ name: '提醒发货', run: () => run('remind', order) }]
    case 3:
    case 4: return [
      ...order.goods.is_all_virtual === 0 ? [{ name: '查看物流', run: () => openParcel(order) }] : [],
      { name: '确认收货', main: true, run: () => run('receive', order) },
    ]
    case 5: return [
      ...order.goods.goods_list?.[0]?.is_elec_card === 1 ? [{ name: '查看卡密', run: () => jumpTo('/ecard/card/index') }] : [],
      remove,
    ]
    case -1: return [remove]
    default: return []
  }
}

export const giftBagPayment = (trade_id: string, amount: Figure): Payment => (
  {
    endpoint: 'postMe_handlePay',
    params: { amount, order_no: trade_id },
    orderNo: trade_id,
    amount,
    model: 'vipShop',
    noPassword: 'stay',
    settledText: true,
  }
)

/** Of an order that was placed earlier. */
export const laterPayment = ({ trade_id, goods }: GiftBagOrder): Payment => giftBagPayment(trade_id, goods.pay_price)

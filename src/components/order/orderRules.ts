import { now } from '@/common/clock'
import type { MallOrder, MallOrderGoods } from '@/common/endpoints/mallOrder'
import { route } from '@/common/route'
import type { Payment } from '@/payment/settings'
import { orderTypeOf } from './orderTypes'
import type { Stage } from './stage'
import { sumName } from './stage'

/** What an order's status and type allow, and where that leads. The order list and the order detail both live by it. */

export const unpaid = 1
export const paid = 2
export const finished = 5
export const cancelled = 6

/** Of a list; `stage` as the order card knows it. */
export const orderStatuses: Record<string, { name: string, stage: Stage } | undefined> = {
  1: { name: '待付款', stage: 'todo' },
  2: { name: '待发货', stage: 'way' },
  3: { name: '待收货', stage: 'way' },
  4: { name: '待收货', stage: 'way' },
  5: { name: '已完成', stage: 'done' },
  6: { name: '已取消', stage: 'over' },
}

/** Some are cancelled before that. */
export const isPaid = ({ order_status, pay_time }: MallOrder) =>
  order_status !== unpaid && (order_status !== cancelled || Boolean(pay_time))

export const orderSumName = (order: MallOrder) => sumName(order.order_status === unpaid, isPaid(order))

/** The tabs that a list has for them. */
export const orderTabs = [
  { name: '全部', value: 0 },
  { name: '待付款', value: 1 },
  { name: '待发货', value: 2 },
  { name: '待收货', value: 3 },
  { name: '已完成', value: 5 },
  { name: '已取消', value: 6 },
]

export type OrderActionName = 'cancel' | 'pay' | 'refund' | 'remind' | 'logistics' | 'receive' | 'remove' | 'cards' | 'evaluate'

export interface OrderAction {
  name: string
  action: OrderActionName
  /** The one that the shop waits for. */
  main?: boolean
}

const linesOf = ({ goods }: MallOrder) => goods?.goods_list ?? []

/** There is a parcel to follow. */
export const hasParcel = ({ goods }: MallOrder) => goods.is_all_virtual === 0

const canStillReturn = (order: MallOrder) => Math.floor(now() / 1000) <= Number(linesOf(order)[0]?.protect_limit_time ?? Infinity)

/** What was refused can be asked for again. */
export const canAskRefund = ({ protect_status }: MallOrderGoods) => !protect_status || protect_status === 6

export const isRefunded = ({ protect_status }: MallOrderGoods) => protect_status === 5

/** The buttons of an order, in their order. The list and the detail differ in a few. */
export function actionsOf(order: MallOrder, place: 'list' | 'detail'): OrderAction[] {
  // It came without its goods and price.
  if (!order.goods) return []
  const status = order.order_status
  const isInList = place === 'list'
  const lines = linesOf(order)

  const kept = lines.filter(line => !isRefunded(line))
  const isReturning = !kept.length || kept.some(({ protect_status }) => protect_status)
  const progress = status === paid || (status === finished && !isInList) ? '退款进度' : '查看进度'
  // The record of a finished refund can be deleted.
  const canRefund = orderTypeOf(order.order_type).refund && (kept.length || lines.some(({ protection_number }) => protection_number))
  const refund: OrderAction[] = canRefund ? [{ name: isReturning ? progress : '申请退款', action: 'refund' }] : []

  switch (status) {
    case unpaid: return [{ name: '取消订单', action: 'cancel' }, { name: '去付款', action: 'pay', main: true }]
    case paid: {
      const canRemind = !isInList || order.order_type !== 3 || order.group_status === 1
      return [...refund, ...canRemind ? [{ name: '提醒发货', action: 'remind' } as const] : []]
    }
    case 3:
    case 4: return [
      ...refund,
      ...hasParcel(order) ? [{ name: '查看物流', action: 'logistics' } as const] : [],
      { name: '确认收货', action: 'receive', main: true },
    ]
    case finished: return [
      { name: '删除订单', action: 'remove' },
      ...isInList && order.goods.virtual_cards?.length ? [{ name: '查看卡密', action: 'cards' } as const] : [],
      ...canStillReturn(order) ? refund : [],
      ...kept.length
        ? [{ name: kept.some(({ is_evaluate }) => is_evaluate === 0) ? '去评价' : '查看评价', action: 'evaluate', main: true } as const]
        : [],
    ]
    case cancelled: return [{ name: '删除订单', action: 'remove' }]
    default: return []
  }
}

/** Before it is sent, an order goes back whole; afterwards line by line. */
function refundRoute(order: MallOrder) {
  const { order_no, order_type, order_status } = order
  const [first, ...others] = linesOf(order)
  if (order_status !== paid && others.length) return route('/hetero/refund/goodslist', { order_no, order_type })
  if (!first?.protect_status) return route('/hetero/refund/applyfor', { order_no, order_type })
  return route('/hetero/refund/details', { protection_number: first.protection_number })
}

function evaluateRoute(order: MallOrder, place: 'list' | 'detail') {
  const { order_no, order_type } = order
  const [first, ...others] = linesOf(order)
  if (others.length) return route('/hetero/evaluate/list', { order_no, order_type })
  const { goods_id, goods_sku_id } = first ?? {}
  const isEvaluated = (place === 'list' ? order : first)?.is_evaluate === 1
  if (isEvaluated) return route('/hetero/evaluate/result', { goods_id, sku_id: goods_sku_id, order_no })
  return route('/hetero/evaluate/evaluate', { goods_id, sku_id: goods_sku_id, order_no })
}

/** The page that an action opens, for those that are a page of their own. */
export function routeOf(action: OrderActionName, order: MallOrder, place: 'list' | 'detail') {
  const { order_no, express_no } = order
  switch (action) {
    case 'refund': return refundRoute(order)
    case 'evaluate': return evaluateRoute(order, place)
    case 'logistics': return route('/hetero/order/logistics', { order_no, express_no })
    case 'cards': return route('/hetero/order/card', { orderNo: order_no })
    default: return undefined
  }
}

/** How an order that was placed earlier is paid. */
export function paymentOf(order: MallOrder): Payment {
  const { id, order_no, trade_id, goods: { pay_price: amount } } = order
  const { pay, model, ownNumber, balanceOnly, pointsOnly } = orderTypeOf(order.order_type)
  const total_points = Number(order.pay_points) > 0 ? order.pay_points : undefined
  const isForPoints = pointsOnly === true && Number(amount) === 0
  const orderNo = ownNumber ? order_no : trade_id
  return {
    endpoint: isForPoints && total_points ? 'postTo_apiHandlePay' : pay,
    params: {
      amount,
      order_no: orderNo,
      order_id: id,
      ...ownNumber && { trade_id },
      ...isForPoints && { total_points },
    },
    orderNo,
    rowId: id,
    amount,
    model,
    extra: ownNumber ? trade_id : 0,
    payType: balanceOnly ? 3 : isForPoints ? 4 : undefined,
    noPassword: 'stay',
    settledText: '支付成功',
    result: { open: 'push', points: total_points ?? 0 },
  }
}

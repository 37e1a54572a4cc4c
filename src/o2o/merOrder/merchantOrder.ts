import type { MerchantOrder } from '@/common/endpoints/shopDesk'
import { jumpTo } from '@/common/navigate'
import { route } from '@/common/route'
import { courierOf, courierSteps } from '../deliveries'

/** A shop's order, as the list and its own page tell it. */

const names: Record<string, string | undefined> = { 1: '待支付', 2: '待核销', 3: '已完成', 4: '已失效', 5: '已退款', 6: '已关闭' }

export const statusOf = ({ order_status }: MerchantOrder) => names[order_status] ?? ''

/** With where the courier is: "待核销|配送中" */
export function stateOf(order: MerchantOrder) {
  const courier = courierOf(order)
  return courier === undefined ? statusOf(order) : `${statusOf(order)}|${courier}`
}

/** `leave` opens the page; the list notes with which order the merchant has left. */
export function courierActions(order: MerchantOrder, leave: (url: string) => unknown = jumpTo) {
  const book = route('/o2o/delivery/index', { order_no: order.order_no })
  const look = route('/o2o/delivery/details', { order_code: order.kdniao_order?.order_code })
  const actions = {
    book: { name: '去配送', main: true, url: book },
    look: { name: '配送详情', main: true, url: look },
    again: { name: '重新下单', main: false, url: book },
  }
  return courierSteps(order).map(step => actions[step]).map(({ name, main, url }) => ({ name, main, run: () => leave(url) }))
}

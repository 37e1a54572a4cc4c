import type { PartnerOrder } from '@/common/endpoints/deals'
import { showModal } from '@/common/feedback'
import { jumpTo } from '@/common/navigate'
import { send } from '@/common/send'
import type { OrderCard, OrderSource } from '../partnerOrders'
import { textOf } from '../partnerOrders'

// The publisher's two lists of step tasks. Both are kept by the free meals' server; they differ in tabs and buttons.

/** Tabs are known by their names: several ask for the same status. */
const tabsOf = (tabs: [name: string, status: number | ''][]) => tabs.map(([name, status]) => ({ name, value: name, params: { status } }))

const goods = (order: PartnerOrder) => ({ picture: textOf(order.shop_picture), title: textOf(order.shop_name) })
const tone = ({ status }: PartnerOrder) => Number(status) > 0 ? 'over' : 'way'

/** Tasks are paid for, and their proofs accepted or refused, where all that was published stands. */
const toPublished = () => jumpTo('/task/unionMine/release')

async function takeDown({ order_sn }: PartnerOrder, renew: () => Promise<void>) {
  if (!await showModal({ title: '', content: '确定要下架任务吗?', confirmText: '确认' })) return
  await send('postDi_mtOffcialCancel', { order_sn }, { toast: false })
  await renew()
}

const source = (tabs: [string, number | ''][], card: OrderSource['card']): OrderSource => ({ endpoint: 'postDi_diOrderList', id: 'order_sn', tabs: tabsOf(tabs), card })

export const published = source(
  [['全部', ''], ['待付款', 0], ['审核中', 0], ['审核失败', 0], ['进行中', 1], ['已结束', 2], ['取消/关闭', 3]],
  (order, renew): OrderCard => ({
    label: '订单编号:', name: textOf(order.order_sn), copy: true, status: textOf(order.status_name), tone: tone(order), goods: goods(order), facts: [],
    actions: [{ name: '下架', run: () => takeDown(order, renew) }, { name: '任务审核', run: () => jumpTo('/task/earnMine/review') }, { name: '付款', main: true, run: toPublished }],
  }),
)

export const submissions = source(
  [['全部', ''], ['待审核', 0], ['平台裁定', 0], ['完成', 0], ['失败', 2]],
  (order): OrderCard => ({
    name: textOf(order.order_sn), status: textOf(order.status_name), tone: tone(order), goods: goods(order),
    facts: [order.reason && { name: '失败原因:', text: order.reason }],
    actions: [{ name: '拒绝', run: toPublished }, { name: '通过', main: true, run: toPublished }],
  }),
)

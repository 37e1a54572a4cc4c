import type { MealOrder } from '@/common/endpoints/freeMeal'
import { showModal } from '@/common/feedback'
import { jumpTo } from '@/common/navigate'
import { route } from '@/common/route'
import { send } from '@/common/send'
import type { RecordContent } from '@/components/records/RecordCard.vue'
import type { OrderSteps } from '../partnerOrders'
import { orderNo, ordersBy } from '../partnerOrders'

// The publisher's two lists of step tasks. The server keeps them in one book with the free meals; `type` asks for these.

const source = (type: string, tabs: [name: string, status: number | ''][], card: (task: MealOrder, steps: OrderSteps) => RecordContent) => ordersBy('postDi_diOrderList', {
  rows: data => data, id: 'order_sn', tabs: tabs.map(([name, status]) => ({ name, value: name, params: { status, type } })), card,
})

async function takeDown({ order_sn }: MealOrder, renew: () => Promise<void>) {
  if (!await showModal({ title: '', content: '确定要下架任务吗?', confirmText: '确认' })) return
  await send('postDi_mtOffcialCancel', { order_sn }, { toast: false })
  await renew()
}

export const published = source(
  'published',
  [['全部', ''], ['待付款', 0], ['审核中', 4], ['审核失败', 5], ['进行中', 1], ['已结束', 2], ['取消/关闭', 3]],
  (task, { renew, visit }) => {
    const { order_sn, status, status_name, shop_name, shop_picture, module_type_name } = task
    const isOver = status === 2 || status === 3
    return {
      title: shop_name, picture: shop_picture, state: { text: status_name, tone: isOver ? 'over' : 'way' }, facts: [{ text: module_type_name }, orderNo(order_sn)],
      actions: [
        ...isOver ? [] : [{ name: '下架', run: () => takeDown(task, renew) }],
        ...status === 1 ? [{ name: '任务审核', main: true, run: () => jumpTo('/task/earnMine/review') }] : [],
        ...status === 0 ? [{ name: '付款', main: true, run: () => visit(route('/task/unionTask/confirmOrder', { orderNo: order_sn })) }] : [],
      ],
    }
  },
)

export const submissions = source(
  'submitted',
  [['全部', ''], ['待审核', 0], ['平台裁定', 3], ['完成', 1], ['失败', 2]],
  (task, { visit }) => {
    const { order_sn, status, status_name, shop_name, shop_picture, module_type_name, reason } = task
    // The proof is looked at before it is accepted or refused.
    const review = () => visit(route('/task/unionMine/voucher', { orderNo: order_sn, type: 3, name: shop_name, userType: 1 }))
    const isOpen = status === 0
    return {
      title: shop_name, picture: shop_picture, state: { text: status_name, tone: isOpen ? 'due' : 'over' },
      facts: [{ text: module_type_name }, reason && { name: '失败原因:', text: reason }, orderNo(order_sn)],
      actions: isOpen ? [{ name: '拒绝', run: review }, { name: '通过', main: true, run: review }] : [],
    }
  },
)

import { isFine } from '@/common/checks'
import type { TaskOrder } from '@/common/endpoints/errand'
import { showModal } from '@/common/feedback'
import { route } from '@/common/route'
import { send } from '@/common/send'
import type { Stage } from '@/components/order/stage'
import type { RecordContent } from '@/components/records/RecordCard.vue'
import { addressOf, contentOf, errandTooLate, readContent, standOf, valueOf } from '../errands'
import type { OrderSteps } from '../partnerOrders'
import { orderNo, ordersBy } from '../partnerOrders'

// The publisher's two lists of step tasks. They stand among his errands, and are told in words of their own.

function source(
  tabs: [name: string, order_status: number, stage?: Stage][],
  card: (task: TaskOrder, steps: OrderSteps) => Omit<RecordContent, 'title' | 'state' | 'open'>,
) {
  function stateOf(task: TaskOrder) {
    const [text, , stage = 'way'] = tabs.find(([, order_status]) => order_status === task.order_status) ?? [standOf('publisher', task).word]
    return { text, stage }
  }
  return ordersBy('getTa_utOrders', {
    rows: data => data.orders, id: 'order_no', tabs: tabs.map(([name, status]) => ({ name, value: status, params: { type: 1, status } })),
    card: (task, steps) => ({
      title: titleOf(task), state: stateOf(task),
      open: () => steps.visit(route('/task/unionMine/details', { orderNo: task.order_no })), ...card(task, steps),
    }),
  })
}

/** What it is called, and its picture; an errand has the name of its kind. */
function stepTaskOf(order: TaskOrder) {
  const content = readContent(order)
  return content && !Array.isArray(content) ? content : undefined
}
const titleOf = (order: TaskOrder) => stepTaskOf(order)?.task_title ?? order.task_type_name ?? ''
const textOf = (order: TaskOrder) => stepTaskOf(order)?.task_desc
  ?? contentOf(order).map(item => item.type === 'address' ? addressOf(item.front_data) : valueOf(item)).find(Boolean)

async function takeDown({ order_no }: TaskOrder, renew: () => Promise<void>) {
  if (!await showModal({ title: '', content: '确定要下架任务吗?', confirmText: '确认' })) return
  await send('postTa_utCancelOrder', { order_no }, { toast: false })
  await renew()
}

export const published = source(
  [['全部', -1], ['待付款', 0, 'todo'], ['审核中', 3, 'todo'], ['审核失败', 5, 'failed'], ['进行中', 1], ['已结束', 4, 'done'], ['取消/关闭', 6, 'over']],
  (task, { renew, visit }) => {
    const { order_no, order_status } = task
    return {
      picture: stepTaskOf(task)?.task_logo, facts: [{ text: textOf(task) }], foot: [orderNo(order_no)],
      actions: [
        ...order_status < 2 ? [{ name: '下架', run: () => takeDown(task, renew) }] : [],
        ...order_status === 3 ? [{ name: '任务审核', main: true, run: () => visit('/task/earnMine/review') }] : [],
        ...order_status === 0
          ? [{
            name: '付款',
            main: true,
            run: () => isFine(errandTooLate(task)) && visit(route('/task/unionTask/confirmOrder', { orderNo: order_no })),
          }]
          : [],
      ],
    }
  },
)

export const submissions = source(
  [['全部', -1], ['待审核', 3, 'todo'], ['平台裁定', 5], ['完成', 4, 'done'], ['失败', 6, 'failed']],
  (task, { visit }) => {
    const { order_no, order_status, success_img, fail_reason } = task
    // The proof is looked at before it is accepted or refused.
    const review = () => visit(route('/task/unionMine/voucher', { orderNo: order_no, type: 3, name: titleOf(task), userType: 1 }))
    return {
      picture: success_img,
      facts: [{ text: textOf(task) }, fail_reason && { name: '失败原因:', text: fail_reason }],
      foot: [orderNo(order_no)],
      actions: order_status === 3 ? [{ name: '拒绝', run: review }, { name: '通过', main: true, run: review }] : [],
    }
  },
)

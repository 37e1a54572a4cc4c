import type { MealOrder } from '@/common/endpoints/freeMeal'
import type { UserCall } from '../operator'
import { refuse } from '../operator'
import { stepKind } from '../stepTasks'
import { errands, takeBack } from './errands'

// The step tasks that the user has published. They stand in one book with the free meals.

type States = Record<number, [status: number, name: string] | undefined>

/** How an errand's status is told in the two lists: what is published, and what workers have handed in. */
const lists: Record<string, States | undefined> = {
  published: { 0: [0, '待付款'], 1: [1, '进行中'], 2: [1, '进行中'], 3: [1, '进行中'], 5: [1, '进行中'], 4: [2, '已结束'], 6: [3, '取消/关闭'] },
  submitted: { 3: [0, '待审核'], 4: [1, '完成'], 5: [3, '平台裁定'] },
}

const own = ({ state }: UserCall) => errands(state).filter(({ kind, side }) => kind === stepKind && side === 'publisher')

/** Nothing when free meals are asked for. */
export function publishedTasks(call: UserCall) {
  const states = lists[call.text('type')]
  if (!states) return undefined
  const rows = own(call).flatMap(({ order_no, order_status, task_content, success_img, fail_reason }) => {
    if (Array.isArray(task_content)) return []
    const { task_title, task_desc, task_logo } = task_content
    const [status, status_name] = states[order_status] ?? []
    if (status === undefined || !['', String(status)].includes(call.text('status'))) return []
    const isProof = call.text('type') === 'submitted'
    return [{
      order_sn: order_no, status, status_name, shop_picture: isProof ? success_img : task_logo, shop_name: task_title,
      module_type_name: task_desc, reason: fail_reason,
    }]
  })
  return call.page(rows) as unknown as MealOrder[]
}

/** Whether it was a task that is taken down, and no free meal. */
export function takeDown(call: UserCall) {
  const task = own(call).find(({ order_no }) => order_no === call.text('order_sn'))
  if (task && task.order_status > 1) throw refuse('任务已有人接单，不可下架')
  if (task) takeBack(call.state, task)
  return task !== undefined
}

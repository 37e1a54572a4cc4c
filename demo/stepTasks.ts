import type { TaskStep } from '@/common/endpoints/bounty'
import type { TaskFormItem } from '@/common/endpoints/errand'
import { goodsPicture } from './pictures'

/** A task that is done step by step, as it is published. */
export interface StepTask {
  task_title: string
  task_desc: string
  task_logo: string
  task_fee: string | number
  task_num: string | number
  steps?: TaskStep[]
}

export const stepKind = '步骤任务'

const entry = (type: string, param_name: string, param_value: string): TaskFormItem => ({ type, back_data: { param_name }, front_data: { param_value } })

/** The same as an errand's entries, so that it stands in the errands' lists as they do. */
export const stepForm = ({ task_title, task_desc, task_logo, steps = [] }: StepTask) => [
  entry('text', '任务标题', task_title),
  entry('textarea', '任务描述', task_desc),
  entry('image', '任务图标', task_logo),
  ...steps.flatMap(({ task_step, task_image }, at) => [entry('textarea', `步骤${at + 1}`, task_step), ...task_image ? [entry('image', '示例/参考图', task_image)] : []]),
]

/** What the user has published before. */
export const earlierTasks: StepTask[] = [
  { task_title: '关注书店小程序', task_desc: '关注后收藏任意一本书', task_logo: goodsPicture('books'), task_fee: 1.5, task_num: 10, steps: [{ task_step: '扫码关注，收藏一本书后截图', task_image: '', task_type: 0 }] },
  { task_title: '试喝新品写感受', task_desc: '到店试喝，写二十字以上的感受', task_logo: goodsPicture('hot-beverage'), task_fee: 6, task_num: 5, steps: [{ task_step: '到店出示本页，试喝后写下感受', task_image: '', task_type: 0 }] },
]

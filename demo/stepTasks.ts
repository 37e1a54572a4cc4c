import type { TaskStep } from '@/common/endpoints/bounty'
import type { TaskFormItem } from '@/common/endpoints/errand'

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

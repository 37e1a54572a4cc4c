import type { TaskStep } from '@/common/endpoints/bounty'
import type { StepTask } from '@/common/endpoints/errand'
import { computeNum } from '@/common/numbers'
import type { Figure } from '@/common/records'

export const emptyStep = (): TaskStep => ({ task_step: '', task_image: '', task_type: 0 })

/** A step in words alone has no picture, also where one was given before. */
export const sentStep = (step: TaskStep): TaskStep => step.task_type ? step : { ...step, task_image: '' }

/** What is typed as a price: 1.5 → "1.50". */
export const asFee = (value: Figure) => Number(value) ? Number(value).toFixed(2) : 0
export const asCount = (value: Figure) => Math.trunc(Number(value)) || 0

/** What is paid ahead, cut to two decimals. */
export function totalOf({ task_fee, task_num }: StepTask) {
  return Number(task_fee) && Number(task_num) ? computeNum('mul', task_fee, task_num) ?? 0 : 0
}

/** What the form still lacks, in its order. */
export const problemsOf = (task: StepTask, steps: TaskStep[]) => [
  !task.cat_id && '请选择任务类型',
  !task.task_title && '请输入任务名称',
  !task.task_desc && '请输入任务描述',
  !task.task_logo && '请上传任务图标',
  !(Number(task.task_fee) > 0) && '任务单价格式错误',
  !(Number(task.task_num) > 0) && '任务数量格式错误',
  !totalOf(task) && '合计格式错误',
  steps.some(({ task_step, task_image, task_type }) => !task_step || (task_type > 0 && !task_image)) && '步骤配置不完善',
]

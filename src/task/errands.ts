import { tooLate } from '@/common/checks'
import type { EndpointName } from '@/common/endpoints'
import type { StepTask, TaskFormItem, TaskOrder } from '@/common/endpoints/errand'
import { showModal } from '@/common/feedback'
import { computeNum } from '@/common/numbers'
import { ask } from '@/common/send'
import { tidy } from '@/common/tidy'
import { callService } from '@/components/goods/tools'
import { useGoBackSoon } from '@/composables/useGoBackSoon'
import { sendSeen } from '@/payment/once'
import { isSum, type Payment } from '@/payment/settings'
import { sentStep } from './earnMine/stepTask'

/** Who looks at an errand: the one who has published it, or the one who does it. */
export type Side = 'publisher' | 'worker'

interface Stand {
  word: string
  title: string
  text: string
}

/** How an errand stands, as each side is told; the number is its `order_status`. */
const stands: Record<Side, Record<string, Stand | undefined>> = {
  publisher: {
    0: { word: '待支付', title: '待支付', text: '您发布的任务等待支付～' },
    1: { word: '待接单', title: '待接单', text: '任务已发布，等待临工接单～' },
    2: { word: '待完成', title: '待完成', text: '临工已接单，等待临工完成～' },
    3: { word: '待审核', title: '待审核', text: '临工已提交凭证，等待你的审核' },
    4: { word: '已完成', title: '已完成', text: '临工完成了你发布的任务' },
    5: { word: '审核失败', title: '审核失败', text: '您已审核失败，平台确认中...' },
    6: { word: '失败/取消', title: '任务失败/取消', text: '临工未做好你的任务或者任务取消' },
    7: { word: '待补差', title: '待补差', text: '临工发起补差申请，请您补差！' },
  },
  worker: {
    2: { word: '已接单', title: '已接单', text: '已接单，记得做任务哟～' },
    3: { word: '待审核', title: '发布人审核中', text: '您已提交凭证，等待发布人审核.' },
    4: { word: '已完成', title: '已完成', text: '您完成了任务,佣金已发放' },
    5: { word: '平台审核中', title: '平台审核中', text: '发布人审核失败,平台确认中' },
    6: { word: '失败/取消', title: '任务失败/取消', text: '您未做好任务或者任务取消~' },
    7: { word: '待补差', title: '待补差', text: '等待发布人补差中...' },
  },
}
export const standOf = (side: Side, { order_status }: TaskOrder): Stand =>
  stands[side][String(order_status)] ?? { word: '', title: '', text: '' }

const signs: Record<string, string | undefined> = {
  1: 'waiting', 2: 'taken', 3: 'review', 4: 'done', 5: 'weighed', 6: 'failed', 7: 'weighed',
}
/** The drawing beside how an errand stands; one that isn't paid has none. */
export function signOf({ order_status }: TaskOrder) {
  const name = signs[String(order_status)]
  return name && `/static/errand/${name}.svg`
}

/** Drawings by the kind's name; the operator's own kinds share one. */
const pictures: Record<string, string | undefined> = { 帮我买: 'buy', 帮我送: 'deliver', 取快递: 'parcel', 取外卖: 'takeaway' }
export const pictureOf = (name = '') => `/static/errand/${pictures[name] ?? 'custom'}.svg`

/** What the publisher has sent, as a record; nothing where it is spoilt. */
export function readContent({ task_content }: Pick<TaskOrder, 'task_content'>) {
  try {
    const content: unknown = typeof task_content === 'string' ? JSON.parse(task_content) : task_content
    const entries = tidy(content, [])
    return (Array.isArray(entries) ? entries : tidy(content, { steps: [] })) as TaskFormItem[] | StepTask | null
  }
  catch {
    return null
  }
}

/** A task that is done in steps has a fixed price. */
export const isStepTask = (order: Pick<TaskOrder, 'task_content'>) => !Array.isArray(readContent(order) ?? [])

const told = (
  type: TaskFormItem['type'],
  param_name: string,
  param_value = '',
): TaskFormItem => ({ type, back_data: { param_name }, front_data: { param_value } })

/** What an errand asks for, entry by entry: the filled-in form, or the steps of a task. */
export function contentOf(order: Pick<TaskOrder, 'task_content'>): TaskFormItem[] {
  const content = readContent(order) ?? []
  // A server writes an entry with nothing in it as an empty list.
  if (Array.isArray(content)) return content.filter(item => item.back_data).map(item => ({ ...item, front_data: { ...item.front_data } }))
  const { task_title, task_desc, task_logo, steps } = content
  return [
    told('text', '任务标题', task_title), told('textarea', '任务描述', task_desc), told('image', '任务图标', task_logo),
    ...(steps ?? []).map(sentStep).flatMap((
      { task_step, task_image, task_type },
      at,
    ) => [told('textarea', `步骤${at + 1}`, task_step), told('image', task_type === 2 ? '示例/参考图' : '图片', task_image)]),
  ].filter(({ front_data }) => front_data.param_value)
}

const untilTaken = '接单后可见'
/** What an entry of the operator's own is called that only the worker may read. */
const personal = /[件餐货密证]码|电话|手机号|姓名|联系人/
/** What stands in a text though it has fields of its own: pick-up codes, phone numbers, doors. */
const secrets = /((?:[件餐货密证]码|尾号)[^\w\n]{0,3})[\w-]{2,}|\d(?:[ -]?\d){5,}|(?:\d+(?:[幢栋室]|单元|号楼))+[\w-]*/g
/** Where an address begins to name a door: "江南大道88号", "春波小区三幢". */
const door = /(\w|[０-９]|[一二三四五六七八九十]+[号幢栋座楼单层室])[^]*/

/**
 * An errand as everybody may read it who could take it: where it leads, but not to whose door, and no code with which others
 * could fetch the parcel.
 */
export function publicErrand(order: TaskOrder): TaskOrder {
  if (isStepTask(order)) return order
  return {
    ...order,
    task_content: contentOf(order).map((item) => {
      const { type, back_data, front_data } = item
      const { province, city, area, detail_address, param_value } = front_data
      if (type === 'address') return { ...item, front_data: { province, city, area, detail_address: String(detail_address ?? '').replace(door, '') } }
      if (Array.isArray(param_value)) {
        return { ...item, front_data: { param_value: param_value.map(thing => ({ ...thing, code: untilTaken })) } }
      }
      if (param_value && personal.test(back_data.param_name)) return { ...item, type: 'text', front_data: { param_value: untilTaken } }
      return /^(text|number)/.test(type)
        ? { ...item, front_data: { param_value: String(param_value ?? '').replace(secrets, `$1(${untilTaken})`) } }
        : item
    }),
  }
}

/** The option that an entry was filled in with: the value is its place. */
export function optionOf({ back_data, front_data: { param_value } }: TaskFormItem) {
  return param_value === '' || param_value === undefined ? undefined : back_data.options?.[Number(param_value)]
}

/** What was filled in, in words. */
export function valueOf(item: TaskFormItem) {
  const { type, front_data } = item
  if (type === 'select' || type === 'type') return optionOf(item)?.option_name ?? ''
  if (type === 'select_kg' || type === 'select_type') return front_data.param_name ?? ''
  const value = front_data.param_value
  return Array.isArray(value) ? value.map(({ kgName }) => kgName).join('、') : String(value ?? '')
}

export const addressOf = ({ province, city, area, detail_address }: TaskFormItem['front_data']) =>
  [province, city, area, detail_address].filter(Boolean).join('- ')

/** What the worker gets besides the bounty; nothing where the server doesn't tell both. */
export const commissionOf = ({ order_price, balance_price }: TaskOrder) =>
  isSum(order_price) && isSum(balance_price) ? computeNum('subtr', order_price, balance_price)?.toFixed(2) : undefined

/** How an errand stands by now, where an answer was lost. */
const latest = (order_no: string) => ask('getTa_utWorkerDetail', { order_no }, { warning: false })

export async function isPaid(order_no: string) {
  const order = await latest(order_no)
  return order ? order.pay_status === 1 : undefined
}

/** Whether points take over a part of its price. */
export async function hasPoints(order_no: string) {
  const order = await latest(order_no)
  return order && Number(order.point_num) > 0
}

/** Whether the worker has got what he asked for besides, and goes on. An errand that has failed meanwhile was paid nothing. */
export async function isDifferencePaid(order_no: string) {
  const order = await latest(order_no)
  return order && [2, 3, 4, 5].includes(order.order_status)
}

/** Whether an errand no longer stands where it stood. */
export async function hasLeft(order_no: string, order_status: number) {
  const order = await latest(order_no)
  return order ? order.order_status !== order_status : undefined
}

/** For the tap that pays: an errand whose time has passed can't be done any more. */
export function errandTooLate(order: TaskOrder) {
  const isPassed = contentOf(order).some(({ type, front_data }) => type === 'time' && tooLate(String(front_data.param_value)))
  return isPassed && '任务时间已过，请重新发布'
}

/** What a worker can do with an errand that he can't go on with: others have it, or it is over. */
export const handedIn = ({ order_status }: TaskOrder, voucher: { name: string, run: () => unknown }) => [
  ...[3, 5, 7].includes(order_status) ? [callService] : [],
  ...order_status === 7 ? [] : [voucher],
]

/** What takes an errand on: from where it stands, to where it may stand by the time one looks. */
const steps = {
  postTa_utTaskVoucher: { from: 2, to: [3, 4, 5] },
  postTa_utAddPrice: { from: 2, to: [7, 2] },
  postTa_utCompleteOrder: { from: 3, to: [4] },
  // The platform has the last word: the work is done once more, or has failed.
  postTa_utConfirmOrder: { from: 3, to: [5, 2, 6] },
} satisfies Partial<Record<EndpointName, { from: number, to: number[] }>>

/**
 * `const advance = useAdvance()`: takes an errand a step on, and goes back to the page before. Without an answer the errand tells
 * whether it was taken. Money hangs on it: where the errand doesn't come to stand as the user has said, he is told.
 */
export function useAdvance() {
  const goBackSoon = useGoBackSoon()
  return async (step: keyof typeof steps, params: { order_no: string, [name: string]: unknown }) => {
    const { from, to } = steps[step]
    if (!await sendSeen(step, params, { look: () => hasLeft(params.order_no, from) })) return
    const order = await latest(params.order_no)
    // Others may go on with a task in steps.
    const isOpen = order && isStepTask(order) && order.order_status < 4
    if (order && !isOpen && !(to as number[]).includes(order.order_status)) {
      const { word } = standOf('publisher', order)
      const content = `任务现在是“${word}”，与您的操作不符，请联系客服`
      if (await showModal({ title: '', content, confirmText: '联系客服', cancelText: '知道了' })) await callService.run()
    }
    await goBackSoon(1000)
  }
}

/** Pays for an errand. */
export const errandPayment = (order_no: string, amount: Payment['amount']): Payment => ({
  endpoint: 'postTa_utHandlePay', params: { order_no, pay_price: amount }, orderNo: order_no, amount, model: 'uniontask',
  afterMiniProgram: 'back',
  settled: () => isPaid(order_no),
})

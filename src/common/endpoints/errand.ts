import type { Figure, TeamSettlement } from '../records'
import type { TaskStep } from './bounty'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { AsItCame, Code } from '../tidy'

/** One of the choices that an entry offers. A choice of the operator's own forms is known by its place. */
export interface TaskOption {
  option_name: string
  option_price?: Figure
  option_index?: Figure
}

/** Something to be picked up: a parcel or a meal. */
export interface TaskPickupItem {
  kgName: string
  code: string
  lng: Figure
  lat: Figure
  address: string
  price: Figure
}

/**
 * What an entry asks for. 'select' and 'type': the place of one of its `options`. 'select_kg' and 'select_type': an option by its name;
 * the weight's price is the value. 'step': a number of pieces, 'time_fee' of hours, each at the entry's `fee`. 'balance': the bounty.
 * 'end_time': the hours after which an errand that nobody has taken is over. 'child': things to be picked up.
 */
export type EntryType =
  | 'text' | 'textarea' | 'number' | 'image' | 'address' | 'time' | 'select' | 'type' | 'select_kg' | 'select_type' | 'step' | 'time_fee'
  | 'balance' | 'end_time' | 'child'

/** One entry of an errand's form: what the operator has set, and what the publisher has filled in. */
export interface TaskFormItem {
  type: EntryType
  /** `param_name` is what the entry is called. */
  back_data: AsItCame<{ param_name: string, fee?: Figure, options?: TaskOption[] }>
  front_data: AsItCame<{
    param_value?: Figure | TaskPickupItem[]
    param_name?: string
    province?: string
    city?: string
    area?: string
    detail_address?: string
    name?: string
    mobile?: string
    lat?: Figure
    lng?: Figure
  }>
}

/** A task that is done step by step, for the same price each time. */
export interface StepTask {
  cat_id: Figure
  task_title: string
  task_desc: string
  task_logo: string
  task_fee: Figure
  task_num: Figure
  steps?: TaskStep[]
}

export interface TaskOrder {
  order_no: string
  /** The name of the errand's kind: the first in the lists of one's own errands, the second elsewhere. */
  task_type_name?: string
  task_type?: string
  /**
   * 0 unpaid, 1 waiting for a worker, 2 taken, 3 voucher to be reviewed, 4 done, 5 refused and with the platform, 6 failed
   * or cancelled, 7 waiting for a price difference.
   */
  order_status: Code
  /** 1: paid. */
  pay_status?: Code
  refund_status?: Code
  /** What its publisher has sent: the entries of its form, or the task in steps. In lists it is the JSON text of that. */
  task_content: string | TaskFormItem[] | StepTask
  pay_price?: Figure
  point_num?: Figure
  point_price?: Figure
  /** The bounty. */
  balance_price?: Figure
  /** What the worker has asked for besides, and why. */
  add_price?: Figure
  add_remark?: string
  total_order_price?: Figure
  fail_reason?: string
  sys_fail_reason?: string
  created_at: string
  jie_time?: string
  complete_at?: string
  /** What the worker gets in all. */
  order_price?: Figure
  success_content?: string
  success_img?: string
  success_phone?: string
}

/** An order of somebody in the worker's team, by which the worker earns too. */
export interface TaskRebate extends TeamSettlement {
  order_no: string
  trade_id: string
  /** 2 is settled. */
  status: Code
  total_order_price: Figure
}

export interface WorkerApply {
  phone: string
  realname: string
  /** 1 male, 2 female. */
  sex: Figure
  id_card_front: string
  id_card_back: string
  address: string
  id_number: string
  union_area_id: Figure
  area_name?: string
  /** 0 under review, 1 approved, 2 refused. */
  status?: Code
  refuse_reason?: string | null
}

export interface UnionArea { id: Figure, area_name: string }

/** A kind of errand in the menu. */
export interface TaskType {
  id: Figure
  name: string
  /** What it is for, in a few words. */
  remark?: string
  /** 1 the operator's own form, 2 parcels, 3 deliver, 4 buy, 5 take-away. */
  type: Code
}

/** Errands: published by one user, done by another. */
export const errandEndpoints = {
  getTa_getArea: endpoint<{ lists: UnionArea[] }>('/qn-union-task/api/worker-apply/get-area'),
  postTa_utWorkerApply: endpoint('/qn-union-task/api/worker-apply/worker-apply'),
  getTa_utGetApply: endpoint<WorkerApply | null>('/qn-union-task/api/worker-apply/get-apply-detail'),
  getTa_utTaskTypes: endpoint<TaskType[]>('/qn-union-task/api/task-type/task-types'),
  getTa_utTaskTypesDe: endpoint<{ base_fee: Figure, task_cat_content: TaskFormItem[] }>(
    '/qn-union-task/api/task-type/get-task-type',
  ),
  getTa_utTaskDefaultTypes: endpoint<TaskType[]>('/qn-union-task/api/task-type/get-default-type'),
  /** The weights with their prices, and the types of goods. Without them no errand can be published. */
  getTa_utTaskDefaultTypesDe: endpoint<{ base_fee: Figure, types: { type: 'select_kg' | 'select_type', options: TaskOption[] }[] }>(
    '/qn-union-task/api/task-type/task-item-type',
  ),
  getTa_utWorkerTasks: endpoint<{ orders: TaskOrder[] }>('POST /qn-union-task/api/task-order/worker-tasks'),
  getTa_utWorkerDetail: endpoint<TaskOrder>('/qn-union-task/api/task-order/worker-task-detail'),
  /** Refused with code 1: he has to apply as a worker first. */
  getTa_utPlaceOrder: endpoint('POST /qn-union-task/api/task-order/place-order'),
  /** `type` 1: what the user has published; 2: what he has taken. */
  getTa_utOrders: endpoint<{ orders: TaskOrder[] }>('POST /qn-union-task/api/task-order/orders'),
  postTa_utCancelOrder: endpoint('/qn-union-task/api/task-order/cancel-order'),
  postTa_utComCancelOrder: endpoint('/qn-union-task/api/task-order/complete-cancel-order'),
  getTa_utRebateList: endpoint<{ list: TaskRebate[] }>('POST /qn-union-task/api/task-order/get-rebate-list'),
  /** `open` 1: an errand belongs to a housing estate. `cancel_message`: the reasons that a publisher can give. */
  getTa_utopenProperty: endpoint<{ open: Figure, cancel_message: string[] }>('/qn-union-task/api/task-type/open-property'),
  postTa_utApplyOrder: endpoint<{ order_no: string }>('/qn-union-task/api/task-order/apply-order'),
  getTa_utSubmitInfo: endpoint<{ total_order_price: Figure, coupon_price: Figure, point_price: Figure }>(
    '/qn-union-task/api/task-order/get-submit-info',
  ),
  postTa_utUsePoint: endpoint('/qn-union-task/api/task-order/use-point'),
  postTa_utHandlePay: endpoint<PayAnswer>('/qn-union-task/api/task-order/handle-pay'),
  /** The publisher takes the work as done. That this is the one of the two, and not the next, is chosen: see whether the state follows. */
  postTa_utCompleteOrder: endpoint('/qn-union-task/api/task-order/complete-order'),
  postTa_utTaskVoucher: endpoint('/qn-union-task/api/task-order/task-voucher'),
  /** The publisher refuses the work; the platform has the last word. */
  postTa_utConfirmOrder: endpoint('/qn-union-task/api/task-order/confirm-order'),
  postTa_utAddPrice: endpoint('/qn-union-task/api/task-order/add-price'),
  postTa_utAddPricePay: endpoint<PayAnswer>('/qn-union-task/api/task-order/add-price-pay'),
}

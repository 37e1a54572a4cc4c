import type { Figure } from '../records'
import { endpoint } from './endpoint'
import type { BountyOrder, BountyTeamOrder } from './partnerOrders'
import type { Code } from '../tidy'

/** A task outside the app: promotion in the street or on the web. */
export interface BountyTask {
  id: Figure
  image: string
  title: string
  commission: Figure
  tui_type: '地推' | '网推'
  /** 1: recommended. */
  is_rec: Code
}

/** What a task may ask for as a proof; `imgea` are pictures. */
export type ProofField = 'mobile' | 'name' | 'text1' | 'text2' | 'imgea'

export interface BountyDetail extends BountyTask {
  /** What the user earns when others do it. */
  self_commission: Figure
  /** The fields that it asks for: a list, or a text that names them. */
  option: ProofField[] | string
  /** Its steps; `txt` is HTML. */
  content: { img_list: string[], txt: string }[]
}

/** A proof that was handed in. */
export interface BountyProof extends Record<Exclude<ProofField, 'imgea'>, string> {
  /** 0 to be reviewed, 1 passed, 2 refused. */
  order_status: Code
  image: string
  title: string
  reward: Figure
  rebate_price: Figure
  rebate_point: Figure
  reason: string
  option: ProofField[] | string
  /** Addresses, joined by commas. */
  images: string
}

/** A task that many users do, each for the same reward. */
export interface AllianceTask {
  id: Figure
  taskIcon: string
  projectName: string
  taskTitle: string
  rewardPrice: Figure
  appliedNum: Figure
  completedNum: Figure
  remainNum: Figure
}

/** What is to be done in one step: 0 words alone, 1 with a picture to look at, 2 with an example of the picture to hand in. */
export interface TaskStep {
  task_step: string
  task_image: string
  task_type: 0 | 1 | 2
}

export interface AllianceTaskDetail extends AllianceTask {
  taskNum: Figure
  endTime: string
  steps: TaskStep[]
  /** By this number it is taken, like an errand. */
  order_no: string
}

/** Bounty tasks outside the app, in the street or on the web. */
export const bountyEndpoints = {
  postTa_TaskCategory: endpoint<{ id: Figure, name: string }[]>('/qn-flash-game/api/task/category'),
  postTa_TaskList: endpoint<{ list: AllianceTask[] }>('/qn-flash-game/api/task/list'),
  postTa_TaskDetail: endpoint<AllianceTaskDetail>('/qn-flash-game/api/task/detail'),
  getTa_sqTaskGetCat: endpoint<{ id: Figure, name: string }[]>('/qn-flash-game/api/shang-task/get-cat'),
  getTa_sqTaskGetTasks: endpoint<{ list: BountyTask[] }>('/qn-flash-game/api/shang-task/get-tasks'),
  getTa_sqTaskGetTasksDetail: endpoint<BountyDetail>('/qn-flash-game/api/shang-task/get-task-detail'),
  postTa_sqTaskSubmitTask: endpoint('/qn-flash-game/api/shang-task/submit-task'),
  getTa_sqTaskGetOneTask: endpoint<{ id: Figure }>('/qn-flash-game/api/shang-task/get-one-task'),
  getTa_sqTaskGetOrders: endpoint<{ orders: BountyOrder[] }>('POST /qn-flash-game/api/shang-task/get-orders'),
  getTa_sqTaskGetOrdersDetail: endpoint<BountyProof>('POST /qn-flash-game/api/shang-task/order-detail'),
  getTa_sqTaskGetRebateList: endpoint<{ list: BountyTeamOrder[] }>('POST /qn-flash-game/api/shang-task/get-rebate-list'),
}

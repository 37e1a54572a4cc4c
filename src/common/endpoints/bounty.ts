import { endpoint } from './endpoint'

/** Amounts come as numbers or as texts. */
type Figure = number | string

/** A task outside the app: promotion in the street or on the web. */
export interface BountyTask {
  id: Figure
  image: string
  title: string
  commission: Figure
  tui_type: '地推' | '网推'
  /** 1: recommended. */
  is_rec: Figure
}

/** Bounty tasks outside the app, in the street or on the web. */
export const bountyEndpoints = {
  postTa_TaskCategory: endpoint('/qn-flash-game/api/task/category'),
  postTa_TaskList: endpoint('/qn-flash-game/api/task/list'),
  postTa_TaskDetail: endpoint('/qn-flash-game/api/task/detail'),
  getTa_sqTaskGetCat: endpoint<{ id: Figure, name: string }[]>('/qn-flash-game/api/shang-task/get-cat'),
  getTa_sqTaskGetTasks: endpoint<{ list: BountyTask[] }>('/qn-flash-game/api/shang-task/get-tasks'),
  getTa_sqTaskGetTasksDetail: endpoint('/qn-flash-game/api/shang-task/get-task-detail'),
  postTa_sqTaskSubmitTask: endpoint('/qn-flash-game/api/shang-task/submit-task'),
  getTa_sqTaskGetOneTask: endpoint('/qn-flash-game/api/shang-task/get-one-task'),
  getTa_sqTaskGetOrders: endpoint('/qn-flash-game/api/shang-task/get-orders'),
  getTa_sqTaskGetOrdersDetail: endpoint('/qn-flash-game/api/shang-task/order-detail'),
  getTa_sqTaskGetRebateList: endpoint('/qn-flash-game/api/shang-task/get-rebate-list'),
}

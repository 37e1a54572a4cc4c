import type { DesignerLink, Figure } from '../records'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** A lucky bag for so many days: 1 received, 2 may be opened, 3 still ahead. */
export interface LuckyBag {
  day: Figure
  type: Code
}

export interface WeekDay {
  /** 1 Monday … 7 Sunday. */
  week: Figure
  /** 1: its points were received. */
  type: Code
  /** One number, or the two ends of a range. */
  num: Figure | Figure[]
  showNum: Code
}

interface SignMode {
  /** 1: the user may sign in today. */
  is_sign: Code
  /** 0: without a calendar of the days. */
  calendar: Figure
  /** 0 no lucky bags; they count days: 1 in total, else in a row. */
  bonus: Figure
  /** How many days the user has signed in. */
  sign_days: Figure
}

export interface SignInfo {
  integral_name: string
  integral: Figure
  integral_icon: string
  /** 1 by the days of the month, else by those of the week. */
  sign_model: Figure
  /** 1: a rewarded video comes first. */
  ad_excitation: Figure
  day_sign: SignMode & { reward_number: LuckyBag[] }
  week_sign: SignMode & { reward_number: WeekDay[], reward_list: LuckyBag[] }
}

export interface PointTask {
  icon: string
  name: string
  integral: Figure
  /** 0 to do, 1 done, 2 rewarded. */
  complete_status: Code
  /** "signin_top": the task only counts. */
  link_id: string
  now_value: Figure
  /** The target; seconds for a task that consists in browsing. */
  value: Figure
  /** "goods_detail_browse": the goods in `params` of the link is looked at; `goods_type` and `goods_id` name it. */
  task_key: string
  /** A link, or the id of a designed page. */
  jump_link: DesignerLink | string
  info_id: Figure
}

export type PointTasks = Record<'day' | 'week' | 'month' | 'newbie_task', PointTask[]>

export interface SignedDay {
  /** "YYYY-MM-DD" */
  date: string
  /** Points; -1 for a day without a sign-in. */
  num: Figure
  /** 1: they were received. */
  type: Code
}

export const signInEndpoints = {
  getUs_signIn: endpoint<{ integral: SignInfo, task: PointTasks }>('/user/sign-in/index'),
  getUs_Sign: endpoint<{ sign_integral: Figure }>('/user/sign-in/sign'),
  getUs_calendar: endpoint('/user/sign-in/calendar'),
  getUs_calendarList: endpoint<SignedDay[]>('/user/sign-in/calendar-list'),
  postUs_signReceiveReward: endpoint<{ reward: Figure }>('/user/sign-in/receive-reward'),
  postUs_receiveReward: endpoint<{ reward: Figure }>('/user/integral/receive-reward'),
  postUs_signBrowsingPage: endpoint('GET /user/integral/browsing-page'),
}

import type { Figure } from '../records'
import { endpoint } from './endpoint'
import type { LikeOrder, LikeTeamOrder } from './partnerOrders'

/** An account that likes and follows. */
export interface LikingAccount {
  dy_uid: string
  sec_uid: string
  dy_nickname: string
  /** What users know it by. */
  dy_username: string
}

/** Whose home page a link leads to. */
export interface FoundAccount { uid: string, sec_uid: string, nickname: string, username: string }

/** What a task brings the user. */
export interface LikeReward { self_point: Figure, self_price: Figure }

/** Likes and follows for others' short videos. */
export const likesEndpoints = {
  getTa_tiConfig: endpoint<{ task_skill: string, task_step: string, task_home: string }>('/qn-douyin-task/api/task/config'),
  getTa_tiUserInfo: endpoint<LikingAccount | null>('/qn-douyin-task/api/user/info'),
  postTa_tiGainData: endpoint<FoundAccount>('/qn-douyin-task/api/user/gain-data'),
  postTa_tiBind: endpoint('/qn-douyin-task/api/user/bind'),
  postTa_tiUnBind: endpoint('/qn-douyin-task/api/user/unbind'),
  getTa_tiList: endpoint<{ list: LikeOrder[] }>('/qn-douyin-task/api/task/list'),
  getTa_tiRebateStatistics: endpoint<{ price?: Figure, point?: Figure }>('/qn-douyin-task/api/task/rebate-statistics'),
  getTa_tiTeamList: endpoint<{ list: LikeTeamOrder[] }>('/qn-douyin-task/api/task/team-order-list'),
  postTa_tiGain: endpoint<{ task_id: Figure, task_url: string, landing_url: string, commission: LikeReward }>(
    'GET /qn-douyin-task/api/task/gain',
  ),
  postTa_tiSubmit: endpoint('GET /qn-douyin-task/api/task/submit'),
  getTa_tiUserList: endpoint<{ list: LikingAccount[] }>('/qn-douyin-task/api/user/list'),
}

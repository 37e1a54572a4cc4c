import { endpoint } from './endpoint'

/** Likes and follows for others' short videos. */
export const likesEndpoints = {
  getTa_tiConfig: endpoint('/qn-douyin-task/api/task/config'),
  getTa_tiUserInfo: endpoint('/qn-douyin-task/api/user/info'),
  postTa_tiGainData: endpoint('/qn-douyin-task/api/user/gain-data'),
  postTa_tiBind: endpoint('/qn-douyin-task/api/user/bind'),
  postTa_tiUnBind: endpoint('/qn-douyin-task/api/user/unbind'),
  getTa_tiList: endpoint('/qn-douyin-task/api/task/list'),
  getTa_tiRebateStatistics: endpoint('/qn-douyin-task/api/task/rebate-statistics'),
  getTa_tiTeamList: endpoint('/qn-douyin-task/api/task/team-order-list'),
  postTa_tiGain: endpoint('/qn-douyin-task/api/task/gain'),
  postTa_tiSubmit: endpoint('/qn-douyin-task/api/task/submit'),
  getTa_tiUserList: endpoint('/qn-douyin-task/api/user/list'),
}

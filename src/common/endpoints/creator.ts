import { endpoint } from './endpoint'

/** The JD creator programme: bound accounts, membership, orders and videos. */
export const creatorEndpoints = {
  // Accounts
  getCa_binding: endpoint('/qn-jd-creator/api/account/binding'),
  postCa_bind: endpoint('/qn-jd-creator/api/account/bind'),
  getCa_accountList: endpoint('/qn-jd-creator/api/account/list'),

  // Membership
  getCa_cardGather: endpoint('/qn-jd-creator/api/card/card-gather'),
  postCa_cardCreate: endpoint('/qn-jd-creator/api/card/card-create'),
  postCa_cardPay: endpoint('/qn-jd-creator/api/card/card-pay'),
  getCa_cardLog: endpoint('/qn-jd-creator/api/card/card-log'),
  getCa_deviceList: endpoint('/qn-jd-creator/api/card/device-list'),

  // Orders
  postCa_userList: endpoint('/qn-jd-creator/api/order/user-list'),
  postCa_teamList: endpoint('/qn-jd-creator/api/order/team-list'),

  // Videos
  getCa_videoList: endpoint('/qn-jd-creator/api/video/list'),
  getCa_videoDetail: endpoint('/qn-jd-creator/api/video/detail'),
  postCa_videoDownload: endpoint('/qn-jd-creator/api/video/download'),
}

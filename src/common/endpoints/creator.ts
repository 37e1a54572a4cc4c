import { endpoint } from './endpoint'

/** The JD creator programme: membership and orders. */
export const creatorEndpoints = {
  // Membership
  getCa_cardGather: endpoint('/qn-jd-creator/api/card/card-gather'),
  postCa_cardCreate: endpoint('/qn-jd-creator/api/card/card-create'),
  postCa_cardPay: endpoint('/qn-jd-creator/api/card/card-pay'),

  // Orders
  postCa_userList: endpoint('/qn-jd-creator/api/order/user-list'),
  postCa_teamList: endpoint('/qn-jd-creator/api/order/team-list'),
}

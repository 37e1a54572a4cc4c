import { endpoint } from './endpoint'

/** City agents and cloud red envelopes. */
export const cityAgentEndpoints = {
  getSanPl_balanceDetail: endpoint('/qn-pei-lu/api/balance/balance-detail'),
  getSanPl_getMerchants: endpoint('/qn-pei-lu/api/business/get-merchants-v2'),
  getSanPl_getMerchantsTotal: endpoint('/qn-pei-lu/api/business/get-merchant-total'),
  getSanPl_getUserHbLogs: endpoint('/qn-pei-lu/api/balance/user-hb-logs'),
  getSanPl_getUserHb: endpoint('/qn-pei-lu/api/balance/user-hb'),
  getSanPl_noConsumeUser: endpoint('/qn-pei-lu/api/user/no-consume-user-list'),
}

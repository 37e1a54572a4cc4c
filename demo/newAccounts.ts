import type { EndpointName } from '@/common/endpoints'
import type { State } from './state'

/**
 * What the demo user has behind him, and what his friends' orders have earned him, where it is written out in a handler and
 * lies in no `slice`. Who has just registered has none of it, ever: where a list may also hold what he does himself, or what others
 * offer to all, its handler takes the demo user's own rows by `pastOf`.
 */
const past: EndpointName[] = [
  'getAt_rebateList', 'getEc_teamOrderList', 'getHe_dividendRecord', 'getKd_orderTteamList', 'getMa_FansList', 'getMe_teamOrderList', 'getOt_scanOrderTeamList',
  'getOt_tdSettleList', 'getPro_disList', 'getPro_disUnBindOwnerList', 'getTa_mtRebateList', 'getTa_sqTaskGetRebateList', 'getTa_tiRebateStatistics', 'getTa_tiTeamList', 'getTa_utRebateList', 'getTbb_userRebateList', 'getTo_travelRecord', 'getWc_myAddList',
  'postCa_teamList', 'postCa_userList', 'postDi_diTeamOrderList', 'postEx_teamlist', 'postHe_detailList', 'postHe_financialCredit', 'postMa_VisitorList', 'postMe_teamOrders',
  'postMo_mvTeamOrderList', 'postMobileCardTeamOrderList', 'postOrder_dividendRecord', 'postOt_OrderTeamList', 'postOt_offlineList', 'postPr_teamList', 'postReco_getEstimated', 'postRec_teamOrderList',
  'postSu_orderTeamList', 'postTa_jtkOrderList', 'postTa_jtkTeamList', 'postTa_myxqOrderList', 'postTa_myxqTeamList',
  // Schemes for members and merchants.
  'getSanGro_activityTeamOrderList', 'getSanGro_limitLogList',
  'getSanIn_incrementRecommendGoldList', 'getSanIn_incrementRecommendList', 'getSanIn_proRecommendList', 'getSanIn_proStatistics', 'getSanPl_balanceDetail', 'getSanPl_getMerchants', 'getSanPl_getMerchantsTotal', 'getSanPl_getUserHbLogs',
  'getSanTf_businessTeam', 'getSanTf_businessTeamDetail', 'getSanTf_businessYjdata', 'getSanTf_merchantList', 'getSanTf_pointBonusLog', 'getSanTf_pointBusinessList', 'getSanTf_pointFashionistaList', 'getSanTf_pointMerchantList', 'getSanTf_pointShopList', 'getSanTf_pointUserList', 'getSanTf_statistics',
  'getSanTf_voucherBonusList', 'getSanTf_voucherConvertLogList', 'getSanTf_voucherFashionistaList', 'getSanTh_teamList', 'getSanTwo_jdLog', 'getSanTwo_pjLog',
  'getSanTwo_recommendList', 'getSanTwo_wealthLine', 'getSan_jdLog', 'postSan_arrange',
]

/** The same before anything has happened: lists are empty, sums 0. */
export function blank(value: unknown): unknown {
  if (Array.isArray(value)) return []
  if (typeof value === 'number') return 0
  if (typeof value === 'string') return /^\d+(\.\d+)?$/.test(value) ? (0).toFixed(value.split('.')[1]?.length ?? 0) : value
  return typeof value === 'object' && value !== null ? Object.fromEntries(Object.entries(value).map(([key, part]) => [key, blank(part)])) : value
}

/** Rows and sums of the demo user's past, which lie in no `slice`, for an answer that also tells other things. */
export const pastOf = <Past>(state: State, past: Past) => state.switches.registered ? blank(past) as Past : past

export const asNewcomer = (name: string, data: unknown) => past.some(known => known === name) ? blank(data) : data

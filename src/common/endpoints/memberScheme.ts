import { endpoint } from './endpoint'

/** The schemes by which members are rewarded. */
export const memberSchemeEndpoints = {
  // Goods zones
  postSan_goodsList: endpoint('/qn-shop/api/shop-goods/goods-list'),

  // Exchange scheme
  getSan_userInfo: endpoint('/qn-third-arrange1/api/user/user-info'),
  postSan_userArrange: endpoint('/qn-third-arrange1/api/user/arrange'),
  getSan_xfLog: endpoint('/qn-third-arrange1/api/fund/xf-log'),
  getSan_vxfLog: endpoint('/qn-third-arrange1/api/fund/vjf-log'),
  getSan_jdLog: endpoint('/qn-third-arrange1/api/fund/jd-log'),
  postSan_arrange: endpoint('/qn-third-arrange1/api/user/arrange'),
  postSan_vjfTransfer: endpoint('/qn-third-arrange1/api/fund/vjf-transfer'),

  // Ordinary-user scheme
  getSanTwo_userInfo: endpoint('/qn-third-arrange2/api/user/user-info'),
  getSanTwo_jdLog: endpoint('/qn-third-arrange2/api/fund/jd-log'),
  getSanTwo_pjLog: endpoint('/qn-third-arrange2/api/fund/pj-log'),
  getSanTwo_wealthLine: endpoint('/qn-third-arrange2/api/user/wealth-line'),
  getSanTwo_recommendList: endpoint('/qn-third-arrange2/api/user/recommend-list'),

  // One-to-one team scheme
  getSanTh_balanceLog: endpoint('/qn-one-arrange/api/one-arrange-team/balance-log'),
  getSanTh_teamList: endpoint('/qn-one-arrange/api/one-arrange-team/team-list'),

  // Increment gold
  postSanIn_incrementInfo: endpoint('/qn-increment/api/increment/increment-info'),
  postSanIn_sellIncrementGold: endpoint('/qn-increment/api/increment/sell-increment-gold'),
  getSanIn_incrementGoldList: endpoint('/qn-increment/api/increment/increment-gold-list'),
  getSanIn_incrementRecommendGoldList: endpoint('/qn-increment/api/increment/increment-gold-recommend-list'),
  getSanIn_incrementRecommendList: endpoint('/qn-increment/api/increment/increment-recommend-list'),

  // Provincial team
  getSanIn_proStatistics: endpoint('/qn-provincial-team/api/user/statistics'),
  getSanIn_proRecommendList: endpoint('/qn-provincial-team/api/user/recommend-list'),

  // Contribution value
  getSanCo_coList: endpoint('/user/contribution/list'),
  getSanCo_coListIcome: endpoint('/user/contribution/contribution-detail'),
  getSanCo_coBonusList: endpoint('/user/contribution/bonus-list'),
  getSanCo_coOrderList: endpoint('/user/contribution/merchant-order-list'),
  getSanCo_coGetConfig: endpoint('/user/contribution/get-config'),
  postSanCo_coConvertPoint: endpoint('/user/contribution/convert-point'),

  // Order dividing and the welfare fund
  postOrder_dividend: endpoint('/qn-order-arrange/api/gong-yi/apply'),
  getOrder_fund_apply_records: endpoint('/qn-order-arrange/api/gong-yi/my-apply'),
  postOrder_dividendRecord: endpoint('/qn-order-arrange/api/fund/fen-hong-log'),
  getOrder_myOrder: endpoint('/qn-order-arrange/api/fund/order'),

  // Shop contribution
  getSanSc_pointLog: endpoint('/qn-shopcon/api/balance/point-log'),
}

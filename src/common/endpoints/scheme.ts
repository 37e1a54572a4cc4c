import { endpoint } from './endpoint'

/** The group zone, store affairs, city agents and the member-reward schemes. */
export const schemeEndpoints = {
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

  // Adoption: warehouse, trade and point goods
  getSanIn_storageList: endpoint('/qn-renzhong/api/storage/storage-list'),
  postSanIn_sellOrder: endpoint('/qn-renzhong/api/storage/sell-order'),
  postSanIn_offOrder: endpoint('/qn-renzhong/api/storage/off-order'),
  postSanIn_receiveGoodsInfo: endpoint('/qn-renzhong/api/storage/receive-goods-info'),
  postSanIn_receiveGoods: endpoint('/qn-renzhong/api/storage/receive-goods'),
  getSanIn_youjiDetail: endpoint('/qn-renzhong/api/storage/youji-detail'),
  postSanIn_confirmOrder: endpoint('/qn-renzhong/api/trade/confirm-order'),
  getSanIn_pointGoodsList: endpoint('/qn-renzhong/api/point-goods/point-goods-list'),
  getSanIn_pointSubmitInfo: endpoint('/qn-renzhong/api/point-goods/submit-info'),
  postSanIn_pointSubmitOrder: endpoint('/qn-renzhong/api/point-goods/submit-order'),
  postSanIn_pointPay: endpoint('/qn-renzhong/api/point-goods/pay'),
  getSanIn_tradeOrderDetail: endpoint('/qn-renzhong/api/trade/trade-order-detail'),
  getSanIn_tradeOnSell: endpoint('/qn-renzhong/api/trade/on-sell'),
  postSanIn_tradeSubmitInfo: endpoint('/qn-renzhong/api/trade/submit-info'),
  postSanIn_tradePlaceOrder: endpoint('/qn-renzhong/api/trade/place-order'),
  postSanIn_tradePay: endpoint('/qn-renzhong/api/trade/pay'),
  getSanIn_computerDetail: endpoint('/qn-renzhong/api/trade/computer-detail'),
  getSanIn_renzhongOrder: endpoint('/qn-renzhong/api/renzhong/renzhong-order'),
  getSanIn_renzhongOrderDetail: endpoint('/qn-renzhong/api/renzhong/renzhong-order-detail'),

  // Level goods
  getSanGr_goodsList: endpoint('/qn-paddy-ridge/api/level-goods/level-goods-list'),
  getSanGr_submitInfo: endpoint('/qn-paddy-ridge/api/level-goods/submit-info'),
  getSanGr_submitOrder: endpoint('/qn-paddy-ridge/api/level-goods/submit-order'),
  getSanGr_pay: endpoint('/qn-paddy-ridge/api/level-goods/pay'),
  getSanGr_levelOrders: endpoint('/qn-paddy-ridge/api/level-goods/level-orders'),
  getSanGr_levelDetail: endpoint('/qn-paddy-ridge/api/level-goods/order-detail'),
  postSanGr_cancelOrders: endpoint('/qn-paddy-ridge/api/level-goods/cancel-order'),
  getSanGr_userInfo: endpoint('/qn-paddy-ridge/api/level-goods/green-user-info'),
  getSanGr_moneyLogs: endpoint('/qn-paddy-ridge/api/level-goods/money-logs'),

  // Contribution value
  getSanCo_coList: endpoint('/user/contribution/list'),
  getSanCo_coListIcome: endpoint('/user/contribution/contribution-detail'),
  getSanCo_coBonusList: endpoint('/user/contribution/bonus-list'),
  getSanCo_coOrderList: endpoint('/user/contribution/merchant-order-list'),
  getSanCo_coGetConfig: endpoint('/user/contribution/get-config'),
  postSanCo_coConvertPoint: endpoint('/user/contribution/convert-point'),

  // Group zone: green pass, trading hall, packages, selling agents and activities
  getSanGro_statisticsAsset: endpoint('/qn-group-zone/api/green-pass/statistics-asset'),
  getSanGro_logList: endpoint('/qn-group-zone/api/green-pass/log-list'),
  getSanGro_ReleaseLogList: endpoint('/qn-group-zone/api/green-pass/release-log-list'),
  getSanGro_ReleaseNumLogList: endpoint('/qn-group-zone/api/green-pass/release-num-log-list'),
  getSanGro_getConfig: endpoint('/qn-group-zone/api/green-pass/get-config'),
  postSanGro_createOrder: endpoint('/qn-group-zone/api/flotation/create-order'),
  postSanGro_rollOut: endpoint('/qn-group-zone/api/green-pass/roll-out'),
  postSanGro_convertCalculate: endpoint('/qn-group-zone/api/green-pass/convert-calculate'),
  postSanGro_convertHandle: endpoint('/qn-group-zone/api/green-pass/convert-handle'),
  getSanGro_limitLogList: endpoint('/qn-group-zone/api/withdrawal-limit/log-list'),
  getSanGro_flotationOrderList: endpoint('/qn-group-zone/api/flotation/order-list'),
  postSanGro_flotationPay: endpoint('/qn-group-zone/api/flotation/pay'),
  getSanGro_flotationSaleList: endpoint('/qn-group-zone/api/flotation/sale-list'),
  getSanGro_flotationBuyList: endpoint('/qn-group-zone/api/flotation/buy-list'),
  postSanGro_packageCreateOrder: endpoint('/qn-group-zone/api/package/create-order'),
  postSanGro_packagePay: endpoint('/qn-group-zone/api/package/pay'),
  getSanGro_packageOrderList: endpoint('/qn-group-zone/api/package/order-list'),
  postSanGro_packageCancelOrder: endpoint('/qn-group-zone/api/package/cancel-order'),
  getSanGro_packageOrderInfo: endpoint('/qn-group-zone/api/package/order-info'),
  postSanGro_sellCreateOrder: endpoint('/qn-group-zone/api/selling-agent/create-order'),
  postSanGro_sellPay: endpoint('/qn-group-zone/api/selling-agent/pay'),
  getSanGro_sellOrderList: endpoint('/qn-group-zone/api/selling-agent/order-list'),
  postSanGro_sellOrderList: endpoint('/qn-group-zone/api/selling-agent/cancel-order'), // cancels an order; the list has the get name
  getSanGro_activityList: endpoint('/qn-group-zone/api/activity/list'),
  getSanGro_activityCheckStatus: endpoint('/qn-group-zone/api/activity/check-status'),
  getSanGro_activityOrderList: endpoint('/qn-group-zone/api/activity/order-list'),
  getSanGro_activityTeamOrderList: endpoint('/qn-group-zone/api/activity/team-order-list'),
  getSanGro_activityShopOrderLog: endpoint('/qn-group-zone/api/activity/shop-order-log'),
  getSanGro_activityShopOrderList: endpoint('/qn-group-zone/api/activity/shop-order-list'),

  // Store affairs
  getSanTf_statistics: endpoint('/qn-tuo-fan/api/point/statistics'),
  getSanTf_pointUserList: endpoint('/qn-tuo-fan/api/point/user-list'),
  getSanTf_pointMerchantList: endpoint('/qn-tuo-fan/api/point/merchant-list'),
  getSanTf_pointFashionistaList: endpoint('/qn-tuo-fan/api/point/fashionista-list'),
  getSanTf_pointShopList: endpoint('/qn-tuo-fan/api/point/shop-list'),
  getSanTf_pointBusinessList: endpoint('/qn-tuo-fan/api/point/business-list'),
  getSanTf_pointDetail: endpoint('/qn-tuo-fan/api/point/detail'),
  getSanTf_pointBonusLog: endpoint('/qn-tuo-fan/api/point/bonus-log'),
  getSanTf_applyBusiness: endpoint('/qn-tuo-fan/api/tuofan-business/get-apply-business'),
  postSanTf_applyBusiness: endpoint('/qn-tuo-fan/api/tuofan-business/apply-business'),
  getSanTf_applyXuan: endpoint('/qn-tuo-fan/api/tuofan-business/get-apply-xuan'),
  postSanTf_applyXuan: endpoint('/qn-tuo-fan/api/tuofan-business/apply-xuan'),
  getSanTf_visitLog: endpoint('/qn-tuo-fan/api/tuofan-business/get-visit-log'),
  postSanTf_submitVisitLog: endpoint('/qn-tuo-fan/api/tuofan-business/submit-visit-log'),
  getSanTf_businessYjdata: endpoint('/qn-tuo-fan/api/tuofan-business/business-yjdata'),
  getSanTf_businessTeam: endpoint('/qn-tuo-fan/api/tuofan-business/business-team'),
  getSanTf_businessTeamDetail: endpoint('/qn-tuo-fan/api/tuofan-business/business-team-detail'),
  getSanTf_merchantData: endpoint('/qn-tuo-fan/api/tuofan-business/merchant-data'),
  getSanTf_merchantList: endpoint('/qn-tuo-fan/api/tuofan-business/business-merchant-list'),
  getSanTf_voucherStatistics: endpoint('/qn-tuo-fan/api/voucher/statistics'),
  getSanTf_voucherBonusList: endpoint('/qn-tuo-fan/api/voucher/bonus-list'),
  getSanTf_voucherFashionistaList: endpoint('/qn-tuo-fan/api/voucher/fashionista-list'),
  getSanTf_voucherConvertList: endpoint('/qn-tuo-fan/api/voucher/convert-list'),
  getSanTf_voucherConvertLogList: endpoint('/qn-tuo-fan/api/voucher/log-list'),
  postSanTf_voucherConvert: endpoint('/qn-tuo-fan/api/voucher/convert'),

  // City agents and cloud red envelopes
  getSanPl_balanceDetail: endpoint('/qn-pei-lu/api/balance/balance-detail'),
  getSanPl_getMerchants: endpoint('/qn-pei-lu/api/business/get-merchants-v2'),
  getSanPl_getMerchantsTotal: endpoint('/qn-pei-lu/api/business/get-merchant-total'),
  getSanPl_getUserHbLogs: endpoint('/qn-pei-lu/api/balance/user-hb-logs'),
  getSanPl_getUserHb: endpoint('/qn-pei-lu/api/balance/user-hb'),
  getSanPl_noConsumeUser: endpoint('/qn-pei-lu/api/user/no-consume-user-list'),

  // Order dividing and the welfare fund
  postOrder_dividend: endpoint('/qn-order-arrange/api/gong-yi/apply'),
  getOrder_fund_apply_records: endpoint('/qn-order-arrange/api/gong-yi/my-apply'),
  postOrder_dividendRecord: endpoint('/qn-order-arrange/api/fund/fen-hong-log'),
  getOrder_myOrder: endpoint('/qn-order-arrange/api/fund/order'),

  // Shop contribution
  getSanSc_pointLog: endpoint('/qn-shopcon/api/balance/point-log'),
}

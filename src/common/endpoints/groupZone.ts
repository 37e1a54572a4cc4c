import { endpoint } from './endpoint'

/** The group zone: packages, selling agents, the green pass and its trading hall. */
export const groupZoneEndpoints = {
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
}

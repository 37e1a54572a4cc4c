import { endpoint } from './endpoint'

/** Ordering at the table. */
export const tableOrderEndpoints = {
  // Ordering at the table: the merchant's application
  getOtSc_applyInfo: endpoint('/qn-scan-order/api/scan-order-apply/get-apply-info'),
  postOtSc_apply: endpoint('/qn-scan-order/api/scan-order-apply/apply'),
  postOtSc_payMoney: endpoint('/qn-scan-order/api/scan-order-apply/pay-bond-money'),

  // Ordering at the table
  getOtSc_cateList: endpoint('/qn-scan-order/api/scan-order-goods/category-list'),
  getOtSc_goodsList: endpoint('/qn-scan-order/api/scan-order-goods/goods-list'),
  getOtSc_goodsReList: endpoint('/qn-scan-order/api/scan-order-goods/recommend-goods'),
  getOtSc_goodsDetails: endpoint('/qn-scan-order/api/scan-order-goods/goods-detail'),
  postOtSc_submitInfo: endpoint('/qn-scan-order/api/scan-order-goods/get-submit-info'),
  postOtSc_submitOrder: endpoint('/qn-scan-order/api/scan-order-goods/submit-order'),
  postOt_payScanOrder: endpoint('/qn-scan-order/api/scan-order-goods/pay'),
  getOt_scanOrderList: endpoint('/qn-scan-order/api/scan-order-goods/order-list'),
  getOt_scanOrderListDe: endpoint('/qn-scan-order/api/scan-order-goods/order-detail'),
  getOt_scanOrderTeamList: endpoint('/qn-scan-order/api/scan-order-goods/team-order-list'),
}

import { endpoint } from './endpoint'

/** Top-ups of phones, electricity, gas and platform coins. */
export const rechargeEndpoints = {
  // Bills
  postRec_checkCoupon: endpoint('/qn-recharge/api/recharge/check-coupon'),
  getRec_pages: endpoint('/qn-recharge/api/recharge/get-pages'),
  getRec_products: endpoint('/qn-recharge/api/recharge/get-products'),
  getRec_ispList: endpoint('/qn-recharge/api/recharge/isp-list'),
  postRec_region: endpoint('/qn-recharge/api/recharge/get-region'),
  postRec_threeAuth: endpoint('/qn-recharge/api/recharge/three-auth'),
  getRec_getCompany: endpoint('/qn-recharge/api/recharge/get-company'),
  postRec_placeOrder: endpoint('/qn-recharge/api/recharge/place-order'),
  postRec_handlePay: endpoint('/qn-recharge/api/recharge/handle-pay'),
  postRec_orderList: endpoint('/qn-recharge/api/recharge/order-list'),
  postRec_teamOrderList: endpoint('/qn-recharge/api/recharge/team-order-list'),
  postRec_orderDelete: endpoint('/qn-recharge/api/recharge/order-delete'),

  // Platform coins
  postRecTr_products: endpoint('/qn-third-recharge/api/third-recharge/get-products'),
  postRecTr_pages: endpoint('/qn-third-recharge/api/third-recharge/get-pages'),
  postRecTr_PlaceOrder: endpoint('/qn-third-recharge/api/third-recharge/place-order'),
  postRecTr_HandlePay: endpoint('/qn-third-recharge/api/third-recharge/handle-pay'),
  postRecTr_orderList: endpoint('/qn-third-recharge/api/third-recharge/order-list'),
  postRecTr_orderDelete: endpoint('/qn-third-recharge/api/third-recharge/order-delete'),
}

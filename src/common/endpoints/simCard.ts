import { endpoint } from './endpoint'

/** SIM cards of the carriers, free to order. */
export const simCardEndpoints = {
  postMobileGoodsCardList: endpoint('/qn-mobile-card/api/goods/goods-list'),
  getSim_detail: endpoint('/qn-mobile-card/api/goods/goods-detail'),
  postSim_apply: endpoint('/qn-mobile-card/api/order/apply'),
  postSim_pay: endpoint('/qn-mobile-card/api/order/pay'),
  postSim_orderList: endpoint('/qn-mobile-card/api/order/order-list'),
  postSim_teamOrderList: endpoint('/qn-mobile-card/api/order/team-order-list'),
  getSim_agreement: endpoint('/qn-mobile-card/api/config/agreement'),
}

import { endpoint } from './endpoint'

/** Amounts come as numbers or as texts. */
type Figure = number | string

/** A goods of the team buy as lists show it. */
export interface TeamBuyRow {
  id: Figure
  main_img: string
  title: string
  price: Figure
  min_line_price: Figure
  /** Other specifications cost more. */
  is_multi_spec: boolean | Figure
  sale_num: Figure
  virtual_sale_num: Figure
}

/** Community group buying. */
export const teamBuyEndpoints = {
  // Goods
  getTbb_goodsListData: endpoint<{ list: TeamBuyRow[] }>('/qn-team-buy/api/team-buy-goods-spu/goods-list'),
  getTbb_goodsDetail: endpoint('/qn-team-buy/api/team-buy-goods-spu/goods-detail'),

  // Evaluations
  getTbb_goodsEvaluateList: endpoint('/qn-team-buy/api/team-buy-goods-evaluate/goods-evaluate-list'),
  getTbb_goodsEvaluateDetail: endpoint('/qn-team-buy/api/team-buy-goods-evaluate/goods-evaluate-detail'),
  postTbb_addGoodsEvaluate: endpoint('/qn-team-buy/api/team-buy-goods-evaluate/add-goods-evaluate'),

  // Coupons
  getTbb_canCoupons: endpoint('/qn-team-buy/api/team-buy-coupon/can-coupons'),
  postTbb_getCoupons: endpoint('/qn-team-buy/api/team-buy-coupon/get-coupons'),
  getTbb_orderCoupons: endpoint('/qn-team-buy/api/team-buy-coupon/order-coupons'),

  // Daily ranking
  getTbb_chartIndex: endpoint('/qn-team-buy/api/team-buy-chart/index'),
  getTbb_chartDetail: endpoint('/qn-team-buy/api/team-buy-chart/chart-detail'),

  // Cart
  postTbb_cartAdd: endpoint('/qn-team-buy/api/team-buy-user-cart/add'),
  getTbb_cartList: endpoint('/qn-team-buy/api/team-buy-user-cart/index'),
  postTbb_cartEdit: endpoint('/qn-team-buy/api/team-buy-user-cart/edit'),
  postTbb_cartDel: endpoint('/qn-team-buy/api/team-buy-user-cart/delete'),
  postTbb_cartSelect: endpoint('/qn-team-buy/api/team-buy-user-cart/select'),

  // Pick-up points
  getTbb_pickupList: endpoint('/qn-team-buy/api/team-buy-pickup/pickup-list'),

  // Pick-up persons
  getTbb_pickList: endpoint('/qn-team-buy/api/team-buy-pickinfo/pickinfo-list'),
  postTbb_pickAdd: endpoint('/qn-team-buy/api/team-buy-pickinfo/add-pickinfo'),
  postTbb_pickDel: endpoint('/qn-team-buy/api/team-buy-pickinfo/del-pickinfo'),

  // Orders
  postTbb_submitInfo: endpoint('/qn-team-buy/api/team-buy-order/get-submit-info'),
  postTbb_submitOrder: endpoint('/qn-team-buy/api/team-buy-order/submit-order'),
  postTbb_submitPay: endpoint('/qn-team-buy/api/team-buy-order/pay'),
  postTbb_pay: endpoint('/qn-team-buy/api/team-buy-order/pay'),
  getTbb_userOrderList: endpoint('/qn-team-buy/api/team-buy-order/user-order-list'),
  getTbb_userRebateList: endpoint('/qn-team-buy/api/team-buy-order/rebate-list'),
  getTbb_userOrderDetails: endpoint('/qn-team-buy/api/team-buy-order/user-order-detail'),
  postTbb_userRefundOrder: endpoint('/qn-team-buy/api/team-buy-order/user-refund-order'),
  getTbb_zitiOrderList: endpoint('/qn-team-buy/api/team-buy-order/ziti-order-list'),
  postTbb_receiveOrderGoods: endpoint('/qn-team-buy/api/team-buy-order/ziti-receive-order-goods'),
  postTbb_confirmOrderGoods: endpoint('/qn-team-buy/api/team-buy-order/ziti-confirm-order-goods'),
  postTbb_confirmOrderGoodsAll: endpoint('/qn-team-buy/api/team-buy-order/ziti-confirm-order'),
  postTbb_refundOrder: endpoint('/qn-team-buy/api/team-buy-order/ziti-refund-order'),

  // Applying as a pick-up point
  postTbb_pickupApply: endpoint('/qn-team-buy/api/team-buy-pickup-apply/pickup-apply'),
  getTbb_applyDetail: endpoint('/qn-team-buy/api/team-buy-pickup-apply/get-apply-detail'),

  // Suppliers
  getTbb_supplyDetail: endpoint('/qn-team-buy/api/team-buy-apply/apply-detail'),
  postTbb_supplyApply: endpoint('/qn-team-buy/api/team-buy-apply/submit-apply'),
  postTbb_payBondMoney: endpoint('/qn-team-buy/api/team-buy-apply/pay-bond-money'),
  getTbb_supplyData: endpoint('/qn-team-buy/api/team-buy-apply/supply-data'),
  getTbb_supplyCategory: endpoint('/qn-team-buy/api/team-buy-apply/supply-category'),

  // Designed pages
  getTbb_goodsData: endpoint<{ list: TeamBuyRow[] }>('/platform/design/team-buy-goods-data'),
}

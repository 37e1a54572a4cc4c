import { endpoint } from './endpoint'
import type { MallCoupon } from './mallOrder'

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

export interface PickupPerson {
  id: Figure
  name: string
  phone: string
  is_default?: Figure
  tag?: string
}

export interface PickupPoint {
  id: Figure
  name: string
  address: string
  image: string
  distance: string
}

/** A line on its way to the checkout. */
export interface TeamBuyLine {
  supply_id: Figure
  sku_id: Figure
  number: number
  cart_id: Figure
}

export interface TeamBuyQuote {
  total_order_price: Figure
  coupon_price: Figure
  goods: { main_img: string, title: string, spec?: string, price: Figure, line_price: Figure }[]
  user_pick?: PickupPerson | ''
  submitinfo_key: string
}

export interface TeamBuyOrderGoods {
  id: Figure
  main_img: string
  title: string
  spec_value?: string
  number: Figure
  price: Figure
  protect_status: Figure
  evaluate_id: Figure
}

export interface TeamBuyOrder {
  id: Figure
  order_no: string
  order_status: Figure
  goods: TeamBuyOrderGoods[]
  created_at: string
  pay_price: Figure
  cancel_limit_time: number
  is_evaluate: Figure
}

export interface TeamBuyRebate {
  nickname: string
  second_types: string
  bili: Figure
  rebate: Figure
  settlement_data: string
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
  getTbb_orderCoupons: endpoint<MallCoupon[]>('/qn-team-buy/api/team-buy-coupon/order-coupons'),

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
  getTbb_pickupList: endpoint<{ list: PickupPoint[] }>('/qn-team-buy/api/team-buy-pickup/pickup-list'),

  // Pick-up persons
  getTbb_pickList: endpoint<{ list: PickupPerson[] }>('/qn-team-buy/api/team-buy-pickinfo/pickinfo-list'),
  postTbb_pickAdd: endpoint('/qn-team-buy/api/team-buy-pickinfo/add-pickinfo'),
  postTbb_pickDel: endpoint('/qn-team-buy/api/team-buy-pickinfo/del-pickinfo'),

  // Orders
  postTbb_submitInfo: endpoint<TeamBuyQuote>('/qn-team-buy/api/team-buy-order/get-submit-info'),
  postTbb_submitOrder: endpoint<{ order_no: string }>('/qn-team-buy/api/team-buy-order/submit-order'),
  postTbb_submitPay: endpoint('/qn-team-buy/api/team-buy-order/pay'),
  postTbb_pay: endpoint('/qn-team-buy/api/team-buy-order/pay'),
  getTbb_userOrderList: endpoint<{ list: TeamBuyOrder[] }>('/qn-team-buy/api/team-buy-order/user-order-list'),
  getTbb_userRebateList: endpoint<TeamBuyRebate[]>('/qn-team-buy/api/team-buy-order/rebate-list'),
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

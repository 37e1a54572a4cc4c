import type { Figure, Moment } from '../records'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { GoodsCoupon } from './mall'
import type { MallCoupon } from './mallOrder'
import type { Code } from '../tidy'

/** A goods of the team buy as lists show it. */
export interface TeamBuyRow {
  id: Figure
  main_img: string
  title: string
  price: Figure
  min_line_price: Figure
  /** Other specifications cost more. */
  is_multi_spec: Code
  sale_num: Figure
  virtual_sale_num: Figure
}

export interface TeamBuyCategory {
  id: number
  title: string
  subs: { id: number, title: string, image: string }[]
}

export interface TeamBuySku {
  id: Figure
  price: Figure
  stock: Figure
}

export interface TeamBuyGoods {
  supply_id: Figure
  /** 1: on sale. */
  status: Code
  title: string
  second_title?: string
  main_img: string
  banner_img: string[] | null
  min_price: Figure
  min_line_price: Figure
  /** 1: there are several SKUs. */
  is_multi_spec: Code
  /** Only the first counts; its values stand in the order of `sku_list`. */
  specs: { spec_name: string, spec_values: (string | null)[] }[] | null
  sku_list: (TeamBuySku | null)[]
  sale_count: Figure
  stock_num: Figure
  goods_tags: { tag_key: string, tag_value: string }[] | null
  goods_services: { service_key: string, service_value: string, icon: string }[] | null
  /** Pieces in one purchase, and in all; 0: no limit. */
  once_buy_min: Figure
  once_buy_max: Figure
  max_buy: Figure
  zg_commission_money: Figure
  zg_commission_point: Figure
  /** In place of the operator's word for commission. */
  commission_name?: string
  /** 1: it stands in a ranking. */
  has_chart: boolean | Code
  chart_id?: Figure
  chart_name?: string
  chart_num?: Figure
  detail: string
}

export interface TeamBuyCoupon extends GoodsCoupon {
  /** 1: for all goods. */
  use_direction: Figure
}

export interface TeamBuyEvaluation {
  avatar: string
  nickname: string
  created_at: string
  star_level: Figure
  /** 1 good, 2 medium, 3 bad. */
  type: Code
  content: string
  img_url: string[] | null
}

export interface TeamBuyChart {
  id: Figure
  chart_name: string
}

export interface TeamBuyRanked {
  goods_id: Figure
  main_img: string
  title: string
  stock_num: Figure
  min_price: Figure
}

export interface TeamBuyCartItem {
  id: number
  goods_id: number
  supply_id: Figure
  sku_id: Figure
  main_img: string
  title: string
  spec_value: string
  price: Figure
  number: number
  stock: Figure
  /** 0: can't be bought any more. */
  status: Code
  is_select: number
}

export interface PickupPerson {
  id: Figure
  name: string
  phone: string
  is_default?: Code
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
  /** In the order of the lines that were asked about. */
  goods: ({ main_img: string, title: string, spec?: string, price: Figure, line_price: Figure } | null)[]
  user_pick?: PickupPerson | ''
  submitinfo_key: string
}

export interface TeamBuyOrderGoods {
  id: number
  main_img: string
  title: string
  spu_title?: string
  sku_title?: string
  spec_value?: string
  number: Figure
  price: Figure
  /**
   * 0 unpaid, 1 with the supplier, 2 on its way to the operator, 3 with him, 4 on its way to the pick-up point, 5 there, 6 handed over, 7
   * cancelled.
   */
  order_status: Code
  /** 0: nothing is given back; 1 asked for, 2 on its way, 3 given back, 4 that has failed, 5 refused. */
  protect_status: Code
  evaluate_id: Figure
  refund_amount?: Figure
  refund_apply_reason?: string
  refund_refuse_reason?: string
}

export interface TeamBuyOrder {
  id: number
  order_no: string
  /** 0 unpaid, 1 being prepared, 2 on its way, 3 to be picked up, 4 finished, 5 cancelled. */
  order_status: Code
  goods: TeamBuyOrderGoods[]
  created_at: string
  pay_price: Figure
  total_order_price: Figure
  coupon_price: Figure
  /** Until when it can be cancelled. */
  cancel_limit_time: Moment
  is_evaluate: Code
  /** The milliseconds that are left for the payment. */
  pay_last_time: number
  /** The hour by which it is at the pick-up point on the next day: "16:00". */
  delivery_time: string
  user_pick_info?: { name: string, phone: string }
  pickup?: { name: string, phone: string, address: string }
}

/** An order as the pick-up point sees it. */
export interface PickupOrder extends TeamBuyOrder {
  name: string
  phone: string
  /** Until when it can be given back. */
  refund_limit_time: Moment
  ziti_commission: Figure
  /** The hour by which it comes on the next day: 16. */
  send_order_time: Figure
}

export interface TeamBuyRebate {
  nickname: string
  second_types: string
  bili: Figure
  rebate: Figure
  settlement_data: string
}

/** What somebody tells who wants to run a pick-up point. */
export interface PickupForm {
  username: string
  id_no: string
  phone: string
  name: string
  address: string
  lng: Figure
  lat: Figure
  image: string
}

export interface PickupApply extends PickupForm {
  /** 0 under review, 1 approved, 2 refused. */
  verify_status: Code
  verify_text: string
  /** 0: the approved point has been closed. */
  pickup_status: Code
}

/** What a company tells that wants to supply goods. */
export interface SupplierForm {
  cat_ids: number[]
  business_license: string
  supply_name: string
  shop_address: string
  username: string
  mobile: string
  id_card_front: string
  id_card_back: string
  bank_name: string
  bankcard_name: string
  bankcard_no: string
  bank_address: string
  supply_introduce: string
  supply_goods: string[]
}

export interface SupplierApply extends SupplierForm {
  cat_name: string[]
  /** 0 under review, 1 approved, 2 refused, 3 approved with the bond still due. */
  verify_status: Code
  verify_text: string
  bond_money: Figure
  pay_order_no: { order_no: string } | null
  supply_url: string
}

export interface SupplierFigures {
  supply_amount: Figure
  wait_amount: Figure
  settled_amount: Figure
  lists: { title: string, num: Figure }[]
}

/** Community group buying. */
export const teamBuyEndpoints = {
  // Goods
  getTbb_goodsListData: endpoint<{ list: TeamBuyRow[] }>('/qn-team-buy/api/team-buy-goods-spu/goods-list'),
  getTbb_goodsDetail: endpoint<TeamBuyGoods>('/qn-team-buy/api/team-buy-goods-spu/goods-detail'),

  // Evaluations
  getTbb_goodsEvaluateList: endpoint<{ total: Figure, lists: TeamBuyEvaluation[] }>(
    'GET|POST /qn-team-buy/api/team-buy-goods-evaluate/goods-evaluate-list',
  ),
  getTbb_goodsEvaluateDetail: endpoint('/qn-team-buy/api/team-buy-goods-evaluate/goods-evaluate-detail'),
  postTbb_addGoodsEvaluate: endpoint('/qn-team-buy/api/team-buy-goods-evaluate/add-goods-evaluate'),

  // Coupons
  getTbb_canCoupons: endpoint<TeamBuyCoupon[]>('POST /qn-team-buy/api/team-buy-coupon/can-coupons'),
  postTbb_getCoupons: endpoint('/qn-team-buy/api/team-buy-coupon/get-coupons'),
  getTbb_orderCoupons: endpoint<MallCoupon[]>('POST /qn-team-buy/api/team-buy-coupon/order-coupons'),

  // Daily ranking
  getTbb_chartIndex: endpoint<{ lists: TeamBuyChart[] }>('/qn-team-buy/api/team-buy-chart/index'),
  getTbb_chartDetail: endpoint<{ lists: TeamBuyRanked[] }>('/qn-team-buy/api/team-buy-chart/chart-detail'),

  // Cart
  postTbb_cartAdd: endpoint('/qn-team-buy/api/team-buy-user-cart/add'),
  getTbb_cartList: endpoint<{ list: TeamBuyCartItem[] }>('POST /qn-team-buy/api/team-buy-user-cart/index'),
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
  postTbb_submitPay: endpoint<PayAnswer>('/qn-team-buy/api/team-buy-order/pay'),
  postTbb_pay: endpoint<PayAnswer>('/qn-team-buy/api/team-buy-order/pay'),
  getTbb_userOrderList: endpoint<{ list: TeamBuyOrder[] }>('POST /qn-team-buy/api/team-buy-order/user-order-list'),
  getTbb_userRebateList: endpoint<TeamBuyRebate[]>('POST /qn-team-buy/api/team-buy-order/rebate-list'),
  getTbb_userOrderDetails: endpoint<TeamBuyOrder>('POST /qn-team-buy/api/team-buy-order/user-order-detail'),
  postTbb_userRefundOrder: endpoint('/qn-team-buy/api/team-buy-order/user-refund-order'),
  getTbb_zitiOrderList: endpoint<{ list: PickupOrder[] }>('POST /qn-team-buy/api/team-buy-order/ziti-order-list'),
  postTbb_receiveOrderGoods: endpoint('/qn-team-buy/api/team-buy-order/ziti-receive-order-goods'),
  postTbb_confirmOrderGoods: endpoint('/qn-team-buy/api/team-buy-order/ziti-confirm-order-goods'),
  postTbb_confirmOrderGoodsAll: endpoint('/qn-team-buy/api/team-buy-order/ziti-confirm-order'),
  postTbb_refundOrder: endpoint('/qn-team-buy/api/team-buy-order/ziti-refund-order'),

  // Applying as a pick-up point
  postTbb_pickupApply: endpoint('/qn-team-buy/api/team-buy-pickup-apply/pickup-apply'),
  getTbb_applyDetail: endpoint<PickupApply | ''>('/qn-team-buy/api/team-buy-pickup-apply/get-apply-detail'),

  // Suppliers
  getTbb_supplyDetail: endpoint<SupplierApply | ''>('/qn-team-buy/api/team-buy-apply/apply-detail'),
  postTbb_supplyApply: endpoint('/qn-team-buy/api/team-buy-apply/submit-apply'),
  postTbb_payBondMoney: endpoint<PayAnswer>('/qn-team-buy/api/team-buy-apply/pay-bond-money'),
  getTbb_supplyData: endpoint<SupplierFigures>('/qn-team-buy/api/team-buy-apply/supply-data'),
  getTbb_supplyCategory: endpoint<TeamBuyCategory[]>('GET|POST /qn-team-buy/api/team-buy-apply/supply-category'),

  // Designed pages
  getTbb_goodsData: endpoint<{ list: TeamBuyRow[] }>('/platform/design/team-buy-goods-data'),
}

import type { Figure, TeamSettlement } from '../records'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** What the operator set for a bill page. */
export interface BillPage extends Partial<Record<`${'' | 'dx_' | 'lt_'}${'fast' | 'slow' | 'transfer' | 'other'}_remark`, string>> {
  img?: string
  html?: string
  /** The part of the price that the balance may pay, in percent. */
  cross_credit2_rate?: Figure
  /** 1: only the user's own number can be topped up. */
  limit_phone_recharge?: Figure | boolean
  /** 1: the buyer can add a note. */
  open_remark?: Figure | boolean
  remark_placeholder?: string
  /** Electricity: how often and how much can be paid in a month, 0 without a limit; shown unless `show_dis` is 0. */
  show_dis?: Figure
  limit_elec_num?: Figure
  limit_elec_amount?: Figure
  /** Under the heading of the offers. */
  ele_remark?: string
  gas_remark?: string
}

/** An amount that can be topped up. */
export interface BillOffer {
  id: Figure
  par_value: Figure
  sale_price: Figure
  /** Coins have neither a saving nor a source. */
  saving_money?: Figure
  /** So many points take so much off. */
  point_price: Figure
  coupon_price: Figure
  voucher_price?: Figure
  source?: string
  ys_tag?: string
}

export interface BillOfferGroup {
  /** 1 fast, 2 slow, 4 with a number that has changed its network. */
  fast_flag: Figure
  products: BillOffer[]
}

/** Whether points can be used: both are 1. */
export interface Deduction {
  coupon_name: string
  coupon_switch: Code
  coupon_type: Code
}

export interface BillCompany {
  /** 1 中国移动, 2 中国电信, 3 中国联通, 7 国家电网, 8 南方电网, 9 华润燃气, 10 北京燃气, 11 中国燃气, 12 昆仑燃气, 13 新奥燃气, 14 港华燃气. */
  isp: number
  isp_name: string
}

export interface BillProvince {
  city_name: string
  city: { city_name: string }[]
}

interface OrderFacts {
  id: Figure
  order_no: string
  product_name: string
  /** The account that was topped up. */
  charge_no: string
  charge_name?: string
  /** The province. */
  area?: string
  city?: string
  remark?: string
  sale_price: Figure
  /** So many points took so much off. */
  point_price?: Figure
  coupon_price?: Figure
  /** Paid from the balance. */
  cross_pay_credit2?: Figure
  /** Earned, in commission and in points. */
  rebate_price?: Figure
  rebate_point?: Figure
  created_at: string
  pay_price: string
}

export interface BillOrder extends OrderFacts {
  /** As in `BillCompany`. */
  isp: number
  /**
   * 1 unpaid, 2 paid, 3, 8 and 12 under way, 4 done, 5 failed, 6 done in part, 7 closed, 9 given back, 11 that has failed, -1 cancelled, -2
   * not accepted.
   */
  order_status: Code
  product_price: Figure
  /** Credited so far. */
  charge_amount?: Figure
  refund_amount?: Figure
  charge_at?: string
  return_at?: string
  check_type?: Figure
  id_card_no?: string
  address?: string
}

export interface CoinOrder extends OrderFacts {
  order_type: '抖音' | '快手'
  order_status: 'wait_pay' | 'wait_charge' | 'charged' | 'cancel'
  /** The face value. */
  charge_amount: Figure
}

/** An order of somebody in the team, by which the user has earned. */
export interface BillTeamOrder extends TeamSettlement {
  order_no: string
  isp: number
  product_name: string
}

interface PlacedTopUp {
  order_no: string
  pay_price: Figure
}

/** Top-ups of phones, electricity, gas and platform coins. */
export const rechargeEndpoints = {
  // Bills
  postRec_checkCoupon: endpoint<Deduction>('/qn-recharge/api/recharge/check-coupon'),
  getRec_pages: endpoint<BillPage>('GET|POST /qn-recharge/api/recharge/get-pages'),
  /** Phones have their offers in groups, by speed. */
  getRec_products: endpoint<BillOfferGroup[] | BillOffer[]>('POST /qn-recharge/api/recharge/get-products'),
  /** `type` 1 phones, 2 electricity, 3 gas. */
  getRec_ispList: endpoint<BillCompany[]>('/qn-recharge/api/recharge/isp-list'),
  postRec_region: endpoint<BillProvince[]>('/qn-recharge/api/recharge/get-region'),
  /** The papers by which 南方电网 wants to know a customer; an order names one by its `type`. */
  postRec_threeAuth: endpoint<{ type: Code, val: string }[]>('/qn-recharge/api/recharge/three-auth'),
  getRec_getCompany: endpoint<{ company: string[] }>('/qn-recharge/api/recharge/get-company'),
  postRec_placeOrder: endpoint<PlacedTopUp>('/qn-recharge/api/recharge/place-order'),
  postRec_handlePay: endpoint<PayAnswer>('/qn-recharge/api/recharge/handle-pay'),
  postRec_orderList: endpoint<BillOrder[]>('/qn-recharge/api/recharge/order-list'),
  postRec_teamOrderList: endpoint<BillTeamOrder[]>('/qn-recharge/api/recharge/team-order-list'),
  postRec_orderDelete: endpoint('/qn-recharge/api/recharge/order-delete'),

  // Platform coins
  postRecTr_products: endpoint<{ list: BillOffer[] }>('/qn-third-recharge/api/third-recharge/get-products'),
  postRecTr_pages: endpoint<BillPage>('GET /qn-third-recharge/api/third-recharge/get-pages'),
  postRecTr_PlaceOrder: endpoint<PlacedTopUp>('/qn-third-recharge/api/third-recharge/place-order'),
  postRecTr_HandlePay: endpoint<PayAnswer>('/qn-third-recharge/api/third-recharge/handle-pay'),
  postRecTr_orderList: endpoint<CoinOrder[]>('/qn-third-recharge/api/third-recharge/order-list'),
  postRecTr_orderDelete: endpoint('/qn-third-recharge/api/third-recharge/order-delete'),
}

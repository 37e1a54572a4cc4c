import type { Figure, TeamSettlement } from '../records'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

export interface PrivilegeCategory {
  name: string
  product: { id: Figure, icon_url: string, product_name: string }[] | null
}

/** An amount or a duration of a card. */
export interface PrivilegeSpec {
  /** What an order names. */
  id: Figure
  /** What a code is asked for with. */
  specification_id: Figure
  specification_name: string
  /** 4: a card. 5 and 6: an account is topped up. */
  product_type: Code
  /** "code1" and "code2": the account's owner proves himself by one or two codes. */
  codetype?: string
  real_price: Figure
  official_price: Figure
  /** So many points take so much off. */
  coupon_price?: Figure
  point_price?: Figure
  /** What it is, at length. */
  remark?: string
  /** Earned in commission and in points, and the same where points are used. */
  zg_money?: Figure
  zg_point?: Figure
  zg_dk_money?: Figure
  zg_dk_point?: Figure
}

export interface PrivilegeProduct {
  id: Figure
  product_name: string
  product_image?: string
  icon_url?: string
  /** The part of the price that the balance may pay, in percent. */
  cross_credit2_rate?: Figure
  /** The user chooses what he earns in. */
  custom_credit?: Code | boolean
  specs: { name: string, spec: PrivilegeSpec[] }[]
}

export interface PrivilegeOrder {
  order_id: string
  /** 0 unpaid, 1 paid, 2 done, 3 failed, 5 under way, 6 given back, 8 to be given back, 9 that has failed, -1 closed. */
  order_status: Code
  product_id: Figure
  product_image: string
  specification_name: string
  product_name: string
  /** As in `PrivilegeSpec`. */
  product_type: Code
  account?: string
  buy_num?: Figure
  total_price: Figure
  rebate_price?: Figure
  rebate_point?: Figure
  coupon_price?: Figure
  /** Paid from the balance. */
  cross_pay_credit2?: Figure
  /** The card's secret. */
  chongzhiba_order_info?: string
  created_at: string
  pay_price: Figure
  /** What an order that waits for its payment is paid with. */
  real_total_price: Figure
}

export interface PrivilegeTeamOrder extends TeamSettlement {
  order_id: string
  /** 1: settled. */
  status: Code
}

/**
 * By step: "send" answers `ordersn`; nothing where the number can't be topped up. "submit" answers `code` 1 where the first code is taken,
 * then "check" is asked until `state` is 1, or another than 0: it was wrong.
 */
interface CodeStep {
  ordersn?: string
  code?: Figure
  state?: Code
}

/** Cards and top-ups of outside services at a discount. */
export const privilegeCardEndpoints = {
  getPr_categoryProduct: endpoint<PrivilegeCategory[]>('/qn-life-privilege-card/api/product/category-product'),
  getPr_productCategorySpecDetail: endpoint<PrivilegeProduct>('/qn-life-privilege-card/api/product/product-category-spec-detail'),
  getPr_template: endpoint('/qn-life-privilege-card/api/product/template'),
  postPr_create: endpoint<{ order_sn: string, pay_price: Figure }>('/qn-life-privilege-card/api/order/create'),
  postPr_pay: endpoint<PayAnswer>('/qn-life-privilege-card/api/order/pay'),
  postPr_refund: endpoint('/qn-life-privilege-card/api/order/refund'),
  postPr_list: endpoint<{ data: PrivilegeOrder[] }>('/qn-life-privilege-card/api/order/list'),
  postPr_teamList: endpoint<{ list: PrivilegeTeamOrder[] }>('/qn-life-privilege-card/api/order/team-order-list'),
  postPr_Del: endpoint('/qn-life-privilege-card/api/order/del'),
  postPr_sendDx: endpoint<CodeStep | [] | null>('/qn-life-privilege-card/api/order/code'),
}

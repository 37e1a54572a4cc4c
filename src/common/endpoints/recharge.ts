import { endpoint } from './endpoint'

type Figure = number | string

/** What the operator set for a bill page. */
export interface BillPage extends Partial<Record<`${'' | 'dx_' | 'lt_'}${'fast' | 'slow' | 'transfer' | 'other'}_remark`, string>> {
  img?: string
  html?: string
  cross_credit2_rate?: Figure
  limit_phone_recharge?: Figure | boolean
  open_remark?: Figure | boolean
  remark_placeholder?: string
}

/** An amount that can be topped up. */
export interface BillOffer {
  id: Figure
  par_value: Figure
  sale_price: Figure
  saving_money: Figure
  point_price: Figure
  coupon_price: Figure
  voucher_price?: Figure
  source: string
  ys_tag?: string
}

export interface BillOfferGroup {
  fast_flag: Figure
  products: BillOffer[]
}

export interface Deduction {
  coupon_name: string
  coupon_switch: Figure
  coupon_type: Figure
}

export interface BillCompany {
  isp: number
  isp_name: string
}

/** Top-ups of phones, electricity, gas and platform coins. */
export const rechargeEndpoints = {
  // Bills
  postRec_checkCoupon: endpoint<Deduction>('/qn-recharge/api/recharge/check-coupon'),
  getRec_pages: endpoint<BillPage>('/qn-recharge/api/recharge/get-pages'),
  getRec_products: endpoint<BillOfferGroup[]>('/qn-recharge/api/recharge/get-products'),
  getRec_ispList: endpoint<BillCompany[]>('/qn-recharge/api/recharge/isp-list'),
  postRec_region: endpoint('/qn-recharge/api/recharge/get-region'),
  postRec_threeAuth: endpoint('/qn-recharge/api/recharge/three-auth'),
  getRec_getCompany: endpoint('/qn-recharge/api/recharge/get-company'),
  postRec_placeOrder: endpoint<{ order_no: string, pay_price: Figure }>('/qn-recharge/api/recharge/place-order'),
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

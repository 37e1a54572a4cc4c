import { endpoint } from './endpoint'

/** Amounts come as numbers or as texts. */
type Figure = number | string

/** A bank's credit card that pays a commission for an application. */
export interface CreditCard {
  id: Figure
  productLogo: string
  productName: string
  /** When the commission is paid. */
  settlementCycle: string
  /** For the user's own application, and for those of people further down. */
  self_amount: Figure
  jiantui_amount: Figure
}

/** What users of a member level earn with a credit card. */
export interface CreditCardRebate {
  level_name: string
  self_rate: Figure
  up_rate_1: Figure
  up_rate_2: Figure
  team_rate: Figure
  team_rate_eq: Figure
}

/** Applications for banks' credit cards. */
export const creditCardEndpoints = {
  postTa_CardProduct: endpoint<{ list: CreditCard[] }>('/qn-card/api/order/product-list'),
  postTa_CardProductDetail: endpoint('/qn-card/api/order/product'),
  postTa_CardProductCommission: endpoint<{ commission: CreditCardRebate[], user_level: string }>('/qn-card/api/order/get-commission'),
  postTa_CardOrderApply: endpoint('/qn-card/api/order/apply'),
  postTa_CardOrderList: endpoint('/qn-card/api/order/order-list'),
}

import type { Figure } from '../records'
import { endpoint } from './endpoint'
import type { CardApplication } from './partnerOrders'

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

/** A card that the user may apply for, or have others apply for. */
export interface CreditCardDetail {
  id: Figure
  productLogo: string
  productName: string
  /** For a card as it was asked for, for a lesser one, and for one with more. */
  rewardAmount: Figure | null
  demotedAmount: Figure | null
  extraAmount: Figure | null
  /** What the highest member level gets. */
  max_reward_amount: Figure
  settlementRules: string
  settlementCycle: string
  spreadPosters: string
  /** A picture of the code that leads to the bank's form, and where it leads. */
  qrcode: string
  link: string
  /** In place of the rules and the cycle. */
  content: { title: string, content: string }[]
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
  postTa_CardProductDetail: endpoint<CreditCardDetail>('/qn-card/api/order/product'),
  postTa_CardProductCommission: endpoint<{ commission: CreditCardRebate[], user_level: string }>('/qn-card/api/order/get-commission'),
  postTa_CardOrderApply: endpoint('/qn-card/api/order/apply'),
  postTa_CardOrderList: endpoint<{ list: CardApplication[] }>('/qn-card/api/order/order-list'),
}

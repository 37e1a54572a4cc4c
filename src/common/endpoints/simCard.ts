import type { Figure } from '../records'
import type { PayAnswer } from './endpoint'
import { chosen } from './endpoint'
import type { Code } from '../tidy'

/** What users of a member level earn with a card. */
export interface SimCardRebate {
  lv_name: string
  self_rate: Figure
  up_rate_1: Figure
  up_rate_2: Figure
  team_rate: Figure
  team_rate_eq: Figure
  team_award: Figure
}

export interface SimCard {
  id: Figure
  goodsName: string
  /** The operator's own name for it. */
  diyName: string
  goodsImg: string
  /** 1: the operator recommends it. */
  hot_selling: Figure
  /** Tags, joined with ",". */
  label: string
  /** Where it isn't sent to. */
  prohibit_region: string
  /** What is to be paid in first. */
  first_money: Figure
  /** Rewards in commission: for the user's own card, for direct and indirect referrals, for the team. */
  self_money: Figure
  uper_money: Figure
  indirect_money: Figure
  team_award_money: Figure
  /** Empty where none is set up. */
  rebate_list: SimCardRebate[] | string | null
  /** 1: rewards are paid on the day `settle_day` of the next month, else after so many days. */
  settle_type: Code
  settle_day: Figure
}

/** A card with all that is told about it. */
export interface SimCardGoods extends SimCard {
  /** A remark. */
  goodsSpec: string
  /** HTML. */
  goodsDetail: string
}

export interface SimCardOrder {
  order_no: string
  /** To pay, where it costs a fee. */
  pay_price?: Figure
  /** 0 waits for its payment, 1 under review, 2 to be sent, 3 sent, 4 active, 5 not opened, 6 cancelled. */
  orderStatus: Code
  /** 1: something is wrong with it. */
  abnormal: Figure
  /** `type`: 1 China Mobile, 2 Unicom, 3 Telecom, 4 Broadnet. */
  detail: Pick<SimCard, 'goodsImg' | 'diyName' | 'goodsName' | 'first_money' | 'settle_type' | 'settle_day'> & { type: Code }
  cardName: string
  receiverPhone: string
  /** Who applied, in the team's orders. */
  nickname?: string
  /** The commission has been paid. */
  settleStatus: boolean
  money: Figure
  /** Why the card wasn't opened. */
  openDesc: string
  remark: string
  created_at: string
  expressName: string
  expressNum: string
  settleTime: string
}

/** SIM cards of the carriers, free to order. */
export const simCardEndpoints = {
  postMobileGoodsCardList: chosen<{ list: SimCard[] }>('/qn-mobile-card/api/goods/goods-list'),
  getMobileGoodsCardDetail: chosen<SimCardGoods>('/qn-mobile-card/api/goods/goods-detail'),
  /** What an applicant agrees to: `type` 1 the warning not to pass the card on, 2 the terms. */
  getMobileCardAgreement: chosen<{ html: string }>('/qn-mobile-card/api/goods/agreement'),
  /** `pay_price` above 0: the application counts once that is paid. */
  postMobileCardApply: chosen<{ order_no: string, pay_price: Figure }>('/qn-mobile-card/api/order/place-order'),
  postMobileCardPay: chosen<PayAnswer>('/qn-mobile-card/api/order/handle-pay'),
  postMobileCardOrderList: chosen<{ list: SimCardOrder[] }>('/qn-mobile-card/api/order/order-list'),
  postMobileCardTeamOrderList: chosen<{ list: SimCardOrder[] }>('/qn-mobile-card/api/order/team-order-list'),
}

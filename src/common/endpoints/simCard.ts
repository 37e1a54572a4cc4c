import { endpoint } from './endpoint'

/** Amounts come as numbers or as texts. */
type Figure = number | string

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
  /** No list where none is set up. */
  rebate_list: SimCardRebate[] | string | null
  /** 1: rewards are paid on the day `settle_day` of the next month, else after so many days. */
  settle_type: Figure
  settle_day: Figure
}

/** SIM cards of the carriers, free to order. */
export const simCardEndpoints = {
  postMobileGoodsCardList: endpoint<{ list: SimCard[] }>('/qn-mobile-card/api/goods/goods-list'),
}

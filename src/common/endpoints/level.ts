import type { Figure } from '../records'
import type { Code } from '../tidy'
export interface Benefit {
  logo: string
  title: string
  subtitle: string
}

/** What both schemes of levels tell of a level. */
export interface LevelCard {
  id: Figure
  icon: string
  /** The level's name. */
  next_name: string
  sub_title?: string
  /** Of the text on the card's head, and the picture behind it. */
  level_color?: string
  level_bg?: string
  next_interests: Benefit[]
}

/** The user's own level, and the cards of those he can get. */
export interface Levels<Card> {
  avatar?: string
  nickname?: string
  name?: string
  sub_title?: string
  list: Card[]
}

/**
 * What a condition names, by its word; one with another word only shows how much is done. `order_status` 1: orders count when they are
 * done, else when they are settled. `include_self` 0: the user's own count, too.
 */
export interface ConditionFigures {
  self_purchase_order: 'order_num' | 'order_price'
  recommend_user: 'recommend_user_num' | 'recommend_user_order_num' | 'recommend_user_order_price'
  second_user: 'second_user_num' | 'second_user_order_num' | 'second_user_order_price'
  recommend_user_consume: 'consume_price' | 'consume_user_num'
  second_user_consume: 'consume_price' | 'consume_user_num'
  recommend_user_level: 'level_name' | 'recommend_user_num'
  team_user: 'level_name' | 'team_user_num'
  team_all_user: 'level_name' | 'team_user_num'
  team_yeji: 'total_team_yeji' | 'big_team_yeji' | 'small_team_yeji'
  line: 'line_num' | 'line_user_num' | 'level_name'
  balance: 'yugu_balance' | 'jiesuan_balance' | 'total_balance'
  recommend_user_level_withdraw: 'level_name' | 'recommend_num' | 'total_user_level_name' | 'total_num' | 'withdraw_price'
  mobile_card: 'self_order_num' | 'recommend_order_num' | 'second_order_num' | 'team_order_num' | 'order_status'
  new_user: 'self_order_num' | 'recommend_order_num' | 'second_order_num' | 'team_order_num' | 'order_status'
  recommend_merchant: 'recommend_num' | 'total_num' | 'include_self'
  team_merchant: 'recommend_num' | 'total_num' | 'include_self'
  recommend_merchant_royalty: 'recommend_num' | 'total_num' | 'recommend_price' | 'total_price'
  team_merchant_royalty: 'recommend_num' | 'total_num' | 'recommend_price' | 'total_price'
}

/** One condition of a level, with what its word names. */
export interface LevelCondition {
  /** 1: shown. */
  status: Code
  /** The fraction that is done: 1 or more is all. */
  rate: Figure
  [figure: string]: Figure | undefined
}

/** A price of a level, which the server knows by its place. */
export interface PriceOption {
  title: string
  price: Figure
  /** In months; 0: for ever. */
  time?: Figure
}

export interface LevelGoods {
  id: Figure
  main_img: string
  title: string
  price: Figure
  right_description?: string
  level_name?: string
}

/** Three ways lead to a level. `status` 1: the way is open. */
export interface MemberLevel extends LevelCard {
  /** 1: any way will do; else all of them are needed. */
  condition_type?: Code
  /** Conditions by their word. */
  tiaojian?: { status: Code, condition_type?: Code, list?: Record<string, LevelCondition> }
  fufei?: { status: Code, list: (PriceOption | null)[] }
  libao?: { status: Code, list: LevelGoods[] }
}

export interface LevelOverview extends Levels<MemberLevel> {
  /** How long the level lasts: "永久权益" or a date. */
  time?: string
}

export interface GrowthTask {
  text: string
  /** The fraction that is done: 1 or more is all. */
  percent: Figure
  current_num: Figure
  max_num: Figure
  /** Where it is done. */
  link?: { link_id?: 'home' | 'my' | 'app_invitation' }
}

/** A level of the older scheme. What it doesn't have comes as an empty list. */
export interface OldMemberLevel extends LevelCard {
  /** `condition_type` 1: all tasks are needed; else one will do. */
  tiaojian?: { condition_type?: Code, data: GrowthTask[] } | []
  fufei: (PriceOption | null)[]
  libao?: { title?: string, second_title?: string, lists: LevelGoods[] } | []
}

/** A level that somebody has paid for. */
export interface UpgradeOrder {
  order_no: string
  /** In words, which are shown: "待支付". One with 待, 未, 取, 关 or 失 in it isn't paid. */
  order_status: string
  logo: string
  title: string
  subtitle: string
  amount: Figure
  created_at: string
  // Of the team's orders only
  avatar?: string
  nickname?: string
  /** "credit3" commission, else points. */
  credittype?: string
  settlement_price?: Figure
  /** The kind of commission. */
  types?: string
}

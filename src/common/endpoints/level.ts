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

/** One condition of a level, with the figures that it names. */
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
  link?: { link_id?: string }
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
  /** In words. */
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

import type { Figure, Time } from '../records'
import { chosen } from './endpoint'

/** Who invited a user. Without an inviter the record is empty. */
export interface Inviter {
  avatar: string
  nickname: string
  mobile: string
  /** The invite code. */
  code: string
  /** The WeChat number; may be empty. */
  wechat: string
}

/** How many fans there are in each group, under the names that the operator gives the groups. */
export interface FansFigures {
  all_name: string
  all_num: Figure
  exclusive_name: string
  exclusive_num: Figure
  ordinary_name: string
  ordinary_num: Figure
}

/** One figure over some days, for exclusive and ordinary fans. */
export interface FansChart {
  name: string
  days: { date: string, exclusive: number, ordinary: number }[]
}

export interface FansSummary extends FansFigures {
  /** 1: the user is asked to invite more. */
  invite_status: number
  invite_content: string
  /** What the groups mean, as HTML. */
  noun_explain: { title: string, content: string }
  parent?: Partial<Inviter>
  charts: FansChart[]
}

export interface Fan {
  id: number
  avatar: string
  nickname: string
  mobile: string
  level_name: string
  /** The level's picture. */
  level_icon: string
  register_time: Time
}

export interface FanDetails {
  info: Fan & { wechat: string, invite_code: string, last_time: Time }
  parent?: Partial<Inviter>
  fans: FansFigures & { potential_name: string, potential_num: Figure }
  /** Of the time that was asked for. */
  income: {
    self_push_money: Figure
    self_push_order: Figure
    fans_money: Figure
    fans_order: Figure
  }
}

/** The people a user has invited. */
export const fansEndpoints = {
  postFa_index: chosen<FansSummary>('/user/fans/index'),
  getFa_fansList: chosen<{ list: Fan[] }>('/user/fans/fans-list'),
  /** One fan, with the income of a time. */
  getFa_fansInfo: chosen<FanDetails>('/user/fans/fans-info'),
  /** The levels by which fans can be picked out. */
  getFa_screenWhere: chosen<{ id: Figure, name: string }[]>('/user/fans/screen-where'),
}

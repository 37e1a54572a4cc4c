import type { Figure } from '../records'
import type { PayAnswer } from './endpoint'
import { chosen } from './endpoint'
import type { Code } from '../tidy'

/** How far the binding of a creator's account has come, and what there is to do on the way. */
export interface CreatorBinding {
  /** -1 no account yet, 0 the platform will invite it, 2 to be confirmed at JD, 1 bound, 3 failed. */
  binding_status: Code
  /** Why it failed. */
  remark?: string
  /** The pictures at the top: its ground, and a mascot on it. */
  bg?: string
  dog?: string
  list: { number: string, val: string, name?: string, desc: string, img: string }[]
}

export interface CreatorAccount {
  delivery_person_id: string
  binding_time: string
  /** The group in which its owner finds help. */
  logo: string
  title: string
  qr_image: string
}

export interface CreatorCard {
  id: Figure
  title: string
  price: Figure
  original_price: Figure
  everyday_price: Figure
  /** 1: it is recommended. */
  recommend?: Figure
}

interface CreatorSale {
  goods_name: string
  pay_price: Figure
  trade_id: string
  pay_time: string
  settlement_time?: string
  /** 1 estimated, 2 settled. */
  rebate_status: Code
}

export interface CreatorOrder extends CreatorSale {
  delivery_person_id: string
  /** -1 void, 0 not complete yet, 1 and 3 complete, 2 settled. */
  order_status: Code
  rebate_price: Figure
  rebate_point: Figure
}

export interface CreatorTeamOrder extends CreatorSale {
  avatar: string
  nickname: string
  /** "credit3": in commission, else in points. */
  credittype: string
  rebate: Figure
  second_type_name: string
}

export interface CreatorVideo {
  id: Figure
  title: string
  v_img: string
  v_url: string
}

/** The JD creator programme: accounts, membership, orders and videos to promote with. */
export const creatorEndpoints = {
  // Accounts
  getCa_bindingInfo: chosen<CreatorBinding>('/qn-jd-creator/api/binding/info'),
  postCa_bindingSubmit: chosen('/qn-jd-creator/api/binding/submit'),
  getCa_bindingList: chosen<{ list: CreatorAccount[] }>('/qn-jd-creator/api/binding/list'),

  // Membership
  getCa_cardGather: chosen<{ annual_card: CreatorCard[] }>('POST /qn-jd-creator/api/card/card-gather'),
  postCa_cardCreate: chosen<{ order_no: string }>('/qn-jd-creator/api/card/card-create'),
  postCa_cardPay: chosen<PayAnswer>('/qn-jd-creator/api/card/card-pay'),
  getCa_cardLog: chosen<{ list: { order_no: string, title: string, pay_price: Figure, created_at: string, expire_at: string }[] }>(
    '/qn-jd-creator/api/card/card-log',
  ),
  /** `is_this` 1: the phone that asks. */
  getCa_deviceList: chosen<{ list: { id: Figure, name: string, system: string, last_time: string, is_this: Code }[] }>(
    '/qn-jd-creator/api/device/list',
  ),
  postCa_deviceRemove: chosen('/qn-jd-creator/api/device/remove'),

  // Orders
  postCa_userList: chosen<{ list: CreatorOrder[] }>('/qn-jd-creator/api/order/user-list'),
  postCa_teamList: chosen<{ list: CreatorTeamOrder[] }>('/qn-jd-creator/api/order/team-list'),

  // Videos
  getCa_videoList: chosen<{ list: CreatorVideo[] }>('/qn-jd-creator/api/video/list'),
  getCa_videoDetail: chosen<CreatorVideo>('/qn-jd-creator/api/video/detail'),
  /** `is_member` 0: only members may have the file. */
  postCa_videoDownload: chosen<{ is_member: Code, oss_url?: string, skus?: string }>('/qn-jd-creator/api/video/download'),
}

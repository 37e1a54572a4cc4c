/** An amount or a count as servers write it. Money is in yuan. */
export type Figure = number | string

/** A moment that the app counts down to: seconds since 1970. */
export type Moment = Figure

/** A time that is only shown: seconds or milliseconds since 1970, or written out, "2027-01-05 10:00". */
export type Time = Figure

/** Records that more than one part of the app reads. Fields as the server writes them. */

export interface UserInfo {
  /** User number; sent with every request. */
  no: string
  uid: Figure
  /** The user's own invite code. */
  code: string
  mobile: string
  nickname: string
  realname: string
  wechat: string
  avatar: string
  /** Region codes; an empty province means that no region is bound. */
  province: string
  city: string
  area: string
  user_level?: { name: string, icon?: string }
  openid?: string
  bind_wechat: string
  bind_alipay: string
  alipay_account: string
  trading_password: boolean | number
  /** Points; only in an answer that was asked for them. */
  credit1?: Figure
  /** Membership of the creators' programme: 2 never, 1 expired, 0 until the day that follows. */
  check_expire?: Figure
  annual_card_expire_at?: string
}

export interface PlatformDefaultConfig {
  avatar?: string
  platform_tel?: string
  platform_project_name?: string
  platform_project_logo?: string
  /** 1: the illustrated home, whose places `getQButton` fills. */
  platform_use_q?: number
  /** 0 while the platform is closed for maintenance. */
  platform_status?: number
  platform_close_tips?: string
  /**
   * What the search offers, with `status` 1: 99 the mall, 98 local shops, 97 supply goods, 1 Taobao, 2 JD, 3 Pinduoduo, 4 Vipshop,
   * 22 Kuaishou, 23 Douyin.
   */
  search_style?: { type: Figure, text?: string, status?: number, sort?: Figure }[]
  /** The app version that a store is examining; such an app shows the native tab bar. */
  audit_version?: string
  integral?: { name: string, icon?: string }
  balance_rename?: string
  commission_rename?: string
  /** 1: the user chooses whether partners' activities pay him commission or points. */
  custom_credits_cps?: number
  [field: string]: unknown
}

/** What the phone tells of itself; taken once at the first start. */
export interface DeviceInfo {
  ua?: string
  osName?: string
  osVersion?: string
  statusBarHeight?: number
  windowWidth?: number
  windowHeight?: number
  screenHeight?: number
}

/** Ids of the operator's mini program in which some pay types are paid. */
export interface MiniPayConfig {
  wx_mp_appid: string
  wx_mp_original_id: string
}

/** An address of the address book as its list gives it. */
export interface Address {
  id: number
  name: string
  mobile: string
  province: { name: string, id?: Figure }
  city: { name: string, id?: Figure }
  area: { name: string, id?: Figure }
  street?: { name: string, id?: Figure } | null
  address: string
  tag?: string
  is_default: number
}

/** One goods line on its way from a goods page or the cart to a confirm page. */
export interface OrderLine {
  goods_id: Figure
  goods_sku_id: Figure
  price: Figure
  weight?: Figure
  line_price?: Figure
  level_buy_price?: Figure
  spid?: Figure
  number: number
  /** Empty when bought directly. */
  cart_id: Figure
  /** The draw in which it is bought, and the green passes for each piece. */
  aid?: Figure
  green_pass?: Figure
}

export interface RegionNode {
  code: string
  name: string
  children?: RegionNode[]
}

/** A target that the operator chose in the page designer. A page of the app needs no more than its `url`. */
export interface DesignerLink {
  /**
   * 0 a page of the app, 1 a web address, 2 an address for the system's browser, 4 the WeChat mini program `params.appid` at
   * `params.page`, 6 an action ("toast" and "alert" say `params.msg`, "goback", "scan", "systemSet"), 7 a partner's activity, 8 a
   * plugin's page, -1 nothing.
   */
  type?: Figure
  /** "/pages/order/list" */
  url?: string
  /** A page of the app gets them, too. `open_uni_app` "browser": a web address opens in the system's browser. */
  params?: Record<string, unknown>
  /** 1: the user is warned first that this costs points. */
  point_switch?: Figure
  /** With an `addon`: an outside shop's activity, for which `postTk_getActivityLink` gives the user his own link. */
  user_cps_link?: { addon?: string }
  /** 1: a plugin's page is told the user's `uid`. */
  uid?: unknown
}

export interface Credit {
  name: string
  icon?: string
}

/** A country or region with its international calling code. */
export interface CountryEntry {
  /** Without the plus sign. */
  code: number
  /** The name in traditional Chinese. */
  tw: string
  en: string
  /** Two letters; a space where the region has none of its own. */
  locale: string
  /** The name in simplified Chinese, which is shown. */
  zh: string
}

/** What an order of the user's team has earned him, and how that was settled. */
export interface TeamSettlement {
  nickname: string
  /** The credit that it is paid in: 'credit3' is commission. */
  credittype: string
  settlement_price: Figure
  second_type_name: string
  settlement_time?: string
}

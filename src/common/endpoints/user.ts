import type { DesignerLink, Figure, MiniPayConfig, Time, UserInfo } from '../records'
import type { PayType } from './endpoint'
import { chosen, endpoint } from './endpoint'
import type { Code } from '../tidy'

/** One way to pay that the operator has enabled. */
export interface PayTypeRow {
  pay_type: PayType
  /** "credit" (the balance), "alipay" or "wechat": its icon, and the balance beside it. */
  name: string
  title: string
}

export interface PayList {
  payType: PayTypeRow[]
  userInfo: { credit2: Figure }
  /** How much of a local-shop order the balance may pay, in percent. */
  open_cross_pay?: number
  wxConfig?: MiniPayConfig
}

/** What the user has, and what went through the wallet in all. */
export interface WalletFigures {
  /** Points. */
  credit1: Figure
  /** Balance. */
  credit2: Figure
  /** Commission. */
  credit3: Figure
  recharge_total: Figure
  consume_total: Figure
  transfer_total: Figure
  withdrawal_total: Figure
  commission_total: Figure
}

export interface PointsSummary {
  integral: Figure
  /** The points' logo. */
  image: string
  /** Where points are earned and spent; without keys the app's own pages serve. */
  earn_link: DesignerLink
  consume_link: DesignerLink
  /** 1: points can be given away. */
  integral_transfer_status: number
  /** 1: the earning card is shown. Its texts have their defaults in the app. */
  earn_points_status: number
  earn_points_title: string
  earn_points_tips: string
  earn_points_btn: string
  /** The points rules, as rich text. */
  explain: string
}

/** What a user invites friends with. */
export interface Invitation {
  /** The user's invite code, and the link that holds it. */
  code: string
  url: string
  /** Pictures: the head of the page, the backgrounds of the poster, and how inviting works. */
  head: string
  poster: string[]
  step: string
  share: { title: string, content: string, image: string }
}

/** One kind of message, with the latest of them. */
export interface MessageType {
  /** Its messages are asked for by it. */
  type: number
  icon: string
  title: string
  message: {
    /** Unread messages of the kind. */
    num: Figure
    date_label: string
    time_label: string
    content: string
  }
}

export interface Message {
  id: number
  title: string
  content: string
  time_label: string
  /** 3: the cover stands large above the text. */
  show_type: number
  show_cover: string
  /** `type` 2: a tab page. Empty when the message leads nowhere. */
  new_link?: { type: Code, url: string } | ''
}

/** An announcement of the platform; `content` is HTML. */
export interface Notice {
  id: number
  title: string
  created_at: Time
  content: string
}

/** The user's account, messages, sign-in and points. */
export const userEndpoints = {
  getUs_UserInfo: endpoint<{ userInfo: UserInfo }>('POST|GET /api/user-info'),
  postUs_UserCreditTwo: endpoint<WalletFigures>('POST|GET /api/user-credit2'),
  getUs_integralIndex: endpoint<PointsSummary>('GET|POST /user/integral/index'),
  postUs_bindingWechatMp: endpoint('/user/user/binding-wechat-mp'),
  postUs_bindingWechat: endpoint('/user/user/binding-wechat'),
  postUs_bindingH5Wechat: endpoint('/user/user/online-bind-official'),
  postUs_bindingAli: endpoint('/user/user/binding-alipay'),
  postUs_changeRealname: endpoint('/user/user/change-realname'),
  postUs_changeWechat: endpoint('/user/user/change-wechat'),
  postUs_changeAddress: endpoint('/user/user/bind-address-direct'),
  postUs_changeNickname: endpoint('/user/user/change-nickname'),
  postUs_changeAvatar: endpoint('/user/user/change-avatar'),
  getUs_accountSecurity: endpoint<{ trading_password: boolean | number, password?: boolean | number }>('/user/user/account-security'),
  postUs_changeTradingPassword: endpoint('/user/user/change-trading-password'),
  postUs_changePassword: endpoint('/api/change-password'),
  postUs_checkUser: endpoint('/api/check-user'),
  postUs_recharge: endpoint('/user/user-finance/recharge'),
  postUs_transactionData: endpoint('/user/user-withdraw/transaction-data'),
  postUs_refer: endpoint('/user/user-withdraw/refer'),
  postUs_invite: endpoint<Invitation>('/platform/invite/invite'),
  /** The address of the picture. */
  getUs_getMpcode: endpoint<string>('/platform/invite/get-mp-code'),
  /** Pinned kinds, then the others. */
  getUs_typeList: endpoint<{ tops: MessageType[], list: MessageType[] }>('/platform/message/type-list'),
  /** `type` -1: of every kind. */
  getUs_messageList: endpoint<{ messages: Message[] }>('/platform/message/list'),
  getUs_readAll: endpoint('/platform/message/read-all'),
  postUs_typeSetTop: endpoint('/platform/message/type-set-top'),
  postUs_messageDel: chosen('GET /platform/message/del'),
  getUs_messageNoticeList: endpoint<{ list: Notice[] }>('/platform/design/notice-list'),
  getUs_messageNoticeDetail: endpoint<Notice>('/platform/design/notice-detail'),
  postUs_payList: endpoint<PayList>('/user/user-finance/pay-list'),
}

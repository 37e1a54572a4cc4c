import type { Figure } from '../records'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** How the user stands: what he may do, and what he has earned. */
export interface CardBase {
  /** 0: he may not, and is told why. */
  can_buy: Code | boolean
  not_buy_reaseon?: string
  /** Likewise. */
  can_task: Code | boolean
  not_task_reaseon?: string
  /** What the task's QR code says. */
  task_url?: string
  /** The user's commission. */
  credit3: Figure
  today_com: Figure
  all_com: Figure
  user_lev_name: string
  /** The end of the membership; 0: none. */
  expire_at: Figure
  /** For adding one card. */
  com_price: Figure
  add_num: Figure
  /** 0: as many as one likes. */
  limit_num: Figure
}

/** The operator's texts: HTML, and the addresses of a picture and a film. */
export type CardTexts = Partial<Record<'buy' | 'baobei' | 'c_head' | 'c_video' | 'c_word' | 'c_other' | 'sq_word', string>>

export interface CardPackage {
  id: Figure
  count: Figure
  /** For one time. */
  price: Figure
  total_price: Figure
  tags?: string
}

export interface CardOrder {
  id: Figure
  order_no: string
  status_des: string
  /** Why it stands still or has ended. */
  stop_reason?: string
  created_at: string
  wechat_no: string
  add_num: Figure
  goods_count: Figure
  refund_price?: Figure
  /** 1: the user may change the code, stop the order, go on with it. */
  can_qr: Code
  can_stop: Code
  can_go: Code
  qr_image_url: string
}

/** Somebody has added a card. Its owner and the one who added it see the same record. */
export interface CardAdd {
  id: Figure
  /** The other one: `buy_avatar` as the owner sees him, `avatar` as the one who added sees the owner. */
  buy_avatar?: string
  avatar?: string
  buy_nickname: string
  created_at: string
  /** 1 added, 2 failed, 3 the owner has complained. */
  add_status?: Code
  /** 1: the owner may complain. */
  can_fk?: Code
  /** 0 failed, 1 not settled yet, 2 settled, 3 a complaint is looked into, 4 it was right: nothing is paid, and the owner gets one more. */
  user_status: Code
  /** 1 adds too many at a time, 2 his account isn't found or is blocked, 3 has added him before. */
  fail_type?: Code
  /** The screenshot that proves the complaint or the failure. */
  fd_image?: string
  /** What adding it has earned. */
  comm_price?: Figure
}

/** A code that isn't a person's, handed in for review. */
export interface CardReport {
  qr_image_url: string
  /** "gzh" an official account, "pri" a person, "cpy" a company's account. */
  type: string
  reasons: string
  images: string[]
  /** 0 under review, 1 refused, 2 passed. */
  status: Code
  stop_reason?: string
}

export interface CardPost {
  buy_avatar?: string
  buy_nickname: string
  lev_name: string
  created_at: string
  images: string[]
  /** 1 what was paid out, 2 what cards have brought. */
  type: Code
  /** 0 under review, 1 refused, 2 passed. */
  status: Code
  stop_reason?: string
  /** Days of membership for it. */
  reword?: Figure
}

/** Business cards that others add, and the square where they are shown. */
export const businessCardEndpoints = {
  getWc_getProtocols: endpoint<CardTexts>('/qn-wechat-card/api/config/get-protocol'),
  /** A form with the picture `qr_image`. */
  postWc_report: endpoint('/qn-wechat-card/api/report-qr/report'),
  getWc_reportList: endpoint<CardReport[]>('/qn-wechat-card/api/report-qr/report-list'),
  getWc_goodsList: endpoint<{ list: CardPackage[] }>('/qn-wechat-card/api/goods/goods-list'),
  postWc_buyCard: endpoint<{ order_no: string }>('/qn-wechat-card/api/order/buy-card'),
  postWc_handlePay: endpoint<PayAnswer>('/qn-wechat-card/api/order/handle-pay'),
  getWc_getBase: endpoint<CardBase>('/qn-wechat-card/api/config/get-base'),
  getWc_orderList: endpoint<CardOrder[]>('POST /qn-wechat-card/api/order/order-list'),
  /** Likewise, where the picture changes. */
  postWc_changeQrcode: endpoint('/qn-wechat-card/api/order/change-qrcode'),
  postWc_changeStatus: endpoint('/qn-wechat-card/api/order/change-status'),
  getWc_addListOrder: endpoint<{ list: CardAdd[] }>('/qn-wechat-card/api/task/add-list-by-order'),
  postWc_feedBack: endpoint('/qn-wechat-card/api/task/feed-back'),
  getWc_myAddList: endpoint<{ list: CardAdd[] }>('/qn-wechat-card/api/task/my-add-list'),
  getWc_bobao: endpoint<{ buy_avatar?: string, buy_nickname: string, lev_name: string, price: Figure }[]>(
    'POST /qn-wechat-card/api/sq-post/bobao',
  ),
  postWc_post: endpoint('/qn-wechat-card/api/sq-post/post'),
  getWc_myPosts: endpoint<CardPost[]>('/qn-wechat-card/api/sq-post/my-posts'),
  getWc_postList: endpoint<CardPost[]>('/qn-wechat-card/api/sq-post/post-list'),
}

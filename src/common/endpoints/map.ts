import type { Figure } from '../records'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** What a post or an envelope tells. */
export interface PostContent {
  /** Its text. */
  title: string
  /** 1 pictures, 2 a video. */
  type: Code
  /** The pictures' addresses, joined by commas, or the video's address. */
  content: string
  /** The video's cover. */
  cover_url?: string
  url_link?: string
  url_title?: string
  address?: string
  phone?: string
  wechat?: string
}

/** A post of the circle. Its id is the `red_envelope_user_id` of comments, likes and favourites. */
export interface CirclePost extends PostContent {
  id: Figure
  uid: Figure
  avatar?: string
  nickname: string
  signature?: string
  /** 1 an envelope's, 2 a person's own. */
  channel: Figure
  created_at: string
  like_num: Figure
  collect_num: Figure
  comment_num: Figure
  /** 1: marked as one that pays for being shared. */
  share_show?: Code
  /** Sharing pays `share_num` when this is 1. */
  share_flag?: Code
  share_num?: Figure
  /** 0: the reader doesn't follow the author. So everywhere. */
  care_flag?: Code
  like?: { avatar?: string }[]
  category_id?: Figure
  /** 0 under review, 1 approved, 2 refused. */
  audit_status?: Code
  audit_reason?: string
}

/** An envelope as those see it who have opened it. */
export interface EnvelopeDetail extends PostContent {
  uid: Figure
  avatar?: string
  nickname: string
  mobile?: string
  /** What the user has got of it, in yuan. */
  receiveAmount?: Figure
  /** What sharing it pays. */
  share_amount?: Figure
  like?: { avatar?: string }[]
  /** Its parameter on the page that it is shared by. */
  code_url?: string
}

export interface MapComment {
  id: Figure
  uid: Figure
  nickname: string
  avatar?: string
  comment_time: string
  comment_content: string
  red_envelope_user_id: Figure
}

/** An answer to a comment, or to another answer under it. */
export interface MapReply {
  uid: Figure
  nickname: string
  avatar?: string
  to_nickname: string
  replay_time: string
  replay_content: string
}

/** Somebody of the neighbourhood. */
export interface Neighbour {
  uid: Figure
  avatar?: string
  nickname: string
  signature?: string
  care_flag: Code
  /** What he does and looks for, from his card. */
  resume?: string
}

export interface MapUserHome {
  /** The same as the user's own `no` on his own home. */
  uuid: string
  bg_image?: string
  avatar?: string
  nickname: string
  signature?: string
  wechat?: string
  mobile?: string
  trends_num: Figure
  care_num: Figure
  fans_num: Figure
  visitor_num: Figure
  care_flag: Code
}

/** How a user introduces himself. */
export interface BusinessCard {
  resume?: string
  /** 1 looks for people, 2 for projects. */
  goal_type?: Code
  project_content?: string
  image?: string
}

export interface MapUserProfile {
  avatar?: string
  nickname?: string
  wechat?: string
  /** 1 a man, 2 a woman. */
  sex?: Figure
  age?: Figure
  signature?: string
  province?: string
  city?: string
  address?: string
  /** The ids of the chosen tags, joined by commas. */
  tags?: string
  bg_image?: string
}

/** Somebody has done something with a post of the user. */
export interface MapInteraction {
  avatar?: string
  nickname: string
  /** 1 liked, 2 commented, 3 kept. */
  type: Code
  created_at: string
  /** The comment. */
  content?: string
  image: string
  /** 1 a picture, 2 a video. */
  image_type: Code
  red_envelope_user_id: Figure
}

export interface VisitorStatistics {
  today_visitor: Figure
  total_visitor: Figure
  visitor_list: { avatar?: string }[]
  /** By day; `percent` is the change to the day before, `type` 1: a rise. */
  visitor_details_list: { transDay: string, transNum: Figure, percent: string, type: Code }[]
}

/** A county, which one user can be the lord of. */
export interface Territory {
  id: Figure
  /** What the lordship costs, in yuan. */
  price: Figure
  /** The picture on its board. */
  content?: string
  /** The lord; empty without one. */
  uid?: Figure
  avatar?: string
  nickname?: string
}

/** Who may open an envelope, as the form and its conditions page give it each other. */
export interface ReceiveConditions {
  /** -1 anyone, 1 men, 2 women. */
  sex: number
  /** The range in words. */
  address: string
  range: {
    optinon: 'all' | 'city' | 'area' | 'distance'
    info: {
      all: -1
      city: { province: Figure, city: Figure }
      area: { province: Figure, city: Figure, area: Figure }
      distance: { km: 1, lng: Figure, lat: Figure, address: string }
    }
  }
}

/** An envelope that the user has given before, for the same text and pictures once more. */
export interface PastEnvelope {
  id: Figure
  title: string
  /** This one and the next as in `PostContent`. */
  type: Code
  content: string
  cover_url?: string
  created_at: string
}

/** An envelope that the user has opened, shared or given. */
export interface EnvelopeRecord extends PostContent {
  id: Figure
  /** The giver, where the server tells. */
  uid?: Figure
  avatar?: string
  nickname: string
  signature?: string
  receive_at: string
  care_flag?: Code
  like_num?: Figure
  collect_num?: Figure
  comment_num?: Figure
  /** The same for shared ones. */
  likeNum?: Figure
  viewNum?: Figure
  commentNum?: Figure
}

/** Somebody who has opened an envelope, shared it or come by a share. */
export interface EnvelopeGuest {
  avatar?: string
  nickname: string
  receive_at: string
  /** Empty where he doesn't tell. */
  mobile: string
  wechat: string
}

export interface EnvelopeReport {
  num: Figure
  receive_num: Figure
  share_num: Figure
  view_num: Figure
  address?: string
  sex?: string
  time?: string
}

/** An envelope as those see it who come by a link. */
export interface SharedEnvelope {
  avatar?: string
  nickname: string
  signature?: string
  title: string
  content?: string
}

/** Something to do for more openings. */
export interface MapTask {
  id: Figure
  /** What it is; the app leads to where it is done. "finish-sign" is done by the tap itself. */
  code:
    | 'finish-sign' | 'invite-register' | 'incentive-video' | 'share-circle-ad' | 'task-express' | 'task-movie' | 'task-publish-hb'
    | 'task-publish-activity' | 'task-publish-edit-card' | 'task-map-info' | 'task-draw-lottery'
  description: string
  /** Openings for it. */
  reward: Figure
  image: string
  /** 0 not taken yet, 1 to be done, 2 rewarded. */
  task_flag: Code
}

/** Red envelopes on the map and the circle around them. */
export const mapEndpoints = {
  // Map and grabbing
  /** 1: the user has filled in his profile, and his business card. */
  postMa_IndexMoney: endpoint<{ balance: Figure, user_flag: number, business_flag: number }>(
    '/qn-map-red-envelope/api/user/pocket-money',
  ),
  postMa_MapRed: endpoint<{ list: { id: number, lat: number, lng: number }[] }>('/qn-map-red-envelope/api/red-envelope/map-red'),
  postMa_RedDetail: endpoint<{ id: number, avatar: string, nickname: string, title: string }>(
    '/qn-map-red-envelope/api/red-envelope/map-red-detail',
  ),
  /** Refused with code 300: the user has no opening left, and is shown how he gets more. */
  postMa_RedReceive: endpoint('/qn-map-red-envelope/api/red-envelope/receive'),

  // Territory lordship
  postMa_TerritoryRule: endpoint<{ content: string }>('/qn-map-red-envelope/api/territory/content'),
  postMa_TerritoryPrice: endpoint<Territory>('/qn-map-red-envelope/api/territory/price-info'),
  postMa_TerritorySale: endpoint('/qn-map-red-envelope/api/territory/sale-load'),
  postMa_TerritoryBoard: endpoint('/qn-map-red-envelope/api/territory/upload-board'),
  postMa_TerritoryPlaceOrder: endpoint<{ order_no: string }>('/qn-map-red-envelope/api/territory/place-order'),
  postMa_TerritoryHandlePay: endpoint<PayAnswer>('/qn-map-red-envelope/api/territory/handle-pay'),

  // Releasing envelopes
  postMa_CategoryList: endpoint<{ list: { id: Figure, name: string, image?: string }[] }>('/qn-map-red-envelope/api/category/list'),
  postMa_ConfigDetail: endpoint<{ red_amount_unit: Figure, share_amount_unit: Figure }>(
    '/qn-map-red-envelope/api/red-envelope-config/detail',
  ),
  postMa_EnvelopePlaceOrder: endpoint<{ order_no: string, pay_price: Figure }>('/qn-map-red-envelope/api/red-envelope/place-order'),
  postMa_EnvelopeHandlePay: endpoint<PayAnswer>('/qn-map-red-envelope/api/red-envelope/handle-pay'),
  getMa_HistoryList: endpoint<{ list: PastEnvelope[] }>('/qn-map-red-envelope/api/red-envelope/my-send-history-list'),

  // Envelope detail, receivers, sharing and reports
  postMa_RedDetails: endpoint<EnvelopeDetail>('/qn-map-red-envelope/api/red-envelope/detail'),
  postMa_ReceiveUserList: endpoint<{ list: EnvelopeGuest[], pages: { total: Figure } }>(
    '/qn-map-red-envelope/api/red-envelope/receive-user-list',
  ),
  postMa_ShareInfo: endpoint<{ title: string, avatar: string, desc: string, url: string }>('/qn-map-red-envelope/api/red-envelope/share'),
  postMa_EnvelopeShare: endpoint('/qn-map-red-envelope/api/red-envelope/share'),
  postMa_WechatInfo: endpoint<{ openid?: string, redirect_url?: string }>('/qn-map-red-envelope/api/red-envelope/wechat-info'),
  postMa_ShareDetail: endpoint<SharedEnvelope>('/qn-map-red-envelope/api/red-envelope/share-commission-detail'),
  postMa_MpInfo: endpoint<{ openid: string }>('/qn-map-red-envelope/api/red-envelope/mp-info'),
  getMa_ShareList: endpoint<{ list: EnvelopeGuest[], pages: { total: Figure } }>('/qn-map-red-envelope/api/red-envelope/share-user-list'),
  getMa_ViewList: endpoint<{ list: EnvelopeGuest[], pages: { total: Figure } }>('/qn-map-red-envelope/api/red-envelope/view-user-list'),
  postMa_EnvelopeReport: endpoint<EnvelopeReport>('/qn-map-red-envelope/api/red-envelope/report'),

  // The user's own lists
  getMa_MyReceive: endpoint<{ list: EnvelopeRecord[] }>('/qn-map-red-envelope/api/red-envelope/my-receive-list'),
  getMa_MySend: endpoint<{ list: EnvelopeRecord[] }>('/qn-map-red-envelope/api/red-envelope/my-send-list'),
  getMa_MyShare: endpoint<{ list: EnvelopeRecord[] }>('/qn-map-red-envelope/api/user-share/my-share-list'),

  // Following, likes and favourites
  postMa_CareSave: endpoint('/qn-map-red-envelope/api/care/save'),
  postMa_CareCancel: endpoint('/qn-map-red-envelope/api/care/cancel'),
  getMa_CareList: endpoint<{ list: Neighbour[] }>('/qn-map-red-envelope/api/care/my-list'),
  getMa_FansList: endpoint<{ list: Neighbour[] }>('/qn-map-red-envelope/api/care/fans-list'),
  /** 1: liked, or kept, from now on; else no longer. */
  postMa_LikeSave: endpoint<{ type: Code }>('/qn-map-red-envelope/api/user-like/save'),
  postMa_CollectSave: endpoint<{ type: Code }>('/qn-map-red-envelope/api/user-collect/save'),
  getMa_CollectList: endpoint('/qn-map-red-envelope/api/user-collect/my-list'),

  // Circle posts
  getMa_CircleList: endpoint<{ list: CirclePost[] }>('/qn-map-red-envelope/api/red-envelope-circle/publish-list'),
  postMa_CircleDetail: endpoint<CirclePost>('/qn-map-red-envelope/api/red-envelope-circle/detail'),
  postMa_PublishInfo: endpoint('/qn-map-red-envelope/api/red-envelope-circle/publish-info'),
  postMa_editPublishInfo: endpoint('/qn-map-red-envelope/api/red-envelope-circle/edit-publish-info'),
  getMa_UserPublishList: endpoint<{ list: CirclePost[] }>('/qn-map-red-envelope/api/red-envelope-circle/user-publish-list'),
  getMa_DynamicsList: endpoint<{ list: MapInteraction[] }>('/qn-map-red-envelope/api/dynamics/list'),

  // Comments and replies
  getMa_CommentList: endpoint<{ list: MapComment[], pages: { total: Figure } }>('/qn-map-red-envelope/api/red-envelope-comment/list'),
  postMa_CommentAdd: endpoint('/qn-map-red-envelope/api/red-envelope-comment/add'),
  getMa_ReplayList: endpoint<{ list: MapReply[], pages: { total: Figure } }>('/qn-map-red-envelope/api/red-envelope-replay/list'),
  postMa_ReplayAdd: endpoint('/qn-map-red-envelope/api/red-envelope-replay/add'),

  // User cards, business cards and tags
  postMa_UserIndex: endpoint<MapUserHome>('/qn-map-red-envelope/api/user/index'),
  postMa_UserDetail: endpoint<MapUserProfile>('/qn-map-red-envelope/api/user/detail'),
  postMa_UserSave: endpoint('/qn-map-red-envelope/api/user/save'),
  postMa_VisitorList: endpoint<VisitorStatistics>('/qn-map-red-envelope/api/user/visitor-statistics'),
  getMa_BusinessList: endpoint<{ list: Neighbour[] }>('/qn-map-red-envelope/api/business-card/list'),
  postMa_BusinessDetail: endpoint<BusinessCard | null>('/qn-map-red-envelope/api/business-card/detail'),
  postMa_BusinessSave: endpoint('/qn-map-red-envelope/api/business-card/save'),
  getMa_TagsList: endpoint<{ list: { id: Figure, name: string }[] }>('/qn-map-red-envelope/api/tags/list'),

  // Sign-in and tasks
  postMa_SignDetail: endpoint<{ red_surplus_num: number }>('GET|POST /qn-map-red-envelope/api/user-sign/detail'),
  postMa_SignSave: endpoint('/qn-map-red-envelope/api/user-sign/save'),
  postMa_TaskList: endpoint<MapTask[]>('/qn-map-red-envelope/api/task/list'),
  postMa_TaskReceive: endpoint('/qn-map-red-envelope/api/task/receive'),

  // Ranking of the invite campaign
  postMa_BankList: endpoint('/qn-ranking-activity/api/pull-new-bank/list'),
}

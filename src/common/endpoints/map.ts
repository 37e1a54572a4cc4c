import { endpoint } from './endpoint'

/** Red envelopes on the map and the circle around them. */
export const mapEndpoints = {
  // Map and grabbing
  postMa_IndexMoney: endpoint<{ balance: number | string, user_flag: number, business_flag: number }>('/qn-map-red-envelope/api/user/pocket-money'),
  postMa_MapRed: endpoint<{ list: { id: number, lat: number, lng: number }[] }>('/qn-map-red-envelope/api/red-envelope/map-red'),
  postMa_RedDetail: endpoint<{ id: number, avatar: string, nickname: string, title: string }>('/qn-map-red-envelope/api/red-envelope/map-red-detail'),
  postMa_RedReceive: endpoint('/qn-map-red-envelope/api/red-envelope/receive'),

  // Territory lordship
  postMa_TerritoryRule: endpoint('/qn-map-red-envelope/api/territory/content'),
  postMa_TerritoryPrice: endpoint<{ uid: number | string, avatar: string, nickname: string }>('/qn-map-red-envelope/api/territory/price-info'),
  postMa_TerritorySale: endpoint('/qn-map-red-envelope/api/territory/sale-load'),
  postMa_TerritoryBoard: endpoint('/qn-map-red-envelope/api/territory/upload-board'),
  postMa_TerritoryPlaceOrder: endpoint('/qn-map-red-envelope/api/territory/place-order'),
  postMa_TerritoryHandlePay: endpoint('/qn-map-red-envelope/api/territory/handle-pay'),

  // Releasing envelopes
  postMa_CategoryList: endpoint('/qn-map-red-envelope/api/category/list'),
  postMa_ConfigDetail: endpoint('/qn-map-red-envelope/api/red-envelope-config/detail'),
  postMa_EnvelopePlaceOrder: endpoint('/qn-map-red-envelope/api/red-envelope/place-order'),
  postMa_EnvelopeHandlePay: endpoint('/qn-map-red-envelope/api/red-envelope/handle-pay'),
  getMa_HistoryList: endpoint('/qn-map-red-envelope/api/red-envelope/my-send-history-list'),

  // Envelope detail, receivers, sharing and reports
  postMa_RedDetails: endpoint('/qn-map-red-envelope/api/red-envelope/detail'),
  postMa_ReceiveUserList: endpoint('/qn-map-red-envelope/api/red-envelope/receive-user-list'),
  postMa_ShareInfo: endpoint('/qn-map-red-envelope/api/red-envelope/share'),
  postMa_EnvelopeShare: endpoint('/qn-map-red-envelope/api/red-envelope/share'),
  postMa_WechatInfo: endpoint('/qn-map-red-envelope/api/red-envelope/wechat-info'),
  postMa_ShareDetail: endpoint('/qn-map-red-envelope/api/red-envelope/share-commission-detail'),
  postMa_MpInfo: endpoint('/qn-map-red-envelope/api/red-envelope/mp-info'),
  getMa_ShareList: endpoint('/qn-map-red-envelope/api/red-envelope/share-user-list'),
  getMa_ViewList: endpoint('/qn-map-red-envelope/api/red-envelope/view-user-list'),
  postMa_EnvelopeReport: endpoint('/qn-map-red-envelope/api/red-envelope/report'),

  // The user's own lists
  getMa_MyReceive: endpoint('/qn-map-red-envelope/api/red-envelope/my-receive-list'),
  getMa_MySend: endpoint('/qn-map-red-envelope/api/red-envelope/my-send-list'),
  getMa_MyShare: endpoint('/qn-map-red-envelope/api/user-share/my-share-list'),

  // Following, likes and favourites
  postMa_CareSave: endpoint('/qn-map-red-envelope/api/care/save'),
  postMa_CareCancel: endpoint('/qn-map-red-envelope/api/care/cancel'),
  getMa_CareList: endpoint('/qn-map-red-envelope/api/care/my-list'),
  getMa_FansList: endpoint('/qn-map-red-envelope/api/care/fans-list'),
  postMa_LikeSave: endpoint('/qn-map-red-envelope/api/user-like/save'),
  postMa_CollectSave: endpoint('/qn-map-red-envelope/api/user-collect/save'),
  getMa_CollectList: endpoint('/qn-map-red-envelope/api/user-collect/my-list'),

  // Circle posts
  getMa_CircleList: endpoint('/qn-map-red-envelope/api/red-envelope-circle/publish-list'),
  postMa_CircleDetail: endpoint('/qn-map-red-envelope/api/red-envelope-circle/detail'),
  postMa_PublishInfo: endpoint('/qn-map-red-envelope/api/red-envelope-circle/publish-info'),
  postMa_editPublishInfo: endpoint('/qn-map-red-envelope/api/red-envelope-circle/edit-publish-info'),
  getMa_UserPublishList: endpoint('/qn-map-red-envelope/api/red-envelope-circle/user-publish-list'),
  getMa_DynamicsList: endpoint('/qn-map-red-envelope/api/dynamics/list'),

  // Comments and replies
  getMa_CommentList: endpoint('/qn-map-red-envelope/api/red-envelope-comment/list'),
  postMa_CommentAdd: endpoint('/qn-map-red-envelope/api/red-envelope-comment/add'),
  getMa_ReplayList: endpoint('/qn-map-red-envelope/api/red-envelope-replay/list'),
  postMa_ReplayAdd: endpoint('/qn-map-red-envelope/api/red-envelope-replay/add'),

  // User cards, business cards and tags
  postMa_UserIndex: endpoint('/qn-map-red-envelope/api/user/index'),
  postMa_UserDetail: endpoint('/qn-map-red-envelope/api/user/detail'),
  postMa_UserSave: endpoint('/qn-map-red-envelope/api/user/save'),
  postMa_VisitorList: endpoint('/qn-map-red-envelope/api/user/visitor-statistics'),
  getMa_BusinessList: endpoint('/qn-map-red-envelope/api/business-card/list'),
  postMa_BusinessDetail: endpoint('/qn-map-red-envelope/api/business-card/detail'),
  postMa_BusinessSave: endpoint('/qn-map-red-envelope/api/business-card/save'),
  getMa_TagsList: endpoint('/qn-map-red-envelope/api/tags/list'),

  // Sign-in and tasks
  postMa_SignDetail: endpoint<{ red_surplus_num: number }>('/qn-map-red-envelope/api/user-sign/detail'),
  postMa_SignSave: endpoint('/qn-map-red-envelope/api/user-sign/save'),
  postMa_TaskList: endpoint('/qn-map-red-envelope/api/task/list'),
  postMa_TaskReceive: endpoint('/qn-map-red-envelope/api/task/receive'),

  // Ranking of the invite campaign
  postMa_BankList: endpoint('/qn-ranking-activity/api/pull-new-bank/list'),
}

import type { AppLink } from '../openers'
import type { DramaConfig } from '../shared'
import { endpoint } from './endpoint'

/** Amounts come as numbers or as texts. */
type Figure = number | string

/** A task outside the app: promotion in the street or on the web. */
export interface BountyTask {
  id: Figure
  image: string
  title: string
  commission: Figure
  tui_type: '地推' | '网推'
  /** 1: recommended. */
  is_rec: Figure
}

/** A bank's credit card that pays a commission for an application. */
export interface CreditCard {
  id: Figure
  productLogo: string
  productName: string
  /** When the commission is paid. */
  settlementCycle: string
  /** For the user's own application, and for those of people further down. */
  self_amount: Figure
  jiantui_amount: Figure
}

/** What users of a member level earn with a credit card. */
export interface CreditCardRebate {
  level_name: string
  self_rate: Figure
  up_rate_1: Figure
  up_rate_2: Figure
  team_rate: Figure
  team_rate_eq: Figure
}

/** A deal of Meituan's near the user. */
export interface MeituanDeal {
  goods_id: Figure
  platform: Figure
  biz_line: Figure
  name: string
  head_url: string
  brand_name: string
  brand_logo_url: string
  sell_price: Figure
  origin_price: Figure
  /** "已售1000+" */
  saleVolume: string
  /** The buyer's rebate in commission and in points. */
  zg_commission_money: Figure
  zg_commission_point: Figure
  /** 1: points can be spent on a coupon for it. */
  point_switch: Figure
}

/** Earning tasks, errands, commission channels and rewarded videos. */
export const taskEndpoints = {
  // Broker and bounty tasks
  postTa_TaskCategory: endpoint('/qn-flash-game/api/task/category'),
  postTa_TaskList: endpoint('/qn-flash-game/api/task/list'),
  postTa_TaskDetail: endpoint('/qn-flash-game/api/task/detail'),
  getTa_sqTaskGetCat: endpoint<{ id: Figure, name: string }[]>('/qn-flash-game/api/shang-task/get-cat'),
  getTa_sqTaskGetTasks: endpoint<{ list: BountyTask[] }>('/qn-flash-game/api/shang-task/get-tasks'),
  getTa_sqTaskGetTasksDetail: endpoint('/qn-flash-game/api/shang-task/get-task-detail'),
  postTa_sqTaskSubmitTask: endpoint('/qn-flash-game/api/shang-task/submit-task'),
  getTa_sqTaskGetOneTask: endpoint('/qn-flash-game/api/shang-task/get-one-task'),
  getTa_sqTaskGetOrders: endpoint('/qn-flash-game/api/shang-task/get-orders'),
  getTa_sqTaskGetOrdersDetail: endpoint('/qn-flash-game/api/shang-task/order-detail'),
  getTa_sqTaskGetRebateList: endpoint('/qn-flash-game/api/shang-task/get-rebate-list'),

  // Credit cards
  postTa_CardProduct: endpoint<{ list: CreditCard[] }>('/qn-card/api/order/product-list'),
  postTa_CardProductDetail: endpoint('/qn-card/api/order/product'),
  postTa_CardProductCommission: endpoint<{ commission: CreditCardRebate[], user_level: string }>('/qn-card/api/order/get-commission'),
  postTa_CardOrderApply: endpoint('/qn-card/api/order/apply'),
  postTa_CardOrderList: endpoint('/qn-card/api/order/order-list'),

  // Duomai
  postTa_dmIndex: endpoint('/qn-duo-mai/api/default/index'),
  postTa_dmGetLink: endpoint('/qn-duo-mai/api/default/get-link'),

  // Fuel stations
  getTa_xjStation: endpoint('/qn-didi-oil/api/station/get-station'),
  getTa_xjGetUrl: endpoint('/qn-didi-oil/api/station/get-url'),
  getTa_xjGetPoint: endpoint('/qn-didi-oil/api/station/point'),
  getTa_xjOrderList: endpoint('/qn-didi-oil/api/order/order-list'),

  // Meituan deals
  getTa_mtActivityV2: endpoint('/qn-meituan-life/api/shop/get-meituan-activity-v2'),
  getTa_mtShopsV2: endpoint<{ goods?: MeituanDeal[], has_next?: boolean, custom_credit?: Figure }>('/qn-meituan-life/api/shop/get-goods-v2'),
  getTa_mtPointPrice: endpoint<{ coupon_price: Figure, point_price: Figure }>('/qn-meituan-life/api/shop/get-point-price'),
  getTa_mtConsumePrice: endpoint('/qn-meituan-life/api/shop/consume-point'),
  getTa_mtGoodsLink: endpoint<AppLink>('/qn-meituan-life/api/shop/get-active-link'),
  getTa_mtGoodsAcLink: endpoint<string>('/qn-meituan-life/api/shop/get-static-active-link'),
  getTa_mtOrderList: endpoint('/qn-meituan-life/api/shop/get-order-list'),
  getTa_mtRebateList: endpoint('/qn-meituan-life/api/shop/get-rebate-list'),
  getTa_mtShopsSetail: endpoint('/qn-meituan-life/api/shop/get-shop-detail'),

  // Antplanet recharge
  postTa_myxqOrderList: endpoint('/qn-myxq/api/recharge/order-list'),
  postTa_myxqTeamList: endpoint('/qn-myxq/api/recharge/team-order-list'),

  // Jutuike
  postTa_jtkOrderList: endpoint('/qn-jutuike/api/order/order-list'),
  postTa_jtkTeamList: endpoint('/qn-jutuike/api/order/get-rebate-list'),

  // Errands
  getTa_getArea: endpoint('/qn-union-task/api/worker-apply/get-area'),
  postTa_utWorkerApply: endpoint('/qn-union-task/api/worker-apply/worker-apply'),
  getTa_utGetApply: endpoint('/qn-union-task/api/worker-apply/get-apply-detail'),
  getTa_utTaskTypes: endpoint('/qn-union-task/api/task-type/task-types'),
  getTa_utTaskTypesDe: endpoint('/qn-union-task/api/task-type/get-task-type'),
  getTa_utTaskDefaultTypes: endpoint('/qn-union-task/api/task-type/get-default-type'),
  getTa_utTaskDefaultTypesDe: endpoint('/qn-union-task/api/task-type/task-item-type'),
  getTa_utWorkerTasks: endpoint('/qn-union-task/api/task-order/worker-tasks'),
  getTa_utWorkerDetail: endpoint('/qn-union-task/api/task-order/worker-task-detail'),
  getTa_utPlaceOrder: endpoint('/qn-union-task/api/task-order/place-order'),
  getTa_utOrders: endpoint('/qn-union-task/api/task-order/orders'),
  postTa_utCancelOrder: endpoint('/qn-union-task/api/task-order/cancel-order'),
  postTa_utComCancelOrder: endpoint('/qn-union-task/api/task-order/complete-cancel-order'),
  getTa_utRebateList: endpoint('/qn-union-task/api/task-order/get-rebate-list'),
  getTa_utopenProperty: endpoint('/qn-union-task/api/task-type/open-property'),
  postTa_utApplyOrder: endpoint('/qn-union-task/api/task-order/apply-order'),
  getTa_utSubmitInfo: endpoint('/qn-union-task/api/task-order/get-submit-info'),
  postTa_utUsePoint: endpoint('/qn-union-task/api/task-order/use-point'),
  postTa_utHandlePay: endpoint('/qn-union-task/api/task-order/handle-pay'),
  postTa_utCompleteOrder: endpoint('/qn-union-task/api/task-order/complete-order'),
  postTa_utTaskVoucher: endpoint('/qn-union-task/api/task-order/task-voucher'),
  postTa_utConfirmOrder: endpoint('/qn-union-task/api/task-order/confirm-order'),
  postTa_utAddPrice: endpoint('/qn-union-task/api/task-order/add-price'),
  postTa_utAddPricePay: endpoint('/qn-union-task/api/task-order/add-price-pay'),

  // Douyin likes and follows
  getTa_tiConfig: endpoint('/qn-douyin-task/api/task/config'),
  getTa_tiUserInfo: endpoint('/qn-douyin-task/api/user/info'),
  postTa_tiGainData: endpoint('/qn-douyin-task/api/user/gain-data'),
  postTa_tiBind: endpoint('/qn-douyin-task/api/user/bind'),
  postTa_tiUnBind: endpoint('/qn-douyin-task/api/user/unbind'),
  getTa_tiList: endpoint('/qn-douyin-task/api/task/list'),
  getTa_tiRebateStatistics: endpoint('/qn-douyin-task/api/task/rebate-statistics'),
  getTa_tiTeamList: endpoint('/qn-douyin-task/api/task/team-order-list'),
  postTa_tiGain: endpoint('/qn-douyin-task/api/task/gain'),
  postTa_tiSubmit: endpoint('/qn-douyin-task/api/task/submit'),
  getTa_tiUserList: endpoint('/qn-douyin-task/api/user/list'),

  // Business cards
  getWc_getProtocols: endpoint('/qn-wechat-card/api/config/get-protocol'),
  getWc_reportList: endpoint('/qn-wechat-card/api/report-qr/report-list'),
  getWc_goodsList: endpoint('/qn-wechat-card/api/goods/goods-list'),
  postWc_buyCard: endpoint('/qn-wechat-card/api/order/buy-card'),
  postWc_handlePay: endpoint('/qn-wechat-card/api/order/handle-pay'),
  getWc_getBase: endpoint('/qn-wechat-card/api/config/get-base'),
  getWc_orderList: endpoint('/qn-wechat-card/api/order/order-list'),
  postWc_changeQrcode: endpoint('/qn-wechat-card/api/order/change-qrcode'),
  postWc_changeStatus: endpoint('/qn-wechat-card/api/order/change-status'),
  getWc_addListOrder: endpoint('/qn-wechat-card/api/task/add-list-by-order'),
  postWc_feedBack: endpoint('/qn-wechat-card/api/task/feed-back'),
  getWc_myAddList: endpoint('/qn-wechat-card/api/task/my-add-list'),
  getWc_bobao: endpoint('/qn-wechat-card/api/sq-post/bobao'),
  postWc_post: endpoint('/qn-wechat-card/api/sq-post/post'),
  getWc_myPosts: endpoint('/qn-wechat-card/api/sq-post/my-posts'),
  getWc_postList: endpoint('/qn-wechat-card/api/sq-post/post-list'),

  // Short dramas
  postMv_finishAd: endpoint('/qn-mini-video/api/user-ad/finish-ad'),
  getMv_adList: endpoint('/qn-mini-video/api/user-ad/ad-list'),
  getMv_getConfig: endpoint<DramaConfig>('/qn-mini-video/api/config/get-config'),
  postRed_listofad: endpoint('/qn-mini-video/api/user-ad/ad-list'),

  // Red-envelope group and treasure box
  getRed_envelope: endpoint('/qn-group-red/api/user-ad/check-ad'),
  postRad_adIsOver: endpoint('/qn-group-red/api/user-ad/finish-ad'),
  postRed_chat: endpoint('/qn-group-red/api/user-ad/get-msg'),
  getGroupConfig: endpoint('/qn-group-red/api/config/get-config'),
  getTreasureBoxUpdate: endpoint('/qn-group-red/api/user-ad/check-box'),
  postBoxfinish: endpoint('/qn-group-red/api/user-ad/box-finish-ad'),

  // Ele.me
  getTa_elmActivity: endpoint('/qn-eleme/api/activity/get-activity-list'),
  getTa_elmCats: endpoint('/qn-eleme/api/activity/get-cats'),
  getTa_elmMerchantList: endpoint('/qn-eleme/api/activity/merchant-list'),
  getTa_elmMerchantDetail: endpoint('/qn-eleme/api/activity/merchant-detail'),

  // Partner activities
  getTa_getThirdActivity: endpoint('/qn-tbk-activity/api/activity/get-third-activity'),
}

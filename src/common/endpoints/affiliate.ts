import type { DesignerLink } from '../records'
import { endpoint } from './endpoint'

/** Amounts come as numbers or as texts. */
type Figure = number | string

/** A goods of an outside platform as lists show it. */
export interface AffiliateGoods {
  goodsid: Figure
  title: string
  img: string
  /** The platform's sign. */
  logo: string
  /** What the coupon takes off. */
  coupon_price: Figure
  /** Vipshop's discount, in tenths of the former price. */
  discount?: Figure
  /** The buyer's rebate in commission and in points. */
  estimated_earnings: Figure
  estimated_earnings_point: Figure
  /** With the coupon taken off. */
  price: Figure
  origin_price: Figure
  /** Pieces sold. */
  volume: Figure
  shop?: { title: string }
}

interface AffiliatePage {
  list: AffiliateGoods[]
  /** Vipshop alone: the number of the page that follows. */
  next_page?: Figure
}

/** Shopping at outside platforms for a commission. */
export const affiliateEndpoints = {
  // Goods of every platform
  postTk_newClipboard: endpoint<{ istanchuang: number }>('/qn-tbk/api/goods/new-clipboard-search-result'),
  postTk_goodsList: endpoint<AffiliatePage>('/qn-tbk/api/goods/source'),
  postTk_goodsDetail: endpoint('/qn-tbk/api/goods/detail'),
  postTk_goodsCats: endpoint<{ cid: Figure, title: string }[]>('/qn-tbk/api/goods/cats'),
  postTk_getLink: endpoint('/qn-tbk/api/goods/get-link'),
  getTk_collectionList: endpoint('/qn-tbk/api/goods/goods-collection-list'),
  postTk_collection: endpoint('/qn-tbk/api/goods/goods-collection'),
  getTk_goodsFoot: endpoint('/qn-tbk/api/goods/goods-foot'),

  // Taobao
  postTk_tbList: endpoint<AffiliatePage>('/qn-tbk/api/tb/list'),
  postTk_appSdkBack: endpoint('/qn-tbk/api/tb/app-sdk-back'),
  postTk_getTBAuthUrl: endpoint<string>('/qn-tbk/api/tb/auth-url'),
  postTk_getminiTBAuthUrl: endpoint('/qn-tbk/api/tb/mini-auth'),
  getTK_goodsTbShare: endpoint('/qn-tbk/api/tb/goods-share'),
  getTK_rankTBCate: endpoint('/qn-tbk/api/tb/rank-cates'),
  getTK_rankTB: endpoint('/qn-tbk/api/tb/rank'),

  // JD
  postTk_jdList: endpoint<AffiliatePage>('/qn-tbk/api/jd/list'),
  getTK_goodsJdShare: endpoint('/qn-tbk/api/jd/goods-share'),
  getTK_rankJDCate: endpoint('/qn-tbk/api/jd/rank-cates'),
  getTK_rankJD: endpoint('/qn-tbk/api/jd/rank'),

  // Pinduoduo
  postTk_pddList: endpoint<AffiliatePage>('/qn-tbk/api/pdd/list'),
  postTk_getActivityisOuth: endpoint<{ oauthurl: string }>('/qn-tbk/api/pdd/is-oauth'),
  getTK_goodsPddShare: endpoint('/qn-tbk/api/pdd/goods-share'),
  getTK_rankPDDCate: endpoint('/qn-tbk/api/pdd/rank-cates'),
  getTK_rankPDD: endpoint('/qn-tbk/api/pdd/rank'),

  // Vipshop
  postTk_wphList: endpoint<AffiliatePage>('/qn-tbk/api/wph/list-v2'),
  getTK_goodsWphShare: endpoint('/qn-tbk/api/wph/goods-share'),

  // Suning
  postTk_suningList: endpoint('/qn-tbk/api/suning/list'),
  postTk_getSuningLink: endpoint('/qn-tbk/api/suning/get-link'),
  getTK_goodsSuningShare: endpoint('/qn-tbk/api/suning/goods-share'),
  getTK_rankSNCate: endpoint('/qn-tbk/api/suning/rank-cates'),
  getTK_rankSN: endpoint('/qn-tbk/api/suning/rank'),

  // Settings, materials and link conversion
  postTK_tipBatchConfig: endpoint('/qn-tbk/api/config/batch-get-config'),
  getTK_rankConfig: endpoint('/qn-tbk/api/config/get-cps-point-config'),
  getTK_msList: endpoint('/qn-tbk/api/material/get-materials'),
  postTK_convertLink: endpoint('/qn-tbk/api/convert/get-goods-links'),

  // Activities and rebates
  postTk_desCpsPoint: endpoint('/qn-tbk-activity/api/cps-point/des-cps-point'),
  postTk_customRebateChoice: endpoint('/qn-tbk-activity/api/cps-user-choose/custom-rebate-choice'),
  getTk_middleActivity: endpoint('/qn-tbk-activity/api/activity/get-middle-activity'),
  postTk_mpThirdActivityLink: endpoint('/qn-tbk-activity/api/activity/mp-third-activity-link'),
  postTk_h5ThirdActivityLink: endpoint('/qn-tbk-activity/api/activity/h5-third-activity-link'),
  postTk_thirdActivityLink: endpoint<DesignerLink | null>('/qn-tbk-activity/api/activity/third-activity-link'),
  postTk_getActivityLink: endpoint<{ url: string, link?: { open_app?: string } }>('/qn-tbk-activity/api/activity/activity-link'),

  // Douyin
  getTk_tiktok: endpoint('/qn-tiktok/api/haodanku/goods-collection-list'),
  postTk_tiktok: endpoint('/qn-tiktok/api/haodanku/goods-collection'),
  getTik_getAcList: endpoint('/qn-tiktok/api/activity/list'),
  getTik_getConf: endpoint('/qn-tiktok/api/tk-config/get-conf'),
  getTik_itemList: endpoint('/qn-tiktok/api/haodanku/item-list'),
  getTik_detail: endpoint('/qn-tiktok/api/haodanku/detail'),
  postTik_dyitemLink: endpoint('/qn-tiktok/api/haodanku/dyitem-link'),
  getTik_categoryList: endpoint('/qn-tiktok/api/haodanku/category-list'),
  getTik_rankitemList: endpoint('/qn-tiktok/api/haodanku/rankitem-list'),
  getTik_dxitemList: endpoint('/qn-tiktok/api/haodanku/dxitem-list'),
  postTik_activityLink: endpoint('/qn-tiktok/api/activity/activity-link'),
  getTik_liveList: endpoint('/qn-tiktok/api/haodanku/live-list'),
  getTik_liveItems: endpoint('/qn-tiktok/api/haodanku/live-items'),
  postTik_dyliveLink: endpoint('/qn-tiktok/api/haodanku/dylive-link'),
  getTK_goodsTkShare: endpoint('/qn-tiktok/api/haodanku/goods-share'),

  // Kuaishou
  getTk_Kwai: endpoint('/qn-kuaishou/api/kuaishou/goods-collection-list'),
  postTk_Kwai: endpoint('/qn-kuaishou/api/kuaishou/goods-collection'),
  getTk_getChanelss: endpoint('/qn-kuaishou/api/kuaishou/get-chanels'),
  getTk_kwaiGoodsList: endpoint('/qn-kuaishou/api/kuaishou/goods-list'),
  getTk_kwaiGoodsDetail: endpoint('/qn-kuaishou/api/kuaishou/goods-details'),
  getTk_kwaiNewGoodsDetail: endpoint('/qn-kuaishou/api/kuaishou/goods-details-v2'),
  getTk_kwaiLink: endpoint('/qn-kuaishou/api/kuaishou/get-active-link'),
  getTK_goodsKsShare: endpoint('/qn-kuaishou/api/kuaishou/goods-share'),

  // Free orders
  getTK_freeActivity: endpoint('/qn-tbk-free-order/api/free-activity/h5-activity'),
  getTK_freeLink: endpoint('/qn-tbk-free-order/api/free-activity/get-link'),

  // Tip-offs
  postTK_getConfig: endpoint('/qn-tbk-tip-off/api/tip/get-config'),
  getTK_tipList: endpoint('/qn-tbk-tip-off/api/tip/list'),
  postTK_tipGetLink: endpoint('/qn-tbk-tip-off/api/tip/get-link'),

  // Promotion feed
  getTK_feedCategory: endpoint('/qn-feed-moment/api/index/category'),
  postTK_feedList: endpoint('/qn-feed-moment/api/index/list'),
  postTK_feedUrl: endpoint('/qn-feed-moment/api/index/change-url'),

  // Orders
  postTk_getScreen: endpoint('/order/order/get-screen'),
  postTk_orderList: endpoint('/order/order/order-list'),
}

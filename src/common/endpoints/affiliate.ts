import type { DesignerLink, Figure, Time } from '../records'
import type { ActivityDesign } from './deals'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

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

/** What a goods brings its buyer, in commission and in points, and what of it the operator shows. */
export interface RebateFigures {
  /** 1: the buyer chooses one of the two credits; 0: he gets both. */
  custom_credit?: Code
  estimated_earnings?: Figure
  estimated_earnings_point?: Figure
  /** For buying it oneself, what the platform adds, and the most that a member can get. */
  zg_commission_money?: Figure
  zg_commission_point?: Figure
  bt_commission_money?: Figure
  bt_commission_point?: Figure
  max_zg_commission_money?: Figure
  max_zg_commission_point?: Figure
  /** 1: the page shows the rebate, and its button does. */
  commission_show?: Code
  commission_button_show?: Code
  /** Not 0: the goods can be shared, too. */
  share_status?: Code
  /** 1: a higher level would bring him more. */
  user_upgrade_status?: Code
  is_collect?: Code
}

/** A goods of Taobao, JD, Pinduoduo, Vipshop or Suning with all that its page shows. */
export interface AffiliateDetail extends RebateFigures {
  title: string
  description?: string
  small_images?: string[]
  detail_images?: string[]
  volume?: Figure
  origin_price?: Figure
  /** With the coupon taken off, and the coupon; Suning calls them by the names below. */
  price?: Figure
  coupon_price?: Figure
  coupon_start_at?: Time
  coupon_end_at?: Time
  img?: string
  discount?: Figure
  shop?: { title?: string, logo?: string }
  shopinfo?: { name: string, value: Figure }[]
  /** Empty: Taobao doesn't know the user yet. */
  relation_id?: Figure
  /** 1: the coupon costs points; `cps_point_rate` of them for each yuan. */
  cps_point_status?: Code
  cps_point_rate?: Figure
  // Suning
  thumb?: string
  coupon_money?: Figure
  product_url?: string
}

export interface KuaishouDetail extends RebateFigures {
  goodsId: Figure
  goodsTitle: string
  goodsImageUrl: string
  goodsGalleryUrls: string[]
  itemDescUrls: string[]
  /** In fen. */
  goodsPrice: Figure
  salesTip: Figure
  mallFullName: string
}

export interface DouyinDetail extends RebateFigures {
  product_id: Figure
  product_title: string
  item_pic: string
  imgs: string[]
  shop_name: string
  price: Figure
  sales: Figure
  detail_url: string
}

/** A goods of Douyin's lists. */
export interface DouyinRow {
  product_id: Figure
  product_title: string
  item_pic: string
  price: Figure
  sales: Figure
  /** The rebate in commission and in points. */
  dymoney?: Figure
  dyjf?: Figure
}

/** A goods that was recognised in what the user has copied. */
export interface CopiedGoods extends AffiliateGoods {
  /** The partner's number: 1 Taobao, 2 JD, 3 Pinduoduo, 4 Vipshop, 5 Suning, 7 Kuaishou, 8 Douyin. */
  type: Code
  shop?: { title: string, logo?: string }
  /** Douyin: the goods' address. */
  coupon_url?: string
}

/** What is sent on about a goods: pictures, and lines by their name. */
export interface ShareConfig {
  goods_image: string[] | string
  shareConfigArr?: ShareLine[]
  share_config?: ShareLine[]
}

export interface ShareLine {
  name: string
  title: string
  value: string
  /** Set: it is offered as a line of the text. */
  status?: Code
}

export interface ConvertedLinks {
  totalNumber: Figure
  successNumber: Figure
  failedNumber: Figure
  /** The text with the user's own links. */
  content: string
  list: (AffiliateGoods & { type: Code })[]
}

/** An activity of a partner, on a page that the operator has designed. */
export interface PartnerActivity extends ActivityDesign {
  name: string
  /** The partner's number: 1 Taobao, 2 JD, 3 Pinduoduo, 4 Vipshop, 5 Suning, 7 Kuaishou, 8 Douyin. */
  type: Code
  share_text: string
}

/** The user's own link; Taobao gives a password besides. */
export interface ShortLink {
  short_url?: string
  tbk_pwd?: string
  ios_tbk_pwd?: string
}

/** The user's own way into an activity: as a link, and for Meituan and Ele.me as one into their app. */
export type OwnAppLink = DesignerLink & { deep_link?: string }

/** The same in a browser; Douyin has its app's link, a password, and an address to be sent on. */
export interface OwnWebLink {
  url?: string
  deeplink?: string
  share_command?: string
  zlink?: string
}

interface AffiliatePage {
  list: AffiliateGoods[]
  /** Vipshop alone: the number of the page that follows. */
  next_page?: Figure
}

/**
 * Shopping at outside platforms for a commission. Where one has to know the user before it gives him a link, the refusal says so:
 * `"code": 500` with `errCode` "TBK10007" for Taobao, "TBK30007" for Pinduoduo.
 */
export const affiliateEndpoints = {
  // Goods of every platform
  /**
   * Code 200 with `goods_detail`: the text names a goods. Code 50021: Taobao has to know the user first. Code 0 with `istanchuang` 1: it
   * can be searched for. `istanchuang` 0: only the home offers it.
   */
  postTk_newClipboard: endpoint<{ istanchuang?: Figure, goods_detail?: CopiedGoods } | null>(
    'OWN /qn-tbk/api/goods/new-clipboard-search-result',
  ),
  postTk_goodsList: endpoint<AffiliatePage>('/qn-tbk/api/goods/source'),
  postTk_goodsDetail: endpoint<AffiliateDetail>('ASK /qn-tbk/api/goods/detail'),
  postTk_goodsCats: endpoint<{ cid: Figure, title: string }[]>('/qn-tbk/api/goods/cats'),
  postTk_getLink: endpoint<ShortLink>('/qn-tbk/api/goods/get-link'),
  postTk_collection: endpoint('/qn-tbk/api/goods/goods-collection'),

  // Taobao
  postTk_tbList: endpoint<AffiliatePage>('/qn-tbk/api/tb/list'),
  postTk_appSdkBack: endpoint('/qn-tbk/api/tb/app-sdk-back'),
  postTk_getTBAuthUrl: endpoint<string>('/qn-tbk/api/tb/auth-url'),
  postTk_getminiTBAuthUrl: endpoint('/qn-tbk/api/tb/mini-auth'),
  getTK_goodsTbShare: endpoint<ShareConfig>('ASK /qn-tbk/api/tb/goods-share'),

  // JD
  postTk_jdList: endpoint<AffiliatePage>('/qn-tbk/api/jd/list'),
  getTK_goodsJdShare: endpoint<ShareConfig>('ASK /qn-tbk/api/jd/goods-share'),

  // Pinduoduo
  postTk_pddList: endpoint<AffiliatePage>('/qn-tbk/api/pdd/list'),
  postTk_getActivityisOuth: endpoint<{ oauthurl: string }>('/qn-tbk/api/pdd/is-oauth'),
  getTK_goodsPddShare: endpoint<ShareConfig>('ASK /qn-tbk/api/pdd/goods-share'),

  // Vipshop
  postTk_wphList: endpoint<AffiliatePage>('/qn-tbk/api/wph/list-v2'),
  getTK_goodsWphShare: endpoint<ShareConfig>('ASK /qn-tbk/api/wph/goods-share'),

  // Suning
  postTk_getSuningLink: endpoint<{ shortLink?: string }>('/qn-tbk/api/suning/get-link'),
  getTK_goodsSuningShare: endpoint<ShareConfig>('ASK /qn-tbk/api/suning/goods-share'),

  // Settings, materials and link conversion
  postTK_convertLink: endpoint<ConvertedLinks>('/qn-tbk/api/convert/get-goods-links'),

  // Activities and rebates
  postTk_desCpsPoint: endpoint('/qn-tbk-activity/api/cps-point/des-cps-point'),
  postTk_customRebateChoice: endpoint('/qn-tbk-activity/api/cps-user-choose/custom-rebate-choice'),
  getTk_middleActivity: endpoint<{ pageInfo: PartnerActivity, link?: ShortLink | null }>(
    'ASK /qn-tbk-activity/api/activity/get-middle-activity',
  ),
  postTk_mpThirdActivityLink: endpoint('/qn-tbk-activity/api/activity/mp-third-activity-link'),
  postTk_h5ThirdActivityLink: endpoint<OwnWebLink | null>('/qn-tbk-activity/api/activity/h5-third-activity-link'),
  /** Duomai's `url` may be a text, which is shown. */
  postTk_thirdActivityLink: endpoint<OwnAppLink | null>('ASK /qn-tbk-activity/api/activity/third-activity-link'),
  /** `open_app`: "taobao", "jd", "pdd" or "wph". */
  postTk_getActivityLink: endpoint<{ url: string, link?: { open_app?: string } }>('/qn-tbk-activity/api/activity/activity-link'),

  // Douyin
  postTk_tiktok: endpoint('/qn-tiktok/api/haodanku/goods-collection'),
  getTik_getAcList: endpoint<{ list: { id: Figure, name: string, carousel_image?: string, top_image?: string }[] }>(
    '/qn-tiktok/api/activity/list',
  ),
  /** 0: the operator has no contract for Douyin's goods, and their page stays closed. */
  getTik_getConf: endpoint<{ type: Code }>('/qn-tiktok/api/tk-config/get-conf'),
  getTik_detail: endpoint<DouyinDetail[]>('/qn-tiktok/api/haodanku/detail'),
  postTik_dyitemLink: endpoint<{ dy_deeplink?: string, dy_password?: string, share_link?: string }>('/qn-tiktok/api/haodanku/dyitem-link'),
  postTik_activityLink: endpoint<OwnWebLink | null>('/qn-tiktok/api/activity/activity-link'),
  getTK_goodsTkShare: endpoint<ShareConfig>('ASK /qn-tiktok/api/haodanku/goods-share'),

  // Kuaishou
  postTk_Kwai: endpoint('/qn-kuaishou/api/kuaishou/goods-collection'),
  getTk_kwaiGoodsDetail: endpoint('/qn-kuaishou/api/kuaishou/goods-details'),
  getTk_kwaiNewGoodsDetail: endpoint<KuaishouDetail>('/qn-kuaishou/api/kuaishou/goods-details-v2'),
  getTk_kwaiLink: endpoint<{ kwaiUrl?: string, linkUrl?: string, commandContent?: string }>('/qn-kuaishou/api/kuaishou/get-active-link'),
  getTK_goodsKsShare: endpoint<ShareConfig>('ASK /qn-kuaishou/api/kuaishou/goods-share'),
}

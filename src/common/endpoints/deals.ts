import type { Figure } from '../records'
import { endpoint } from './endpoint'
import type {
  CouponOrder,
  CouponTeamOrder,
  FuelOrder,
  MeituanOrder,
  MeituanTeamOrder,
  RechargeOrder,
  RechargeTeamOrder,
} from './partnerOrders'
import type { Code } from '../tidy'

/** What the server gives to open an activity: the app's own link, and a web address. */
export interface AppLink {
  deep_link?: string
  url?: string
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
  point_switch: Code
}

/** An activity of Meituan's or Ele.me's, for the banners above their offers. */
export interface OfferBanner {
  id: Figure
  activity_name?: string
  name?: string
  carousel_image?: string
  top_image?: string
}

/** A shop that delivers by Ele.me. */
export interface ElemeShop {
  shop_id: Figure
  shop_logo: string
  title: string
  indistinct_monthly_sales: string
  zg_commission_money: Figure
  zg_commission_point: Figure
}

/** The user's own way into a shop. */
export interface ElemeLink {
  /** The poster as it is shown, and as it is saved. */
  link?: { picture?: string }
  picture: string
  /** In the takeout platform's mini program. */
  wx_path: string
}

/** What an operator has designed for an activity of a partner. */
export interface ActivityDesign {
  title?: string
  background_color?: string
  top_image?: string
  button_status?: Code
  /** 'fixed': on the top picture; 'relative': so many px below the navigation bar. */
  button_top_control?: string
  button_top_distance?: Figure
  /** 'color' or 'image'. */
  button_background_use?: string
  button_text?: string
  button_background_color?: string
  button_font_color?: string
  button_background_image?: string
  share_text?: string
  /** Likewise. */
  copy_button_background_use?: string
  copy_button_background_color?: string
  copy_button_font_color?: string
  copy_button_background_image?: string
  /** 1: a share of the amount, 2: a fixed amount, 3: both. */
  commission_type?: Code
  /** The fixed amount, then the lowest and the highest share in per cent. */
  commission_rate_money?: Figure[]
  commission_rate_point?: Figure[]
  activity_id?: Figure
}

export interface FuelStation {
  storeId: Figure
  storeName: string
  storeLogo: string
  storePrice: Figure
  cityPrice: Figure
  address: string
  /** In km. */
  distance: Figure
  huiLabels: string
  lat: Figure
  lon: Figure
  /** The fuel, as its page wants it back: "92#". */
  itemName: string
}

/** A merchant of the coupon board. */
export interface BoardMerchant {
  id: Figure
  diy_logo?: string
  ads_logo?: string
  diy_name: string
  diy_subtitle?: string
}

export interface MerchantBoard {
  title: string
  background_color: string
  /** 1: shown. */
  show_banner_status: Code
  banners: string[]
  /** 1: their names are shown. */
  show_category_status: Code
  /** 0: logos are round. */
  logo_corner: Figure
  categories: { id: Figure, name: string, shops: BoardMerchant[] }[]
}

/** Deals and activities of other platforms that pay a commission: restaurants, fuel, shops. */
export const dealsEndpoints = {
  // Duomai
  postTa_dmIndex: endpoint<MerchantBoard>('/qn-duo-mai/api/default/index'),
  postTa_dmGetLink: endpoint<{ url: string }>('/qn-duo-mai/api/default/get-link'),

  // Fuel stations
  getTa_xjStation: endpoint<FuelStation[]>('/qn-didi-oil/api/station/get-station'),
  getTa_xjGetUrl: endpoint<{ link: string }>('/qn-didi-oil/api/station/get-url'),
  /** `point_switch` 1: fuel costs points, of which the user is told. */
  getTa_xjGetPoint: endpoint<{ point_switch?: Code } | [] | null>('/qn-didi-oil/api/station/point'),
  getTa_xjOrderList: endpoint<{ list: FuelOrder[] }>('POST /qn-didi-oil/api/order/order-list'),

  // Meituan deals
  getTa_mtActivityV2: endpoint<OfferBanner[]>('/qn-meituan-life/api/shop/get-meituan-activity-v2'),
  /** `custom_credit` 1: the user chooses between commission and points. */
  getTa_mtShopsV2: endpoint<{ goods: MeituanDeal[], has_next?: boolean, custom_credit?: Code }>(
    'POST /qn-meituan-life/api/shop/get-goods-v2',
  ),
  getTa_mtPointPrice: endpoint<{ coupon_price: Figure, point_price: Figure }>('POST /qn-meituan-life/api/shop/get-point-price'),
  getTa_mtConsumePrice: endpoint('POST /qn-meituan-life/api/shop/consume-point'),
  getTa_mtGoodsLink: endpoint<AppLink>('POST /qn-meituan-life/api/shop/get-active-link'),
  getTa_mtGoodsAcLink: endpoint<string>('POST /qn-meituan-life/api/shop/get-static-active-link'),
  getTa_mtOrderList: endpoint<MeituanOrder[]>('POST /qn-meituan-life/api/shop/get-order-list'),
  getTa_mtRebateList: endpoint<{ list: MeituanTeamOrder[] }>('POST /qn-meituan-life/api/shop/get-rebate-list'),
  getTa_mtShopsSetail: endpoint('/qn-meituan-life/api/shop/get-shop-detail'),

  // Antplanet recharge
  postTa_myxqOrderList: endpoint<{ list: RechargeOrder[] }>('/qn-myxq/api/recharge/order-list'),
  postTa_myxqTeamList: endpoint<{ list: RechargeTeamOrder[] }>('/qn-myxq/api/recharge/team-order-list'),

  // Jutuike
  postTa_jtkOrderList: endpoint<{ orders: CouponOrder[] }>('/qn-jutuike/api/order/order-list'),
  postTa_jtkTeamList: endpoint<{ list: CouponTeamOrder[] }>('/qn-jutuike/api/order/get-rebate-list'),

  // Ele.me
  getTa_elmActivity: endpoint<{ list: OfferBanner[] }>('/qn-eleme/api/activity/get-activity-list'),
  getTa_elmCats: endpoint<{ cat_id: Figure, cat_name: string, cat_logo: string }[]>('/qn-eleme/api/activity/get-cats'),
  /** Likewise; `session_id` asks for what follows. */
  getTa_elmMerchantList: endpoint<{ lists: ElemeShop[], session_id?: string, custom_credit?: Code }>(
    '/qn-eleme/api/activity/merchant-list',
  ),
  getTa_elmMerchantDetail: endpoint<ElemeLink>('/qn-eleme/api/activity/merchant-detail'),

  // Partner activities
  getTa_getThirdActivity: endpoint<{ pageInfo?: ActivityDesign }>('ASK /qn-tbk-activity/api/activity/get-third-activity'),
}

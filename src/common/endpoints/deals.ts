import type { AppLink } from '../openers'
import { endpoint } from './endpoint'

/** Amounts come as numbers or as texts. */
type Figure = number | string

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

/** Deals and activities of other platforms that pay a commission: restaurants, fuel, shops. */
export const dealsEndpoints = {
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

  // Ele.me
  getTa_elmActivity: endpoint('/qn-eleme/api/activity/get-activity-list'),
  getTa_elmCats: endpoint('/qn-eleme/api/activity/get-cats'),
  getTa_elmMerchantList: endpoint('/qn-eleme/api/activity/merchant-list'),
  getTa_elmMerchantDetail: endpoint('/qn-eleme/api/activity/merchant-detail'),

  // Partner activities
  getTa_getThirdActivity: endpoint('/qn-tbk-activity/api/activity/get-third-activity'),
}

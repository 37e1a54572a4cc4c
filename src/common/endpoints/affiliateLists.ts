import type { Figure } from '../records'
import type { DouyinRow, RebateFigures } from './affiliate'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** What the buyer gets back, in commission and in points. */
export type Rebate = Pick<RebateFigures, 'estimated_earnings' | 'estimated_earnings_point'>

export interface PartnerCategory {
  category_id: Figure
  category_name: string
}

export interface SuningGoods extends Rebate {
  goodsid: Figure
  thumb: string
  logo?: string
  title: string
  coupon_money?: Figure
  /** With the coupon taken off. */
  coupon_price: Figure
  volume: Figure
}

export interface KuaishouGoods extends Rebate {
  goodsId: Figure
  goodsImageUrl: string
  goodsTitle: string
  mallFullName: string
  /** In fen. */
  goodsPrice: Figure
  salesTip: Figure
}

/** A Douyin goods that was searched for. */
export interface DouyinFound extends DouyinRow {
  shop_name?: string
}

/** A Douyin goods in a ranking, where most things have other names. */
export interface DouyinRanked extends Pick<DouyinRow, 'product_id' | 'dymoney' | 'dyjf'> {
  itempic: string
  itemtitle: string
  itemprice?: Figure
  itemendprice?: Figure
  itemsale?: Figure
  sales?: Figure
}

export interface DouyinCategory {
  cat_id: Figure
  cat_name: string
}

export interface DouyinLiveRoom {
  buyin_id: Figure
  author_name: string
  author_pic: string
  product_category: string[]
  /** The usual turnover of one broadcast. */
  average_gmv: Figure
  average_commission_rate: Figure
  fans_num: Figure
}

/** A goods that the user has kept or seen. The two lists call some things by different names. */
export interface KeptGoods extends Rebate {
  id: Figure
  /** The partner's word: "taobao", "jd", "pdd", "wph", "suning", "kuaishou" or "tiktok". */
  type: string
  goods_image: string
  merchant_name?: string
  sale_num: Figure
  goods_id?: Figure
  goods_title?: string
  goods_price?: Figure
  goodsid?: Figure
  goods_name?: string
  price?: Figure
}

export interface RankedGoods {
  id: Figure
  /** The partner's word, as in `getTK_rankConfig`. */
  platform: string
  productId: Figure
  mainImage: string
  title: string
  couponAmount: Figure
  commissionInfo?: Rebate
  actualPrice: Figure
  twoHoursSales?: Figure
  dailySales?: Figure
}

export interface FreeGoods {
  goodsid: Figure
  img: string
  title: string
  /** 4: it has no coupon. */
  type: Code
  coupon_price: Figure
  subsidy: Figure
  /** For newcomers. */
  price: Figure
  origin_price: Figure
  /** 0: Taobao doesn't know the user yet. */
  is_oauth: Code
}

export interface FreeActivity {
  title: string
  background_color: string
  top_image: string
  /** For who may take no more. */
  ineligible_notice?: string
  rule?: string
}

export interface TipCategory {
  cid: Figure
  title: string
  /** 1: it is shown. */
  status: Code
}

/** A text about deals, line by line, with the goods that a line speaks of. */
export interface TipOff {
  /** The partner's number: 1 Taobao, 2 JD. */
  type: Code
  play_rules?: string
  created_at: string
  /** Each line has the goods that stands at its place. */
  msg_text: (string | null)[]
  goodsid: (Figure | null)[]
  image: string[]
}

/** A goods with a text and pictures to promote it with. */
export interface PromotionMaterial {
  /** The partner's word: "taobao", "jd", "pdd", "wph", "dy". */
  shoptype: string
  add_time: string
  dummy_click_statistics: Figure
  copy_content: string
  title: string
  itempic: string[]
  itemendprice: Figure
  couponmoney?: Figure
  commission_info?: Rebate
  itemid: Figure
  itemurl?: string
}

export interface FeedCategory {
  id: Figure
  name: string
  roll_content: { image: string }[]
  subs: FeedCategory[]
}

export interface FeedPicture {
  url: string
  price?: Figure
  goods_id?: Figure
  /** 99 the operator's own mall, else the partner's number, as in `PartnerOrder`. */
  source_type?: Figure
  /** 1: there is no goods behind it. */
  type?: Code
}

export interface FeedPost {
  /** 1 pictures, 2 one goods, 3 pictures of several goods. */
  type: Code
  release: { avatar: string, name: string, time: string }
  copywriting?: { text?: string }
  /** 1: there is one. */
  video?: { status: Code, url: string, image: string }
  images: FeedPicture[]
  goods?: {
    image: string
    logo: string
    name: string
    coupons: Figure
    commission: Figure
    discount_price: Figure
    goods_id: Figure
    source: Figure
  }
  comment?: { content?: string }
}

/** An order at a partner, with what the user gets back for it. */
export interface PartnerOrder extends Rebate {
  order_no: string
  /** The partner's number: 1 Taobao, 2 JD, 3 Pinduoduo, 4 Vipshop, 5 Suning, 7 Kuaishou, 8 Douyin. */
  type: Code
  goods_id: Figure
  goods_title: string
  goods_image: string
  pay_price: Figure
  created_at: string
  /** 1 paid, 2 received, 3 settled, 4 no longer valid. */
  order_status: Code
}

/** Goods of outside partners in lists: rankings, favourites, tip-offs, materials. */
export const affiliateListEndpoints = {
  // What the user has kept or seen
  getTk_collectionList: endpoint<{ list: KeptGoods[] }>('/qn-tbk/api/goods/goods-collection-list'),
  getTk_goodsFoot: endpoint<{ lists: KeptGoods[] }>('/qn-tbk/api/goods/goods-foot'),
  getTk_tiktok: endpoint<{ list: KeptGoods[] }>('/qn-tiktok/api/haodanku/goods-collection-list'),
  getTk_Kwai: endpoint<{ list: KeptGoods[] }>('/qn-kuaishou/api/kuaishou/goods-collection-list'),

  // Sales rankings
  getTK_rankConfig: endpoint<{ sale_rank_channels: ('taobao' | 'jd' | 'pdd' | 'suning')[] }>('/qn-tbk/api/config/get-cps-point-config'),
  getTK_rankTBCate: endpoint<PartnerCategory[]>('/qn-tbk/api/tb/rank-cates'),
  getTK_rankTB: endpoint<{ list: RankedGoods[] }>('/qn-tbk/api/tb/rank'),
  getTK_rankJDCate: endpoint<PartnerCategory[]>('/qn-tbk/api/jd/rank-cates'),
  getTK_rankJD: endpoint<{ list: RankedGoods[] }>('/qn-tbk/api/jd/rank'),
  getTK_rankPDDCate: endpoint<PartnerCategory[]>('/qn-tbk/api/pdd/rank-cates'),
  getTK_rankPDD: endpoint<{ list: RankedGoods[] }>('/qn-tbk/api/pdd/rank'),
  getTK_rankSNCate: endpoint<PartnerCategory[]>('/qn-tbk/api/suning/rank-cates'),
  getTK_rankSN: endpoint<{ list: RankedGoods[] }>('/qn-tbk/api/suning/rank'),

  // Goods of single partners
  postTk_suningList: endpoint<{ goodsList: SuningGoods[] }>('/qn-tbk/api/suning/list'),
  getTk_getChanelss: endpoint<{ channelId: Figure, channelName: string }[]>('/qn-kuaishou/api/kuaishou/get-chanels'),
  getTk_kwaiGoodsList: endpoint<{ itemList: KuaishouGoods[] }>('/qn-kuaishou/api/kuaishou/goods-list'),
  getTik_categoryList: endpoint<DouyinCategory[]>('/qn-tiktok/api/haodanku/category-list'),
  getTik_itemList: endpoint<DouyinFound[]>('/qn-tiktok/api/haodanku/item-list'),
  getTik_rankitemList: endpoint<DouyinRanked[]>('/qn-tiktok/api/haodanku/rankitem-list'),
  getTik_dxitemList: endpoint<DouyinRanked[]>('/qn-tiktok/api/haodanku/dxitem-list'),

  // Live rooms
  getTik_liveList: endpoint<DouyinLiveRoom[]>('/qn-tiktok/api/haodanku/live-list'),
  getTik_liveItems: endpoint<{ products: { cover: string, title: string, live_room_price: Figure }[] }>(
    '/qn-tiktok/api/haodanku/live-items',
  ),
  postTik_dyliveLink: endpoint<{ dy_deeplink?: string, dy_password?: string }>('/qn-tiktok/api/haodanku/dylive-link'),

  // Free orders
  getTK_freeActivity: endpoint<{ activity: FreeActivity, leaveTimes?: Figure, free_pid: string, goods: { list: FreeGoods[] } }>(
    '/qn-tbk-free-order/api/free-activity/h5-activity',
  ),
  getTK_freeLink: endpoint('/qn-tbk-free-order/api/free-activity/get-link'),

  // Tip-offs and materials
  postTK_tipBatchConfig: endpoint<{ xianbao: TipCategory[], material: TipCategory[] }>('/qn-tbk/api/config/batch-get-config'),
  postTK_getConfig: endpoint('/qn-tbk-tip-off/api/tip/get-config'),
  getTK_tipList: endpoint<TipOff[]>('POST /qn-tbk-tip-off/api/tip/list'),
  postTK_tipGetLink: endpoint<(string | null)[]>('/qn-tbk-tip-off/api/tip/get-link'),
  getTK_msList: endpoint<{ items: PromotionMaterial[], next_page: Figure }>('/qn-tbk/api/material/get-materials'),

  // Promotion feed
  /** `style`: so many names of categories in a row; 1: as many as fit. */
  getTK_feedCategory: endpoint<{ style: Figure, list: FeedCategory[] }>('/qn-feed-moment/api/index/category'),
  postTK_feedList: endpoint<{ list: FeedPost[] }>('GET /qn-feed-moment/api/index/list'),
  postTK_feedUrl: endpoint('GET /qn-feed-moment/api/index/change-url'),

  // Orders
  postTk_getScreen: endpoint('/order/order/get-screen'),
  postTk_orderList: endpoint<{ list: PartnerOrder[] }>('/order/order/order-list'),
}

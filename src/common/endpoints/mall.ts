import type { Figure } from '../records'
import type { GoodsRow } from './design'
import type { PayAnswer } from './endpoint'
import { chosen } from './endpoint'
import type {
  EvaluationAspect,
  GoodsFormField,
  MallCoupon,
  MallOrder,
  OrderDetail,
  OrderQuote,
  OwnEvaluation,
  Parcel,
  PlacedOrder,
  RefundRecord,
  VirtualCard,
} from './mallOrder'
import type { Code } from '../tidy'

/** One article of a goods: a combination of its specifications. */
export interface GoodsSku {
  id: number
  price: Figure
  /** What members pay. */
  level_buy_price: Figure
  line_price: Figure
  /** Points on top of the price. */
  points: Figure
  weight: Figure
  stock: number
  spec_img: string
  /** Empty for a goods that is sold in one form. */
  spec_values: { level: number, spec_name: string, spec_value: string }[]
}

export interface GoodsDetail {
  id: number
  spid: number
  /** 1 the mall's own, 2 the points mall's, 6 the travel mall's, 12 level goods, 14 and 15 the group zone's. */
  goods_type: Code
  /** 1: a plant to adopt. */
  is_renzhong_goods?: Code
  /** 1: on sale. */
  status: Code
  title: string
  secend_title?: string
  main_img: string
  banner_img: string[]
  video_url?: string
  video_img_url?: string
  video_head_img?: string
  tag: { tag_position: 'left' | 'top', tag_img: string, tag_name: string }[]
  min_price: Figure
  /** Green passes for each piece, on top of the price, where it is sold in a draw. */
  green_pass?: Figure
  /** Of a package of the group zone: what its green passes are worth, in yuan. */
  green_pass_price?: Figure
  /** Of goods that an agent sells on: his commission; `green_pass` raise it to the whole price. */
  account_price?: Figure
  /** Agent points that come with it. */
  peilu_daili_point?: Figure
  min_line_price: Figure
  /** 1: members pay `level_buy_price`. */
  open_level_buy: Figure
  level_buy_price: Figure
  /** 1: there are several SKUs. */
  is_multi_spec: Code
  sku_list: { spec_img: string }[]
  sale_num: Figure
  virtual_sale_num: Figure
  stock_num: Figure
  /** The buyer's rebate in commission and in points. */
  zg_commission_money?: Figure
  zg_commission_point?: Figure
  /** 1: points can cover `min_deduce_price`. */
  is_open_deduce?: Code
  min_deduce_price?: Figure
  /** Points of three further kinds that come with the purchase. */
  consume_point?: Figure
  product_point?: Figure
  daili_point?: Figure
  goods_tags: string[]
  /** 1: the limits count. Pieces in one purchase, and in all. */
  is_by_limit?: Code
  once_min_by_count?: Figure
  once_max_by_count?: Figure
  total_by_count?: Figure
  coupons?: { coupons_list: { txt: string }[] } | null
  ship_address?: string
  express_value?: string
  /** 1: there are parameters. */
  is_param?: Code
  param_value?: { title: string, content: string }[]
  param_form?: GoodsFormField[]
  evaluate?: { evaluate_list: { avatar: string, nickname: string, content: string }[] }
  /** HTML. */
  detail: string
  /** 1: there is a customer service. */
  service_display?: Figure
  merchant_mobile?: string
  /** 1: there is a shop to visit. */
  store_display?: Figure
  is_collect?: Code
  /** 0: can be put into the cart. */
  is_open_split?: Code
}

/** A coupon that a goods page offers. */
export interface GoodsCoupon extends Omit<MallCoupon, 'u_id' | 'coupons_no'> {
  id: number
  /** 1: received. How often, and how often it can be. */
  is_receive: number
  receive: number
  everyone_limit: number
}

export interface GoodsReview {
  avatar: string
  nickname: string
  time: string
  star_level: number
  content: string
  img_url: string[]
  reply: { logo: string, name: string, reply_content: string }[]
}

export interface FavouriteItem {
  id: number
  goods_id: number
  goods_type: Code
  main_img: string
  title: string
  /** 1: stands on top. */
  is_top: number
  min_deduce_price?: Figure
  zg_commission_money?: Figure
  zg_commission_point?: Figure
  /** How many users have it. */
  collect: Figure
  price: Figure
  min_points?: Figure
}

export interface FootprintItem {
  /** The goods'. */
  id: number
  goods_type: Code
  main_img: string
  title: string
  min_deduce_price?: Figure
  zg_commission_money?: Figure
  zg_commission_point?: Figure
  min_price: Figure
  min_points?: Figure
  min_line_price?: Figure
  is_collect: number
}

export interface FootprintGroup {
  time_interval: string
  goods_list: FootprintItem[]
}

export interface FollowedShop {
  id: number
  spid: number
  /** 1: stands on top. */
  is_top: number
  logo: string
  name: string
  /** Stocked this week. */
  new_goods_count: number
  fans: Figure
  score: Figure
}

export interface CartLine {
  id: number
  goods_id: number
  sku_id: number
  spid: number
  title: string
  main_img: string
  spec_param: { spec_name: string, spec_value: string }[] | Record<string, { spec_name: string, spec_value: string }>
  price: Figure
  level_buy_price: Figure
  /** 1: the member price counts. */
  open_level_buy: Figure
  number: number
  stock: number
  /** 0: can't be bought any more. */
  status: number
  is_select: number
}

export interface CartGroup {
  merchant_logo: string
  merchant_name: string
  goods_list: CartLine[]
}

/** The mall: goods, shops, coupons, checkout, evaluations and refunds. */
export const mallEndpoints = {
  // Goods
  postSh_goodsList: chosen<{ list: GoodsRow[] }>('/qn-shop/api/shop-goods/goods-list'),
  postSh_shopDetail: chosen<{ detail: GoodsDetail }>('/qn-shop/api/shop-goods/shop-detail'),
  getSh_goodsSku: chosen<{ list: GoodsSku[] }>('/qn-shop/api/shop-goods/goods-sku'),

  // Favourites and footprints
  postSh_userCollect: chosen('/qn-shop/api/user-collect/collect'),
  postSh_cancelCollect: chosen('/qn-shop/api/user-collect/cancel-collect'),
  postSh_collectList: chosen<{ list: FavouriteItem[] }>('/qn-shop/api/user-collect/collect-list'),
  postSh_topCollect: chosen('/qn-shop/api/user-collect/top-collect'),
  postSh_statistic: chosen<{ time: { id: number, name: string }[] }>('/qn-shop/api/user-collect/statistic'),
  postSh_topFoot: chosen<{ list: FootprintGroup[] }>('/qn-shop/api/user-foot/foot-list'),
  postSh_delUserFoot: chosen('/qn-shop/api/user-foot/del-user-foot'),

  // Followed shops
  /** `type` 1: the user follows it; 2: no longer. */
  getSh_followStore: chosen('/qn-shop/api/shop/follow-store'),
  postSh_followList: chosen<{ list: FollowedShop[] }>('/qn-shop/api/shop/follow-list'),
  postSh_isTop: chosen('/qn-shop/api/shop/is-top'),

  // Coupons
  getSh_canCoupons: chosen<GoodsCoupon[]>('/qn-shop/api/coupons/can-coupons'),
  getSh_getCoupons: chosen('/qn-shop/api/coupons/get-coupons'),
  getSh_orderCoupons: chosen<{ use: MallCoupon[], not_use: MallCoupon[] }>('/qn-shop/api/coupons/order-coupons'),
  getSh_couponsRule: chosen<{ coupons_rule: string }>('/qn-shop/api/coupons/coupons-rule'),

  // Checkout
  postSh_orderExpenses: chosen<OrderQuote>('/qn-shop/api/order/order-expenses'),
  postSh_placeOrder: chosen<PlacedOrder>('/qn-shop/api/order/place-order'),
  postSh_handlePay: chosen<PayAnswer>('/qn-shop/api/pay/handle-pay'),

  // Evaluations
  postSh_goodsEvaluate: chosen<{ label: { favorable: number, medium: number, negative: number }, data: GoodsReview[] }>(
    '/qn-shop/api/evaluate/goods-evaluate',
  ),
  getSh_otherEvaluate: chosen<{ other_evaluate: EvaluationAspect[] }>('/qn-shop/api/evaluate/other-evaluate'),
  postSh_addEvaluate: chosen<{ point?: Figure } | null>('/qn-shop/api/evaluate/add-evaluate'),
  getSh_evaluateDetail: chosen<OwnEvaluation>('/qn-shop/api/evaluate/evaluate-detail'),

  // Refunds
  postSh_protectReasons: chosen<string[]>('/qn-shop/api/protection/protect-reasons'),
  postSh_applyForProtect: chosen<{ protection_number: string }>('/qn-shop/api/protection/apply-for-protect'),
  postSh_appIndex: chosen<{ list: RefundRecord[] }>('/qn-shop/api/protection/app-index'),
  postSh_appDetail: chosen<RefundRecord>('/qn-shop/api/protection/app-detail'),
  postSh_merchantVerifyTimeLimit: chosen<{ time_limit: Figure }>('/qn-shop/api/protection/merchant-verify-time-limit'),
  postSh_returnGoodsTimeLimit: chosen<{ time_limit: Figure }>('/qn-shop/api/protection/return-goods-time-limit'),
  postSh_receiveGoodsTimeLimit: chosen<{ time_limit: Figure }>('/qn-shop/api/protection/receive-goods-time-limit'),
  postSh_returnGoods: chosen('/qn-shop/api/protection/return-goods'),
  postSh_protectCancel: chosen('/qn-shop/api/protection/protect-cancel'),
  postSh_protectDelete: chosen('/qn-shop/api/protection/protect-delete'),
}

/** The mall's shopping cart. */
export const cartEndpoints = {
  postCa_index: chosen<{ list: CartGroup[] }>('/qn-shop/api/user-cart/index'),
  postCa_add: chosen('/qn-shop/api/user-cart/add'),
  postCa_edit: chosen('/qn-shop/api/user-cart/edit'),
  postCa_select: chosen('/qn-shop/api/user-cart/select'),
  postCa_delete: chosen('/qn-shop/api/user-cart/delete'),
}

/** Orders of the mall and of its points, travel and promotion goods. */
export const orderEndpoints = {
  postOr_orderListNew: chosen<{ list: MallOrder[] }>('/order/order/order-list-new'),
  postOr_orderDetailNew: chosen<OrderDetail>('/order/order/order-detail-new'),
  postOr_getPayLimitTime: chosen<{ pay_limit_time: Figure }>('/order/order/get-pay-limit-time'),
  postOr_handlePay: chosen<PayAnswer>('/qn-shop/api/pay/handle-pay'),
  postOr_closeReasonList: chosen<string[] | null>('/order/order/close-reason-list'),
  postOr_orderClose: chosen('/order/order/order-close'),
  postOr_orderRemind: chosen('/order/order/order-remind'),
  postOr_expressInfo: chosen<Parcel>('/order/order/express-info'),
  postOr_confirmReceipt: chosen<{ point?: Figure } | null>('/order/order/confirm-receipt'),
  postOr_delete: chosen('/order/order/delete'),
  postOr_merchantMobile: chosen<{ merchant_mobile: string | null }>('/order/order/merchant-mobile'),
  getOr_virtualCards: chosen<VirtualCard[]>('POST /order/order/virtual-cards'),
}

import type { Figure, Moment, TeamSettlement } from '../records'
import type { PayAnswer, PayType } from './endpoint'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** How far away a shop may be. */
export interface DistanceOption {
  name: string
  distance: Figure
  /** The unit of `distance`: "m" or "km". */
  type: string
  value: Figure
}

/** A shop as lists show it, with some of what it sells. */
export interface LocalShopRow {
  id: Figure
  logo: string
  merchant_name: string
  /** What a person spends there. */
  consumption: Figure
  /** 1: it gives points, which are called `p_name`. */
  p_status: Code
  p_name: string
  /** 1: it gives back `offline_pay_rate` per cent of what is paid there. */
  p_rate_status: Code
  offline_pay_rate: Figure
  shop_address_info: string
  /** "320m" */
  distance: string
  goods: { id: Figure, main_img: string, title: string, price: Figure, point_price: Figure }[]
}

/** A shop as its own pages show it. */
export interface LocalShop {
  id: Figure
  /** The account that is paid at the counter. */
  pmid: Figure
  merchant_name: string
  logo: string
  /** Over the shop's page; without one it is the logo. */
  bg_image?: string
  /** 1 open, 0 closed. */
  p_status: Code
  /** Hours, and days. */
  open_time: string
  cycle?: string
  consumption?: Figure
  shop_address_info: string
  /** From the position that was sent. */
  distance?: string
  lat: Figure
  lng: Figure
  mobile?: string
  /** 1: the user follows it. */
  is_follow: Code
  shop_facility: { image?: string, name: string, desc: string }[]
  shop_dec?: string
  business_license?: string
  /** As HTML. */
  shop_story?: string
}

/** A shop that the user follows. */
export type FollowedShop = Pick<LocalShopRow, 'id' | 'logo' | 'merchant_name' | 'consumption' | 'shop_address_info' | 'distance'>

/** What local shops may be, or what one of them sells, on two levels. */
export interface LocalCategory {
  id: number
  title: string
  subs: { id: number, title: string, image?: string }[]
}

/** What the buyer gets back. */
interface Rebate {
  /** Commission. */
  zg_commission_money: Figure
  zg_commission_point: Figure
}

/** A goods of a local shop in a list. */
export interface LocalGoods extends Rebate {
  id: Figure
  main_img: string
  title: string
  secend_title: string
  price: Figure
  point_price: Figure
  line_price: Figure
  total_sale_count: Figure
}

interface Content {
  name: string
  num: Figure
  price: Figure
}

/** What a set consists of: in groups, and what belongs to none. */
export interface LocalGoodsContent {
  category?: { name: string, list: Content[] }[]
  normal?: Content[]
}

/** How long and how a goods can be used. */
interface Terms {
  valid_value?: string
  rule?: string
}

export interface LocalGoodsDetail extends Rebate, Terms {
  /** The shop. */
  smid: Figure
  title: string
  secend_title: string
  /** Joined by commas. */
  banner_img: string
  price: Figure
  point_price: Figure
  line_price: Figure
  /** What it costs besides, within an activity. */
  green_pass?: Figure
  /** Above 0: the buyer chooses one of the two rebates. */
  custom_credit?: Code
  /** Points of three kinds that come with it. */
  consume_point?: Figure
  product_point?: Figure
  daili_point?: Figure
  content?: LocalGoodsContent
  /** HTML. */
  detail?: string
  /** 1: it is booked for a time. */
  appointment?: Figure
}

/** A goods that the user has looked at. */
export interface LocalFootprint {
  id: Figure
  goods_id: Figure
  goods_image: string
  goods_name: string
  merchant_name: string
  price: Figure
  point_price: Figure
  line_price: Figure
  sale_num: Figure
  commission_money: Figure
  commission_point: Figure
}

/** What an order would cost. It is placed by `pay_no`. */
export interface LocalShopQuote extends Rebate {
  main_img: string
  title: string
  shop_address_info: string
  price: Figure
  point_price: Figure
  green_pass?: Figure
  /** 1: the least and the most pieces count, where they are above 0; else the stock. */
  is_by_limit: Code
  once_min_by_count: Figure
  once_max_by_count: Figure
  stock: Figure
  /** 1 used at the shop, 2 delivered, 3 either. */
  delivery_type: Code
  /** 1: it can be booked, for today and so many days after, between two full hours. An end before the start lies in the night. */
  appointment: Figure
  appointment_day: Figure
  appointment_start: Figure
  appointment_end: Figure
  delivery_remark?: string
  order_des?: string
  /** 1: the buyer chooses one of the two rebates. */
  custom_credit?: Code
  /** What a red envelope takes off. */
  hb_money?: Figure
  /** So many points take so much off. */
  discount_point?: Figure
  discount_money?: Figure
  total_price: Figure
  total_point_price: Figure
  pay_no: string
}

/** A shop that is paid at the counter. */
export interface CounterShop {
  logo: string
  merchant_name: string
  /** How it collects: 1 web cashier, 2 Alipay code, 3 and 4 Alipay link. */
  type: Code
  /** 1: the payer chooses his rebate. */
  custom_credit: Code
  /** 1: rebates are estimated. */
  offline_show_rebate: Figure
  /** 1: a red envelope takes something off; `rate` tells how much, in percent. */
  use_hb: Figure
  rate: Figure
  /** The part that the balance may pay where it can't pay all, in percent. */
  open_cross_pay: Figure
  /** 0: what the balance pays earns nothing. */
  credit2_balance: Figure
  rebate_name: string
  point_name: string
}

/** What a payment at the counter earns, as factors of the amount. */
export interface CounterRebate {
  zg_commission_rate: Figure
  zg_commission_point_rate: Figure
}

/** Where a payment at the counter goes on: at `qrcode` for the shop's `type` 1, `qrData` for 2, `url` for 3 and 4. `true`: it is paid. */
export type CounterPayment = boolean | { qrcode?: string, qrData?: string, url?: string }

/** An order at a local shop. */
export interface LocalShopOrder {
  order_no: string
  /** 1 redeemed at the shop, 2 brought to the buyer, 3 and 4 paid without goods, 5 by appointment. */
  order_type: Code
  /** 1 to be paid, 2 to be used, 3 over, 4 out of date, 5 given back. */
  order_status: Code
  /** -1 none, 0 with the shop, 1 given back, 2 refused. */
  refund_status: Code
  merchant_name: string
  title: string
  main_img: string
  goods_num: Figure
  /** The group-buy activity it belongs to, if any. */
  activity_id?: Figure
  activity_name?: string
  /** 0 not drawn yet, 1 won, 2 not won. */
  check_award?: Figure
  green_pass?: Figure
  /** 1: a part was, or is to be, paid from the balance: `pay_credit2`. */
  is_cross_pay: Code
  pay_credit2: Figure
  pay_price: Figure
  pay_point_price: Figure
  point_price: Figure
  rebate_price: Figure
  rebate_point: Figure
  appointment_time?: string
  invalid_time?: string
  created_at: string
}

/** An order as its own page shows it. */
export interface LocalShopOrderDetail extends LocalShopOrder {
  /** 0 none, 1 used at the shop, 2 delivered, 5 booked. */
  delivery_type: Code
  real_price: Figure
  point_discount_price?: Figure
  /** What a red envelope took off. */
  plhb_money?: Figure
  pay_type?: PayType
  pay_time?: string
  pay_limit_time?: Moment
  remarks?: string
  contact_mobile?: string
  name?: string
  mobile?: string
  province?: string
  city?: string
  area?: string
  address?: string
  /** The courier that the merchant has sent; on his way with status 1, 3 and 5. */
  kdniao_order?: { order_code: string, order_status: Code } | null
}

/** A code that is redeemed at the shop. */
export interface VoucherCode {
  id: Figure
  order_no: string
  verify_code: string
  /** 0 to be used, 1 used, 2 out of date. */
  verify_status: Code
}

/** A code with what the merchant's scanner wants: `verify_url`. */
export interface Voucher extends Terms, Pick<VoucherCode, 'verify_code' | 'verify_status'> {
  title: string
  verify_url: string
  valid_times?: string
}

export interface LocalShopOrderAnswer {
  order: LocalShopOrderDetail
  goods?: Terms & Pick<LocalGoodsDetail, 'title' | 'price' | 'point_price' | 'content'> & { main_img: string, once_max_by_count: Figure }
  merchant?: { id: Figure, merchant_name: string, shop_address_info: string }
  notice?: string
  codes?: VoucherCode[]
}

/** An order of somebody else that the user earns by. */
export interface TeamOrder extends TeamSettlement {
  trade_id: string
  pay_price: Figure
}

/** Local shops, for their customers. */
export const localShopEndpoints = {
  // Shops
  postOt_MerchantList: endpoint<{ list: LocalShopRow[] }>('/qn-o2o/api/merchant/merchant-list'),
  postOt_Business: endpoint('/qn-o2o/api/merchant/business'),
  postOt_NearBy: endpoint<DistanceOption[]>('/qn-o2o/api/merchant/near-by'),
  postOt_ShortInfo: endpoint<Pick<LocalShop, 'id' | 'logo' | 'merchant_name' | 'shop_address_info' | 'p_status'>>(
    '/qn-o2o/api/merchant/merchant-short-info',
  ),
  postOt_MerchantIndex: endpoint<LocalShop>('GET /qn-o2o/api/merchant/merchant-index'),
  postOt_MerchantFollow: endpoint('POST|GET /qn-o2o/api/merchant/follow'),
  postOt_FollowList: endpoint<{ list: FollowedShop[] }>('/qn-o2o/api/merchant/follow-list'),
  postOt_OfflineIndex: endpoint<CounterShop>('GET /qn-o2o/api/merchant/offline-index'),

  // Goods
  postOt_GoodsDetail: endpoint<LocalGoodsDetail>('/qn-o2o/api/goods/goods-detail'),
  postOt_GoodsCate: endpoint<{ list: LocalGoods[] }>('/qn-o2o/api/goods/cate-goods'),
  postOt_MerchantCates: endpoint<{ list: LocalCategory[] }>('/qn-o2o/api/goods/goods-cates'),
  postOt_MerchantGoods: endpoint<{ list: LocalGoods[], custom_credit?: Code }>('/qn-o2o/api/goods/merchant-goods'),
  getOt_goodsFoot: endpoint<{ lists: LocalFootprint[], custom_credit?: Code }>('/qn-o2o/api/goods/goods-foot'),
  getOt_catGoods: endpoint<{
    lists: (Omit<LocalGoods, 'total_sale_count' | 'line_price' | keyof Rebate> & { sale_num: Figure, virtual_sale_num: Figure })[]
  }>('/qn-o2o/api/goods/get-cat-goods'),

  // Orders
  postOt_ConfirmOrder: endpoint<LocalShopQuote>('/qn-o2o/api/create-order/confirm-order'),
  postOt_CreateOrder: endpoint<{ order_no: string }>('/qn-o2o/api/create-order/create-order'),
  postOt_OnlineOrder: endpoint('/qn-o2o/api/create-order/create-online-order'),
  postOt_OfflineOrder: endpoint<CounterPayment>('/qn-o2o/api/create-order/create-offline-order'),
  postOt_pointInfo: endpoint('/qn-o2o/api/create-order/get-point-discount-info'),
  postOt_payOrder: endpoint<PayAnswer>('/qn-o2o/api/pay/pay'),
  postOt_OrderList: endpoint<{ list: LocalShopOrder[] }>('/qn-o2o/api/order/order-list'),
  postOt_OrderTeamList: endpoint<TeamOrder[]>('/qn-o2o/api/order/team-order-list'),
  postOt_OrderDetail: endpoint<LocalShopOrderAnswer>('/qn-o2o/api/order/order-detail'),
  postOt_OrderDelete: endpoint('/qn-o2o/api/order/order-delete'),
  postOt_OrderRefund: endpoint('/qn-o2o/api/order/refund'),
  postOt_OrderRefundTwo: endpoint('/qn-o2o/api/order/apply-refund'),
  postOt_CodeDetail: endpoint<Voucher>('/qn-o2o/api/order/code-detail'),
  postOt_OfflineAfter: endpoint<CounterRebate>('/qn-o2o/api/site/offline-after'),
}

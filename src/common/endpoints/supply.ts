import type { Figure } from '../records'
import type { PayAnswer, PayType } from './endpoint'
import { endpoint } from './endpoint'
import type { Parcel } from './mallOrder'
import type { Code } from '../tidy'

export interface SupplyCategory {
  id: number
  name: string
  image?: string
  subs: SupplyCategory[]
}

/** A supply-chain goods as lists show it. */
export interface SupplyGoodsRow {
  id: Figure
  main_img: string
  goods_name: string
  cost_price: Figure
  market_price: Figure
  /** The amount that points can cover. */
  point_price: Figure
}

/** One chosen value of a specification. */
export interface SupplySpec {
  name: string
  value: string
}

export interface SupplySku {
  /** The values alone, one for each specification. */
  spec_info: string[]
  specifications: SupplySpec[]
  /** The supplier's own number of it: it is ordered under this. */
  third_goods_code: string
  goods_name: string
  main_img?: string
  cost_price: Figure
  stock_num: Figure
}

export interface SupplyGoodsDetail extends Omit<SupplyGoodsRow, 'id'> {
  /** Joined by ",". */
  goods_imgs: string
  /** The description as HTML. */
  detail_imgs: string
  /** 1: on sale. */
  status: Code
  stock_num: Figure
  /** The fewest pieces in one order, and how many are added at a time. */
  min_buy_num?: Figure
  step_num?: Figure
  /** Every specification with all its values. */
  spec_info: { spec_name: string, spec_values: string[] }[]
  goods_exts: SupplySku[]
}

/** What an order would cost. */
export interface SupplyQuote {
  good: { main_img?: string, goods_name: string, specifications: SupplySpec[], cost_price: Figure }
  /** To pay, with the freight in it. */
  goods_price: Figure
  freight: Figure
  /** So many points take so much off. */
  point_price?: Figure
  coupon_price?: Figure
  /** Not 0: the buyer chooses in what his rebate is paid. */
  custom_credit?: Code
  /** The rebate in commission and in points, and what is left of them when points take something off. */
  zg_money: Figure
  zg_point: Figure
  zg_dk_money: Figure
  zg_dk_point: Figure
}

export interface SupplyOrder {
  order_no: string
  /** 1 unpaid, 2 paid, 3 sent, 4 finished, 5 on its way back, 6 closed. */
  order_status: Code
  goods_id: Figure
  main_img: string
  goods_name: string
  spec_info: SupplySpec[]
  goods_num: Figure
  /** To pay, or paid, with the points on top. */
  pay_price: Figure
  point_num?: Figure
  freight: Figure
}

export interface SupplyOrderDetail extends SupplyOrder {
  created_at: string
  pay_type?: PayType
  pay_time?: string
  name?: string
  mobile?: string
  province?: string
  city?: string
  area?: string
  address?: string
  goods_price: Figure
  total_order_price: Figure
  /** What the points have taken off. */
  point_price: Figure
  /** What the order gives back, in commission and in points. */
  rebate_price?: Figure
  rebate_point?: Figure
}

/** What somebody of the user's team has earned him with an order. */
export interface SupplyRebate {
  avatar: string
  nickname: string
  mobile: string
  order_no: string
  settlement_price: Figure
  second_type_name: string
  settlement_time: string
}

/** Supply-chain goods. */
export const supplyEndpoints = {
  getSu_goodsData: endpoint<{ list: SupplyGoodsRow[] }>('/platform/design/supply-goods-data'),
  postSu_goodsList: endpoint<{ goods: SupplyGoodsRow[] }>('/qn-supply/api/goods/get-goods'),
  getSu_cats: endpoint<SupplyCategory[]>('/qn-supply/api/goods/get-cats'),
  getSu_catsType: endpoint('POST /qn-supply/api/goods/get-category-type'),
  postSu_goodsDetails: endpoint<SupplyGoodsDetail>('ASK /qn-supply/api/goods/get-goods-detail'),
  postSu_submitInfo: endpoint<SupplyQuote>('/qn-supply/api/order/get-submit-info'),
  postSu_submitOrder: endpoint<{ order_no: string }>('/qn-supply/api/order/submit-order'),
  postSu_handlePay: endpoint<PayAnswer>('/qn-supply/api/order/handle-pay'),
  postSu_orderList: endpoint<{ orders: SupplyOrder[] }>('/qn-supply/api/order/order-list'),
  postSu_orderTeamList: endpoint<{ list: SupplyRebate[] }>('/qn-supply/api/order/get-rebate-list'),
  postSu_orderDetail: endpoint<SupplyOrderDetail>('/qn-supply/api/order/order-detail'),
  postSu_orderShip: endpoint<Parcel>('/qn-supply/api/order/query-order-ship'),
  postSu_confirmOrder: endpoint('/qn-supply/api/order/confirm-order'),
  postSu_cencelOrder: endpoint('/qn-supply/api/order/del-order'),
}

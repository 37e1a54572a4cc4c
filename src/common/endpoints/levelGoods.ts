import type { Figure } from '../records'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** What several records of these schemes tell of a goods. */
interface Named {
  goods_image: string
  goods_name: string
  goods_num: Figure
}

/** A goods that is bought for points, into the buyer's warehouse. */
export interface PointGoodsItem {
  id: number
  main_img: string
  title: string
  /** 1: whoever has bought it may offer it to others. */
  can_sell: Code
  min_points: Figure
  min_price: Figure
  stock_num: Figure
  virtual_sale_num: Figure
  sale_num: Figure
}

/** What one goods costs, in money and points. */
export interface AdoptionQuote extends Named {
  price: Figure
  /** For one piece; `point` is for all. */
  points?: Figure
  point?: Figure
}

/** Something that the user has bought and not taken home yet. */
export interface StorageItem extends Named {
  id: number
  /** 0 in the warehouse, 1 on sale, 2 sold, 3 mailed. */
  status: Code
  /** What was paid for it. */
  price?: Figure
  points?: Figure
  /** 0: it can't be offered to others. */
  can_sell?: Code
  /** Between these it can be offered. */
  min_sell_price: Figure
  max_sell_price: Figure
  /** What it is or was offered for. */
  sell_price?: Figure
  created_at?: string
}

/** A stored item with its way to the user, once it is mailed. */
export interface StorageDetail extends StorageItem {
  sell_time?: string
  sold_time?: string
  mail_time?: string
  company_name?: string
  express_no?: string
  name?: string
  mobile?: string
  province?: string
  city?: string
  area?: string
  address?: string
}

/** A stored item that somebody offers to others. */
export interface Listing extends Named {
  id: number
  price: Figure
  nickname?: string
  created_at?: string
  /** HTML that tells about the goods. */
  detail?: string
}

/** A goods that grows for the user. */
export interface AdoptionOrder extends Named {
  id: number
  /** Paid. */
  order_price: Figure
  /** The computing power that it has brought. */
  order_computer: Figure
  /** 1 for a fixed term, else until it is called. */
  manage_type: Code
  time?: string
  created_at: string
}

export interface AdoptionDetail extends Named {
  goods_price: Figure
  order_price: Figure
  /** These two as they are shown. */
  manage_type: Figure
  pay_type: Figure
  manage_time?: string
  computer: Figure
  order_no: string
  created_at: string
  pay_time?: string
}

/** What adoptions have brought: points, and computing power. */
export interface AdoptionFigures {
  user_total_points: Figure
  user_suanli: Figure
  user_total_suanli: Figure
  logs: { logs: ComputeLog[] }
}

export interface ComputeLog {
  remark: string
  created_at: string
  change_money: Figure
  after_money: Figure
}

/** The user's place in the level-goods scheme, and what its points have become. */
export interface LevelFigures {
  avatar: string
  nickname: string
  level_name?: string
  /** Sales: by those he has recommended, his team, and its smaller and bigger side. */
  per_yj: Figure
  team_yj: Figure
  small_yj: Figure
  big_yj: Figure
  /** Points still to be released, all that came, and all that were released: into the balance and into the mall's points. */
  last: Figure
  total: Figure
  release: Figure
  release_balance: Figure
  release_point: Figure
}

export interface LevelGoods {
  id: number
  main_img: string
  title: string
  min_price: Figure
  min_points?: Figure
  goods_type?: Code
  stock_num: Figure
  virtual_sale_num: Figure
  sale_num: Figure
}

export interface LevelQuote extends Named {
  pay_id: string
  goods_price: Figure
  total_goods_price: Figure
  /** What the balance may take over. */
  discount_price: Figure
  /** What is left to pay, and what the balance takes over. */
  pay_price: Figure
  balance_price: Figure
}

export interface LevelOrder extends Named {
  id: number
  order_no: string
  created_at: string
  /** 0 to be paid, 1 its points are being released, 2 they are. */
  order_status: Code
  goods_price: Figure
  balance_price: Figure
  pay_price: Figure
  contribution: Figure
  order_price?: Figure
  /** Points released so far. */
  has_release?: Code
}

export interface LevelPointLog {
  remark: string
  created_at: string
  money: Figure
  /** What has changed: 1 all points, 2 the wallet, 3 the mall's points. */
  type: Code
  after_balance: Figure
}

/** Goods that raise a level, and those that are adopted, stored and traded. */
export const levelGoodsEndpoints = {
  // Adoption: warehouse, trade and point goods
  getSanIn_storageList: endpoint<{ storages: StorageItem[] }>('/qn-renzhong/api/storage/storage-list'),
  postSanIn_sellOrder: endpoint('/qn-renzhong/api/storage/sell-order'),
  postSanIn_offOrder: endpoint('/qn-renzhong/api/storage/off-order'),
  postSanIn_receiveGoodsInfo: endpoint<AdoptionQuote>('ASK /qn-renzhong/api/storage/receive-goods-info'),
  postSanIn_receiveGoods: endpoint('/qn-renzhong/api/storage/receive-goods'),
  getSanIn_youjiDetail: endpoint<StorageDetail>('/qn-renzhong/api/storage/youji-detail'),
  postSanIn_confirmOrder: endpoint('/qn-renzhong/api/trade/confirm-order'),
  getSanIn_pointGoodsList: endpoint<{ list: PointGoodsItem[] }>('/qn-renzhong/api/point-goods/point-goods-list'),
  getSanIn_pointSubmitInfo: endpoint<AdoptionQuote>('/qn-renzhong/api/point-goods/submit-info'),
  postSanIn_pointSubmitOrder: endpoint<{ order_no: string }>('/qn-renzhong/api/point-goods/submit-order'),
  postSanIn_pointPay: endpoint<PayAnswer>('/qn-renzhong/api/point-goods/pay'),
  getSanIn_tradeOrderDetail: endpoint<Listing>('/qn-renzhong/api/trade/trade-order-detail'),
  getSanIn_tradeOnSell: endpoint<{ list: Listing[] }>('/qn-renzhong/api/trade/on-sell'),
  postSanIn_tradeSubmitInfo: endpoint<AdoptionQuote>('/qn-renzhong/api/trade/submit-info'),
  postSanIn_tradePlaceOrder: endpoint<{ order_no: string }>('/qn-renzhong/api/trade/place-order'),
  postSanIn_tradePay: endpoint<PayAnswer>('/qn-renzhong/api/trade/pay'),
  getSanIn_computerDetail: endpoint<AdoptionFigures>('/qn-renzhong/api/trade/computer-detail'),
  getSanIn_renzhongOrder: endpoint<{ list: AdoptionOrder[] }>('/qn-renzhong/api/renzhong/renzhong-order'),
  getSanIn_renzhongOrderDetail: endpoint<AdoptionDetail>('/qn-renzhong/api/renzhong/renzhong-order-detail'),

  // Level goods
  getSanGr_goodsList: endpoint<{ list: LevelGoods[] }>('/qn-paddy-ridge/api/level-goods/level-goods-list'),
  getSanGr_submitInfo: endpoint<LevelQuote>('/qn-paddy-ridge/api/level-goods/submit-info'),
  getSanGr_submitOrder: endpoint<{ order_no: string }>('POST /qn-paddy-ridge/api/level-goods/submit-order'),
  getSanGr_pay: endpoint<PayAnswer>('POST /qn-paddy-ridge/api/level-goods/pay'),
  getSanGr_levelOrders: endpoint<{ orders: LevelOrder[] }>('/qn-paddy-ridge/api/level-goods/level-orders'),
  getSanGr_levelDetail: endpoint<LevelOrder>('/qn-paddy-ridge/api/level-goods/order-detail'),
  postSanGr_cancelOrders: endpoint('/qn-paddy-ridge/api/level-goods/cancel-order'),
  getSanGr_userInfo: endpoint<LevelFigures>('/qn-paddy-ridge/api/level-goods/green-user-info'),
  getSanGr_moneyLogs: endpoint<{ list: LevelPointLog[] }>('/qn-paddy-ridge/api/level-goods/money-logs'),
}

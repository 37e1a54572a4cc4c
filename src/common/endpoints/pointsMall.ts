import type { Figure } from '../records'
import type { GoodsRow } from './design'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { GoodsDetail, GoodsSku } from './mall'
import type { PlacedOrder, Quote } from './mallOrder'
import type { TransferTicket } from './wallet'
import type { Code } from '../tidy'

/** A quote in money and points: the figure of type 3 is the money in all, that of type 5 the points. */
export interface PointsQuote extends Quote {
  /** 1: a property fee, for which the house must be known. */
  is_wuye_goods?: Code
}

/** The upper part of the mall's home. */
export interface PointsHead {
  /** 1: open. The travel mall always is. */
  is_open?: Code
  top_background: string
  /** Beside the user's points. */
  integral_site_icon?: string
  /** `type` says where it leads: 1 categories, 2 orders, 3 lucky wheel, 4 withdrawal. */
  button_group: { type: Code, name: string, icon: string, background: string }[]
}

/** A goods on the mall's home. */
export interface PointsEntry {
  goods_id: Figure
  goods_img: string
  goods_title: string
  goods_score: Figure
  /** Empty when it costs points alone. */
  goods_price: Figure
  /** Of the picture cube: the card's ground, and the colour of the title on it. */
  cover?: string
  title_color?: string
}

/**
 * One part of the mall's home. A "carousel_map" has `carousel_data`, an "exchange_ranking" the fields with `rank`, a "goods_group" those
 * from `group_name` to `group_data`, a "rubik_position" those with `rubik`; an "exchange_broadcast" needs none.
 */
export interface PointsBlock {
  type: 'carousel_map' | 'exchange_broadcast' | 'exchange_ranking' | 'goods_group' | 'rubik_position'
  carousel_data: { goods_id: Figure, cover: string }[]
  rank_name?: string
  /** 3: no icon. */
  rank_icon_type?: Code
  rank_icon_url?: string
  rank_icon_default?: string
  rank_data: PointsEntry[]
  group_name?: string
  has_icon?: Code
  icon_url?: string
  /** Two by two, or in a strip. */
  typeset?: 'list' | 'sideslip'
  group_data: PointsEntry[]
  rubik_name?: string
  /** 3: no icon. */
  rubik_icon_type?: Code
  rubik_icon_url?: string
  rubik_icon_default?: string
  rubik_data: PointsEntry[]
}

export interface PointsGoods extends GoodsDetail {
  min_points?: Figure
  /** 0 no limit; `total_by_count` pieces 1 per person, 2 a day, 3 a week, 4 a month. */
  buy_limit_type?: Code
  /** Not 0: only for certain member levels. */
  buy_limit_level?: Figure
}

export interface PointsGoodsAnswer {
  detail: PointsGoods
  /** 0: nothing can be bought with points at the moment. */
  control?: { integral_enable_consumption: Figure }
}

/** What the user can spend on the lucky wheel. */
export interface DrawAccount {
  /** 1: a draw costs points; 2: draws are earned by videos. */
  task_type: Code
  score?: Figure
  draw_num: Figure
  /** Points for one draw. */
  draw_reduce_score: Figure
}

export interface WheelPrize {
  id: Figure
  activity_id: Figure
  img_url: string
  name: string
}

export interface DrawnPrize {
  prize_id: Figure
  url: string
  name: string
}

export interface DrawRecord {
  id?: Figure
  name: string
  url?: string
  /** What was won: 1 points, 2 commission. */
  type?: Code
  created_at?: string
}

/** The points mall. */
export const pointsMallEndpoints = {
  postIn_shopDetail: endpoint<PointsGoodsAnswer>('/qn-shop/mp/shop-goods/shop-detail'),
  getIn_goodsSku: endpoint<{ list: GoodsSku[] }>('/qn-shop/mp/shop-goods/goods-sku'),
  postIn_pointTransfer: endpoint('/user/user-finance/point-transfer'),
  postIn_indexHead: endpoint<PointsHead>('/points/api/point-index/index-head'),
  postIn_indexBody: endpoint<{ body: PointsBlock[] }>('/points/api/point-index/index-body'),
  postIn_pointCategory: endpoint<{ id: number, title: string }[]>('/points/api/point-index/point-category'),
  postIn_pointGoodsList: endpoint<{ list: GoodsRow[] }>('/points/api/point-index/point-goods-list'),
  postIn_getRecord: endpoint<{ keyword: string }[]>('/points/api/point-index/get-record'),
  postIn_delRecord: endpoint('/points/api/point-index/del-record'),
  postIn_pointsPay: endpoint<PointsQuote>('/qn-shop/api/order/points-pay'),
  postIn_placeOrder: endpoint<PlacedOrder & { total_points?: Figure }>('/qn-shop/api/order/place-order'),
  postIn_handlePay: endpoint<PayAnswer>('/qn-shop/api/pay/handle-pay'),
  postIn_apiHandlePay: endpoint<PayAnswer>('/qn-shop/api/pay/handle-pay'),
  postIn_userScore: endpoint<DrawAccount>('/qn-task/api/reward/user-score'),
  postIn_drawRule: endpoint<{ data: string }>('/qn-task/api/config/draw-reward-rule-desc'),
  postIn_drawProduct: endpoint<WheelPrize[]>('/qn-task/api/reward/activity-product-list'),
  postIn_drawResult: endpoint<DrawnPrize>('/qn-task/api/reward/draw-result'),
  postIn_drawRecordList: endpoint<{ list: DrawRecord[] }>('/qn-task/api/reward/record-list'),
  postIn_getWithdrawMoney: endpoint<{ withdraw_price: Figure }>('/user/integral/get-withdraw-money'),
  postIn_integralWithdraw: endpoint<TransferTicket | null>('/user/integral/integral-withdraw'),
  getIn_wuyeList: endpoint<{ name: string }[]>('/points/api/other/wuye-list'),
}

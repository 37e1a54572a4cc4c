import type { Figure } from '../records'
import type { GoodsRow } from './design'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { GoodsSku } from './mall'
import type { PlacedOrder } from './mallOrder'
import type { PointsBlock, PointsGoodsAnswer, PointsHead, PointsQuote } from './pointsMall'
import type { Code } from '../tidy'

/** Somebody who travels, by his papers. */
export interface Traveller {
  id: number
  name: string
  sex: '男' | '女'
  birth_day: string
  country: string
  /** Of the phone number, without the plus sign. */
  country_code: Figure
  mobile: string
  /** 1 身份证, 2 护照, 3 港澳居民来往内地通行证, 4 台湾居民来往大陆通行证. */
  card_type: Code
  card_no: string
}

/** A trip that the holder of a prepaid card has booked. */
export interface TravelRecord {
  id: Figure
  goods_name: string
  order_no: string
  user: { nickname: string, mobile: string }
  user_list: { name: string, mobile: string, card_no: string, sex: string, country: string }[]
  settlement_amount: Figure
  created_at: string
}

/** The travel mall. */
export const travelEndpoints = {
  postTo_indexHead: endpoint<PointsHead>('/travel/api/travel-index/index-head'),
  postTo_indexBody: endpoint<{ body: PointsBlock[] }>('/travel/api/travel-index/index-body'),
  postTo_travelCategory: endpoint<{ id: number, title: string }[]>('/travel/api/travel-index/travel-category'),
  postTo_travelGoodsList: endpoint<{ list: GoodsRow[] }>('/travel/api/travel-index/travel-goods-list'),
  postTo_getRecord: endpoint<{ keyword: string }[]>('/travel/api/travel-index/get-record'),
  postTo_delRecord: endpoint('/travel/api/travel-index/del-record'),
  postTo_shopDetail: endpoint<PointsGoodsAnswer>('/qn-shop/mp/shop-goods/shop-detail'),
  getTo_goodsSku: endpoint<{ list: GoodsSku[] }>('/qn-shop/mp/shop-goods/goods-sku'),
  postTo_pointsPay: endpoint<PointsQuote>('/qn-shop/api/order/points-pay'),
  postTo_placeOrder: endpoint<PlacedOrder & { total_points?: Figure }>('/qn-shop/api/order/place-order'),
  postTo_handlePay: endpoint<PayAnswer>('/qn-shop/api/pay/handle-pay'),
  postTo_apiHandlePay: endpoint<PayAnswer>('/qn-shop/api/pay/handle-pay'),
  postTo_add: endpoint('/points/api/point-order-user/add'),
  postTo_update: endpoint('/points/api/point-order-user/update'),
  postTo_del: endpoint('/points/api/point-order-user/del'),
  getTo_getList: endpoint<Traveller[]>('/points/api/point-order-user/get-list'),
  getTo_travelRecord: endpoint<{ list: TravelRecord[] }>('/qn-shop/api/order/travel-record'),
  getTo_travelDetail: endpoint<TravelRecord>('/qn-shop/api/order/travel-detail'),
}

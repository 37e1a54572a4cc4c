import type { GoodsRow } from './design'
import { endpoint } from './endpoint'
import type { PlacedOrder, Quote } from './mallOrder'
import type { TransferTicket } from './wallet'

/** A quote in money and points: the figure of type 3 is the money in all, that of type 5 the points. */
export interface PointsQuote extends Quote {
  /** 1: a property fee, for which the house must be known. */
  is_wuye_goods?: number | string
}

/** The points mall. */
export const pointsMallEndpoints = {
  postIn_shopDetail: endpoint('/qn-shop/mp/shop-goods/shop-detail'),
  getIn_goodsSku: endpoint('/qn-shop/mp/shop-goods/goods-sku'),
  postIn_pointTransfer: endpoint('/user/user-finance/point-transfer'),
  postIn_indexHead: endpoint('/points/api/point-index/index-head'),
  postIn_indexBody: endpoint('/points/api/point-index/index-body'),
  postIn_pointCategory: endpoint('/points/api/point-index/point-category'),
  postIn_pointGoodsList: endpoint<{ list: GoodsRow[] }>('/points/api/point-index/point-goods-list'),
  postIn_getRecord: endpoint('/points/api/point-index/get-record'),
  postIn_delRecord: endpoint('/points/api/point-index/del-record'),
  postIn_pointsPay: endpoint<PointsQuote>('/qn-shop/api/order/points-pay'),
  postIn_placeOrder: endpoint<PlacedOrder & { total_points?: number | string }>('/qn-shop/api/order/place-order'),
  postIn_handlePay: endpoint('/qn-shop/api/pay/handle-pay'),
  postIn_apiHandlePay: endpoint('/qn-shop/api/pay/handle-pay'),
  postIn_userScore: endpoint('/qn-task/api/reward/user-score'),
  postIn_drawRule: endpoint('/qn-task/api/config/draw-reward-rule-desc'),
  postIn_drawProduct: endpoint('/qn-task/api/reward/activity-product-list'),
  postIn_drawResult: endpoint('/qn-task/api/reward/draw-result'),
  postIn_drawRecordList: endpoint('/qn-task/api/reward/record-list'),
  postIn_getWithdrawMoney: endpoint<{ withdraw_price: number | string }>('/user/integral/get-withdraw-money'),
  postIn_integralWithdraw: endpoint<TransferTicket | null>('/user/integral/integral-withdraw'),
  getIn_wuyeList: endpoint<{ name: string }[]>('/points/api/other/wuye-list'),
}

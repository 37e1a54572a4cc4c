import type { GoodsRow } from './design'
import { endpoint } from './endpoint'

/** The travel mall. */
export const travelEndpoints = {
  postTo_indexHead: endpoint('/travel/api/travel-index/index-head'),
  postTo_indexBody: endpoint('/travel/api/travel-index/index-body'),
  postTo_travelCategory: endpoint('/travel/api/travel-index/travel-category'),
  postTo_travelGoodsList: endpoint<{ list: GoodsRow[] }>('/travel/api/travel-index/travel-goods-list'),
  postTo_getRecord: endpoint('/travel/api/travel-index/get-record'),
  postTo_delRecord: endpoint('/travel/api/travel-index/del-record'),
  postTo_shopDetail: endpoint('/qn-shop/mp/shop-goods/shop-detail'),
  getTo_goodsSku: endpoint('/qn-shop/mp/shop-goods/goods-sku'),
  postTo_pointsPay: endpoint('/qn-shop/api/order/points-pay'),
  postTo_placeOrder: endpoint('/qn-shop/api/order/place-order'),
  postTo_handlePay: endpoint('/qn-shop/api/pay/handle-pay'),
  postTo_apiHandlePay: endpoint('/qn-shop/api/pay/handle-pay'),
  postTo_add: endpoint('/points/api/point-order-user/add'),
  postTo_update: endpoint('/points/api/point-order-user/update'),
  postTo_del: endpoint('/points/api/point-order-user/del'),
  getTo_getList: endpoint('/points/api/point-order-user/get-list'),
  getTo_travelRecord: endpoint('/qn-shop/api/order/travel-record'),
  getTo_travelDetail: endpoint('/qn-shop/api/order/travel-detail'),
}

import { endpoint } from './endpoint'

/** Goods that raise a level, and those that are adopted, stored and traded. */
export const levelGoodsEndpoints = {
  // Adoption: warehouse, trade and point goods
  getSanIn_storageList: endpoint('/qn-renzhong/api/storage/storage-list'),
  postSanIn_sellOrder: endpoint('/qn-renzhong/api/storage/sell-order'),
  postSanIn_offOrder: endpoint('/qn-renzhong/api/storage/off-order'),
  postSanIn_receiveGoodsInfo: endpoint('/qn-renzhong/api/storage/receive-goods-info'),
  postSanIn_receiveGoods: endpoint('/qn-renzhong/api/storage/receive-goods'),
  getSanIn_youjiDetail: endpoint('/qn-renzhong/api/storage/youji-detail'),
  postSanIn_confirmOrder: endpoint('/qn-renzhong/api/trade/confirm-order'),
  getSanIn_pointGoodsList: endpoint('/qn-renzhong/api/point-goods/point-goods-list'),
  getSanIn_pointSubmitInfo: endpoint('/qn-renzhong/api/point-goods/submit-info'),
  postSanIn_pointSubmitOrder: endpoint('/qn-renzhong/api/point-goods/submit-order'),
  postSanIn_pointPay: endpoint('/qn-renzhong/api/point-goods/pay'),
  getSanIn_tradeOrderDetail: endpoint('/qn-renzhong/api/trade/trade-order-detail'),
  getSanIn_tradeOnSell: endpoint('/qn-renzhong/api/trade/on-sell'),
  postSanIn_tradeSubmitInfo: endpoint('/qn-renzhong/api/trade/submit-info'),
  postSanIn_tradePlaceOrder: endpoint('/qn-renzhong/api/trade/place-order'),
  postSanIn_tradePay: endpoint('/qn-renzhong/api/trade/pay'),
  getSanIn_computerDetail: endpoint('/qn-renzhong/api/trade/computer-detail'),
  getSanIn_renzhongOrder: endpoint('/qn-renzhong/api/renzhong/renzhong-order'),
  getSanIn_renzhongOrderDetail: endpoint('/qn-renzhong/api/renzhong/renzhong-order-detail'),

  // Level goods
  getSanGr_goodsList: endpoint('/qn-paddy-ridge/api/level-goods/level-goods-list'),
  getSanGr_submitInfo: endpoint('/qn-paddy-ridge/api/level-goods/submit-info'),
  getSanGr_submitOrder: endpoint('/qn-paddy-ridge/api/level-goods/submit-order'),
  getSanGr_pay: endpoint('/qn-paddy-ridge/api/level-goods/pay'),
  getSanGr_levelOrders: endpoint('/qn-paddy-ridge/api/level-goods/level-orders'),
  getSanGr_levelDetail: endpoint('/qn-paddy-ridge/api/level-goods/order-detail'),
  postSanGr_cancelOrders: endpoint('/qn-paddy-ridge/api/level-goods/cancel-order'),
  getSanGr_userInfo: endpoint('/qn-paddy-ridge/api/level-goods/green-user-info'),
  getSanGr_moneyLogs: endpoint('/qn-paddy-ridge/api/level-goods/money-logs'),
}

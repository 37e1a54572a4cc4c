import { endpoint } from './endpoint'

/** Business cards that others add, and the square where they are shown. */
export const businessCardEndpoints = {
  getWc_getProtocols: endpoint('/qn-wechat-card/api/config/get-protocol'),
  getWc_reportList: endpoint('/qn-wechat-card/api/report-qr/report-list'),
  getWc_goodsList: endpoint('/qn-wechat-card/api/goods/goods-list'),
  postWc_buyCard: endpoint('/qn-wechat-card/api/order/buy-card'),
  postWc_handlePay: endpoint('/qn-wechat-card/api/order/handle-pay'),
  getWc_getBase: endpoint('/qn-wechat-card/api/config/get-base'),
  getWc_orderList: endpoint('/qn-wechat-card/api/order/order-list'),
  postWc_changeQrcode: endpoint('/qn-wechat-card/api/order/change-qrcode'),
  postWc_changeStatus: endpoint('/qn-wechat-card/api/order/change-status'),
  getWc_addListOrder: endpoint('/qn-wechat-card/api/task/add-list-by-order'),
  postWc_feedBack: endpoint('/qn-wechat-card/api/task/feed-back'),
  getWc_myAddList: endpoint('/qn-wechat-card/api/task/my-add-list'),
  getWc_bobao: endpoint('/qn-wechat-card/api/sq-post/bobao'),
  postWc_post: endpoint('/qn-wechat-card/api/sq-post/post'),
  getWc_myPosts: endpoint('/qn-wechat-card/api/sq-post/my-posts'),
  getWc_postList: endpoint('/qn-wechat-card/api/sq-post/post-list'),
}

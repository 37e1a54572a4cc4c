import { endpoint } from './endpoint'

/** The mall: goods, shops, coupons, checkout, evaluations and refunds. */
export const mallEndpoints = {
  // Goods
  postSh_goodsList: endpoint('/qn-shop/api/shop-goods/goods-list'),
  postSh_shopDetail: endpoint('/qn-shop/api/shop-goods/shop-detail'),
  getSh_goodsSku: endpoint('/qn-shop/api/shop-goods/goods-sku'),

  // Favourites and footprints
  postSh_userCollect: endpoint('/qn-shop/api/user-collect/collect'),
  postSh_cancelCollect: endpoint('/qn-shop/api/user-collect/cancel-collect'),
  postSh_collectList: endpoint('/qn-shop/api/user-collect/collect-list'),
  postSh_topCollect: endpoint('/qn-shop/api/user-collect/top-collect'),
  postSh_statistic: endpoint('/qn-shop/api/user-collect/statistic'),
  postSh_topFoot: endpoint('/qn-shop/api/user-foot/foot-list'),
  postSh_delUserFoot: endpoint('/qn-shop/api/user-foot/del-user-foot'),

  // Followed shops
  getSh_followStore: endpoint('/qn-shop/api/shop/follow-store'),
  postSh_followList: endpoint('/qn-shop/api/shop/follow-list'),
  postSh_isTop: endpoint('/qn-shop/api/shop/is-top'),

  // Coupons
  getSh_canCoupons: endpoint('/qn-shop/api/coupons/can-coupons'),
  getSh_getCoupons: endpoint('/qn-shop/api/coupons/get-coupons'),
  getSh_orderCoupons: endpoint('/qn-shop/api/coupons/order-coupons'),
  getSh_couponsRule: endpoint('/qn-shop/api/coupons/coupons-rule'),

  // Checkout
  postSh_orderExpenses: endpoint('/qn-shop/api/order/order-expenses'),
  postSh_placeOrder: endpoint('/qn-shop/api/order/place-order'),
  postSh_handlePay: endpoint('/qn-shop/api/pay/handle-pay'),

  // Evaluations
  postSh_goodsEvaluate: endpoint('/qn-shop/api/evaluate/goods-evaluate'),
  getSh_otherEvaluate: endpoint('/qn-shop/api/evaluate/other-evaluate'),
  postSh_addEvaluate: endpoint('/qn-shop/api/evaluate/add-evaluate'),
  getSh_evaluateDetail: endpoint('/qn-shop/api/evaluate/evaluate-detail'),

  // Refunds
  postSh_protectReasons: endpoint('/qn-shop/api/protection/protect-reasons'),
  postSh_applyForProtect: endpoint('/qn-shop/api/protection/apply-for-protect'),
  postSh_appIndex: endpoint('/qn-shop/api/protection/app-index'),
  postSh_appDetail: endpoint('/qn-shop/api/protection/app-detail'),
  postSh_merchantVerifyTimeLimit: endpoint('/qn-shop/api/protection/merchant-verify-time-limit'),
  postSh_returnGoodsTimeLimit: endpoint('/qn-shop/api/protection/return-goods-time-limit'),
  postSh_receiveGoodsTimeLimit: endpoint('/qn-shop/api/protection/receive-goods-time-limit'),
  postSh_returnGoods: endpoint('/qn-shop/api/protection/return-goods'),
  postSh_protectCancel: endpoint('/qn-shop/api/protection/protect-cancel'),
  postSh_protectDelete: endpoint('/qn-shop/api/protection/protect-delete'),
}

/** The mall's shopping cart. */
export const cartEndpoints = {
  postCa_index: endpoint('/qn-shop/api/user-cart/index'),
  postCa_add: endpoint('/qn-shop/api/user-cart/add'),
  postCa_edit: endpoint('/qn-shop/api/user-cart/edit'),
  postCa_select: endpoint('/qn-shop/api/user-cart/select'),
  postCa_delete: endpoint('/qn-shop/api/user-cart/delete'),
}

/** Orders of the mall and of its points, travel and promotion goods. */
export const orderEndpoints = {
  postOr_orderListNew: endpoint('/order/order/order-list-new'),
  postOr_orderDetailNew: endpoint('/order/order/order-detail-new'),
  postOr_getPayLimitTime: endpoint('/order/order/get-pay-limit-time'),
  postOr_handlePay: endpoint('/qn-shop/api/pay/handle-pay'),
  postOr_closeReasonList: endpoint('/order/order/close-reason-list'),
  postOr_orderClose: endpoint('/order/order/order-close'),
  postOr_orderRemind: endpoint('/order/order/order-remind'),
  postOr_expressInfo: endpoint('/order/order/express-info'),
  postOr_confirmReceipt: endpoint('/order/order/confirm-receipt'),
  postOr_delete: endpoint('/order/order/delete'),
  postOr_merchantMobile: endpoint('/order/order/merchant-mobile'),
  getOr_virtualCards: endpoint('/order/order/virtual-cards'),
}

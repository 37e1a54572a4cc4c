import { endpoint } from './endpoint'
import type { OrderDetail } from './mallOrder'

/** Cut price, group buying, presale, seckill and the invite campaign. */
export const promotionEndpoints = {
  // Goods and orders of cut price and seckill
  postCu_shopDetail: endpoint('/qn-shop/api/shop-goods/shop-detail'),
  getCu_goodsSku: endpoint('/qn-shop/api/shop-goods/goods-sku'),
  postCu_placeOrder: endpoint('/qn-shop/api/order/place-order'),
  postCu_handlePay: endpoint('/qn-shop/api/pay/handle-pay'),

  // Cut price
  getCu_Banners: endpoint('/qn-cutprice/api/goods/banners'),
  getCu_getGoodslist: endpoint('/qn-cutprice/api/goods/get-goods-list'),
  postCu_getGoodsDetail: endpoint('/qn-cutprice/api/goods/get-goods-detail'),
  postCu_createCutOrder: endpoint('/qn-cutprice/api/order/create-cut-order'),
  postCu_cutOrderDetail: endpoint('/qn-cutprice/api/order/cut-order-detail'),
  postCu_orderCut: endpoint('/qn-cutprice/api/order/order-cut'),
  postCu_orderInfo: endpoint('/qn-cutprice/api/order/order-info'),
  postCu_createOrder: endpoint('/qn-cutprice/api/order/create-order'),
  getCu_cutList: endpoint('/qn-cutprice/api/order/cut-list'),
  postCu_delCutOrder: endpoint('/qn-cutprice/api/order/delete-cut-order'),

  // Group buying
  getSpe_carouselMap: endpoint('/qn-group-buying/api/promotion/carousel-map'),
  getSpe_list: endpoint('/qn-group-buying/api/goods/list'),
  getSpe_goods: endpoint('/qn-group-buying/api/goods/goods'),
  getSpe_detail: endpoint('/qn-group-buying/api/goods/detail'),
  getSpe_getSku: endpoint('/qn-group-buying/api/goods/get-sku'),
  getSpe_groupBuyingList: endpoint('/qn-group-buying/api/order/group-buying-list'),
  postSpe_checkout: endpoint('/qn-group-buying/api/goods/checkout'),
  postSpe_pay: endpoint('/qn-group-buying/api/goods/pay'),
  postSpe_handle: endpoint('/qn-group-buying/api/goods/handle'),
  getSpe_orderDetail: endpoint<OrderDetail>('/qn-group-buying/api/order/detail'),
  getSpe_groupDetail: endpoint('/qn-group-buying/api/order/group-detail'),

  // Presale
  getPre_List: endpoint('/qn-advance-sale/api/goods/list'),
  getPre_detail: endpoint('/qn-advance-sale/api/goods/detail'),
  getPre_goodsSku: endpoint('/qn-advance-sale/api/goods/goods-sku'),
  postPre_orderExpenses: endpoint('/qn-advance-sale/api/order/order-expenses'),
  postPre_placeOrder: endpoint('/qn-advance-sale/api/order/place-order'),
  postPre_pay: endpoint('/qn-advance-sale/api/order/pay'),
  getPre_orderDetail: endpoint<OrderDetail>('/qn-advance-sale/api/order/order-detail'),

  // Seckill
  getSec_list: endpoint('/seckill/api/sec-kill/list'),
  getSec_dataList: endpoint('/seckill/api/sec-kill/data-list'),
  postSec_seckillPay: endpoint('/seckill/api/order/seckill-pay'),
  postSec_setNotice: endpoint('/seckill/api/notice/set-notice'),
  postSec_cancelNotice: endpoint('/seckill/api/notice/cancel-notice'),

  // Invite campaign
  getLa_index: endpoint('/qn-invite-new-user/api/default/index'),
  getLa_userList: endpoint('/qn-invite-new-user/api/default/user-list'),
  postLa_rankList: endpoint('/qn-ranking-activity/api/pull-new-bank/list'),
}

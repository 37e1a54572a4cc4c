import { endpoint } from './endpoint'

/** Sending parcels. */
export const expressEndpoints = {
  postEx_productCategory: endpoint('/qn-express/api/config/product-category'),
  postEx_agreement: endpoint('/qn-express/api/config/get-agreement'),
  postEx_messageRemark: endpoint('/qn-express/api/config/message-remark'),
  postEx_checkChannel: endpoint('/qn-express/api/order/check-channel'),
  postEx_queryDeliverPrice: endpoint('/qn-express/api/order/query-deliver-price'),
  postEx_create: endpoint('/qn-express/api/order/create'),
  postEx_pay: endpoint('/qn-express/api/order/pay'),
  postEx_refundOrder: endpoint('/qn-express/api/order/refund-order'),
  postEx_cancel: endpoint('/qn-express/api/order/cancel'),
  postEx_list: endpoint('/qn-express/api/order/list'),
  postEx_teamlist: endpoint('/qn-express/api/order/team-order-list'),
  postEx_detail: endpoint('/qn-express/api/order/detail'),
  postEx_queryTrance: endpoint('/qn-express/api/order/query-trance'),
  postEx_checkOrder: endpoint<{ count: number, supplement_index_pop: number }>('/qn-express/api/order/check-order'),
  postEx_notifyOrder: endpoint('/qn-express/api/notify/order'),
}

import { endpoint } from './endpoint'

/** Amounts come as numbers or as texts. */
type Figure = number | string

/** A supply-chain goods as lists show it. */
export interface SupplyGoodsRow {
  id: Figure
  main_img: string
  goods_name: string
  cost_price: Figure
  market_price: Figure
  /** The amount that points can cover. */
  point_price: Figure
}

/** A home service as lists show it. */
export interface ServiceRow {
  id: Figure
  main_img: string
  title: string
  min_price: Figure
  /** Other specifications cost more. */
  is_multi_spec: boolean | Figure
  /** What the price is for: "小时". */
  unit: string
  /** Good reviews, in per cent. */
  praise_rate: Figure
  sale_num: Figure
  virtual_sale_num: Figure
}

/** Supply-chain goods and home services. */
export const supplyEndpoints = {
  // Supply-chain goods
  getSu_goodsData: endpoint<{ list: SupplyGoodsRow[] }>('/platform/design/supply-goods-data'),
  postSu_goodsList: endpoint<{ goods: SupplyGoodsRow[] }>('/qn-supply/api/goods/get-goods'),
  getSu_cats: endpoint('/qn-supply/api/goods/get-cats'),
  getSu_catsType: endpoint('/qn-supply/api/goods/get-category-type'),
  postSu_goodsDetails: endpoint('/qn-supply/api/goods/get-goods-detail'),
  postSu_submitInfo: endpoint('/qn-supply/api/order/get-submit-info'),
  postSu_submitOrder: endpoint('/qn-supply/api/order/submit-order'),
  postSu_handlePay: endpoint('/qn-supply/api/order/handle-pay'),
  postSu_orderList: endpoint('/qn-supply/api/order/order-list'),
  postSu_orderTeamList: endpoint('/qn-supply/api/order/get-rebate-list'),
  postSu_orderDetail: endpoint('/qn-supply/api/order/order-detail'),
  postSu_orderShip: endpoint('/qn-supply/api/order/query-order-ship'),
  postSu_confirmOrder: endpoint('/qn-supply/api/order/confirm-order'),
  postSu_cencelOrder: endpoint('/qn-supply/api/order/del-order'),

  // Home services
  getAt_goodsData: endpoint<{ list: ServiceRow[] }>('/platform/design/appointment-goods-data'),
  getAt_cateList: endpoint('/qn-appointment/api/goods/cate-list'),
  getAt_goodsList: endpoint<{ list: ServiceRow[] }>('/qn-appointment/api/goods/list'),
  getAt_goodsDetails: endpoint('/qn-appointment/api/goods/detail'),
  getAt_evaluateList: endpoint('/qn-appointment/api/goods/evaluate-list'),
  getAt_serviceTime: endpoint('/qn-appointment/api/goods/service-time'),
  postAt_orderCreate: endpoint('/qn-appointment/api/order/create'),
  postAt_orderPay: endpoint('/qn-appointment/api/order/pay'),
  getAt_orderList: endpoint('/qn-appointment/api/order/list'),
  getAt_orderDetails: endpoint('/qn-appointment/api/order/detail'),
  getAt_getAgreement: endpoint('/qn-appointment/api/goods/get-agreement'),
  postAt_orderCancel: endpoint('/qn-appointment/api/order/cancel'),
  postAt_confirmReceipt: endpoint('/qn-appointment/api/order/confirm-receipt'),
  postAt_rejectServe: endpoint('/qn-appointment/api/order/reject-serve'),
  postAt_submitEvaluate: endpoint('/qn-appointment/api/order/submit-evaluate'),
  getAt_rebateList: endpoint('/qn-appointment/api/order/rebate-list'),
  postAt_serveStart: endpoint('/qn-appointment/api/staff/serve-start'),
  postAt_serveEnd: endpoint('/qn-appointment/api/staff/serve-end'),
  getAt_staffOrderList: endpoint('/qn-appointment/api/staff/order-list'),
  getAt_staffOrderDetails: endpoint('/qn-appointment/api/staff/order-detail'),
}

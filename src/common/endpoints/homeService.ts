import { endpoint } from './endpoint'

/** Amounts come as numbers or as texts. */
type Figure = number | string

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

export interface ServiceOrder {
  order_no: string
  order_status: Figure
  status_name: string
  reject_status: Figure
  reject_status_name: string
  reject_reason?: string
  address_name: string
  address_mobile: string
  address: string
  detail_address: string
  goods_img: string
  goods_title: string
  goods_spec?: string
  goods_price: Figure
  goods_num: Figure
  unit: string
  real_price: Figure
  remarks?: string
  created_at: string
  pay_time?: string
  cancel_time?: string
  complete_time?: string
  pay_status?: Figure
  pay_type?: Figure
  give_point?: Figure
  is_evaluate: Figure
  star_level?: Figure
  content?: string
  img_url?: string
  anonymous?: Figure
  staff_nickname?: string
  staff_mobile?: string
  reserve_time: string
  receive_time?: string
  serve_start_time?: string
  serve_end_time?: string
  staff_picture?: string
}

/** Home services by appointment. */
export const homeServiceEndpoints = {
  getAt_goodsData: endpoint<{ list: ServiceRow[] }>('/platform/design/appointment-goods-data'),
  getAt_cateList: endpoint('/qn-appointment/api/goods/cate-list'),
  getAt_goodsList: endpoint<{ list: ServiceRow[] }>('/qn-appointment/api/goods/list'),
  getAt_goodsDetails: endpoint('/qn-appointment/api/goods/detail'),
  getAt_evaluateList: endpoint('/qn-appointment/api/goods/evaluate-list'),
  getAt_serviceTime: endpoint('/qn-appointment/api/goods/service-time'),
  postAt_orderCreate: endpoint('/qn-appointment/api/order/create'),
  postAt_orderPay: endpoint('/qn-appointment/api/order/pay'),
  getAt_orderList: endpoint('/qn-appointment/api/order/list'),
  getAt_orderDetails: endpoint<ServiceOrder>('/qn-appointment/api/order/detail'),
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

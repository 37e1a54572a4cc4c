import type { Figure } from '../records'
import type { PayAnswer, PayType } from './endpoint'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** A category, with those in it. */
export interface ServiceCategory {
  id: Figure
  title: string
  subs?: {
    id: Figure
    title: string
    image: string
    /** While it is chosen. */
    image2?: string
  }[]
}

/** A home service as lists show it. */
export interface ServiceRow {
  id: Figure
  main_img: string
  title: string
  subhead?: string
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

/** The hours of a day in which a service is done, for the time that is offered first. */
export interface ServiceHours {
  /** Whole hours, 0 to 24. An end before the start lies in the night. */
  reserve_start_time: Figure
  reserve_end_time: Figure
  /** 1: at whole hours; else at half hours too. */
  reserve_interval: Figure
}

export interface ServiceGoods extends ServiceRow, ServiceHours {
  banner_img: string[]
  detail?: string
  /** 1: on sale. */
  status: Code
  /** Only the first is used. */
  spec?: { items: { title: string }[] }[]
  /** What each item of `spec` costs, in its order. */
  options?: { title: string, price: Figure }[]
  /** 1: several can be booked at once. */
  need_num?: Figure
}

/** A service as it was chosen on its page, on its way to the confirm page. */
export interface ServiceBooking extends ServiceGoods {
  price: Figure
  /** The chosen option; empty where there is one price. */
  goods_spec: string
  num: number
}

export interface ServiceEvaluation {
  /** 1: the nickname is hidden. */
  anonymous: Figure
  avatar: string
  nickname: string
  star_level: Figure
  content: string
  img_url: string[]
  created_at: string
  /** The platform's. */
  reply?: string
}

/** What an order's two sides both see of it. */
export interface ServiceOrderRow {
  order_no: string
  /** 1 to be paid, 2 to be taken, 3 taken, 4 under way, 5 to be accepted, 6 completed, 99 cancelled. */
  order_status: Code
  status_name: string
  /** 0 not rejected, 1 the platform is looking at it, 2 the service was in order, 3 it wasn't. */
  reject_status: Code
  reject_status_name: string
  reserve_time: string
  goods_img: string
  goods_title: string
  goods_spec?: string
  goods_num: Figure
}

/** An order as the user's list shows it. */
export interface ServiceListOrder extends ServiceOrderRow {
  real_price: Figure
  /** 1: the user has reviewed it. */
  is_evaluate: Code
}

/** An order as the list of who does the work shows it. */
export interface StaffListOrder extends ServiceOrderRow {
  unit: string
  /** What it earns him. */
  settle_price: Figure
}

export interface StaffOrder extends StaffListOrder {
  reject_reason?: string
  address_name: string
  address_mobile: string
  address: string
  detail_address: string
  remarks?: string
  created_at: string
  receive_time?: string
  serve_start_time?: string
  serve_end_time?: string
  complete_time?: string
  staff_picture?: string
}

/** What an order of somebody in the user's team has earned him. */
export interface ServiceRebate {
  avatar: string
  nickname: string
  mobile: string
  order_no: string
  credittype: string
  settlement_price: Figure
  second_types: string
  settlement_time: string
}

export interface ServiceOrder extends ServiceListOrder {
  reject_reason?: string
  address_name: string
  address_mobile: string
  address: string
  detail_address: string
  goods_price: Figure
  unit: string
  remarks?: string
  created_at: string
  pay_time?: string
  cancel_time?: string
  complete_time?: string
  pay_status?: Code
  pay_type?: PayType
  give_point?: Figure
  star_level?: Figure
  content?: string
  img_url?: string
  anonymous?: Figure
  staff_nickname?: string
  staff_mobile?: string
  receive_time?: string
  serve_start_time?: string
  serve_end_time?: string
  staff_picture?: string
}

/** Home services by appointment. */
export const homeServiceEndpoints = {
  getAt_goodsData: endpoint<{ list: ServiceRow[] }>('/platform/design/appointment-goods-data'),
  getAt_cateList: endpoint<ServiceCategory[]>('/qn-appointment/api/goods/cate-list'),
  getAt_goodsList: endpoint<{ list: ServiceRow[] }>('GET|POST /qn-appointment/api/goods/list'),
  getAt_goodsDetails: endpoint<ServiceGoods>('/qn-appointment/api/goods/detail'),
  getAt_evaluateList: endpoint<{ list: ServiceEvaluation[], pages: { total: Figure } }>('/qn-appointment/api/goods/evaluate-list'),
  /** `date` "2027-01-05", `hour_list` "09:00". */
  getAt_serviceTime: endpoint<{ date_list: { date: string, day: string, short_date: string }[], hour_list: string[] }>(
    '/qn-appointment/api/goods/service-time',
  ),
  postAt_orderCreate: endpoint<{ order_no: string }>('/qn-appointment/api/order/create'),
  postAt_orderPay: endpoint<PayAnswer>('/qn-appointment/api/order/pay'),
  getAt_orderList: endpoint<{ list: ServiceListOrder[] }>('/qn-appointment/api/order/list'),
  getAt_orderDetails: endpoint<ServiceOrder>('/qn-appointment/api/order/detail'),
  getAt_getAgreement: endpoint<{ agree_desc: string, agree_content: string }>('/qn-appointment/api/goods/get-agreement'),
  postAt_orderCancel: endpoint('/qn-appointment/api/order/cancel'),
  postAt_confirmReceipt: endpoint('/qn-appointment/api/order/confirm-receipt'),
  postAt_rejectServe: endpoint('/qn-appointment/api/order/reject-serve'),
  postAt_submitEvaluate: endpoint('/qn-appointment/api/order/submit-evaluate'),
  getAt_rebateList: endpoint<{ list: ServiceRebate[] }>('/qn-appointment/api/order/rebate-list'),
  postAt_serveStart: endpoint('/qn-appointment/api/staff/serve-start'),
  postAt_serveEnd: endpoint('/qn-appointment/api/staff/serve-end'),
  getAt_staffOrderList: endpoint<{ list: StaffListOrder[] }>('/qn-appointment/api/staff/order-list'),
  getAt_staffOrderDetails: endpoint<StaffOrder>('/qn-appointment/api/staff/order-detail'),
}

import type { Figure, TeamSettlement, Time } from '../records'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { AsItCame, Code } from '../tidy'

/** What a carrier asks for a parcel. */
export interface CarrierQuote {
  channel_id: Figure
  channel_name: string
  logo: string
  /** Sent back with the order, like `yida_type`, `yida_business` and `source`. */
  way_bill: string
  /** For the weight and the declared value that were asked with. */
  price: Figure
  price_insured?: Figure
  /** 0: the parcel can't be insured; `price_insured` is what that costs. */
  allow_insured: Figure
  purchase_price: Figure
  official_price: Figure
  market_price?: Figure
  /** For each further kilogram. */
  price_more?: Figure
  company_subhead?: string
  company_label?: string
  /** Off the user's first order; 0 when there is nothing. */
  company_new_user_discount?: Figure
  /** Off each of his first `company_order_num` orders. */
  company_order_discount?: Figure
  company_order_num?: Figure
  company_end_time?: Time
  /** So many points take so many yuan off. */
  point_price?: Figure
  coupon_price?: Figure
  /** So much the balance can take over. */
  cross_credit2?: Figure
  yida_type?: AsItCame<Figure>
  yida_business?: Figure
  source?: Figure
}

/** What is told to a user for whom there is something off. */
export interface ExpressOffer {
  /** 1: it is shown. */
  status: number
  custom_back_img?: string
  custom_back_title: string
  new_user_discount: Figure
  order_num: Figure
  order_discount: Figure
  company_list: string[]
  custom_back_button: string
}

/** A parcel that was sent, or is to be. */
export interface ExpressOrder {
  order_sn: string
  /** Empty until the carrier has given the parcel a number. */
  way_bill: string
  logo: string
  status_name: string
  /** 0 unpaid, 1 under way, 2 cancelled unpaid, 3 delivered, 4 refunded, 99 more is to be paid for its weight. */
  order_status: Code
  /** 0 unpaid, 1 paid. */
  pay_status: Code
  /** 1: it hasn't been fetched yet and can be cancelled. 4: it was cancelled. */
  status_code: Figure
  /** 2: it can't be cancelled any more. */
  refund_status: Code
  sender_city: string
  sender: string
  receiver_city: string
  receiver: string
  pickup_code?: string
  created_at: string
  delivery_phone?: string
  package_name: string
  package_weight: Figure
  channel_name?: string
  freight: Figure
  insured?: Figure
  point_price: Figure
  coupon_price: Figure
  cross_pay_credit2: Figure
  company_discount: Figure
  remark?: string
  /** 2 and 4: the carrier has refused it, for the reason in `out_trade_msg`. */
  out_trade_status?: Code
  out_trade_msg?: string
  rebate_price?: Figure
  rebate_point?: Figure
  /** To pay, as long as it is unpaid. */
  price: Figure
  pay_price: Figure
  refund_amount?: Figure
  award_point?: Figure
  /** The whole supplement for a parcel that was heavier than told, then what it is made of. */
  record_supplement_price?: Figure
  overweight_weight?: Figure
  overweight_freight?: Figure
  freight_haocai?: Figure
  change_bill_freight?: Figure
  freight_insured?: Figure
  /** What of it is still to be paid. */
  supplement_price?: Figure
}

/** A parcel that somebody of the user's team has sent, and what that brings the user. */
export interface TeamExpressOrder extends TeamSettlement {
  order_sn: string
  pay_price: Figure
  /** 1: not settled yet. */
  status: Code
}

/** Sending parcels. */
export const expressEndpoints = {
  /** Names by id. */
  postEx_productCategory: endpoint<Record<string, string>>('/qn-express/api/config/product-category'),
  postEx_agreement: endpoint<{ agreement: string, agreement_title: string }>('/qn-express/api/config/get-agreement'),
  postEx_messageRemark: endpoint<string[]>('/qn-express/api/config/message-remark'),
  postEx_checkChannel: endpoint<CarrierQuote[]>('/qn-express/api/order/check-channel'),
  /** Within a city. */
  postEx_queryDeliverPrice: endpoint<CarrierQuote[]>('/qn-express/api/order/query-deliver-price'),
  postEx_create: endpoint<{ order_sn: string, price: Figure }>('/qn-express/api/order/create'),
  /** The parcel, or the supplement for its weight. */
  postEx_pay: endpoint<PayAnswer>('/qn-express/api/order/pay'),
  /** Before it is fetched. */
  postEx_refundOrder: endpoint('/qn-express/api/order/refund-order'),
  /** Before it is paid. */
  postEx_cancel: endpoint('/qn-express/api/order/cancel'),
  postEx_list: endpoint<{ data: ExpressOrder[] }>('/qn-express/api/order/list'),
  postEx_teamlist: endpoint<{ list: TeamExpressOrder[] }>('/qn-express/api/order/team-order-list'),
  postEx_detail: endpoint<ExpressOrder>('/qn-express/api/order/detail'),
  postEx_queryTrance: endpoint<string[]>('/qn-express/api/order/query-trance'),
  /**
   * How many parcels more is to be paid for, and what is offered to the user. `supplement_index_pop` 0: the home says nothing; 1: he can
   * put it off; 2: he can't.
   */
  postEx_checkOrder: endpoint<{ count: number, supplement_index_pop: number, notice?: string, express?: ExpressOffer }>(
    'GET /qn-express/api/order/check-order',
  ),
  postEx_notifyOrder: endpoint('/qn-express/api/notify/order'),
}

import type { Figure, Moment } from '../records'
import type { PayType } from './endpoint'
import type { Code } from '../tidy'

/** A field that the buyer fills in when ordering. */
export interface GoodsFormField {
  id: number
  param_name: string
  prompts: string
  /** 1: required. */
  require_type: number
}

/**
 * A goods line of a quote. It names the goods, not the SKU: several of one goods are told apart by `number` and `price` and, where
 * these are the same, by the order in which they were asked for.
 */
export interface QuotedGoods {
  goods_id: Figure
  spec_img: string
  title: string
  sku_name: string
  price: Figure
  points?: Figure
  /** Green passes for each piece, where it is sold in a draw. */
  green_pass_unit?: Figure
  number: number
  /** 1: nothing is sent. */
  is_virtual?: Code
  /** Why it can't be bought. */
  prompt?: string
  param_form?: GoodsFormField[]
}

/** What one shop sends, and for how much. */
export interface QuotedShop {
  spid: Figure
  merchant_logo: string
  merchant_name: string
  sku_list: QuotedGoods[]
  express_price: Figure
  /** Why this shop can't sell it; nothing is ordered while there is one. */
  prompt: string
  count_number: Figure
  total_price: Figure
  total_points?: Figure
}

/** A figure that the total is made of. It goes back to the server under `field` when the order is placed. */
export interface QuotedFigure {
  /** 2 the coupons, 3 the money in all, 5 the points in all; the others are shown as they are. */
  type: Code
  alias: string
  value: Figure
  field: string
}

/** What every quote of the mall and its promotions has. */
export interface Quote {
  /** The order is placed under it. */
  payId: string
  preferential_type?: Code
  date_list: QuotedFigure[]
  every_biz_money: QuotedShop[]
}

export interface OrderQuote extends Quote {
  /** 13: paid from the balance alone. */
  goods_type: Code
  /** 1: a plant to adopt. */
  is_renzhong_goods?: Code
  /** 1: points can take a part over. */
  is_open_deduce: Code
  deduce?: { points: Figure, deduce_value: string, deduce_price: Figure }
  /** The totals without and with the points. */
  params: { total_money: Figure, total_deduce_money?: Figure }
  total_green_pass?: Figure
}

export interface PlacedOrder {
  trade_id: string
  total_amount: Figure
  green_pass?: Figure
}

/** A coupon of the buyer's own, as an order can use it. */
export interface MallCoupon {
  u_id: number
  /** 1 满减, 2 折扣 (so many tenths of the price are paid), 3 立减. */
  type: number
  /** 1 or 2 for another colour. */
  coupon_color: number
  coupon_name: string
  /** 2: not to be combined with others. */
  is_composition_use: number
  consume: Figure
  reduce: Figure
  discount: Figure
  highest_discount: Figure
  /** 1: until the end of the day on which it was received; else between the two times. */
  expiry_type: number
  start_time: string
  end_time: string
  coupons_no: string
  des_content: string
}

export interface Spec {
  spec_name: string
  spec_value: string
}

/** A goods line of an order. */
export interface MallOrderGoods {
  id: number
  goods_id: number
  goods_sku_id: number
  title: string
  main_img: string
  spec_param: Spec[]
  number: number
  price: Figure
  pay_points?: Figure
  green_pass_unit?: Figure
  /** What the line gives back, and its freight. */
  real_price: Figure
  express_price?: Figure
  /** 0: no refund was asked for; else as in `RefundRecord`. */
  protect_status: Code
  protection_number?: string
  /** Until when it can be returned. */
  protect_limit_time?: Moment
  /** 0: the buyer can still review it. */
  is_evaluate: Code
  /** What the buyer filled in. */
  goods_form: { param_name: string, param_value: string }[]
}

export interface VirtualCard {
  card_no: string
  card_pwd?: string
}

/** An order of the mall, of whichever type. */
export interface MallOrder {
  id: number
  order_no: string
  /** The number under which it is paid, for most types. */
  trade_id: string
  /**
   * 1 the mall's own, 2 with points, 3 group buying, 4 seckill, 6 points mall, 8 cut price, 9 presale, 11 travel, 12 to 20 member schemes
   * (`components/order/orderTypes.ts`).
   */
  order_type: Code
  /** 1 to be paid, 2 to be sent, 3 and 4 on its way, 5 done, 6 cancelled. */
  order_status: Code
  /** 1: a plant to adopt; `manage_type` 1 for a fixed term, 2 until it is called. */
  is_renzhong?: Code
  manage_type?: Code
  is_evaluate?: Code
  spid: Figure
  merchant_name?: string
  merchant_logo?: string
  /** Of a group-buy order; 1: the group is complete. */
  group_status?: Code
  pay_points?: Figure
  /** Of an order that takes part in a draw: which one, how it went (0 not drawn yet, 1 won, 2 not won), and the green passes paid. */
  activity_name?: string
  check_award?: Figure
  green_pass?: Figure
  express_price: Figure
  express_no?: string
  goods: {
    total_number: Figure
    goods_list: MallOrderGoods[]
    /** To pay, or paid. */
    pay_price: Figure
    goods_price: Figure
    preferential_price: Figure
    coupon_price: Figure
    /** 0: there is a parcel to follow. */
    is_all_virtual: Code
    virtual_cards?: VirtualCard[] | null
  }

  // Known to the detail alone
  name?: string
  mobile?: string
  province?: string
  city?: string
  area?: string
  address?: string
  user_list: { name: string, sex: string, card_no: string, mobile: string }[]
  remarks?: string
  wuye_info?: string
  wuye_mobile?: string
  created_at?: string
  pay_time?: string
  pay_type?: PayType
  company_name?: string
  deduce_price?: Figure
  close_reason?: string
}

/** The group of a group-buy order. */
export interface OrderGroup {
  group_id: Figure
  /** 0 running, 1 complete, 2 failed. */
  status: Code
  users: { avatar: string, is_leader: Code }[]
  /** How many it takes. */
  num: Figure
}

export interface OrderDetail {
  order: MallOrder
  merchant_name?: string
  merchant_logo?: string
  /** Of a presale: see `Delivery`. */
  delivery_type?: Code
  delivery_days?: string
  group_order_info?: OrderGroup
}

/** Something that happened on the way, the newest first. */
export interface ParcelStep {
  time: string
  context: string
}

export interface Parcel {
  company_name?: string
  express_no?: string
  trail: { data: ParcelStep[] }
}

/** Something besides the goods that a buyer rates. */
export interface EvaluationAspect {
  evaluation: string
  /** Up to so many stars the buyer can say what was wrong. */
  end: Figure
  label: string[]
}

/** A review that the buyer has written. */
export interface OwnEvaluation {
  main_img: string
  title: string
  sku_spec: string
  avatar: string
  nickname: string
  star_level: number
  created_at: string
  content: string
  img_url: string[]
  reply: { logo: string, name: string, created_at: string, reply_content: string }[]
}

export interface RefundRecord {
  protection_number: string
  /** 1 with the shop, 2 to be sent back, 3 on its way back, 4 to be paid, 5 paid, 6 refused. */
  protect_status: Code
  /** 2 the money alone, 3 the goods go back. */
  protect_type: Code
  refund_reason: string
  refund_amount: Figure
  refund_points?: Figure
  refund_count: Figure
  created_at: string
  updated_at?: string
  reject_reason?: string
  return_address?: {
    contacts_man: string
    contacts_mobile: string
    contacts_address_hz: string
    contacts_address_info: string
  }
  order_no: string
  /** This one and the next as in `MallOrder`. */
  order_type: Code
  order_status: Code
  goods_list: Pick<MallOrderGoods, 'id' | 'main_img' | 'title' | 'price' | 'pay_points' | 'spec_param'>[]
  merchant_logo?: string
  merchant_name?: string
  merchant_mobile?: string
  /** What was agreed and done, the newest first. */
  operate_record: { detail: string, create_at: string }[]
}

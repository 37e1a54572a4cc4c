import type { Figure } from '../records'
import type { PayType } from './endpoint'
import type { GoodsSku } from './mall'
import type { MallOrderGoods, QuotedFigure } from './mallOrder'
import type { Code } from '../tidy'

/** A goods that makes its buyer a member of a higher level, as the list shows it. */
export interface GiftBagRow {
  id: Figure
  main_img: string
  title: string
  /** Together they name what the purchase gives. */
  right_description: string
  level_name: string
  price: Figure
  line_price?: Figure
}

export interface GiftBagGoods {
  title: string
  main_img: string
  /** Joined by ",". */
  banner_img: string
  price: Figure
  stock_num: Figure
  /** 1: on sale. */
  status: Code
  /** The level that the purchase gives. */
  buy_after_name?: string
  buy_after_icon?: string
  recommend_reason?: string
  /** 1: nothing is asked for the delivery. */
  express_type: Code
  express_price: Figure
  /** HTML. */
  detail: string
  kf_tel?: string
}

export type GiftBagSku = Pick<GoodsSku, 'id' | 'stock' | 'spec_img' | 'spec_values'>

export interface GiftBagQuote {
  /** The order is placed under it. */
  payId: string
  /** Type 3: a total. */
  data: Omit<QuotedFigure, 'field'>[]
  gift_bag_goods_info: {
    goods_info: { spec_img: string, title: string, sku_name: string, price: Figure, number: number }
    /** 0: free. */
    express_price: Figure
    number: Figure
    goods_price: Figure
    total_money: Figure
  }
}

export interface GiftBagOrder {
  order_no: string
  /** It is paid under this one. */
  trade_id: string
  /** 1 unpaid, 2 paid, 3 and 4 sent, 5 finished, -1 cancelled. */
  order_status: Code
  express_no?: string
  company_name?: string
  close_reason?: string
  remarks?: string
  created_at?: string
  pay_type?: PayType
  pay_time?: string
  name?: string
  mobile?: string
  province?: string
  city?: string
  area?: string
  address?: string
  express_price: Figure
  goods: {
    goods_price: Figure
    pay_price: Figure
    /** 0: there is a parcel to follow. */
    is_all_virtual: Code
    goods_list: (Pick<MallOrderGoods, 'main_img' | 'title' | 'spec_param' | 'price' | 'number'> & {
      /** 1: a card, which lies among the user's cards. */
      is_elec_card?: Code
    })[]
  }
}

/** What somebody of the user's team earns him with an order. */
export interface TeamRebateOrder {
  order_no: string
  /** 1 to come, 2 settled, -1 void. */
  status: Code
  goods_info: { main_img: string, title: string }
  rebate: string
  real_price: Figure
  avatar?: string
  nickname: string
  level_icon?: string
  level_name: string
  second_types: string
  pay_time: string
  finish_time?: string
  settlement_time?: string
}

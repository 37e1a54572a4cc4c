import type { Figure, TeamSettlement, Time } from '../records'
import type { Code } from '../tidy'

// What the user has ordered at partners, and what that brings him. Below each his team's orders there, by which he earns too.

/** What an order brings its buyer. */
export interface OrderRebate {
  rebate_price?: Figure
  rebate_point?: Figure
}

export interface MeituanOrder extends OrderRebate {
  order_id: string
  /** 0 not used, 1 used, 2 to be refunded, 3 refunded, 5 refunded after it was used. */
  item_status: Code
  /** 2 to be settled, 3 settled, 99 invalid. */
  item_biz_status: Code
  deal_pic: string
  deal_title: string
  created_at: Time
  refund_time: string
  actual_order_amount: Figure
}

export interface MeituanTeamOrder {
  trade_id: string
  /** 2: settled. */
  rebate_status: Code
  nickname: string
  actual_order_amount: Figure
  credittype: string
  commission: Figure
  second_type_name: string
  rebate_settlement_date: string
}

export interface CouponOrder extends OrderRebate {
  order_no: string
  /** 0 unpaid, 1 paid, 2 to be settled, 3 settled, 4 void. */
  status: Code
  status_desc: string
  order_title: string
  act_name: string
  order_price: Figure
  invalid_reason: string
  create_time: string
  pay_time: string
  pay_price: Figure
}

export interface CouponTeamOrder extends TeamSettlement { order_no: string, pay_price: Figure }

export interface RechargeOrder extends OrderRebate {
  orderid: string
  /** 0 unpaid, 1 on its way, 2 done, 3 closed. */
  status: Code
  goods_name: string
  rechargeno: string
  createdtime: string
  completetime: string
  closetime: string
  closetxt: string
  payprice: Figure
}

export interface RechargeTeamOrder extends TeamSettlement { trade_id: string, payprice: Figure }

export interface FuelOrder {
  orderId: string
  cityName: string
  storeName: string
  /** 1: paid, and given back. */
  payStatus: Code
  refundStatus: Code
  gunNo: Figure
  itemName: string
  quantity: Figure
  /** In fen. */
  totalMoney: Figure
  realMoney: Figure
  payTime: string
  refundTime: string
}

export interface ChargingOrder extends OrderRebate {
  orderId: string
  chargeStationName: string
  chargeStationCode: string
  payMoney: Figure
  /** 2 stopped, 3 unpaid, 4 paid. */
  orderStatus: Code
  startChargeTime: string
  endChargeTime: string
  payDate: string
}

export interface ChargingTeamOrder {
  trade_id: string
  nickname: string
  pay_price: Figure
  /** In words: "已结算" once it is settled. */
  order_status: string
  rebate: string
  time: { name: string, time: string }[]
}

/** A bounty task that was handed in. */
export interface BountyOrder extends OrderRebate {
  id: Figure
  order_no: string
  /** 0 under review, 1 accepted, 2 refused. */
  order_status: Code
  image: string
  title: string
  reward: Figure
  reason: string
  created_at: string
}

export interface BountyTeamOrder extends TeamSettlement { order_no: string }

/** An application for a credit card. */
export interface CardApplication {
  order_sn: string
  name: string
  phone: string
  created_at: Time
  /** None yet; 0 without a reward, 1 with the usual one, 2 with a lesser one, 3 with an extra one. */
  state: Code | null
  /** 1: settled. */
  settleStatus: Code
  settleTime: Time
  settleMoney: Figure
}

/** A like or a follow that was handed in. */
export interface LikeOrder {
  task_id: Figure
  type_name: string
  /** 0 not handed in, 1 handed in, 2 done, 3 failed. */
  status: Code
  status_name: string
  dy_uid: string
  created_at: string
  /** `status` 2: settled. */
  self_rebate: { status: Code, credittype: string, estimated_price: Figure, settlement_price: Figure }[]
}

export interface LikeTeamOrder extends TeamSettlement {
  trade_id: string
  /** 1 to be settled, 2 settled, -1 invalid. */
  status: Code
  dis_nickname: string
  estimated_price: Figure
}

export interface MealTeamOrder extends TeamSettlement { trade_id: string, payprice: Figure }

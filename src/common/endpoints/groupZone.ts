import type { Figure, Time } from '../records'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { LocalShopOrder } from './localShop'
import type { MallOrder } from './mallOrder'
import type { Code } from '../tidy'

/** Green passes: those held, those still to be released, and what became of all. */
export interface PassFigures {
  green_pass: Figure
  /** In yuan. */
  release_wait: Figure
  release_wait_num?: Figure
  gain_total: Figure
  release_total: Figure
  consume_total: Figure
  unit_price: Figure
}

/** A movement of passes held, or of what waits for its release. */
export interface PassRecord {
  /** 10: the balance doesn't change by it. */
  change_type: Code
  change_type_name: string
  created_at: string
  amount: Figure
  after: Figure
  /** The passes behind an amount of money. */
  green_pass?: Figure
}

/** How passes are exchanged for points. */
export interface PassExchange {
  convert_green_pass: Figure
  /** What so many passes are worth. */
  convert_point: Figure
  convert_min_point: Figure
  /** 1: points can be exchanged for passes, too. */
  convert_point_status: Code
}

/** Passes on sale in the trading hall: all of them or none. */
export interface PassListing {
  order_no: string
  green_pass: Figure
  unit_price: Figure
  pay_price: Figure
  /** 2: sold. */
  order_status?: Code
  created_at?: string
  pay_time?: string
}

/** A goods of the zone as its lists show it. */
export interface ZoneGoods {
  id: number
  main_img: string
  title: string
  min_price: Figure
  min_line_price: Figure
  virtual_sale_num: Figure
  sale_num: Figure
  /** What the passes are worth that a package brings, in yuan. */
  green_pass_price?: Figure
  /** Agent points that come with it. */
  peilu_daili_point?: Figure
}

/** An order of a package, or of goods that an agent sells on. */
export interface ZoneOrder {
  order_no: string
  /** 1 to be paid, 2 its passes are released or its goods sold, 3 over, 4 cancelled. */
  order_status: Code
  main_img: string
  title: string
  goods_price: Figure
  created_at?: string
  pay_time?: string
  /** Of a package: what its passes are worth, in yuan. */
  green_pass_price?: Figure
  /** Of an agent's goods: his commission. */
  account_price?: Figure
  /** 2: passes have raised it. */
  type?: Code
  green_pass?: Figure
}

/** Goods of a local shop or of the mall that are sold in a draw. */
export interface WelfareActivity {
  id: number
  goods_id: number
  /** 1 a local shop's, 2 the group mall's. */
  type: Code
  main_img: string
  activity_name: string
  title: string
  end_time: Time
}

/** An order at a local shop, maybe with a part in a draw. */
export interface GroupOrder extends LocalShopOrder {
  /** 1: paid. */
  pay_status?: Code
}

/** What somebody of the user's team has earned him with an order. */
export interface GroupTeamOrder {
  nickname: string
  trade_id: string
  pay_price: Figure
  /** credit3 commission, else points. */
  credittype: string
  settlement_price: Figure
  second_types: string
  settlement_time: string
}

/** A part that the user has taken in a draw. */
export interface DrawEntry {
  id: Figure
  activity_id: Figure
  /** When it is drawn. */
  end_time: string
  activity_name: string
  /** 0 not drawn yet, 1 won, 2 not won. */
  check_award?: Figure
}

/** The group zone: packages, selling agents, the green pass and its trading hall. */
export const groupZoneEndpoints = {
  getSanGro_statisticsAsset: endpoint<PassFigures>('/qn-group-zone/api/green-pass/statistics-asset'),
  getSanGro_logList: endpoint<{ list: PassRecord[] }>('/qn-group-zone/api/green-pass/log-list'),
  getSanGro_ReleaseLogList: endpoint<{ list: PassRecord[] }>('/qn-group-zone/api/green-pass/release-log-list'),
  getSanGro_ReleaseNumLogList: endpoint<{ list: PassRecord[] }>('/qn-group-zone/api/green-pass/release-num-log-list'),
  getSanGro_getConfig: endpoint<PassExchange>('/qn-group-zone/api/green-pass/get-config'),
  postSanGro_createOrder: endpoint('/qn-group-zone/api/flotation/create-order'),
  postSanGro_rollOut: endpoint('/qn-group-zone/api/green-pass/roll-out'),
  postSanGro_convertCalculate: endpoint<{ amount: Figure }>('/qn-group-zone/api/green-pass/convert-calculate'),
  postSanGro_convertHandle: endpoint('/qn-group-zone/api/green-pass/convert-handle'),
  getSanGro_limitLogList: endpoint<{ withdrawal_limit: Figure, withdrawal_total: Figure, list: PassRecord[] }>(
    '/qn-group-zone/api/withdrawal-limit/log-list',
  ),
  getSanGro_flotationOrderList: endpoint<{ list: PassListing[] }>('/qn-group-zone/api/flotation/order-list'),
  postSanGro_flotationPay: endpoint<PayAnswer>('/qn-group-zone/api/flotation/pay'),
  getSanGro_flotationSaleList: endpoint<{ list: PassListing[] }>('/qn-group-zone/api/flotation/sale-list'),
  getSanGro_flotationBuyList: endpoint<{ list: PassListing[] }>('/qn-group-zone/api/flotation/buy-list'),
  postSanGro_packageCreateOrder: endpoint<{ order_no: string }>('/qn-group-zone/api/package/create-order'),
  postSanGro_packagePay: endpoint<PayAnswer>('/qn-group-zone/api/package/pay'),
  getSanGro_packageOrderList: endpoint<{ list: ZoneOrder[] }>('/qn-group-zone/api/package/order-list'),
  postSanGro_packageCancelOrder: endpoint('/qn-group-zone/api/package/cancel-order'),
  getSanGro_packageOrderInfo: endpoint<ZoneOrder>('POST /qn-group-zone/api/package/order-info'),
  postSanGro_sellCreateOrder: endpoint<{ order_no: string }>('/qn-group-zone/api/selling-agent/create-order'),
  postSanGro_sellPay: endpoint<PayAnswer>('/qn-group-zone/api/selling-agent/pay'),
  getSanGro_sellOrderList: endpoint<{ list: ZoneOrder[] }>('/qn-group-zone/api/selling-agent/order-list'),
  postSanGro_sellOrderList: endpoint('/qn-group-zone/api/selling-agent/cancel-order'), // cancels an order; the list has the get name
  getSanGro_activityList: endpoint<{ list: WelfareActivity[] }>('/qn-group-zone/api/activity/list'),
  getSanGro_activityCheckStatus: endpoint('/qn-group-zone/api/activity/check-status'),
  getSanGro_activityOrderList: endpoint<{ list: GroupOrder[] }>('/qn-group-zone/api/activity/order-list'),
  getSanGro_activityTeamOrderList: endpoint<GroupTeamOrder[]>('/qn-group-zone/api/activity/team-order-list'),
  getSanGro_activityShopOrderLog: endpoint<{ list: DrawEntry[] }>('/qn-group-zone/api/activity/shop-order-log'),
  getSanGro_activityShopOrderList: endpoint<{ list: MallOrder[] }>('POST /qn-group-zone/api/activity/shop-order-list'),
}

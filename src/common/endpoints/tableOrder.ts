import type { Figure, Time } from '../records'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { TeamOrder } from './localShop'
import type { Code } from '../tidy'

export interface TableCategory {
  id: Figure
  image: string
  title: string
}

/** What is added to a dish for nothing: "不要香菜". */
export interface DishExtra {
  id: Figure
  name: string
}

interface Dish {
  title: string
  second_title: string
  main_img: string
  /** 1 plain, 2 with specifications and extras, 3 a set of several dishes. */
  is_multi_spec: Code
  min_price: Figure
  /** JSON text of a list; its first entry names the specification: `spec_name`. */
  specs: string
  attrs: DishExtra[]
}

export interface TableDish extends Dish {
  id: Figure
  category_id: Figure
  min_line_price: Figure
  sku_list: { id: Figure, price: Figure, line_price: Figure, spec_value: string }[]
}

/** One of the dishes that a place in a set can be filled with. */
export interface ComboDish extends Dish {
  sub_goods_id: Figure
  sku_list: { sku_id: Figure, price: Figure, spec_value: string }[]
}

export interface TableCombo extends TableDish {
  /** Of each group one dish is chosen. */
  sub_goods: { category: string, goods: ComboDish[] }[]
}

/** The dish that was chosen of one group. */
export interface TableComboChoice {
  title: string
  main_img: string
  is_multi_spec: Code
  sub_goods_id: Figure
  min_price: Figure
  sku_id: Figure
  sku_value: string
  /** Names and ids of the extras, in the same order. */
  sku_attr: string[]
  sku_attr_id: Figure[]
}

/** A line of a table's cart, as it lies in the store. */
export interface TableCartLine {
  goods_id: Figure
  /** Tells sets with different choices apart. */
  only_id?: string
  title: string
  main_img: string
  category_id: Figure
  is_multi_spec: Code
  min_price: Figure
  min_line_price: Figure
  num: number
  sku_id: Figure
  sku_value: string
  sku_attr: string[]
  sku_attr_id?: Figure[]
  sub_goods?: []
  sku_goods?: TableComboChoice[]
  /** The cart shows what the set is made of. */
  showGoodsSku?: boolean
}

export interface TableOrderGoods {
  main_img: string
  title: string
  price: Figure
  number: Figure
  /** As in `Dish`. */
  is_multi_spec: Code
  spec_value: string
  attrs: { name: string }[]
  sub_goods: { title: string, is_multi_spec: Code, spec_value: string, attrs: { name: string }[] }[]
  /** 100: not given back. */
  refund_status: Code
}

export interface TableOrder {
  id: Figure
  order_no: string
  /** 1 at the table, 2 to take away. */
  order_type: Code
  /** 0 to be paid, 1 being cooked, 2 over, 3 cancelled. */
  order_status: Code
  status_text: string
  merchant_name: string
  goods: TableOrderGoods[]
  total_goods_price: Figure
  total_order_price: Figure
  desk_no: string
  /** Called out when the meal is ready. */
  pick_num: string
  /** Sets of chopsticks and the like; below 1: none. */
  tableware_num: Figure
  remark: string
  created_at: string
  pay_end_time: Time
}

/** A shop's application for ordering at its tables. */
export interface TableApplication {
  /** 0 under review, 1 approved with a bond to pay, 2 running, 3 refused, 4 switched off. */
  status: Code
  refuse_reason: string
  /** The bond, and the order that it is paid under. */
  scan_order_fee: Figure
  order_no: string
}

/** Ordering at the table. */
export const tableOrderEndpoints = {
  // The merchant's application
  getOtSc_applyInfo: endpoint<TableApplication | '' | null>('/qn-scan-order/api/scan-order-apply/get-apply-info'),
  postOtSc_apply: endpoint('/qn-scan-order/api/scan-order-apply/apply'),
  postOtSc_payMoney: endpoint<PayAnswer>('/qn-scan-order/api/scan-order-apply/pay-bond-money'),

  // The menu
  getOtSc_cateList: endpoint<TableCategory[]>('/qn-scan-order/api/scan-order-goods/category-list'),
  getOtSc_goodsList: endpoint<{ lists: TableDish[] }>('/qn-scan-order/api/scan-order-goods/goods-list'),
  getOtSc_goodsReList: endpoint<Pick<TableDish, 'main_img' | 'title' | 'min_price'>[]>(
    '/qn-scan-order/api/scan-order-goods/recommend-goods',
  ),
  getOtSc_goodsDetails: endpoint<TableCombo>('/qn-scan-order/api/scan-order-goods/goods-detail'),

  // The orders
  postOtSc_submitInfo: endpoint<{ submit_info_key: string, total_order_price: Figure }>(
    '/qn-scan-order/api/scan-order-goods/get-submit-info',
  ),
  postOtSc_submitOrder: endpoint<{ order_no: string }>('/qn-scan-order/api/scan-order-goods/submit-order'),
  postOt_payScanOrder: endpoint<PayAnswer>('/qn-scan-order/api/scan-order-goods/pay'),
  getOt_scanOrderList: endpoint<{ orders: TableOrder[] }>('/qn-scan-order/api/scan-order-goods/order-list'),
  getOt_scanOrderListDe: endpoint<TableOrder>('POST /qn-scan-order/api/scan-order-goods/order-detail'),
  getOt_scanOrderTeamList: endpoint<{ list: Omit<TeamOrder, 'pay_price'>[] }>('/qn-scan-order/api/scan-order-goods/team-order-list'),
}

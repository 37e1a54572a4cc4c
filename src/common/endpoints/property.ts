import type { Figure, Time } from '../records'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

export interface Estate {
  id: Figure
  plot_name: string
  plot_address: string
  pic_url: string
}

/** Where a house lies inside its estate. */
export interface HousePlace {
  building_num: Figure
  building_unit: Figure
  floor: Figure
  room_num: Figure
}

export interface House extends HousePlace {
  /** The house in the server's owner records: it is billed and repaired. */
  owner_id: Figure
  plot_name: string
  plot_address: string
}

/** A house that the user wants to have, or has, under his account. */
export interface HouseApplication extends House {
  id: number
  pic_url: string
  /** 1 owner, 2 family, 3 tenant, 4 visitor. */
  role: Figure
  /** 1 under review, 2 passed, 3 rejected. */
  status: Code
  steward_name?: string
  steward_mobile?: string
}

export interface Room extends HousePlace { id: Figure }

export interface Notice { post_title: string, post_content: string, created_at: Time }

/** `status` 0: unpaid. */
interface FeeMonth { fee: Figure, status: Code }

/** What a house is billed for a year. */
export interface HouseFee {
  id: Figure
  year: Figure
  price: Figure
  show_text: string
  unit_price: Figure
  /** By the number of the month. */
  fee_data: Record<string, FeeMonth>
}

/** What a parking space is billed for a year. */
export interface CarFee {
  year: Figure
  wait_pay_fee: Figure
  /** By month; `status` 0: unpaid. */
  fees: { id: Figure, month: Figure, money: Figure, status: Code }[]
}

/** What points and commission take off a fee. */
export interface FeeDeductions {
  point_count: Figure
  point_discount: Figure
  commission_count: Figure
  commission_discount: Figure
}

/** The price of the chosen months; a parking space's quote tells no more than the figures. */
export interface FeeQuote extends FeeDeductions {
  price: Figure
  /** 1: points, and commission, can be used. */
  config: { open_point: Figure, open_commission: Figure }
  plot_info?: Omit<Estate, 'id'>
  owner_info?: HousePlace & { acreage: Figure }
  fee_info?: { unit_price: Figure, year: Figure }
}

export interface HouseFeeOrder {
  order_no: string
  year: Figure
  price: Figure
  status_name: string
  created_at: string
  /** "7,8,9" */
  month: string
}

export interface HouseFeeDetail extends HouseFeeOrder, FeeDeductions, HousePlace {
  /** 1 unpaid, 2 paid, 3 cancelled. */
  order_status: Code
  pay_status_name: string
  pay_time: string
  plot_name: string
  acreage: Figure
  unit_price: Figure
  original_price: Figure
}

export interface CarFeeOrder extends FeeDeductions {
  order_no: string
  year: Figure
  /** To pay, after the deductions. */
  money: Figure
  total_price: Figure
  /** 0 unpaid, 1 paid, 2 cancelled. */
  status: Code
  created_at: string
  /** The months that it pays for. */
  time: Figure[]
}

/** A parking space that the user wants to have, or has, under his account. */
export interface Carport {
  id: number
  plot_id: Figure
  plot_name: string
  carport_id: Figure
  carport_name: string
  car_num: string
  /** 0 under review, 1 passed, 2 refused. */
  status: Code
  refuse_reason?: string
}

export interface RepairOrder {
  id: number
  work_no: string
  status_name: string
  repairs_mobile: string
  /** 1 something that all share, 2 in the house. */
  type: Code
  plot_name: string
  created_at: string
}

export interface RepairDetail extends RepairOrder, HousePlace {
  maintain_time?: string
  maintain_name?: string
  maintain_mobile?: string
  content: string
  image: string[]
}

/** An estate as its leader sees it. */
export interface LedEstate extends Estate {
  bind_total: number
  unbind_total: number
  rebate_total?: Figure
}

export interface UnboundOwner extends HousePlace {
  mobile: string
  plot_name: string
  plot_address: string
  acreage: Figure
}

/** Fees of an estate in a year or a month: 1 paid, 0 unpaid. */
export interface EstateFigures {
  fee_1: Figure
  fee_0: Figure
  building_num: Figure
  fee_user_1: Figure
  fee_user_0: Figure
}

/** Households of a building's unit, and its rooms by floor: 1 paid. */
export interface UnitFigures {
  fee_1: number
  fee_0: number
  list: Record<string, { room_num: Figure, status: Code }[]>
}

/** Property management of estates. */
export const propertyEndpoints = {
  // Estates
  getPro_disList: endpoint<{ list: LedEstate[] }>('/qn-property/api/community/plot-list'),
  getPro_disUnBindOwnerList: endpoint<{ list: UnboundOwner[] }>('/qn-property/api/community/unbind-owner-list'),
  /** 1: a user can have one house only; 0: any number; another: none. */
  getPro_getConfig: endpoint<{ limit_bind_status?: Code }>('/qn-property/api/community/get-config'),

  // Fee statistics
  /** Without a `company` the user has no right to the page. */
  getPro_comPlotList: endpoint<{ company?: object | null, plots: Estate[] }>('/qn-property/api/property-statis/plot-list'),
  getPro_comPlotInfo: endpoint<EstateFigures>('/qn-property/api/property-statis/info-by-month'),
  /** The units of each building, by its number. */
  getPro_comPlotBuilding: endpoint<Record<string, Figure[]>>('/qn-property/api/property-statis/building-list'),
  getPro_comPlotBuildingFee: endpoint<UnitFigures>('/qn-property/api/property-statis/building-fee-list'),

  // Houses, their fees and notices
  getPro_plotList: endpoint<{ list: Estate[] }>('/qn-property/api/owner/plot-list'),
  getPro_houseList: endpoint<{ list: Room[] }>('/qn-property/api/owner/house-list'),
  postPro_applyBind: endpoint('/qn-property/api/owner/apply-bind'),
  getPro_applyList: endpoint<{ list: HouseApplication[] }>('GET|POST /qn-property/api/owner/apply-list'),
  postPro_unList: endpoint('GET /qn-property/api/owner/unbind-owner'),
  getPro_applyInfo: endpoint<HouseApplication>('/qn-property/api/owner/apply-info'),
  getPro_feeList: endpoint<{ list: HouseFee[] }>('/qn-property/api/owner/fee-list'),
  getPro_plotPost: endpoint<{ lists: Notice[] }>('/qn-property/api/owner/plot-post'),

  // Property-fee orders
  postPro_confirm: endpoint<FeeQuote>('/qn-property/api/order/confirm'),
  postPro_create: endpoint<{ order_no: string }>('/qn-property/api/order/create'),
  postPro_pay: endpoint<PayAnswer>('/qn-property/api/order/pay'),
  postPro_cancel: endpoint('/qn-property/api/order/cancel'),
  getPro_orderList: endpoint<{ list: HouseFeeOrder[] }>('/qn-property/api/order/list'),
  getPro_orderDetail: endpoint<HouseFeeDetail>('/qn-property/api/order/detail'),

  // Repairs
  postPro_applyRepairs: endpoint('/qn-property/api/repairs/apply-repairs'),
  getPro_repairsList: endpoint<{ list: RepairOrder[] }>('/qn-property/api/repairs/list'),
  getPro_repairsDetails: endpoint<RepairDetail>('/qn-property/api/repairs/info'),

  // Parking spaces and their fees
  getPro_ownerCarport: endpoint<{ lists: Carport[] }>('/qn-property/api/carport/owner-carport'),
  /** `is_bind` 1: somebody has it. */
  getPro_carportList: endpoint<{ lists: { id: Figure, carport_num: string, is_bind: Code }[] }>(
    '/qn-property/api/carport/carport-list',
  ),
  postPro_applyCarport: endpoint('/qn-property/api/carport/apply-carport'),
  postPro_unCarport: endpoint('GET /qn-property/api/carport/unbind-carport'),
  getPro_carFee: endpoint<CarFee[]>('/qn-property/api/carport/carport-fee'),
  postPro_confirmOrder: endpoint<FeeQuote>('/qn-property/api/carport/confirm-order'),
  postPro_createCarFee: endpoint<{ order_no: string }>('/qn-property/api/carport/create-carport-fee-order'),
  postPro_payCarFee: endpoint('/qn-property/api/carport/pay-carport-fee'),
  getPro_carOrderList: endpoint<{ lists: CarFeeOrder[] }>('/qn-property/api/carport/carport-fee-order-list'),
}

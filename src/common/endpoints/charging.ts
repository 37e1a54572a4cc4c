import type { Figure } from '../records'
import { chosen } from './endpoint'
import type { ChargingOrder, ChargingTeamOrder } from './partnerOrders'
import type { Code } from '../tidy'

/** What a kilowatt hour costs in some hours of the day. */
export interface PricePeriod {
  /** "07:00:00" */
  startTime: string
  endTime: string
  elecPrice: Figure
  sevicePrice: Figure
}

export interface ChargingStation {
  stationId: Figure
  stationName: string
  pictures: string[]
  openTime: string
  address: string
  /** In km. */
  distance: Figure
  stationLat: Figure
  stationLng: Figure
  /** Type 1 tells what parking costs; the others are shown by their names. */
  chargeTagList: { tagName: string, tagType: Code, tagDesc?: string }[]
  /** Fast plugs ("direct") and slow ones ("alternate"): in all, free, their price now and through the day. */
  directCount: Figure
  directFreeCount: Figure
  directFeeRemark: Figure
  directPolicies: PricePeriod[]
  alternateCount: Figure
  alternateFreeCount: Figure
  alternateFeeRemark: Figure
  alternatePolicies: PricePeriod[]
  /** The price period that it is now: "14:00:00-18:00:00". */
  currentTime?: string
}

/** The partner's page for this user. */
interface ChargingPage {
  url: string
  seq: Figure
}

/** Charging stations for electric cars. */
export const chargingEndpoints = {
  postKd_list: chosen<{ list: ChargingStation[] }>('/qn-charging/api/station/list'),
  /** `point_switch` 1: charging costs points, of which the user is told. */
  postKd_listDetail: chosen<{ info: ChargingStation, point_switch: Code }>('/qn-charging/api/station/detail'),
  postKd_scanUrl: chosen<ChargingPage>('/qn-charging/api/charge/scan-url'),
  postKd_inputUrl: chosen<ChargingPage>('/qn-charging/api/charge/input-url'),
  getKd_orderList: chosen<{ list: ChargingOrder[] }>('POST /qn-charging/api/order/order-list'),
  getKd_orderTteamList: chosen<{ list: ChargingTeamOrder[] }>('POST /qn-charging/api/order/team-order-list'),
}

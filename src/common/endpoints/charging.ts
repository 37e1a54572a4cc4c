import { endpoint } from './endpoint'

/** Charging stations for electric cars. */
export const chargingEndpoints = {
  postKd_listDetail: endpoint('/qn-charging/api/station/detail'),
  postKd_scanUrl: endpoint('/qn-charging/api/charge/scan-url'),
  postKd_inputUrl: endpoint('/qn-charging/api/charge/input-url'),
  getKd_orderList: endpoint('/qn-charging/api/order/order-list'),
  getKd_orderTteamList: endpoint('/qn-charging/api/order/team-order-list'),
}

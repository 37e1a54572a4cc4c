import { endpoint } from './endpoint'

export interface RepairOrder {
  id: number
  work_no: string
  status_name: string
  repairs_mobile: string
  type: number | string
  plot_name: string
  created_at: string
}

export interface House {
  owner_id: number | string
  plot_name: string
  plot_address: string
  building_num: string
  building_unit: string
  floor: string
  room_num: string
}

/** Property management of estates. */
export const propertyEndpoints = {
  // Estates
  getPro_disList: endpoint('/qn-property/api/community/plot-list'),
  getPro_disUnBindOwnerList: endpoint('/qn-property/api/community/unbind-owner-list'),
  getPro_getConfig: endpoint('/qn-property/api/community/get-config'),

  // Fee statistics
  getPro_comPlotList: endpoint('/qn-property/api/property-statis/plot-list'),
  getPro_comPlotInfo: endpoint('/qn-property/api/property-statis/info-by-month'),
  getPro_comPlotBuilding: endpoint('/qn-property/api/property-statis/building-list'),
  getPro_comPlotBuildingFee: endpoint('/qn-property/api/property-statis/building-fee-list'),

  // Houses, their fees and notices
  getPro_plotList: endpoint('/qn-property/api/owner/plot-list'),
  getPro_houseList: endpoint('/qn-property/api/owner/house-list'),
  postPro_applyBind: endpoint('/qn-property/api/owner/apply-bind'),
  getPro_applyList: endpoint('/qn-property/api/owner/apply-list'),
  postPro_unList: endpoint('/qn-property/api/owner/unbind-owner'),
  getPro_applyInfo: endpoint('/qn-property/api/owner/apply-info'),
  getPro_feeList: endpoint('/qn-property/api/owner/fee-list'),
  getPro_plotPost: endpoint('/qn-property/api/owner/plot-post'),

  // Property-fee orders
  postPro_confirm: endpoint('/qn-property/api/order/confirm'),
  postPro_create: endpoint('/qn-property/api/order/create'),
  postPro_pay: endpoint('/qn-property/api/order/pay'),
  postPro_cancel: endpoint('/qn-property/api/order/cancel'),
  getPro_orderList: endpoint('/qn-property/api/order/list'),
  getPro_orderDetail: endpoint('/qn-property/api/order/detail'),

  // Repairs
  postPro_applyRepairs: endpoint('/qn-property/api/repairs/apply-repairs'),
  getPro_repairsList: endpoint<{ list: RepairOrder[] }>('/qn-property/api/repairs/list'),
  getPro_repairsDetails: endpoint('/qn-property/api/repairs/info'),

  // Parking spaces and their fees
  getPro_ownerCarport: endpoint('/qn-property/api/carport/owner-carport'),
  getPro_carportList: endpoint('/qn-property/api/carport/carport-list'),
  postPro_applyCarport: endpoint('/qn-property/api/carport/apply-carport'),
  postPro_unCarport: endpoint('/qn-property/api/carport/unbind-carport'),
  getPro_carFee: endpoint('/qn-property/api/carport/carport-fee'),
  postPro_confirmOrder: endpoint('/qn-property/api/carport/confirm-order'),
  postPro_createCarFee: endpoint('/qn-property/api/carport/create-carport-fee-order'),
  postPro_payCarFee: endpoint('/qn-property/api/carport/pay-carport-fee'),
  getPro_carOrderList: endpoint('/qn-property/api/carport/carport-fee-order-list'),
}

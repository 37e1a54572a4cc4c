import { endpoint } from './endpoint'

/** Amounts come as numbers or as texts. */
type Figure = number | string

/** How far away a shop may be. */
export interface DistanceOption {
  name: string
  distance: Figure
  /** The unit of `distance`. */
  type: string
  value: Figure
}

/** A shop as lists show it, with some of what it sells. */
export interface LocalShopRow {
  id: Figure
  logo: string
  merchant_name: string
  /** What a person spends there. */
  consumption: Figure
  /** It gives points, under a name of its own. */
  p_status: Figure
  p_name: string
  /** It gives back so many per cent of what is paid there. */
  p_rate_status: Figure
  offline_pay_rate: Figure
  shop_address_info: string
  /** "320m" */
  distance: string
  goods: { id: Figure, main_img: string, title: string, price: Figure, point_price: Figure }[]
}

/** An order at a local shop. */
export interface LocalShopOrder {
  order_no: string
  /** 1 redeemed at the shop, 2 brought to the buyer, 3 and 4 paid without goods, 5 by appointment. */
  order_type: Figure
  /** 1 to be paid, 2 to be used, 3 over, 4 out of date, 5 given back. */
  order_status: Figure
  /** -1 none, 0 with the shop, 1 given back, 2 refused. */
  refund_status: Figure
  merchant_name: string
  title: string
  main_img: string
  goods_num: Figure
  /** The group-buy activity it belongs to, if any. */
  activity_id?: Figure
  activity_name?: string
  check_award?: Figure
  green_pass?: Figure
  /** 1: a part was, or is to be, paid from the balance: `pay_credit2`. */
  is_cross_pay: Figure
  pay_credit2: Figure
  pay_price: Figure
  pay_point_price: Figure
  point_price: Figure
  rebate_price: Figure
  rebate_point: Figure
  appointment_time?: string
  invalid_time?: string
  created_at: string
}

/** An order of somebody else that the user earns by. */
export interface TeamOrder {
  nickname: string
  trade_id: string
  pay_price: Figure
  /** 'credit3': commission; else points. */
  credittype: string
  settlement_price: Figure
  second_type_name: string
  settlement_time: string
}

/** Local shops, for their customers. */
export const localShopEndpoints = {
  // Shops
  postOt_MerchantList: endpoint<{ list: LocalShopRow[] }>('/qn-o2o/api/merchant/merchant-list'),
  postOt_Business: endpoint('/qn-o2o/api/merchant/business'),
  postOt_NearBy: endpoint<DistanceOption[]>('/qn-o2o/api/merchant/near-by'),
  postOt_ShortInfo: endpoint('/qn-o2o/api/merchant/merchant-short-info'),
  postOt_MerchantIndex: endpoint('/qn-o2o/api/merchant/merchant-index'),
  postOt_MerchantFollow: endpoint('/qn-o2o/api/merchant/follow'),
  postOt_FollowList: endpoint('/qn-o2o/api/merchant/follow-list'),
  postOt_OfflineIndex: endpoint('/qn-o2o/api/merchant/offline-index'),
  postOt_AdminIndex: endpoint('/qn-o2o/api/merchant/admin-index'),
  postOt_AdminRate: endpoint('/qn-o2o/api/merchant/apply-service-rate'),
  getOt_AdminRateLogs: endpoint('/qn-o2o/api/merchant/get-apply-logs'),
  postOt_editDeviceNo: endpoint('/qn-o2o/api/merchant/edit-device-no'),
  getOt_getQrcodes: endpoint('/qn-o2o/api/merchant/get-qrcodes'),

  // Goods
  postOt_GoodsDetail: endpoint('/qn-o2o/api/goods/goods-detail'),
  postOt_GoodsCate: endpoint('/qn-o2o/api/goods/cate-goods'),
  postOt_MerchantCates: endpoint('/qn-o2o/api/goods/goods-cates'),
  postOt_MerchantGoods: endpoint('/qn-o2o/api/goods/merchant-goods'),
  getOt_goodsFoot: endpoint('/qn-o2o/api/goods/goods-foot'),
  getOt_catGoods: endpoint('/qn-o2o/api/goods/get-cat-goods'),

  // Orders
  postOt_ConfirmOrder: endpoint('/qn-o2o/api/create-order/confirm-order'),
  postOt_CreateOrder: endpoint('/qn-o2o/api/create-order/create-order'),
  postOt_OnlineOrder: endpoint('/qn-o2o/api/create-order/create-online-order'),
  postOt_OfflineOrder: endpoint('/qn-o2o/api/create-order/create-offline-order'),
  postOt_pointInfo: endpoint('/qn-o2o/api/create-order/get-point-discount-info'),
  postOt_payOrder: endpoint('/qn-o2o/api/pay/pay'),
  postOt_OrderList: endpoint<{ list: LocalShopOrder[] }>('/qn-o2o/api/order/order-list'),
  postOt_OrderTeamList: endpoint<TeamOrder[]>('/qn-o2o/api/order/team-order-list'),
  postOt_OrderDetail: endpoint('/qn-o2o/api/order/order-detail'),
  getOt_OrderDeliveryDetail: endpoint('/qn-o2o/api/order/delivery-detail'),
  postOt_OrderDelete: endpoint('/qn-o2o/api/order/order-delete'),
  postOt_OrderRefund: endpoint('/qn-o2o/api/order/refund'),
  postOt_OrderRefundTwo: endpoint('/qn-o2o/api/order/apply-refund'),
  postOt_CodeDetail: endpoint('/qn-o2o/api/order/code-detail'),
  postOt_OfflineAfter: endpoint('/qn-o2o/api/site/offline-after'),
}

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

/** Local shops: for customers, for their merchants and at the table. */
export const o2oEndpoints = {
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
  postOt_OrderList: endpoint('/qn-o2o/api/order/order-list'),
  postOt_OrderTeamList: endpoint('/qn-o2o/api/order/team-order-list'),
  postOt_OrderDetail: endpoint('/qn-o2o/api/order/order-detail'),
  getOt_OrderDeliveryDetail: endpoint('/qn-o2o/api/order/delivery-detail'),
  postOt_OrderDelete: endpoint('/qn-o2o/api/order/order-delete'),
  postOt_OrderRefund: endpoint('/qn-o2o/api/order/refund'),
  postOt_OrderRefundTwo: endpoint('/qn-o2o/api/order/apply-refund'),
  postOt_CodeDetail: endpoint('/qn-o2o/api/order/code-detail'),
  postOt_OfflineAfter: endpoint('/qn-o2o/api/site/offline-after'),

  // Settling in
  getOt_agreement: endpoint('/qn-o2o/api/apply/agreement'),
  getOt_applyType: endpoint('/qn-o2o/api/apply/apply-step'),
  getOt_getType: endpoint('/qn-o2o/api/apply/get-type'),
  getOt_emailType: endpoint('/qn-o2o/api/apply/email-type'),
  getOt_bankType: endpoint('/qn-o2o/api/apply/bank-list'),
  getOt_getSet: endpoint('/qn-o2o/api/apply/get-set'),
  postOt_checkName: endpoint('/qn-o2o/api/apply/check-name'),
  getOt_cancelApply: endpoint('/qn-o2o/api/apply/cancel-apply'),
  getOt_applyWait: endpoint('/qn-o2o/api/apply/apply-wait'),
  getOt_mallInfo: endpoint('/qn-o2o/api/apply/mall-info'),
  getOt_refuseInfo: endpoint('/qn-o2o/api/apply/refuse-info'),
  postOt_storeCategory: endpoint('/qn-o2o/api/apply/cate-index'),
  postOt_ApplyIndex: endpoint('/qn-o2o/api/apply/index'),
  postOt_applyMallOne: endpoint('/qn-o2o/api/apply/apply-mall1'),
  postOt_applyMallTwo: endpoint('/qn-o2o/api/apply/apply-mall2'),
  getOt_applyInfo: endpoint('/qn-o2o/api/apply/get-apply-info'),
  getOtAd_Json: endpoint('/qn-o2o/api/apply/get-huifu-area'),
  postOt_showInviteCode: endpoint('/qn-o2o/api/apply/show-invite-code'),

  // Merchant desk and delivery
  getOt_AdminAmount: endpoint('/qn-o2o/api/admin/merchant-amount'),
  getOt_AdminSettlementDetail: endpoint('/qn-o2o/api/admin/settlement-detail'),
  getOt_AdminWithdrawSet: endpoint('/qn-o2o/api/admin/get-withdraw-set'),
  getOt_AdminWithdrawLog: endpoint('/qn-o2o/api/admin/withdraw-log'),
  getOt_AdminBalanceLog: endpoint('/qn-o2o/api/admin/balance-log'),
  getOt_AdminPoundage: endpoint('/qn-o2o/api/admin/poundage'),
  postOt_AdminApplyWithdraw: endpoint('/qn-o2o/api/admin/apply-for-withdraw'),
  postOt_Verify: endpoint('/qn-o2o/api/admin/verify'),
  getOt_tdVerifyList: endpoint('/qn-o2o/api/admin/visit-list'),
  getOt_tdSettleList: endpoint('/qn-o2o/api/admin/settle-list'),
  getOt_tdVerifyListDetail: endpoint('/qn-o2o/api/admin/visit-detail'),
  postOt_onlineList: endpoint('/qn-o2o/api/admin/online-list'),
  postOt_offlineList: endpoint('/qn-o2o/api/admin/offline-list'),
  getOt_addressInfos: endpoint('/qn-o2o/api/admin/get-address-infos'),
  getOt_goodsType: endpoint('/qn-o2o/api/admin/goods-type'),
  postOt_preCreate: endpoint('/qn-o2o/api/admin/pre-create'),
  postOt_orderCreate: endpoint('/qn-o2o/api/admin/create'),
  postOt_orderPay: endpoint('/qn-o2o/api/admin/pay'),
  getOt_checkOrder: endpoint('/qn-o2o/api/admin/check-order'),
  getOt_deliveryList: endpoint('/qn-o2o/api/admin/delivery-list'),
  getOt_deliveryDetail: endpoint('/qn-o2o/api/admin/delivery-detail'),
  postOt_cancel: endpoint('/qn-o2o/api/admin/cancel'),
  postOt_refund: endpoint('/qn-o2o/api/admin/refund'),
  getOt_track: endpoint('/qn-o2o/api/admin/track'),

  // Payment account
  getOt_incomingChannels: endpoint('/user/incoming/get-split-channels'),
  getOt_incomingInfo: endpoint('/user/incoming/info'),
  postOt_incomingSubmit: endpoint('/user/incoming/submit'),
  getOt_incomingNewInfo: endpoint('/user/incoming/get-new-incoming-info'),
  postOt_incomingNewSubmit: endpoint('/user/incoming/edit-new-incoming-info'),

  // Courier contract
  getOt_getKdApply: endpoint('/qn-o2o/api/kd-niao/get-kd-apply'),
  postOt_kdApply: endpoint('/qn-o2o/api/kd-niao/kd-apply'),

  // Douyin coupons
  postTt_getAuthLink: endpoint('/qn-third-group/api/auth-life/get-auth-link'),
  getTt_authInfo: endpoint('/qn-third-group/api/auth-life/auth-info'),
  getTt_getPoi: endpoint('/qn-third-group/api/auth-life/get-poi'),
  postTt_getVerify: endpoint('/qn-third-group/api/coupon-verify/verify'),
  postTt_getQr: endpoint('/qn-third-group/api/coupon-verify/get-qr'),
  postTt_douyinOrder: endpoint('/qn-third-group/api/order/douyin-order'),

  // Ordering at the table: the merchant's application
  getOtSc_applyInfo: endpoint('/qn-scan-order/api/scan-order-apply/get-apply-info'),
  postOtSc_apply: endpoint('/qn-scan-order/api/scan-order-apply/apply'),
  postOtSc_payMoney: endpoint('/qn-scan-order/api/scan-order-apply/pay-bond-money'),

  // Ordering at the table
  getOtSc_cateList: endpoint('/qn-scan-order/api/scan-order-goods/category-list'),
  getOtSc_goodsList: endpoint('/qn-scan-order/api/scan-order-goods/goods-list'),
  getOtSc_goodsReList: endpoint('/qn-scan-order/api/scan-order-goods/recommend-goods'),
  getOtSc_goodsDetails: endpoint('/qn-scan-order/api/scan-order-goods/goods-detail'),
  postOtSc_submitInfo: endpoint('/qn-scan-order/api/scan-order-goods/get-submit-info'),
  postOtSc_submitOrder: endpoint('/qn-scan-order/api/scan-order-goods/submit-order'),
  postOt_payScanOrder: endpoint('/qn-scan-order/api/scan-order-goods/pay'),
  getOt_scanOrderList: endpoint('/qn-scan-order/api/scan-order-goods/order-list'),
  getOt_scanOrderListDe: endpoint('/qn-scan-order/api/scan-order-goods/order-detail'),
  getOt_scanOrderTeamList: endpoint('/qn-scan-order/api/scan-order-goods/team-order-list'),
}

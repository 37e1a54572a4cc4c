import { endpoint } from './endpoint'

/** The desk of a local shop's merchant: takings, vouchers, couriers. */
export const shopDeskEndpoints = {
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
}

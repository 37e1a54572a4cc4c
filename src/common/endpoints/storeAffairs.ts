import { endpoint } from './endpoint'

export interface VoucherDay {
  date: string
  total_num: number
  total_amount: string
}

/** Store affairs: vouchers, business staff, selection officers. */
export const storeAffairsEndpoints = {
  getSanTf_statistics: endpoint('/qn-tuo-fan/api/point/statistics'),
  getSanTf_pointUserList: endpoint('/qn-tuo-fan/api/point/user-list'),
  getSanTf_pointMerchantList: endpoint('/qn-tuo-fan/api/point/merchant-list'),
  getSanTf_pointFashionistaList: endpoint('/qn-tuo-fan/api/point/fashionista-list'),
  getSanTf_pointShopList: endpoint('/qn-tuo-fan/api/point/shop-list'),
  getSanTf_pointBusinessList: endpoint('/qn-tuo-fan/api/point/business-list'),
  getSanTf_pointDetail: endpoint('/qn-tuo-fan/api/point/detail'),
  getSanTf_pointBonusLog: endpoint('/qn-tuo-fan/api/point/bonus-log'),
  getSanTf_applyBusiness: endpoint('/qn-tuo-fan/api/tuofan-business/get-apply-business'),
  postSanTf_applyBusiness: endpoint('/qn-tuo-fan/api/tuofan-business/apply-business'),
  getSanTf_applyXuan: endpoint('/qn-tuo-fan/api/tuofan-business/get-apply-xuan'),
  postSanTf_applyXuan: endpoint('/qn-tuo-fan/api/tuofan-business/apply-xuan'),
  getSanTf_visitLog: endpoint('/qn-tuo-fan/api/tuofan-business/get-visit-log'),
  postSanTf_submitVisitLog: endpoint('/qn-tuo-fan/api/tuofan-business/submit-visit-log'),
  getSanTf_businessYjdata: endpoint('/qn-tuo-fan/api/tuofan-business/business-yjdata'),
  getSanTf_businessTeam: endpoint('/qn-tuo-fan/api/tuofan-business/business-team'),
  getSanTf_businessTeamDetail: endpoint('/qn-tuo-fan/api/tuofan-business/business-team-detail'),
  getSanTf_merchantData: endpoint('/qn-tuo-fan/api/tuofan-business/merchant-data'),
  getSanTf_merchantList: endpoint('/qn-tuo-fan/api/tuofan-business/business-merchant-list'),
  getSanTf_voucherStatistics: endpoint<{ voucher: string, total_voucher: string, fashionista_voucher: string }>('/qn-tuo-fan/api/voucher/statistics'),
  getSanTf_voucherBonusList: endpoint<{ list: VoucherDay[] }>('/qn-tuo-fan/api/voucher/bonus-list'),
  getSanTf_voucherFashionistaList: endpoint<{ list: VoucherDay[] }>('/qn-tuo-fan/api/voucher/fashionista-list'),
  getSanTf_voucherConvertList: endpoint<{ list: VoucherDay[] }>('/qn-tuo-fan/api/voucher/convert-list'),
  getSanTf_voucherConvertLogList: endpoint('/qn-tuo-fan/api/voucher/log-list'),
  postSanTf_voucherConvert: endpoint('/qn-tuo-fan/api/voucher/convert'),
}

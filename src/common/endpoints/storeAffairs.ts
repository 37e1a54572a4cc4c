import type { Figure } from '../records'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** The points of each kind: for purchases, a shop's turnover, the mall, one's own business, and recommendations. */
export interface StorePoints {
  user_point: Figure
  merchant_point: Figure
  shop_point: Figure
  business_point: Figure
  fashionista_point: Figure
}

/** What earned points: an order, or a month's performance. */
export interface StorePointRecord {
  id: Figure
  merchant_name?: string
  order_no?: string
  pay_price?: Figure
  pay_time?: string
  month?: string
  cur_month_yj?: Figure
  created_at?: string
  amount: Figure
}

export interface StorePointDetail extends StorePointRecord {
  /** 1: vouchers still come of it. */
  status?: Code
  /** 1: not yet turned into vouchers. */
  fashionista_status?: Code
  convert_voucher?: Figure
  /** The vouchers that have come of it, in two parts. */
  bonus_total?: Figure
  advance_total?: Figure
}

/** A voucher of one day. */
export interface VoucherIncome {
  /** 0 in its time, else sooner. */
  bonus_type: Code
  amount: Figure
  /** 1 a purchase, 2 a shop's turnover, 3 the mall, 4 a recommendation, 5 a month of business: it has no shop. */
  point_type: Code
  merchant_name: string
  order_no: string
  nickname: string
  pay_price: Figure
  get_point: Figure
}

/** A month of business, in units of ten thousand yuan. */
export interface StaffMonth {
  month: string
  per_yj: Figure
  team_yj?: Figure
}

export interface BusinessPerformance {
  level_name: string
  team_num: Figure
  condition_str: string
  next_level_yj: Figure
  cur_month_yj: Figure
  per_percent: Figure
  /** Targets of the month; 0: none. */
  target_yj: Figure
  target_team_yj: Figure
  target_per_percent: Figure
  target_team_percent: Figure
  cur_team_yj: Figure
  total_peryj: Figure
  total_teamyj: Figure
  history: StaffMonth[]
  per_yj: { name: string, per_yj: Figure }[]
  team_yj: { name: string, team_yj: Figure }[]
}

export interface BusinessMember {
  name: string
  u_code: string
  level_name: string
  cur_per_yj: Figure
  cur_team_yj: Figure
  /** Who coaches him. */
  p_name: string
  p_code: string
  team_manager_name: string
  team_manager_code: string
}

/** The team of a staff member, and those of it whom he coaches. */
interface BusinessTeam {
  team_num: Figure
  coach_num: Figure
}

/** An application; 1 approved. */
export interface StaffApplication {
  /** -1 never applied, 0 under review, 1 approved, 2 refused. */
  check_status: Code
  refuse_reason?: string
}

export interface StaffShopData {
  total_merchant_num: Figure
  live_merchant_num: Figure
  live_percent: Figure
  cur_month_merchant_num: Figure
  total_visit_num: Figure
  service_visit_num: Figure
  total_merchant_yj: Figure
  cur_merchant_yj: Figure
  total_yj: Figure
  history: StaffMonth[]
}

export interface RelatedShop {
  logo: string
  spname: string
  address: string
  distance: string
  business_rate: Figure
  month_yj: Figure
}

export interface VisitRecord {
  merchant_name: string
  date: string
  visit_type: string
  /** Whether the shop has joined: "是" or "否". */
  visit_result: string
  extend_business_name: string[]
  visit_content: string
}

export interface VoucherDay {
  date: string
  total_num: number
  total_amount: string
}

/** Store affairs: vouchers, business staff, selection officers. */
export const storeAffairsEndpoints = {
  getSanTf_statistics: endpoint<StorePoints>('/qn-tuo-fan/api/point/statistics'),
  getSanTf_pointUserList: endpoint<{ list: StorePointRecord[] }>('/qn-tuo-fan/api/point/user-list'),
  getSanTf_pointMerchantList: endpoint<{ list: StorePointRecord[] }>('/qn-tuo-fan/api/point/merchant-list'),
  getSanTf_pointFashionistaList: endpoint<{ list: StorePointRecord[] }>('/qn-tuo-fan/api/point/fashionista-list'),
  getSanTf_pointShopList: endpoint<{ list: StorePointRecord[] }>('/qn-tuo-fan/api/point/shop-list'),
  getSanTf_pointBusinessList: endpoint<{ list: StorePointRecord[] }>('/qn-tuo-fan/api/point/business-list'),
  getSanTf_pointDetail: endpoint<StorePointDetail>('/qn-tuo-fan/api/point/detail'),
  getSanTf_pointBonusLog: endpoint<{ list: { created_at: string, amount: Figure }[] }>('/qn-tuo-fan/api/point/bonus-log'),
  getSanTf_applyBusiness: endpoint<StaffApplication>('/qn-tuo-fan/api/tuofan-business/get-apply-business'),
  postSanTf_applyBusiness: endpoint('/qn-tuo-fan/api/tuofan-business/apply-business'),
  getSanTf_applyXuan: endpoint<StaffApplication>('/qn-tuo-fan/api/tuofan-business/get-apply-xuan'),
  postSanTf_applyXuan: endpoint('/qn-tuo-fan/api/tuofan-business/apply-xuan'),
  getSanTf_visitLog: endpoint<{ list: VisitRecord[], total_visit_num: Figure, service_visit_num: Figure }>(
    '/qn-tuo-fan/api/tuofan-business/get-visit-log',
  ),
  postSanTf_submitVisitLog: endpoint('/qn-tuo-fan/api/tuofan-business/submit-visit-log'),
  getSanTf_businessYjdata: endpoint<BusinessPerformance>('/qn-tuo-fan/api/tuofan-business/business-yjdata'),
  getSanTf_businessTeam: endpoint<BusinessTeam & { target_team_yj: Figure, cur_team_yj: Figure, target_team_percent: Figure }>(
    '/qn-tuo-fan/api/tuofan-business/business-team',
  ),
  getSanTf_businessTeamDetail: endpoint<BusinessTeam & { list: BusinessMember[] }>('/qn-tuo-fan/api/tuofan-business/business-team-detail'),
  getSanTf_merchantData: endpoint<StaffShopData>('/qn-tuo-fan/api/tuofan-business/merchant-data'),
  getSanTf_merchantList: endpoint<{ list: RelatedShop[] }>('/qn-tuo-fan/api/tuofan-business/business-merchant-list'),
  getSanTf_voucherStatistics: endpoint<{ voucher: string, total_voucher: string, fashionista_voucher: string, convert_voucher: string }>(
    '/qn-tuo-fan/api/voucher/statistics',
  ),
  getSanTf_voucherBonusList: endpoint<{ list: VoucherDay[] }>('/qn-tuo-fan/api/voucher/bonus-list'),
  getSanTf_voucherFashionistaList: endpoint<{ list: VoucherDay[] }>('/qn-tuo-fan/api/voucher/fashionista-list'),
  getSanTf_voucherConvertList: endpoint<{ list: VoucherDay[] }>('/qn-tuo-fan/api/voucher/convert-list'),
  getSanTf_voucherConvertLogList: endpoint<{ list: VoucherIncome[] }>('/qn-tuo-fan/api/voucher/log-list'),
  postSanTf_voucherConvert: endpoint('/qn-tuo-fan/api/voucher/convert'),
}

import type { Figure } from '../records'
import { endpoint } from './endpoint'
import type { LocalCategory } from './localShop'
import type { Code } from '../tidy'

/** What a payment account of a local shop is opened with, as the form has sent it. Dates are texts, -1 stands for "without an end". */
export interface IncomingRecord {
  /** 1 a person, 2 a company. */
  merchant_type: number
  /** 3 a private company, 5 a trader, 0 none. */
  ent_type: number
  reg_capital: Figure
  merchant_name: string
  shop_type: string
  shop_mobile: string
  email: string
  admin_name: string
  shop_address: string
  shop_address_info: string
  door_picture: string
  internal_picture: string
  cashier_desk_picture: string
  business_license: string
  business_license_name: string
  business_license_code: string
  business_license_date: string
  business_license_validity: Figure
  business_license_domicile: string
  business_province: Figure
  business_city: Figure
  business_area: Figure
  business_license_domicile_detail: string
  id_card_front: string
  id_card_back: string
  name: string
  legal_person_id_card_number: string
  legal_mobile: string
  legal_person_id_card_date: string
  legal_person_id_card_validity: Figure
  legal_addr: string
  settle_type: number
  bank_open_card: string
  branch_code: string
  bank_card_front: string
  auth_enturst_pic: string
  settle_cert_front_pic: string
  settle_cert_back_pic: string
  bank_id_no: string
  cert_begin_date: string
  cert_end_date: Figure
  bank_name: string
  bank_fulcrum: string
  card_number: string
  bank_phone: string
  bank_address: string
  bank_province: Figure
  bank_city: Figure
  bank_branch: string
}

/** 1 with the operator, 2 passed, 3 and 4 to be changed. */
export interface ReviewedRecord {
  status: number
  status_name: string
  refuse_reason?: string | null
}

/** How an application to open a shop stands. */
export interface ApplicationState {
  /** 0 none, 1 with the operator, 2 approved, 3 refused, 5 approved, with a bond to be paid. Local shops pay none. */
  apply_type: number
  bond_money?: Figure
  order_no?: string
}

export interface OpeningStep {
  img: string
  icon: string
  title: string
  content: string
}

/** With the operator: what he says meanwhile. */
export interface ApplicationWait {
  toast?: string
  service_tel?: string
}

/** In the operator's own HTML. */
export interface ApplicationRefusal {
  refuse_info?: string
  service_tel?: string
}

/** The shop that an application has led to. */
export interface OpenedShop {
  /** 0: the operator has closed it down. */
  status: Code
  /** 0: closed at the moment. */
  p_status?: number | boolean
  shop_url?: string
  toast?: string
}

export interface InviteSettings {
  /** 1: who applies can name his inviter, and business partners with their shares. */
  show?: Code
  tuofan_show?: Code
  /** What the operator calls the shop's rate. */
  p_name?: string
}

/** What stands beside `code` in the answer of `getOt_getSet`, not in its `data`. */
export interface OpeningSwitches {
  /** 1: persons without a licence can open a shop, too. */
  allow_xiaowei_in?: Figure | boolean
}

/**
 * A region as the payment service counts it: `{ "浙江省": { "val": "330000", "items": { "杭州市": { "val": "330100", "items": { "西湖区":
 * "330106" } } } } }`.
 */
export interface AccountRegion {
  val: string
  items: Record<string, AccountRegion | string>
}

/** A business partner who has a share in what a shop turns over. */
export interface BusinessPartner {
  business_no: string
  rate: Figure
}

/** The application to open a local shop. */
export interface ShopApplication extends IncomingRecord {
  cate_id: Figure
  second_cate_id: Figure
  lat: Figure
  lng: Figure
  merchant_province: string
  merchant_city: string
  merchant_area: string
  rate: Figure
  inviteCode: string
  business_merchant: BusinessPartner[]
  /** "9:00-21:30" */
  open_time: string
  legal_email: string
}

/** Opening a local shop, and its payment account. */
export const shopOpeningEndpoints = {
  // Settling in
  getOt_agreement: endpoint<{ agreement: string }>('/qn-o2o/api/apply/agreement'),
  getOt_applyType: endpoint<OpeningStep[]>('/qn-o2o/api/apply/apply-step'),
  getOt_getType: endpoint<ApplicationState>('/qn-o2o/api/apply/get-type'),
  getOt_emailType: endpoint('/qn-o2o/api/apply/email-type'),
  getOt_bankType: endpoint('/qn-o2o/api/apply/bank-list'),
  getOt_getSet: endpoint<{ rules?: string, length?: Figure }>('/qn-o2o/api/apply/get-set'),
  postOt_checkName: endpoint('/qn-o2o/api/apply/check-name'),
  getOt_cancelApply: endpoint('/qn-o2o/api/apply/cancel-apply'),
  getOt_applyWait: endpoint<ApplicationWait>('/qn-o2o/api/apply/apply-wait'),
  getOt_mallInfo: endpoint<OpenedShop & {
    logo: string,
    merchant_name: string,
    /** 1: a person's. */
    merchant_type: number,
    stop_info?: string,
    service_tel?: string
  }>('/qn-o2o/api/apply/mall-info'),
  getOt_refuseInfo: endpoint<ApplicationRefusal>('/qn-o2o/api/apply/refuse-info'),
  postOt_storeCategory: endpoint<{ list: LocalCategory[] }>('GET /qn-o2o/api/apply/cate-index'),
  postOt_ApplyIndex: endpoint<{ list: LocalCategory[] }>('/qn-o2o/api/apply/index'),
  postOt_applyMallOne: endpoint('/qn-o2o/api/apply/apply-mall1'),
  postOt_applyMallTwo: endpoint('/qn-o2o/api/apply/apply-mall2'),
  getOt_applyInfo: endpoint<Partial<ShopApplication & ApplicationState> | null>('/qn-o2o/api/apply/get-apply-info'),
  /** By name; also as JSON text. */
  getOtAd_Json: endpoint<Record<string, AccountRegion> | string>('/qn-o2o/api/apply/get-huifu-area'),
  postOt_showInviteCode: endpoint<InviteSettings>('GET /qn-o2o/api/apply/show-invite-code'),

  // Payment account
  getOt_incomingInfo: endpoint('/user/incoming/info'),
  postOt_incomingSubmit: endpoint('/user/incoming/submit'),
  getOt_incomingNewInfo: endpoint<Partial<IncomingRecord & ReviewedRecord> | null>('/user/incoming/get-new-incoming-info'),
  postOt_incomingNewSubmit: endpoint('/user/incoming/edit-new-incoming-info'),
}

import type { Figure } from '../records'
import type { GoodsRow, PageTemplate } from './design'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type {
  ApplicationRefusal,
  ApplicationState,
  ApplicationWait,
  InviteSettings,
  OpenedShop,
  OpeningStep,
  ReviewedRecord,
} from './shopOpening'
import type { Code } from '../tidy'

/** A category of goods, down to three levels. */
export interface ShopCategory {
  id: number
  title: string
  image: string
  subs: ShopCategory[]
}

/**
 * What a mall shop's payment account is opened with, as the form has sent it. Regions are names; a validity is a number of years, or -1
 * for one without an end.
 */
export interface MallAccount {
  /** 1 a person, 2 a company. */
  business_type: Code
  /** 1 an ID card. */
  certificate_type: number
  business_license: string
  business_license_name: string
  business_license_code: string
  business_license_date: string
  business_license_validity: Figure
  business_license_domicile: string
  id_card_front: string
  id_card_back: string
  name: string
  id_card_number: string
  id_card_date: string
  id_card_validity: Figure

  shop_reg_name: string
  shop_type: string
  shop_business_name: string
  shop_province: string
  shop_city: string
  shop_area: string
  shop_address: string
  contacts_name: string
  contacts_mobile: string
  email: string
  remark: string

  bank_card_photo: string
  /** The account is 1 a company's, 2 a person's. */
  settle_type: Code
  /** 1: the account is the legal person's own; 2: the next fields tell whose it is. */
  is_legal_person: Code
  legal_person_id_card_front: string
  legal_person_id_card_back: string
  legal_person_auth: string
  legal_person_id_card_number: string
  legal_person_id_card_date: string
  legal_person_id_card_validity: Figure
  bank_name: string
  bank_card_number: string
  bank_city: string
  bank_fulcrum: string

  store_name: string
  store_province: string
  store_city: string
  store_area: string
  store_address: string
  store_contacts_name: string
  store_contacts_mobile: string
  door_picture: string
  internal_picture: string
  cashier_desk_picture: string
  store_other_picture: string[]
}

/** The merchant's own shop, with its orders in figures. */
export interface MerchantFigures {
  /**
   * Nothing for who has no shop. `shop_type` 1 a person's, else a company's; `p_status` 1 open; `status` 0: the operator has closed it
   * down.
   */
  merchant_info?: { id: Figure, logo: string, name: string, shop_type: Code, p_status: Code, status: Code }
  wait_pay_num: Figure
  send_num: Figure
  receive_num: Figure
  complete_num: Figure
  today_num: Figure
  today_amount: Figure
  yesterday_num: Figure
  yesterday_amount: Figure
  total_num: Figure
  total_amount: Figure
  refund_num: Figure
  total_refund_num: Figure
}

/** A shop of the mall as buyers see it. */
export interface StoreHead {
  logo: string
  name: string
  fans_count: Figure
  /** 1: the user follows it. */
  relationship: Figure
  /** 1: the operator's own, without a home and categories. */
  is_self: Code
  kf_mobile: string
}

export interface StoreInfo extends StoreHead {
  score: number
  address: string
  introduction: string
  open_date: string
  /** 1 a person's, else a company's. */
  shop_type: Code
  /** A picture of it. */
  business_license: string
}

/** The mall merchant's settling in, payment account and storefront. */
export const mallMerchantEndpoints = {
  // Settling in and closing the shop
  getMer_agreement: endpoint<{ agreement: string }>('/qn-mall/api/user-apply/agreement'),
  getMer_applyType: endpoint<OpeningStep[]>('/qn-mall/api/user-apply/apply-step'),
  getMer_getType: endpoint<ApplicationState>('/qn-mall/api/user-apply/get-type'),
  getMer_emailType: endpoint<{ list: { suffix: string }[] }>('/qn-mall/api/user-apply/email-type'),
  getMer_getSet: endpoint<{ rules?: string, length?: Figure }>('/qn-mall/api/user-apply/get-set'),
  postMer_checkName: endpoint('/qn-mall/api/user-apply/check-name'),
  postMer_applyMall: endpoint('/qn-mall/api/user-apply/apply-mall'),
  getMer_cancelApply: endpoint('/qn-mall/api/user-apply/cancel-apply'),
  getMer_applyWait: endpoint<ApplicationWait>('/qn-mall/api/user-apply/apply-wait'),
  /** `shop_type` 1: a person's. */
  getMer_mallInfo: endpoint<OpenedShop & { shop_avatar: string, shop_name: string, shop_type: number }>(
    '/qn-mall/api/user-apply/mall-info',
  ),
  getMer_refuseInfo: endpoint<ApplicationRefusal>('/qn-mall/api/user-apply/refuse-info'),
  getMer_showInviteCode: endpoint<InviteSettings>('/qn-mall/api/user-apply/show-invite-code'),
  postMer_payBondMoney: endpoint<PayAnswer>('/qn-mall/api/user-apply/pay-bond-money'),
  postMer_applyClose: endpoint('/qn-mall/api/user-apply/apply-close'),
  /** 1 with the operator, 2 closed, 3 refused. */
  getMer_applyCloseDetails: endpoint<{ status: number, refund_image?: string } | null>('/qn-mall/api/user-apply/apply-close-detail'),

  // Payment account
  getMer_shopInfo: endpoint<MerchantFigures>('/qn-mall/api/incoming/merchant-info'),
  postMer_incomingSubmit: endpoint('/qn-mall/api/incoming/submit'),
  getMer_incomingInfo: endpoint<Partial<MallAccount & ReviewedRecord> & { reason?: string | null } | null>('/qn-mall/api/incoming/info'),
  getMer_incomingChannels: endpoint('/qn-mall/api/incoming/get-split-channels'),

  // Storefront
  /** `single_setting` 1: the shop's home has a tab for each of its tags. */
  getMer_getDesignSet: endpoint<{ user_defined_img?: string, single_setting?: Figure } | null>('/qn-shop/api/shop/get-design-set'),
  getMer_getTags: endpoint<{ id: Figure, tag_name: string }[]>('/qn-shop/api/shop/get-tags'),
  getMer_getTagTemplate: endpoint<PageTemplate>('/qn-shop/api/shop/tag-template'),
  postMer_storeIndex: endpoint<StoreHead>('/qn-shop/api/shop/store-index'),
  getMer_storeInfo: endpoint<StoreInfo>('/qn-shop/api/shop/store-info'),
  /** Of one shop by its `spid`; without one, of the whole mall. */
  postMer_storeCategory: endpoint<{ list: ShopCategory[], depth: number }>('/qn-shop/api/shop-goods-category/store-category'),
  postMer_goodsList: endpoint<{ list: GoodsRow[] }>('/qn-mall/api/mall-goods/goods-list'),
}

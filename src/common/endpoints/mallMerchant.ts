import { endpoint } from './endpoint'

/** A category of goods, down to three levels. */
export interface ShopCategory {
  id: number
  title: string
  image: string
  subs: ShopCategory[]
}

/** The mall merchant's settling in, payment account and storefront. */
export const mallMerchantEndpoints = {
  // Settling in and closing the shop
  getMer_agreement: endpoint('/qn-mall/api/user-apply/agreement'),
  getMer_applyType: endpoint('/qn-mall/api/user-apply/apply-step'),
  getMer_getType: endpoint('/qn-mall/api/user-apply/get-type'),
  getMer_emailType: endpoint('/qn-mall/api/user-apply/email-type'),
  getMer_getSet: endpoint('/qn-mall/api/user-apply/get-set'),
  postMer_checkName: endpoint('/qn-mall/api/user-apply/check-name'),
  postMer_applyMall: endpoint('/qn-mall/api/user-apply/apply-mall'),
  getMer_cancelApply: endpoint('/qn-mall/api/user-apply/cancel-apply'),
  getMer_applyWait: endpoint('/qn-mall/api/user-apply/apply-wait'),
  getMer_mallInfo: endpoint('/qn-mall/api/user-apply/mall-info'),
  getMer_refuseInfo: endpoint('/qn-mall/api/user-apply/refuse-info'),
  getMer_showInviteCode: endpoint('/qn-mall/api/user-apply/show-invite-code'),
  postMer_payBondMoney: endpoint('/qn-mall/api/user-apply/pay-bond-money'),
  postMer_applyClose: endpoint('/qn-mall/api/user-apply/apply-close'),
  getMer_applyCloseDetails: endpoint('/qn-mall/api/user-apply/apply-close-detail'),

  // Payment account
  getMer_shopInfo: endpoint('/qn-mall/api/incoming/merchant-info'),
  postMer_incomingSubmit: endpoint('/qn-mall/api/incoming/submit'),
  getMer_incomingInfo: endpoint('/qn-mall/api/incoming/info'),
  getMer_incomingChannels: endpoint('/qn-mall/api/incoming/get-split-channels'),

  // Storefront
  getMer_getDesignSet: endpoint('/qn-shop/api/shop/get-design-set'),
  getMer_getTags: endpoint('/qn-shop/api/shop/get-tags'),
  getMer_getTagTemplate: endpoint('/qn-shop/api/shop/tag-template'),
  postMer_storeIndex: endpoint('/qn-shop/api/shop/store-index'),
  getMer_storeInfo: endpoint('/qn-shop/api/shop/store-info'),
  /** Of one shop by its `spid`; without one, of the whole mall. */
  postMer_storeCategory: endpoint<{ list: ShopCategory[], depth: number }>('/qn-shop/api/shop-goods-category/store-category'),
  postMer_goodsList: endpoint('/qn-mall/api/mall-goods/goods-list'),
}

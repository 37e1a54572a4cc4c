import { endpoint } from './endpoint'

/** Cards and top-ups of outside services at a discount. */
export const privilegeCardEndpoints = {
  getPr_categoryProduct: endpoint('/qn-life-privilege-card/api/product/category-product'),
  getPr_productCategorySpecDetail: endpoint('/qn-life-privilege-card/api/product/product-category-spec-detail'),
  getPr_template: endpoint('/qn-life-privilege-card/api/product/template'),
  postPr_create: endpoint('/qn-life-privilege-card/api/order/create'),
  postPr_pay: endpoint('/qn-life-privilege-card/api/order/pay'),
  postPr_refund: endpoint('/qn-life-privilege-card/api/order/refund'),
  postPr_list: endpoint('/qn-life-privilege-card/api/order/list'),
  postPr_teamList: endpoint('/qn-life-privilege-card/api/order/team-order-list'),
  postPr_Del: endpoint('/qn-life-privilege-card/api/order/del'),
  postPr_sendDx: endpoint('/qn-life-privilege-card/api/order/code'),
}

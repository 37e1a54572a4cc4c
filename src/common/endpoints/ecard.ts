import { endpoint } from './endpoint'

/** Prepaid cards, electronic and physical. */
export const ecardEndpoints = {
  getEc_checkUser: endpoint('/qn-electron-card/api/card/check-user'),
  getEc_activeCard: endpoint('/qn-electron-card/api/card/active-card'),
  getEc_getActiveRule: endpoint('/qn-electron-card/api/card/get-active-rule'),
  getEc_getGoods: endpoint('/qn-electron-card/api/card/get-goods'),
  getEc_detail: endpoint('/qn-electron-card/api/product/detail'),
  postEc_create: endpoint('/qn-electron-card/api/order/create'),
  postEc_pay: endpoint('/qn-electron-card/api/order/pay'),
  getEc_list: endpoint('/qn-electron-card/api/order/list'),
  postEc_del: endpoint('/qn-electron-card/api/order/del'),
  postEc_confirm: endpoint('/qn-electron-card/api/order/confirm'),
  getEc_cardList: endpoint('/qn-electron-card/api/order/card-list'),
  getEc_export: endpoint('/qn-electron-card/api/card/export'),
  postEc_assign: endpoint('/qn-electron-card/api/card/assign'),
  getEc_myCardList: endpoint('/qn-electron-card/api/card/my-card-list'),
  getEc_assignList: endpoint('/qn-electron-card/api/order/assign-list'),
  getEc_assignListItem: endpoint('/qn-electron-card/api/card/list'),
  getEc_holderList: endpoint('/qn-electron-card/api/card/my-card-holder-list'),
  getEc_teamOrderList: endpoint('/qn-electron-card/api/order/team-order-list'),
}

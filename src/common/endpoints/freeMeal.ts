import { endpoint } from './endpoint'

/** Free meals of Meituan and Ele.me, in return for a review. */
export const freeMealEndpoints = {
  // Restaurants
  postDi_getConfig: endpoint('/qn-free-meal/api/config/get-config'),
  postDi_mtTasks: endpoint('/qn-free-meal/api/meituan/tasks'),
  postDi_mtOffcialTasks: endpoint('/qn-free-meal/api/meituan-official/tasks'),
  postDi_eleTasks: endpoint('/qn-free-meal/api/eleme/tasks'),

  // Signing up and off
  getDi_isApply: endpoint('/qn-free-meal/api/order/is-apply'),
  postDi_mtApply: endpoint('/qn-free-meal/api/meituan/apply'),
  postDi_mtOffcialApply: endpoint('/qn-free-meal/api/meituan-official/apply'),
  postDi_eleApply: endpoint('/qn-free-meal/api/eleme/apply'),
  postDi_mtCancel: endpoint('/qn-free-meal/api/meituan/cancel'),
  postDi_mtOffcialCancel: endpoint('/qn-free-meal/api/meituan-official/cancel'),
  postDi_eleCancel: endpoint('/qn-free-meal/api/eleme/cancel'),

  // Orders
  postDi_diOrderList: endpoint('/qn-free-meal/api/order/order-list'),
  postDi_diTeamOrderList: endpoint('/qn-free-meal/api/order/team-order-list'),
}

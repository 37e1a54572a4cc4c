import { endpoint } from './endpoint'

/** Errands: published by one user, done by another. */
export const errandEndpoints = {
  getTa_getArea: endpoint('/qn-union-task/api/worker-apply/get-area'),
  postTa_utWorkerApply: endpoint('/qn-union-task/api/worker-apply/worker-apply'),
  getTa_utGetApply: endpoint('/qn-union-task/api/worker-apply/get-apply-detail'),
  getTa_utTaskTypes: endpoint('/qn-union-task/api/task-type/task-types'),
  getTa_utTaskTypesDe: endpoint('/qn-union-task/api/task-type/get-task-type'),
  getTa_utTaskDefaultTypes: endpoint('/qn-union-task/api/task-type/get-default-type'),
  getTa_utTaskDefaultTypesDe: endpoint('/qn-union-task/api/task-type/task-item-type'),
  getTa_utWorkerTasks: endpoint('/qn-union-task/api/task-order/worker-tasks'),
  getTa_utWorkerDetail: endpoint('/qn-union-task/api/task-order/worker-task-detail'),
  getTa_utPlaceOrder: endpoint('/qn-union-task/api/task-order/place-order'),
  getTa_utOrders: endpoint('/qn-union-task/api/task-order/orders'),
  postTa_utCancelOrder: endpoint('/qn-union-task/api/task-order/cancel-order'),
  postTa_utComCancelOrder: endpoint('/qn-union-task/api/task-order/complete-cancel-order'),
  getTa_utRebateList: endpoint('/qn-union-task/api/task-order/get-rebate-list'),
  getTa_utopenProperty: endpoint('/qn-union-task/api/task-type/open-property'),
  postTa_utApplyOrder: endpoint('/qn-union-task/api/task-order/apply-order'),
  getTa_utSubmitInfo: endpoint('/qn-union-task/api/task-order/get-submit-info'),
  postTa_utUsePoint: endpoint('/qn-union-task/api/task-order/use-point'),
  postTa_utHandlePay: endpoint('/qn-union-task/api/task-order/handle-pay'),
  postTa_utCompleteOrder: endpoint('/qn-union-task/api/task-order/complete-order'),
  postTa_utTaskVoucher: endpoint('/qn-union-task/api/task-order/task-voucher'),
  postTa_utConfirmOrder: endpoint('/qn-union-task/api/task-order/confirm-order'),
  postTa_utAddPrice: endpoint('/qn-union-task/api/task-order/add-price'),
  postTa_utAddPricePay: endpoint('/qn-union-task/api/task-order/add-price-pay'),
}

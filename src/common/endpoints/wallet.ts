import { endpoint } from './endpoint'

/** Balance, commission and points: their records, top-up, transfer and withdrawal. */
export const walletEndpoints = {
  // Settings and records
  getRe_financeDetail: endpoint('/user/user-finance/finance-detail'),
  postReco_surplusDetail: endpoint('/user/user-finance/surplus-detail'),
  postReco_getBalanceDetail: endpoint('/user/user-finance/balance-detail'),
  postReco_getEstimated: endpoint('/user/user-finance/estimated'),
  getReco_record: endpoint('/user/integral/record'),

  // Top-up and transfer
  postRe_recharge: endpoint('/user/user-finance/recharge'),
  postRe_transfer: endpoint('/user/user-finance/transfer'),
  postRe_rewardTransfer: endpoint('/user/user-finance/reward-transfer'),

  // Withdrawal
  postWi_transactionData: endpoint('/user/user-withdraw/transaction-data'),
  postWi_refer: endpoint('/user/user-withdraw/refer'),
}

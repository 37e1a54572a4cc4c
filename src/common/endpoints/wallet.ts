import type { Figure } from '../records'
import { chosen } from './endpoint'

/** One offer of the top-up page. */
export interface RechargePackage {
  /** To pay, in yuan. */
  price: Figure
  /** Balance money on top, in yuan. */
  give_price: Figure
  /** Points on top. */
  give_point: Figure
}

/** What the operator allows in the wallet. A switch is 1 for open and 0 for closed. */
export interface FinanceSettings {
  balance_transfer_set: number
  reward_transfer_status: number
  balance_withdrawal_set: number
  commission_withdrawal_set: number
  integral_withdraw_status: number
  /** Holds the digit of each withdrawal channel: 1 Alipay, 2 WeChat, 4 bank card. */
  support_withdrawal_channels: string
  recharge_set: number
  recharge_package: RechargePackage[]
  /** Rich text, as the rules below. */
  recharge_explain: string
  withdrawal_detail: string
  integral_withdraw_desc: string
}

/** One entry of the balance or the commission. */
export interface MoneyRecord {
  id: Figure
  detailed_type_name: string
  remarks: string
  created_at: string
  /** Signed. */
  amount: Figure
  /** What `now_balance` is called. */
  amount_prefix: string
  now_balance: Figure
}

export interface PointsRecord {
  remarks: string
  type: string
  date: string
  /** Signed. */
  amount: Figure
  now_balance: Figure
}

export interface EstimatedEarning {
  id: Figure
  desc: string
  time_at: string
  price: Figure
}

/** A line that the server has composed: what it says, and its value. */
export interface DetailRow {
  key: string
  value: string
  /** 1: the value tells of something under way, 2 of something done, 3 and 4 of something failed. */
  withdraw_type?: number
}

export interface RecordDetail {
  recharge_name: string
  amount: string
  list: DetailRow[]
}

/** What WeChat wants to let a user receive a withdrawal. */
export interface TransferTicket {
  mchid: string
  appid: string
  package_info: string
}

/** Balance, commission and points: their records, top-up, transfer and withdrawal. */
export const walletEndpoints = {
  // Settings and records
  getRe_financeDetail: chosen<FinanceSettings>('POST|GET /user/user-finance/finance-detail'),
  postReco_surplusDetail: chosen<{ list: { child: MoneyRecord[] }[] }>('/user/user-finance/surplus-detail'),
  postReco_getBalanceDetail: chosen<RecordDetail>('/user/user-finance/balance-detail'),
  postReco_getEstimated: chosen<{ total_money: Figure, list: EstimatedEarning[] }>('/user/user-finance/estimated'),
  getReco_record: chosen<{ list: PointsRecord[] }>('/user/integral/record'),

  // Top-up and transfer
  /** Asked with `only_no`, the number that the operator's mini program is paid under; else as `PayAnswer`. */
  postRe_recharge: chosen<{ recharge_no?: string } | string>('/user/user-finance/recharge'),
  postRe_transfer: chosen('/user/user-finance/transfer'),
  postRe_rewardTransfer: chosen('/user/user-finance/reward-transfer'),

  // Withdrawal
  postWi_transactionData: chosen<DetailRow[]>('/user/user-withdraw/transaction-data'),
  postWi_refer: chosen<TransferTicket | null>('/user/user-withdraw/refer'),
}

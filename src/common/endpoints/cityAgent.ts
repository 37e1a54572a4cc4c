import type { Figure, Time } from '../records'
import { endpoint } from './endpoint'

/** One of the balances that the scheme keeps, with its movements. */
export interface CityBalance {
  now_balance: Figure
  total_balance: Figure
  /** Used, or released. */
  reduce_balance: Figure
  /** The kinds of movement, by the value that filters them. */
  op_types?: Record<string, string>
  lists: { remark: string, created_at: string, balance: Figure, after_balance: Figure }[]
}

export interface RecommendTotals {
  month_balance: Figure
  total_balance: Figure
  /** Merchants recommended by the user, and by those whom he has recommended. */
  total_recommend_num: Figure
  total_second_num: Figure
  /** What these merchants have given away. */
  total_rangli: Figure
}

/** A merchant whom the user has brought, with what he earns by him (`balance`) and what that one gives away (`rangli`). */
export interface RecommendedMerchant {
  logo: string
  merchant_name: string
  /** "mall", else a local shop. */
  merchant_type: string
  mobile: string
  created_at: Time
  today_balance: Figure
  month_balance: Figure
  total_balance: Figure
  today_rangli: Figure
  month_rangli: Figure
  total_rangli: Figure
}

/** Money that a local shop gives with a first order there, for later ones. */
export interface CloudEnvelope {
  id: number
  /** The shop. */
  spid: number
  avatar: string
  merchant_name: string
  created_at: string
  add_hb: Figure
  sub_hb: Figure
  balance: Figure
}

/** An order that such an envelope has paid a part of. */
export interface CloudEnvelopeUse {
  order_no?: string
  order_type_name: string
  pay_price?: Figure
  plhb_money?: Figure
  real_price?: Figure
  balance: Figure
  remark: string
  created_at: string
}

/** City agents and cloud red envelopes. */
export const cityAgentEndpoints = {
  getSanPl_balanceDetail: endpoint<CityBalance>('/qn-pei-lu/api/balance/balance-detail'),
  getSanPl_getMerchants: endpoint<{ lists: RecommendedMerchant[] }>('/qn-pei-lu/api/business/get-merchants-v2'),
  getSanPl_getMerchantsTotal: endpoint<RecommendTotals>('/qn-pei-lu/api/business/get-merchant-total'),
  getSanPl_getUserHbLogs: endpoint<{ lists: CloudEnvelopeUse[] }>('/qn-pei-lu/api/balance/user-hb-logs'),
  getSanPl_getUserHb: endpoint<CloudEnvelope | null>('/qn-pei-lu/api/balance/user-hb'),
  getSanPl_noConsumeUser: endpoint('/qn-pei-lu/api/user/no-consume-user-list'),
}

import type { Figure, Time } from '../records'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** A regional agent's own record. What has no digit is commission, 1 is balance, 2 points; `total` has been added up from the start. */
export interface Agent {
  avatar?: string
  agent_name?: string
  /** 1 province, 2 city, 3 district. */
  agent_level?: Figure
  balance?: Figure
  balance1?: Figure
  balance2?: Figure
  total?: Figure
  total1?: Figure
  total2?: Figure
  /** The agents' rules, as HTML. */
  agent_propaganda?: string
}

/** What an agent was given at once. */
export interface Subsidy {
  id: Figure
  settlement_name: string
  money: Figure
  /** 1 points, 2 balance, 3 commission. */
  amount_type: Code
  created_at: string
}

/** The orders behind a subsidy. */
export interface SubsidyDetail {
  /** `amount_type` as in `Subsidy`. */
  detail: { remarks: string, created_at: string, amount: Figure, amount_type: Code }
  list: { order_no: string, created_at: string, bonus: Figure }[]
}

export interface AgentRegion {
  /** Names, down to the agent's level. */
  address_code1: string
  address_code2?: string
  address_code3?: string
  agent_level: Figure
  /** The part of the region's turnover that the agent gets, in percent. */
  proportion?: Figure
}

/** How an application stands, in words. */
export interface AgentNotice {
  subtitle: string
  tips?: string
  refuse_reason?: string
}

export interface Shareholder {
  avatar?: string
  nickname?: string
  level_icon?: string
  level_name?: string
  mobile?: string
  /** What was settled so far. */
  dividend?: Figure
}

/** What a period brought all shareholders, and this one. */
export interface Dividend {
  id: Figure
  money: Figure
  people_num: Figure
  dividend: Figure
  /** In percent. */
  ratio: Figure
  start_time: Time
  end_time: Time
}

export interface CommissionFigures {
  withdrawable_commission: Figure
  total_commission: Figure
  withdrawn_commission: Figure
  unsettled_commission: Figure
}

/** What the orders of a period brought. `…_team`: those of the user's team. */
export interface IncomeFigures {
  settlement_amount: Figure
  order_count: Figure
  estimated_amount: Figure
  order_count_team: Figure
  estimated_amount_team: Figure
}

/** Where orders come from that bring commission. */
export interface EarningPlatform {
  /** Empty: all of them. */
  addon: string
  title: string
  logo?: string
}

/** What a rewarded video brought. */
export interface VideoReward {
  point: Figure
  balance: Figure
  commission: Figure
  /** Draws on the lucky wheel. */
  draw_num: Figure
  /** 1 credits, 2 money that is paid out later. */
  type: Code
}

/** Regional agents, shareholders and the income report. */
export const partnerEndpoints = {
  // Shareholders
  /** `hasPermission` on: the user has no right to the page, and `forbidden` says so. */
  getHe_info: endpoint<{ hasPermission: Figure | boolean, forbidden?: { image: string, text: string }, stockholderInfo?: Shareholder }>(
    '/qn-dividends/api/user/info',
  ),
  /** `date`: the periods that it lies in. */
  getHe_dividendRecord: endpoint<{ list: Dividend[] }>('/qn-dividends/api/user/dividend-record'),

  // Regional agents
  /** `must_contribution` on: applicants show their documents. */
  getHe_index: endpoint<{ must_contribution: Figure, agent_propaganda: string }>('/qn-thirdagency/api/agency-apply/index'),
  /**
   * An agent has `status` 1 and `agent_status` -1. Everybody else has `status` 0, and the latter tells of his application: -1 none, 0 it
   * waits, 1 he is suspended, 2 refused.
   */
  getHe_agentStatus: endpoint<{ status: Code, agent_status: Code }>('/qn-thirdagency/api/agency-apply/agent-status'),
  getHe_regionalAgency: endpoint<{ protocol_regional_agency_title: string, protocol_regional_agency_content: string }>(
    '/qn-thirdagency/api/agency-apply/regional-agency',
  ),
  postHe_agentApply: endpoint('/qn-thirdagency/api/agency-apply/agent-apply'),
  getHe_refuse: endpoint<AgentNotice>('/qn-thirdagency/api/agency-apply/refuse'),
  getHe_wait: endpoint<AgentNotice>('/qn-thirdagency/api/agency-apply/wait'),
  getHe_agencyIndex: endpoint<Agent>('/qn-thirdagency/api/agency/index'),
  /** `time`: the first and the last second. */
  postHe_detailList: endpoint<{ list: Subsidy[] }>('/qn-thirdagency/api/agency/detail-list'),
  postHe_detailInfo: endpoint<SubsidyDetail>('/qn-thirdagency/api/agency/detail-info'),
  getHe_agentList: endpoint<{ list: AgentRegion[] }>('/qn-thirdagency/api/agency-apply/agent-list'),

  // Income report
  postHe_addonsList: endpoint<{ list: EarningPlatform[] }>('/platform/financial-statistics/addons-list'),
  postHe_financialIndex: endpoint<CommissionFigures>('/platform/financial-statistics/index'),
  /** `type`: 1 today, 2 yesterday, 3 this month, 4 last month. `addon`: of one platform. */
  postHe_financialCredit: endpoint<IncomeFigures>('/platform/financial-statistics/credit'),

  // Rewarded videos
  getHe_pangleCallback: endpoint<VideoReward>('/qn-pangle/api/notify/ad-finish'),
  getHe_pangleUnion: endpoint<{ adpid?: string }>('/qn-pangle/api/config/union'),
  /** `flag` 1: another video is allowed today. */
  getHe_pangleCount: endpoint<{ flag: Code }>('/qn-pangle/api/config/count'),
  postHe_videoFinish: endpoint('ASK /qn-map-red-envelope/api/task/video-finish'),
}

import { endpoint } from './endpoint'

/** What a rewarded video brought. */
export interface VideoReward {
  point: number | string
  balance: number | string
  commission: number | string
  /** Draws on the lucky wheel. */
  draw_num: number | string
  /** 1 credits, 2 money that is paid out later. */
  type: number | string
}

/** Regional agents, shareholders and the income report. */
export const partnerEndpoints = {
  // Shareholders
  getHe_info: endpoint('/qn-dividends/api/user/info'),
  getHe_dividendRecord: endpoint('/qn-dividends/api/user/dividend-record'),

  // Regional agents
  getHe_index: endpoint('/qn-thirdagency/api/agency-apply/index'),
  getHe_agentStatus: endpoint('/qn-thirdagency/api/agency-apply/agent-status'),
  getHe_regionalAgency: endpoint('/qn-thirdagency/api/agency-apply/regional-agency'),
  postHe_agentApply: endpoint('/qn-thirdagency/api/agency-apply/agent-apply'),
  getHe_refuse: endpoint('/qn-thirdagency/api/agency-apply/refuse'),
  getHe_wait: endpoint('/qn-thirdagency/api/agency-apply/wait'),
  getHe_agencyIndex: endpoint('/qn-thirdagency/api/agency/index'),
  postHe_detailList: endpoint('/qn-thirdagency/api/agency/detail-list'),
  postHe_detailInfo: endpoint('/qn-thirdagency/api/agency/detail-info'),
  getHe_agentList: endpoint('/qn-thirdagency/api/agency-apply/agent-list'),

  // Income report
  postHe_addonsList: endpoint('/platform/financial-statistics/addons-list'),
  postHe_financialIndex: endpoint('/platform/financial-statistics/index'),
  postHe_financialCredit: endpoint('/platform/financial-statistics/credit'),

  // Rewarded videos
  getHe_pangleCallback: endpoint<VideoReward>('/qn-pangle/api/notify/ad-finish'),
  getHe_pangleUnion: endpoint<{ adpid?: string }>('/qn-pangle/api/config/union'),
  /** `flag` 1: another video is allowed today. */
  getHe_pangleCount: endpoint<{ flag: number | string }>('/qn-pangle/api/config/count'),
  postHe_videoFinish: endpoint('/qn-map-red-envelope/api/task/video-finish'),
}

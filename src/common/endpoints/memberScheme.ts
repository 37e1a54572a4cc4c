import type { Figure, Time, UserInfo } from '../records'
import type { GoodsRow } from './design'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

export interface SchemePerson {
  avatar?: string | null
  nickname: string
  mobile?: string
}

/** Whose purchase has brought an award. */
interface Buyer {
  dis_avatar?: string | null
  dis_nickname: string
  dis_mobile: string
}

// Exchange scheme

/** What V points can be turned into: a way is open when both its figures are above 0. The ratio is what one unit costs. */
export interface ExchangeConfig {
  yue_status: Code
  yue_sw_num: Figure
  jifen_status: Code
  jifen_sw_num: Figure
  yj_status: Code
  yj_sw_num: Figure
}

export interface ExchangeFigures {
  v_integral: Figure
  /** All V points ever received. */
  v_integral_total?: Figure
  xf_integral?: Figure
  /** Awards for the purchases of others: all, and those still frozen. */
  jd_total?: Figure
  jd_frozen?: Figure
  config: ExchangeConfig
}

/** A movement of V points, or of consumption points with the purchase that it belongs to. */
export interface ExchangeRecord {
  /**
   * "buy_add" by a purchase, "rel_dec" and "rel_add" by a release, "to_yue", "to_yj" and "to_jf" turned into balance, commission and
   * points, "back_add" and "back_dec" by the operator.
   */
  type: string
  price: Figure
  created_at: string
  /** With which purchase: the first, the second. */
  buy_time?: Figure
}

export interface PurchaseAward extends Buyer {
  /** 1: credited, else frozen. */
  status: Code
  price: Figure
  /** With which purchase of his. */
  dis_uid_buy_time: Figure
}

export interface QueueMember extends SchemePerson {
  no: string
  created_at: string
  level: Figure
  team_money: Figure
}

// Ordinary-user scheme

/** What the user is and has in the chain, and whom he belongs to there. */
export interface ChainFigures {
  m_node: Figure | boolean
  jiandian?: Figure
  pj?: Figure
  recommend_parent?: SchemePerson | null
  jd_parent?: SchemePerson | null
  node_parent?: SchemePerson | null
}

export interface ChainAward extends Buyer {
  price: Figure
}

export interface Contributor extends SchemePerson {
  created_time: string
}

export interface ChainMember extends SchemePerson {
  no: string
  created_at: string
  level: Figure
  m_node: Figure | boolean
  recommend_relation: Figure | boolean
  complete_contribution: Figure | boolean
  /** Who stands on his contribution positions. */
  contribution_list: Contributor[]
}

export interface Recommended extends SchemePerson {
  recommend_num: Figure
  /** 1: a contribution point. */
  check_contribution: Figure
  created_at: string
}

// One-to-one team scheme

export interface TeamAwards {
  fans_num: Figure
  team_balance: Figure
  /** 1: out of the team. */
  is_out: Code | boolean
  level_name: string
  lists: { from_nickname: string, created_at: string, balance: Figure }[]
}

export interface TeamMember extends SchemePerson {
  level_name: string
  deep: Figure
  is_out: Code | boolean
  team_num: Figure
}

// Increment gold

/** Increment gold (`credit6`) and shares (`credit7`), under the names that the operator gives them. */
export interface IncrementInfo {
  increment_name: string
  gu_name: string
  credit6: Figure
  credit7: Figure
  shares_price: Figure
  /** The latest prices, the newest first. */
  statistics: { date: string, shares_price: Figure }[]
}

export interface IncrementRecord {
  change_type_name: string
  remarks: string
  created_at: string
  gold?: Figure
  after_gold?: Figure
  shares_num?: Figure
  after_shares_num?: Figure
}

/** An order that has earned the user increment gold. */
export interface RecommendedOrder {
  shop_logo: string
  shop_name: string
  agency_name?: string
  shop_label?: string
  order_avatar: string
  order_nickname: string
  order_mobile: string
  gold: Figure
  order_no?: string
  order_time: string
}

export interface ProvincialMember extends SchemePerson {
  level_name: string
  created_at: Time
  total_merchant: Figure
  total_earnings: Figure
  today_earnings: Figure
  today_invite: Figure
  total_invite: Figure
}

// Contribution value

export interface ContributionEntry {
  id: number
  /** 1 given by the operator, 2 and 4 points, 3 a shop's orders. */
  change_type: Code
  /** The shop's kind. */
  module?: 'o2o' | 'mall'
  /** 1 releasing, 2 released. */
  status: Code
  point?: Figure
  contribution: Figure
  order_num?: Figure
  remark?: string
  bonus_total?: Figure | null
  bonus_num: Figure
  created_at: string
}

export interface ContributionConfig {
  convert_min_point: Figure
  /** So many points give so much contribution. */
  convert_point_proportion: Figure
  convert_contribution_proportion: Figure
}

export interface ContributionOrder {
  main_img?: string
  title?: string
  order_no: string
  pay_price: Figure
  contribution: Figure
  created_at: string
}

// Order dividing and the welfare fund

export interface FundApplication {
  /** 1 waiting, 2 approved, 3 rejected. */
  status: Code
  patient_name: string
  patient_mobile: string
  relation: string
  images: string[]
  apply_money: Figure
  get_money?: Figure
  created_at: string
  description: string
  reason?: string
}

export interface SubsidyRecord {
  /** "zt" for a recommendation, "fh" for sharing. */
  type: string
  price: Figure
  order_id: Figure
  created_at: string
  settle_time: string
}

export interface SubsidyOrder {
  no: Figure
  order_no: string
  real_price: Figure
  got_money: Figure
  max_money: Figure
  created_at: string
}

/** The schemes by which members are rewarded. */
export const memberSchemeEndpoints = {
  // Goods zones
  postSan_goodsList: endpoint<{ list: GoodsRow[] }>('GET /qn-shop/api/shop-goods/goods-list'),

  // Exchange scheme
  getSan_userInfo: endpoint<ExchangeFigures>('POST /qn-third-arrange1/api/user/user-info'),
  postSan_userArrange: endpoint<{ list: QueueMember[] }>('/qn-third-arrange1/api/user/arrange'),
  getSan_xfLog: endpoint<{ list: ExchangeRecord[] }>('/qn-third-arrange1/api/fund/xf-log'),
  getSan_vxfLog: endpoint<{ list: ExchangeRecord[] }>('/qn-third-arrange1/api/fund/vjf-log'),
  getSan_jdLog: endpoint<{ list: PurchaseAward[] }>('/qn-third-arrange1/api/fund/jd-log'),
  postSan_arrange: endpoint<{ list: QueueMember[] }>('/qn-third-arrange1/api/user/arrange'),
  postSan_vjfTransfer: endpoint<unknown>('/qn-third-arrange1/api/fund/vjf-transfer'),

  // Ordinary-user scheme
  getSanTwo_userInfo: endpoint<ChainFigures>('/qn-third-arrange2/api/user/user-info'),
  getSanTwo_jdLog: endpoint<{ list: ChainAward[] }>('/qn-third-arrange2/api/fund/jd-log'),
  getSanTwo_pjLog: endpoint<{ list: ChainAward[] }>('/qn-third-arrange2/api/fund/pj-log'),
  getSanTwo_wealthLine: endpoint<{ list: ChainMember[] }>('/qn-third-arrange2/api/user/wealth-line'),
  getSanTwo_recommendList: endpoint<{ list: Recommended[] }>('/qn-third-arrange2/api/user/recommend-list'),

  // One-to-one team scheme
  getSanTh_balanceLog: endpoint<TeamAwards>('/qn-one-arrange/api/one-arrange-team/balance-log'),
  getSanTh_teamList: endpoint<{ lists: TeamMember[] }>('/qn-one-arrange/api/one-arrange-team/team-list'),

  // Increment gold
  postSanIn_incrementInfo: endpoint<IncrementInfo>('/qn-increment/api/increment/increment-info'),
  postSanIn_sellIncrementGold: endpoint<unknown>('/qn-increment/api/increment/sell-increment-gold'),
  getSanIn_incrementGoldList: endpoint<{ list: IncrementRecord[] }>('/qn-increment/api/increment/increment-gold-list'),
  /** `user_roles`: 1 partner, 2 agent, 3 creator, 4 a local shop, 5 a shop of the mall. */
  getSanIn_incrementRecommendGoldList: endpoint<{
    userInfo?: Pick<UserInfo, 'avatar' | 'nickname'> & { user_roles: Figure[] }
    recommend_total: Figure
    list: RecommendedOrder[]
  }>('/qn-increment/api/increment/increment-gold-recommend-list'),
  getSanIn_incrementRecommendList: endpoint<{ list: (SchemePerson & { created_at: string, order_num: Figure, gold: Figure })[] }>(
    '/qn-increment/api/increment/increment-recommend-list',
  ),

  // Provincial team
  getSanIn_proStatistics: endpoint<{ push_hand_count: Figure, merchant_count: Figure, earnings: Figure }>(
    '/qn-provincial-team/api/user/statistics',
  ),
  getSanIn_proRecommendList: endpoint<{ list: ProvincialMember[] }>('/qn-provincial-team/api/user/recommend-list'),

  // Contribution value
  getSanCo_coList: endpoint<{
    contribution_total: Figure
    contribution_over: Figure
    contribution_wait: Figure
    list: ContributionEntry[]
  }>('/user/contribution/list'),
  getSanCo_coListIcome: endpoint<{ total_contribution: Figure, lists: { created_at: string, contribution: Figure, amount?: Figure }[] }>(
    '/user/contribution/contribution-detail',
  ),
  getSanCo_coBonusList: endpoint<{ list: { price: Figure, created_at: string }[] }>('/user/contribution/bonus-list'),
  getSanCo_coOrderList: endpoint<{ list: ContributionOrder[] }>('/user/contribution/merchant-order-list'),
  getSanCo_coGetConfig: endpoint<ContributionConfig>('POST /user/contribution/get-config'),
  postSanCo_coConvertPoint: endpoint<unknown>('/user/contribution/convert-point'),

  // Order dividing and the welfare fund
  postOrder_dividend: endpoint<unknown>('/qn-order-arrange/api/gong-yi/apply'),
  getOrder_fund_apply_records: endpoint<{ list: FundApplication[] }>('/qn-order-arrange/api/gong-yi/my-apply'),
  postOrder_dividendRecord: endpoint<{ list: SubsidyRecord[] }>('GET /qn-order-arrange/api/fund/fen-hong-log'),
  getOrder_myOrder: endpoint<{ list: SubsidyOrder[] }>('/qn-order-arrange/api/fund/order'),

  // Shop contribution
  getSanSc_pointLog: endpoint<{
    user_point: Figure,
    lists: { remark: string, balance: Figure, after_balance: Figure, created_at: string }[]
  }>('/qn-shopcon/api/balance/point-log'),
}

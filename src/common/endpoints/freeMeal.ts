import type { Figure, Time } from '../records'
import { chosen } from './endpoint'
import type { MealTeamOrder } from './partnerOrders'
import type { Code } from '../tidy'

interface MealReward {
  commission_price: Figure
  commission_point: Figure
  /** As the operator reckons it; a sign-up sends it back. */
  commission: unknown
}

export interface MeituanActivity extends MealReward {
  poiEventId: Figure
  /** 1: a review with pictures is wanted. */
  planActivityType: Code
  /** Places left, and in all. */
  inventory: Figure
  totalInventory: Figure
}

export interface ElemeActivity extends MealReward {
  activity_id: Figure
  start_time: string
  end_time: string
  /** What must be ordered for at least, in yuan. */
  reward_threshold_cent: Figure
  daily_stock: Figure
  daily_remain_stock: Figure
}

/** A restaurant that Meituan offers free meals of. */
export interface MeituanRestaurant {
  meituanPvId: Figure
  picture: string
  category: string
  name: string
  poiRankLabel?: string
  /** Per head; may be missing. */
  averagePrice?: Figure
  deliveryDistance: string
  deliveryTimeTip: string
  skuList: { picUrl: string, actPrice: Figure, oriPrice: Figure }[]
  planActivityInfoList: MeituanActivity[]
  /** Places left, and how far the places are gone, in per cent. */
  total_last_inventory: Figure
  percent: Figure
  /** Where the meal is ordered: a page of Meituan's mini program. */
  actionUrl: { wxAppOrgid: string, wxPath: string }
}

/** A restaurant that Ele.me offers free meals of. */
export interface ElemeRestaurant {
  shop_id: Figure
  shop_picture: string
  category_1_name: string
  shop_name: string
  indistinct_monthly_sales: string
  /** In metres. */
  delivery_distance: Figure
  /** In minutes. */
  delivery_time: Figure
  activities: { review_bwc_activity: ElemeActivity[] }
  /** Where the meal is ordered: a page of the takeout platform's mini program. */
  link: { wx_path: string }
}

/** Whether the user has signed up; `order_id` 0 or none: he hasn't. */
export interface MealSignUp { order_id?: Figure, apply_time?: string }

/** `pagePvId` asks for what follows. */
interface MeituanPage {
  poiList: MeituanRestaurant[]
  pagePvId: Figure
}

/** `session_id` asks for what follows; an empty list is the end. */
interface ElemePage {
  records: { review_bwc_store_promotion_dto: ElemeRestaurant[] } | never[]
  session_id: Figure
}

/** A meal that the user has signed up for. */
export interface MealOrder {
  order_sn: string
  /** -1: nothing ordered yet, 0: under review, 1: completed, 2: expired. */
  status: Code
  status_name: string
  /** While nothing is ordered: 1 signed up, 2 cancelled. */
  task_status: Code
  task_status_name: string
  /** 2: Ele.me; 1, 3 and 4: Meituan. */
  module_type: Code
  module_type_name: string
  shop_picture: string
  shop_name: string
  rebate_price: Figure
  rebate_point: Figure
  created_at: Time
  settlement_at: Time
  amount: Figure
  /** 1: the meal has to be reviewed. */
  plan_order_type: Code
  /** Where it is ordered: Meituan's own mini program, or a page of the takeout platform's. */
  link: { wxAppOrgid?: string, wxPath?: string, wx_path?: string }
}

/** Free meals of Meituan and Ele.me, in return for a review. */
export const freeMealEndpoints = {
  // Restaurants
  /** 2: the home offers Meituan's official meals only. */
  postDi_getConfig: chosen<{ meituan_channel: Figure }>('/qn-free-meal/api/config/get-config'),
  postDi_mtTasks: chosen<MeituanPage>('/qn-free-meal/api/meituan/tasks'),
  postDi_mtOffcialTasks: chosen<MeituanPage>('/qn-free-meal/api/meituan-official/tasks'),
  postDi_eleTasks: chosen<ElemePage>('/qn-free-meal/api/eleme/tasks'),

  // Signing up and off
  getDi_isApply: chosen<MealSignUp>('POST /qn-free-meal/api/order/is-apply'),
  postDi_mtApply: chosen('/qn-free-meal/api/meituan/apply'),
  postDi_mtOffcialApply: chosen('/qn-free-meal/api/meituan-official/apply'),
  postDi_eleApply: chosen('/qn-free-meal/api/eleme/apply'),
  postDi_mtCancel: chosen('/qn-free-meal/api/meituan/cancel'),
  postDi_mtOffcialCancel: chosen('/qn-free-meal/api/meituan-official/cancel'),
  postDi_eleCancel: chosen('/qn-free-meal/api/eleme/cancel'),

  // Orders
  postDi_diOrderList: chosen<MealOrder[]>('/qn-free-meal/api/order/order-list'),
  postDi_diTeamOrderList: chosen<MealTeamOrder[]>('/qn-free-meal/api/order/team-order-list'),
}

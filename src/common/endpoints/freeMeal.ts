import { endpoint } from './endpoint'

/** Amounts come as numbers or as texts. */
type Figure = number | string

interface MealReward {
  commission_price: Figure
  commission_point: Figure
}

/** A restaurant that Meituan offers free meals of. */
export interface MeituanRestaurant {
  picture: string
  name: string
  /** Per head; may be missing. */
  averagePrice?: Figure
  deliveryTimeTip: string
  skuList: { picUrl: string, actPrice: Figure, oriPrice: Figure }[]
  planActivityInfoList: MealReward[]
  /** Places left, and how far the places are gone, in per cent. */
  total_last_inventory: Figure
  percent: Figure
}

/** A restaurant that Ele.me offers free meals of. */
export interface ElemeRestaurant {
  shop_picture: string
  shop_name: string
  indistinct_monthly_sales: string
  /** In minutes. */
  delivery_time: Figure
  activities: {
    review_bwc_activity: (MealReward & {
      start_time: string
      end_time: string
      /** What must be ordered for at least. */
      reward_threshold_cent: Figure
      daily_stock: Figure
      daily_remain_stock: Figure
    })[]
  }
}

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

/** Free meals of Meituan and Ele.me, in return for a review. */
export const freeMealEndpoints = {
  // Restaurants
  postDi_getConfig: endpoint<{ meituan_channel: Figure }>('/qn-free-meal/api/config/get-config'),
  postDi_mtTasks: endpoint<MeituanPage>('/qn-free-meal/api/meituan/tasks'),
  postDi_mtOffcialTasks: endpoint<MeituanPage>('/qn-free-meal/api/meituan-official/tasks'),
  postDi_eleTasks: endpoint<ElemePage>('/qn-free-meal/api/eleme/tasks'),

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

import { $config } from '@/common/config'
import type { EndpointName } from '@/common/endpoints'
import type { ElemeActivity, ElemeRestaurant, MeituanActivity, MeituanRestaurant } from '@/common/endpoints/freeMeal'
import { isPositive, rebateText } from '@/common/rebate'
import type { Figure } from '@/common/records'
import { store } from '@/common/store'
import { known } from '@/common/text'

// Meituan and Ele.me tell of free meals in words of their own; the page knows one kind.

export interface Meal {
  id: Figure
  /** What is given back: "最高返12佣金". */
  reward: string
  /** Whether a review is wanted; nothing where the platform doesn't tell. */
  review?: string
  time?: string
  end?: string
  left: number
  total: number
  /** What a sign-up says of it. */
  params: Record<string, unknown>
}

export interface Restaurant {
  picture: string
  category: string
  name: string
  rank?: string
  platform: string
  facts: (string | false | undefined)[]
  dishes: MeituanRestaurant['skuList']
  meals: Meal[]
  params: Record<string, unknown>
  /** Where the meal is ordered. */
  miniProgram: { id: string, path: string }
  apply: EndpointName
  cancel: EndpointName
}

/** 1000 → "1000m", 2500 → "2.5km" */
export const formatKm = (metres: Figure) => Number(metres) > 1000 ? `${(Number(metres) / 1000).toFixed(1)}km` : `${metres}m`

function rewardOf({ commission_price, commission_point }: MeituanActivity | ElemeActivity, words: string) {
  const text = rebateText(commission_price, commission_point)
  return text && words + text
}

/** `NaN` where nobody has told: `null` is no 0. */
const countOf = (places: Figure) => parseFloat(String(places))

const meituanMeal = (activity: MeituanActivity): Meal => ({
  id: activity.poiEventId,
  reward: rewardOf(activity, '最高返'),
  review: activity.planActivityType === 1 ? '图文评价' : '无需评价',
  left: countOf(activity.inventory),
  total: countOf(activity.totalInventory),
  params: { poiEventId: activity.poiEventId, plan_order_type: activity.planActivityType, commission: activity.commission },
})

const elemeMeal = (activity: ElemeActivity): Meal => ({
  id: activity.activity_id,
  reward: rewardOf(activity, known`满${activity.reward_threshold_cent}返` ?? '返'),
  time: known`${activity.start_time}-${activity.end_time}`,
  end: activity.end_time,
  left: countOf(activity.daily_remain_stock),
  total: countOf(activity.daily_stock),
  params: { activity_id: activity.activity_id, commission: activity.commission },
})

const meituan = (shop: MeituanRestaurant, isOfficial: boolean): Restaurant => ({
  picture: shop.picture,
  category: shop.category,
  name: shop.name,
  rank: shop.poiRankLabel,
  platform: '美团',
  facts: [Boolean(shop.averagePrice) && `人均￥${shop.averagePrice}`, known`约${shop.deliveryDistance}`, known`配送${shop.deliveryTimeTip}`],
  dishes: shop.skuList,
  meals: shop.planActivityInfoList.map(meituanMeal),
  params: {
    meituanPvId: shop.meituanPvId,
    lat: String(store.get('lat') ?? ''),
    lng: String(store.get('lng') ?? ''),
    shop_picture: shop.picture,
    shop_name: shop.name,
    link: shop.actionUrl,
  },
  miniProgram: { id: shop.actionUrl?.wxAppOrgid ?? '', path: shop.actionUrl?.wxPath ?? '' },
  apply: isOfficial ? 'postDi_mtOffcialApply' : 'postDi_mtApply',
  cancel: isOfficial ? 'postDi_mtOffcialCancel' : 'postDi_mtCancel',
})

const eleme = (shop: ElemeRestaurant): Restaurant => ({
  picture: shop.shop_picture,
  category: shop.category_1_name,
  name: shop.shop_name,
  platform: '饿了么',
  facts: [known`月销:${shop.indistinct_monthly_sales}`, isPositive(shop.delivery_distance) && `约${formatKm(shop.delivery_distance)}`, known`配送${shop.delivery_time}分钟`],
  dishes: [],
  meals: (shop.activities?.review_bwc_activity ?? []).map(elemeMeal),
  params: { shop_id: shop.shop_id, shop_picture: shop.shop_picture, shop_name: shop.shop_name, link: shop.link },
  miniProgram: { id: $config.takeoutMiniProgram, path: shop.link?.wx_path ?? '' },
  apply: 'postDi_eleApply',
  cancel: 'postDi_eleCancel',
})

/** The restaurant that was tapped on the page before. */
export function chosenRestaurant(): Restaurant | undefined {
  const shop = store.get('bwcInfo')
  if (!shop) return undefined
  return shop.platform === 1 ? eleme(shop as ElemeRestaurant) : meituan(shop as MeituanRestaurant, shop.platform === 2)
}

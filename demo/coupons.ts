import dayjs from 'dayjs'
import type { GoodsCoupon } from '@/common/endpoints/mall'
import type { OwnCoupon } from '@/composables/useCoupons'
import type { Goods } from './catalogue'
import { pastOf } from './newAccounts'
import { refuse } from './operator'
import type { State } from './state'
import { slice } from './state'

/** A coupon that the mall gives away. */
interface Offer extends Omit<GoodsCoupon, 'is_receive' | 'receive'> {
  /** The only category it counts for; 0: all. */
  category_id: number
}

const day = (offset: number) => dayjs().add(offset, 'day').format('YYYY-MM-DD')

const offer = (id: number, coupon_name: string, rest: Partial<Offer>): Offer => ({
  id,
  coupon_name,
  type: 1,
  coupon_color: 3,
  is_composition_use: 1,
  consume: 0,
  reduce: 0,
  discount: 0,
  highest_discount: 0,
  expiry_type: 2,
  start_time: day(-20),
  end_time: day(25),
  des_content: '',
  everyone_limit: 1,
  category_id: 0,
  ...rest,
})

export const offers = [
  offer(1, '盛夏鲜果节', { consume: 99, reduce: 30, category_id: 1, is_composition_use: 2, everyone_limit: 2, des_content: '限水果生鲜类商品使用，满 99 元可用，不与其他优惠券同享。' }),
  offer(2, '首单立减', { type: 3, reduce: 5, coupon_color: 1, des_content: '商城全部商品可用，无使用门槛。' }),
  offer(3, '数码换新 9 折', { type: 2, consume: 200, discount: 9, highest_discount: 50, coupon_color: 2, category_id: 3, des_content: '限数码家电类商品使用，最高优惠 50 元。' }),
  offer(4, '全场满减', { consume: 199, reduce: 20, everyone_limit: 3, des_content: '商城全部商品可用，可与立减券叠加。' }),
  offer(5, '今日加油券', { consume: 59, reduce: 6, coupon_color: 1, expiry_type: 1, everyone_limit: 5, des_content: '领取当天有效，每人每天最多 5 张。' }),
  offer(6, '换季衣橱', { consume: 159, reduce: 25, coupon_color: 2, category_id: 5, des_content: '限服饰鞋包类商品使用。' }),
]

/** Whether the coupon counts for the goods; what schemes and other malls sell takes none. */
export const counts = ({ category_id }: Offer, goods: Pick<Goods, 'category_id' | 'seller'>) => !goods.seller && (!category_id || category_id === goods.category_id)

/** "满99减30", as a goods page names a coupon. */
export function shortText({ type, consume, reduce, discount }: Offer) {
  return type === 1 ? `满${consume}减${reduce}` : type === 2 ? `${discount}折` : `立减${reduce}`
}

/** A coupon of the user's own; `u_id` names it, `id` its offer. */
export interface UserCoupon extends Offer, Omit<OwnCoupon, keyof Offer> {
  u_id: number
  coupons_no: string
}

const make = (id: number, u_id: number): UserCoupon | undefined => {
  const found = offers.find(offer => offer.id === id)
  return found && { ...found, u_id, coupons_no: `YH${dayjs().format('YYMMDD')}${1000 + u_id}` }
}

const owned = slice('coupons', () => [1, 2, 4].flatMap((id, at) => make(id, at + 1) ?? []))

/** What the user can still spend. An order takes its coupons out of this list, a cancelled one puts them back. */
export const couponsOf = (state: State) => owned(state)

/** How often the user has received each offer. */
const received = slice('receivedCoupons', (state): Record<number, number | undefined> => pastOf(state, { 1: 1, 2: 1, 4: 1 }))

export const timesReceived = (state: State, id: number) => received(state)[id] ?? 0

export function receiveCoupon(state: State, id: number) {
  const coupon = make(id, 100 + Object.values(received(state)).reduce<number>((sum, times = 0) => sum + times, 0))
  if (!coupon) throw refuse('优惠券不存在')
  if (timesReceived(state, id) >= coupon.everyone_limit) throw refuse('已达到领取上限')
  received(state)[id] = timesReceived(state, id) + 1
  owned(state).push(coupon)
}

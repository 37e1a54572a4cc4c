import type { ComputedRef, Ref } from 'vue'
import { computed, shallowRef } from 'vue'
import type { Figure } from '@/common/records'
import type { Code } from '@/common/tidy'

/** A coupon as every mall of the operator describes it; `<q-coupon>` draws it. */
export interface Coupon {
  /** 1 off above a threshold, 2 a discount, 3 off without a threshold. */
  type: Code
  coupon_name: string
  /** One of three colours. */
  coupon_color?: Figure
  /** 2: not to be combined with others. */
  is_composition_use?: Code
  /** The threshold. */
  consume?: Figure
  reduce?: Figure
  discount?: Figure
  highest_discount?: Figure
  /** 1: until the end of the day on which it was received. */
  expiry_type: Code
  start_time?: string
  end_time?: string
}

/** A coupon that the buyer owns. */
export interface OwnCoupon extends Coupon {
  u_id: Figure
}

export interface CouponChoice {
  chosen: Ref<OwnCoupon[]>
  /** The ids of the chosen coupons, joined with ",". */
  ids: ComputedRef<string>
  has: (coupon: OwnCoupon) => boolean
  /** Takes a coupon, or puts it back. One that can't be combined stands alone. */
  toggle: (coupon: OwnCoupon) => void
}

const standsAlone = ({ is_composition_use }: OwnCoupon) => is_composition_use === 2

/** Which of the buyer's coupons an order uses; with `single`, one at most. */
export function useCoupons({ single = false } = {}): CouponChoice {
  const chosen: CouponChoice['chosen'] = shallowRef([])
  const has = ({ u_id }: OwnCoupon) => chosen.value.some(other => other.u_id === u_id)

  function toggle(coupon: OwnCoupon) {
    const others = chosen.value.filter(({ u_id }) => u_id !== coupon.u_id)
    if (has(coupon)) chosen.value = others
    else if (single || standsAlone(coupon) || others.some(standsAlone)) chosen.value = [coupon]
    else chosen.value = [...others, coupon]
  }

  return { ids: computed(() => chosen.value.map(({ u_id }) => u_id).join(',')), chosen, has, toggle }
}

/** The most that one of the coupons can take off. */
export function bestSaving(coupons: Coupon[]) {
  return Math.max(0, ...coupons.map(({ reduce, highest_discount }) => Number(reduce) || Number(highest_discount) || 0))
}

import { onShow } from '@dcloudio/uni-app'
import { computed, reactive, shallowRef } from 'vue'
import { $balance, $points } from '@/common/credits'
import { showToast } from '@/common/feedback'
import { computeNum, shareOf } from '@/common/numbers'
import type { Figure } from '@/common/records'
import { ask } from '@/common/send'
import { isLogin } from '@/common/user'
import type QPoints from '@/components/quillon/q-points.vue'
import { isSum } from '@/payment/settings'

/** What a price can be lowered by. */
export interface Deductible {
  price: Figure | undefined
  /** So many points take so much off. */
  point_price?: Figure
  coupon_price?: Figure
  /** Off the usual price anyhow; only told. */
  saving?: Figure
}

export interface DeductionOptions {
  /** What is chosen; `undefined` before that. */
  offer: () => Deductible | undefined
  /** Off: no points are taken for it. */
  takesPoints?: () => boolean
  /** The part of the price that the balance may pay, in percent; 0 unless told otherwise. */
  rate?: () => Figure | undefined
  /** Who has too few points is told by a toast; else a sheet shows ways to more. */
  toast?: boolean
  /** A way to more points takes the place of the page. */
  leaves?: boolean
}

/**
 * Points and a part of the balance that lower what is left to pay. `<PayFoot>` draws them above the pay button; the order
 * gets `points` and `balance`, and `q-pay` no balance row while `balance` is on.
 */
export function useDeductions({ offer, takesPoints = () => true, rate = () => 0, toast, leaves }: DeductionOptions) {
  /** What is ticked counts only while it is offered: for other pieces there may be nothing to take off. */
  const ticked = reactive({ points: false, balance: false })
  const pointsInsufficient = shallowRef<InstanceType<typeof QPoints>>()

  /** Unknown until they have come: then the server decides. */
  const credits = shallowRef<{ credit1?: Figure, credit2?: Figure }>({})
  onShow(async () => {
    if (!isLogin()) return
    credits.value = await ask('postUs_UserCreditTwo') ?? credits.value
  })

  const isOffered = computed(() => takesPoints() && Number(offer()?.point_price) > 0 && Number(offer()?.coupon_price) > 0)
  /** More pieces may take more than there is. */
  const hasPoints = () => !(Number(offer()?.point_price) > Number(credits.value.credit1))
  const points = computed({ get: () => ticked.points && isOffered.value && hasPoints(), set: on => ticked.points = on })
  const balance = computed({ get: () => ticked.balance && Number(rate()) > 0 && isCovered(), set: on => ticked.balance = on })
  const pointsPart = computed(() => points.value ? offer()?.coupon_price ?? 0 : 0)
  /** What the points have left of the price. Unknown where that is; nothing costs nothing. */
  const rest = computed(() => {
    const { price } = offer() ?? { price: 0 }
    return isSum(price) ? Math.max(0, computeNum('subtr', price, pointsPart.value) ?? 0) : undefined
  })
  const balancePart = computed(() => Math.min(shareOf(offer()?.price, rate()), rest.value ?? 0))
  const amount = computed(() => balance.value ? computeNum('subtr', rest.value, balancePart.value) : rest.value)
  const isCovered = () => !(balancePart.value > Number(credits.value.credit2))
  const saving = computed(() => computeNum('add', offer()?.saving ?? 0, pointsPart.value) ?? 0)

  return {
    points,
    balance,
    isOffered,
    balancePart,
    amount,
    saving,
    offer,
    pointsInsufficient,
    /** What the payment is told: it goes with the order, for the page may change while that is open. */
    spending: () => ({ points: points.value ? offer()?.point_price : 0, balance: !balance.value }),
    /** For another choice: nothing is taken off. */
    reset: () => {
      points.value = balance.value = false
    },
    /** Points are used without being asked for, where there are plenty. */
    suggestPoints: () => {
      points.value = isOffered.value && isLogin() && Number(offer()?.point_price) < Number(credits.value.credit1)
    },
    togglePoints: () => {
      if (points.value) {
        points.value = false
        // The balance has more to take over now.
        balance.value &&= isCovered()
      }
      else if (!isLogin()) showToast('你还未登录')
      else if (!Number(offer()?.point_price)) showToast('规格抵扣参数有误')
      else if (hasPoints()) points.value = true
      else if (toast) showToast(`${$points.name}余额不足`)
      else pointsInsufficient.value?.show(leaves ? 2 : 1)
    },
    toggleBalance: () => {
      if (balance.value) balance.value = false
      else if (!isLogin()) showToast('你还未登录')
      else if (!isCovered()) showToast(`${$balance.name}余额不足`)
      else balance.value = true
    },
  }
}

import { onShow } from '@dcloudio/uni-app'
import type { Ref } from 'vue'
import { computed, ref, shallowRef } from 'vue'
import { $balance } from '@/common/credits'
import type { BillOffer, Deduction } from '@/common/endpoints/recharge'
import { showLoad, showToast } from '@/common/feedback'
import { $http } from '@/common/http'
import { computeNum } from '@/common/numbers'
import { isLogin } from '@/common/user'
import type QPay from '@/components/quillon/q-pay.vue'
import type QPoints from '@/components/quillon/q-points.vue'
import { useSubmit } from '@/composables/useSubmit'

const noDeduction: Deduction = { coupon_name: '', coupon_switch: 0, coupon_type: -1 }

/** Points and a part of the balance that an offer can be paid with, and the way from there to a paid bill. */
export function useBill({ rate, fields, pay, pointsInsufficient }: {
  /** The part of the price that the balance may pay, in percent. */
  rate: () => number | string | undefined
  /** What the page adds to the order. */
  fields: () => Record<string, unknown>
  pay: Ref<InstanceType<typeof QPay> | undefined>
  pointsInsufficient: Ref<InstanceType<typeof QPoints> | undefined>
}) {
  const chooseItem = shallowRef<BillOffer>()
  const deduction = shallowRef(noDeduction)
  const checked = ref(false)
  const isCrossPay = ref(false)

  const credits = shallowRef<{ credit1: number | string, credit2: number | string }>({ credit1: 0, credit2: 0 })
  onShow(async () => {
    if (!isLogin()) return
    const answer = await $http.post('postUs_UserCreditTwo')
    if (answer?.code === 200 && answer.data) credits.value = answer.data
  })

  const isOffered = computed(() => {
    const { point_price = 0, coupon_price = 0 } = chooseItem.value ?? {}
    return Number(deduction.value.coupon_switch) === 1 && Number(deduction.value.coupon_type) === 1 && Number(point_price) > 0 && Number(coupon_price) > 0
  })

  function drop() {
    chooseItem.value = undefined
    deduction.value = noDeduction
    checked.value = false
    isCrossPay.value = false
  }

  async function choose(offer: BillOffer) {
    drop()
    chooseItem.value = offer
    const answer = await $http.post('postRec_checkCoupon', { source: offer.source })
    if (answer?.code !== 200 || chooseItem.value !== offer) return
    deduction.value = answer.data
    checked.value = isOffered.value && isLogin() && Number(offer.point_price) < Number(credits.value.credit1)
  }

  const crossPaid = computed(() => {
    const part = computeNum('div', rate() ?? 0, 100)
    return computeNum('mul', chooseItem.value?.sale_price ?? 0, part) ?? 0
  })
  const deducted = computed(() => checked.value ? chooseItem.value?.coupon_price ?? 0 : 0)
  const amount = computed(() => {
    const price = computeNum('subtr', chooseItem.value?.sale_price ?? 0, deducted.value)
    return isCrossPay.value ? computeNum('subtr', price, crossPaid.value) ?? 0 : price ?? 0
  })
  const saving = computed(() => computeNum('add', chooseItem.value?.saving_money ?? 0, deducted.value) ?? 0)

  function togglePoints() {
    if (checked.value) checked.value = false
    else if (!isLogin()) showToast('你还未登录')
    else if (!Number(chooseItem.value?.point_price)) showToast('规格抵扣参数有误')
    else if (Number(chooseItem.value?.point_price) > Number(credits.value.credit1)) pointsInsufficient.value?.show(1)
    else checked.value = true
  }

  function toggleCrossPay() {
    if (isCrossPay.value) isCrossPay.value = false
    else if (!isLogin()) showToast('你还未登录')
    else if (crossPaid.value > Number(credits.value.credit2)) showToast(`${$balance.name}余额不足`)
    else isCrossPay.value = true
  }

  const { busy, submit: placeOrder } = useSubmit(async () => {
    const offer = chooseItem.value
    if (!offer) return
    const points = checked.value ? offer.point_price : 0
    const balance = !isCrossPay.value
    showLoad()
    const answer = await $http.post('postRec_placeOrder', {
      ...fields(),
      product_id: offer.id,
      pay_price: amount.value,
      use_coupon: checked.value ? 1 : 0,
      point_price: offer.point_price,
      coupon_price: offer.coupon_price,
      coupon_type: checked.value ? deduction.value.coupon_type : '',
      voucher_price: checked.value ? offer.voucher_price : '',
      is_cross_pay: isCrossPay.value ? 1 : 0,
    }, { warning: 'network' })
    if (!answer) return
    if (answer.code !== 200) {
      showToast(answer.msg)
      return
    }
    const { order_no, pay_price } = answer.data
    void pay.value?.start({
      endpoint: 'postRec_handlePay',
      params: { order_no, pay_price },
      orderNo: order_no,
      amount: pay_price,
      model: 'voucherCenter',
      points,
      extra: 0,
      balance,
      result: { open: 'push', model: 'voucherCenter' },
    })
  })

  return { chooseItem, choose, drop, isOffered, checked, togglePoints, isCrossPay, toggleCrossPay, crossPaid, amount, saving, placeOrder, busy }
}

import { computed, ref } from 'vue'
import { $balance } from '@/common/credits'
import type { PayTypeRow } from '@/common/endpoints/user'
import { showToast } from '@/common/feedback'
import { computeNum } from '@/common/numbers'
import { isOffered, settlerOf } from '@/common/payTypes'
import { canRequestPayment } from '@/common/platform/payment'
import type { MiniPayConfig } from '@/common/records'
import { ask } from '@/common/send'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'

const balanceType = 3

export interface PayTypeOptions {
  payAmount: number | string
  /** "O2O": the balance may pay a part of the amount. */
  mode: string
}

/** The operator's pay types in the order in which they are offered: the balance first. */
function sortRows(rows: PayTypeRow[]) {
  const kept = rows.filter(row => isOffered(row.pay_type))
  const balance = kept.find(row => row.pay_type === balanceType)
  if (!balance || kept[0].name === 'credit') return kept
  return [balance, ...kept.filter(row => row !== balance)]
}

/** What the pay-type picker offers, and what is chosen there. */
export function usePayTypes(options: PayTypeOptions) {
  const payType = ref(-1)
  const payList = ref<PayTypeRow[]>([])
  const isLoading = ref(true)
  const credit = ref<number | string>(0)
  const open_cross_pay = ref(0)
  let huiWc: MiniPayConfig | '' = ''

  /** The balance pays a part, another pay type the rest. */
  const combinationFalg = ref<0 | 1>(0)

  /** 0 not enough, 1 enough for everything, 2 may pay a part. */
  const balance = computed(() => {
    if (!Number(credit.value)) return 0
    if (Number(credit.value) >= Number(options.payAmount)) return 1
    return options.mode === 'O2O' && open_cross_pay.value > 0 ? 2 : 0
  })
  const dkPrice = computed(() => {
    if (balance.value !== 2) return 0
    const most = computeNum('mul', options.payAmount, computeNum('div', open_cross_pay.value, 100)) ?? 0
    return Math.min(most, Number(credit.value))
  })
  const isCombined = computed(() => balance.value === 2 && combinationFalg.value === 1)
  const amount = computed(() => isCombined.value ? computeNum('subtr', options.payAmount, dkPrice.value) : options.payAmount)

  async function load() {
    isLoading.value = true
    if (isLogin()) {
      const found = await ask('postUs_payList')
      if (found) {
        payList.value = sortRows(found.payType)
        credit.value = found.userInfo?.credit2 ?? 0
        open_cross_pay.value = found.open_cross_pay ?? 0
        huiWc = found.wxConfig ?? ''
      }
    }
    isLoading.value = false
  }

  function choose(type: number) {
    if (type === balanceType && balance.value === 0) showToast(`${$balance.name}不足`)
    else if (type === balanceType && balance.value === 2) combinationFalg.value = combinationFalg.value ? 0 : 1
    else payType.value = type
  }

  /** The choice, once it can be paid. */
  function confirm() {
    if (payType.value === -1) {
      showToast('请选择支付方式')
      return undefined
    }
    if (payType.value === balanceType && balance.value !== 1) {
      showToast(`${$balance.name}不足`)
      return undefined
    }
    if (settlerOf(payType.value) === 'miniProgram') store.set('huiWc', huiWc)
    else store.remove('huiWc')
    return { payType: payType.value, combinationFalg: isCombined.value ? 1 as const : 0 as const }
  }

  void load()
  return { payType, payList, isLimited: !canRequestPayment(), isLoading, credit, balance, dkPrice, amount, isCombined, load, choose, confirm }
}

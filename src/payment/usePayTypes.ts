import { computed, ref } from 'vue'
import { $balance } from '@/common/credits'
import type { PayTypeRow } from '@/common/endpoints/user'
import { showToast } from '@/common/feedback'
import { computeNum, shareOf } from '@/common/numbers'
import { canRequestPayment } from '@/common/platform/payment'
import type { Figure, MiniPayConfig } from '@/common/records'
import { ask } from '@/common/send'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'
import { isOffered, settlerOf } from './payTypes'

const balanceType = 3

export interface PayTypeOptions {
  payAmount: Figure
  /** "O2O": the balance may pay a part of the amount. */
  mode: string
  /** The balance may be chosen. */
  yuepay: boolean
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
  /** None until they have come. */
  const rows = ref<PayTypeRow[]>()
  const isLoading = ref(true)
  /** Unknown, the server decides. */
  const credit = ref<Figure>()
  const open_cross_pay = ref(0)
  let huiWc: MiniPayConfig | '' = ''

  /** The balance pays a part, another pay type the rest. */
  const combinationFalg = ref<0 | 1>(0)

  /** What costs nothing is covered by any balance, and no other service takes a payment of nothing. */
  const isFree = computed(() => Number(options.payAmount) === 0)
  const payList = computed(() => {
    const isBalance = ({ pay_type }: PayTypeRow) => pay_type === balanceType
    const all = rows.value ?? []
    if (isFree.value && all.some(isBalance)) return all.filter(isBalance)
    return all.filter(row => options.yuepay || !isBalance(row))
  })
  /** WeChat and Alipay take payments in the phone app only: whoever has nothing else here needn't ask again. */
  const isLimited = !canRequestPayment()
  const mayAskAgain = computed(() => !isLimited || !rows.value)

  /** 0 not enough, 1 enough for everything, 2 may pay a part. */
  const balance = computed(() => {
    if (isFree.value || credit.value === undefined || Number(credit.value) >= Number(options.payAmount)) return 1
    return Number(credit.value) > 0 && options.mode === 'O2O' && open_cross_pay.value > 0 ? 2 : 0
  })
  const dkPrice = computed(() => balance.value === 2 ? Math.min(shareOf(options.payAmount, open_cross_pay.value), Number(credit.value)) : 0)
  const isCombined = computed(() => balance.value === 2 && combinationFalg.value === 1)
  const amount = computed(() => isCombined.value ? computeNum('subtr', options.payAmount, dkPrice.value) : options.payAmount)

  async function load() {
    isLoading.value = true
    if (isLogin()) {
      const found = await ask('postUs_payList')
      if (found) {
        rows.value = sortRows(found.payType)
        credit.value = found.userInfo?.credit2 ?? undefined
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
  return {
    payType, payList, isLimited, mayAskAgain, isLoading, credit, balance, dkPrice, amount, isCombined, load, choose, confirm,
  }
}

import { computed, watch } from 'vue'
import { $balance, $points } from '@/common/credits'
import { computeNum } from '@/common/numbers'
import type { Figure } from '@/common/records'
import { known } from '@/common/text'
import { useAnswer } from '@/composables/useAnswer'

/** How a guest has paid the shop: it wants to know by which service. */
export function paidBy(pay_type: Figure) {
  const names: Record<string, string | undefined> = {
    1: '支付宝', 2: '微信', 3: `${$balance.name}支付`, 7: '汇旺财微信', 8: '汇旺财支付宝', 9: '栾岫微信', 13: '汇付斗拱支付宝', 14: '汇付斗拱微信', 15: '汇付余额支付宝',
    16: '汇付余额微信',
  }
  return names[pay_type] ?? '未知'
}

export const sumOf = (...figures: (Figure | undefined)[]) =>
  figures.reduce<number>((sum, one) => computeNum('add', sum, one || 0) ?? sum, 0)

/** "￥39.9+100积分"; what is nothing is left out. */
export const amountText = (money?: Figure, points?: Figure) =>
  [Number(money) > 0 && known`￥${money}`, Number(points) > 0 && `${points}${$points.name}`].filter(Boolean).join('+')
    || (known`￥${money}` ?? '--')

/** Where a merchant's takings go. */
export const takingsAccounts: Record<string, string | undefined> = { 1: '支付宝', 2: '微信', 3: '银行卡', 4: '进件账户(ADAPAY)' }

/** The operator's word for the share of a shop's turnover that it gives up; the usual one when he has none or can't be asked. */
export function useRateName(isWanted = () => true) {
  const { data, failed, load } = useAnswer('postOt_showInviteCode')
  watch(isWanted, wanted => wanted && void load(), { immediate: true })
  return computed(() => data.value?.p_name || (data.value || failed.value ? '让利/手续费' : ''))
}

/** "让利", whether the operator's word begins so or not. */
export const givenUp = (name: string) => /^让/.test(name) ? name : `让${name}`

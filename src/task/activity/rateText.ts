import type { ActivityDesign } from '@/common/endpoints/deals'

/**
 * What an activity brings in one credit: "1佣金+订单金额*2%佣金~订单金额*5%佣金". `rates` has the fixed amount, then the lowest
 * and the highest share in per cent.
 */
export function rateText(kind: ActivityDesign['commission_type'], rates: ActivityDesign['commission_rate_money'], credit: string) {
  const [fixed = 0, low = 0, high = 0] = (rates ?? []).map(Number)
  const share = (percent: number) => `订单金额*${percent}%${credit}`
  return [
    [2, 3].includes(Number(kind)) && fixed !== 0 && `${fixed}${credit}`,
    [1, 3].includes(Number(kind)) && (low !== 0 || high !== 0) && (low === high ? share(low) : `${share(low)}~${share(high)}`),
  ].filter(Boolean).join('+')
}

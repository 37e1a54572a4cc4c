/*
 * Puts an envelope's conditions into words; a missing sex counts as -1, a missing range as 'all'.
 */
import type { ReceiveConditions } from '@/common/endpoints/map'

/** Who may open an envelope, in words. Without conditions anybody. */
export const sexes = [{ name: '不限', value: -1 }, { name: '男', value: 1 }, { name: '女', value: 2 }]

/**
 * A number outside `sexes`, such as 0, reads '女'.
 */
export const sexText = (conditions?: ReceiveConditions) => sexes.find(({ value }) => value === (conditions?.sex ?? -1))?.name ?? '女'

export function rangeText(conditions?: ReceiveConditions) {
  const range = conditions?.range.optinon ?? 'all'
  if (range === 'all') return '全国'
  return range === 'distance' ? '1公里' : conditions?.address ?? ''
}

import { reactive } from 'vue'
import type { Credit, PlatformDefaultConfig } from './records'

/** The three credits under the names that the operator gives them. Read a name only where it is shown: it may change. */
export const $points = reactive<Credit>({ name: '积分', icon: '' })
export const $balance = reactive<Credit>({ name: '余额' })
export const $commission = reactive<Credit>({ name: '佣金' })

export function renameCredits({ integral, balance_rename, commission_rename }: PlatformDefaultConfig) {
  if (integral) Object.assign($points, { icon: undefined }, integral)
  if (balance_rename) $balance.name = balance_rename
  if (commission_rename) $commission.name = commission_rename
}

/** The name of the credit that an order of the user's team earns him, by its `credittype`. */
export const earnedIn = (credittype?: string) => (credittype === 'credit3' ? $commission : $points).name

/** The display name of "credit1" (points), "credit2" (balance) or "credit3" (commission). */
export function typeFiltering(kind?: string) {
  const credits: Record<string, Credit> = { credit1: $points, credit2: $balance, credit3: $commission }
  return credits[kind ?? '']?.name ?? ''
}

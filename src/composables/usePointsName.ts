import type { InjectionKey } from 'vue'
import { computed, inject, provide } from 'vue'
import { $points } from '@/common/credits'

const key: InjectionKey<string> = Symbol('pointsName')

/** On a page that sells for another credit than points: all its prices say so behind their plus. */
export const sellFor = (credit: string) => provide(key, credit)

/** What stands behind the plus of a price. */
export function usePointsName() {
  const credit = inject(key, '')
  return computed(() => credit || $points.name)
}

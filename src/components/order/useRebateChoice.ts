import { computed, ref } from 'vue'
import { isPositive } from '@/common/rebate'
import type { Figure } from '@/common/records'

/**
 * In which credit the buyer wants his rebate: 3 commission, 1 points. Until he chooses it is the one that brings something.
 * `brings` gives nothing where he has no choice: then it is 0.
 */
export function useRebateChoice(brings: () => { money?: Figure, points?: Figure } | false | undefined) {
  const chosen = ref<1 | 3>()
  return computed<0 | 1 | 3>({
    get: () => {
      const figures = brings()
      if (!figures) return 0
      return chosen.value ?? (isPositive(figures.points) && !isPositive(figures.money) ? 1 : 3)
    },
    set: credit => chosen.value = credit || undefined,
  })
}

import type { ContributionConfig } from '@/common/endpoints/memberScheme'
import { computeNum } from '@/common/numbers'

/** The contribution value that points will bring. The ratio is cut to two decimals first: 100 points at 1 to 3 are 303.03. */
export function estimate(points: number, { convert_point_proportion, convert_contribution_proportion }: Partial<ContributionConfig> = {}) {
  if (!(points > 0 && Number(convert_contribution_proportion) > 0)) return 0
  const ratio = computeNum('div', convert_point_proportion || 0, convert_contribution_proportion)
  return ratio ? computeNum('div', points, ratio) ?? 0 : 0
}

import { isPositive, rebateText } from '@/common/rebate'
import type { Figure } from '@/common/records'
import type { Query } from '@/common/route'
import { decodeText } from '@/common/text'

/** What a page is opened for: by `id`, or by a scanned code, whose `scene` says "id=15". */
export const idOf = ({ id, scene }: Query) => id || decodeText(scene ?? '').split('=')[1] || ''

/** "返2佣金+30积分"; with a choice the buyer gets only one of them. Empty without a rebate. */
export function rebateTag(money?: Figure, points?: Figure, choice?: Figure) {
  const text = rebateText(money, points, isPositive(choice) ? '/' : '+')
  return text && `返${text}`
}

import type { Figure } from '@/common/records'

/** Nobody, or the operator himself, has no number, 0 or "0". */
export const isSomebody = (uid?: Figure | null) => Boolean(uid) && String(uid) !== '0'

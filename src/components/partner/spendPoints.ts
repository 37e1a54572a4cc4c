import { showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { reasonOf } from '@/common/http'
import { computeNum } from '@/common/numbers'
import { ask } from '@/common/send'
import { store } from '@/common/store'

/** A coupon for one goods, which costs points. */
export interface Coupon {
  /** The partner's word and the goods: "jd 2205". */
  id: string
  price: number
  /** Has the server take the points. */
  exchange: () => Promise<Envelope<unknown> | undefined>
}

// What a coupon has cost is noted outside the page, for whoever leaves and comes back: 'paid' until its link has come, or what
// the user had before an exchange that nobody has answered yet.

const paid = 'paid'
const keyOf = (id: string) => `coupon of ${store.get('userInfo')?.uid}: ${id}` as const

export const hasSpent = (id: string) => store.get(keyOf(id)) === paid

/** The link has come: buying once more costs points once more. */
export const forgetSpent = (id: string) => store.remove(keyOf(id))

/**
 * Spends points on a coupon, once until its link has come, and only while the user is there. 'short': he has too few.
 * Ask for the link first: no points for goods that have none.
 */
export async function spendPoints({ id, price, exchange }: Coupon, inFront: () => Promise<boolean>): Promise<'spent' | 'short' | 'failed'> {
  const key = keyOf(id)
  if (hasSpent(id)) return 'spent'
  // Asked only now: he may have logged in, earned or spent since the page was opened.
  const balance = await ask('postUs_UserCreditTwo', {}, { method: 'GET' })
  if (!balance || !await inFront()) return 'failed'
  const owned = Number(balance.credit1)
  const before = store.get(key)
  // After a lost answer his points tell whether they were taken.
  if (before === undefined || owned > Number(computeNum('subtr', before, price))) {
    store.remove(key)
    if (price > owned) return 'short'
    store.set(key, String(owned))
    const answer = await exchange()
    if (answer?.code !== 200) {
      if (answer) {
        store.remove(key)
        showToast(reasonOf(answer))
      }
      return 'failed'
    }
  }
  store.set(key, paid)
  return 'spent'
}

import { showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { reasonOf } from '@/common/http'
import { ask } from '@/common/send'
import { store } from '@/common/store'
import { spent } from '@/payment/credits'
import { sendOnce } from '@/payment/once'

/** A coupon for one goods, which costs points. */
export interface Coupon {
  /** The partner's word and the goods: "jd 2205". */
  id: string
  price: number
  /** Has the server take the points. */
  exchange: () => Promise<Envelope<unknown> | undefined>
}

// What is paid for is noted outside the page until its link has come, for whoever leaves and comes back.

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
  if (hasSpent(id)) return 'spent'
  let isShort = false
  const { answer, found } = await sendOnce({
    terms: ['coupon', id],
    // Asked only now: he may have logged in, earned or spent since the page was opened.
    trace: { ...spent('credit1', price), note: async () => (await ask('postUs_UserCreditTwo'))?.credit1 },
    isWanted: async (owned) => {
      if (owned === undefined || !await inFront()) return false
      isShort = price > Number(owned)
      return !isShort
    },
    send: exchange,
    records: '/pages/fund/integral',
  })
  if (isShort) return 'short'
  if (answer && answer.code !== 200) showToast(reasonOf(answer))
  if (answer?.code !== 200 && !found) return 'failed'
  store.set(keyOf(id), paid)
  return 'spent'
}

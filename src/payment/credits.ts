import { computeNum } from '@/common/numbers'
import type { Figure } from '@/common/records'
import { ask } from '@/common/send'
import type { Told } from './purchases'

export type CreditKey = 'credit1' | 'credit2' | 'credit3'

/** What the user has of a credit; `undefined` where it can't be known. */
export async function askCredit(credit: CreditKey) {
  const credits = await ask('postUs_UserCreditTwo', {}, { warning: false })
  return credits?.[credit]
}

/** The pages with the records of each credit. */
const records: Record<CreditKey, Told> = {
  credit1: '/pages/fund/integral',
  credit2: '/pages/fund/balance',
  credit3: '/pages/fund/commission',
}

/** Something else that the user has amounts of: how to ask for what is left, and the page that tells. `id`: which, of several. */
export interface Account {
  ask: () => Promise<Figure | undefined>
  records: Told
  id?: Figure
}

export const accountOf = (credit: CreditKey | Account): Account =>
  typeof credit === 'string' ? { ask: () => askCredit(credit), records: records[credit] } : credit

/** Whether a credit has gone down by exactly the amount; `undefined` where that can't be said. */
export async function isSpent(
  credit: CreditKey | Account,
  before: Figure | undefined,
  amount: Figure | undefined,
) {
  const now = await accountOf(credit).ask()
  if (now === undefined || before === undefined || !Number(amount)) return undefined
  const spent = computeNum('subtr', before, now)
  if (spent === 0) return false
  return spent === Number(amount) ? true : undefined
}

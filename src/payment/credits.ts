import type { DataOf, EndpointName } from '@/common/endpoints'
import { showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http } from '@/common/http'
import { computeNum } from '@/common/numbers'
import type { Figure } from '@/common/records'
import { ask, tellResult } from '@/common/send'
import type { Trace } from './once'
import { sendOnce } from './once'
import type { Told } from './purchases'

export type CreditKey = 'credit1' | 'credit2' | 'credit3'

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

const accountOf = (credit: CreditKey | Account): Account => typeof credit === 'string'
  ? { ask: async () => (await ask('postUs_UserCreditTwo', {}, { warning: false }))?.[credit], records: records[credit] }
  : credit

/** The trace of what costs an amount of a credit: that has gone down by exactly so much. */
export function spent(credit: CreditKey | Account, amount: Figure | undefined): Required<Trace<Figure | undefined>> {
  const note = accountOf(credit).ask
  return {
    note,
    look: async (before) => {
      const now = await note()
      if (now === undefined || before === undefined || !Number(amount)) return undefined
      const gone = computeNum('subtr', before, now)
      if (gone === 0) return false
      return gone === Number(amount) ? true : undefined
    },
  }
}

interface Move {
  credit: CreditKey | Account
  amount: Figure
  /** What a success is told as, where the server has no word for it. `false`: the page tells it. */
  done?: string | false
  /** Tells a refusal, in place of the server's reason in a toast. */
  refused?: (answer: Envelope) => unknown
}

/**
 * Sends an amount of a credit away: a transfer, a withdrawal, an exchange. Tells what has become of it, and answers only when the amount
 * has gone: `if (!await moveCredit(…)) return`. `data` is missing where the answer was lost.
 */
export async function moveCredit<Name extends EndpointName>(
  name: Name,
  params: Record<string, unknown>,
  { credit, amount, done = '操作成功', refused = tellResult }: Move,
): Promise<{ data?: DataOf<Name> } | undefined> {
  const { records, id } = accountOf(credit)
  const { answer, found } = await sendOnce({
    // Whoever it was for: who hasn't heard of the first one may try it with another receiver.
    terms: [name, records, id, Number(amount)],
    mayRepeat: true,
    trace: spent(credit, amount),
    isWanted: (held) => {
      // Credits count to the cent; only all that is left of one may have more places.
      const isExact = !/\.\d{3}/.test(String(amount)) || Number(amount) === Number(held)
      if (!isExact) showToast('最多两位小数')
      return isExact
    },
    send: () => $http.request(name, params, { read: false, warning: false }),
    records,
  })
  if (!found && !answer) return undefined
  if (answer && answer.code !== 200) {
    await refused(answer)
    return undefined
  }
  if (done) tellResult(answer ?? { code: 200, msg: '', data: null }, done)
  return answer ? { data: answer.data } : {}
}

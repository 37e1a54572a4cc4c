import { cents, sum } from './numbers'
import type { State } from './state'
import { slice } from './state'
import { timeText } from './wallet'

export interface SchemeEntry {
  type: string
  /** Signed. */
  amount: number
  /** What was left after it. */
  after: number
  created_at: string
}

/** How many hours lie between the entries of a story. */
const pace = 17

/**
 * What a user has of a scheme's own credit, by what came and went: `schemeAccount('vPoints', [['rel_add', 500], ['to_yue', -100]])`,
 * the oldest first. The figures of all pages come from here.
 */
export function schemeAccount(name: string, story: readonly (readonly [type: string, amount: number])[]) {
  const enter = (entries: SchemeEntry[], type: string, amount: number, hoursAgo = 0) =>
    entries.unshift({ type, amount: cents(amount), after: cents((entries.at(0)?.after ?? 0) + amount), created_at: timeText(hoursAgo) })

  const entries = slice(name, () => {
    const rows: SchemeEntry[] = []
    story.forEach(([type, amount], at) => enter(rows, type, amount, (story.length - at) * pace))
    return rows
  })

  return {
    /** The newest first. */
    entries,
    held: (state: State) => entries(state).at(0)?.after ?? 0,
    /** All that ever came in. */
    gained: (state: State) => cents(sum(entries(state).map(({ amount }) => Math.max(0, amount)))),
    move: (state: State, type: string, amount: number) => enter(entries(state), type, amount),
  }
}

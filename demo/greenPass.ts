import { refuse } from './operator'
import type { State } from './state'
import { slice } from './state'

/** The green passes that the demo user holds: what the group zone pays out, and its goods and draws take. */
export const greenPass = slice('greenPass', () => ({ held: 260 }))

/** Refuses when there aren't enough. */
export function spendPasses(state: State, amount: number) {
  if (amount > greenPass(state).held) throw refuse('通行证不足')
  greenPass(state).held -= amount
}

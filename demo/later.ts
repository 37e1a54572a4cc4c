import type { State } from './state'
import { slice } from './state'

interface Change {
  due: number
  run: (agreed: boolean) => void
}

const coming = slice('coming', (): Change[] => [])

/**
 * The other side of a deal (who takes an errand, joins a group, approves an application) acts some seconds from now:
 * `soon(state, 8, (agreed) => { errand.status = agreed ? 2 : 9 })`. The switch `others` says otherwise: 'agree' or 'refuse'
 * at once, 'wait' not before it is changed.
 */
export function soon(state: State, seconds: number, run: Change['run']) {
  coming(state).push({ due: Date.now() + seconds * 1000, run })
}

/** What has become due since the last request. */
export function catchUp(state: State) {
  const { others } = state.switches
  if (others === 'wait' || !state.slices.coming) return
  const isDue = ({ due }: Change) => others !== undefined || due <= Date.now()
  const changes = coming(state).filter(isDue)
  coming(state).splice(0, Infinity, ...coming(state).filter(change => !changes.includes(change)))
  for (const { run } of changes) run(others !== 'refuse')
}

import md5 from 'blueimp-md5'
import { now } from '@/common/clock'
import { hideLoad, showLoad } from '@/common/feedback'
import { currentPath } from '@/common/navigate'
import { store } from '@/common/store'
import { wait } from '@/common/wait'

/**
 * What has become of a write whose answer was lost. The server may still be at it, or hear of it a moment later: what doesn't show
 * yet is no "no". It is looked for while the user waits, and once more before he does the same again, on whatever page that is.
 */

/** Asks the server whether a write shows there by now, and gives what is wanted of it; `undefined`: nobody can say. */
export type Look<Found = boolean> = () => Promise<Found | false | undefined>

/** Milliseconds between the looks after a lost answer. */
const pauses = [1000, 2000, 4000]
/** For what costs nothing: nobody waits long to put something into his cart. */
export const briefly = [1000, 2000]

interface Search {
  pauses?: readonly number[]
  /** Milliseconds until the last answer counts that has come by then. */
  patience?: number
  /** Whether the user sees it; else he may do something else meanwhile. */
  isSeen?: () => boolean
}

export const showSearch = () => showLoad('正在确认结果', false)

/** What this gives tells whether it is still the same user. */
export function sameUser() {
  const { no } = store.get('userInfo') ?? {}
  return () => store.get('userInfo')?.no === no
}

/**
 * Looks until something is found, and gives what the last look has said. Nobody can say once its user has left: another one has
 * nothing to do with it, and a guest would be led to the login.
 */
export async function findOut<Found>(look: Look<Found>, { pauses: all = pauses, patience = 15_000, isSeen = () => true }: Search = {}) {
  let isOver = false
  const end = wait(patience).then(() => void (isOver = true))
  const isStillHe = sameUser()
  let seen: Found | false | undefined
  for (const ms of all) {
    // Each answer takes the mask away.
    if (isSeen()) showSearch()
    if (ms) await wait(ms)
    if (!isStillHe()) break
    seen = await Promise.race([look(), end]) ?? undefined
    if (seen || isOver) break
  }
  if (isSeen()) hideLoad()
  return isStillHe() ? seen : undefined
}

/** One look, for what somebody has refused: it can't be under way any more. */
export const lookOnce = <Found>(look: Look<Found>) => findOut(look, { pauses: [0], patience: 5000 })

/** A write that nobody has answered yet. */
export interface Unsure<Before = unknown> {
  /** A digest of what it was: the same has the same. */
  what: string
  /** Since when it is waited for. */
  at: number
  /** How things stood before it. */
  before: Before
}

/** Milliseconds after which the same is meant as another one. */
const memory = 600_000

export const digestOf = (...terms: unknown[]) => md5(JSON.stringify(terms))

/** A clock may have been set back meanwhile. */
const ageOf = ({ at }: Unsure) => Math.abs(now() - at)
const recent = (kept = memory) => (store.get('unsure') ?? []).filter(one => ageOf(one) < kept)
const others = (what: string) => recent().filter(one => one.what !== what)

const hasCredit = (before: unknown): before is { credit: unknown } => typeof before === 'object' && before !== null && 'credit' in before
const withoutCredit = (one: Unsure) => hasCredit(one.before) ? { ...one, before: { ...one.before, credit: undefined } } : one

/** `before` has a `credit` where it is paid from one: what others have noted of theirs tells nothing from now on. */
export function noteUnsure(what: string, before: unknown) {
  const rest = others(what)
  store.set('unsure', [{ what, at: now(), before }, ...hasCredit(before) ? rest.map(withoutCredit) : rest])
}

export function forgetUnsure(what: string) {
  const rest = others(what)
  if (rest.length) store.set('unsure', rest)
  else store.remove('unsure')
}

/** The newest that fits. */
export const findUnsure = <Before>(fits: (one: Unsure<Before | undefined>) => boolean, kept?: number) =>
  (recent(kept) as Unsure<Before>[]).find(fits)

/**
 * Before something is done that may have been done already: whether the same, which nobody has answered, shows by now. Gives nothing
 * where there is none. `atWork`: milliseconds for which a server may be at it. `page`: from which it is looked for.
 */
export async function lookBack<Before, Found>(
  what: string,
  look: (before: Before) => Promise<Found | false | undefined>,
  { atWork = 15_000, kept }: { atWork?: number, kept?: number } = {},
) {
  const earlier = findUnsure<Before>(one => one.what === what, kept)
  if (!earlier) return undefined
  const page = currentPath()
  const left = atWork - ageOf(earlier)
  const found = await findOut(() => look(earlier.before), { pauses: left > 0 ? [0, left / 3, left * 2 / 3] : [0] })
  if (found) forgetUnsure(what)
  return { ...earlier, found, page }
}

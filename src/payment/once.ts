import md5 from 'blueimp-md5'
import { now } from '@/common/clock'
import type { EndpointName } from '@/common/endpoints'
import { hideLoad, showLoad, showModal, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http, reasonOf } from '@/common/http'
import { currentPath } from '@/common/navigate'
import type { StoreKeys } from '@/common/store'
import { store } from '@/common/store'
import { isLogin, userNo } from '@/common/user'
import { wait } from '@/common/wait'
import type { Told } from './purchases'
import { beginWrite, endWrite, tellUnknown } from './tell'

/**
 * Writes that must not happen twice. Where no answer comes, the server may have done what was asked, or be at it still. So it is looked
 * for there: while the user waits, and once more before he does the same again.
 *
 * `sendOnce` is for what costs something, `sendSeen` for what costs nothing. Both want to know how the write shows: a `Trace`.
 */

/** How a write shows on the server. */
export interface Trace<Before, Found = true> {
  /** How things stand before it. */
  note?: () => Promise<Before>
  /** What has come of it since. `false`: nothing so far; `undefined`: nobody can say. */
  look: (before: Before) => Promise<Found | false | undefined>
}

export interface NewRowOptions<Row, Found> {
  /** The newest entries of the list in which it would stand; nothing where the server doesn't say. */
  rows: () => Promise<readonly Row[] | undefined>
  /** What an entry is known by. */
  id: (row: Row) => unknown
  /** Whether this write can have made it: the same goods, terms and address. */
  fits: (row: Row) => boolean
  /** What is wanted of it; `true` unless told otherwise. */
  take?: (row: Row) => Found
}

/** The trace of a write that adds an entry to a list: one that fits and didn't stand there before. */
export function newRow<Row, Found = true>(
  { rows, id, fits, take = () => true as Found }: NewRowOptions<Row, Found>,
): Required<Trace<string[] | undefined, Found>> {
  return {
    note: async () => (await rows())?.map(row => String(id(row))),
    look: async (before) => {
      const listed = before && await rows()
      const made = listed?.find(row => !before?.includes(String(id(row))) && fits(row))
      return made ? take(made) : listed && false
    },
  }
}

/** Milliseconds before each look, as long as a server may be at it. */
const patiently = [1000, 2000, 4000]
/** Nobody waits long to put something into his cart. */
const briefly = [1000, 2000]
/** One look, for what can't be under way any more. */
export const atOnce = [0]
/** Milliseconds in which the last look is to be answered. */
const patience = 8000

/** What this gives tells whether the same user is still there. */
function sameUser() {
  const user = userNo()
  return () => isLogin() && userNo() === user
}

/**
 * Looks until something is found, and gives what the last look has said. Nobody can say once the user has logged out. Unless it
 * `isSeen`, he does something else meanwhile.
 */
export async function findOut<Found>(look: () => Promise<Found | false | undefined>, { pauses = patiently, isSeen = true } = {}) {
  const isStillHe = sameUser()
  let isOver = false
  const end = wait(pauses.reduce((sum, ms) => sum + ms, patience)).then(() => void (isOver = true))
  let found: Found | false | undefined
  for (const ms of pauses) {
    // Each answer takes the mask away.
    if (isSeen) showLoad('正在确认结果', false)
    if (ms) await wait(ms)
    found = isStillHe() ? await Promise.race([look(), end]) ?? undefined : undefined
    if (found || isOver) break
  }
  if (isSeen) hideLoad()
  return isStillHe() ? found : undefined
}

/** What a write is known by. */
type Terms = readonly unknown[]
const digestOf = (terms: Terms) => md5(JSON.stringify(terms))

/** One that nobody has answered. */
export type Unanswered = StoreKeys['unsure'][number]

/** Milliseconds after which the same is meant as another one. */
const memory = 600_000
/** Milliseconds after which no server is at it any more: what doesn't show then wasn't done. */
const longest = 60_000

/** A clock may have been set back meanwhile. */
const ageOf = ({ at }: Unanswered) => Math.abs(now() - at)
const recent = () => (store.get('unsure') ?? []).filter(one => ageOf(one) < memory)
const without = (what: string) => recent().filter(one => one.what !== what)

/** From now on the same isn't done again before it has been looked for. */
export function remember(terms: Terms, before: unknown) {
  const what = digestOf(terms)
  store.set('unsure', [{ what, at: now(), before }, ...without(what)])
}

export const forget = (terms: Terms) => store.set('unsure', without(digestOf(terms)))

/** The same, where nobody has answered it the last time. */
export const recall = (terms: Terms) => recent().find(({ what }) => what === digestOf(terms))

interface LookBack<Before, Found> {
  look: Trace<Before, Found>['look']
  /** What he does. */
  verb?: string
  /** He may want as much once more, like a gift to somebody else: he is asked whether he does. */
  mayRepeat?: boolean
  /** Another app was at it, not the server: one look, for the user knows more of it than can be found by waiting. */
  isElsewhere?: boolean
}

/**
 * Looks for an earlier write before the same is done again. Gives nothing where it is to be done now; else what has come of the earlier
 * one, or `{}` where the user would rather wait.
 */
export async function lookBack<Before, Found>(
  earlier: Unanswered, { look, verb = '提交', mayRepeat = false, isElsewhere = false }: LookBack<Before, Found>,
): Promise<{ found?: Found } | undefined> {
  const page = currentPath()
  // How late the server hears of what another app has done, nobody knows.
  const isLate = !isElsewhere && ageOf(earlier) > longest
  const found = await findOut(() => look(earlier.before as Before), { pauses: isLate || isElsewhere ? atOnce : [...atOnce, ...patiently] })
  const end = { found: found || undefined }
  const forgetIt = () => store.set('unsure', without(earlier.what))
  if (found) forgetIt()
  // Who has gone on to another page does nothing more on this one.
  if (page !== currentPath() || (found && !mayRepeat)) return end
  const wasNotDone = isLate && found === false
  const isMeant = wasNotDone || await showModal({
    title: '',
    content: found ? `之前的${verb}已经成功，是否再${verb}一次?` : `之前的${verb}还没有结果，再次${verb}可能会重复`,
    confirmText: `再次${verb}`,
    cancelText: `暂不${verb}`,
  })
  if (!isMeant) return end
  forgetIt()
  return undefined
}

/** Whether there is no network, which the user is told. Nothing leaves the phone then, and there is nothing to look for. */
async function isOffline() {
  const isOff = await new Promise<boolean>(resolve => uni.getNetworkType({
    // A browser says it by itself.
    success: ({ networkType }) => resolve(networkType === 'none' || globalThis.navigator?.onLine === false),
    fail: () => resolve(false),
  }))
  if (isOff) showToast('当前无网络')
  return isOff
}

export interface Write<Answer, Before, Found> {
  /** What it is known by. After a lost answer the same terms are looked for before they are sent again; without any they aren't. */
  terms?: Terms
  /** He may want it twice: he is asked whether he does. */
  mayRepeat?: true
  trace: Trace<Before, Found>
  /** The last word before it is sent, by how things stand. */
  isWanted?: (before: Before) => unknown
  send: () => Promise<Envelope<Answer> | undefined>
  /** Where it is found, should nobody be able to say what has become of it. */
  records: Told
}

/** What has become of a write. Without any of these it wasn't done. */
interface Sent<Answer, Found> {
  answer?: Envelope<Answer>
  /** Without an answer: what shows on the server. */
  found?: Found
  /** Nobody can say, and the user has been told so. */
  isUnsure?: true
}

/** Sends what costs something. */
export async function sendOnce<Answer, Before, Found>(
  { terms, mayRepeat, trace, isWanted, send, records }: Write<Answer, Before, Found>,
): Promise<Sent<Answer, Found>> {
  const earlier = terms && recall(terms)
  const end = earlier && await lookBack(earlier, { look: trace.look, mayRepeat })
  if (end) return end
  showLoad()
  const before = await trace.note?.() as Before
  if (isWanted && !await isWanted(before)) {
    hideLoad()
    return {}
  }
  if (await isOffline()) return {}

  showLoad()
  const isStillHe = sameUser()
  beginWrite(records)
  if (terms) remember(terms, before)
  const answer = await send()
  // Who is on his way to the login has done nothing.
  const isLost = !answer && isStillHe()
  // It is waited for from now on.
  if (isLost && terms) remember(terms, before)
  const found = isLost && await findOut(() => trace.look(before)) || undefined
  endWrite()
  if (isLost && !found) {
    // Who has logged out meanwhile isn't told, but still finds it remembered when he is back.
    if (!isStillHe()) return {}
    await tellUnknown(records)
    return { isUnsure: true }
  }
  if (terms) forget(terms)
  return { answer, found }
}

/** What a page says in words of its own: that it is done, and why it isn't. */
interface OwnWords {
  done?: string
  refused?: (answer: Envelope) => string
}

/**
 * `send` for a write that can be seen on the server. Answers whether it is done there: also after a lost answer, and after a refusal,
 * for it may have been done before.
 */
export async function sendSeen<Before = undefined>(
  name: EndpointName,
  params: Record<string, unknown>,
  { note, look }: Trace<Before, unknown>,
  { done, refused = answer => reasonOf(answer) }: OwnWords = {},
) {
  showLoad()
  const before = await note?.() as Before
  if (await isOffline()) return false
  showLoad()
  const isStillHe = sameUser()
  const answer = await $http.request(name, params, { read: false, warning: false })
  if (answer?.code === 200) {
    showToast(done ?? (answer.msg || '操作成功'))
    return true
  }
  if (answer) {
    showToast(refused(answer))
    return Boolean(await look(before))
  }
  const isDone = isStillHe() && Boolean(await findOut(() => look(before), { pauses: briefly }))
  // Who is on his way to the login does it again when he is back.
  if (isStillHe()) showToast(isDone ? done ?? '操作成功' : '暂时无法确认结果，请先查看，以免重复')
  return isDone
}

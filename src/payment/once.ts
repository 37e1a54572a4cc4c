import md5 from 'blueimp-md5'
import { now } from '@/common/clock'
import type { EndpointName } from '@/common/endpoints'
import { hideLoad, showLoad, showModal, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http, reasonOf } from '@/common/http'
import { currentPath } from '@/common/navigate'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'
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
/** Milliseconds after which nobody waits any more for an answer to them. */
const patience = 15_000

/** Looks until something is found, and gives what the last look has said. Unless it `isSeen`, the user does something else meanwhile. */
export async function findOut<Found>(look: () => Promise<Found | false | undefined>, { pauses = patiently, isSeen = true } = {}) {
  let isOver = false
  const end = wait(patience).then(() => void (isOver = true))
  let found: Found | false | undefined
  for (const ms of pauses) {
    // Each answer takes the mask away.
    if (isSeen) showLoad('正在确认结果', false)
    if (ms) await wait(ms)
    // A guest would be led to the login.
    found = isLogin() ? await Promise.race([look(), end]) ?? undefined : undefined
    if (found || isOver) break
  }
  if (isSeen) hideLoad()
  return found
}

/** What a write is known by: all its terms. */
type Terms = readonly unknown[]
const digestOf = (terms: Terms) => md5(JSON.stringify(terms))

/** Milliseconds after which the same is meant as another one. */
const memory = 600_000
/** Milliseconds after which no server is at it any more: what doesn't show then wasn't done. */
const longest = 60_000

/** A clock may have been set back meanwhile. */
const ageOf = ({ at }: { at: number }) => Math.abs(now() - at)
const recent = () => (store.get('unsure') ?? []).filter(one => ageOf(one) < memory)

export function forget(terms: Terms) {
  store.set('unsure', recent().filter(({ what }) => what !== digestOf(terms)))
}

/** From now on the same isn't done again before it has been looked for. */
export function remember(terms: Terms, before: unknown) {
  forget(terms)
  store.set('unsure', [{ what: digestOf(terms), at: now(), before }, ...recent()])
}

/**
 * Before something is done that nobody has answered the last time: looks for that one. Gives nothing where it is to be done now; else
 * what has come of it, or `{}` where the user would rather wait. `mayRepeat`: he may want as much once more, like a gift to somebody else.
 */
export function lookBack<Before, Found>(terms: Terms, look: Trace<Before, Found>['look'], mayRepeat = false) {
  const earlier = recent().find(({ what }) => what === digestOf(terms))
  return earlier && findEarlier(terms, look, mayRepeat, earlier)
}

async function findEarlier<Before, Found>(
  terms: Terms, look: Trace<Before, Found>['look'], mayRepeat: boolean, earlier: { at: number, before: unknown },
): Promise<{ found?: Found } | undefined> {
  const page = currentPath()
  const isLate = ageOf(earlier) > longest
  const found = await findOut(() => look(earlier.before as Before), { pauses: isLate ? atOnce : [...atOnce, ...patiently] })
  if (found) forget(terms)
  // Who has gone on to another page does nothing more on this one.
  if ((found && !mayRepeat) || page !== currentPath()) return { found: found || undefined }
  const isSure = (isLate && found === false) || await showModal({
    title: '',
    content: found ? '之前的提交已经成功，是否再提交一次?' : '之前的提交还没有结果，再次提交可能会重复',
    confirmText: '再次提交',
    cancelText: '暂不提交',
  })
  if (!isSure) return { found: found || undefined }
  forget(terms)
  return undefined
}

/** Nothing leaves the phone then, and there is nothing to look for. */
const isOffline = () => new Promise<boolean>((resolve) => {
  // #ifdef H5
  resolve(globalThis.navigator?.onLine === false)
  // #endif
  // #ifndef H5
  uni.getNetworkType({ success: ({ networkType }) => resolve(networkType === 'none'), fail: () => resolve(false) })
  // #endif
})

export interface Write<Answer, Before, Found> {
  /** For what another tap would do once more: who does the same after a lost answer gets the first one, if that has come. */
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

/**
 * Sends what costs something. Gives the server's answer, or what was `found` of it where that was lost. Neither: it wasn't sent, or the
 * user has been told that nobody knows, or he is on his way to the login.
 */
export async function sendOnce<Answer, Before, Found>(
  { terms, mayRepeat, trace, isWanted, send, records }: Write<Answer, Before, Found>,
): Promise<{ answer?: Envelope<Answer>, found?: Found }> {
  const earlier = terms && await lookBack(terms, trace.look, mayRepeat)
  if (earlier) return earlier
  showLoad()
  const before = await trace.note?.() as Before
  if (isWanted && !await isWanted(before)) return {}
  if (await isOffline()) {
    showToast('当前无网络')
    return {}
  }

  showLoad()
  beginWrite(records)
  if (terms) remember(terms, before)
  const answer = await send()
  // As a guest he is on his way to the login, and nothing was done.
  const isLost = !answer && isLogin()
  // It is waited for from now on.
  if (isLost && terms) remember(terms, before)
  const found = isLost && await findOut(() => trace.look(before)) || undefined
  endWrite()
  if (isLost && !found) await tellUnknown(records)
  else if (terms) forget(terms)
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
  showLoad()
  const answer = await $http.request(name, params, { read: false, warning: false })
  if (answer?.code === 200) {
    const words = done ?? answer.msg
    if (words) showToast(words)
    return true
  }
  // The client has led him to the login. Who has come back from there does it again.
  if (!answer && !isLogin()) return false
  if (answer) showToast(refused(answer))
  const isDone = Boolean(await (answer ? look(before) : findOut(() => look(before), { pauses: briefly })))
  if (!answer) showToast(isDone ? done ?? '操作成功' : '暂时无法确认结果，请先查看，以免重复')
  return isDone
}

import { now } from '@/common/clock'
import type { DataOf, EndpointName } from '@/common/endpoints'
import { showLoad, showModal, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http, reasonOf } from '@/common/http'
import { currentPath, goBack, jumpTo } from '@/common/navigate'
import type { Figure, UserInfo } from '@/common/records'
import type { StoreKeys } from '@/common/store'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'
import type { Account, CreditKey } from './credits'
import { accountOf, isSpent } from './credits'
import type { Told } from './purchases'
import { ordersOf, purchaseOf } from './purchases'
import type { Look, Unsure } from './unsure'
import { briefly, digestOf, findOut, forgetUnsure, lookBack, noteUnsure, sameUser } from './unsure'

export type { Account, CreditKey }

/**
 * Writes that must not happen twice: orders, payments, transfers. When their answer is lost the server is asked how
 * things stand; where it can't say, the user is shown the page that will.
 */

/** What the run of the app before this one was at when it ended. */
let interrupted: Partial<Pick<StoreKeys, 'unsettled' | 'unpaid'>> | undefined
const readInterrupted = () => interrupted ??= { unsettled: store.get('unsettled'), unpaid: store.get('unpaid') }

/** Whose write was noted last. */
let writer: UserInfo['no'] | undefined

/**
 * Notes that such a write is on its way: who ends the app or reloads it now is told at the next start. What this gives tells
 * after a missing answer whether it may have been carried out. Else a login was wanted, and the client is on its way to it; or
 * another user has logged in, and has nothing to do with it.
 */
export function beginWrite(word: Told) {
  readInterrupted()
  store.remove('unpaid')
  store.set('unsettled', word)
  writer = store.get('userInfo')?.no ?? writer
  const isStillHe = sameUser()
  return () => isLogin() && isStillHe()
}

export const endWrite = () => store.remove('unsettled')

const isInFront = (list: string) => currentPath().split('?')[0] === list.split('?')[0]

/** Leads to the list that will tell; one that is in front already is opened anew. */
const openList = (list: string) => jumpTo(list, isInFront(list) ? 'replace' : 'push')

/** Puts the list that will tell in the place of a page that has nothing left to do, or on top of one that stays. False: there is none. */
export function showOrders(word: string, { stays = false, extra = '' as Figure } = {}) {
  const list = ordersOf(word, extra)
  if (list && !stays && purchaseOf(word)?.renews && currentPath(1) === list) goBack()
  else if (list) jumpTo(list, stays ? 'push' : 'replace')
  return Boolean(list)
}

/** What is being paid, and on which page: that isn't taken away meanwhile. */
const inHand = new Map<Promise<unknown>, string>()

export function keepPage<Outcome>(payment: Promise<Outcome>) {
  inHand.set(payment, currentPath())
  return payment.finally(() => inHand.delete(payment))
}

/** Something is being paid on the page in front. */
export const isInUse = () => [...inHand.values()].includes(currentPath())

const isFailureInFront = () => currentPath().startsWith('/hetero/result/index?type=2')

/**
 * Tells the user something that he can look up in the feature's list. `isNews`: a list that is in front doesn't know it yet, nor does
 * a result page that has told a failure.
 */
async function tell(content: string, word: string, isNews = false) {
  const list = ordersOf(word)
  const isThere = isNews && list !== undefined && !isInUse() && (isInFront(list) || isFailureInFront())
  if (isThere) jumpTo(list, 'replace')
  const leads = list !== undefined && !isThere
  const goes = await showModal({
    title: '',
    content,
    confirmText: leads ? '去查看' : '知道了',
    cancelText: '知道了',
    cancel: leads,
    outlasts: true,
  })
  if (leads && goes) openList(list)
}

/** The server may have acted, and doesn't say. */
export const tellUnknown = (word: Told) => tell('暂时无法确认结果，可能已经成功。请先查看记录，以免重复操作。', word)

/**
 * Sends what must not happen twice. Gives the server's answer, or what `look` has found of it where that was lost. Neither: the user
 * has been told that it isn't known, or is on his way to the login. `what` and `before`: for `lookBack`, should he do the same again.
 */
export async function sendOnce<Answer, Found>(
  word: Told,
  send: () => Promise<Answer | undefined>,
  look: Look<Found>,
  { what = '', before }: { what?: string, before?: unknown } = {},
) {
  const mayBeDone = beginWrite(word)
  if (what) noteUnsure(what, before)
  const answer = await send()
  const isLost = !answer && mayBeDone()
  // It is waited for from now on.
  if (isLost && what) noteUnsure(what, before)
  const found = isLost && await findOut(look) || undefined
  endWrite()
  if (!isLost || found) {
    if (what) forgetUnsure(what)
  }
  else if (mayBeDone()) {
    await tellUnknown(word)
  }
  return { answer, found }
}

/** Milliseconds after which no server is at it any more, and what doesn't show wasn't done. */
const longest = 60_000

/** Whether the user does once more what was done, or may have been. `verb`: what he does. Who has left the page meanwhile doesn't. */
export async function isMeantAgain({ found, at, page }: Unsure & { found: unknown, page?: string }, verb = '提交') {
  if (page !== undefined && page !== currentPath()) return false
  if (found === false && now() - at > longest) return true
  const content = found ? `之前的${verb}已经成功，是否再${verb}一次?` : `之前的${verb}还没有结果，再次${verb}可能会重复`
  return showModal({ title: '', content, confirmText: `再次${verb}`, cancelText: `暂不${verb}` })
}

const waitsForPayment = '您的订单已提交，尚未付款'

/** For who has left the page meanwhile. */
async function tellBuyer(content: string, word: Told) {
  // He may have logged out, or another user have logged in.
  if (writer === (store.get('userInfo')?.no ?? store.get('formerUser'))) await tell(content, word, true)
}
export const tellPaid = (word: Told) => tellBuyer('您的订单已支付成功', word)
export const tellUnpaid = (word: Told) => tellBuyer(waitsForPayment, word)

/**
 * At the start of the app: tells who ended it in the middle of such a write, or before he had paid. Every page that pays
 * asks; only the first is answered.
 */
export function tellInterrupted() {
  const { unsettled, unpaid } = readInterrupted()
  interrupted = {}
  if (!unsettled && !unpaid) return
  store.remove('unsettled', 'unpaid')
  if (unsettled) void tell('刚才的操作还没有返回结果，可能已经提交成功。请先查看记录，以免重复操作。', unsettled)
  else if (unpaid) void tell(waitsForPayment, unpaid)
}

/** What a page says in words of its own: that it is done, and why it isn't. */
export interface OwnWords {
  done?: string
  refused?: (answer: Envelope) => string
}

/**
 * `send` for a write that can be seen on the server. Answers whether it is done there: without an answer `isDone` looks for it,
 * and the user reads that all went well. It also looks after a refusal, for it may have been done before; the reason stays.
 * `note`: what `isDone` compares with, asked for before.
 */
export async function sendSeen<Before = undefined>(
  name: EndpointName,
  params: Record<string, unknown>,
  isDone: (before: Before) => Promise<unknown>,
  note?: () => Promise<Before>,
  { done, refused = answer => reasonOf(answer) }: OwnWords = {},
) {
  const what = digestOf(name, params)
  const earlier = await lookBack(what, isDone, { atWork: 7000, kept: 30_000 })
  if (earlier?.found) {
    showToast(done ?? '操作成功')
    return true
  }
  // What is done from here on is another one.
  forgetUnsure(what)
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
  if (answer) {
    showToast(refused(answer))
    return Boolean(await isDone(before))
  }
  noteUnsure(what, before)
  const isSeen = Boolean(await findOut(() => isDone(before), { pauses: briefly }))
  if (isSeen) forgetUnsure(what)
  showToast(isSeen ? done ?? '操作成功' : '暂时无法确认结果，请先查看，以免重复')
  return isSeen
}

/**
 * Sends an amount of a credit away: a transfer, a withdrawal, an exchange. Gives the server's answer, or 'done' when that
 * was lost but the amount has gone. Nothing: the user has been told why.
 */
export async function moveCredit<Name extends EndpointName>(
  name: Name,
  params: Record<string, unknown>,
  { credit, amount }: { credit: CreditKey | Account, amount: Figure },
): Promise<Envelope<DataOf<Name>> | 'done' | undefined> {
  const { ask, records, id } = accountOf(credit)
  const isGone = (before: { credit?: Figure }) => isSpent(credit, before.credit, amount)
  // Whoever it went to: who has been told nothing may try another way.
  const what = digestOf(name, records, id, Number(amount))
  const earlier = await lookBack(what, isGone)
  if (earlier && !await isMeantAgain(earlier)) return earlier.found ? 'done' : undefined

  showLoad()
  const before = { credit: await ask() }
  // Credits count to the cent; only what is left of one may have more places.
  if (/\.\d{3}/.test(String(amount)) && Number(amount) !== Number(before.credit)) {
    showToast('最多两位小数')
    return undefined
  }
  showLoad()
  const { answer, found } = await sendOnce(
    records,
    () => $http.request(name, params, { read: false, warning: false }),
    () => isGone(before),
    { what, before },
  )
  return found ? 'done' : answer
}

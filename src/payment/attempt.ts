import { showLoad, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http, reasonOf } from '@/common/http'
import { beginWrite, tellUnknown } from './outcome'
import type { BeforePayment } from './paidSigns'
import { isPaid } from './paidSigns'
import type { Payment, Standing } from './settings'
import { isSettledByServer, orderOf, wordOf } from './settings'
import type { Unsure } from './unsure'
import { digestOf, findOut, findUnsure, lookOnce, noteUnsure } from './unsure'
import type { PaymentOutcome } from './usePayment'

/** A payment whose money may go: what it is, how things stood before it, and whether it is paid by now. */
export interface Attempt {
  what: string
  before: BeforePayment
  look: () => Promise<Standing>
}

/** What it is known by while nobody has answered it: its sort and price, then its order. */
const sortOf = ({ model, amount }: Payment) => `${digestOf(model, Number(amount))} `
export const nameOf = (payment: Payment) => sortOf(payment) + orderOf(payment)

export const attemptOf = (payment: Payment, before: BeforePayment): Attempt =>
  ({ what: nameOf(payment), before, look: () => isPaid(payment, before) })

/** From now on the same isn't paid again before it has been looked for. `said`: what its pay service has said of it. */
export const keepInMind = ({ what, before }: Attempt, said?: boolean) => noteUnsure(what, { ...before, said })

/** Whether it was for the same. Several orders under one number may have been paid together, or each by itself. */
export const isSame = (payment: Payment, { what, before }: Unsure<BeforePayment | undefined>) => payment.rowId === undefined
  ? what === nameOf(payment)
  : before?.orderNo === orderOf(payment) && String(before.rowId ?? payment.rowId) === String(payment.rowId)

/**
 * An earlier payment that the user may be about to make once more: of the same order, or, where he has ordered anew, of the same
 * sort at the same price. One that is known to have gone through is none, but for an order that the server may still show as unpaid.
 */
export function earlierOf(payment: Payment) {
  const findOwn = (kept?: number) => findUnsure<BeforePayment>(one => isSame(payment, one), kept)
  const own = orderOf(payment) ? findOwn() : undefined
  // Later on it may have something more to be paid for.
  if (own) return own.before.said && !findOwn(60_000) ? undefined : own
  const other = payment.kind === 'later' ? undefined : findUnsure<BeforePayment>(({ what }) => what.startsWith(sortOf(payment)))
  return other?.before.said ? undefined : other
}

/** In place of an answer that didn't come, or said something else. */
export const foundPaid: Envelope = { code: 200, msg: '支付成功', data: true }

/** What a refusal means for the order; one for a wrong password means nothing. */
export function refusalOf(answer: Envelope, isOver = false) {
  if (isOver) return 'over'
  const { errCode } = (answer.data ?? {}) as { errCode?: string }
  return reasonOf(answer) === '密码不正确' || errCode === 'CR200001' ? 'unpaid' : 'refused'
}

/**
 * Answers with what decides the payment, or with its outcome where the user has been told. A browser may send a request again whose
 * connection broke: a refusal, too, can mean that the order is paid. So can a success that doesn't say what of.
 */
export async function sendPayment(
  current: Payment,
  payType: number,
  form: Record<string, unknown>,
  attempt: Attempt,
): Promise<{ answer: Envelope, isOver?: boolean } | PaymentOutcome> {
  showLoad('支付中...')
  const mayBeDone = beginWrite(wordOf(current))
  const answer = await $http.request(current.endpoint, form, { read: false, warning: false })
  const byServer = isSettledByServer(payType)
  /** What may still be under way is waited for. */
  async function findStanding(pauses?: number[]) {
    const standing = await findOut(attempt.look, { pauses })
    if (standing === true) return { answer: foundPaid }
    if (standing === 'over') showToast('订单已关闭')
    else if (mayBeDone()) await tellUnknown(wordOf(current))
    return standing || 'unknown'
  }
  if (!answer) {
    // Only what the server settles itself can have been paid by now.
    if (!mayBeDone() || !byServer) {
      if (mayBeDone()) showToast('支付未完成，请重试')
      return 'unpaid'
    }
    // It is waited for from now on.
    keepInMind(attempt)
    return findStanding()
  }

  const isRefused = answer.code !== 200
  if (!isRefused) return answer.data || answer.data === false || !byServer ? { answer } : findStanding([0, 1000, 2000, 4000])
  // With a wrong password nothing was paid, the time before neither.
  const standing = refusalOf(answer) !== 'unpaid' && mayBeDone() && await lookOnce(attempt.look)
  if (standing === true) return { answer: foundPaid }
  const isOver = standing === 'over'
  if (answer.code === 500 && answer.data) return { answer, isOver }
  showToast(reasonOf(answer, '支付失败'))
  return refusalOf(answer, isOver)
}

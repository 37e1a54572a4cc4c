import type { EndpointName } from '@/common/endpoints'
import type { Envelope } from '@/common/http'
import { reasonOf } from '@/common/http'
import type { Figure } from '@/common/records'
import type { CreditKey } from './credits'
import { settlerOf } from './payTypes'
import type { PurchaseName, Told } from './purchases'

/** The payment result page as it is opened after a payment. */
export interface ResultPage {
  /** Another page that tells it, like the one with what was bought. */
  url?: string
  /** In place of this page, or on top of it for a page that the user comes back to. 'replace' unless told otherwise. */
  open?: 'replace' | 'push'
  /** Milliseconds from the outcome to the page; 800 in place of this page, 500 on top of it, unless told otherwise. */
  delay?: number
  /** The word that leads to the order list; the payment's `model` when the page is replaced, else none. `false`: none. */
  model?: PurchaseName | false
  /** Paid; the payment's own unless told otherwise. */
  amount?: Figure
  points?: Figure
  /** A reward or another figure that the result page shows for some models. */
  extra?: Figure
}

/** Whether it is paid. 'over': it isn't, and nothing is to be paid any more. `undefined`: the server doesn't say. */
export type Standing = boolean | 'over' | undefined

/** How one order is paid. What is left out is as most payments of its kind have it. */
export interface Payment {
  /**
   * 'checkout': of an order that the page has just placed, which the result page takes the place of. 'later': of an order
   * that stands in a list or on a page of its own. 'fee': on a page that stays, where it can be put off without a word.
   */
  kind?: keyof typeof kinds
  /**
   * Asks the server how things stand. Called once the payment has ended, however it did, and when the user comes back from
   * another app that settles it, or may have. Without it the order list opens then.
   */
  refresh?: () => unknown

  /** The feature's pay endpoint. It is posted `params`, `pay_type`, `source` and, when one was typed, `password`. */
  endpoint: EndpointName
  /**
   * The pay endpoint's own fields: the order number and whatever else it wants. A function writes the whole form, for
   * an endpoint that calls the pay type otherwise.
   */
  params: Record<string, unknown> | ((payType: number) => Record<string, unknown>)
  /**
   * The number of the placed order. A function where nothing was ordered before, and each payment is one more: it asks for a number
   * (mini-program types only).
   */
  orderNo: string | undefined | ((payType: number) => Promise<string | undefined>)
  /** Several orders may be paid under one number, each by itself: the id of this one in its list. */
  rowId?: Figure
  /** To pay, in yuan. What isn't known can't be paid. */
  amount: Figure | undefined
  /** The word in the path of the operator's mini program, and on the result page. */
  model: PurchaseName
  /** Points paid beside the money, for the mini program and the result page. */
  points?: Figure
  /** The last field of the mini program's path. */
  extra?: Figure
  /** What the mini program's path has otherwise than the result page. */
  miniProgram?: { amount?: Figure, points?: Figure }

  /** Pays this way without a choice: 3 balance, 4 points, 5 a property fee of zero. All three ask for the password. */
  payType?: 3 | 4 | 5
  /** Off: the picker has no balance row. */
  balance?: boolean
  /**
   * 'O2O': the balance may pay a part of the amount; `is_cross_pay` is posted as well. Without the balance row that
   * was settled before: `is_cross_pay` in `params` stands.
   */
  mode?: 'O2O'
  /** Pay types that the phone's WeChat service settles here, though it is the mini program elsewhere. */
  outsideMiniProgram?: number[]
  /** Points that the picker shows beside the amount. */
  shownPoints?: Figure

  /** Closing the picker asks whether to give up and then shows a failure ('ask'), or just ends the payment ('stay'). */
  closePicker?: 'ask' | 'stay'
  /** The same for the password; like the picker unless told otherwise. */
  closePassword?: 'ask' | 'stay'
  /** A user who won't set a trading password ends on the failure result ('fail') or just stays ('stay'). */
  noPassword?: 'fail' | 'stay'
  /** A payment that the server refuses ends on the failure result ('fail') or just stays ('stay'). */
  refused?: 'fail' | 'stay'
  /** After the hand-over to the mini program: stay, go back after a second, or ask the user to refresh the page. */
  afterMiniProgram?: 'stay' | 'back' | 'remind'

  /** The result page; `false` for none. A function decides by the outcome and may wait for something first. */
  result?: ResultPage | false | ((paid: boolean) => ResultPage | false | Promise<ResultPage | false>)

  /** The toasts after a payment by Alipay or WeChat; `failedText` also where the balance was declined. */
  paidText?: string
  failedText?: string
  /** The toast after a payment by balance or points: a text, or `true` for the server's own. None unless told otherwise. */
  settledText?: string | true

  /**
   * Asks the server whether it is paid, where nobody has said so, or a pay service that may be wrong; 'over': nothing is to be
   * paid any more; `undefined`: it can't say. Without it the line's newest entries tell (`paidSigns`). The balance and the points
   * tell, too.
   */
  settled?: () => Promise<Standing>
  /** The page that lists what was paid, where the result page's word doesn't lead to it. */
  list?: Told
}

/** What most payments of a kind have in common. */
const kinds = {
  checkout: {},
  later: { result: { open: 'push' } },
  fee: { closePicker: 'stay', noPassword: 'stay', settledText: '支付成功', result: { open: 'push', delay: 800 } },
} satisfies Record<string, Partial<Payment>>

export const settingsOf = ({ kind = 'checkout', ...own }: Payment): Payment => ({ ...kinds[kind], ...own, kind })

/** What the end of a payment is made of. */
export type Ending = Pick<Payment, 'amount' | 'model' | 'points' | 'result' | 'refresh' | 'list'>

/** What isn't known is no sum. */
export const isSum = (amount: Figure | null | undefined): amount is Figure =>
  amount !== undefined && amount !== null && amount !== '' && Number(amount) >= 0

export const isInMiniProgram = ({ outsideMiniProgram }: Payment, payType: number) =>
  settlerOf(payType) === 'miniProgram' && !outsideMiniProgram?.includes(payType)
export const isSettledByServer = (payType: number) => settlerOf(payType) === 'server'

/** The number of its order; '' where nothing was ordered before. */
export const orderOf = ({ orderNo }: Payment) => typeof orderNo === 'function' ? '' : String(orderNo)

/** What names the order list: the word on the result page, else the payment's own. */
export function wordOf({ list, result, model }: Ending): Told {
  return list ?? ((typeof result === 'object' && result.model) || model)
}

/** The credit that pays, and how much of it; nothing for a fee of zero. */
export function priceOf(
  { amount, points, params }: Payment,
  payType: number,
): { credit: CreditKey, amount: Figure | undefined } | undefined {
  if (payType === 3) return { credit: 'credit2', amount }
  if (payType !== 4) return undefined
  const { total_points } = typeof params === 'function' ? params(payType) : params
  return { credit: 'credit1', amount: points ?? total_points as Figure | undefined }
}

/** What is toasted at the end of a payment; `answer`: the server's, if there was one. */
export function textOf({ paidText = '支付成功', failedText, settledText }: Payment, payType: number, standing: Standing, answer?: Envelope) {
  if (standing === 'over') return '订单已关闭'
  if (standing === true) {
    if (!isSettledByServer(payType)) return paidText
    return settledText === true ? (answer?.code === 200 && answer.msg) || '支付成功' : settledText
  }
  if (answer && answer.code !== 200) return reasonOf(answer, '支付失败')
  return failedText ?? (isSettledByServer(payType) && answer ? reasonOf(answer, '支付失败') : '支付失败或者取消支付')
}

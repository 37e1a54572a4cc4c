import { onShow, onUnload } from '@dcloudio/uni-app'
import { computed, onMounted, ref, shallowRef } from 'vue'
import type { EndpointName } from '@/common/endpoints'
import { showLoad, showModal, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http, reasonOf } from '@/common/http'
import { currentPath, goBack, jumpTo } from '@/common/navigate'
import type { Credit } from '@/common/outcome'
import { askCredit, beginWrite, endWrite, isSpent, showOrders, tellInterrupted, tellPaid, tellUnknown, tellUnpaid } from '@/common/outcome'
import { AppOpenWx, AppPay, payParam } from '@/common/payment'
import { settlerOf } from '@/common/payTypes'
import type { PurchaseName, Told } from '@/common/purchases'
import { route } from '@/common/route'
import { ask } from '@/common/send'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'
import { wait } from '@/common/wait'
import { useSubmit } from './useSubmit'

/** The payment result page as it is opened after a payment. */
export interface ResultPage {
  /** In place of this page, or on top of it for a page that the user comes back to. 'replace' unless told otherwise. */
  open?: 'replace' | 'push'
  /** Milliseconds from the outcome to the page; 800 in place of this page, 500 on top of it, unless told otherwise. */
  delay?: number
  /** The word that leads to the order list; the payment's `model` when the page is replaced, else none. `false`: none. */
  model?: PurchaseName | false
  /** Paid; the payment's own unless told otherwise. */
  amount?: number | string
  points?: number | string
  /** A reward or another figure that the result page shows for some models. */
  extra?: number | string
}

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
  /** The number of the placed order; where it is made only now, the function that asks for it (mini-program types only). */
  orderNo: string | undefined | ((payType: number) => Promise<string | undefined>)
  /** To pay, in yuan. */
  amount: number | string
  /** The word in the path of the operator's mini program, and on the result page. */
  model: PurchaseName
  /** Points paid beside the money, for the mini program and the result page. */
  points?: number | string
  /** The last field of the mini program's path. */
  extra?: number | string
  /** What the mini program's path has otherwise than the result page. */
  miniProgram?: { amount?: number | string, points?: number | string }

  /** Pays this way without a choice: 3 balance, 4 points, 5 a property fee of zero. All three ask for the password. */
  payType?: 3 | 4 | 5
  /** Off: the picker has no balance row. */
  balance?: boolean
  /**
   * 'O2O': the balance may pay a part of the amount; `is_cross_pay` is posted as well. Without the balance row that
   * was settled before: `is_cross_pay` in `params` stands.
   */
  mode?: 'O2O'
  /** What the picker shows: another amount than is paid, and points beside it. */
  shownAmount?: number | string
  shownPoints?: number | string

  /** Closing the picker asks whether to give up and then shows a failure ('ask'), or just ends the payment ('stay'). */
  closePicker?: 'ask' | 'stay'
  /** The same for the password; like the picker unless told otherwise. */
  closePassword?: 'ask' | 'stay'
  /**
   * A user who won't set a trading password ends on the failure result ('fail') or just stays ('stay'). 'skip': nobody is
   * asked to set one; the server says so.
   */
  noPassword?: 'fail' | 'stay' | 'skip'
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
   * Asks the server whether the order is paid, after an answer that was lost; `undefined`: it can't say. Without it the
   * balance or the points tell. Where they can't, the user is shown the order list.
   */
  settled?: () => Promise<boolean | undefined>
  /** The page that lists what was paid, where the result page's word doesn't lead to it. */
  list?: Told
}

/** What most payments of a kind have in common. */
const kinds = {
  checkout: {},
  later: { result: { open: 'push' } },
  fee: { closePicker: 'stay', noPassword: 'stay', settledText: '支付成功', result: { open: 'push', delay: 800 } },
} satisfies Record<string, Partial<Payment>>

/** `handedOver`: it is paid in another app, which tells us nothing. `failed`: nothing says that it is paid. */
export type PaymentOutcome = 'paid' | 'failed' | 'handedOver' | 'givenUp'

/** What the end of a payment is made of. */
type Ending = Pick<Payment, 'amount' | 'model' | 'points' | 'result' | 'refresh' | 'list'>
type Params = Record<string, unknown>
type Figure = number | string | undefined

export interface PayChoice {
  payType: number
  isCrossPay: 0 | 1
}

const isSettledByServer = (payType: number) => settlerOf(payType) === 'server'

/** What names the order list: the word on the result page, else the payment's own. */
function wordOf({ list, result, model }: Ending): Told {
  return list ?? ((typeof result === 'object' && result.model) || model)
}

/** The credit that pays, and how much of it; nothing for a fee of zero. */
function priceOf({ amount, points, params }: Payment, payType: number): { credit: Credit, amount: Figure } | undefined {
  if (payType === 3) return { credit: 'credit2', amount }
  if (payType !== 4) return undefined
  const { total_points } = typeof params === 'function' ? params(payType) : params
  return { credit: 'credit1', amount: points ?? total_points as Figure }
}

/** What is toasted once the server has answered. */
function textOf({ paidText = '支付成功', failedText, settledText }: Payment, answer: Envelope, payType: number, paid: boolean) {
  if (answer.code !== 200) return reasonOf(answer, '支付失败')
  if (!isSettledByServer(payType)) return paid ? paidText : failedText ?? '支付失败或者取消支付'
  if (!paid) return failedText ?? reasonOf(answer, '支付失败')
  return settledText === true ? answer.msg || '支付成功' : settledText
}

let isAskingSecurity = false

async function askSecurity() {
  isAskingSecurity = true
  const security = await ask('getUs_accountSecurity', {}, { warning: false })
  isAskingSecurity = false
  // Not known: the server will say so when it gets the payment.
  return !security || Boolean(security.trading_password)
}

/** The steps of every payment. `q-pay` draws its sheets. */
export function usePayment() {
  const payment = shallowRef<Payment>()
  /** Grows with each payment: every one has a picker of its own. */
  const round = ref(0)
  const sheet = ref<'payType' | 'password'>()
  let answerSheet: (given?: unknown) => void = () => {}
  onMounted(() => tellInterrupted())

  /** Those who wait for the user to be back. They are told, too, when he has left the page instead. */
  const waiting: ((isBack: boolean) => void)[] = []
  const nextShow = () => new Promise<boolean>(resolve => waiting.push(resolve))
  const tellWaiting = (isBack: boolean) => waiting.splice(0).forEach(go => go(isBack))
  onShow(() => tellWaiting(true))
  // Who leaves gives up, whatever sheet is open.
  onUnload(() => {
    answerSheet()
    tellWaiting(false)
  })

  /** The page that pays. Nothing of it comes up on another one. */
  let page = ''
  const isHere = () => currentPath() === page

  /** Shows a sheet; nothing comes back from one that is given up or pushed aside by a new payment. */
  function askFor<Given>(kind: 'payType' | 'password') {
    sheet.value = kind
    return new Promise<Given | undefined>((resolve) => {
      answerSheet = (given) => {
        sheet.value = undefined
        resolve(given as Given | undefined)
      }
    })
  }

  /**
   * Answers with what decides the payment. Nothing: not paid, or not known, and the user has been told. A browser may send
   * a request again whose connection broke: a refusal, too, can mean that the order is paid.
   */
  const { busy: isSending, submit: send } = useSubmit(async (current: Payment, payType: number, form: Params, before?: Promise<Figure>): Promise<Envelope | undefined> => {
    showLoad('支付中...')
    const answer = await $http.post(current.endpoint, form, { warning: 'network' })
    if (answer && (answer.code === 200 || (answer.code === 500 && answer.data))) return answer
    // Only what the server settles itself can have been paid by now. Without a login the client is on its way to one.
    const canBePaid = isSettledByServer(payType) && isLogin()
    const price = priceOf(current, payType)
    const paid = canBePaid && (current.settled ? await current.settled() : price && await isSpent(price.credit, await before, price.amount, answer ? 0 : 1000))
    if (paid) return { code: 200, msg: '支付成功', data: true }
    if (answer) showToast(reasonOf(answer, '支付失败'))
    else if (paid === undefined) await tellUnknown(wordOf(current))
    else if (canBePaid) showToast('支付未完成，请重试')
    return undefined
  })

  const { busy: isLeaving, submit: showResult } = useSubmit(async (current: Ending, paid: boolean) => {
    current.refresh?.()
    const { result = {}, amount, points = 0 } = current
    const chosen = typeof result === 'function' ? await result(paid) : result
    if (chosen && isHere()) {
      const { open = 'replace', delay = open === 'replace' ? 800 : 500, model = open === 'replace' && current.model, ...figures } = chosen
      await wait(delay)
      if (isHere()) {
        jumpTo(route('/hetero/result/index', { type: paid ? 1 : 2, amount, points, model: model || undefined, ...figures }), open === 'replace' ? 4 : 1)
        return
      }
    }
    if (paid && !isHere()) await tellPaid(wordOf(current))
  })

  /** Answers whether the user has a trading password; who has none is led to the page that sets one. */
  async function requirePassword(known = askSecurity()) {
    // The answer takes it away.
    if (isAskingSecurity) showLoad()
    while (!await known) {
      if (!isHere()) return false
      const goes = await showModal({ title: '', content: '您还未设置支付密码,是否前去设置?', confirmText: '去设置' })
      if (!goes) return false
      const back = nextShow()
      jumpTo('/pages/set/setPwd?type=2')
      if (!await back) return false
      known = askSecurity()
    }
    return true
  }

  /** Another app settles it, and tells us nothing: what has become of it shows when the user is back. */
  function handOver(current: Payment): PaymentOutcome {
    beginWrite(wordOf(current))
    void nextShow().then(async (isBack) => {
      endWrite()
      const { kind, refresh, result, afterMiniProgram } = current
      if (!isBack) {
        if (kind === 'checkout' && afterMiniProgram !== 'back') void tellUnpaid(wordOf(current))
        return
      }
      // What stays where nothing was paid, like a form, stays under the list.
      const unpaid = typeof result === 'function' ? await result(false) : result
      const stays = unpaid === false || unpaid?.open === 'push'
      if (refresh) refresh()
      else if (isHere() && result !== false) showOrders(wordOf(current), { stays })
    })
    return 'handedOver'
  }

  async function openMiniProgram(current: Payment, { payType, isCrossPay }: PayChoice): Promise<PaymentOutcome> {
    const { model, amount, points, extra = isCrossPay, afterMiniProgram, miniProgram } = current
    const orderNo = typeof current.orderNo === 'function' ? await current.orderNo(payType) : current.orderNo
    if (!orderNo) {
      if (current.refused !== 'stay') await showResult(current, false)
      return 'failed'
    }
    if (!isHere()) return 'givenUp'
    const ids = store.get('huiWc') || undefined
    const outcome = handOver(current)
    AppOpenWx({ original_id: ids?.wx_mp_original_id ?? '', path: payParam({ orderNo, model, amount, points, extra, ...miniProgram }) })
    if (afterMiniProgram === 'back') {
      await wait(1000)
      if (isHere()) goBack()
    }
    if (afterMiniProgram === 'remind') await showModal({ content: '如已支付，请刷新页面', cancel: false })
    return outcome
  }

  async function pay(current: Payment, choice: PayChoice, password?: string, before?: Promise<Figure>): Promise<PaymentOutcome> {
    const { params, mode } = current
    const { payType, isCrossPay } = choice
    if (settlerOf(payType) === 'miniProgram') return openMiniProgram(current, choice)

    const form = typeof params === 'function'
      ? params(payType)
      : { ...params, ...mode && { is_cross_pay: isCrossPay }, pay_type: payType, source: '' }
    beginWrite(wordOf(current))
    const answer = await send(current, payType, { ...form, password }, before)
    // No pay service comes up before somebody who has left.
    if (answer?.code === 200 && !isSettledByServer(payType) && !isHere()) {
      endWrite()
      return 'givenUp'
    }
    const paid = answer?.code === 200 && (isSettledByServer(payType) ? Boolean(answer.data) : await AppPay(answer, payType))
    // What is paid in another app may still be lost sight of.
    if (paid === null) return handOver(current)
    endWrite()
    const text = answer && textOf(current, answer, payType, paid)
    if (text) showToast(text)
    if (!answer || (answer.code !== 200 && current.refused === 'stay')) {
      current.refresh?.()
      return 'failed'
    }
    // The pay service may tell the server a moment later than us.
    if (paid && !isSettledByServer(payType)) void nextShow().then(isBack => isBack && current.refresh?.())
    await showResult(current, paid)
    return paid ? 'paid' : 'failed'
  }

  /** Pays an order. Everything about an earlier one is forgotten. */
  async function start(given: Payment): Promise<PaymentOutcome> {
    // While a payment is on its way, or its result page, a tap starts no other one.
    if (isSending.value || isLeaving.value) return 'givenUp'
    answerSheet()
    const { kind = 'checkout' } = given
    const next: Payment = { ...kinds[kind], ...given, kind }
    page = currentPath()
    payment.value = next
    round.value++
    if (!next.orderNo) {
      showToast('下单出现异常')
      return 'givenUp'
    }
    const hasPassword = askSecurity()
    const choice: PayChoice | undefined = next.payType ? { payType: next.payType, isCrossPay: 0 } : await askFor<PayChoice>('payType')
    if (!choice) return 'givenUp'
    // The balance had its say before: a part of it is already in the order.
    if (next.balance === false && typeof next.params === 'object') choice.isCrossPay = Number(next.params.is_cross_pay) === 1 ? 1 : 0
    if (!isSettledByServer(choice.payType)) return pay(next, choice)

    if (next.noPassword !== 'skip' && !await requirePassword(hasPassword)) {
      // Not awaited: the payment ends before its page goes, which would look as if the user had left.
      if (next.noPassword !== 'stay') void showResult(next, false)
      return 'givenUp'
    }
    if (payment.value !== next) return 'givenUp'
    // Known before it is spent: should the answer get lost, the difference tells.
    const spent = next.settled ? undefined : priceOf(next, choice.payType)
    const before = spent && askCredit(spent.credit)
    const password = await askFor<string>('password')
    return password ? pay(next, choice, password, before) : 'givenUp'
  }

  const { submit: close } = useSubmit(async () => {
    const current = payment.value
    if (!current || !sheet.value) return
    const { closePicker = 'ask', closePassword = closePicker } = current
    if ((sheet.value === 'password' ? closePassword : closePicker) === 'ask') {
      if (await showModal({ title: '', content: '是否放弃本次付款?', confirmText: '继续付款', cancelText: '放弃' })) return
      // First of all the payment ends: who leaves with an open sheet is told that his order waits.
      answerSheet()
      await showResult(current, false)
    }
    answerSheet()
  })

  return {
    payment,
    sheet,
    round,
    /** The money is on its way, or the result page. */
    busy: computed(() => isSending.value || isLeaving.value),
    start,
    /**
     * For pages that want a trading password before they place an order. With a payment, who sets none ends on its
     * failure result.
     */
    requirePassword: async (refused?: Ending) => {
      page = currentPath()
      const has = await requirePassword()
      if (!has && refused) await showResult(refused, false)
      return has
    },
    // A second tap may arrive when the next sheet is already asked for.
    choose: (choice: PayChoice) => sheet.value === 'payType' && answerSheet(choice),
    enter: (password: string) => sheet.value === 'password' && answerSheet(password),
    close,
  }
}

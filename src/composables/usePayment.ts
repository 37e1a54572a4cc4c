import { onShow } from '@dcloudio/uni-app'
import { computed, ref, shallowRef } from 'vue'
import type { EndpointName } from '@/common/endpoints'
import { showLoad, showModal, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http } from '@/common/http'
import { currentPath, goBack, jumpTo } from '@/common/navigate'
import { AppOpenWx, AppPay, payParam } from '@/common/payment'
import { route } from '@/common/route'
import { store } from '@/common/store'
import { wait } from '@/common/wait'
import { useSubmit } from './useSubmit'

/** The payment result page as it is opened after a payment. */
export interface ResultPage {
  /** In place of this page, or on top of it for a page that the user comes back to. 'replace' unless told otherwise. */
  open?: 'replace' | 'push'
  /** Milliseconds from the outcome to the page; 800 unless told otherwise. */
  delay?: number
  /** The word that leads to the order list; the payment's `model` when the page is replaced, else none. */
  model?: string
  /** Points paid; the payment's `points` unless told otherwise. */
  points?: number | string
  /** A reward or another figure that the result page shows for some models. */
  extra?: number | string
}

/** How one order is paid. What is left out is as most pages have it. */
export interface Payment {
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
  /** The feature's word in the path of the operator's mini program, and on the result page. */
  model: string
  /** Points paid beside the money, for the mini program and the result page. */
  points?: number | string
  /** The last field of the mini program's path. */
  extra?: number | string

  /** Pays this way without a choice: 3 balance, 4 points, 5 a property fee of zero. All three ask for the password. */
  payType?: 3 | 4 | 5
  /** Off: the picker has no balance row. */
  balance?: boolean
  /** 'O2O': the balance may pay a part of the amount; `is_cross_pay` is posted as well. */
  mode?: 'O2O'
  /** Points that the picker shows beside the amount. */
  shownPoints?: number | string
  /** The pay types that are paid inside the operator's mini program; 7, 14, 16 and 18 unless told otherwise. */
  miniProgramTypes?: number[]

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
  /** The toasts after a payment by Alipay or WeChat. */
  paidText?: string
  failedText?: string
  /** The toast after a payment by balance or points: a text, or `true` for the server's own. None unless told otherwise. */
  settledText?: string | true
}

/** `handedOver`: it is paid in another app, which tells us nothing. That is no failure. */
export type PaymentOutcome = 'paid' | 'failed' | 'handedOver' | 'givenUp'

export interface PayChoice {
  payType: number
  isCrossPay: 0 | 1
}

/** Balance, points and zero fees: the server settles them itself, against the trading password. */
const settledByServer = [3, 4, 5]

const messageOf = ({ msg, data }: Envelope) => msg || (data as { errMsg?: string } | null)?.errMsg || '支付失败'

let isAskingSecurity = false

async function askSecurity() {
  isAskingSecurity = true
  const answer = await $http.get('getUs_accountSecurity', {}, { warning: false })
  isAskingSecurity = false
  // Not known: the server will say so when it gets the payment.
  return answer?.code !== 200 || Boolean(answer.data.trading_password)
}

/** The steps of every payment. `q-pay` draws its sheets. */
export function usePayment() {
  const payment = shallowRef<Payment>()
  /** Grows with each payment: every one has a picker of its own. */
  const round = ref(0)
  const sheet = ref<'payType' | 'password'>()
  let answerSheet: (given?: unknown) => void = () => {}
  let comeBack = () => {}
  onShow(() => comeBack())

  /** Shows a sheet; nothing comes back from one that is given up or pushed aside by a new payment. */
  function ask<Given>(kind: 'payType' | 'password') {
    sheet.value = kind
    return new Promise<Given | undefined>((resolve) => {
      answerSheet = (given) => {
        sheet.value = undefined
        resolve(given as Given | undefined)
      }
    })
  }

  const { busy: isSending, submit: send } = useSubmit((endpoint: EndpointName, form: Record<string, unknown>) => {
    showLoad('支付中...')
    return $http.post(endpoint, form)
  })

  const { busy: isLeaving, submit: showResult } = useSubmit(async (current: Payment, paid: boolean) => {
    const page = currentPath()
    const { result = {}, amount, points = 0 } = current
    const chosen = typeof result === 'function' ? await result(paid) : result
    if (!chosen) return
    const { open = 'replace', delay = 800, model = open === 'replace' ? current.model : undefined, ...figures } = chosen
    await wait(delay)
    // The user may have left meanwhile.
    if (currentPath() !== page) return
    jumpTo(route('/hetero/result/index', { type: paid ? 1 : 2, amount, points, model, ...figures }), open === 'replace' ? 4 : 1)
  })

  /** Answers whether the user has a trading password; who has none is led to the page that sets one. */
  async function requirePassword(known = askSecurity()) {
    // The answer takes it away.
    if (isAskingSecurity) showLoad()
    while (!await known) {
      const goes = await showModal({ title: '', content: '您还未设置支付密码,是否前去设置?', confirmText: '去设置' })
      if (!goes) return false
      const back = new Promise<void>(resolve => comeBack = resolve)
      jumpTo('/pages/set/setPwd?type=2')
      await back
      known = askSecurity()
    }
    return true
  }

  async function openMiniProgram(current: Payment, { payType, isCrossPay }: PayChoice): Promise<PaymentOutcome> {
    const { model, amount, points, extra = isCrossPay, afterMiniProgram } = current
    const orderNo = typeof current.orderNo === 'function' ? await current.orderNo(payType) : current.orderNo
    if (!orderNo) return 'failed'
    const ids = store.get('huiWc') || undefined
    AppOpenWx({ original_id: ids?.wx_mp_original_id ?? '', path: payParam({ orderNo, model, amount, points, extra }) })
    if (afterMiniProgram === 'back') {
      const page = currentPath()
      await wait(1000)
      if (currentPath() === page) goBack()
    }
    if (afterMiniProgram === 'remind') await showModal({ content: '如已支付，请刷新页面', cancel: false })
    return 'handedOver'
  }

  async function pay(current: Payment, choice: PayChoice, password?: string): Promise<PaymentOutcome> {
    const { endpoint, params, mode, miniProgramTypes = [7, 14, 16, 18], paidText = '支付成功', failedText = '支付失败或者取消支付', settledText } = current
    const { payType, isCrossPay } = choice
    if (miniProgramTypes.includes(payType)) return openMiniProgram(current, choice)

    const form = typeof params === 'function'
      ? params(payType)
      : { ...params, ...mode && { is_cross_pay: isCrossPay }, pay_type: payType, source: '' }
    const answer = await send(endpoint, { ...form, password })
    if (!answer) return 'failed'
    if (answer.code !== 200) {
      showToast(messageOf(answer))
      if (current.refused !== 'stay') await showResult(current, false)
      return 'failed'
    }

    const isSettled = settledByServer.includes(payType)
    const paid = isSettled ? Boolean(answer.data) : await AppPay(answer, payType)
    if (paid === null) return 'handedOver'
    if (!isSettled) showToast(paid ? paidText : failedText)
    else if (!paid || settledText) showToast(paid && typeof settledText === 'string' ? settledText : messageOf(answer))
    await showResult(current, paid)
    return paid ? 'paid' : 'failed'
  }

  /** Pays an order. Everything about an earlier one is forgotten. */
  async function start(next: Payment): Promise<PaymentOutcome> {
    // While a payment is on its way, or its result page, a tap starts no other one.
    if (isSending.value || isLeaving.value) return 'givenUp'
    answerSheet()
    payment.value = next
    round.value++
    if (!next.orderNo) {
      showToast('下单出现异常')
      return 'givenUp'
    }
    const hasPassword = askSecurity()
    const choice = next.payType ? { payType: next.payType, isCrossPay: 0 as const } : await ask<PayChoice>('payType')
    if (!choice) return 'givenUp'
    if (!settledByServer.includes(choice.payType)) return pay(next, choice)

    if (!await requirePassword(hasPassword)) {
      if (next.noPassword !== 'stay') await showResult(next, false)
      return 'givenUp'
    }
    if (payment.value !== next) return 'givenUp'
    const password = await ask<string>('password')
    return password ? pay(next, choice, password) : 'givenUp'
  }

  const { submit: close } = useSubmit(async () => {
    const current = payment.value
    if (!current || !sheet.value) return
    const { closePicker = 'ask', closePassword = closePicker } = current
    if ((sheet.value === 'password' ? closePassword : closePicker) === 'ask') {
      if (await showModal({ title: '', content: '是否放弃本次付款?', confirmText: '继续付款', cancelText: '放弃' })) return
      sheet.value = undefined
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
    requirePassword: () => requirePassword(),
    // A second tap may arrive when the next sheet is already asked for.
    choose: (choice: PayChoice) => sheet.value === 'payType' && answerSheet(choice),
    enter: (password: string) => sheet.value === 'password' && answerSheet(password),
    close,
  }
}

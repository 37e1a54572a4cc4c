import { onUnload } from '@dcloudio/uni-app'
import { computed, nextTick, onMounted, ref, shallowRef } from 'vue'
import { showLoad, showModal, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http, reasonOf } from '@/common/http'
import { currentPath, goBack } from '@/common/navigate'
import { answerOf } from '@/common/platform/away'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'
import { wait } from '@/common/wait'
import { useInFront } from '@/composables/useInFront'
import { useSubmit } from '@/composables/useSubmit'
import type { Unanswered } from './once'
import { atOnce, findOut, forget, lookBack, recall, remember, sendOnce } from './once'
import type { BeforePayment } from './paidSigns'
import { isPaid, noteBefore } from './paidSigns'
import { AppOpenWx, AppPay, payParam } from './payServices'
import type { Ending, Payment, Standing } from './settings'
import { isInMiniProgram, isSettledByServer, isSum, orderOf, settingsOf, textOf, wordOf } from './settings'
import { beginWrite, endWrite, renewOrders, showOrders, tellInterrupted, tellPaid, tellUnknown, tellUnpaid } from './tell'
import { useNextShow } from './useNextShow'
import { useResultPage } from './useResultPage'
import { askPassword, useTradingPassword } from './useTradingPassword'

/**
 * What has become of a payment. `unpaid`: it can be tried again. `failed`: likewise, and a result page has told so. `over`: its order
 * is closed. `unsure`: nobody can say yet, and the user has been told, or is led to where it will show.
 */
export type PaymentOutcome = 'paid' | 'unpaid' | 'failed' | 'over' | 'unsure'

export interface PayChoice {
  payType: number
  isCrossPay: 0 | 1
}

/** Milliseconds before each look after a pay service's success: the order is to show it, too, before the user looks there. */
const soon = [0, 1000, 1000, 1000]
/** While the user does something else. */
const quietly = [1000, 2000, 4000, 8000, 16_000]

/** What a payment is known by while nobody can say: its order, or its price where nothing was ordered before. */
const termsOf = (payment: Payment) => [payment.model, orderOf(payment) || Number(payment.amount), payment.rowId]

/** Whether `one` pays what `other` does: the same order, or all under one number, of which `other` pays a single one. */
const isSame = (one: Payment, other?: Payment) =>
  one.model === other?.model && orderOf(one) === orderOf(other) && [undefined, other.rowId].includes(one.rowId)

/** The one that was begun last, on whatever page. */
let newest: Payment | undefined

/** Payments that the operator may still hear of: the user is told then, unless he has begun to pay the same again by that time. */
const awaited = new Set<Payment>()
const stopWaitingFor = (payment: Payment) => awaited.forEach(one => isSame(one, payment) && awaited.delete(one))

const isWrongPassword = (answer: Envelope) =>
  reasonOf(answer) === '密码不正确' || (answer.data as { errCode?: string } | null)?.errCode === 'CR200001'

/**
 * The steps of every payment. `q-pay` draws its sheets.
 *
 * 1. `start` looks whether the same was paid before and nobody has said how that ended (`endOf`). Then the user chooses how to pay.
 * 2. The server takes the money from one of his credits (`payFromCredit`), or the phone's Alipay or WeChat does (`payByService`), or
 *    another app that tells us nothing (`payInMiniProgram`, `followUp`).
 * 3. Who says that it has failed, or says nothing, may be wrong: the server is asked (`isPaid`) before the user is told.
 * 4. `finish` tells him, and opens the result page. What the server doesn't know by then is looked for in the background (`lookOn`).
 */
export function usePayment() {
  /** The newest one. */
  const payment = shallowRef<Payment>()
  /** Grows with each payment: every one has a picker of its own. */
  const round = ref(0)
  const sheet = ref<'payType' | 'password'>()
  let answerSheet: (given?: unknown) => void = () => {}
  // Who leaves gives up, whatever sheet is open.
  onUnload(() => answerSheet())
  // The page comes first: it may lead to its orders, which tell it.
  onMounted(() => void nextTick(tellInterrupted))

  /** Nothing of a payment comes up on another page: it waits until what lies over its own has gone. */
  const inFront = useInFront()
  const nextShow = useNextShow()
  const requirePassword = useTradingPassword()
  const { busy: isEnding, show: showResult } = useResultPage()
  const isLookingBack = ref(false)

  async function start(given: Payment): Promise<PaymentOutcome> {
    // While a payment is on its way, or its result page, a tap starts no other one.
    if (busy.value) return 'unpaid'
    answerSheet()
    const next = settingsOf(given)
    if (!next.orderNo || !isSum(next.amount)) {
      showToast('下单出现异常')
      // One that has no number can't be paid later either.
      return next.orderNo ? 'unpaid' : 'over'
    }
    payment.value = newest = next
    // Several orders under one number are paid together, or each by itself.
    const earlier = recall(termsOf(next)) ?? recall(termsOf({ ...next, rowId: undefined }))
    const end = earlier && await endOf(earlier, next)
    if (end) return end
    stopWaitingFor(next)
    // Its sheets begin to ask for what they show.
    round.value++
    const hasPassword = askPassword()

    const choice: PayChoice | null | undefined = next.payType
      ? { payType: next.payType, isCrossPay: 0 }
      : await askFor<PayChoice>('payType')
    if (!choice) return choice === null ? fail(next) : 'unpaid'
    // The balance has paid its part of the order already, or was declined.
    if (next.balance === false && typeof next.params === 'object') choice.isCrossPay = Number(next.params.is_cross_pay) === 1 ? 1 : 0
    if (!isSettledByServer(choice.payType)) return await pay(next, choice, noteBefore(next, choice.payType)) ?? 'unpaid'

    if (!await requirePassword(hasPassword)) return next.noPassword === 'stay' ? 'unpaid' : fail(next)
    if (!await inFront() || payment.value !== next) return 'unpaid'
    // By what there is now it is seen afterwards whether it has gone.
    const before = noteBefore(next, choice.payType)
    const password = await askFor<string>('password')
    if (password === null) return fail(next)
    return password && await pay(next, choice, before, password) || 'unpaid'
  }

  /** The same may have been paid already, and nobody has said so. Nothing: it is to be paid now. */
  async function endOf(earlier: Unanswered, next: Payment): Promise<PaymentOutcome | undefined> {
    isLookingBack.value = true
    const end = await lookBack(earlier, {
      look: (before: BeforePayment) => isPaid(next, before),
      verb: '支付',
      mayRepeat: !orderOf(next),
      isElsewhere: !isSettledByServer((earlier.before as BeforePayment).payType),
    })
    isLookingBack.value = false
    if (!end?.found) return end && 'unpaid'
    stopWaitingFor(next)
    return finish(next, end.found, end.found === true ? '之前已支付成功，无需重复支付' : '订单已关闭')
  }

  /**
   * Shows a sheet; nothing comes back from one that is left, or pushed aside by a new payment, and `null` where the user
   * has said that he gives up.
   */
  function askFor<Given>(kind: 'payType' | 'password') {
    sheet.value = kind
    return new Promise<Given | null | undefined>((resolve) => {
      answerSheet = (given) => {
        sheet.value = undefined
        resolve(given as Given | null | undefined)
      }
    })
  }

  const { submit: close } = useSubmit(async () => {
    const current = payment.value
    if (!current || !sheet.value) return
    const { closePicker = 'ask', closePassword = closePicker } = current
    const asks = (sheet.value === 'password' ? closePassword : closePicker) === 'ask'
    if (asks && await showModal({ title: '', content: '是否放弃本次付款?', confirmText: '继续付款', cancelText: '放弃' })) return
    answerSheet(asks ? null : undefined)
  })

  const { busy: isPaying, submit: pay } = useSubmit(async (
    current: Payment, choice: PayChoice, before: BeforePayment, password?: string,
  ) => {
    if (isInMiniProgram(current, choice.payType)) return payInMiniProgram(current, choice, before)
    return isSettledByServer(choice.payType) ? payFromCredit(current, choice, before, password) : payByService(current, choice, before)
  })
  /** The money is on its way, or the result page. */
  const busy = computed(() => isPaying.value || isEnding.value || isLookingBack.value)

  function send({ endpoint, params, mode }: Payment, { payType, isCrossPay }: PayChoice, password?: string) {
    showLoad('支付中...')
    const form = typeof params === 'function'
      ? params(payType)
      : { ...params, ...mode && { is_cross_pay: isCrossPay }, pay_type: payType, source: '' }
    return $http.request(endpoint, { ...form, password }, { read: false, warning: false })
  }

  /** The server takes it from the balance or the points. */
  async function payFromCredit(current: Payment, choice: PayChoice, before: BeforePayment, password?: string): Promise<PaymentOutcome> {
    const { answer, found, isUnsure } = await sendOnce({
      terms: termsOf(current),
      trace: { note: () => Promise.resolve(before), look: () => isPaid(current, before) },
      send: async () => {
        const answer = await send(current, choice, password)
        if (answer?.code !== 200 || answer.data || answer.data === false) return answer
        // It doesn't say whether it is paid. The order does, now or in a moment.
        return await isPaid(current, before) === true ? { ...answer, data: true } : undefined
      },
      records: wordOf(current),
    })
    if (answer && answer.code !== 200) return refuse(current, choice.payType, answer, before)
    const standing = answer ? Boolean(answer.data) : found
    if (standing !== undefined) return finish(current, standing, textOf(current, choice.payType, standing, answer))
    current.refresh?.()
    return isUnsure ? 'unsure' : 'unpaid'
  }

  /** The phone's Alipay or WeChat takes the money. */
  async function payByService(current: Payment, choice: PayChoice, before: BeforePayment): Promise<PaymentOutcome> {
    const { payType } = choice
    const answer = await send(current, choice)
    if (!answer) {
      if (isLogin()) showToast('支付未完成，请重试')
      current.refresh?.()
      return 'unpaid'
    }
    if (answer.code !== 200) return refuse(current, payType, answer, before)
    // No pay service opens over another page.
    if (!await inFront()) return 'unpaid'

    const back = nextShow()
    noteLeaving(current, before)
    const said = await answerOf(AppPay(answer, payType))
    if (typeof said !== 'boolean') {
      void followUp(current, before, back)
      return 'unsure'
    }
    // It may report a failure though the money went over.
    const seen = await findOut(() => isPaid(current, before), { pauses: said ? soon : atOnce })
    endWrite()
    if (!said && seen === undefined) {
      remember(termsOf(current), before)
      current.refresh?.()
      await tellUnknown(wordOf(current))
      return 'unsure'
    }
    // As long as the server takes it for unpaid the order can be tapped again: the user is asked then.
    if (said && !seen && orderOf(current)) remember(termsOf(current), before)
    else forget(termsOf(current))
    if (!seen) void lookOn(current, before, said)
    const standing = said || seen
    return finish(current, standing, textOf(current, payType, standing))
  }

  async function payInMiniProgram(
    current: Payment, { isCrossPay, payType }: PayChoice, before: BeforePayment,
  ): Promise<PaymentOutcome> {
    const { model, amount, points, extra = isCrossPay, afterMiniProgram, miniProgram } = current
    const orderNo = typeof current.orderNo === 'function' ? await current.orderNo(payType) : current.orderNo
    if (!orderNo) return current.refused === 'stay' ? 'unpaid' : fail(current)
    if (!await inFront()) return 'unpaid'
    const ids = store.get('huiWc') || undefined
    const page = currentPath()
    const back = nextShow()
    const path = payParam({ orderNo, model, amount, points, extra, ...miniProgram })
    if (!await AppOpenWx({ original_id: ids?.wx_mp_original_id ?? '', path })) return 'unpaid'
    noteLeaving(current, before)
    void followUp(current, before, back)
    if (afterMiniProgram === 'back') {
      await wait(1000)
      if (currentPath() === page) goBack()
    }
    return 'unsure'
  }

  /** Another app may take the place of this one for good: the user is told at the next start, and pays nothing twice. */
  function noteLeaving(current: Payment, before: BeforePayment) {
    beginWrite(wordOf(current))
    remember(termsOf(current), before)
  }

  /** Another app settles it, and tells us nothing: the server is asked when the user is back. */
  async function followUp(current: Payment, before: BeforePayment, back: Promise<boolean>) {
    const isBack = await back
    // However long he was there, it is waited for from now on.
    remember(termsOf(current), before)
    // He was led back to the page before, which asks for itself.
    if (!isBack && current.afterMiniProgram === 'back') return endWrite()
    const standing = await findOut(() => isPaid(current, before), { pauses: atOnce, isSeen: isBack })
    endWrite()
    // By now he pays what he has tapped meanwhile.
    if (payment.value !== current) return lookOn(current, before, true)
    if (standing === true) {
      forget(termsOf(current))
      return void finish(current, true, current.paidText ?? '支付成功')
    }
    void lookOn(current, before, false)
    if (isBack) await showStanding(current)
    else if (standing === false && current.kind === 'checkout') await tellUnpaid(wordOf(current))
  }

  /** Where this page doesn't show how it stands, the orders do. One that stays where nothing was paid, like a form, lies under them. */
  async function showStanding(current: Payment) {
    const { kind, refresh, result, afterMiniProgram } = current
    refresh?.()
    if ((!refresh || kind === 'fee') && await inFront()) {
      const unpaid = typeof result === 'function' ? await result(false) : result
      showOrders(wordOf(current), { stays: unpaid && unpaid.open === 'push' })
    }
    if (afterMiniProgram === 'remind') await showModal({ content: '如已支付，请刷新页面', cancel: false })
  }

  /** The operator may hear of it later: it is looked for in the background. `isTold`: he needs no word of it. */
  async function lookOn(current: Payment, before: BeforePayment, isTold: boolean) {
    awaited.add(current)
    const found = await findOut(async () => awaited.has(current) && isPaid(current, before), { pauses: quietly, isSeen: false })
    if (!awaited.delete(current) || found !== true) return
    forget(termsOf(current))
    current.refresh?.()
    // A list that was opened since has it unpaid. It isn't taken away from who pays something else there.
    if (current.kind === 'checkout' && isSame(current, newest)) renewOrders(wordOf(current))
    // Who pays something else on this page sees it there.
    if (!isTold && isSame(current, payment.value)) await tellPaid(wordOf(current))
  }

  /** The server has refused it. It may have been paid the time before; with a wrong password nobody has to look. */
  async function refuse(current: Payment, payType: number, answer: Envelope, before: BeforePayment): Promise<PaymentOutcome> {
    const standing = !isWrongPassword(answer) && await findOut(() => isPaid(current, before), { pauses: atOnce })
    // Only what has its reason in `data` has a failure page, too.
    const stays = current.refused === 'stay' || answer.code !== 500 || !answer.data
    return finish(current, standing, textOf(current, payType, standing, answer), stays)
  }

  /** Says how it has ended, and shows the result page, unless the user `stays` where nothing was paid. */
  async function finish(current: Payment, standing: Standing, text?: string, stays = false): Promise<PaymentOutcome> {
    if (text) showToast(text)
    if (standing === true) {
      await showResult(current, true)
      return 'paid'
    }
    if (!stays && standing !== 'over') return fail(current)
    current.refresh?.()
    return standing === 'over' ? 'over' : 'unpaid'
  }

  const fail = async (current: Ending): Promise<PaymentOutcome> => await showResult(current, false) ? 'failed' : 'unpaid'

  return {
    payment,
    sheet,
    round,
    busy,
    start,
    /**
     * For pages that want a trading password before they place an order. With a payment, who sets none ends on its
     * failure result.
     */
    requirePassword: async (refused?: Ending) => {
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

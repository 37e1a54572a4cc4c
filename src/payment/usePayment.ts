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
import { atOnce, findOut, forget, lookBack, remember, sendOnce } from './once'
import type { BeforePayment } from './paidSigns'
import { isPaid, noteBefore } from './paidSigns'
import { AppOpenWx, AppPay, payParam } from './payServices'
import type { Ending, Payment, Standing } from './settings'
import { isInMiniProgram, isSettledByServer, isSum, orderOf, settingsOf, textOf, wordOf } from './settings'
import { beginWrite, endWrite, showOrders, tellInterrupted, tellPaid, tellUnknown, tellUnpaid } from './tell'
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

/** What a payment is known by while nobody can say: its order, or its price where nothing was ordered before. */
const termsOf = (payment: Payment) => [payment.model, orderOf(payment) || Number(payment.amount), payment.rowId]

/** The newest one, on whatever page. */
let newest: Payment | undefined

/** Whoever pays the same again has it looked for there. */
const isPaidAgain = (payment: Payment) =>
  newest !== payment && newest?.model === payment.model && orderOf(newest) === orderOf(payment)

const isWrongPassword = (answer: Envelope) =>
  reasonOf(answer) === '密码不正确' || (answer.data as { errCode?: string } | null)?.errCode === 'CR200001'

/**
 * The steps of every payment. `q-pay` draws its sheets.
 *
 * `start` has the user choose how to pay. Then the server takes the money from one of his credits (`payFromCredit`), or the phone's
 * Alipay or WeChat does (`payByService`), or another app that tells us nothing (`payInMiniProgram`, `followUp`). Who says that it has
 * failed, or says nothing, may be wrong: the server is asked before the user is told.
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
    // Its sheets begin to ask for what they show.
    payment.value = newest = next
    round.value++

    const lookFor = (terms: unknown[]) => lookBack(terms, (before: BeforePayment) => isPaid(next, before), orderOf(next) === '')
    // Several orders under one number are paid together, or each by itself.
    const looking = lookFor(termsOf(next)) ?? lookFor(termsOf({ ...next, rowId: undefined }))
    if (looking) {
      isLookingBack.value = true
      const earlier = await looking
      isLookingBack.value = false
      if (earlier?.found) return finish(next, earlier.found, earlier.found === true ? '之前已支付成功，无需重复支付' : '订单已关闭')
      if (earlier) return 'unpaid'
    }

    const hasPassword = askPassword()
    const choice: PayChoice | null | undefined = next.payType
      ? { payType: next.payType, isCrossPay: 0 }
      : await askFor<PayChoice>('payType')
    if (!choice) return choice === null ? fail(next) : 'unpaid'
    // The balance had its say before: a part of it is already in the order.
    if (next.balance === false && typeof next.params === 'object') choice.isCrossPay = Number(next.params.is_cross_pay) === 1 ? 1 : 0
    if (!isSettledByServer(choice.payType)) return await pay(next, choice, noteBefore(next, choice.payType)) ?? 'unpaid'

    if (!await requirePassword(hasPassword)) return next.noPassword === 'stay' ? 'unpaid' : fail(next)
    if (payment.value !== next) return 'unpaid'
    // By what there is now it is seen afterwards whether it has gone.
    const before = noteBefore(next, choice.payType)
    const password = await askFor<string>('password')
    if (password === null) return fail(next)
    return password && await pay(next, choice, before, password) || 'unpaid'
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
    const { answer, found } = await sendOnce({
      terms: termsOf(current),
      trace: { note: () => Promise.resolve(before), look: () => isPaid(current, before) },
      send: async () => {
        const answer = await send(current, choice, password)
        // A success that doesn't say whether it is paid tells as little as none.
        return answer?.code === 200 && answer.data == null ? undefined : answer
      },
      records: wordOf(current),
    })
    if (found) return finish(current, found, textOf(current, choice.payType, found))
    if (answer?.code === 200) return finish(current, Boolean(answer.data), textOf(current, choice.payType, Boolean(answer.data), answer))
    if (answer) return refuse(current, choice.payType, answer, before)
    current.refresh?.()
    return isLogin() ? 'unsure' : 'unpaid'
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
    // None comes up before somebody who has left.
    if (!await inFront()) return 'unpaid'

    const look = () => isPaid(current, before)
    const back = nextShow()
    beginWrite(wordOf(current))
    remember(termsOf(current), before)
    const said = await answerOf(AppPay(answer, payType))
    if (typeof said !== 'boolean') {
      void followUp(current, before, back)
      return 'unsure'
    }
    // It may report a failure though the money went over. After a success the order is to show it, too, before anybody looks there.
    const seen = await findOut(look, { pauses: said ? [0, 1000, 2000] : atOnce })
    endWrite()
    if (seen || !said) forget(termsOf(current))
    // It is waited for from now on, however long he was there.
    else remember(termsOf(current), before)
    if (!said && seen === undefined) {
      current.refresh?.()
      await tellUnknown(wordOf(current))
      return 'unsure'
    }
    if (!said && !seen) void tellLater(current, look)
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
    beginWrite(wordOf(current))
    remember(termsOf(current), before)
    void followUp(current, before, back)
    if (afterMiniProgram === 'back') {
      await wait(1000)
      if (currentPath() === page) goBack()
    }
    return 'unsure'
  }

  /** Another app settles it, and tells us nothing: the server is asked when the user is back. */
  async function followUp(current: Payment, before: BeforePayment, back: Promise<boolean>) {
    const { kind, refresh, result, paidText = '支付成功', afterMiniProgram } = current
    const look = () => isPaid(current, before)
    const isBack = await back
    // It is waited for from now on, however long he was there.
    remember(termsOf(current), before)
    // He was led back to the page before, which asks for itself.
    if (!isBack && afterMiniProgram === 'back') return endWrite()
    const standing = await findOut(look, { pauses: atOnce, isSeen: isBack })
    endWrite()
    // Who pays again by now has it looked for there.
    const isNewest = payment.value === current
    if (isNewest && standing === true) {
      forget(termsOf(current))
      await finish(current, true, paidText)
      return
    }
    if (isNewest && isBack) {
      refresh?.()
      // Where this page doesn't show it, the orders do. One that stays where nothing was paid, like a form, lies under them.
      if ((!refresh || kind === 'fee') && await inFront()) {
        const unpaid = typeof result === 'function' ? await result(false) : result
        showOrders(wordOf(current), { stays: unpaid && unpaid.open === 'push' })
      }
      if (afterMiniProgram === 'remind') await showModal({ content: '如已支付，请刷新页面', cancel: false })
    }
    if (!await tellLater(current, look) && !isBack && !isPaidAgain(current) && kind === 'checkout') await tellUnpaid(wordOf(current))
  }

  /** The operator may hear of it a moment later: it is looked for behind what the user does. Answers whether it is paid. */
  async function tellLater(current: Payment, look: () => Promise<Standing>) {
    if (await findOut(async () => !isPaidAgain(current) && look(), { isSeen: false }) !== true) return false
    forget(termsOf(current))
    current.refresh?.()
    if (payment.value === current) await tellPaid(wordOf(current))
    return true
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

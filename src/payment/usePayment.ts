import { onUnload } from '@dcloudio/uni-app'
import { computed, nextTick, onMounted, ref, shallowRef } from 'vue'
import { showModal, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { currentPath, goBack } from '@/common/navigate'
import { answerOf } from '@/common/platform/away'
import { store } from '@/common/store'
import { wait } from '@/common/wait'
import { useInFront } from '@/composables/useInFront'
import { useSubmit } from '@/composables/useSubmit'
import type { Attempt } from './attempt'
import { attemptOf, earlierOf, foundPaid, isSame, keepInMind, nameOf, refusalOf, sendPayment } from './attempt'
import { beginWrite, endWrite, isInUse, isMeantAgain, keepPage, showOrders, tellInterrupted, tellPaid, tellUnknown, tellUnpaid } from './outcome'
import type { BeforePayment } from './paidSigns'
import { isPaid, watchPayment } from './paidSigns'
import { AppOpenWx, AppPay, payParam } from './payServices'
import { ordersOf } from './purchases'
import type { Ending, Payment, Standing } from './settings'
import { isInMiniProgram, isSettledByServer, isSum, orderOf, settingsOf, textOf, wordOf } from './settings'
import type { Unsure } from './unsure'
import { findOut, forgetUnsure, lookBack, lookOnce, showSearch } from './unsure'
import { useNextShow } from './useNextShow'
import { useResultPage } from './useResultPage'
import { askPassword, useTradingPassword } from './useTradingPassword'

/**
 * `unpaid`: it can be tried again. `failed`: likewise, and a result page has told so. `refused`: the server has refused it, and
 * nobody can say whether the order still waits. `over`: it doesn't. `unknown`: nobody can say whether it is paid, which the user has
 * been told. `handedOver`: it is paid in another app, which tells us nothing.
 */
export type PaymentOutcome = 'paid' | 'unpaid' | 'failed' | 'refused' | 'over' | 'unknown' | 'handedOver'

export interface PayChoice {
  payType: number
  isCrossPay: 0 | 1
}

/** What may have been paid elsewhere, and the server hears of any moment: it is asked behind what the user does. */
interface Asking {
  what: string
  /** Whether it is paid. */
  end: Promise<boolean>
  /** The user waits for it by now. */
  isSeen?: true
}

/** The page in front is the one that tells what has become of it. */
const isListed = (current: Payment) => ordersOf(wordOf(current))?.split('?')[0] === currentPath().split('?')[0]

/** The steps of every payment. `q-pay` draws its sheets. */
export function usePayment() {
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

  /** Takes away the sheet in which the user is about to pay the same again. Answers whether there was one. */
  function callOff({ what }: Attempt) {
    if (!sheet.value || !payment.value || nameOf(payment.value) !== what) return false
    answerSheet()
    return true
  }

  const fail = async (current: Ending): Promise<PaymentOutcome> => await showResult(current, false) ? 'failed' : 'unpaid'

  /** How it has ended, by the word of the server or of a pay service. */
  async function conclude(current: Payment, payType: number, answer: Envelope, standing: Standing): Promise<PaymentOutcome> {
    const isPaid = standing === true
    const text = textOf(current, answer, payType, isPaid)
    if (text) showToast(text)
    if (isPaid) {
      await showResult(current, true)
      return 'paid'
    }
    if (answer.code !== 200 && current.refused === 'stay') {
      current.refresh?.()
      return refusalOf(answer, standing === 'over')
    }
    const outcome = await fail(current)
    return standing === 'over' ? 'over' : outcome
  }

  let asking: Asking | undefined

  /** Answers whether it is paid after all. `first`: a look that is under way. */
  function askOn({ what, look }: Attempt, first?: Promise<Standing>) {
    const isSeen = () => asking === mine && mine.isSeen === true
    const end = Promise.resolve(first).then(async standing => standing === true || await findOut(look, { isSeen }) === true)
    const mine: Asking = { what, end }
    asking = mine
    void end.then(() => {
      if (asking === mine) asking = undefined
    })
    return end
  }

  /**
   * Another app settles it, and tells us nothing: what has become of it is asked for when the user is back. `told`: it has a word for
   * us after all, however late.
   */
  function handOver(current: Payment, attempt: Attempt, back: Promise<boolean>, told?: Promise<unknown>): PaymentOutcome {
    beginWrite(wordOf(current))
    const { kind, refresh, result, paidText = '支付成功', afterMiniProgram } = current
    const page = currentPath()
    let isKnown = false
    async function tellResult() {
      if (isKnown) return
      isKnown = true
      keepInMind(attempt, true)
      if (isListed(current) && currentPath() !== page) {
        // The list that was opened meanwhile has it unpaid.
        refresh?.()
        await tellPaid(wordOf(current))
        return
      }
      showToast(paidText)
      callOff(attempt)
      // Under a sheet that is still open lies another payment.
      if (sheet.value) refresh?.()
      else await showResult(current, true)
    }
    void told?.then(paid => paid && tellResult())
    void back.then(async (isBack) => {
      if (!isBack && afterMiniProgram === 'back') {
        endWrite()
        return
      }
      keepInMind(attempt)
      const first = attempt.look()
      const comes = askOn(attempt, first)
      if (await Promise.race([first, wait(4000)]) === true) {
        await tellResult()
        endWrite()
        return
      }
      endWrite()
      if (isBack) {
        refresh?.()
        // What stays where nothing was paid, like a form, stays under the list.
        const unpaid = typeof result === 'function' ? await result(false) : result
        const stays = unpaid === false || unpaid?.open === 'push'
        const isSeen = refresh && (kind !== 'fee' || isListed(current))
        if (!isSeen && result !== false && await inFront()) showOrders(wordOf(current), { stays })
        if (afterMiniProgram === 'remind') await showModal({ content: '如已支付，请刷新页面', cancel: false })
      }
      if (await comes) await tellResult()
      else if (!isBack && kind === 'checkout' && !isKnown) void tellUnpaid(wordOf(current))
    })
    return 'handedOver'
  }

  async function payInMiniProgram(current: Payment, { isCrossPay, payType }: PayChoice, attempt: Attempt): Promise<PaymentOutcome> {
    const { model, amount, points, extra = isCrossPay, afterMiniProgram, miniProgram } = current
    const orderNo = typeof current.orderNo === 'function' ? await current.orderNo(payType) : current.orderNo
    if (!orderNo) return current.refused === 'stay' ? 'unpaid' : fail(current)
    if (!await inFront()) return 'unpaid'
    const ids = store.get('huiWc') || undefined
    const page = currentPath()
    const back = nextShow()
    const path = payParam({ orderNo, model, amount, points, extra, ...miniProgram })
    if (!await AppOpenWx({ original_id: ids?.wx_mp_original_id ?? '', path })) return 'unpaid'
    keepInMind(attempt)
    const outcome = handOver(current, attempt, back)
    if (afterMiniProgram === 'back') {
      await wait(1000)
      if (currentPath() === page) goBack()
    }
    return outcome
  }

  /** The server may hear of a payment a moment later than we do. Who has looked at his orders by then has seen it unpaid. */
  async function putRight(current: Payment, attempt: Attempt, page: string) {
    if (await attempt.look() === true || !await askOn(attempt)) return
    current.refresh?.()
    if (isListed(current) && currentPath() !== page && !isInUse()) showOrders(wordOf(current))
  }

  /** The phone's Alipay or WeChat takes the money. */
  async function payByService(current: Payment, payType: number, answer: Envelope, attempt: Attempt): Promise<PaymentOutcome> {
    // None comes up before somebody who has left.
    if (!await inFront()) return 'unpaid'
    const page = currentPath()
    const back = nextShow()
    keepInMind(attempt)
    const service = AppPay(answer, payType)
    const said = await answerOf(service)
    if (typeof said !== 'boolean') return handOver(current, attempt, back, service)
    keepInMind(attempt, said)
    // It may report a failure though the money went over.
    const standing = said || await lookOnce(attempt.look)
    if (standing === undefined) {
      current.refresh?.()
      await tellUnknown(wordOf(current))
      return 'unknown'
    }
    if (standing === true) {
      void nextShow().then(isBack => isBack && current.refresh?.())
      if (said) void putRight(current, attempt, page)
    }
    else {
      void askOn(attempt).then((comes) => {
        // Unless he pays something else by then.
        if (!comes || !(callOff(attempt) || payment.value === current)) return
        current.refresh?.()
        void tellPaid(wordOf(current))
      })
      if (!await inFront()) return 'unpaid'
    }
    return conclude(current, payType, answer, standing)
  }

  async function settle(
    current: Payment, { payType, isCrossPay }: PayChoice, attempt: Attempt, password?: string,
  ): Promise<PaymentOutcome> {
    const { params, mode } = current
    const form = typeof params === 'function'
      ? params(payType)
      : { ...params, ...mode && { is_cross_pay: isCrossPay }, pay_type: payType, source: '' }
    const byServer = isSettledByServer(payType)
    if (byServer) keepInMind(attempt)
    const sent = await sendPayment(current, payType, { ...form, password }, attempt)
    if (byServer && sent !== 'unknown') forgetUnsure(attempt.what)
    if (typeof sent === 'string') {
      current.refresh?.()
      return sent
    }
    const { answer, isOver } = sent
    if (!byServer && answer.code === 200 && answer !== foundPaid) return payByService(current, payType, answer, attempt)
    return conclude(current, payType, answer, (answer.code === 200 && Boolean(answer.data)) || (isOver && 'over'))
  }

  const { busy: isPaying, submit: pay } = useSubmit(async (
    current: Payment, choice: PayChoice, before: BeforePayment, password?: string,
  ) => {
    const attempt = attemptOf(current, before)
    if (isInMiniProgram(current, choice.payType)) return payInMiniProgram(current, choice, attempt)
    const outcome = await settle(current, choice, attempt, password)
    // Not before the result page is there: a reload would bring the form again, and not a word of what it has paid.
    if (outcome !== 'handedOver') endWrite()
    return outcome
  })

  const isLookingBack = ref(false)
  const busy = computed(() => isPaying.value || isEnding.value || isLookingBack.value)

  /**
   * What has become of an earlier payment, which nobody has told: the user pays again what he may have paid. Nothing: it is to be
   * paid.
   */
  async function lookAtEarlier(next: Payment, earlier: Unsure<BeforePayment>): Promise<PaymentOutcome | undefined> {
    const { what, before: { payType, said } } = earlier
    const isOwn = isSame(next, earlier)
    if (asking?.what === what && said === undefined) {
      asking.isSeen = true
      showSearch()
      // Its result comes up by itself; another order still waits.
      if (await asking.end) return isOwn ? 'paid' : 'unpaid'
    }
    const byServer = isSettledByServer(payType)
    // What was refused can't be under way.
    const atWork = byServer ? undefined : said === undefined ? 7000 : 0
    const found = said || (await lookBack(what, (before: BeforePayment) => isPaid(next, before), { atWork }))?.found
    // An order is paid once. Where nothing was ordered, or he has ordered anew, it may be meant as one more.
    const isOrder = isOwn && orderOf(next) !== ''
    const isOpen = found !== 'over' && (found || (byServer && !isOrder))
    if (isOpen && (isOrder || !(await inFront() && await isMeantAgain({ ...earlier, found }, '支付')))) {
      if (!found || !isOwn) {
        next.refresh?.()
        return 'unpaid'
      }
      showToast('之前已支付成功，无需重复支付')
      await showResult(next, true)
      return 'paid'
    }
    if (!found && !byServer && said === undefined) showToast('如已支付，请勿重复支付')
    return undefined
  }

  /** Pays an order. Everything about an earlier one is forgotten. */
  async function start(given: Payment): Promise<PaymentOutcome> {
    // While a payment is on its way, or its result page, a tap starts no other one.
    if (busy.value) return 'unpaid'
    answerSheet()
    const next = settingsOf(given)
    if (!next.orderNo || !isSum(next.amount)) {
      showToast('下单出现异常')
      return 'unpaid'
    }
    const earlier = earlierOf(next)
    if (earlier) {
      isLookingBack.value = true
      const outcome = await lookAtEarlier(next, earlier).finally(() => isLookingBack.value = false)
      if (outcome) return outcome
      if (!await inFront()) return 'unpaid'
    }
    // Its sheets begin to ask for what they show.
    payment.value = next
    round.value++
    const hasPassword = askPassword()
    const watch = watchPayment(next)
    const choice: PayChoice | null | undefined = next.payType
      ? { payType: next.payType, isCrossPay: 0 }
      : await askFor<PayChoice>('payType')
    if (!choice) return choice === null ? fail(next) : 'unpaid'
    // The balance had its say before: a part of it is already in the order.
    if (next.balance === false && typeof next.params === 'object') choice.isCrossPay = Number(next.params.is_cross_pay) === 1 ? 1 : 0
    if (!isSettledByServer(choice.payType)) return await pay(next, choice, watch(choice.payType)) ?? 'unpaid'

    if (!await requirePassword(hasPassword)) return next.noPassword === 'stay' ? 'unpaid' : fail(next)
    if (payment.value !== next) return 'unpaid'
    // Before it is spent: should the answer get lost, the difference tells.
    const before = watch(choice.payType)
    const password = await askFor<string>('password')
    if (password === null) return fail(next)
    return password && await pay(next, choice, before, password) || 'unpaid'
  }

  const { submit: close } = useSubmit(async () => {
    const current = payment.value
    if (!current || !sheet.value) return
    const { closePicker = 'ask', closePassword = closePicker } = current
    const asks = (sheet.value === 'password' ? closePassword : closePicker) === 'ask'
    if (asks && await showModal({ title: '', content: '是否放弃本次付款?', confirmText: '继续付款', cancelText: '放弃' })) return
    answerSheet(asks ? null : undefined)
  })

  return {
    payment,
    sheet,
    round,
    /** The money is on its way, or the result page. */
    busy,
    start: (given: Payment) => keepPage(start(given)),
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

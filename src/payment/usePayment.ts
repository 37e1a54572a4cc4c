import { onShow, onUnload } from '@dcloudio/uni-app'
import { computed, nextTick, onMounted, ref, shallowRef } from 'vue'
import { requestOf } from '@/common/endpoints'
import { showLoad, showModal, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http, reasonOf } from '@/common/http'
import { currentPath, goBack, jumpTo } from '@/common/navigate'
import { answerOf } from '@/common/platform/away'
import { noteOrdered } from '@/common/platform/reopened'
import { route } from '@/common/route'
import { ask } from '@/common/send'
import { store } from '@/common/store'
import { wait } from '@/common/wait'
import { useInFront } from '@/composables/useInFront'
import { useSubmit } from '@/composables/useSubmit'
import { beginWrite, endWrite, isMeantAgain, showOrders, tellInterrupted, tellPaid, tellUnknown, tellUnpaid } from './outcome'
import type { BeforePayment } from './paidSigns'
import { isPaid, watchPayment } from './paidSigns'
import { AppOpenWx, AppPay, payParam } from './payServices'
import { ordersOf } from './purchases'
import type { Ending, Payment, Standing } from './settings'
import { isInMiniProgram, isSettledByServer, isSum, orderOf, settingsOf, textOf, wordOf } from './settings'
import { digestOf, findOut, forgetUnsure, lookBack, lookOnce, noteUnsure, showSearch, unsureOf } from './unsure'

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

/** A payment whose money may go: what it is, how things stood before it, and whether it is paid by now. */
interface Attempt {
  what: string
  before: BeforePayment
  look: () => Promise<Standing>
}

/** What may have been paid elsewhere, and the server hears of any moment: it is asked behind what the user does. */
interface Asking {
  what: string
  /** Whether it is paid. */
  end: Promise<boolean>
  /** The user waits for it by now. */
  isSeen?: true
}

/** Of the same sort, and at the same price: who begins anew pays for a new order. */
const nameOf = ({ model, endpoint, amount }: Payment) => digestOf(model, requestOf(endpoint).path, Number(amount))

/** From now on the same isn't paid again before it has been looked for. `said`: what its pay service has said of it. */
const keepInMind = ({ what, before }: Attempt, said?: boolean) => noteUnsure(what, { ...before, said })

/** In place of an answer that didn't come, or said something else. */
const foundPaid: Envelope = { code: 200, msg: '支付成功', data: true }

/** What a refusal means for the order; one for a wrong password means nothing. */
function refusalOf(answer: Envelope, isOver = false) {
  if (isOver) return 'over'
  const { errCode } = (answer.data ?? {}) as { errCode?: string }
  return reasonOf(answer) === '密码不正确' || errCode === 'CR200001' ? 'unpaid' : 'refused'
}

/** The page in front is the one that tells what has become of it. */
const isListed = (current: Payment) => ordersOf(wordOf(current))?.split('?')[0] === currentPath().split('?')[0]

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
  let newest: Payment | undefined
  // The page comes first: it may lead to its orders, which tell it.
  onMounted(() => void nextTick(tellInterrupted))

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

  /** Nothing of a payment comes up on another page: it waits until what lies over its own has gone. */
  const inFront = useInFront()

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

  /**
   * Answers with what decides the payment, or with its outcome where the user has been told. A browser may send a request
   * again whose connection broke: a refusal, too, can mean that the order is paid. So can a success that doesn't say what of.
   */
  async function send(
    current: Payment,
    payType: number,
    form: Record<string, unknown>,
    attempt: Attempt,
  ): Promise<{ answer: Envelope, isOver?: boolean } | PaymentOutcome> {
    showLoad('支付中...')
    const mayBeDone = beginWrite(wordOf(current))
    const answer = await $http.request(current.endpoint, form, { read: false, warning: false })
    const isRefused = answer !== undefined && answer.code !== 200
    const byServer = isSettledByServer(payType)
    if (byServer && !answer) keepInMind(attempt)
    if (answer && !isRefused && (answer.data || answer.data === false || !byServer)) return { answer }

    // Without an answer only what the server settles itself can have been paid by now.
    const mayBePaid = mayBeDone() && (isRefused || byServer)
    const standing = mayBePaid && await (answer ? lookOnce(attempt.look) : findOut(attempt.look))
    if (standing === true) return { answer: foundPaid }
    const isOver = standing === 'over'
    if (!isRefused && (answer ? standing === undefined : mayBePaid && !isOver)) {
      await tellUnknown(wordOf(current))
      return 'unknown'
    }
    if (answer && (!isRefused || (answer.code === 500 && answer.data))) return { answer, isOver }
    if (answer) showToast(reasonOf(answer, '支付失败'))
    else if (mayBeDone()) showToast(isOver ? '订单已关闭' : '支付未完成，请重试')
    return answer ? refusalOf(answer, isOver) : isOver ? 'over' : 'unpaid'
  }

  /** Answers whether there is a result page now. */
  const { busy: isLeaving, submit: showResult } = useSubmit(async (current: Ending, paid: boolean) => {
    current.refresh?.()
    const { result = {}, amount, points = 0 } = current
    const chosen = typeof result === 'function' ? await result(paid) : result
    if (chosen && await inFront()) {
      const { open = 'replace', delay = open === 'replace'
        ? 800
        : 500, model = open === 'replace' && current.model, url, ...figures } = chosen
      await wait(delay)
      if (await inFront()) {
        // Under the result lies a form for the next order.
        if (paid) noteOrdered(false)
        const told = url ?? route('/hetero/result/index', { type: paid ? 1 : 2, amount, points, model: model || undefined, ...figures })
        // Its file may still have to come.
        await Promise.race([new Promise<void>(resolve => jumpTo(told, open, resolve)), wait(5000)])
        return true
      }
    }
    if (paid && !await inFront()) await tellPaid(wordOf(current))
    return false
  })

  const fail = async (current: Ending): Promise<PaymentOutcome> => await showResult(current, false) ? 'failed' : 'unpaid'

  /** Answers whether the user has a trading password; who has none is led to the page that sets one. */
  async function requirePassword(known = askSecurity()) {
    // The answer takes it away.
    if (isAskingSecurity) showLoad()
    while (!await known) {
      if (!await inFront()) return false
      const goes = await showModal({ title: '', content: '您还未设置支付密码,是否前去设置?', confirmText: '去设置' })
      if (!goes) return false
      const back = nextShow()
      jumpTo('/pages/set/setPwd?type=2')
      if (!await back) return false
      known = askSecurity()
    }
    return true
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
      // Under a sheet that is open by now lies another payment.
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

  async function openMiniProgram(current: Payment, { isCrossPay, payType }: PayChoice, attempt: Attempt): Promise<PaymentOutcome> {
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

  async function settle(
    current: Payment, { payType, isCrossPay }: PayChoice, attempt: Attempt, password?: string,
  ): Promise<PaymentOutcome> {
    const { params, mode } = current
    const form = typeof params === 'function'
      ? params(payType)
      : { ...params, ...mode && { is_cross_pay: isCrossPay }, pay_type: payType, source: '' }
    const byServer = isSettledByServer(payType)
    if (byServer) keepInMind(attempt)
    const sent = await send(current, payType, { ...form, password }, attempt)
    if (byServer && sent !== 'unknown') forgetUnsure(attempt.what)
    if (typeof sent === 'string') {
      current.refresh?.()
      return sent
    }
    const { answer, isOver } = sent
    const byService = answer.code === 200 && answer !== foundPaid && !byServer
    // No pay service comes up before somebody who has left.
    if (byService && !await inFront()) return 'unpaid'
    const back = nextShow()
    if (byService) keepInMind(attempt)
    const service = byService ? AppPay(answer, payType) : undefined
    const told = service ? await answerOf(service) : answer.code === 200 && Boolean(answer.data)
    if (typeof told !== 'boolean') return handOver(current, attempt, back, service)
    if (byService) keepInMind(attempt, told)
    // A service may report a failure though the money went over.
    const paid = told || (byService && await lookOnce(attempt.look))
    if (paid === undefined) {
      current.refresh?.()
      await tellUnknown(wordOf(current))
      return 'unknown'
    }
    const isPaid = paid === true
    if (byService && !isPaid) {
      // The server may hear otherwise, unless the user pays something else by then.
      void askOn(attempt).then((comes) => {
        if (comes && newest === current) void tellPaid(wordOf(current))
      })
      if (!await inFront()) return 'unpaid'
    }
    const text = textOf(current, answer, payType, isPaid)
    if (text) showToast(text)
    if (answer.code !== 200 && current.refused === 'stay') {
      current.refresh?.()
      return refusalOf(answer, isOver)
    }
    // The pay service may tell the server a moment later than us.
    if (isPaid && byService) void nextShow().then(isBack => isBack && current.refresh?.())
    if (!isPaid) return isOver ? (await fail(current), 'over') : fail(current)
    await showResult(current, true)
    return 'paid'
  }

  const { busy: isPaying, submit: pay } = useSubmit(async (
    current: Payment, choice: PayChoice, before: BeforePayment, password?: string,
  ) => {
    const attempt = { what: nameOf(current), before, look: () => isPaid(current, before) }
    if (isInMiniProgram(current, choice.payType)) return openMiniProgram(current, choice, attempt)
    const outcome = await settle(current, choice, attempt, password)
    // Not before the result page is there: a reload would bring the form again, and not a word of what it has paid.
    if (outcome !== 'handedOver') endWrite()
    return outcome
  })

  const isLookingBack = ref(false)
  const busy = computed(() => isPaying.value || isLeaving.value || isLookingBack.value)

  /**
   * What has become of an earlier payment of the same, which nobody has told: the user pays again what he may have paid. Nothing: it
   * is to be paid.
   */
  async function lookAtEarlier(next: Payment): Promise<PaymentOutcome | undefined> {
    const what = nameOf(next)
    const earlier = unsureOf<BeforePayment>(what)
    if (!earlier) return undefined
    const { orderNo, payType, said } = earlier.before
    const isSame = orderNo !== '' && orderNo === orderOf(next)
    // Of two orders at one price each is paid; and later on one may have something more to be paid for.
    if (said && !(isSame && unsureOf(what, 60_000))) return undefined

    if (asking?.what === what && said === undefined) {
      asking.isSeen = true
      showSearch()
      if (await asking.end) return 'paid'
    }
    const byServer = isSettledByServer(payType)
    // What was refused can't be under way.
    const atWork = byServer ? undefined : said === undefined ? 7000 : 0
    const found = said || (await lookBack(what, (before: BeforePayment) => isPaid(next, before), { atWork }))?.found
    if (found === true && isSame) {
      showToast('之前已支付成功，无需重复支付')
      await showResult(next, true)
      return 'paid'
    }
    const isOpen = found !== 'over' && (found || (byServer && !isSame))
    if (isOpen && !await isMeantAgain({ ...earlier, found }, '支付')) {
      next.refresh?.()
      return 'unpaid'
    }
    if (!found && !byServer && said === undefined) showToast('如已支付，请勿重复支付')
    return undefined
  }

  /** Pays an order. Everything about an earlier one is forgotten. */
  async function start(given: Payment): Promise<PaymentOutcome> {
    // While a payment is on its way, or its result page, a tap starts no other one.
    if (busy.value) return 'unpaid'
    answerSheet()
    const next = newest = settingsOf(given)
    if (!next.orderNo || !isSum(next.amount)) {
      showToast('下单出现异常')
      return 'unpaid'
    }
    if (unsureOf(nameOf(next))) {
      isLookingBack.value = true
      const outcome = await lookAtEarlier(next).finally(() => isLookingBack.value = false)
      if (outcome) return outcome
      if (!await inFront()) return 'unpaid'
    }
    // Its sheets begin to ask for what they show.
    payment.value = next
    round.value++
    const hasPassword = askSecurity()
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

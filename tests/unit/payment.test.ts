import { describe, expect, it, vi } from 'vitest'
import { reactive } from 'vue'
import type { UserInfo } from '@/common/records'
import { store } from '@/common/store'
import type { Payment } from '@/payment/settings'
import { usePayment } from '@/payment/usePayment'
import { usePayTypes } from '@/payment/usePayTypes'
import { openPage } from './support/page'
import { phone } from './support/phone'

// The other app, in which nobody does anything.
vi.mock('@/common/platform/standIn', () => ({ askAway: () => Promise.resolve() }))

const credit = { pay_type: 3, name: 'credit', title: '余额支付' }
const alipay = { pay_type: 1, name: 'alipay', title: '支付宝' }
const wechat = { pay_type: 2, name: 'wechat', title: '微信支付' }
const miniProgram = { pay_type: 14, name: 'wechat', title: '微信' }
const wxConfig = { wx_mp_appid: 'wx1', wx_mp_original_id: 'gh_1' }

/** The picker of a logged-in user, with the operator's answer. */
async function openPicker({ credit2 = 1000, payAmount = 100, mode = '', open_cross_pay = 0, yuepay = true, payType = [credit, alipay, wechat, miniProgram] } = {}) {
  store.set('uSid', 's1')
  store.set('userInfo', { no: 'u1' } as UserInfo)
  const options = reactive({ payAmount, mode, yuepay })
  const { result } = openPage(() => usePayTypes(options))
  phone.requests[0].succeed({ payType, userInfo: { credit2 }, open_cross_pay, wxConfig })
  await expect.poll(() => result.isLoading.value).toBe(false)
  return { ...result, options }
}

describe('pay-type picker', () => {
  it.each([
    { given: [2, 1, 3, 9], shown: [3, 2, 1] },
    { given: [3, 1], shown: [3, 1] },
    { given: [4, 5, 18, 7], shown: [18, 7] },
  ])('offers $shown for $given', async ({ given, shown }) => {
    const names: Record<number, string> = { 1: 'alipay', 3: 'credit' }
    const { payList } = await openPicker({ payType: given.map(pay_type => ({ pay_type, name: names[pay_type] ?? 'wechat', title: '' })) })
    expect(payList.value.map(row => row.pay_type)).toEqual(shown)
  })

  it.each([
    { credit2: 100, mode: '', open_cross_pay: 0, balance: 1, dkPrice: 0 },
    { credit2: 99.99, mode: '', open_cross_pay: 30, balance: 0, dkPrice: 0 },
    { credit2: 50, mode: 'O2O', open_cross_pay: 30, balance: 2, dkPrice: 30 },
    { credit2: 10, mode: 'O2O', open_cross_pay: 30, balance: 2, dkPrice: 10 },
    { credit2: 50, mode: 'O2O', open_cross_pay: 0, balance: 0, dkPrice: 0 },
    { credit2: 0, mode: 'O2O', open_cross_pay: 30, balance: 0, dkPrice: 0 },
    { credit2: -5, mode: 'O2O', open_cross_pay: 30, balance: 0, dkPrice: 0 },
    { credit2: 50, payAmount: 98.5, mode: 'O2O', open_cross_pay: 12.5, balance: 2, dkPrice: 12.31 },
  ])('lets a balance of $credit2 pay (mode "$mode", $open_cross_pay %): state $balance', async ({ balance, dkPrice, ...given }) => {
    const picker = await openPicker(given)
    expect([picker.balance.value, picker.dkPrice.value]).toEqual([balance, dkPrice])
  })

  it('lets any balance pay what costs nothing, and nothing else', async () => {
    const { payList, choose, confirm } = await openPicker({ payAmount: 0, credit2: -5, yuepay: false })
    expect(payList.value).toEqual([credit])
    choose(3)
    expect(confirm()).toMatchObject({ payType: 3 })
  })

  it('splits a local-shop order between the balance and another pay type', async () => {
    const { amount, choose, confirm } = await openPicker({ mode: 'O2O', credit2: 50, open_cross_pay: 30 })
    choose(3)
    expect(amount.value).toBe(70)
    expect(confirm()).toBeUndefined()
    choose(1)
    expect(confirm()).toEqual({ payType: 1, combinationFalg: 1 })
    choose(3)
    expect(amount.value).toBe(100)
    expect(confirm()).toEqual({ payType: 1, combinationFalg: 0 })
  })

  it('takes no balance that has become too small for the amount', async () => {
    const { options, choose, confirm } = await openPicker({ credit2: 100 })
    choose(3)
    options.payAmount = 200
    expect(confirm()).toBeUndefined()
    expect(phone.toasts).toEqual(['余额不足'])
  })

  it('keeps the ids of the mini program only while it is paid there', async () => {
    const { choose, confirm } = await openPicker()
    choose(14)
    confirm()
    expect(store.get('huiWc')).toEqual(wxConfig)
    choose(1)
    confirm()
    expect(store.get('huiWc')).toBeUndefined()
  })
})

describe('payment', () => {
  const settled = () => new Promise(resolve => setTimeout(resolve))
  const asked = (word: string) => phone.requests.filter(({ path }) => path.includes(word))

  const order: Payment = { endpoint: 'postSh_handlePay', params: { order_no: 'A' }, orderNo: 'A', amount: '20.00', model: 'groupSell', result: { delay: 0 } }

  /** The page that pays, of a user who is logged in. */
  function openPayment() {
    store.set('uSid', 's1')
    store.set('userInfo', { no: 'u1' } as UserInfo)
    phone.pages.push('pages/index/index', 'pages/order/confirmOrder')
    return openPage(usePayment)
  }

  /** A payment by balance, sent off with its password. The balance was 100. */
  async function pay(more: Partial<Payment> = {}) {
    const { result, tell, close } = openPayment()
    const outcome = result.start({ ...order, payType: 3, ...more })
    asked('security')[0].succeed({ trading_password: true })
    await settled()
    asked('user-credit2')[0]?.succeed({ credit2: 100 })
    result.enter('123456')
    await settled()
    return { outcome, request: asked('handle-pay')[0], tell, close }
  }

  /** One by a pay service or another app, which the user has chosen. */
  async function payBy(payType: number, more: Partial<Payment> = {}) {
    const page = openPayment()
    const outcome = page.result.start({ ...order, ...more })
    await settled()
    page.result.choose({ payType, isCrossPay: 0 })
    await settled()
    return { ...page, outcome }
  }
  /** The text of the question in front, which is answered. */
  function answerModal(confirm = false) {
    const { content, success } = phone.asked('showModal')
    success({ confirm, cancel: !confirm, errMsg: '' })
    return content
  }
  const opened = () => phone.calls.filter(({ name }) => name === 'redirectTo' || name === 'navigateTo').map(({ args }) => (args[0] as { url: string }).url).at(-1)

  it.each([
    { balances: [80], outcome: 'paid', opened: '/hetero/result/index?type=1&amount=20.00&points=0&model=groupSell' },
    { balances: [100, 100, 80], outcome: 'paid', opened: '/hetero/result/index?type=1&amount=20.00&points=0&model=groupSell' },
    // The server may still be at it.
    { balances: [100, 100, 100], outcome: 'unsure', opened: '/sansan/groupOrder/selling' },
    { balances: [95, 95, 95], outcome: 'unsure', opened: '/sansan/groupOrder/selling' },
  ])('after a lost answer balances of $balances instead of 100 tell: $outcome, $opened', async ({ balances, outcome: expected, opened: url }) => {
    const { outcome, request } = await pay()
    vi.useFakeTimers()
    request.fail()
    for (const [at, credit2] of balances.entries()) {
      await vi.advanceTimersByTimeAsync(1000 * 2 ** at)
      asked('user-credit2').at(-1)?.succeed({ credit2 })
    }
    await vi.advanceTimersByTimeAsync(0)
    if (expected === 'unsure') answerModal(true)
    expect(await outcome).toBe(expected)
    expect(opened()).toBe(url)
    expect(store.get('unsettled')).toBeUndefined()
  })

  it('tells who has left meanwhile that he has bought, and leads him nowhere by itself', async () => {
    const { request, close } = await pay()
    expect(store.get('unsettled')).toBe('groupSell')
    phone.pages.pop()
    close()
    request.succeed(true)
    await settled()
    expect(answerModal()).toContain('支付成功')
    expect(phone.pages).toEqual(['pages/index/index'])
  })

  it.each([
    { isThere: true, outcome: 'failed' },
    { isThere: false, outcome: 'unpaid' },
  ])('shows who gives up a result page, if he is still there: $isThere', async ({ isThere, outcome: expected }) => {
    const { result, close } = openPayment()
    const outcome = result.start(order)
    await settled()
    void result.close()
    if (!isThere) close()
    answerModal()
    expect(await outcome).toBe(expected)
  })

  it('is over for who leaves before it is known whether he has a password', async () => {
    const { result, close } = openPayment()
    const outcome = result.start({ ...order, payType: 3 })
    close()
    asked('security')[0].succeed({ trading_password: true })
    expect(await outcome).toBe('unpaid')
  })

  it('waits with its result until what has come over the page is gone', async () => {
    const { outcome, request, tell } = await pay()
    await tell('onHide')
    request.succeed(true)
    await settled()
    expect(opened()).toBeUndefined()
    expect(phone.calls.some(({ name }) => name === 'showModal')).toBe(false)
    await tell('onShow')
    expect(await outcome).toBe('paid')
    expect(opened()).toContain('/hetero/result/index?type=1')
  })

  it.each([undefined, null, '', '--'])('takes no payment of %j', async (amount) => {
    const { result } = openPayment()
    expect(await result.start({ ...order, amount: amount as undefined })).toBe('unpaid')
    expect(phone.toasts).toEqual(['下单出现异常'])
  })

  it.each([
    { code: 400, msg: '订单状态已变化', data: null },
    { code: 500, msg: '', data: { errCode: 'CR300001', errMsg: '订单已支付' } },
  ])('believes the balance more than $code with $data', async (answer) => {
    const { outcome, request } = await pay()
    request.answer(answer)
    await expect.poll(() => asked('user-credit2').length).toBe(2)
    asked('user-credit2')[1].succeed({ credit2: 80 })
    expect(await outcome).toBe('paid')
  })

  it('tells a wrong password at once', async () => {
    const { outcome, request } = await pay({ refused: 'stay' })
    request.answer({ code: 400, msg: '密码不正确', data: null })
    expect(await outcome).toBe('unpaid')
    expect(asked('user-credit2')).toHaveLength(1)
  })

  it('waits for what the server has accepted, and doesn\'t say that it is paid', async () => {
    const { outcome, request } = await pay()
    vi.useFakeTimers()
    request.answer({ code: 200, msg: '支付成功', data: null })
    for (const [ms, credit2] of [[1000, 100], [2000, 80]]) {
      await vi.advanceTimersByTimeAsync(ms)
      asked('user-credit2').at(-1)?.succeed({ credit2 })
    }
    await vi.advanceTimersByTimeAsync(0)
    expect(await outcome).toBe('paid')
  })

  it('believes the order more than the balance: it may have been paid the time before', async () => {
    const { outcome, request } = await pay({ model: 'shop' })
    request.answer({ code: 400, msg: '订单状态已变化', data: null })
    await expect.poll(() => asked('order-list').length).toBe(1)
    asked('order-list')[0].succeed({ list: [{ trade_id: 'B', order_status: 1 }, { trade_id: 'A', order_status: 2 }] })
    asked('user-credit2').at(-1)?.succeed({ credit2: 100 })
    expect(await outcome).toBe('paid')
  })

  it('says that a payment went well when the server has no word for it', async () => {
    const { outcome, request } = await pay({ settledText: true })
    request.answer({ code: 200, msg: '', data: true })
    expect(await outcome).toBe('paid')
    expect(phone.toasts).toEqual(['支付成功'])
  })

  it.each([
    { payType: 13, paid: undefined, refreshes: true, to: undefined },
    { payType: 13, paid: undefined, refreshes: false, to: '/sansan/groupOrder/selling' },
    { payType: 14, paid: false, refreshes: true, to: undefined },
    { payType: 13, paid: undefined, refreshes: true, kind: 'fee' as const, to: '/sansan/groupOrder/selling' },
    { payType: 13, paid: true, refreshes: true, to: '/hetero/result/index?type=1&amount=20.00&points=0&model=groupSell' },
  ])('asks how things stand when the user is back from the app that settles type $payType: $paid, $to', async ({ payType, paid, refreshes, kind, to }) => {
    const refresh = vi.fn()
    const { outcome, tell } = await payBy(payType, { kind, settled: () => Promise.resolve(paid), ...refreshes && { refresh } })
    asked('handle-pay')[0]?.succeed('code')
    expect(await outcome).toBe('unsure')
    expect(refresh).not.toHaveBeenCalled()
    await tell('onShow')
    await expect.poll(() => refresh.mock.calls.length).toBe(refreshes ? 1 : 0)
    await expect.poll(opened).toBe(to)
    expect(store.get('unsettled')).toBeUndefined()
  })

  it.each([
    { paid: true, outcome: 'paid', toast: '支付成功' },
    { paid: false, outcome: 'failed', toast: '支付失败或者取消支付' },
    { paid: undefined, outcome: 'unsure' },
  ])('asks the server before it believes a pay service that has failed: $outcome', async ({ paid, outcome: expected, toast }) => {
    const { outcome } = await payBy(1, { settled: () => Promise.resolve(paid) })
    asked('handle-pay')[0].succeed('code')
    if (!toast) {
      await settled()
      answerModal()
    }
    expect(await outcome).toBe(expected)
    expect(phone.toasts).toEqual(toast ? [toast] : [])
  })

  it.each([
    { what: 'is told where that shows by now', isKnown: true, toasts: ['之前已支付成功，无需重复支付'], outcome: 'paid' },
    { what: 'is asked, and pays again', again: true, sheet: 'payType', outcome: 'unpaid' },
    { what: 'is asked minutes later, too', later: 120_000, again: true, sheet: 'payType', outcome: 'unpaid' },
    { what: 'is asked, and is told what comes then', again: false, told: '您的订单已支付成功', outcome: 'unpaid' },
  ])('who is back from another app, and pays the same again, $what', async ({ isKnown = false, later = 0, toasts = [], again, sheet, told, outcome: expected }) => {
    const refresh = vi.fn()
    let isPaid = false
    const payment = { ...order, refresh, settled: () => Promise.resolve(isPaid) }
    const { result, tell, outcome, close } = await payBy(13, payment)
    asked('handle-pay')[0].succeed('code')
    expect(await outcome).toBe('unsure')
    vi.useFakeTimers()
    // However long he was there.
    vi.setSystemTime(Date.now() + 120_000)
    await tell('onShow')
    await vi.advanceTimersByTimeAsync(500)
    expect(refresh).toHaveBeenCalledOnce()

    isPaid = isKnown
    vi.setSystemTime(Date.now() + later)
    const second = result.start(payment)
    await vi.advanceTimersByTimeAsync(0)
    if (again !== undefined) expect(answerModal(again)).toContain('之前的支付还没有结果')
    isPaid = true
    await vi.advanceTimersByTimeAsync(4000)
    expect(result.sheet.value).toBe(sheet)
    expect(phone.toasts).toEqual(toasts)
    expect(phone.calls.filter(({ name }) => name === 'showModal')).toHaveLength(Number(again !== undefined) + Number(told !== undefined))
    if (told) expect(answerModal()).toBe(told)
    close()
    expect(await second).toBe(expected)
  })

  /** Nothing is ordered there before. */
  const atCounter = () => Promise.resolve('shop')

  it.each([
    { what: 'this order, which has gone through since', spent: 20, outcome: 'paid', toast: '之前已支付成功，无需重复支付' },
    { what: 'this order, which has not', spent: 0, asks: '还没有结果', sheet: 'password' },
    { what: 'another order', other: 'B', spent: 20, sheet: 'password' },
    { what: 'the same at a counter, which has gone through since', first: atCounter, other: atCounter, spent: 20, asks: '已经成功', again: false, outcome: 'paid', toast: '之前已支付成功，无需重复支付' },
    { what: 'the same at a counter, which is meant once more', first: atCounter, other: atCounter, spent: 20, asks: '已经成功', sheet: 'password' },
    { what: 'something else at a counter', first: atCounter, other: atCounter, amount: '21.00', spent: 20, sheet: 'password' },
  ])('looks before it is paid whether the payment that nobody answered was for $what', async ({ first: orderNo = 'A', other = 'A', amount = order.amount, spent, outcome, toast, asks, again: isMeant = true, sheet }) => {
    const first = await pay({ orderNo })
    vi.useFakeTimers()
    first.request.fail()
    const passTime = async (ms: number, credit2: number) => {
      for (let time = 0; time < ms; time += 500) {
        await vi.advanceTimersByTimeAsync(500)
        asked('user-credit2').forEach(request => request.succeed({ credit2 }))
      }
    }
    await passTime(7500, 100)
    answerModal()
    expect(await first.outcome).toBe('unsure')
    first.close()

    const { result } = openPage(usePayment)
    const second = result.start({ ...order, payType: 3, orderNo: other, amount })
    await passTime(9000, 100 - spent)
    if (asks) expect(answerModal(isMeant)).toContain(asks)
    await vi.advanceTimersByTimeAsync(0)
    asked('security').at(-1)?.succeed({ trading_password: true })
    await vi.advanceTimersByTimeAsync(0)
    expect(result.sheet.value).toBe(sheet)
    if (toast) expect(phone.toasts).toEqual([toast])
    if (outcome) expect(await second).toBe(outcome)
  })

  it('takes no order in a list for another one that costs as much, and forgets none of them', async () => {
    const inList = (orderNo: string) => ({ ...order, kind: 'later' as const, orderNo, settled: () => Promise.resolve(false) })
    vi.useFakeTimers()
    const { result, tell } = openPayment()
    for (const orderNo of ['A', 'B']) {
      void result.start(inList(orderNo))
      await vi.advanceTimersByTimeAsync(0)
      expect(result.sheet.value).toBe('payType')
      result.choose({ payType: 13, isCrossPay: 0 })
      await vi.advanceTimersByTimeAsync(0)
      asked('handle-pay').at(-1)?.succeed('code')
      await vi.advanceTimersByTimeAsync(0)
      await tell('onShow')
      await vi.advanceTimersByTimeAsync(500)
    }
    // By another endpoint than the checkout's, too.
    void result.start({ ...inList('A'), endpoint: 'postTbb_pay' })
    await vi.advanceTimersByTimeAsync(0)
    expect(result.sheet.value).toBeUndefined()
    expect(answerModal()).toContain('之前的支付还没有结果')
  })

  it.each([
    { when: 'before the pay service is asked', payType: 1, outcome: 'unpaid', told: undefined },
    { when: 'while another app settles it', payType: 13, outcome: 'unsure', told: '您的订单已提交，尚未付款' },
    { when: 'while another app settled it', payType: 13, paid: true, outcome: 'unsure', told: '您的订单已支付成功' },
  ])('brings nothing up before who has left $when', async ({ payType, paid = false, outcome: expected, told }) => {
    const { outcome, close } = await payBy(payType, { settled: () => Promise.resolve(paid) })
    phone.pages.splice(1)
    if (!told) close()
    asked('handle-pay')[0].succeed('code')
    expect(await outcome).toBe(expected)
    // Who places an order tells himself what has become of it where the payment was given up.
    if (told) {
      vi.useFakeTimers()
      close()
      await vi.advanceTimersByTimeAsync(7000)
      expect(answerModal()).toBe(told)
      await vi.advanceTimersByTimeAsync(0)
    }
    expect(store.get('unsettled')).toBeUndefined()
  })

  it('lets WeChat settle a pay type that is the mini program\'s elsewhere', async () => {
    store.set('uSid', 's1')
    phone.pages.push('pages/index/index', 'supply/serviceOrder/list')
    const { result } = openPage(usePayment)
    void result.start({ endpoint: 'postAt_orderPay', params: { order_no: 'A' }, orderNo: 'A', amount: 20, model: 'appointment', outsideMiniProgram: [18] })
    await settled()
    result.choose({ payType: 18, isCrossPay: 0 })
    await settled()
    expect(phone.requests.at(-1)?.options.data).toMatchObject({ order_no: 'A', pay_type: 18 })
  })

  it('leaves what the balance has paid already to the order', async () => {
    store.set('uSid', 's1')
    phone.pages.push('pages/index/index', 'o2o/order/order')
    const { result } = openPage(usePayment)
    void result.start({ endpoint: 'postOt_payOrder', params: { is_cross_pay: 1 }, orderNo: 'A', amount: 70, model: 'O2O', mode: 'O2O', balance: false })
    await settled()
    result.choose({ payType: 1, isCrossPay: 0 })
    await settled()
    expect(phone.requests.at(-1)?.options.data).toMatchObject({ is_cross_pay: 1, pay_type: 1 })
  })
})

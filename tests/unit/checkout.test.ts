import { afterEach, expect, test, vi } from 'vitest'
import { reactive, ref } from 'vue'
import { wasOrdered } from '@/common/platform/reopened'
import type { UserInfo } from '@/common/records'
import { forgetUser, store } from '@/common/store'
import { useCoupons } from '@/composables/useCoupons'
import { useCheckout } from '@/payment/useCheckout'
import type { PaymentOutcome } from '@/payment/usePayment'
import { linesBehind } from '@/payment/useQuote'
import { openPage } from './support/page'
import type { SentRequest } from './support/phone'
import { phone } from './support/phone'

const settled = () => new Promise(resolve => setTimeout(resolve))

// A question that nobody has answered holds the next test's up.
afterEach(() => {
  for (const { name, args } of phone.calls) if (name === 'showModal') (args[0] as UniApp.ShowModalOptions).fail?.({ errMsg: '' })
})

/** A confirm page with one line; `quotes` and `orders` are what it has asked for. */
function checkoutPage() {
  store.set('uSid', 's1')
  store.set('userInfo', { no: 'u1' } as UserInfo)
  const line = reactive({ goods_id: 1, number: 1 })
  const deduce = ref(0)
  const pay = vi.fn<(order: { trade_id: string }) => undefined>()
  const refused = vi.fn()
  const then = vi.fn<(quote: unknown, isSame: boolean) => void>()
  const { result, tell, close } = openPage(() => useCheckout({
    quote: { name: 'postSh_orderExpenses', params: () => ({ number: line.number }), refused, then },
    place: {
      name: 'postSh_placeOrder',
      params: quote => ({ pay_unionId: (quote as { payId: string }).payId, is_deduce: deduce.value }),
      order: ({ trade_id }) => ({ trade_id }),
    },
    model: 'shop',
    pay,
  }))
  const asked = (word: string) => phone.requests.filter(({ path }) => path.includes(word))
  return { ...result, tell, close, line, deduce, pay, refused, isSame: () => then.mock.calls.map(([, isSame]) => isSame), quotes: () => asked('order-expenses'), orders: () => asked('place-order'), paid: () => pay.mock.calls.map(([{ trade_id }]) => trade_id) }
}

async function quotedPage() {
  const page = checkoutPage()
  void page.ask()
  page.quotes()[0].succeed({ payId: 'q1', price: 5 })
  await settled()
  /** A tap on the pay button, as far as it gets without an answer. */
  const tap = async () => {
    void page.submit()
    await settled()
  }
  return { ...page, tap }
}

test('only the newest quote counts, and no order goes out before it has come', async () => {
  const page = await quotedPage()
  void page.changeNumber(page.line, 2)
  void page.changeNumber(page.line, 3)
  const [, second, third] = page.quotes()

  await page.submit()
  expect(page.orders()).toHaveLength(0)

  third.succeed({ payId: 'q3' })
  await settled()
  second.succeed({ payId: 'q2' })
  await settled()
  expect(page.quote.value).toMatchObject({ payId: 'q3' })
  expect(page.quoting.value).toBe(false)
})

test.each([true, false])('a refusal is told only to who is still there: %s', async (isThere) => {
  const page = checkoutPage()
  void page.ask()
  if (!isThere) page.close()
  page.quotes()[0].answer({ code: 500, msg: '商品已下架', data: {} })
  await settled()
  expect(page.refused).toHaveBeenCalledTimes(isThere ? 1 : 0)
})

test('refused pieces go back to those that the shown quote was made for', async () => {
  const page = await quotedPage()
  void page.changeNumber(page.line, 2)
  void page.changeNumber(page.line, 3)
  page.quotes()[1].succeed({ payId: 'late' })
  page.quotes()[2].answer({ code: 500, msg: '库存不足', data: {} })
  await settled()

  expect(page.line.number).toBe(1)
  expect(page.quote.value).toMatchObject({ payId: 'q1', price: 5 })
  expect(phone.toasts.at(-1)).toBe('库存不足')
  expect(page.refused).not.toHaveBeenCalled()
})

test('a quote is ordered once, however often the button is tapped', async () => {
  const page = await quotedPage()
  await page.tap()
  await page.tap()
  expect(page.orders()).toHaveLength(1)
  page.orders()[0].succeed({ trade_id: 'A' })
  await settled()
  expect(page.paid()).toEqual(['A'])

  // The sheet was closed, and the page has been in front anew.
  await page.ask()
  await page.submit()
  expect(page.quotes()).toHaveLength(1)
  expect(page.orders()).toHaveLength(1)
  expect(page.paid()).toEqual(['A', 'A'])

  // One more and one less: the answer for two pieces must not meet a page that shows one.
  void page.changeNumber(page.line, 2)
  void page.changeNumber(page.line, 1)
  page.quotes()[1].succeed({ payId: 'q2' })
  await settled()
  expect(page.quote.value).toMatchObject({ payId: 'q1', price: 5 })
  expect(page.order.value).toEqual({ trade_id: 'A' })
})

test('what is being ordered can\'t be changed, and the app coming to the front asks for nothing', async () => {
  const page = await quotedPage()
  await page.tap()
  void page.changeNumber(page.line, 2)
  void page.ask()
  expect(page.line.number).toBe(1)
  page.orders()[0].succeed({ trade_id: 'A' })
  await settled()
  expect(page.quotes()).toHaveLength(1)
  expect(page.order.value).toEqual({ trade_id: 'A' })
})

test('a quote makes one order: other terms take a new one, and go on by themselves unless it has other figures', async () => {
  const page = await quotedPage()
  await page.tap()
  page.orders()[0].succeed({ trade_id: 'A' })
  await settled()

  page.deduce.value = 1
  await page.tap()
  expect(page.orders()).toHaveLength(1)
  page.quotes()[1].succeed({ payId: 'q2', price: 5 })
  await settled()
  expect(page.orders()[1].options.data).toMatchObject({ pay_unionId: 'q2', is_deduce: 1 })
  page.orders()[1].answer({ code: 500, msg: '积分不足', data: null })
  await settled()
  expect(page.pay).toHaveBeenCalledTimes(1)
  expect(page.order.value).toBeUndefined()

  await page.tap()
  page.quotes()[2].succeed({ payId: 'q3', price: 6 })
  await settled()
  expect(phone.toasts.at(-1)).toBe('价格有变化，请确认后再提交')
  expect(page.orders()).toHaveLength(2)
  // What the buyer has chosen by the figures goes on counting as long as they stand.
  expect(page.isSame()).toEqual([false, true, false])
  await page.tap()
  expect(page.orders()[2].options.data).toMatchObject({ pay_unionId: 'q3' })
})

test.each([
  { what: 'was lost', answer: (order: SentRequest) => order.fail() },
  { what: 'doesn\'t name it', answer: (order: SentRequest) => order.succeed({ trade_id: null, order_nos: [] }) },
])('an order whose answer $what is asked for once more by itself, at the same terms', async ({ answer }) => {
  const page = await quotedPage()
  await page.tap()
  answer(page.orders()[0])
  await expect.poll(() => page.orders().length, { timeout: 3000 }).toBe(2)
  expect(page.orders()[1].options.data).toEqual(page.orders()[0].options.data)
  page.orders()[1].succeed({ trade_id: 'A' })
  await settled()
  expect(page.paid()).toEqual(['A'])
})

test('an order that the server doesn\'t tell about leads to the order list; other terms take a new quote', async () => {
  const page = await quotedPage()
  await page.tap()
  vi.useFakeTimers()
  page.orders()[0].fail()
  for (const ms of [1000, 2000, 4000]) {
    await vi.advanceTimersByTimeAsync(ms)
    page.orders().at(-1)?.fail()
  }
  await vi.advanceTimersByTimeAsync(0)
  vi.useRealTimers()
  phone.asked('showModal').success({ confirm: true, cancel: false, errMsg: '' })
  await settled()
  expect(phone.asked('navigateTo').url).toBe('/pages/order/list')

  // The page has been in front anew.
  await page.ask()
  expect(page.quotes()).toHaveLength(1)
  page.deduce.value = 1
  await page.tap()
  expect(page.orders()).toHaveLength(4)
  expect(page.quotes()).toHaveLength(2)
  page.close()
})

test.each([
  { told: 'leads to the orders', code: 200, isAgain: true },
  { told: 'stays, for its order was refused', code: 400, isAgain: false },
])('a page that a browser opens again after its order $told', async ({ code, isAgain }) => {
  const page = await quotedPage()
  await page.tap()
  page.orders()[0].answer({ code, msg: '报价已失效', data: { trade_id: 'A' } })
  await settled()
  checkoutPage()
  expect(phone.calls.some(({ name }) => name === 'redirectTo')).toBe(isAgain)
  // What takes its place has a number of its own.
  history.replaceState({ ...history.state, __id__: 2 }, '')
  expect(wasOrdered()).toBe(false)
})

test('who has left while his order was placed is told of it, and nothing is paid', async () => {
  phone.pages.push('pages/order/confirmOrder')
  const page = await quotedPage()
  await page.tap()
  page.close()
  page.orders()[0].succeed({ trade_id: 'A' })
  await expect.poll(() => phone.calls.some(({ name }) => name === 'showModal')).toBe(true)
  expect(phone.asked('showModal').content).toContain('尚未付款')
  expect(page.paid()).toEqual([])
})

const listOf = (numbers: () => string[] | undefined) => ({
  rows: () => Promise.resolve(numbers()?.map(order_no => ({ order_no }))),
  id: (order: string) => order,
  fits: () => true,
  take: ({ order_no }: { order_no: string }) => order_no,
})

/** A page without quotes; its payments end as `outcomes` says, and `server.waiting` are the orders that can be paid. */
function topUpPage(...outcomes: PaymentOutcome[]) {
  store.set('uSid', 's1')
  store.set('userInfo', { no: 'u1' } as UserInfo)
  phone.pages.push('pages/index/index', 'recharge/telephone/index')
  const value = ref(50)
  const server = { waiting: [] as string[] | undefined }
  const pay = vi.fn((order: string) => Promise.resolve(order && outcomes.shift() || 'unpaid'))
  const { result, close } = openPage(() => useCheckout({
    place: { name: 'postRec_placeOrder', params: () => ({ value: value.value }), order: ({ order_no }) => order_no, unpaid: listOf(() => server.waiting) },
    model: 'voucherCenter',
    pay,
  }))
  const orders = () => phone.requests.filter(({ path }) => path.includes('place-order'))
  const buy = async (order_no?: string) => {
    void result.submit()
    await settled()
    if (order_no) {
      server.waiting?.push(order_no)
      orders().at(-1)?.succeed({ order_no })
    }
    await settled()
  }
  return { value, server, buy, close, orders, paid: () => pay.mock.calls.map(([order]) => order) }
}

test('an order that waits is paid by the next tap, however its payment has ended', async () => {
  const { value, server, buy, orders, paid } = topUpPage('unpaid', 'failed', 'unsure', 'unsure')
  await buy('A')
  for (let tap = 0; tap < 4; tap += 1) await buy()
  expect(paid()).toEqual(['A', 'A', 'A', 'A', 'A'])

  // It is over: paid in another app, or cancelled in the order list. Nobody buys the same again without being asked.
  const answer = async (confirm: boolean) => {
    phone.asked('showModal').success({ confirm, cancel: !confirm, errMsg: '' })
    await settled()
  }
  // Where the list can't be had the payment will tell.
  server.waiting = undefined
  await buy()
  expect(paid()).toHaveLength(6)
  server.waiting = []
  await buy()
  await answer(false)
  expect(phone.asked('navigateTo').url).toBe('/recharge/order/index?type=1')
  await buy('B')
  server.waiting = []
  await buy()
  await answer(true)
  orders().at(-1)?.succeed({ order_no: 'C' })
  await settled()
  value.value = 100
  await buy('D')
  expect(paid().slice(6)).toEqual(['B', 'C', 'D'])

  // Sent again it would be a second order: only the list can tell.
  value.value = 200
  const questions = () => phone.calls.filter(({ name }) => name === 'showModal').length
  const before = questions()
  await buy()
  vi.useFakeTimers()
  orders().at(-1)?.fail()
  await vi.advanceTimersByTimeAsync(7000)
  expect(questions()).toBe(before + 1)
  expect(orders()).toHaveLength(5)

  // It was placed all the same, a moment after its buyer had been told that nobody knows.
  phone.asked('showModal').success({ confirm: false, cancel: true, errMsg: '' })
  await vi.advanceTimersByTimeAsync(0)
  server.waiting?.push('E')
  void buy()
  await vi.advanceTimersByTimeAsync(0)
  expect(paid().at(-1)).toBe('E')
  expect(orders()).toHaveLength(5)
})

test.each<{ outcome: PaymentOutcome, again?: true, orders: number }>([
  { outcome: 'over', orders: 2 },
  { outcome: 'unpaid', orders: 1 },
  { outcome: 'unpaid', again: true, orders: 2 },
  { outcome: 'unsure', again: true, orders: 1 },
])('an order whose payment ended "$outcome" is placed anew if it can\'t wait any more: $orders', async ({ outcome, again, orders }) => {
  store.set('uSid', 's1')
  store.set('userInfo', { no: 'u1' } as UserInfo)
  const { result } = openPage(() => useCheckout({
    quote: { name: 'postSanIn_tradeSubmitInfo', params: () => ({ id: 1 }) },
    place: { name: 'postSanIn_tradePlaceOrder', params: () => ({ storage_id: 1 }), order: ({ order_no }) => order_no, again },
    model: 'rztrade',
    pay: () => Promise.resolve(outcome),
  }))
  const answer = async () => {
    await settled()
    const request = phone.requests.at(-1)
    request?.succeed(request.path.includes('submit-info') ? { price: 5 } : { order_no: `${phone.requests.length}` })
    await settled()
  }
  void result.ask()
  await answer()
  for (let tap = 0; tap < 2; tap++) {
    void result.submit()
    await answer()
    await answer()
  }
  expect(phone.requests.filter(({ path }) => path.includes('place'))).toHaveLength(orders)
})

test('who has paid his latest order is told nothing of the one before', async () => {
  const { value, buy, close } = topUpPage('unpaid', 'paid')
  await buy('A')
  value.value = 100
  await buy('B')
  close()
  await settled()
  expect(phone.calls.some(({ name }) => name === 'showModal')).toBe(false)
})

test('an order that a file belongs to isn\'t paid for another file', async () => {
  store.set('uSid', 's1')
  store.set('userInfo', { no: 'u1' } as UserInfo)
  const path = ref('old.png')
  const pay = vi.fn<(order: string) => Promise<PaymentOutcome>>(() => Promise.resolve('unpaid'))
  const { result } = openPage(() => useCheckout({
    place: { name: 'postWc_buyCard', file: () => ({ path: path.value, field: 'qr_image' }), params: () => ({ goods_id: 1 }), order: ({ order_no }) => order_no, again: true }, model: 'wechatCard', pay,
  }))
  for (const file of ['old.png', 'new.png', 'old.png']) {
    path.value = file
    void result.submit()
    await settled()
    const { filePath, success } = phone.asked('uploadFile')
    success({ statusCode: 200, data: JSON.stringify({ code: 200, msg: '', data: { order_no: filePath } }) } as UniApp.UploadFileSuccessCallbackResult)
    await settled()
  }
  expect(pay.mock.calls.map(([order]) => order)).toEqual(['old.png', 'new.png', 'old.png'])
  // Unlike a request, an upload leaves the mask there.
  await expect.poll(() => phone.calls.some(({ name }) => name === 'hideLoading')).toBe(true)
})

test.each<{ outcome: PaymentOutcome, waits?: boolean, isOther?: true, isTold: boolean }>([
  { outcome: 'unpaid', isTold: true },
  { outcome: 'unpaid', waits: false, isTold: false },
  { outcome: 'unpaid', isOther: true, isTold: false },
  // The result page has told it.
  { outcome: 'failed', isTold: false },
  { outcome: 'paid', isTold: false },
])('who leaves after a payment that ended "$outcome" is told that his order waits: $isTold', async ({ outcome, waits = true, isOther, isTold }) => {
  const { server, buy, close } = topUpPage(outcome)
  await buy('A')
  expect(store.get('unpaid')).toBe(outcome === 'unpaid' ? 'voucherCenter' : undefined)
  if (!waits) server.waiting = []
  // Another one has logged in.
  if (isOther) forgetUser()
  close()
  await settled()
  await settled()
  expect(phone.calls.some(({ name }) => name === 'showModal')).toBe(isTold)
})

test('who leaves before his order is sent orders nothing', async () => {
  const { buy, close, orders } = topUpPage()
  const isBought = buy()
  close()
  await isBought
  expect(orders()).toHaveLength(0)
})

test('the page can\'t be left while its order is on the way', async () => {
  const page = await quotedPage()
  await page.tap()
  expect(await page.tell('onBackPress', { from: 'backbutton' })).toEqual([true])
  page.orders()[0].succeed({ trade_id: 'A' })
  await settled()
  expect(await page.tell('onBackPress', { from: 'backbutton' })).toEqual([false])
})

test('who doesn\'t wait until a lost order is found is told of it', async () => {
  phone.pages.push('pages/order/confirmOrder')
  const page = await quotedPage()
  await page.tap()
  vi.useFakeTimers()
  page.orders()[0].fail()
  await vi.advanceTimersByTimeAsync(0)
  expect(await page.tell('onBackPress', { from: 'backbutton' })).toEqual([false])
  page.close()
  await vi.advanceTimersByTimeAsync(1000)
  page.orders()[1].succeed({ trade_id: 'A' })
  await vi.advanceTimersByTimeAsync(0)
  expect(phone.asked('showModal').content).toContain('尚未付款')
  expect(page.paid()).toEqual([])
})

test('after a quote that never came, the button asks for it instead of ordering', async () => {
  const page = await quotedPage()
  void page.changeNumber(page.line, 2)
  page.quotes()[1].fail()
  await settled()
  page.line.number = 5

  void page.submit()
  await settled()
  expect(page.orders()).toHaveLength(0)
  expect(page.quotes()).toHaveLength(3)
})

const wares = (...told: [sku: string, number: number, price: string][]) => told.map(([sku, number, price]) => ({ goods_id: 1, sku, number, price }))

test.each([
  { what: 'the same pieces and price', rows: wares(['a', 1, '99'], ['b', 1, '99']), lines: wares(['a', 1, '99'], ['b', 1, '99']) },
  { what: 'other pieces', rows: wares(['b', 2, '99'], ['a', 1, '99']), lines: wares(['a', 1, '99'], ['b', 2, '99']) },
  { what: 'another price', rows: wares(['b', 1, '89.00'], ['a', 1, '99.00']), lines: wares(['a', 1, '99'], ['b', 1, '89']) },
  { what: 'other pieces, at the buyer\'s own price', rows: wares(['b', 2, '80'], ['a', 1, '80']), lines: wares(['a', 1, '99'], ['b', 2, '99']) },
])('a row of the quote finds its line among several SKUs of one goods: $what', ({ rows, lines }) => {
  const behind = linesBehind(rows, [{ ...lines[0], goods_id: 2, sku: 'of another goods' }, ...lines])
  expect(rows.map(row => behind.get(row)?.sku)).toEqual(rows.map(({ sku }) => sku))
})

test('a coupon that can\'t be combined stands alone', () => {
  const { ids, toggle } = useCoupons()
  const coupon = (u_id: number, is_composition_use = 1) => ({ u_id, is_composition_use, type: 1, coupon_name: '', expiry_type: 1 })
  const chosen = [coupon(1), coupon(2), coupon(3, 2), coupon(4), coupon(5), coupon(4)].map((one) => {
    toggle(one)
    return ids.value
  })
  expect(chosen).toEqual(['1', '1,2', '3', '4', '4,5', '5'])
})

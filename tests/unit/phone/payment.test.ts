import { beforeEach, describe, expect, it, vi } from 'vitest'
import { store } from '@/common/store'
import { AppPay, wxPay } from '@/payment/payServices'
import type { Payment } from '@/payment/settings'
import { usePayment } from '@/payment/usePayment'
import { openPage } from '../support/page'
import { phone } from '../support/phone'

beforeEach(() => void vi.useFakeTimers())

const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms)

describe('handing a payment to the phone', () => {
  it.each([
    { payType: 1, provider: 'alipay' },
    { payType: 8, provider: 'alipay' },
    { payType: 2, provider: 'wxpay' },
    { payType: 17, provider: 'wxpay' },
  ])('pays type $payType by $provider with the innermost data', async ({ payType, provider }) => {
    const outcome = AppPay({ code: 200, data: { data: { data: 'order' } } }, payType)
    const asked = phone.asked('requestPayment')
    expect(asked).toMatchObject({ provider, orderInfo: 'order' })
    asked.success({ errMsg: 'requestPayment:ok' })
    expect(await outcome).toBe(true)
  })

  it('takes any other word of the service as not paid', async () => {
    const outcome = AppPay({ data: 'order' }, 1)
    phone.asked('requestPayment').success({ errMsg: 'requestPayment:processing' })
    expect(await outcome).toBe(false)
  })

  it('opens the Alipay app for a payment code, and the code itself when that fails', async () => {
    phone.services['plus.os.name'] = 'Android'
    expect(await AppPay({ data: 'https://qr.example/1' }, 15)).toBeNull()
    const [address, fail] = phone.argsOf('plus.runtime.openURL') as [string, () => void]
    expect(address).toBe('alipays://platformapi/startApp?&saId=10000007&qrcode=https://qr.example/1')
    fail()
    await pass()
    expect(phone.argsOf('plus.runtime.openURL')[0]).toBe('https://qr.example/1')
  })

  it('hands the signed fields of a WeChat order over', () => {
    const signed = { timeStamp: '1', nonceStr: 'n', package: 'prepay_id=1', signType: 'MD5', paySign: 's' }
    void wxPay({ data: signed })
    expect(phone.asked('requestPayment')).toMatchObject({ provider: 'wxpay', orderInfo: signed, ...signed })
  })
})

const order: Payment = { endpoint: 'postSu_handlePay', params: { order_no: 'A1' }, orderNo: 'A1', amount: '94.50', model: 'supply' }
const resultOf = (type: number) => `hetero/result/index?type=${type}&amount=94.50&points=0&model=supply`

/** A page that pays by `usePayment`. */
function openCheckout() {
  phone.pages.push('supply/order/confirmOrder')
  const { result, tell } = openPage(usePayment)
  const sent = (path: string) => phone.requests.filter(request => request.path.endsWith(path))
  const payments = () => sent('/order/handle-pay')

  async function tellSecurity(trading_password: boolean) {
    sent('/account-security').at(-1)?.succeed({ trading_password })
    await pass()
  }
  async function choose(payType: number) {
    result.choose({ payType, isCrossPay: 0 })
    await pass()
  }
  /** Chooses the balance and types the password. */
  async function payByBalance() {
    await choose(3)
    await tellSecurity(true)
    result.enter('123456')
    await pass()
    return payments()[0]
  }
  return { ...result, tell, payments, choose, tellSecurity, payByBalance }
}

describe('paying an order', () => {
  it('pays by balance with the password and leaves for the result', async () => {
    const { start, payByBalance } = openCheckout()
    const outcome = start(order)
    const payment = await payByBalance()
    expect(payment.options.data).toEqual({ order_no: 'A1', pay_type: 3, source: '', password: '123456' })
    payment.succeed(true)
    await pass(800)
    expect(await outcome).toBe('paid')
    expect(phone.pages).toEqual([resultOf(1)])
  })

  it.each([
    { answer: { code: 200, msg: '余额不足', data: false }, toast: '余额不足', outcome: 'failed', page: resultOf(2) },
    { answer: { code: 500, msg: '', data: { errMsg: '密码不正确' } }, toast: '密码不正确', outcome: 'failed', page: resultOf(2) },
    // The client's own toast is all the user gets; the order can be paid again.
    { answer: { code: 400, msg: '订单已关闭', data: null }, toast: '订单已关闭', outcome: 'unpaid', page: 'supply/order/confirmOrder' },
  ])('fails on $answer', async ({ answer, toast, outcome: expected, page }) => {
    const { start, payByBalance } = openCheckout()
    const outcome = start(order)
    const payment = await payByBalance()
    payment.answer(answer)
    await pass(800)
    expect(await outcome).toBe(expected)
    expect(phone.toasts.at(-1)).toBe(toast)
    expect(phone.pages).toEqual([page])
  })

  it('pays once, however often the buttons are tapped', async () => {
    const { start, choose, payByBalance, payments } = openCheckout()
    const outcome = start(order)
    const payment = await payByBalance()
    await choose(3)
    expect(await start(order)).toBe('unpaid')
    payment.succeed(true)
    await pass()
    expect(await start(order)).toBe('unpaid')
    await pass(800)
    expect(await outcome).toBe('paid')
    expect(payments()).toHaveLength(1)
    expect(phone.pages).toEqual([resultOf(1)])
  })

  it('asks how things stand when the user is back from a pay service that says nothing', async () => {
    const { start, choose, payments, tell } = openCheckout()
    const refresh = vi.fn()
    const outcome = start({ ...order, refresh, settled: () => Promise.resolve(undefined) })
    await choose(1)
    payments()[0].succeed('order')
    await pass()
    // Nothing else is paid meanwhile.
    expect(await start(order)).toBe('unpaid')
    const [isBack] = phone.argsOf('onAppShow') as [() => void]
    isBack()
    await tell('onShow')
    await pass(2000)
    expect(refresh).not.toHaveBeenCalled()
    await pass(1000)
    expect(await outcome).toBe('unsure')
    expect(refresh).toHaveBeenCalledOnce()
    expect(store.get('unsettled')).toBeUndefined()
  })

  it('pays only the newest order', async () => {
    const { start, payByBalance, payments } = openCheckout()
    const earlier = start(order)
    void start({ ...order, params: { order_no: 'B2' }, orderNo: 'B2' })
    expect(await earlier).toBe('unpaid')
    await payByBalance()
    expect(payments().map(({ options }) => (options.data as { order_no: string }).order_no)).toEqual(['B2'])
  })

  it('leads a user without a trading password to the page that sets one, and goes on from there', async () => {
    const { start, sheet, tell, tellSecurity } = openCheckout()
    void start({ ...order, payType: 4 })
    await tellSecurity(false)
    phone.asked('showModal').success({ confirm: true, cancel: false })
    await pass()
    expect(phone.pages.at(-1)).toBe('pages/set/setPwd?type=2')
    expect(sheet.value).toBeUndefined()
    phone.pages.pop()
    await tell('onShow')
    await tellSecurity(true)
    expect(sheet.value).toBe('password')
  })

  it.each([
    { settings: {}, confirm: true, sheet: 'payType', pages: ['supply/order/confirmOrder'] },
    { settings: {}, confirm: false, sheet: undefined, pages: [resultOf(2)] },
    { settings: { closePicker: 'stay' as const }, confirm: undefined, sheet: undefined, pages: ['supply/order/confirmOrder'] },
  ])('closing the picker with $settings, going on: $confirm', async ({ settings, confirm, sheet, pages }) => {
    const checkout = openCheckout()
    void checkout.start({ ...order, ...settings })
    void checkout.close()
    if (confirm !== undefined) phone.asked('showModal').success({ confirm, cancel: !confirm })
    await pass(800)
    expect(checkout.sheet.value).toBe(sheet)
    expect(phone.pages).toEqual(pages)
  })

  it('leaves the form to a page whose endpoint calls the pay type otherwise', async () => {
    const { start, choose, payments } = openCheckout()
    void start({ ...order, params: source_type => ({ source_type }) })
    await choose(1)
    expect(payments()[0].options.data).toEqual({ source_type: 1 })
  })

  it('hands mini-program types over without a request, and shows no result', async () => {
    store.set('huiWc', { wx_mp_appid: 'wx1', wx_mp_original_id: 'gh_1' })
    const { start, choose, payments } = openCheckout()
    const outcome = start({ ...order, points: 20 })
    await choose(14)
    const launchMiniProgram = vi.fn()
    const [tellServices] = phone.argsOf('plus.share.getServices') as [(services: object[]) => void]
    tellServices([{ id: 'qq' }, { id: 'weixin', launchMiniProgram }])
    await pass(1000)
    expect(launchMiniProgram).toHaveBeenCalledWith({ id: 'gh_1', path: 'pages/index/index?payParam=A1/supply/94.50/20/0', type: 0 })
    expect(await outcome).toBe('unsure')
    expect(payments()).toEqual([])
    expect(phone.pages).toEqual(['supply/order/confirmOrder'])
  })

  it('opens no result over a page to which the user has gone meanwhile', async () => {
    const { start, payByBalance, tell } = openCheckout()
    void start(order)
    const payment = await payByBalance()
    payment.succeed(true)
    await pass(300)
    await tell('onHide')
    phone.pages.push('pages/order/list')
    await pass(800)
    expect(phone.pages).toEqual(['supply/order/confirmOrder', 'pages/order/list'])
  })
})

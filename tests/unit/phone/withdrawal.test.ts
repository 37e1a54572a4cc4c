/*
 * Drives the withdrawal logic against a simulated phone: a test opens the page, answers its
 * requests by hand and checks the requests, toasts and page stack that follow. The clock is faked,
 * so delays pass only when a test advances it. Requests are found by the end of their path and
 * their index, which makes the order of the answers part of each scenario. The last table checks
 * the masking of accounts and names without a page.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { UserInfo } from '@/common/records'
import { store } from '@/common/store'
import { maskAccount, maskName } from '@/common/text'
import { useWithdrawal } from '@/components/wallet/useWithdrawal'
import { openPage } from '../support/page'
import { phone } from '../support/phone'

beforeEach(() => void vi.useFakeTimers())

/**
 * Without an argument the clock moves by zero, which still runs the timers that are due and lets
 * pending promises settle.
 */
const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms)
/**
 * The list is filtered anew at each call, so an index counts the requests to one path since the
 * test began.
 */
const sent = (path: string) => phone.requests.filter(request => request.path.endsWith(path))

/** The withdrawal page of a user with 300 in the balance, a bound WeChat and no Alipay. */
async function openWithdrawal(settings: object = {}, user: object = {}) {
  store.set('uSid', 's1')
  store.set('userInfo', { no: 'u1' } as UserInfo)
  phone.pages.push('pages/fund/balance', 'pages/withdrawal/withdrawal')
  const { result } = openPage(() => useWithdrawal('credit2'))
  sent('finance-detail')[0].succeed({ balance_withdrawal_set: 1, support_withdrawal_channels: '12', ...settings })
  await pass()
  // These two calls are optional because a setting may lead the page away before it asks; a
  // missing request is then skipped instead of breaking the helper.
  sent('user-info')[0]?.succeed({ userInfo: { trading_password: true, bind_wechat: '小满', bind_alipay: '', ...user } })
  sent('user-credit2')[0]?.succeed({ credit2: '300.00' })
  await pass()
  // Chooses through the rows the page shows, so a type without a row chooses nothing.
  const choose = (type: number) => result.rows.value.filter(row => row.type === type).forEach(result.choose)
  return { ...result, choose }
}

describe('withdrawal', () => {
  it('sends what was quoted and lets the user receive it in WeChat', async () => {
    const { choose, amount, withdraw, quote, confirm, figure, unreceived, receiveInWeChat } = await openWithdrawal()
    choose(2)
    amount.value = '300'
    withdraw()
    withdraw()
    await pass(500)
    // Two taps within the 500 ms give a single quote request.
    expect(sent('transaction-data')).toHaveLength(1)
    // The field can still be reached while the quote is on its way.
    amount.value = '3'
    sent('transaction-data')[0].succeed([])
    await pass()
    // The quote keeps the 300 it was asked for, although the field says 3 by now. What the user
    // confirms is the quote, not the field.
    expect(quote.value?.order.amount).toBe('300')

    void confirm('123456')
    await pass()
    // Index 0 was the balance loaded on opening. Confirming asks for it again, and this answer
    // comes before the order is looked for.
    sent('user-credit2')[1].succeed({ credit2: '300.00' })
    await pass()
    expect(sent('refer')[0].options.data).toEqual({ amount: '300', withdraw_type: 2, withdraw_model: 1, user_bankcard_id: '', password: '123456' })
    sent('refer')[0].succeed({ mchid: 'm', appid: 'a', package_info: 'p' })
    await pass()
    const transfer = phone.argsOf('requestMerchantTransfer')[0] as { fail: () => void }
    expect(transfer).toMatchObject({ mchId: 'm', appId: 'a', package: 'p' })
    transfer.fail()
    await pass(500)
    expect(phone.toasts).toEqual(['提现微信失败或取消'])
    // The transfer failed in WeChat, yet the balance has fallen to 0.00: the withdrawal itself
    // stands, and only its receipt is outstanding.
    sent('user-credit2')[2].succeed({ credit2: '0.00' })
    await pass()
    expect(figure.value).toBe('0.00')

    // The money waits there: the same receipt is offered again.
    const ticket = unreceived.value
    if (ticket) void receiveInWeChat(ticket)
    expect(phone.argsOf('requestMerchantTransfer')[0]).toMatchObject({ package: 'p' })
    ;(phone.argsOf('requestMerchantTransfer')[0] as { success: () => void }).success()
    await pass(500)
    expect(phone.toasts.at(-1)).toBe('申请提现成功')
    expect(unreceived.value).toBeUndefined()
  })

  it('goes on as sent when its answer was lost but the money has gone', async () => {
    const { choose, amount, withdraw, confirm, figure } = await openWithdrawal()
    choose(2)
    amount.value = '100'
    withdraw()
    await pass(500)
    sent('transaction-data')[0].succeed([])
    await pass()
    void confirm('123456')
    await pass()
    sent('user-credit2')[1].succeed({ credit2: '300.00' })
    await pass()
    sent('refer')[0].fail()
    await pass(1000)
    // The order got no answer, so the balance decides: it went from 300.00 to 200.00, just the 100
    // that was sent, and the withdrawal counts as made instead of being reported as failed.
    sent('user-credit2')[2].succeed({ credit2: '200.00' })
    await pass(500)
    sent('user-credit2')[3].succeed({ credit2: '200.00' })
    await pass()
    expect(phone.toasts).toEqual(['已申请提现，请在微信中确认收款'])
    expect(figure.value).toBe('200.00')
  })

  // Channel 1 can't be chosen because its binding is empty, so a valid 5 is refused for want of a
  // method. 300.01 is one cent above the balance. None of the rows may reach the quote request.
  it.each([
    { channel: 1, amount: '5', toast: '请选择提现方式' },
    { channel: 2, amount: '0.00', toast: '请输入提现数值' },
    { channel: 2, amount: '-5', toast: '请输入提现数值' },
    { channel: 2, amount: '300.01', toast: '超出最大提现数值' },
  ])('refuses $amount by channel $channel: $toast', async ({ channel, toast, ...typed }) => {
    const { choose, amount, withdraw } = await openWithdrawal()
    choose(channel)
    amount.value = typed.amount
    withdraw()
    await pass(500)
    expect(phone.toasts).toEqual([toast])
    expect(sent('transaction-data')).toHaveLength(0)
  })

  it.each([
    { title: 'the withdrawal is closed', settings: { balance_withdrawal_set: 0 }, user: {}, modal: '余额提现功能暂未开启' },
    { title: 'there is no trading password', settings: {}, user: { trading_password: false }, modal: '您还未设置交易密码' },
  ])('leads back when $title', async ({ settings, user, modal }) => {
    await openWithdrawal(settings, user)
    const asked = phone.asked('showModal')
    expect(asked.content).toBe(modal)
    // Cancelling the dialog leads back too: the withdrawal page is taken off the stack and the
    // balance page remains.
    asked.success({ confirm: false, cancel: true, errMsg: 'showModal:ok' })
    await pass()
    expect(phone.pages).toEqual(['pages/fund/balance'])
  })
})

// A number is masked like the same digits as text. The mail name gets five stars though only two
// letters are hidden, so the stars don't tell its length.
it.each([
  ['13812345678', '138****5678'],
  ['lin@mail.example', 'l*****@mail.example'],
  [13812345678, '138****5678'],
])('shows the account %s as %s', (account, shown) => {
  expect(maskAccount(account)).toBe(shown)
  expect(maskName('林小满')).toBe('*小满')
})

import { beforeEach, expect, test, vi } from 'vitest'
import type { UserInfo } from '@/common/records'
import { endSession, forgetUser, store } from '@/common/store'
import { moveCredit } from '@/payment/credits'
import { findOut, newRow, sendOnce, sendSeen } from '@/payment/once'
import { phone } from './support/phone'

beforeEach(() => {
  store.set('uSid', 'sid-1')
  store.set('userInfo', { no: '8001' } as UserInfo)
})

test.each([
  { name: 'done', code: 200, msg: '已提交', isDone: true, toasts: ['已提交'] },
  { name: 'done, without a word', code: 200, isDone: true, toasts: ['操作成功'] },
  { name: 'refused, for it was done before', code: 500, msg: '您已申请绑定该房产', isDone: true, toasts: ['您已申请绑定该房产'] },
  { name: 'lost, and done all the same', isDone: true, toasts: ['操作成功'] },
  { name: 'lost, and nobody can say', isDone: false, toasts: ['暂时无法确认结果，请先查看，以免重复'] },
])('the last word on a write is how it ended: $name', async ({ code, msg = '', isDone, toasts }) => {
  vi.useFakeTimers()
  const answer = sendSeen('postPro_applyBind', {}, { look: () => Promise.resolve(isDone) })
  await vi.advanceTimersByTimeAsync(0)
  if (code) phone.requests[0].answer({ code, msg, data: null })
  else phone.requests[0].fail()
  await vi.advanceTimersByTimeAsync(3000)
  expect(await answer).toBe(isDone)
  expect(phone.toasts).toEqual(toasts)
})

const row = (no: string, sku = 1) => ({ no, sku })

test.each([
  ['one like it that stood there before', [[row('A')], [row('A')]], false],
  ['a new one', [[row('A')], [row('B'), row('A')]], 'B'],
  ['a new one with other goods', [[row('A')], [row('B', 2), row('A')]], false],
  ['one among unknown others', [undefined, [row('B')]], undefined],
])('after a lost answer: %s', async (_, lists, found) => {
  const { note, look } = newRow({ rows: () => Promise.resolve(lists.shift()), id: ({ no }) => no, fits: ({ sku }) => sku === 1, take: ({ no }) => no })
  expect(await look(await note())).toBe(found)
})

/** A look that takes longer than anybody waits. */
const never = new Promise<undefined>(() => {})

test.each([
  { what: 'done by then', looks: [true], found: true, after: 1000 },
  { what: 'done while the server is asked', looks: [false, undefined, true], found: true, after: 7000 },
  { what: 'not to be seen', looks: [false, false, false], found: false, after: 7000 },
  { what: 'known to nobody', looks: [false, never], found: undefined, after: 15_000 },
])('what has become of a write that is $what: $found after $after ms', async ({ looks, found, after }) => {
  vi.useFakeTimers()
  const told = vi.fn()
  void findOut(() => Promise.resolve(looks.shift())).then(told)
  await vi.advanceTimersByTimeAsync(after - 1)
  expect(told).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(told).toHaveBeenCalledWith(found)
  expect(looks).toEqual([])
})

/** Gives 20 away. `left`: what the user has, each time that is asked. */
function give(left: number[]) {
  const ask = () => Promise.resolve(left.length > 1 ? left.shift() : left[0])
  return moveCredit('postRe_transfer', {}, { credit: { ask, records: '/pages/fund/balance' }, amount: 20 })
}

/** The proxy before the server gives up waiting. */
async function cutOff() {
  await vi.advanceTimersByTimeAsync(0)
  phone.requests[0].answer('<html>504 Gateway Time-out</html>', 504)
}

/** The text of the question in front, which is answered. */
function answerModal(confirm: boolean) {
  const { content, success } = phone.asked('showModal')
  success({ confirm, cancel: !confirm, errMsg: '' })
  return content
}

test.each([
  { left: [100, 100, 80], isDone: true },
  { left: [100, 100, 100], isDone: false },
])('a proxy that has given up says nothing of the money: $left', async ({ left, isDone }) => {
  vi.useFakeTimers()
  const moving = give(left)
  await cutOff()
  expect(store.get('unsettled')).toBe('/pages/fund/balance')
  await vi.advanceTimersByTimeAsync(7000)
  if (!isDone) answerModal(true)
  expect(Boolean(await moving)).toBe(isDone)
  expect(phone.pages).toEqual(isDone ? [] : ['pages/fund/balance'])
  expect(phone.requests).toHaveLength(1)
})

test('who has logged out isn\'t told what may have become of it', async () => {
  vi.useFakeTimers()
  const moving = give([100])
  await cutOff()
  forgetUser()
  endSession()
  await vi.advanceTimersByTimeAsync(15_000)
  expect(await moving).toBeUndefined()
  expect(phone.calls.some(({ name }) => name === 'showModal')).toBe(false)
})

test('who had to log in again meanwhile is asked before he gives the same once more', async () => {
  vi.useFakeTimers()
  const moving = give([100])
  await cutOff()
  await vi.advanceTimersByTimeAsync(500)
  endSession()
  await vi.advanceTimersByTimeAsync(15_000)
  expect(await moving).toBeUndefined()
  store.set('uSid', 'sid-2')
  store.set('userInfo', { no: '8001' } as UserInfo)
  void give([100])
  await vi.advanceTimersByTimeAsync(8000)
  expect(answerModal(false)).toContain('还没有结果')
  expect(phone.requests).toHaveLength(1)
})

test('what isn\'t wanted any more is not sent, and leaves no mask behind', async () => {
  const send = vi.fn()
  await sendOnce({ trace: { look: () => Promise.resolve(false) }, isWanted: () => false, send, records: '/pages/fund/balance' })
  await expect.poll(() => phone.calls.at(-1)?.name).toBe('hideLoading')
  expect(send).not.toHaveBeenCalled()
})

test('without a network nothing leaves the phone, which is told at once', async () => {
  vi.stubGlobal('navigator', { onLine: false })
  expect(await give([100])).toBeUndefined()
  expect(await sendSeen('postCa_add', {}, { look: () => Promise.resolve(false) })).toBe(false)
  vi.unstubAllGlobals()
  expect(phone.toasts).toEqual(['当前无网络', '当前无网络'])
  expect(phone.requests).toEqual([])
})

/** Nobody has answered, which the user was told. */
async function giveInVain() {
  const first = give([100])
  await cutOff()
  await vi.advanceTimersByTimeAsync(7000)
  answerModal(false)
  await first
}

test.each([
  { what: 'has gone since', wait: 0, left: [80], asks: '已经成功', isSent: false, isDone: true },
  { what: 'has gone since, and is meant once more', wait: 0, left: [80], asks: '已经成功', again: true, isSent: true },
  { what: 'may still go', wait: 0, left: [100], asks: '还没有结果', isSent: false },
  { what: 'can\'t be told, for something else was spent', wait: 90_000, left: [50], asks: '还没有结果', isSent: false },
  { what: 'hasn\'t gone after a long time', wait: 90_000, left: [100], isSent: true },
  { what: 'is forgotten', wait: 700_000, left: [80], isSent: true },
])('who gives the same again is asked whether the first $what', async ({ wait, left, asks, again = false, isSent, isDone = isSent }) => {
  vi.useFakeTimers()
  await giveInVain()
  await vi.advanceTimersByTimeAsync(wait)

  const second = give(left)
  await vi.advanceTimersByTimeAsync(8000)
  if (asks) expect(answerModal(again)).toContain(asks)
  await vi.advanceTimersByTimeAsync(0)
  expect(phone.requests).toHaveLength(isSent ? 2 : 1)
  phone.requests[1]?.succeed(null)
  expect(Boolean(await second)).toBe(isDone)
})

test('who has gone on to another page isn\'t asked there whether he gives the same again', async () => {
  vi.useFakeTimers()
  phone.pages.push('pages/withdrawal/transfer')
  await giveInVain()
  const second = give([100])
  phone.pages.push('pages/set/set')
  await vi.advanceTimersByTimeAsync(20_000)
  expect(await second).toBeUndefined()
  expect(phone.requests).toHaveLength(1)
})

test.each([
  ['0.001', '86.40', false], ['12.345', 86.4, false], ['12.34', '86.40', true],
  // All that is left may have more places.
  ['0.125', '0.125', true],
])('%s of a credit of %s is sent: %s', async (amount, held, isSent) => {
  const moving = moveCredit('postSanTf_voucherConvert', { num: amount }, { credit: { ask: () => Promise.resolve(held), records: '/sansan/dianMine/voucher' }, amount })
  if (!isSent) await moving
  await expect.poll(() => phone.requests.length).toBe(isSent ? 1 : 0)
  expect(phone.toasts).toEqual(isSent ? [] : ['最多两位小数'])
})

import { beforeEach, expect, test, vi } from 'vitest'
import type { UserInfo } from '@/common/records'
import { store } from '@/common/store'
import { findOut, moveCredit, sendSeen } from '@/payment/outcome'
import { phone } from './support/phone'

beforeEach(() => {
  store.set('uSid', 'sid-1')
  store.set('userInfo', { no: '8001' } as UserInfo)
})

test.each([
  { name: 'done', code: 200, msg: '已提交', isDone: true, toasts: ['已提交'] },
  { name: 'refused, for it was done before', code: 500, msg: '您已申请绑定该房产', isDone: true, toasts: ['您已申请绑定该房产'] },
  { name: 'lost, and done all the same', isDone: true, toasts: ['操作成功'] },
  { name: 'lost, and nobody can say', isDone: false, toasts: ['暂时无法确认结果，请先查看，以免重复'] },
])('the last word on a write is how it ended: $name', async ({ code, msg = '', isDone, toasts }) => {
  vi.useFakeTimers()
  const answer = sendSeen('postPro_applyBind', {}, () => Promise.resolve(isDone))
  if (code) phone.requests[0].answer({ code, msg, data: null })
  else phone.requests[0].fail()
  await vi.advanceTimersByTimeAsync(7000)
  expect(await answer).toBe(isDone)
  expect(phone.toasts).toEqual(toasts)
})

/** A look that takes longer than anybody waits. */
const never = new Promise<undefined>(() => {})

test.each([
  { what: 'done by then', looks: [true], found: true, after: 1000 },
  { what: 'done while the server is asked', looks: [false, undefined, true], found: true, after: 7000 },
  { what: 'not to be seen', looks: [false, false, false], found: undefined, after: 7000 },
  { what: 'known to nobody', looks: [false, never, false], found: undefined, after: 11_000 },
  { what: 'refused, and done before', once: true, looks: [true], found: true, after: 0 },
  { what: 'refused', once: true, looks: [false], found: false, after: 0 },
  { what: 'refused, and the server is slow', once: true, looks: [never], found: undefined, after: 4000 },
])('what has become of a write that is $what: $found after $after ms', async ({ once, looks, found, after }) => {
  vi.useFakeTimers()
  const told = vi.fn()
  void findOut(() => Promise.resolve(looks.shift()), { once }).then(told)
  if (after) await vi.advanceTimersByTimeAsync(after - 1)
  expect(told).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(told).toHaveBeenCalledWith(found)
  expect(looks).toEqual([])
})

test.each([
  { left: [100, 100, 80], answer: 'done', isTold: false },
  { left: [100, 100, 100], answer: undefined, isTold: true },
])('a proxy that has given up says nothing of the money: $left', async ({ left, answer, isTold }) => {
  vi.useFakeTimers()
  const ask = vi.fn(() => Promise.resolve(left.shift())).mockResolvedValueOnce(100)
  const moving = moveCredit('postRe_transfer', {}, { credit: { ask, records: '/pages/fund/balance' }, amount: 20 })
  await vi.advanceTimersByTimeAsync(0)
  phone.requests[0].answer('<html>504 Gateway Time-out</html>', 504)
  expect(store.get('unsettled')).toBe('/pages/fund/balance')
  await vi.advanceTimersByTimeAsync(7000)
  if (isTold) phone.asked('showModal').success({ confirm: true, cancel: false, errMsg: '' })
  expect(await moving).toBe(answer)
  expect(phone.pages).toEqual(isTold ? ['pages/fund/balance'] : [])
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

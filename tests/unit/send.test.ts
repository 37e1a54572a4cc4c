/*
 * Checks that a write shows exactly one toast and hands its caller an answer only on success.
 */
import { beforeEach, expect, test } from 'vitest'
import { send } from '@/common/send'
import { store } from '@/common/store'
import { phone } from './support/phone'

beforeEach(() => store.set('uSid', 'sid-1'))

// The code may be text or a number. Without a message, a success gets a general text and a refusal
// takes its reason from the data.
test.each([
  { name: 'done', body: { code: '200', msg: '已删除', data: null }, isDone: true, toasts: ['已删除'] },
  { name: 'done without a word', body: { code: 200, msg: '', data: null }, isDone: true, toasts: ['操作成功'] },
  { name: 'refused', body: { code: 400, msg: '地址不存在', data: null }, isDone: false, toasts: ['地址不存在'] },
  { name: 'refused with the reason in its data', body: { code: 500, msg: '', data: { errMsg: '库存不足' } }, isDone: false, toasts: ['库存不足'] },
])('a write answers only when it has been done, and says once what became of it: $name', async ({ body, isDone, toasts }) => {
  const answer = send('postAd_del', { address_id: 1 })
  phone.requests[0].answer(body)
  // The data is null even on success, so the answer has to be truthy by itself.
  expect(Boolean(await answer)).toBe(isDone)
  expect(phone.toasts).toEqual(toasts)
})

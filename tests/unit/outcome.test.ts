import { beforeEach, expect, test } from 'vitest'
import { moveCredit, sendSeen } from '@/common/outcome'
import type { UserInfo } from '@/common/records'
import { store } from '@/common/store'
import { phone } from './support/phone'

beforeEach(() => {
  store.set('uSid', 'sid-1')
  store.set('userInfo', { no: '8001' } as UserInfo)
})

test.each([
  { name: 'done', code: 200, msg: '已提交', isDone: true, toasts: ['已提交'] },
  { name: 'refused, for it was done before', code: 500, msg: '您已申请绑定该房产', isDone: true, toasts: ['您已申请绑定该房产'] },
  { name: 'lost, and done all the same', isDone: true, toasts: ['操作成功'] },
  { name: 'lost on the way', isDone: false, toasts: ['网络状态不好~'] },
])('the last word on a write is how it ended: $name', async ({ code, msg = '', isDone, toasts }) => {
  const answer = sendSeen('postPro_applyBind', {}, () => Promise.resolve(isDone))
  if (code) phone.requests[0].answer({ code, msg, data: null })
  else phone.requests[0].fail()
  expect(await answer).toBe(isDone)
  expect(phone.toasts).toEqual(toasts)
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

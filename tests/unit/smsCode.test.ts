import { expect, test, vi } from 'vitest'
import { sendSmsCode, useSmsCode } from '@/composables/useSmsCode'
import { openPage } from './support/page'
import { phone } from './support/phone'

const settled = () => vi.advanceTimersByTimeAsync(0)

function openForm() {
  vi.useFakeTimers()
  return openPage(() => useSmsCode(() => sendSmsCode('login', '13800000000', 852))).result
}

test('one code is asked for at a time, then once a minute', async () => {
  const { getCode, cutDownBtn, cutDownText } = openForm()
  void getCode()
  void getCode()
  phone.requests[0].succeed(null)
  await settled()
  expect(cutDownText.value).toBe('60S后重新获取')

  await vi.advanceTimersByTimeAsync(59_000)
  void getCode()
  expect(cutDownText.value).toBe('1S后重新获取')
  expect(phone.requests).toHaveLength(1)

  await vi.advanceTimersByTimeAsync(1000)
  expect([cutDownBtn.value, cutDownText.value]).toEqual([false, '获取验证码'])
})

test.each([
  ['passes while the phone sleeps', 45, '14S后重新获取'],
  ["isn't lengthened when the phone's clock is set back", -3600, '59S后重新获取'],
])('the minute %s', async (_, seconds, text) => {
  const { getCode, cutDownText } = openForm()
  void getCode()
  phone.requests[0].succeed(null)
  await settled()
  vi.setSystemTime(Date.now() + seconds * 1000)
  await vi.advanceTimersByTimeAsync(1000)
  expect(cutDownText.value).toBe(text)
})

test.each([
  ['refused', () => phone.requests[0].answer({ code: 400, msg: '发送太频繁', data: null }), '发送太频繁'],
  ['lost', () => phone.requests[0].fail(), '网络状态不好~'],
])('a code that is %s leaves the button free', async (_, end, toast) => {
  const { getCode, cutDownBtn } = openForm()
  void getCode()
  end()
  await settled()
  expect(cutDownBtn.value).toBe(false)
  expect(phone.toasts).toEqual([toast])
})

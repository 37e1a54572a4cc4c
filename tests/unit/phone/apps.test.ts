import { expect, it, vi } from 'vitest'
import { openApp } from '@/common/platform/apps'
import { phone } from '../support/phone'

it('hands the phone what opens apps, and nothing that runs code or reads files', async () => {
  vi.useFakeTimers()
  const opened = async (address: string) => {
    const answer = openApp(address)
    await vi.advanceTimersByTimeAsync(1000)
    return answer
  }
  const unsafe = ['javascript:alert(1)', ' File:///sdcard/a', 'content://contacts', 'intent://a#Intent;component=b/c;end']
  for (const address of unsafe) expect(await opened(address), address).toBe(false)
  expect(phone.calls.filter(({ name }) => name.endsWith('openURL'))).toEqual([])

  for (const address of ['https://a.example', 'taobao://a.example?next=file:1', 'tel:10086']) expect(await opened(address)).toBe(true)
  expect(phone.argsOf('plus.runtime.openURL')[0]).toBe('tel:10086')
})

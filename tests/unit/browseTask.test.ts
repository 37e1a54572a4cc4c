import { expect, test, vi } from 'vitest'
import { store } from '@/common/store'
import { useBrowseTask } from '@/composables/useBrowseTask'
import { phone } from './support/phone'

test('a browse task is reported once, as what it is, though another page opens while it counts', () => {
  vi.useFakeTimers()
  store.set('uSid', 'sid-1')
  store.set('countdown', 3)
  const left = useBrowseTask('goods_browse')
  expect(left.value).toBe(3)
  expect(useBrowseTask('goods_detail_browse').value).toBe(0)

  vi.advanceTimersByTime(10_000)
  expect(left.value).toBe(0)
  expect(phone.requests.map(({ options }) => options.data)).toEqual([{ type: '1', type_key: 'goods_browse' }])
})

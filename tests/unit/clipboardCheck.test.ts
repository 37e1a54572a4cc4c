import { expect, it, vi } from 'vitest'
import { getTaoke } from '@/common/clipboardCheck'
import { handCopy } from '@/common/device'
import { leaveFor } from '@/common/platform/away'
import { readClipboard } from '@/common/platform/clipboard'
import { phone } from './support/phone'

vi.mock('@/common/platform/clipboard', () => ({ readClipboard: vi.fn() }))

it.each([
  { code: 200, data: { istanchuang: 1, goods_detail: { goodsid: 1 } }, pages: ['pages/index/popup?type=1'] },
  { code: 200, data: { istanchuang: 1 }, pages: [] },
  { code: 0, data: { istanchuang: 1 }, pages: ['pages/index/popup?type=1'] },
  { code: 50021, data: { istanchuang: 1 }, pages: ['pages/index/popup?type=0'] },
  { code: 200, data: { istanchuang: 0 }, pages: [] },
  { code: 0, data: { istanchuang: 2 }, pages: [] },
  { code: 400, data: null, pages: [] },
])('copied goods, answered with $code and $data, open $pages', async ({ code, data, pages }) => {
  vi.mocked(readClipboard).mockResolvedValue('【淘宝】https://a.example')
  const done = getTaoke()
  await vi.waitFor(() => expect(phone.requests).toHaveLength(1))
  expect(phone.requests[0].options.data).toEqual({ keyword: '【淘宝】https://a.example' })
  phone.requests[0].answer({ code, msg: '', data })
  await done
  expect(phone.pages).toEqual(pages)
  expect(phone.toasts).toEqual([])

  // The user comes back with the same text.
  await getTaoke()
  expect(phone.requests).toHaveLength(1)
})

it('asks for nothing when nothing has been copied', async () => {
  vi.mocked(readClipboard).mockResolvedValue('')
  await getTaoke()
  expect(phone.requests).toEqual([])
})

it.each([
  ['while he types the code that he was sent', () => void phone.pages.push('pages/login/mobile')],
  ['on the way back from a payment', leaveFor],
  ['where the app has copied it itself', () => handCopy('【淘宝】https://a.example')],
])('leaves the user alone %s', async (_, before) => {
  vi.mocked(readClipboard).mockResolvedValue('【淘宝】https://a.example')
  before()
  await getTaoke()
  expect(phone.requests).toEqual([])
})

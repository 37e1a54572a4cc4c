import { beforeEach, describe, expect, it, vi } from 'vitest'
import { openDY, openElem, openJD, openMt, openPDD, openSJ, openTB, openVPH } from '@/common/openers'
import { openApp } from '@/common/platform/apps'
import type { DeviceInfo } from '@/common/records'
import { store } from '@/common/store'
import { phone } from '../support/phone'

vi.mock('@/common/platform/apps', () => ({ openApp: vi.fn() }))
const opened = vi.mocked(openApp)

const hold = (osName: string) => store.set('dispose', { osName } as DeviceInfo)
const link = 'https://s.example/1?next=https://b.example/2'
const webView = `pages/webview/webview?url=${encodeURIComponent(link)}`

beforeEach(() => {
  opened.mockReset().mockResolvedValue(true)
  hold('android')
})

describe('the link in the seller\'s app', () => {
  it.each([
    { name: 'openTB', open: openTB, android: 'com.taobao.taobao', ios: 'taobao://s.example/1?next=https://b.example/2' },
    { name: 'openVPH', open: openVPH, android: 'com.achievo.vipshop', ios: 'vipshop://s.example/1?next=https://b.example/2' },
    { name: 'openSJ', open: openSJ, android: 'com.suning.mobile.ebuy', ios: 'suning://s.example/1?next=https://b.example/2' },
    { name: 'openPDD', open: openPDD, android: 'com.xunmeng.pinduoduo', ios: `pinduoduo://com.xunmeng.pinduoduo/${link}` },
  ])('$name', async ({ open, android, ios }) => {
    await open(link)
    expect(opened).toHaveBeenLastCalledWith(link, expect.objectContaining({ android }))
    hold('ios')
    await open(link)
    expect(opened.mock.lastCall?.[0]).toBe(ios)
    expect(phone.pages).toEqual([])

    opened.mockResolvedValue(false)
    await open(link)
    expect(phone.pages).toEqual([webView])

    hold('windows')
    opened.mockClear()
    const other = `${link}#2`
    await open(other)
    expect(opened).not.toHaveBeenCalled()
    expect(phone.pages).toEqual([webView, `pages/webview/webview?url=${encodeURIComponent(other)}`])
  })

  it('openJD', async () => {
    await openJD('https://j.example/"1"')
    const [, order] = opened.mock.calls[0][0].split('openApp.jdMobile://virtual?params=')
    expect(JSON.parse(decodeURIComponent(order))).toEqual({ des: 'm', url: 'https://j.example/"1"', category: 'jump' })
  })
})

it('only a web view that stands in for the Vipshop app is marked to close', async () => {
  await openVPH(link)
  expect(store.get('vphopen')).toBeUndefined()
  opened.mockResolvedValue(false)
  await openVPH(link)
  expect(store.get('vphopen')).toBe(1)
})

describe('without the app', () => {
  const lost = '未获取到正确的跳转链接!'

  it.each([
    { what: 'a Douyin password', open: () => openDY(link, 'dy-1'), copied: 'dy-1', toast: '已复制口令，请打开抖音购买或查看' },
    { what: 'no Douyin password', open: () => openDY(link, ''), toast: '无效的内容' },
    { what: 'a Meituan activity', open: () => openMt({ deep_link: 'imeituan://1', url: 'https://m.example' }), copied: 'https://m.example', toast: '打开美团失败~,链接已复制' },
    { what: 'a Meituan link', open: () => openMt('https://m.example'), copied: 'https://m.example', toast: '打开美团失败~,链接已复制' },
    { what: 'an Ele.me address', open: () => openElem({ url: 'https://e.example' }), copied: 'https://e.example', toast: '打开失败~,链接已复制' },
    { what: 'nothing for Meituan', open: () => openMt({}), toast: lost },
    { what: 'nothing for Ele.me', open: () => openElem({}), toast: lost },
  ])('$what', async ({ open, copied, toast }) => {
    opened.mockResolvedValue(false)
    await open()
    if (copied) {
      const clipboard = phone.asked('setClipboardData')
      expect(clipboard.data).toBe(copied)
      clipboard.success({})
    }
    expect(phone.toasts).toEqual([toast])
    expect(phone.pages).toEqual([])
  })
})

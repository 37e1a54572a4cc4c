import { beforeEach, describe, expect, it, vi } from 'vitest'
import { events } from '@/common/events'
import { jumpPage } from '@/common/link'
import { openApp } from '@/common/platform/apps'
import { openMiniProgram } from '@/common/platform/miniProgram'
import type { DesignerLink, DeviceInfo, UserInfo } from '@/common/records'
import { readRecord } from '@/common/route'
import { store } from '@/common/store'
import { phone } from '../support/phone'

// Links load these when they need them; here they are there from the start, so that no test waits for a file.
import '@/common/partnerLinks'
import '@/common/scan'

vi.mock('@/common/platform/apps', () => ({ openApp: vi.fn(async () => true) }))
vi.mock('@/common/platform/miniProgram', () => ({ openMiniProgram: vi.fn() }))

const noticed = vi.fn()

beforeEach(() => {
  vi.clearAllMocks()
  phone.pages.push('pages/index/index')
  events.on('showPop', noticed)
})

/** Follows a link, answering the requests on the way. */
async function follow(link: DesignerLink, ...answers: object[]) {
  const done = jumpPage(link)
  for (const [index, answer] of answers.entries()) {
    await vi.waitFor(() => expect(phone.requests.length).toBe(index + 1))
    phone.requests[index].answer({ code: 200, msg: '', data: null, ...answer })
  }
  await done
}

const inWebView = (address: string) => `pages/webview/webview?url=${encodeURIComponent(address)}`
const address = 'https://a.example/?b=1&c=%26'

describe('pages and addresses', () => {
  it.each<{ what: string, link: DesignerLink, page?: string, browser?: string, toast?: string }>([
    { what: 'a page', link: { type: '0', url: ' /pages/cart/cart ' }, page: 'pages/cart/cart' },
    { what: 'a tab', link: { type: 0, url: '/pages/mine/mine', params: { h5: 2 } }, page: 'pages/mine/mine' },
    { what: 'an address', link: { type: 1, url: address }, page: inWebView(address) },
    { what: 'an address for the browser', link: { type: 1, url: address, params: { open_uni_app: 'browser', carry: 0 } }, browser: address },
    { what: 'an outside app', link: { type: 2, url: address }, browser: address },
    { what: 'a toast', link: { type: 6, url: 'toast', params: { msg: '敬请期待' } }, toast: '敬请期待' },
    { what: 'an unknown action', link: { type: 6, url: 'dance' } },
    { what: 'nothing', link: { type: 3 } },
    { what: 'a page without a type or slash', link: { url: 'pages/cart/cart' }, page: 'pages/cart/cart' },
    { what: 'a page that is said to be an address', link: { type: 1, url: '/pages/cart/cart?a=1' }, page: 'pages/cart/cart?a=1' },
    { what: 'no type', link: { url: address } },
    { what: 'an unknown type', link: { type: 9 }, toast: '参数错误' },
  ])('$what', async ({ link, page = 'pages/index/index', browser, toast }) => {
    await follow(link)
    expect(phone.pages.at(-1)).toBe(page)
    expect(vi.mocked(openApp).mock.lastCall?.[0]).toBe(browser)
    expect(phone.toasts.at(-1)).toBe(toast)
  })

  it('hands a goods page its record, whatever stands in it, and keeps the link as it is', async () => {
    const link = { type: 0, url: '/mall/goods_detail', params: { goods_type: 2, goodsId: 7, title: '5折&100%', category_image: 'c.png' } }
    const before = structuredClone(link)
    await follow(link)
    const [path, query] = phone.pages.at(-1)?.split('?params=') ?? []
    expect(path).toBe('integral/goods/goods')
    expect(readRecord(decodeURIComponent(query))).toEqual({ goods_type: 2, goodsId: 7, title: '5折&100%' })
    expect(link).toEqual(before)
  })

  it('opens a mini program', async () => {
    await follow({ type: 4, params: { appid: 'gh_1', page: 'pages/a' } })
    expect(openMiniProgram).toHaveBeenCalledWith('gh_1', 'pages/a')
  })

  it('gives a plugin page the user and its whole address', async () => {
    store.set('userInfo', { uid: 5 } as UserInfo)
    await follow({ type: 8, url: 'https://a.example/ticketPlugin?b=1', uid: 1 })
    expect(phone.pages.at(-1)).toBe(`among/index/index?href=${encodeURIComponent('https://a.example/ticketPlugin?b=1&userId=5')}`)
  })

  it('has an address signed first', async () => {
    await follow({ type: 1, url: 'https://a.example/?b=1', params: { carry: 1, e_t: 3, parameter: 'no_st' } }, { data: { sign: 'x', t: 9 } })
    expect(phone.requests[0].options.data).toEqual({ encry_type: 3, no_st: 1, mb_st: 0 })
    expect(phone.pages.at(-1)).toBe(inWebView('https://a.example/?b=1&sign=x&t=9'))
  })
})

describe('links that cost points', () => {
  it.each<DesignerLink>([
    { type: 1, url: address, point_switch: 1 },
    { type: 1, url: '/pages/cart/cart', point_switch: 1 },
    { type: 7, params: { type: 'didi' }, point_switch: 1 },
  ])('type $type: the user is told first', async (link) => {
    await follow(link)
    expect(noticed).toHaveBeenCalledWith({ link })
    expect(phone.requests).toEqual([])
    expect(phone.pages).toEqual(['pages/index/index'])
  })
})

describe('partners', () => {
  it('follows the link with which the server answers, as the partner wants it', async () => {
    await follow({ type: 7, params: { type: 'elem', id: 3 } }, { data: { type: 2, url: 'pages/index/index', params: { appid: 'gh_e', page: 'p' } } })
    expect(phone.requests[0].options.data).toEqual({ type: 'elem', id: 3 })
    expect(openMiniProgram).toHaveBeenCalledWith('gh_e', 'p')
  })

  it.each([
    { partner: 'duomai', answer: { data: { url: '活动已结束', params: {} } }, toast: '活动已结束' },
    { partner: 'elem', answer: { code: 400, msg: '未配置' }, toast: '未配置' },
    { partner: 'elem', answer: { code: 500, data: { errMsg: '请先绑定' } }, toast: '请先绑定' },
  ])('says "$toast" for $answer', async ({ partner, answer, toast }) => {
    await follow({ type: 7, params: { type: partner } }, answer)
    expect(phone.toasts).toEqual([toast])
  })

  const commission: DesignerLink = { type: 1, url: address, point_switch: 1, params: { id: 4 }, user_cps_link: { addon: 'tbk' } }

  it('opens a commission link in the app of its shop', async () => {
    store.set('dispose', { osName: 'android' } as DeviceInfo)
    await follow(commission, { data: { url: 'https://p.example', link: { open_app: 'pdd' } } })
    expect(noticed).not.toHaveBeenCalled()
    expect(vi.mocked(openApp).mock.lastCall?.[0]).toBe('https://p.example')
  })

  it.each([
    { errCode: 'TBK10007', data: 'https://oauth.example' },
    { errCode: 'TBK30007', data: { oauthurl: 'https://oauth.example' } },
  ])('asks for the authorisation that the shop wants: $errCode', async ({ errCode, data }) => {
    await follow(commission, { code: 500, data: { errCode, errMsg: '请先授权' } }, { data })
    expect(phone.pages.at(-1)).toBe(inWebView('https://oauth.example'))
  })
})

describe('scanning', () => {
  const digest = 'd'.repeat(32)

  /** Holds a code before the camera, or gives up. */
  function show(result: string | undefined) {
    phone.services['plus.os.name'] = 'iOS'
    phone.services.scanCode = ({ success, fail }: Required<UniApp.ScanCodeOptions>) => result === undefined ? fail({}) : success({ result } as UniApp.ScanCodeSuccessRes)
  }

  it.each([
    { code: 'https://a.example/?PMID=1&smid=2&from=O2OOffline', page: 'o2o/onpay/offline?pmid=1&smid=2' },
    { code: `${digest}8&x=1O2OShop`, page: 'o2o/shop/index?id=8%26x%3D1' },
    { code: 'https://a.example/?pmid=1#O2OOffline', toast: '商户ID获取失败,线下二维码不符合要求' },
    { code: `${digest}O2OShop`, toast: '商户ID获取失败,进店二维码不符合要求' },
    { code: `${digest}O2OVouchers`, toast: '验劵获取失败,二维码不符合要求' },
    { code: `${digest}8O2OMerchant`, toast: '二维码或条形码非本平台生成' },
    { code: undefined, toast: '扫一扫取消或失败' },
  ])('$code', async ({ code, page = 'pages/index/index', toast }) => {
    show(code)
    await follow({ type: 6, url: 'scan' })
    expect(phone.pages.at(-1)).toBe(page)
    expect(phone.toasts.at(-1)).toBe(toast)
  })

  it('redeems a voucher', async () => {
    // Whoever prints codes for a shop needn't have the digest right.
    show(`${digest}v-1O2OVouchers`)
    await follow({ type: 6, url: 'scan' }, { msg: '核销成功' })
    expect(phone.requests[0].options.data).toEqual({ verify_url: 'v-1' })
    expect(phone.toasts).toEqual(['核销成功'])
  })
})

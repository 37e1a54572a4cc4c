import md5 from 'blueimp-md5'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { keepEarly } from '@/common/early'
import { endpoints } from '@/common/endpoints'
import { $http, keepSession } from '@/common/http'
import type { UserInfo } from '@/common/records'
import { store } from '@/common/store'
import { phone } from './support/phone'

/** What a promise has come to by now. */
async function state(promise: Promise<unknown>) {
  const waiting = {}
  await new Promise(resolve => setTimeout(resolve))
  const result = await Promise.race([promise, waiting])
  return result === waiting ? 'waiting' : result
}

const toLogin = vi.fn()

beforeEach(() => {
  toLogin.mockReset()
  keepSession({
    toLogin,
    open() {
      store.set('uSid', 'sid-2')
      return Promise.resolve()
    },
  })
  store.set('uSid', 'sid-1')
})

describe('signature', () => {
  it('covers the named headers that have a value, in their order', () => {
    vi.useFakeTimers({ now: 1_700_000_000_999 })
    void $http.get('getAd_List')
    const guest = phone.requests[0].options.header
    expect(guest['u-sign']).toBe(md5('u-pmid1u-sidsid-1u-t1700000000u-uaandroid.*MicroMessenger.*androidu-ver1.0.9'))
    expect(guest).not.toHaveProperty('u-uid')

    store.set('userInfo', { no: '8001' } as UserInfo)
    void $http.post('postAd_add', {})
    expect(phone.requests[1].options.header['u-sign'])
      .toBe(md5('u-pmid1u-sidsid-1u-t1700000000u-uaandroid.*MicroMessenger.*androidu-uid8001u-ver1.0.9'))
  })
})

describe('answers', () => {
  const refused = { code: 500, msg: '', data: { errCode: 'CR1', errMsg: '库存不足' } }
  it.each([
    { body: { code: '200', msg: '', data: 1 }, options: {}, result: { code: 200, msg: '', data: 1 }, toasts: [] },
    { body: { code: 400, msg: '参数错误', data: null }, options: {}, result: undefined, toasts: ['参数错误'] },
    { body: { code: 400, msg: '参数错误', data: null }, options: { warning: false }, result: { code: 400, msg: '参数错误', data: null }, toasts: [] },
    { body: { code: 500, msg: '', data: null }, options: {}, result: undefined, toasts: ['接口出现异常'] },
    { body: refused, options: {}, result: refused, toasts: ['库存不足'] },
    { body: { code: '403', msg: '', data: null }, options: {}, result: undefined, toasts: ['无权限访问或者操作'] },
    { body: { code: 403, msg: '余额已冻结', data: null }, options: { warning: false }, result: { code: 403, msg: '余额已冻结', data: null }, toasts: [] },
  ])('$body.code with $options', async ({ body, options, result, toasts }) => {
    const answer = $http.get('getAd_List', {}, options)
    phone.requests[0].answer(body)
    expect(await state(answer)).toEqual(result)
    expect(phone.toasts).toEqual(toasts)
  })

  it('ends when the network is gone', async () => {
    const answer = $http.post('postAd_edit', {})
    phone.requests[0].fail()
    expect(await state(answer)).toBeUndefined()
    expect(phone.toasts).toEqual(['网络状态不好~'])
  })

  it.each(['<html>504 Gateway Time-out</html>', '', { message: 'Endpoint request timed out' }])('is lost where the server hasn\'t answered itself: %j', async (body) => {
    const answer = $http.post('postAd_edit', {}, { warning: 'network' })
    phone.requests[0].answer(body, 504)
    expect(await state(answer)).toBeUndefined()
    expect(phone.toasts).toEqual(['网络状态不好~'])
  })

  it('ends the session of a blocked account and tells why, once', async () => {
    vi.useFakeTimers()
    void $http.get('getAd_List')
    void $http.get('getUs_calendarList')
    for (const request of phone.requests) request.answer({ code: 500, msg: '', data: { errCode: 'CR100014', errMsg: '封号&申诉' } })
    await vi.advanceTimersByTimeAsync(1000)
    expect(store.get('uSid')).toBeUndefined()
    expect(phone.pages).toEqual([`pages/webview/illegal?name=${encodeURIComponent('封号&申诉')}`])
  })
})

it('goes by the verb of the endpoint\'s own line, and to its path alone', () => {
  void $http.request('getUs_UserInfo', {}, { read: true })
  void $http.request('getUs_UserInfo', { fresh: 1 }, { read: true, method: 'GET' })
  void $http.request('postUs_messageDel', {}, { read: false })
  void $http.request('postAd_del', {}, { read: false })
  expect(phone.requests.map(({ path, options }) => `${options.method} ${path}`))
    .toEqual(['POST /api/user-info', 'GET /api/user-info', 'GET /platform/message/del', 'POST /address/site/del'])
})

it('opens no login for what the app posts by itself', async () => {
  store.set('userInfo', { no: '8001' } as UserInfo)
  void $http.post('postPlatformBindAddress', {}, { warning: false })
  phone.requests[0].answer({ code: 500, msg: '', data: { errCode: 'CR100011' } })
  await state(Promise.resolve())
  phone.requests[1].answer({ code: 401, msg: '请先登录', data: null })
  expect([toLogin.mock.calls, phone.toasts]).toEqual([[], []])
})

describe('identical requests', () => {
  it.each(['getAd_List', 'postUs_payList'] as const)('replaces the question %s that is on its way and gives its result to both callers', async (name) => {
    const first = $http.request(name, { page: 1 }, { read: true })
    const last = $http.request(name, { page: 1 }, { read: true })
    expect(phone.requests.map(({ aborted }) => aborted)).toEqual([true, false])
    phone.requests[1].succeed('rows')
    expect(await state(last)).toMatchObject({ data: 'rows' })
    expect(await state(first)).toMatchObject({ data: 'rows' })
    expect(phone.toasts).toEqual([])
  })

  it('sends a write once and tells both callers', async () => {
    const first = $http.post('postAd_add', { name: 'a' })
    const second = $http.post('postAd_add', { name: 'a' })
    expect(phone.requests).toHaveLength(1)
    phone.requests[0].succeed(7)
    expect(await state(first)).toMatchObject({ data: 7 })
    expect(await state(second)).toMatchObject({ data: 7 })
  })
})

describe('an answer that was asked for before the app came', () => {
  it('is taken once, and only if it came', async () => {
    keepEarly(endpoints.getAd_List, { page: 1 }, Promise.resolve({ code: 200, msg: '', data: 'early' }))
    expect(await $http.get('getAd_List', { page: 1 })).toMatchObject({ data: 'early' })
    expect(phone.requests).toHaveLength(0)

    keepEarly(endpoints.getAd_List, { page: 2 }, Promise.reject(new Error('no network')))
    for (const page of [1, 2]) {
      const answer = $http.get('getAd_List', { page })
      await vi.waitFor(() => expect(phone.requests).toHaveLength(page))
      phone.requests[page - 1].succeed(page)
      expect(await answer).toMatchObject({ data: page })
    }
  })
})

describe('a lost session', () => {
  const refusal = { code: 401, msg: '', data: null }

  it('holds a question until the user has logged in; a write is his to repeat', async () => {
    let log: (isLoggedIn: boolean) => void = () => {}
    toLogin.mockImplementation(() => new Promise(resolve => log = resolve))
    const question = $http.get('getAd_List', {}, { read: true })
    phone.requests[0].answer(refusal)
    expect(await state(question)).toBe('waiting')
    log(true)
    await state(question)
    phone.requests[1].succeed('rows')
    expect(await question).toMatchObject({ data: 'rows' })

    const write = $http.post('postAd_add', { name: '林小满' })
    phone.requests[2].answer(refusal)
    expect(await state(write)).toBeUndefined()
    log(true)
    await state(write)
    expect(phone.requests).toHaveLength(3)
  })

  it('asks once for a page that asks again itself when it is shown after the login', async () => {
    let log: (isLoggedIn: boolean) => void = () => {}
    toLogin.mockImplementation(() => new Promise(resolve => log = resolve))
    const first = $http.get('getAd_List', {}, { read: true })
    phone.requests[0].answer(refusal)
    const again = $http.get('getAd_List', {}, { read: true })
    log(true)
    await state(again)
    expect(phone.requests).toHaveLength(2)
    phone.requests[1].succeed('rows')
    expect(await Promise.all([first, again])).toMatchObject([{ data: 'rows' }, { data: 'rows' }])
  })

  const gone = { code: 500, msg: '会话已失效', data: { errCode: 'CR100011' } }
  const sessions = () => phone.requests.map(({ options }) => options.header['u-sid'])

  it.each([
    ['a question of a user', '8001', true],
    ['a question of a guest', undefined, true],
    ['what a guest does', undefined, false],
  ])('sends %s once more in a new session, without a word', async (_, no, read) => {
    if (no) store.set('userInfo', { no } as UserInfo)
    const asked = $http.request('postAd_add', {}, { read })
    phone.requests[0].answer(gone)
    expect(await state(asked)).toBe('waiting')
    expect([sessions(), phone.toasts]).toEqual([['sid-1', 'sid-2'], []])
    phone.requests[1].answer(gone)
    expect(await state(asked)).toEqual(gone)
    expect(toLogin).not.toHaveBeenCalled()
  })

  it('leaves what a user does to him, once he has logged in again', async () => {
    store.set('userInfo', { no: '8001' } as UserInfo)
    toLogin.mockResolvedValue(true)
    const write = $http.post('postAd_add', {})
    phone.requests[0].answer(gone)
    expect(await state(write)).toBeUndefined()
    expect([sessions(), toLogin.mock.calls.length]).toEqual([['sid-1'], 1])
  })

  it.each([
    { what: 'a question', by: undefined, now: '8001', read: true, times: 2 },
    { what: 'a write', by: '8001', now: '8001', read: false, times: 2 },
    { what: 'a write of another user', by: '8002', now: '8001', read: false, times: 1 },
  ])('sends $what $times times where the user has logged in before it is refused', async ({ what, by, now, read, times }) => {
    if (by) store.set('userInfo', { no: by } as UserInfo)
    void $http.request('postAd_add', { what }, { read })
    store.set('userInfo', { no: now } as UserInfo)
    if (by) store.set('uSid', 'sid-2')
    phone.requests[0].answer(refusal)
    await state(Promise.resolve())
    expect(phone.requests).toHaveLength(times)
  })

  it('is left alone by who handles it himself', async () => {
    const answer = $http.get('getAd_List', {}, { gohome: false, warning: false })
    phone.requests[0].answer(gone)
    expect(await state(answer)).toEqual(gone)
    expect(phone.requests).toHaveLength(1)
  })

  it('tells who is at the login what was wrong, also where that is refused with 401', async () => {
    phone.pages.push('pages/login/forget')
    const login = $http.post('postUs_changePassword', {})
    phone.requests[0].answer({ code: 401, msg: '密码错误', data: null })
    await state(login)
    expect([toLogin.mock.calls, phone.toasts]).toEqual([[], ['密码错误']])
  })
})

/*
 * Checks the life of a session: how the app gets one at its start, keeps requests waiting for it,
 * renews it, ends it and leads through the login. Opening takes two requests in turn, one for the
 * session id and one for the configuration, and the tests answer or fail them by hand. The clock
 * is faked, so retries and time limits come only as far as a test advances it. The page stack and
 * the store show where the user ends up and what is kept of his data.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { $balance, $points } from '@/common/credits'
import { events } from '@/common/events'
import { noteTap } from '@/common/guest'
import { $http } from '@/common/http'
import { jumpLoginTo } from '@/common/navigate'
import type { UserInfo } from '@/common/records'
import { leaveLogin, loginRedirect, openSession } from '@/common/session'
import { endSession, store } from '@/common/store'
import { phone } from './support/phone'

/**
 * Lets promises and due timers run without any time passing, so a pending retry stays pending.
 */
const settled = () => vi.advanceTimersByTimeAsync(0)

/** Answers the newest request, after a look at where it went. */
async function answer(path: RegExp, body: object) {
  // Only the newest request is looked at. When several go out together, the tests search by path
  // instead, because which one is last isn't settled.
  const request = phone.requests.at(-1)
  expect(request?.path).toMatch(path)
  request?.answer(body)
  await settled()
}

const sid = (sid: string) => ({ code: 200, msg: '', data: { sid } })
const config = { code: 200, msg: '', data: { platform_status: 1, screen: {}, integral: { name: '金币' }, balance_rename: '钱包' } }
/**
 * A failure that says nothing about the session, unlike CR100011 further down, which means that
 * the session is gone.
 */
const broken = { code: 500, msg: '', data: { errCode: 'CR1' } }

beforeEach(() => {
  vi.useFakeTimers()
})

describe('start', () => {
  it('gets a session and the configuration, and takes over the names of the credits', async () => {
    const open = openSession()
    await answer(/sid/, sid('a'))
    await answer(/config/, config)
    await open
    expect(store.get('uSid')).toBe('a')
    // The screen part came with the answer but is removed before the configuration is stored.
    expect(store.get('platformDefaultConfig')).not.toHaveProperty('screen')
    // The configuration names the points without giving an icon, so the icon stays undefined.
    expect([$points.name, $points.icon, $balance.name]).toEqual(['金币', undefined, '钱包'])
  })

  it('holds the requests of a page that opens meanwhile', async () => {
    const open = openSession()
    const early = $http.get('getAd_List', {})
    // Only the question for the session is out; the page's own request waits, since it has no id
    // to send yet.
    expect(phone.requests).toHaveLength(1)
    phone.requests[0].answer(sid('a'))
    await settled()
    const held = phone.requests.find(({ path }) => path.includes('/address/'))
    // The held request takes its header when it leaves, not when it was made, and so carries the
    // new id.
    expect(held?.options.header['u-sid']).toBe('a')
    held?.succeed('rows')
    expect(await early).toMatchObject({ data: 'rows' })
    phone.requests.find(({ path }) => path.includes('config'))?.answer(config)
    await open
  })

  it('holds them also between two tries, and tells them in the end that nothing came', async () => {
    void openSession()
    phone.requests[0].fail()
    await settled()
    const lost = $http.get('getAd_List', {})
    expect(phone.requests.map(({ path }) => path)).toEqual([phone.requests[0].path])
    // Each second the newest request fails again, until the opening gives up and the waiting page
    // gets undefined instead of hanging forever.
    for (let second = 0; second < 8; second++) {
      await vi.advanceTimersByTimeAsync(1000)
      phone.requests.at(-1)?.fail()
    }
    expect(await lost).toBeUndefined()

    // A request made after giving up is held in its turn and goes out once a session has come.
    const held = $http.get('getAd_List', { page: 2 })
    await settled()
    await answer(/sid/, sid('a'))
    phone.requests.find(({ path }) => path.includes('/address/'))?.succeed('rows')
    expect(await held).toMatchObject({ data: 'rows' })
    phone.requests.find(({ path }) => path.includes('config'))?.answer(config)
    await settled()
  })

  it('gives up a question that hangs, and asks anew', async () => {
    const open = openSession()
    await vi.advanceTimersByTimeAsync(8000)
    const [hanging] = phone.requests
    void openSession()
    await settled()
    // After 8 seconds the first question is aborted. The repeated opening leaves just one
    // successor, and the promise of the first opening is fulfilled by it as well.
    expect([hanging.aborted, phone.requests.length]).toEqual([true, 2])
    await answer(/sid/, sid('a'))
    await answer(/config/, config)
    await open
  })

  it('waits longer for each answer: a server that takes ten seconds for all of them gives one in the end', async () => {
    const open = openSession()
    await vi.advanceTimersByTimeAsync(9000)
    expect(phone.requests).toHaveLength(2)
    // The first question was cut off within 9 seconds. The second is already out by then and
    // survives another ten, so its limit must be longer than the 8 seconds of the first.
    await vi.advanceTimersByTimeAsync(10_000)
    await answer(/sid/, sid('a'))
    await answer(/config/, config)
    await open
    expect(phone.requests.map(({ aborted }) => aborted)).toEqual([true, false, false])
  })

  it('recovers as soon as the network is back', async () => {
    const open = openSession()
    phone.requests[0].fail()
    await settled()
    // The failure alone brings no new request at once; a retry would need time to pass. The online
    // event starts it without any.
    expect(phone.requests).toHaveLength(1)
    events.emit('online')
    await settled()
    await answer(/sid/, sid('a'))
    await answer(/config/, config)
    await open
  })

  it('asks a failing server at growing intervals, and keeps the session of a guest', async () => {
    const open = openSession()
    const times: number[] = []
    await answer(/sid/, sid('a'))
    for (let round = 0; round < 4; round++) {
      await answer(/config/, broken)
      const count = phone.requests.length
      const start = Date.now()
      // The clock moves in steps of half a second until a new request appears, so the measured
      // pauses are multiples of 500.
      while (phone.requests.length === count) await vi.advanceTimersByTimeAsync(500)
      times.push(Date.now() - start)
    }
    // The pause doubles with each failure. All four failures together bring one toast, and only
    // the configuration is asked for again, not the session.
    expect(times).toEqual([1000, 2000, 4000, 8000])
    expect(phone.toasts).toHaveLength(1)
    await answer(/config/, config)
    await open
    expect(store.get('uSid')).toBe('a')
  })

  it('takes a new session when the server says that the old one is gone', async () => {
    store.set('uSid', 'old')
    void openSession()
    // This code means that the stored id is no longer valid. A new one is fetched after the first
    // pause, and the user sees no toast.
    await answer(/config/, { code: 500, msg: '', data: { errCode: 'CR100011' } })
    await vi.advanceTimersByTimeAsync(1000)
    await answer(/sid/, sid('new'))
    await answer(/config/, config)
    expect([store.get('uSid'), phone.toasts]).toEqual(['new', []])
  })

  it('keeps a user logged in while the server fails', async () => {
    store.set('uSid', 'mine')
    store.set('userInfo', { no: '8001' } as UserInfo)
    const open = openSession()
    await answer(/config/, broken)
    await vi.advanceTimersByTimeAsync(1000)
    await answer(/config/, config)
    await open
    // A failing server is no reason to log out: neither the id nor the user is dropped.
    expect([store.get('uSid'), store.get('userInfo')?.no]).toEqual(['mine', '8001'])
  })
})

describe('logout', () => {
  it('gets the next session though the configuration of the last is still on its way, or never comes', async () => {
    store.set('uSid', 'old')
    void openSession()
    endSession()
    const next = openSession()
    // This goes to the question of the ended session, which is still the newest request. Only
    // after it is settled does the one for the new id go out.
    await answer(/config/, config)
    await answer(/sid/, sid('new'))
    // The opening is complete with the new id alone; the configuration is answered only
    // afterwards.
    await next
    await answer(/config/, broken)

    endSession()
    const later = openSession()
    await settled()
    await answer(/sid/, sid('newer'))
    await later
    expect(store.get('uSid')).toBe('newer')
    await answer(/config/, config)
  })
})

describe('renewal', () => {
  it('leads to the login page once and remembers the page that wanted it', async () => {
    store.set('uSid', 'old')
    phone.pages.push('pages/goods/goodsDetail?goodsId=5')
    void $http.get('getAd_List')
    await answer(/list/, { code: 401, msg: '', data: null })
    await answer(/sid/, sid('new'))
    await answer(/config/, config)
    expect(phone.pages.at(-1)).toBe('pages/login/login')
    expect(store.get('loginRedirect')).toBe('/pages/goods/goodsDetail?goodsId=5')

    void $http.get('getAd_List')
    await answer(/list/, { code: 401, msg: '', data: null })
    expect(phone.pages).toEqual(['pages/goods/goodsDetail?goodsId=5', 'pages/login/login'])
    expect(store.get('loginRedirect')).toBe('/pages/goods/goodsDetail?goodsId=5')
  })

  it('gives the login itself a new session when its own is gone', async () => {
    store.set('uSid', 'old')
    phone.pages.push('pages/index/index', 'pages/login/login')
    void $http.post('postLo_Login', { type: 'third' })
    await answer(/login/, { code: 500, msg: '', data: { errCode: 'CR100011' } })
    await answer(/sid/, sid('new'))
    // The refused login is repeated by itself with the same data under the new id, and the user
    // stays on the login page.
    const again = phone.requests.find(({ path, options }) => path.includes('login') && options.header['u-sid'] === 'new')
    expect([again?.options.data, phone.pages.at(-1)]).toEqual([{ type: 'third' }, 'pages/login/login'])
    phone.requests.find(({ path }) => path.includes('config'))?.answer(config)
    await settled()
  })

  it('opens one login page for a guest who taps again before it is there', async () => {
    phone.pages.push('pages/goods/goodsDetail?goodsId=5')
    // The second tap comes 700 ms after the first, and still only one login page is on the stack.
    for (const pause of [700, 2000]) {
      jumpLoginTo('/pages/cart/cart')
      await vi.advanceTimersByTimeAsync(pause)
    }
    expect(phone.pages).toEqual(['pages/goods/goodsDetail?goodsId=5', 'pages/login/login'])
  })

  it('lets a guest leave the login: what his page asks by itself leads there no more, what he taps does', async () => {
    // Sends a read or a write, refuses it with 401 and reports whether the login page opened. The
    // unfinished request is returned inside an object, because an async function would otherwise
    // wait for it, and it may stay open as long as the login page does.
    const ask = async (sid: string, isWrite = false) => {
      await vi.advanceTimersByTimeAsync(1000)
      const wanted = isWrite ? $http.post('postAd_add') : $http.get('getAd_List', {}, { read: true })
      await answer(/address/, { code: 401, msg: '', data: null })
      // Not each refusal leads to a new session, so these two are answered only when they have
      // been asked for.
      if (phone.requests.at(-1)?.path.includes('sid')) {
        await answer(/sid/, { code: 200, msg: '', data: { sid } })
        await answer(/config/, config)
      }
      return { wanted, isAtLogin: phone.pages.at(-1) === 'pages/login/login' }
    }
    store.set('uSid', 'guest')
    phone.pages.push('pages/index/index', 'pages/fund/balance')
    const first = await ask('a')
    expect(first.isAtLogin).toBe(true)
    phone.pages.pop()
    leaveLogin()
    // Leaving the login settles the request that led there, with undefined, so the page behind it
    // doesn't wait forever.
    expect(await first.wanted).toBeUndefined()

    const later = await ask('b')
    // The same page asks again by itself: it gets undefined at once and the user stays where he
    // is. A noted tap makes the next refusal lead to the login again.
    expect([later.isAtLogin, await later.wanted]).toEqual([false, undefined])
    noteTap()
    expect((await ask('tapped')).isAtLogin).toBe(true)
    phone.pages.pop()
    leaveLogin()

    phone.pages.push('pages/fund/integral')
    // Having left the login counts for the page it was left from; another page may lead there once
    // by itself.
    expect((await ask('c')).isAtLogin).toBe(true)
    // Removes the points page and the login above it, so that the balance page, which has led
    // there before, is on top again.
    phone.pages.splice(2)
    leaveLogin()
    // What a page does by itself, where its question has led there.
    expect((await ask('d', true)).isAtLogin).toBe(false)
    noteTap()
    expect((await ask('e', true)).isAtLogin).toBe(true)
  })
})

describe('login', () => {
  it.each([
    ['the same user', '8001', ['pages/index/index', 'pages/address/edit'], 'kept'],
    ['another user', '8002', ['pages/index/index'], undefined],
  ])('leads %s to his own', (_, no, pages, kept) => {
    // Calls the listener by a timer, so that running all timers also delivers the event that the
    // way back waits for.
    vi.stubGlobal('addEventListener', (_: string, arrive: () => void) => setTimeout(arrive))
    store.set('userInfo', { no: '8001' } as UserInfo)
    store.set('uSid', 'sid')
    store.set('unsettled', 'kept' as never)
    store.set('103shopInfoGoods', 'kept')
    phone.pages.push('pages/index/index', 'pages/address/edit')
    const asked = vi.fn()
    void $http.get('getAd_List', { page: no }, { read: true }).then(asked)
    phone.requests[0].answer({ code: 401, msg: '', data: null })
    endSession()
    // Ending the session alone removes nothing of this, since the same user may come back. What
    // happens to it is decided at the next login.
    expect(store.get('unsettled')).toBe('kept')
    store.set('loginRedirect', '/pages/address/edit')
    phone.pages.push('pages/login/login', 'pages/login/mobile')
    store.set('userInfo', { no } as UserInfo)
    // The login pages leave the stack in both cases. User 8001 finds his address form and kept
    // data again; for 8002 the form goes too, and both stored entries are cleared.
    loginRedirect()
    vi.runAllTimers()
    expect(phone.pages).toEqual(pages)
    expect(store.get('unsettled')).toBe(kept)
    expect(store.get('103shopInfoGoods')).toBe(kept)
  })

  it('lets who has left it before its answer came stay where he is by then', () => {
    store.set('uSid', 'sid')
    store.set('userInfo', { no: '8001' } as UserInfo)
    store.set('loginRedirect', '/pages/mine/mine')
    phone.pages.push('pages/index/index', 'pages/address/edit')
    // No login page is on the stack any more, so the remembered address isn't opened although it
    // is still stored.
    loginRedirect()
    vi.runAllTimers()
    expect(phone.pages).toEqual(['pages/index/index', 'pages/address/edit'])
  })

  it('never sends what the user before has begun', async () => {
    store.set('uSid', 'old')
    store.set('userInfo', { no: '8001' } as UserInfo)
    phone.pages.push('pages/index/index', 'pages/fund/balance')
    // The write hangs on the answer to the read, which was refused under user 8001. If the read
    // were repeated after the login, the write would go out in the name of 8002.
    const transferred = $http.get('getAd_List', {}, { read: true }).then(() => $http.post('postAd_add', {}))
    await answer(/list/, { code: 401, msg: '', data: null })
    endSession()
    phone.pages.push('pages/login/login')
    store.set('uSid', 'new')
    store.set('userInfo', { no: '8002' } as UserInfo)
    loginRedirect()
    leaveLogin()
    await vi.runAllTimersAsync()
    // One request means that neither the refused read was repeated nor the write sent.
    expect(phone.requests.filter(({ path }) => path.includes('/address/'))).toHaveLength(1)
    // A settled promise in first place would win the race, so "waiting" shows that the old chain
    // stays pending: it gets no answer at all, not even undefined, and can't go on.
    expect(await Promise.race([transferred, Promise.resolve('waiting')])).toBe('waiting')
  })
})

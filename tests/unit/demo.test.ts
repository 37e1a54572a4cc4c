/*
 * Sends signed requests straight to the demo backend's answer function, without a server, and
 * checks the rules it keeps on signatures, verbs, logins, sessions, money and orders. A session
 * begins with open, which fetches a sid and can log it in; ask then signs each request with that
 * sid. What a request changed is read back through another endpoint, so the order of the calls
 * within a test matters.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test, vi } from 'vitest'
import type { EndpointName } from '@/common/endpoints'
import { endpoints, requestOf } from '@/common/endpoints'
import { envelopeFor, leftToPay } from '@/o2o/onpay/counter'
import { answer, clashes } from '../../demo'
import { findGoods } from '../../demo/catalogue'
import { sign } from '../sign'

/** Asks as the app does; `forged` headers replace others after the signing. */
async function ask(path: string, { sid = '', uid = '', body, forged }: { sid?: string, uid?: string, body?: object, forged?: Record<string, string> } = {}) {
  // The signature is made over the sid and uid given here. Whatever `forged` puts in their place
  // later no longer fits it.
  const signed = sign({ 'u-pmid': '1', 'u-sid': sid, 'u-t': '1700000000', 'u-ua': 'android.*MicroMessenger.*android', 'u-uid': uid, 'u-ver': '1.0.9' })
  // The presence of a body picks the verb: even an empty object makes it a POST.
  const response = await answer(new Request(`http://localhost${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { ...signed, ...forged },
    body: body && JSON.stringify(body),
  }))
  // A network error as a Response has the type 'error' and no JSON to read, so it is told apart
  // before parsing.
  return response.type === 'error' ? 'dropped' : response.json()
}

const password = { mobile: '13800000000', type: 'password', password: 'demo123456' }

/**
 * The login's answer isn't looked at. A test that cares about it calls the login endpoint itself.
 */
async function open(login?: object) {
  const { data: { sid } } = await ask('/api/get-sid')
  if (login) await ask('/api/login', { sid, body: login })
  return sid as string
}

test('a request that was changed after its signing is refused', async () => {
  const sid = await open(password)
  expect(await ask('/api/user-credit2', { sid })).toMatchObject({ code: 200, data: { credit2: '1286.50' } })
  expect(await ask('/api/user-credit2', { sid, forged: { 'u-uid': 'V1' } })).toMatchObject({ code: 403, data: null })
  // Here the sid of a logged-in session is put on a request that was signed for a guest's.
  expect(await ask('/api/user-credit2', { sid: await open(), forged: { 'u-sid': sid } })).toMatchObject({ code: 403, data: null })
})

test('a request by the wrong verb is refused', async () => {
  const sid = await open(password)
  expect(await ask('/address/site/list', { sid })).toMatchObject({ code: 200 })
  // The address list is read by GET, so the empty body, which turns this into a POST, must be
  // refused. The next request is the reverse, a GET where a POST is due.
  expect(await ask('/address/site/list', { sid, body: {} })).toMatchObject({ code: 405 })
  expect(await ask('/user/user-finance/pay-list', { sid })).toMatchObject({ code: 405 })
})

test('every endpoint that the app asks is answered', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // The endpoint definitions are left out because they would name every endpoint and make all of
  // them look used. The dot in the pattern stands for the slash or backslash between the folders.
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(file => /\.(ts|n?vue)$/.test(file) && !/common.endpoints/.test(file))
  const code = files.map(file => readFileSync(`src/${file}`, 'utf8')).join('')
  const headers = sign({ 'u-pmid': '1', 'u-sid': await open(), 'u-t': '1700000000', 'u-ua': 'android.*MicroMessenger.*android', 'u-ver': '1.0.9' })
  // An endpoint counts as used when its name stands in single quotes somewhere in the sources. A
  // name put together at run time or written in other quotes isn't found.
  const asked = (Object.keys(endpoints) as EndpointName[]).filter(name => code.includes(`'${name}'`))
  const answers = await Promise.all(asked.map(async (name) => {
    // By a verb that nobody takes it does nothing.
    const response = await answer(new Request(`http://localhost${requestOf(name).path}`, { method: 'PUT', headers }))
    return { name, ...await response.json() as { code?: number } }
  }))
  // Only a 404 means that no handler exists. Any other refusal, such as 405 for the verb, shows
  // that the path is known.
  expect(answers.filter(({ code }) => code === 404)).toEqual([])
})

test('a guest is sent to the login page', async () => {
  const sid = await open()
  for (const path of ['/api/user-info', '/user/user-finance/pay-list', '/user/site/file?op=upload&type=image']) {
    expect(await ask(path, { sid }), path).toMatchObject({ code: 401 })
  }
  // A binding completes a login that waits for it, and nothing else.
  await ask('/api/bind-invite-code', { sid, body: { invite_code: '' } })
  // Neither the binding, with no login waiting, nor a wrong password may turn the guest into a
  // user.
  await ask('/api/login', { sid, body: { ...password, password: 'guess' } })
  expect(await ask('/api/user-info', { sid })).toMatchObject({ code: 401 })
})

test('what happens in one session stays there', async () => {
  const [one, other] = [await open(), await open()]
  const province = async (sid: string) => (await ask('/api/user-info', { sid })).data.userInfo.province

  // With the hold on the region this session's login stops at CR100208 until an address is bound,
  // while the other session logs in at once.
  await ask('/demo/set', { body: { sid: one, hold: 'region' } })
  expect(await ask('/api/login', { sid: one, body: password })).toMatchObject({ code: 500, data: { errCode: 'CR100208' } })
  expect(await ask('/api/login', { sid: other, body: password })).toMatchObject({ code: 200 })
  // Binding completes the waiting login, so no second login follows. The province goes to this
  // session alone; the other keeps 33.
  await ask('/api/bind-address', { sid: one, body: { province: '11', city: '1101', area: '110101' } })
  expect([await province(one), await province(other)]).toEqual(['11', '33'])

  // The fault is meant for one request of this session. The other session asks first to show that
  // it neither meets the fault nor uses it up; then this one is dropped once and answered again.
  await ask('/demo/mode', { body: { sid: one, mode: 'drop', only: ['getUs_UserInfo'], times: 1 } })
  expect(await province(other)).toBe('33')
  expect(await ask('/api/user-info', { sid: one })).toBe('dropped')
  expect(await province(one)).toBe('11')
})

test('an unknown phone number registers: its account is empty, and the demo user\'s stays as it was', async () => {
  const byCode = { mobile: '13511112222', type: 'sms', sms_code: '123456' }
  const balance = async (sid: string) => (await ask('/api/user-credit2', { sid })).data.credit2
  const sid = await open(password)
  // A password login with an unknown number is refused. Only the login by SMS code registers it.
  expect(await ask('/api/login', { sid, body: { ...password, mobile: byCode.mobile } })).toMatchObject({ code: 400 })
  // Like everybody's first login it waits for an inviter and a region.
  expect(await ask('/api/login', { sid, body: byCode })).toMatchObject({ data: { errCode: 'CR100202' } })
  // Lifting the hold lets the same login through on the second try, without binding an inviter or
  // a region.
  await ask('/demo/set', { body: { sid, hold: '' } })
  expect(await ask('/api/login', { sid, body: byCode })).toMatchObject({ code: 200, data: { userInfo: { mobile: byCode.mobile } } })
  expect(await balance(sid)).toBe('0.00')
  await ask('/api/login', { sid, body: password })
  expect(await balance(sid)).toBe('1286.50')
})

test('who has just registered finds nobody\'s orders, rebates or records, but his own and what others offer', async () => {
  const sid = await open()
  const byCode = { mobile: '13511112222', type: 'sms', sms_code: '123456' }
  // The first login registers the number but waits; once the hold is lifted, the second one
  // enters. Without both, the lists below would be asked for as a guest.
  await ask('/api/login', { sid, body: byCode })
  await ask('/demo/set', { body: { sid, hold: '' } })
  await ask('/api/login', { sid, body: byCode })
  const found: string[] = []
  for (const name of Object.keys(endpoints) as EndpointName[]) {
    const { path, verbs } = requestOf(name)
    // Endpoints are picked by name: it must speak of a list, log or record and also of orders,
    // teams, rebates or the like. A new endpoint with such a name is checked without a change
    // here.
    if (!/list|log$|record/i.test(name) || !/order|team|rebate|log|record/i.test(name)) continue
    // GET is used where the endpoint takes it, otherwise a POST with an empty body.
    const { data } = await ask(path, { sid, body: verbs.includes('GET') ? undefined : {} })
    // The rows are either the data itself or the first array among its fields. Data that is null
    // yields no rows and passes.
    const rows = Array.isArray(data) ? data : Object.values(data ?? {}).find(Array.isArray)
    if (rows?.length) found.push(name)
  }
  // The one list that may hold something for a newcomer, as it shows what others offer.
  expect(found).toEqual(['getSanGro_flotationOrderList'])

  // Nor an envelope that a shop has given somebody, or his title.
  expect(await ask(requestOf('getSanPl_getUserHb').path, { sid })).toMatchObject({ code: 200, data: null })
  expect(await ask(requestOf('getSanTh_balanceLog').path, { sid })).toMatchObject({ data: { level_name: '普通会员' } })

  const { data: { shortLink } } = await ask(requestOf('postTk_getSuningLink').path, { sid, body: { goodsid: '5205' } })
  // Opening the link is what buys the goods. It is requested unsigned, as a browser would do, and
  // the order then shows up in the session that asked for the link.
  await answer(new Request(shortLink))
  expect(await ask(requestOf('postTk_orderList').path, { sid, body: {} })).toMatchObject({ data: { list: [{ goods_id: '5205' }] } })
})

test('who is there is still known after a thousand other visitors', async () => {
  const sid = await open(password)
  for (let other = 0; other < 1100; other++) {
    await open()
    // The user asks again at 0, 500 and 1000, so no more than 500 new sessions come between two of
    // his requests, though 1100 are opened in all.
    if (other % 500 === 0) await ask('/api/user-info', { sid })
  }
  expect(await ask('/api/user-info', { sid })).toMatchObject({ code: 200, data: { userInfo: { nickname: '林小满' } } })
})

test('after midnight the user can sign in again', async () => {
  const { path } = requestOf('getUs_Sign')
  const sid = await open(password)
  const tomorrow = new Date()
  expect(await ask(path, { sid })).toMatchObject({ code: 200 })
  expect(await ask(path, { sid })).toMatchObject({ code: 400 })
  // Only Date is replaced, so timers go on as usual. setDate carries over the end of a month and
  // returns the milliseconds that `now` takes.
  vi.useFakeTimers({ toFake: ['Date'], now: tomorrow.setDate(tomorrow.getDate() + 1) })
  expect(await ask(path, { sid })).toMatchObject({ code: 200 })
  vi.useRealTimers()
})

test.each([12.35, 0.99, 88.88, 1280])('a shop\'s counter takes what its page shows of ¥%d', async (price) => {
  const sid = await open(password)
  const balance = async () => Number((await ask('/api/user-credit2', { sid })).data.credit2)
  const before = await balance()
  // The password here is the one for payments, not the one of the login.
  expect(await ask(requestOf('postOt_OfflineOrder').path, { sid, body: { smid: 1, pay_price: price, platform: 3, use_hb: 1, password: '123456' } })).toMatchObject({ code: 200 })
  // The expected sum comes from the page's own functions, so page and backend have to agree on the
  // envelope and its rounding. The comparison to five decimals only absorbs the floating-point
  // error of the subtraction.
  expect(before - await balance()).toBeCloseTo(leftToPay(price, envelopeFor(price, 10)), 5)
})

test('in the plain manner he answers as an ordinary backend does, also beside a fault, until all is well', async () => {
  const sid = await open()
  const set = (mode: object) => ask('/demo/mode', { body: { sid, ...mode } })
  // A refused answer may carry no data, hence the optional access to the third station.
  const third = async () => (await ask(requestOf('getTa_xjStation').path, { sid })).data?.[2]
  expect(await third()).toMatchObject({ storePrice: 7.25, huiLabels: '' })

  await set({ mode: 'plain' })
  expect(await third()).toMatchObject({ storePrice: '7.25', huiLabels: null })
  // The refusal is laid over the plain manner for one request and doesn't replace it: the request
  // after it still gets the price as a text.
  await set({ mode: 'refuse', only: ['getTa_xjStation'], msg: '稍后再试', times: 1 })
  const { code, msg } = await ask(requestOf('getTa_xjStation').path, { sid })
  // The code of a refusal may vary in the plain manner, so any of the three will do, while the
  // message must come through unchanged.
  expect([1, 400, 403]).toContain(code)
  expect(msg).toBe('稍后再试')
  expect(await third()).toMatchObject({ storePrice: '7.25' })

  await set({ mode: 'well' })
  expect(await third()).toMatchObject({ storePrice: 7.25 })
})

test('no request is answered by two handlers', () => expect(clashes).toEqual([]))

test('every mall sells through one book of orders', async () => {
  const sid = await open(password)
  const post = async (path: string, body: object) => (await ask(path, { sid, body })).data
  // The quote's payId ties the steps together: it becomes the order's pay_unionId, and the order's
  // trade_id is then what gets paid.
  const { payId } = await post('/qn-shop/api/order/points-pay', { goods_list: [{ goods_id: 6102, goods_sku_id: 610201, number: 2 }], address_id: '' })
  const [{ id: address_id }] = (await ask('/address/site/list', { sid })).data

  // Asked twice, as after a lost answer, it is ordered once.
  const body = { pay_unionId: payId, address_id, spid_list: [{ spid: 31, remarks: '轻放' }] }
  const placed = await post('/qn-shop/api/order/place-order', body)
  expect(await post('/qn-shop/api/order/place-order', body)).toEqual(placed)
  expect(placed).toMatchObject({ total_amount: '19.80', total_points: 1200 })

  expect(await post('/qn-shop/api/pay/handle-pay', { order_no: placed.trade_id, amount: '19.80', pay_type: 3, password: '123456' })).toBe(true)
  // Takes the first row, where the order just paid is expected.
  const { list: [order] } = await post('/order/order/order-list-new', { order_type: 6 })
  expect(order).toMatchObject({ trade_id: placed.trade_id, order_status: 2, merchant_name: '积分兑换中心', remarks: '轻放' })
  // The balance falls by exactly the order's amount: 1286.50 - 19.80 = 1266.70.
  expect((await ask('/api/user-credit2', { sid })).data).toMatchObject({ credit1: '2060', credit2: '1266.70' })
})

test('several buyers pay less than one alone', async () => {
  const sid = await open()
  const { list: together } = (await ask('/qn-group-buying/api/goods/list', { sid })).data
  // An equal price counts as dearer too. Goods missing from the catalogue are compared with 0 and
  // so end up in this list, which makes the test fail.
  const dearer = together.filter((goods: { goods_id: number, group_price: number }) => goods.group_price >= (findGoods(goods.goods_id)?.min_price ?? 0))
  // Without this an empty list would pass the next check.
  expect(together.length).toBeGreaterThan(0)
  expect(dearer).toEqual([])
})

test('the other side of a deal acts as it is told to', async () => {
  const sid = await open(password)
  const state = async () => (await ask('/qn-property/api/repairs/list', { sid })).data.list[0].status_name
  // Each round applies for a new repair, and the state is read from the first row, so the newest
  // has to stand first.
  for (const [others, outcome] of [['wait', '待派单'], ['refuse', '已驳回'], ['agree', '已派单']]) {
    await ask('/demo/set', { body: { sid, others } })
    await ask('/qn-property/api/repairs/apply-repairs', { sid, body: { type: 2 } })
    expect(await state(), others).toBe(outcome)
  }
})

test('a partner\'s goods is bought when its link is opened, as a web page or by an app\'s address, and not when it is asked for', async () => {
  const [sid, other] = [await open(password), await open(password)]
  const bought = async (sid: string) => (await ask('/order/order/order-list', { sid, body: { order_status: 1 } })).data.list.map(({ goods_id }: { goods_id: string }) => goods_id)
  // The first digit of the goods number goes along as bytype, '2' for 2205 and '3' for 3201.
  const linkTo = async (goodsid: string) => (await ask('/qn-tbk/api/goods/get-link', { sid, body: { goodsid, bytype: goodsid[0] } })).data.short_url as string
  const [atJd, atPdd] = [await linkTo('2205'), await linkTo('3201')]
  // Both links exist by now, yet nothing is bought.
  expect(await bought(sid)).toEqual([])

  // Loaded again, the page sells nothing more.
  for (const address of [atJd, atJd]) await answer(new Request(address))
  expect(await bought(sid)).toEqual(['2205'])
  // The web address sits inside JSON inside the app's address. It is encoded once as a parameter
  // there and again below, to fit into a single part of the path.
  const inApp = `openapp://virtual?params=${encodeURIComponent(JSON.stringify({ url: atPdd }))}`
  await answer(new Request(`http://localhost/demo/web/${encodeURIComponent(inApp)}`))
  expect(await bought(sid)).toEqual(['3201', '2205'])
  // Both sessions log in with the same account, and still the purchases stay with the session that
  // asked for the links.
  expect(await bought(other)).toEqual([])
})

import { expect, test } from 'vitest'
import { answer } from '../../demo'
import { sign } from '../sign'

/** Asks as the app does; `forged` headers replace others after the signing. */
async function ask(path: string, { sid = '', uid = '', body, forged }: { sid?: string, uid?: string, body?: object, forged?: Record<string, string> } = {}) {
  const signed = sign({ 'u-pmid': '1', 'u-sid': sid, 'u-t': '1700000000', 'u-ua': 'android.*MicroMessenger.*android', 'u-uid': uid, 'u-ver': '1.0.9' })
  const response = await answer(new Request(`http://localhost${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { ...signed, ...forged },
    body: body && JSON.stringify(body),
  }))
  return response.type === 'error' ? 'dropped' : response.json()
}

const password = { mobile: '13800000000', type: 'password', password: 'demo123456' }

async function open(login?: object) {
  const { data: { sid } } = await ask('/api/get-sid')
  if (login) await ask('/api/login', { sid, body: login })
  return sid as string
}

test('a request that was changed after its signing is refused', async () => {
  const sid = await open(password)
  expect(await ask('/api/user-credit2', { sid })).toMatchObject({ code: 200, data: { credit2: '1286.50' } })
  expect(await ask('/api/user-credit2', { sid, forged: { 'u-uid': 'V1' } })).toMatchObject({ code: 403, data: null })
  expect(await ask('/api/user-credit2', { sid: await open(), forged: { 'u-sid': sid } })).toMatchObject({ code: 403, data: null })
})

test('a guest is sent to the login page', async () => {
  const sid = await open()
  for (const path of ['/api/user-info', '/user/user-finance/pay-list', '/user/site/file?op=upload&type=image']) {
    expect(await ask(path, { sid }), path).toMatchObject({ code: 401 })
  }
  // A binding completes a login that waits for it, and nothing else.
  await ask('/api/bind-invite-code', { sid, body: { invite_code: '' } })
  await ask('/api/login', { sid, body: { ...password, password: 'guess' } })
  expect(await ask('/api/user-info', { sid })).toMatchObject({ code: 401 })
})

test('what happens in one session stays there', async () => {
  const [one, other] = [await open(), await open()]
  const province = async (sid: string) => (await ask('/api/user-info', { sid })).data.userInfo.province

  await ask('/demo/set', { body: { sid: one, hold: 'region' } })
  expect(await ask('/api/login', { sid: one, body: password })).toMatchObject({ code: 500, data: { errCode: 'CR100208' } })
  expect(await ask('/api/login', { sid: other, body: password })).toMatchObject({ code: 200 })
  await ask('/api/bind-address', { sid: one, body: { province: '11', city: '1101', area: '110101' } })
  expect([await province(one), await province(other)]).toEqual(['11', '33'])

  await ask('/demo/mode', { body: { sid: one, mode: 'drop', only: ['getUs_UserInfo'], times: 1 } })
  expect(await province(other)).toBe('33')
  expect(await ask('/api/user-info', { sid: one })).toBe('dropped')
  expect(await province(one)).toBe('11')
})

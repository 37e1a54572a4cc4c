import type { APIRequestContext } from '@playwright/test'
import { request } from '@playwright/test'
import { type EndpointName, requestOf } from '@/common/endpoints'
import { sign } from '../../sign'

const demoUser = { mobile: '13800000000', type: 'password', password: 'demo123456' }

/** Asks the demo operator as the app would. */
async function ask(api: APIRequestContext, name: EndpointName, sid = '', data?: object) {
  const { path, verbs: [method] } = requestOf(name)
  const answer = await api.fetch(path, {
    method,
    data,
    headers: sign({ 'u-pmid': '1', 'u-sid': sid, 'u-t': String(Math.floor(Date.now() / 1000)) }),
  })
  const body = await answer.json() as { code: number, msg: string, data: object }
  if (body.code !== 200) throw new Error(`${name}: ${body.msg}`)
  return body.data
}

/** A value as the platform keeps it. */
export const stored = (value: unknown) => typeof value === 'string' ? value : JSON.stringify({ type: typeof value, data: value })

/** What the app has stored after a login, and by which cookies the operator knows the user. */
export async function logIn(baseURL: string) {
  const api = await request.newContext({ baseURL })
  const { sid } = await ask(api, 'getCo_Sid') as { sid: string }
  const { userInfo } = await ask(api, 'postLo_Login', sid, demoUser) as { userInfo: object }
  const { cookies } = await api.storageState()
  await api.dispose()
  return { cookies, storage: new Map(Object.entries({ uSid: sid, userInfo, has_read_privacy: true }).map(([name, value]) => [name, stored(value)])) }
}

export type Login = Awaited<ReturnType<typeof logIn>>

/** The same login for a browser's context. */
export const storageStateOf = ({ cookies, storage }: Login, baseURL: string) => ({
  cookies,
  origins: [{ origin: new URL(baseURL).origin, localStorage: [...storage].map(([name, value]) => ({ name, value })) }],
})

import type { APIRequestContext, Page } from '@playwright/test'
import { test as base, expect, request } from '@playwright/test'
import { endpoints, type EndpointName } from '@/common/endpoints'
import type { StoreKeys } from '@/common/store'
import type { Fault } from '../../../demo/faults'
import { sign } from '../../sign'

export { expect }

const demoUser = { mobile: '13800000000', type: 'password', password: 'demo123456' }

/** Asks the demo operator as the app would. */
async function ask(api: APIRequestContext, name: EndpointName, sid = '', data?: object) {
  const answer = await api.fetch(endpoints[name], {
    method: data ? 'POST' : 'GET',
    data,
    headers: sign({ 'u-pmid': '1', 'u-sid': sid, 'u-t': String(Math.floor(Date.now() / 1000)) }),
  })
  const body = await answer.json() as { code: number, msg: string, data: object }
  if (body.code !== 200) throw new Error(`${name}: ${body.msg}`)
  return body.data
}

/** A value as the platform keeps it in the browser. */
const stored = (value: unknown) => typeof value === 'string' ? value : JSON.stringify({ type: typeof value, data: value })

/** What the browser remembers of a login. */
async function logIn(baseURL: string) {
  const api = await request.newContext({ baseURL })
  const { sid } = await ask(api, 'getCo_Sid') as { sid: string }
  const { userInfo } = await ask(api, 'postLo_Login', sid, demoUser) as { userInfo: object }
  const { cookies } = await api.storageState()
  await api.dispose()
  const localStorage = Object.entries({ uSid: sid, userInfo }).map(([name, value]) => ({ name, value: stored(value) }))
  return { cookies, origins: [{ origin: new URL(baseURL).origin, localStorage }] }
}

/** The app in a browser of its own, with data of its own. */
export class App {
  constructor(readonly page: Page) {}

  /** Opens a route as a link from outside does: the app starts anew. */
  async open(route: string) {
    await this.page.goto('about:blank')
    await this.page.goto(`/#${route}`)
  }

  /** The page in front. */
  get screen() {
    return this.page.locator('uni-page').last()
  }

  /** The toast, the loading mask among them. */
  get toast() {
    return this.page.locator('uni-toast')
  }

  /** Waits until the page of the route is in front. */
  async isAt(route: string) {
    await expect(this.screen).toHaveAttribute('data-page', route.replace(/^\//, ''))
  }

  /** Makes the demo operator fail: `fail({ mode: 'refuse', only: ['getAd_List'], times: 1 })`. `{ mode: 'well' }` mends it. */
  async fail(fault: Omit<Fault, 'only'> & { only?: EndpointName[] }) {
    await this.page.request.post('/demo/mode', { data: fault })
  }

  /** Brings a situation about in the demo's data: `demo({ maintenance: 1 })`. */
  async demo(switches: Record<string, string | number>) {
    await this.page.request.post('/demo/set', { data: switches })
  }

  /** What the app has stored under the key. */
  read<Key extends keyof StoreKeys>(key: Key): Promise<StoreKeys[Key] | undefined> {
    return this.page.evaluate((key) => {
      const text = localStorage.getItem(key)
      if (text === null) return undefined
      try {
        return (JSON.parse(text) as { data: never }).data ?? text
      }
      catch {
        return text as never
      }
    }, key)
  }
}

/**
 * Tests get the app with the demo user logged in; `test.use({ guest: true })` starts without anything stored.
 *
 *     test('a paid order stands in the list', async ({ app }) => {
 *       await app.open('/pages/order/list')
 */
export const test = base.extend<{ guest: boolean, app: App }>({
  guest: [false, { option: true }],
  storageState: async ({ guest, baseURL }, use) => use(guest || !baseURL ? undefined : await logIn(baseURL)),
  app: async ({ page }, use) => use(new App(page)),
})

import { test as base, expect } from '@playwright/test'
import { setClock } from '../../../demo/clock'
import { App } from './browserApp'
import type { Login } from './login'
import { logIn, storageStateOf } from './login'
import { PhoneApp } from './phoneApp'

export { type App, expect }

const ahead = Number(process.env.CLOCK_AHEAD ?? 0)
setClock(ahead)

export interface Options {
  /** Starts without anything stored. */
  guest: boolean
  /** The built phone app in place of the browser's. */
  onPhone: boolean
  /** The operator answers as an ordinary backend does, in a browser (`plain` in demo/README.md). */
  plain: boolean
}

/**
 * Tests get the app with the demo user logged in; `test.use({ guest: true })` starts without anything stored.
 *
 *     test('a paid order stands in the list', async ({ app }) => {
 *       await app.open('/pages/order/list')
 *
 * The same journeys run on a phone: `npm test -- phone`. Those tagged `@phone` do at each `npm test`.
 */
export const test = base.extend<Options & { login: Login | undefined, app: App }>({
  guest: [false, { option: true }],
  onPhone: [false, { option: true }],
  plain: [false, { option: true }],
  login: async ({ guest, baseURL }, use) => use(guest || !baseURL ? undefined : await logIn(baseURL)),
  storageState: async ({ login, baseURL }, use) => use(login && baseURL ? storageStateOf(login, baseURL) : undefined),
  context: async ({ context }, use) => {
    await context.addInitScript(setClock, ahead)
    await use(context)
  },
  app: async ({ page, baseURL, login, onPhone, plain, userAgent }, use) => {
    if (!onPhone) {
      const app = new App(page, plain)
      if (plain) await app.fail({ mode: 'plain' })
      return use(app)
    }
    const app = new PhoneApp({ page, operator: baseURL ?? '', storage: login?.storage ?? new Map(), os: userAgent?.includes('iPhone') ? 'iOS' : 'Android' })
    await use(app)
    app.end()
  },
})

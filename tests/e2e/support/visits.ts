import type { Page } from '@playwright/test'

// Opens one page after another in the same browser, as the app does.

/** The light page that every other is opened from. */
export const base = 'pages/webview/illegal'

declare global {
  interface Window {
    requestsOnTheirWay: number
  }
}

/** Runs before the app: counts its requests. */
export function countRequests() {
  const { send } = XMLHttpRequest.prototype
  window.requestsOnTheirWay = 0
  XMLHttpRequest.prototype.send = function (body) {
    window.requestsOnTheirWay++
    this.addEventListener('loadend', () => window.requestsOnTheirWay--)
    send.call(this, body)
  }
}

interface AppElement extends Element {
  __vue_app__: { config: { globalProperties: { $router: { push: (to: object) => Promise<unknown> } } } }
}

/** Opens a page on top of the one in front. */
export function push(page: Page, route: string, query = '') {
  return page.evaluate(([route, text]) => {
    const { $router } = document.querySelector<AppElement>('#app')!.__vue_app__.config.globalProperties
    const query = Object.fromEntries(text.split('&').filter(Boolean).map(part => part.split('=')))
    return $router.push({ path: `/${route}`, query, state: { __id__: Date.now(), __type__: 'navigateTo' } }).then(() => {})
  }, [route, query])
}

export const positionOf = (page: Page) => page.evaluate(() => (history.state as { position: number }).position)

/** Goes back to the base page, however many pages the visited one has opened. What lies open over a page goes first. */
export async function back(page: Page, position: number) {
  for (let tries = 0; tries < 4; tries++) {
    // A page that leaves by itself at the same moment has led out of the app.
    const isOutside = await page.evaluate(() => !history.state)
    const steps = isOutside ? 1 : position - await positionOf(page)
    if (steps) await page.evaluate(steps => history.go(steps), steps)
    if (await page.locator(`uni-page[data-page="${base}"]`).waitFor({ timeout: 1500 }).then(() => true, () => false)) return true
  }
  return false
}

import type { BrowserContext, Page } from '@playwright/test'
import { routes } from '../routes'
import { App, test } from './support/app'

/** The light page that every other is opened from. */
const base = 'pages/webview/illegal'

/** So many tabs share the routes of a run. */
const tabs = 2

declare global {
  interface Window {
    requestsOnTheirWay: number
  }
}

/** Runs before the app: counts its requests. */
function countRequests() {
  const { send } = XMLHttpRequest.prototype
  window.requestsOnTheirWay = 0
  XMLHttpRequest.prototype.send = function (body) {
    window.requestsOnTheirWay++
    this.addEventListener('loadend', () => window.requestsOnTheirWay--)
    send.call(this, body)
  }
}

/** What is wrong with the page in front; empty once it stands. */
function trouble() {
  const isVisible = (element: Element) => element.getClientRects().length > 0
  const page = [...document.querySelectorAll<HTMLElement>('uni-page')].find(isVisible)
  if (!page || page.querySelector('.uni-async-loading')) return 'never loads'
  if (window.requestsOnTheirWay) return 'waits for an answer for ever'
  if ([...document.querySelectorAll('uni-toast .uni-loading')].some(isVisible)) return 'its loading mask stays'
  const hasPicture = [...page.querySelectorAll('img, svg, canvas, video, iframe, input')].some(isVisible)
  return page.innerText.trim() || hasPicture ? '' : 'shows nothing'
}

async function settle(page: Page) {
  const stands = await page.waitForFunction(`!(${trouble})()`, undefined, { timeout: 10_000 }).catch(() => undefined)
  return stands ? '' : page.evaluate(trouble)
}

interface AppElement extends Element {
  __vue_app__: { config: { globalProperties: { $router: { push: (to: object) => Promise<unknown> } } } }
}

/** Opens the route as the app does, on top of the page in front. */
function push(route: string) {
  const { $router } = document.querySelector<AppElement>('#app')!.__vue_app__.config.globalProperties
  return $router.push({ path: `/${route}`, state: { __id__: Date.now(), __type__: 'navigateTo' } }).then(() => {})
}

const positionOf = (page: Page) => page.evaluate(() => (history.state as { position: number }).position)

/** Goes back to the base page, however many pages the visited one has opened. */
async function back(page: Page, position: number) {
  const steps = position - await positionOf(page)
  if (steps) await page.evaluate(steps => history.go(steps), steps)
  return page.locator(`uni-page[data-page="${base}"]`).waitFor({ timeout: 5000 }).then(() => true, () => false)
}

async function openTab(context: BrowserContext, queue: string[], problems: Set<string>, countsErrors: boolean) {
  const page = await context.newPage()
  const app = new App(page)
  let route = base
  let isSound = true
  const note = (problem: string) => {
    if (!problem) return
    isSound = false
    problems.add(`${route}: ${problem.split('\n').slice(0, 2).join('\n')}`)
  }
  const noteError = (error: string) => {
    if (countsErrors) note(error)
    else isSound = false
  }
  page.on('pageerror', error => noteError(error.stack ?? error.message))
  page.on('console', (message) => {
    if (message.type() === 'error' && !message.text().startsWith('Failed to load resource')) noteError(message.text())
  })
  await app.open(`/${base}`)
  await settle(page)

  return async () => {
    for (route = queue.shift() ?? ''; route; route = queue.shift() ?? '') {
      const position = await positionOf(page)
      await page.evaluate(push, route)
      note(await settle(page))
      // The page's own delays: toasts, polling, the way back after a message.
      await page.clock.runFor(2000).catch((error: Error) => note(error.message))
      note(await settle(page))
      // What a broken page leaves behind is not the next one's fault.
      if (!await back(page, position) || !isSound) await app.open(`/${base}`)
      isSound = true
    }
  }
}

test.use({ screenshot: 'off' })

const modes = [
  { title: 'answering well', mode: 'well' },
  { title: 'refusing everything', mode: 'refuse' },
  { title: 'answering empty', mode: 'empty' },
  { title: 'out of reach', mode: 'drop' },
  { title: 'acting without an answer', mode: 'lose' },
  // A part of a page may fail then, but never the page.
  { title: 'answering in pieces', mode: 'garble' },
] as const

for (const { title, mode } of modes) {
  test(`every page opens with the server ${title}`, async ({ context, app }) => {
    test.setTimeout(900_000)
    await context.addInitScript(countRequests)
    await context.clock.install()
    const queue = [...routes]
    const problems = new Set<string>()
    const runs = await Promise.all(Array.from({ length: tabs }, () => openTab(context, queue, problems, mode !== 'garble')))
    await app.fail({ mode })
    await Promise.all(runs.map(run => run()))
    if (problems.size) throw new Error(`${problems.size} problems:\n\n${[...problems].join('\n\n')}`)
  })
}

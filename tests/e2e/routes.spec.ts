import type { BrowserContext, Page } from '@playwright/test'
import pages from '@/pages.json'
import { App, expect, test } from './support/app'

const routes = [
  ...pages.pages.map(({ path }) => path),
  ...pages.subPackages.flatMap(({ root, pages }) => pages.map(({ path }) => `${root}/${path}`)),
]

/** A light page that the others are opened from. */
const base = 'pages/webview/illegal'

/** So many browser pages share the routes of a run. */
const tabs = 2

/** Runs before the app: counts its requests on their way. */
function countRequests() {
  const { send } = XMLHttpRequest.prototype
  window.requestsOnTheirWay = 0
  XMLHttpRequest.prototype.send = function (body) {
    window.requestsOnTheirWay++
    this.addEventListener('loadend', () => window.requestsOnTheirWay--)
    send.call(this, body)
  }
}

declare global {
  interface Window {
    requestsOnTheirWay: number
  }
}

interface Router {
  push: (to: object) => Promise<unknown>
}

/** What is still wrong with the page in front; empty once it stands. */
function trouble() {
  const isVisible = (element: Element) => element.getClientRects().length > 0
  const page = [...document.querySelectorAll<HTMLElement>('uni-page')].find(isVisible)
  if (!page || page.querySelector('.uni-async-loading')) return 'never loads'
  if (window.requestsOnTheirWay) return 'waits for a request for ever'
  if ([...document.querySelectorAll('uni-toast .uni-loading')].some(isVisible)) return 'the loading mask stays'
  const hasPicture = [...page.querySelectorAll('img, svg, canvas, video, iframe, input')].some(isVisible)
  return page.innerText.trim() || hasPicture ? '' : 'nothing to see'
}

async function settle(page: Page) {
  const stands = await page.waitForFunction(`!(${trouble})()`, undefined, { timeout: 10_000 }).catch(() => undefined)
  return stands ? '' : page.evaluate(trouble)
}

/** Opens the route on top of the base page, lets the page's own delays pass, and goes back. */
async function visit(page: Page, route: string) {
  await page.evaluate(async (path) => {
    const { $router } = (document.querySelector('#app') as unknown as { __vue_app__: { config: { globalProperties: { $router: Router } } } })
      .__vue_app__.config.globalProperties
    await $router.push({ path, state: { __id__: Date.now(), __type__: 'navigateTo' } })
  }, `/${route}`)
  const problem = await settle(page)
  await page.clock.runFor(2000)
  return problem || settle(page)
}

async function back(page: Page) {
  await page.evaluate(() => {
    const { position } = history.state as { position: number }
    if (position) history.go(-position)
  })
  const isBack = page.locator(`uni-page[data-page="${base}"]`).waitFor({ timeout: 5000 }).then(() => true, () => false)
  if (!await isBack) await new App(page).open(`/${base}`)
}

async function visitAll(context: BrowserContext, queue: string[], problems: string[]) {
  const page = await context.newPage()
  let route = base
  const note = (problem: string) => problems.push(`${route}: ${problem}`)
  page.on('pageerror', error => note(error.stack ?? error.message))
  page.on('console', (message) => {
    if (message.type() === 'error' && !message.text().startsWith('Failed to load resource')) note(message.text())
  })
  await new App(page).open(`/${base}`)
  await settle(page)
  return async () => {
    for (let next = queue.shift(); next; next = queue.shift()) {
      route = next
      const problem = await visit(page, route)
      if (problem) note(problem)
      await back(page)
    }
  }
}

const modes = [
  { title: 'answering well', mode: 'well' },
  { title: 'refusing everything', mode: 'refuse' },
  { title: 'answering empty', mode: 'empty' },
  { title: 'out of reach', mode: 'drop' },
] as const

for (const { title, mode } of modes) {
  test(`every page opens with the server ${title}`, async ({ context, app }) => {
    test.setTimeout(900_000)
    await context.addInitScript(countRequests)
    await context.clock.install()
    const queue = [...routes]
    const problems: string[] = []
    const runs = await Promise.all(Array.from({ length: tabs }, () => visitAll(context, queue, problems)))
    await app.fail({ mode })
    await Promise.all(runs.map(run => run()))
    expect(problems, problems.join('\n')).toEqual([])
  })
}

import type { Page } from '@playwright/test'
import { test as base } from '@playwright/test'
import { logIn, storageStateOf } from '../e2e/support/login'
import { back, base as lightPage, countRequests, positionOf, push } from '../e2e/support/visits'
import { queries, routes } from '../routes'
import { covered, differences, look } from './layout'
import type { Phone } from './phone'
import { frontOf, switchOn } from './phone'

const forGuests = 'who comes there with a login, by a browser\'s Back, is led on'
const withoutTransfer = 'WeChat pays out by a plugin, which this build hasn\'t'
const withoutDramas = 'a plugin draws the dramas, which this build hasn\'t'

/** Pages that stand otherwise than in a browser on purpose. */
const otherwise: Record<string, string | undefined> = {
  'pages/login/login': forGuests,
  'pages/login/mobile': forGuests,
  'pages/set/avatarCropper': 'who picks no picture there is led back',
  'pages/withdrawal/withdrawal': withoutTransfer,
  'integral/withdrawal/withdrawal': withoutTransfer,
  'task/shortPlay/index': withoutDramas,
  'task/shortPlay/detailsDramas': withoutDramas,
  'task/shortPlay/dramaHistory': withoutDramas,
  'task/shortPlay/dramaHistoryDark': withoutDramas,
  'task/shortPlay/dramaSearch': withoutDramas,
  'task/shortPlay/dramaSearchDark': withoutDramas,
}

/** A phone and a browser with the same app, side by side. */
interface Pair {
  phone: Phone
  browser: Page
}

const test = base.extend<object, { pair: Pair }>({
  // For all pages of a worker: they open one after another, as a user opens them.
  pair: [async ({ browser }, use, { project }) => {
    const { baseURL = '', viewport, locale, timezoneId } = project.use
    const shown = { baseURL, viewport, locale, timezoneId, isMobile: true, hasTouch: true }
    const [onPhone, inBrowser] = [await logIn(baseURL), await logIn(baseURL)]

    const screen = await browser.newContext({ ...shown, storageState: { cookies: onPhone.cookies, origins: [] } })
    // Without a bar for the time: a browser has none.
    const phone = await switchOn({ page: await screen.newPage(), operator: baseURL, storage: onPhone.storage, link: lightPage, statusBar: 0 })

    const context = await browser.newContext({ ...shown, storageState: storageStateOf(inBrowser, baseURL) })
    await context.addInitScript(countRequests)
    const page = await context.newPage()
    await openAnew(page)

    await use({ phone, browser: page })
    phone.end()
  }, { scope: 'worker', timeout: 60_000 }],
})

test.use({ screenshot: 'off' })

async function openAnew(browser: Page) {
  await browser.goto('about:blank')
  await browser.goto(`/#/${lightPage}`)
  await browser.locator(`uni-page[data-page="${lightPage}"]`).waitFor()
}

async function faultsOf(route: string, { phone, browser }: Pair) {
  const [here, there, laid] = await Promise.all([
    frontOf(phone.screen.page).evaluate(look),
    browser.locator('uni-page').last().evaluate(look),
    phone.screen.page.locator('.front > .laid').evaluateAll(boxes => boxes.map(box => box.getBoundingClientRect())),
  ])
  if (phone.waiting || await browser.evaluate(() => window.requestsOnTheirWay)) return ['waits for an answer']
  if (!here.length) return ['shows nothing']
  const hidden = covered(here, laid)
  if (hidden.length) return hidden
  return otherwise[route] ? [] : differences(here, there)
}

/** Until both stand, and stay as they are for a moment. */
async function settle(route: string, pair: Pair) {
  const end = Date.now() + 15_000
  let faults: string[] = []
  for (let calm = 0; calm < 2 && Date.now() < end; calm = faults.length ? 0 : calm + 1) {
    await pair.browser.waitForTimeout(100)
    // One of them may be leading on to another page.
    faults = await faultsOf(route, pair).catch((problem: Error) => [problem.message])
  }
  return faults
}

/** Both as they are, side by side. */
async function photograph({ phone, browser }: Pair, path: string) {
  const pictures = await Promise.all([phone.screen.page, browser].map(async page => (await page.screenshot()).toString('base64')))
  const sheet = await browser.context().newPage()
  await sheet.setViewportSize({ width: 800, height: 844 })
  await sheet.setContent(`<body style="display: flex; justify-content: space-between; margin: 0; background: gray">${pictures.map(picture => `<img src="data:image/png;base64,${picture}">`).join('')}`)
  await sheet.screenshot({ path })
  await sheet.close()
}

for (const route of routes) {
  test(route, { tag: '@phone' }, async ({ pair }, info) => {
    const { phone, browser } = pair
    const position = await positionOf(browser)
    // A link may bring anything: none of it may reach the page's elements.
    const query = `${queries[route] ?? ''}&onanimationstart=strange()&onclick=strange()&data-strange=1`
    const url = `/${route}?${query}`
    phone.problems.length = 0
    // A page of the tab bar opens in place of all others only.
    await Promise.all([phone.open(url, 'navigateTo').catch(() => phone.open(url)), push(browser, route, query)])
    const faults = [...await settle(route, pair), ...phone.problems]
    for (const front of [frontOf(phone.screen.page), browser.locator('body')]) {
      if (await front.locator('[onanimationstart], [onclick], [data-strange]').count()) faults.unshift('takes attributes from its address')
    }
    if (faults.length) {
      const path = info.outputPath('phone-and-browser.png')
      await photograph(pair, path)
      await info.attach('phone and browser', { path })
    }
    const [, isBack] = await Promise.all([phone.goBack(lightPage), back(browser, position)])
    if (!isBack) await openAnew(browser)
    if (faults.length) throw new Error(`${faults.slice(0, 8).join('\n')}${faults.length > 8 ? `\n… and ${faults.length - 8} more` : ''}`)
  })
}

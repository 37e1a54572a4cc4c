/*
 * Tests how the app starts: with guide pictures, without a server, with a first request that
 * hangs, with outdated files, and with questions about consent or a new version. Answers are
 * changed or held back by routes set before the app opens, as the start asks for them at once. The
 * goal is mostly the same: the home page must be reached.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './support/app'

test.use({ guest: true })

/** Changes what the demo operator answers. */
async function amend(page: Page, path: string, data: object) {
  await page.route(`**${path}*`, async (route) => {
    const response = await route.fetch()
    const body = await response.json() as { data: object }
    // Lays the given fields over the data of the real answer; fields not named stay as they are.
    await route.fulfill({ response, json: { ...body, data: { ...body.data, ...data } } })
  })
}

test('guide pictures are shown at the first start only', async ({ app, page }) => {
  await amend(page, '/platform/platform/default-config', { guide_list: ['/demo/img/goods/peach.svg', '/demo/img/goods/grapes.svg'] })
  // The app doesn't wait for them long; the test's machine may be slower.
  await page.clock.install()
  // With the clock stopped, the app's limit for the wait can't run out while the pictures are
  // loading. Time goes on again only when both are there.
  await page.clock.pauseAt(Date.now() + 60_000)
  await app.open()
  const pictures = app.screen.locator('uni-swiper-item')
  await expect(pictures).toHaveCount(2)
  await page.clock.resume()

  await pictures.first().tap()
  await expect(app.screen.locator('.uni-swiper-dot').last()).toHaveClass(/active/)
  await pictures.last().tap()
  await app.isAt('pages/index/index')

  // The restart stands for a second start on the same device, which must lead home with no
  // pictures in between.
  await app.restart()
  await app.open()
  await app.isAt('pages/index/index')
})

test('nobody waits for a server that is out of reach', async ({ app, page }) => {
  await page.route(/get-sid|default-config/, route => route.abort())
  await app.open()
  await app.isAt('pages/index/index')
})

test('a first question that hangs is asked again', { tag: '@phone' }, async ({ app, page }) => {
  let asked = 0
  // The first request gets no reply at all, neither an answer nor an error, because the handler
  // does nothing with it. From the second on, requests pass.
  await page.route(/get-sid/, route => asked++ ? route.continue() : undefined)
  await app.open('/pages/index/index')
  await expect(app.screen.getByText('水蜜桃').first()).toBeVisible()
})

test('a page whose files are gone after a new release opens all the same', async ({ app, page }) => {
  await app.open('/pages/index/index')
  await expect(app.screen.getByText('寄快递').first()).toBeVisible()
  // Lets the loading of the home page finish, so that the 404 below hits only scripts asked for
  // afterwards.
  await page.waitForLoadState('networkidle')
  let isNew = false
  // Turns true with the first page load from here on and stays so. Until then scripts are missing,
  // as after a release; a reload gets them, and so the app has to reload to open the page.
  page.on('request', request => isNew ||= request.isNavigationRequest())
  await page.route(/assets\/.*\.js/, route => isNew ? route.continue() : route.fulfill({ status: 404 }))
  await app.screen.getByText('寄快递').first().tap()
  await expect(app.screen).toContainText('多家快递比价')
  expect(isNew).toBe(true)
})

test.describe('on an iPhone', () => {
  test.use({ userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Version/17.0 Mobile/15E148 Safari/604.1' })

  test('consent is asked for until it is given', async ({ app }) => {
    // A refusal leads home as well, but isn't remembered: the second start asks again. After
    // consent the third start goes straight home.
    for (const answer of ['暂不使用', '同意']) {
      await app.open()
      await app.screen.getByText(answer, { exact: true }).tap()
      await app.isAt('pages/index/index')
    }
    await app.open()
    await app.isAt('pages/index/index')
  })
})

test('a new version is offered over the home, and can be refused', async ({ app, page }) => {
  await amend(page, '/platform/platform/version', { version: '99.0', url: 'https://example.com/app.apk' })
  await app.open()
  await app.screen.getByText('残忍拒绝').tap()
  await app.isAt('pages/index/index')
})

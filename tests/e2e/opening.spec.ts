import type { Page } from '@playwright/test'
import { expect, test } from './support/app'

test.use({ guest: true })

/** Changes what the demo operator answers. */
async function amend(page: Page, path: string, data: object) {
  await page.route(`**${path}*`, async (route) => {
    const response = await route.fetch()
    const body = await response.json() as { data: object }
    await route.fulfill({ response, json: { ...body, data: { ...body.data, ...data } } })
  })
}

test('guide pictures are shown at the first start only', async ({ app, page }) => {
  await amend(page, '/platform/platform/default-config', { guide_list: ['/demo/img/goods/peach.svg', '/demo/img/goods/grapes.svg'] })
  // The app doesn't wait for them long; the test's machine may be slower.
  await page.clock.install()
  await page.clock.pauseAt(Date.now() + 60_000)
  await app.open()
  const pictures = app.screen.locator('uni-swiper-item')
  await expect(pictures).toHaveCount(2)
  await page.clock.resume()

  await pictures.first().tap()
  await expect(app.screen.locator('.uni-swiper-dot').last()).toHaveClass(/active/)
  await pictures.last().tap()
  await app.isAt('pages/index/index')

  await app.restart()
  await app.open()
  await app.isAt('pages/index/index')
})

test('nobody waits for a server that is out of reach', async ({ app, page }) => {
  await page.route(/get-sid|default-config/, route => route.abort())
  await app.open()
  await app.isAt('pages/index/index')
})

test.describe('on an iPhone', () => {
  test.use({ userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Version/17.0 Mobile/15E148 Safari/604.1' })

  test('consent is asked for until it is given', async ({ app }) => {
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

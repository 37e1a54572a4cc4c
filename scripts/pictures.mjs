// Draws the picture of the app that the README begins with, from the built app and the demo: npm run pictures
import { mkdirSync } from 'node:fs'
import { findChromium, installChromium } from './chromium.mjs'
import { installPackages, root } from './install.mjs'

installPackages()
/**
 * Static imports run before any statement, so what comes from the packages is imported here, after
 * installPackages().
 */
const { chromium } = await import('@playwright/test')
const { build, logIn, serve } = await import('./builtApp.mjs')

/** A route, what its picture waits for, and what is done there first. */
const screens = [
  ['pages/index/index', '.goods'],
  ['o2o/scan/shop?id=1&taskNum=8', '.dish'],
  ['map/index/index', '.leaflet-marker-icon'],
  ['movie/index/index', 'uni-page-body', async (page) => {
    await page.getByText('光影里影城（滨江店）').tap()
    await page.getByRole('button', { name: '购票' }).first().tap()
    const free = page.locator('.seat[aria-disabled=false]:not(.sofa)')
    // A locator searches anew at each tap, so 45 counts the seats that still match after the first
    // tap. Counting starts at 0: 44 is the forty-fifth.
    for (const at of [44, 45]) await free.nth(at).tap()
  }],
  ['task/shortPlay/index', 'uni-page-body'],
  ['pages/mine/mine', 'uni-page-body'],
]

if (!installChromium()) throw new Error('There is no Chromium.')
// With `--built` the pictures show whatever an earlier build left.
if (!process.argv.includes('--built')) build()
const app = await serve()
const browser = await chromium.launch({ executablePath: findChromium() })
const context = await browser.newContext({
  storageState: await logIn(browser, app.url),
  viewport: { width: 390, height: 844 },
  isMobile: true,
  hasTouch: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
})

const pictures = []
// One page after another: the order of `screens` is the order on the sheet, from left to right.
for (const [route, content, prepare] of screens) {
  const page = await context.newPage()
  await page.goto(`${app.url}#/${route}`)
  await page.locator(content).first().waitFor()
  await prepare?.(page)
  await page.waitForLoadState('networkidle')
  // Pictures fade in, sheets slide up.
  await page.waitForTimeout(1500)
  // As base64 the picture goes straight into the sheet's HTML, with no file in between.
  pictures.push((await page.screenshot()).toString('base64'))
  await page.close()
}

/**
 * Six pictures of 296 and five gaps of 24 take 1896 of the 1980 pixels, which leaves 42 at either
 * side. Each is about 641 high (296 × 844 / 390), so some 60 stay free above and below. Another
 * screen needs a wider sheet.
 */
const sheet = await browser.newPage({ viewport: { width: 1980, height: 760 } })
await sheet.setContent(`
  <style>
    body { margin: 0; height: 100vh; display: flex; align-items: center; justify-content: center; gap: 24px; background: linear-gradient(120deg, #fff0f4, #ffe3d3) }
    img { width: 296px; border-radius: 28px; box-shadow: 0 12px 32px #7a00251f }
  </style>
  ${pictures.map(picture => `<img src="data:image/png;base64,${picture}">`).join('')}`)
mkdirSync(`${root}docs`, { recursive: true })
await sheet.screenshot({ path: `${root}docs/screens.jpg`, quality: 82 })
await browser.close()
await app.close()

// How fast the built app starts on a slow phone: npm run bench
//
// Each page is opened in a new browser with an empty cache: 390 × 844, processor slowed 4 times, 9 Mbit/s, 60 ms.
// Figures are medians, counted until the page's own content stands. They change from machine to machine: compare the
// times with the plain page's, which is measured in turns with the others.
// Then the home is scrolled until 500 goods have gone by, at the pace of a quick thumb: no frame should take over 50 ms.
import { execFileSync } from 'node:child_process'
import { chromium } from '@playwright/test'
import { preview } from 'vite'
import { findChromium } from './chromium.mjs'
import { root } from './install.mjs'
import { writePlainApp } from './plainApp.mjs'

const runs = 5

/** A page's content stands once its selector finds something. */
const pages = [
  { name: 'plain page', route: 'pages/index/index', content: '.goods .title', isPlain: true },
  { name: 'home', route: 'pages/index/index', content: '.goods .title' },
  { name: 'goods', route: 'pages/goods/goodsDetail?goodsId=301', content: '.facts' },
  { name: 'payment result', route: 'hetero/result/index?type=1&amount=12.5&points=100&model=express&extra=30', content: '.outcome' },
]

function build(env = {}) {
  execFileSync(`${root}node_modules/.bin/uni`, ['build', '--mode', 'test'], { cwd: root, env: { ...process.env, ...env }, stdio: 'pipe' })
}

async function serve(outDir) {
  const server = await preview({ root, configFile: 'demo/built.config.mts', build: { outDir }, logLevel: 'error' })
  return { url: server.resolvedUrls.local[0], close: () => server.close() }
}

/** Runs in the page before its scripts: notes when the content stands. */
function watch(selector) {
  const observer = new MutationObserver(() => {
    if (!document.querySelector(selector)) return
    observer.disconnect()
    window.standsAt = performance.now()
  })
  observer.observe(document, { childList: true, subtree: true })
}

async function onSlowPhone(visit) {
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true })
    const page = await context.newPage()
    const devtools = await context.newCDPSession(page)
    await devtools.send('Network.enable')
    const speed = 9e6 / 8
    await devtools.send('Network.emulateNetworkConditions', { offline: false, latency: 60, downloadThroughput: speed, uploadThroughput: speed })
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    return await visit(page, devtools)
  }
  finally {
    await browser.close()
  }
}

const measure = (url, selector) => onSlowPhone(async (page, devtools) => {
  let requests = 0
  let bytes = 0
  devtools.on('Network.requestWillBeSent', ({ request }) => requests += request.url.startsWith('http') ? 1 : 0)
  devtools.on('Network.loadingFinished', ({ encodedDataLength }) => bytes += encodedDataLength)
  await page.addInitScript(watch, selector)
  await page.goto(url, { waitUntil: 'commit' })
  await page.waitForFunction(() => window.standsAt, undefined, { timeout: 20_000 })
  const counted = { KB: bytes / 1024, requests }
  const times = await page.evaluate(() => ({
    'first paint': performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? window.standsAt,
    'content': window.standsAt,
  }))
  return { ...counted, ...times }
})

/** Runs in the page: scrolls until so many goods are there, and answers how many ms each frame took. */
async function scroll({ wanted, pxPerSecond, seconds }) {
  const goods = document.getElementsByClassName('goods')
  const area = goods[0].closest('.uni-scroll-view')
  const frames = []
  const start = await new Promise(requestAnimationFrame)
  for (let last = start; goods.length < wanted && last < start + seconds * 1000;) {
    const now = await new Promise(requestAnimationFrame)
    frames.push(Math.round(now - last))
    area.scrollTop += pxPerSecond * Math.min(now - last, 50) / 1000
    last = now
  }
  return { frames, count: goods.length }
}

/** The demo operator draws its pictures as SVG, on which a browser works between two frames. Operators send photos. */
async function sendPhotos(page, url) {
  const studio = await page.context().browser().newPage({ viewport: { width: 500, height: 500 } })
  await studio.goto(`${url}demo/img/goods/peach.svg`)
  const body = await studio.screenshot({ type: 'jpeg' })
  await studio.close()
  await page.route(/\/demo\/img/, route => route.fulfill({ contentType: 'image/jpeg', body }))
}

const measureScrolling = url => onSlowPhone(async (page) => {
  await sendPhotos(page, url)
  await page.goto(url)
  await page.waitForSelector('.goods')
  // What the home still has to load after its first screen isn't the scrolling's fault.
  await page.waitForTimeout(5000)
  return page.evaluate(scroll, { wanted: 500, pxPerSecond: 2000, seconds: 120 })
})

const median = values => values.sort((a, b) => a - b)[Math.floor(values.length / 2)]

console.log('Building …')
writePlainApp(`${root}dist/plain`, `${root}src`)
build()
build({ VITE_ROOT_DIR: `${root}dist/plain`, UNI_INPUT_DIR: `${root}dist/plain/src`, UNI_OUTPUT_DIR: `${root}dist/plain/built` })
const [app, plain] = [await serve('dist/build/h5'), await serve('dist/plain/built')]

const results = new Map(pages.map(page => [page, []]))
// The first round warms the servers up.
for (let run = 0; run <= runs; run++) {
  for (const [page, taken] of results) {
    const url = `${(page.isPlain ? plain : app).url}#/${page.route}`
    try {
      const figures = await measure(url, page.content)
      if (run) taken.push(figures)
    }
    catch {
      console.log(`${page.name}: no ${page.content} after 20 s, left out`)
      results.delete(page)
    }
  }
}
const { frames, count } = await measureScrolling(app.url)
await Promise.all([app.close(), plain.close()])

const columns = ['KB', 'requests', 'first paint', 'content']
const rows = [...results].map(([{ name }, taken]) => [name, ...columns.map(column => Math.round(median(taken.map(figures => figures[column]))))])
const yardstick = rows[0].at(-1)
console.log(`\n${`median of ${runs}`.padEnd(16)}${columns.map(column => column.padStart(12)).join('')}${'× plain'.padStart(10)}`)
for (const [name, ...figures] of rows) {
  console.log(`${name.padEnd(16)}${figures.map(figure => String(figure).padStart(12)).join('')}${(figures.at(-1) / yardstick).toFixed(2).padStart(10)}`)
}
console.log(`\nScrolling through ${count} goods: ${frames.filter(ms => ms > 50).length} of ${frames.length} frames took over 50 ms, the longest ${Math.max(...frames)} ms`)

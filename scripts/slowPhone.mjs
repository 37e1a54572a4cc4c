// A slow phone: 390 × 844, processor slowed 4 times, 9 Mbit/s, 60 ms, and a new browser with an empty cache each time.
import { chromium } from '@playwright/test'
import { findChromium } from './chromium.mjs'

export async function onSlowPhone(visit, storageState) {
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true, storageState })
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

/** Runs in the page before its scripts: notes when the selector finds something. */
function watchFor(selector) {
  const observer = new MutationObserver(() => {
    if (!document.querySelector(selector)) return
    observer.disconnect()
    window.standsAt = performance.now()
  })
  observer.observe(document, { childList: true, subtree: true })
}

/** The same for any page: it stands once it shows something, its questions are answered, and no other follows at once. */
function watchAnswers() {
  let waiting = 0
  let timer = 0
  const wait = () => {
    clearTimeout(timer)
    timer = 0
  }
  const look = () => {
    wait()
    const page = [...document.querySelectorAll('uni-page')].find(page => page.getClientRects().length)
    if (waiting || !page?.querySelector('uni-page-body *') || page.querySelector('.uni-async-loading')) return
    const now = performance.now()
    timer = setTimeout(() => {
      observer.disconnect()
      window.standsAt ??= now
    }, 300)
  }
  const { send } = XMLHttpRequest.prototype
  XMLHttpRequest.prototype.send = function (body) {
    waiting++
    wait()
    this.addEventListener('loadend', () => {
      waiting--
      // The app draws the answer first.
      requestAnimationFrame(look)
    })
    send.call(this, body)
  }
  // Once it stands, clocks and carousels may go on changing it.
  const observer = new MutationObserver(() => timer || look())
  observer.observe(document, { childList: true, subtree: true })
}

/** How long a page takes until its own content stands. */
export const measure = (url, { content, storageState }) => onSlowPhone(async (page, devtools) => {
  let requests = 0
  let bytes = 0
  devtools.on('Network.requestWillBeSent', ({ request }) => requests += request.url.startsWith('http') ? 1 : 0)
  devtools.on('Network.loadingFinished', ({ encodedDataLength }) => bytes += encodedDataLength)
  if (content) await page.addInitScript(watchFor, content)
  else await page.addInitScript(watchAnswers)
  await page.goto(url, { waitUntil: 'commit' })
  await page.waitForFunction(() => window.standsAt, undefined, { timeout: 20_000 })
  const counted = { KB: bytes / 1024, requests }
  const times = await page.evaluate(() => ({
    'first paint': performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? window.standsAt,
    'content': window.standsAt,
  }))
  return { ...counted, ...times }
}, storageState)

/** Runs in the page before its scripts: adds up how much of the screen moves, and how far. */
function watchShifts() {
  window.shift = 0
  new PerformanceObserver(list => list.getEntries().forEach(({ value }) => window.shift += value)).observe({ type: 'layout-shift', buffered: true })
}

/**
 * How much a page jumps while it comes, as browsers count it (0 is nothing, 0.1 is bad). The operator takes a second for
 * each answer: whatever hasn't kept the place for one shows.
 */
export const measureShift = (url, storageState) => onSlowPhone(async (page) => {
  await page.request.post(new URL('/demo/mode', url).href, { data: { mode: 'late', ms: 1000 } })
  await page.addInitScript(watchShifts)
  await page.goto(url)
  await page.waitForTimeout(12_000)
  await page.request.post(new URL('/demo/mode', url).href, { data: { mode: 'well' } })
  return page.evaluate(() => window.shift)
}, storageState)

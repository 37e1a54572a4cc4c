// How fast the built app starts on a slow phone: npm run bench. Some pages of it: npm run bench -- movie/ pages/order
// What a change has brought: copy dist/build/h5 before it, and compare both in turns: npm run bench -- ../before
//
// Figures are medians, counted until the page's own content stands (see slowPhone.mjs). They change from machine to
// machine: compare the times with the plain page's, which is measured in turns with the others.
// Then every page is opened once, which takes a quarter of an hour, and those over the limit again.
// While a page comes nothing of it should jump: four are watched, with an operator who takes his time.
// The home is scrolled until 500 goods have gone by, at the pace of a quick thumb: no frame should take over 50 ms.
// A phone reads the script with all pages at each start: how long that takes here is told last.
import { existsSync, readFileSync } from 'node:fs'
import { cpus } from 'node:os'
import { resolve } from 'node:path'
import vm from 'node:vm'
import { findChromium, installChromium } from './chromium.mjs'
import { installPackages, root } from './install.mjs'
import { writePlainApp } from './plainApp.mjs'

installPackages()
if (!installChromium()) throw new Error('There is no Chromium.')
const { chromium } = await import('@playwright/test')
const { build, logIn, serve } = await import('./builtApp.mjs')
const { measure, measureShift, onSlowPhone } = await import('./slowPhone.mjs')

/** A page's content stands once its selector finds something; `limit` is in times the plain page's. */
const pages = [
  { name: 'plain page', route: 'pages/index/index', content: '.goods .title', isPlain: true },
  { name: 'home', route: 'pages/index/index', content: '.goods .title', limit: 1.05 },
  // Where the app begins. Mostly it goes on to the home at once.
  { name: 'guide', route: 'pages/index/guide', content: '.goods .title', limit: 1.15 },
  { name: 'goods', route: 'pages/goods/goodsDetail?goodsId=301', content: '.facts', limit: 1.05 },
  { name: 'payment result', route: 'hetero/result/index?type=1&amount=12.5&points=100&model=express&extra=30', content: '.outcome', limit: 1.5 },
]
const anyPageLimit = 1.5

const steadyPages = [
  ['home', 'pages/index/index'],
  ['goods', 'pages/goods/goodsDetail?goodsId=101'],
  ['我的', 'pages/mine/mine'],
  ['a bill', 'recharge/telephone/index'],
]
const shiftLimit = 0.05

const median = values => values.sort((a, b) => a - b)[Math.floor(values.length / 2)]

/** `before`: the app as it was, which is measured in turns with the others. */
async function compareFirstPages(app, plain, before) {
  const runs = before ? 15 : 5
  const results = new Map(pages.flatMap(page => page.isPlain
    ? [[{ ...page, url: plain.url }, []]]
    : [[{ ...page, url: app.url }, []], ...before ? [[{ ...page, name: '  before', url: before.url }, []]] : []]))
  // The first round warms the servers up.
  for (let run = 0; run <= runs; run++) {
    for (const [page, taken] of results) {
      try {
        const figures = await measure(`${page.url}#/${page.route}`, page)
        if (run) taken.push(figures)
      }
      catch {
        console.log(`${page.name}: no ${page.content} after 20 s, left out`)
        results.delete(page)
      }
    }
  }
  const columns = ['KB', 'requests', 'first paint', 'content']
  const rows = [...results].map(([page, taken]) => [page, ...columns.map(column => Math.round(median(taken.map(figures => figures[column]))))])
  const yardstick = rows[0].at(-1)
  console.log(`\n${`median of ${runs}`.padEnd(16)}${columns.map(column => column.padStart(12)).join('')}${'× plain'.padStart(10)}`)
  for (const [{ name, limit }, ...figures] of rows) {
    const times = figures.at(-1) / yardstick
    console.log(`${name.padEnd(16)}${figures.map(figure => String(figure).padStart(12)).join('')}${times.toFixed(2).padStart(10)}${times > limit ? `   over ${limit}` : ''}`)
  }
}

/** The demo operator draws his pictures as SVG, each of which holds a slow phone up for 10 ms. Operators send photos. */
async function takePhoto(url) {
  const browser = await chromium.launch({ executablePath: findChromium() })
  const page = await browser.newPage({ viewport: { width: 300, height: 300 } })
  await page.goto(`${url}demo/img/goods/peach.svg`)
  const photo = await page.screenshot({ type: 'jpeg' })
  await browser.close()
  return photo
}

async function watchSteadyPages({ url }) {
  const browser = await chromium.launch({ executablePath: findChromium() })
  const storageState = await logIn(browser, url)
  await browser.close()
  console.log(`\n${'layout shift'.padEnd(16)}`)
  for (const [name, route] of steadyPages) {
    const shift = await measureShift(`${url}#/${route}`, storageState)
    console.log(`${name.padEnd(16)}${shift.toFixed(3).padStart(12)}${shift > shiftLimit ? `   over ${shiftLimit}` : ''}`)
  }
}

/** Opens all routes, several side by side, with the plain page among them: what slows one slows the other. */
async function openEveryPage(app, plain, routes) {
  const browser = await chromium.launch({ executablePath: findChromium() })
  const storageState = await logIn(browser, app.url)
  await browser.close()
  const timeOf = async (route) => {
    const content = pages.find(page => page.route === route && !page.isPlain)?.content
    try {
      // Who is logged in is led on from there.
      return (await measure(`${app.url}#/${route}`, { content, storageState: route.startsWith('pages/login/') ? undefined : storageState })).content
    }
    catch {
      return Infinity
    }
  }
  const plainTime = async () => (await measure(`${plain.url}#/pages/index/index`, {})).content

  const sideBySide = async (all, open) => {
    const queue = [...all.entries()]
    await Promise.all(Array.from({ length: Math.max(1, Math.floor(cpus().length / 4)) }, async () => {
      while (queue.length) await open(...queue.shift())
    }))
  }

  const taken = []
  const plainTimes = []
  await sideBySide(routes, async (at, route) => {
    if (at % 10 === 0) plainTimes.push(await plainTime())
    taken.push({ route, time: await timeOf(route) })
  })
  const yardstick = median(plainTimes)
  const slowest = taken.map(({ route, time }) => ({ route, times: time / yardstick })).sort((a, b) => b.times - a.times)

  const again = slowest.filter(({ times }) => times > anyPageLimit)
  console.log(`\n${taken.length} pages opened. ${again.length} took over ${anyPageLimit} × plain; they are opened three times more, each beside the plain page …`)
  await sideBySide(again, async (_, page) => {
    const pairs = []
    for (let run = 0; run < 3; run++) pairs.push(await timeOf(page.route) / await plainTime())
    page.times = median(pairs)
  })
  slowest.sort((a, b) => b.times - a.times)
  const over = slowest.filter(({ times }) => times > anyPageLimit)
  console.log(`Median ${median(taken.map(({ time }) => time / yardstick)).toFixed(2)} × plain; ${over.length} over ${anyPageLimit}. The slowest:`)
  for (const { route, times } of slowest.slice(0, Math.max(10, over.length))) console.log(`${times.toFixed(2).padStart(8)}  ${route}`)
}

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

const scrollHome = ({ url }) => onSlowPhone(async (page) => {
  await page.goto(url)
  await page.waitForSelector('.goods')
  // What the home still has to load after its first screen isn't the scrolling's fault.
  await page.waitForTimeout(5000)
  const { frames, count } = await page.evaluate(scroll, { wanted: 500, pxPerSecond: 2000, seconds: 120 })
  console.log(`\nScrolling through ${count} goods: ${frames.filter(ms => ms > 50).length} of ${frames.length} frames took over 50 ms, the longest ${Math.max(...frames)} ms`)
})

function readPhoneScript() {
  const script = readFileSync(`${root}dist/build/app/app-service.js`, 'utf8')
  const times = Array.from({ length: 9 }, (_, run) => {
    const start = performance.now()
    // Another text each time, or the engine remembers it.
    new vm.Script(`(() => {${script}\n})//${run}`)
    return performance.now() - start
  })
  console.log(`\nThe phone app's script: ${(Buffer.byteLength(script) / 1e6).toFixed(2)} MB, read in ${Math.round(median(times))} ms`)
}

console.log('Building …')
writePlainApp(`${root}dist/plain`, `${root}src`)
build()
build('uni build', { VITE_ROOT_DIR: `${root}dist/plain`, UNI_INPUT_DIR: `${root}dist/plain/src`, UNI_OUTPUT_DIR: `${root}dist/plain/built` })
const [app, plain] = [await serve(), await serve('dist/plain/built')]

const wanted = process.argv.slice(2)
if (existsSync(`${wanted[0]}/index.html`)) {
  await compareFirstPages(app, plain, await serve(resolve(wanted[0])))
  process.exit()
}

build('uni build -p app')
const photo = await takePhoto(app.url)
const [appWithPhotos, plainWithPhotos] = [await serve(undefined, photo), await serve('dist/plain/built', photo)]

const read = file => JSON.parse(readFileSync(root + file, 'utf8'))
const [table, queries] = [read('src/pages.json'), read('tests/queries.json')]
const routes = [...table.pages.map(({ path }) => path), ...table.subPackages.flatMap(({ root, pages }) => pages.map(({ path }) => `${root}/${path}`))]
  .map(route => queries[route] ? `${route}?${queries[route]}` : route)
if (!wanted.length) {
  await compareFirstPages(app, plain)
  await watchSteadyPages(app)
}
await openEveryPage(appWithPhotos, plainWithPhotos, routes.filter(route => !wanted.length || wanted.some(start => route.startsWith(start))))
if (!wanted.length) await scrollHome(appWithPhotos)
readPhoneScript()
await Promise.all([app, plain, appWithPhotos, plainWithPhotos].map(server => server.close()))

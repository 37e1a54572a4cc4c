import type { Page } from '@playwright/test'
import { queries, routes } from '../routes'
import { test } from './support/app'
import { back, base, countRequests, positionOf, push } from './support/visits'

/** They show what the page before has handed over, and fail without it. */
const followers = ['express/express/company', 'property/carOrder/index', 'property/carOrder/details', 'hetero/evaluate/result']

/** Tells a day's sum once the list has come to its end, which is later where rows were left out. */
const summing = 'o2o/merchant/offline'

/** Each mode is tried in so many tests, which run side by side. */
const parts = 4

/** What is wrong with the page in front; empty once it stands. */
function trouble() {
  const isVisible = (element: Element) => element.getClientRects().length > 0
  const page = [...document.querySelectorAll<HTMLElement>('uni-page')].find(isVisible)
  if (!page || page.querySelector('.uni-async-loading')) return 'never loads'
  if (window.requestsOnTheirWay) return 'waits for an answer for ever'
  if ([...document.querySelectorAll('uni-toast .uni-loading')].some(isVisible)) return 'its loading mask stays'
  const [absent] = /.{0,20}(null|undefined|NaN).{0,10}/.exec(page.innerText) ?? []
  if (absent) return `tells a figure that it doesn't have: ${absent}`
  const hasPicture = [...page.querySelectorAll('img, svg, canvas, video, iframe, input')].some(isVisible)
  return page.innerText.trim() || hasPicture ? '' : 'shows nothing'
}

/** What the page in front says, but for clocks, zeros at the end of a sum, and the foot of a list, which may end later where rows were left out. */
const textOf = (page: Page) => page.evaluate(() => {
  const pages = [...document.querySelectorAll<HTMLElement>('uni-page')].filter(page => page.getClientRects().length)
  return pages.map(page => page.innerText).join('\n').replace(/\s+/g, ' ')
    .replace(/\d+\.\d\d?(?!\d)/g, sum => String(Number(sum))).replace(/\d\d? ?: ?\d\d( ?: ?\d\d)?|\d+(?=[天时分秒])/g, '').replace(/加载更多|正在加载\.\.\.|没有更多了/g, '')
})

async function settle(page: Page) {
  const stands = await page.waitForFunction(`!(${trouble})()`, undefined, { timeout: 10_000 }).catch(() => undefined)
  return stands ? '' : page.evaluate(trouble)
}

const modes = [
  { title: 'answering well', fault: { mode: 'well' } },
  { title: 'refusing everything', fault: { mode: 'refuse' } },
  { title: 'answering empty', fault: { mode: 'empty' } },
  { title: 'answering after the user has left', fault: { mode: 'late', ms: 500 }, leaves: true },
  { title: 'out of reach', fault: { mode: 'drop' } },
  { title: 'acting without an answer', fault: { mode: 'lose' } },
  { title: 'answering in pieces', fault: { mode: 'garble' } },
] as const

test.use({ screenshot: 'off' })
test.skip(({ onPhone }) => onPhone, 'tests/phone opens all pages there')

for (const mode of modes) {
  for (let part = 0; part < parts; part++) {
    test(`pages open with the server ${mode.title}, part ${part + 1}`, async ({ page, app }) => {
      test.setTimeout(600_000)
      const problems = new Set<string>()
      let route = base
      let isSound = true
      const note = (problem: string) => {
        if (!problem) return
        isSound = false
        problems.add(`${route}: ${problem.split('\n').slice(0, 4).join('\n')}`)
      }
      page.on('pageerror', error => note(error.stack ?? error.message))
      page.on('console', (message) => {
        const text = message.text()
        // A sum says so when the server gave it no number.
        const isExpected = text.startsWith('Failed to load resource') || (mode.fault.mode === 'garble' && text.startsWith('computeNum') && text.endsWith('参数非数字！'))
        if (message.type() === 'error' && !isExpected) note(text)
      })
      await page.addInitScript(countRequests)
      await page.clock.install()
      await app.open(`/${base}`)
      await settle(page)
      await app.fail(mode.fault)

      const visit = async (position: number) => {
        await push(page, route, queries[route])
        if ('leaves' in mode) await back(page, position)
        note(await settle(page))
        // The page's own delays: toasts, polling, the way back after a message.
        await page.clock.runFor(2000).catch((error: Error) => note(error.message))
        note(await settle(page))
      }

      /**
       * Opens the page again with an ordinary backend, whose lists are written otherwise, too. What changes by itself can't be compared, not
       * even with itself; nor can what comes late on a busy machine.
       */
      const compareBackends = async (position: number) => {
        const [usual, other]: string[][] = [[await textOf(page)], []]
        for (const texts of [other, usual, usual, other, other]) {
          if (!await back(page, position)) break
          for (const mode of texts === other ? ['plain', 'scatter'] as const : ['well'] as const) await app.fail({ mode })
          await visit(position)
          texts.push(await textOf(page))
          if (usual.some(text => other.includes(text))) break
        }
        await app.fail({ mode: 'well' })
        const [one, two] = [usual, other].map(texts => texts.at(-1) ?? '')
        if (other.length < 3 || usual.at(-2) !== one || new Set(other).size > 1) return ''
        const at = [...one].findIndex((letter, place) => letter !== [...two][place])
        return `says something else with an ordinary backend: "${one.slice(at, at + 80)}", "${two.slice(at, at + 80)}"`
      }

      for (route of routes.filter((_, at) => at % parts === part)) {
        const position = await positionOf(page)
        await visit(position)
        if (mode.fault.mode === 'well' && !followers.includes(route) && await page.getByText(/没有加载出来|点击重新加载/).locator('visible=true').count()) {
          note('the demo operator doesn\'t know what its query in tests/queries.json asks for')
        }
        if (mode.fault.mode === 'well' && isSound && route !== summing) note(await compareBackends(position))
        // What a broken page leaves behind is not the next one's fault.
        if (!await back(page, position) || !isSound) {
          await app.open(`/${base}`)
          await settle(page)
        }
        isSound = true
      }
      if (problems.size) throw new Error(`${problems.size} problems:\n\n${[...problems].join('\n\n')}`)
    })
  }
}

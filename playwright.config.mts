import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/chromium.mjs'
import type { Options } from './tests/e2e/support/app'

// BASE_URL=http://localhost:5173 tries a running server in place of the built app.
// ON=phone runs the same journeys on the built phone app, and opens all its pages (tests/phone).
const { BASE_URL, PORT = '4173', ON, MOMENT = '2027-05-12T10:00' } = process.env
const onPhone = ON === 'phone'

// Each run begins at the same moment, or at MOMENT in China: a shop that is open at noon is closed at night. A running server has its own clock.
if (!BASE_URL) process.env.CLOCK_AHEAD ??= String(Date.parse(`${MOMENT}+08:00`) - Date.now())

const builtApp = {
  command: `node node_modules/vite/bin/vite.js preview --config demo/built.config.mts --port ${PORT} --strictPort`,
  port: Number(PORT),
}

/** They also meet an ordinary backend: `plain` in demo/README.md. */
const aboutMoney = 'bills|checkout|credits|ecards|errands|express|homeServices|local\\w+|lostAnswers|orderAgain|orders|otherMalls|pointsMall|promotions|property|table|teamBuy|travel|wallet'

export default defineConfig<Options>({
  testDir: 'tests',
  testMatch: onPhone ? /(e2e|phone)\/.*\.spec\.ts/ : /e2e\/.*\.spec\.ts/,
  outputDir: `test-results/${onPhone ? 'phone' : 'browser'}`,
  fullyParallel: true,
  workers: '75%',
  // Long, because machines are slow and busy: a journey waits for what a user would see, never for a time.
  timeout: 90_000,
  // What still needs a second try is named at the end (scripts/test.mjs).
  retries: BASE_URL ? 0 : 1,
  expect: { timeout: 15_000 },
  use: {
    onPhone,
    baseURL: BASE_URL ?? `http://localhost:${PORT}`,
    // On a phone the app asks the operator from an address of its own.
    launchOptions: { executablePath: findChromium(), args: onPhone ? ['--disable-web-security'] : [] },
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    screenshot: 'only-on-failure',
  },
  projects: [
    { name: 'journeys' },
    ...onPhone ? [] : [{ name: 'plain', testMatch: new RegExp(`e2e/(${aboutMoney})\\.spec\\.ts`), use: { plain: true } }],
  ],
  webServer: BASE_URL ? undefined : builtApp,
})

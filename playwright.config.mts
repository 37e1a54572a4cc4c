import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/chromium.mjs'

// BASE_URL=http://localhost:5173 tries a running server in place of the built app.
const { BASE_URL, PORT = '4173' } = process.env

const builtApp = {
  command: `node node_modules/vite/bin/vite.js preview --config demo/built.config.mts --port ${PORT} --strictPort`,
  port: Number(PORT),
}

export default defineConfig({
  testDir: 'tests/e2e',
  fullyParallel: true,
  workers: '75%',
  // Long, because machines are slow and busy: a journey waits for what a user would see, never for a time.
  timeout: 90_000,
  // What still needs a second try is named at the end (scripts/test.mjs).
  retries: BASE_URL ? 0 : 1,
  expect: { timeout: 15_000 },
  use: {
    baseURL: BASE_URL ?? `http://localhost:${PORT}`,
    launchOptions: { executablePath: findChromium() },
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    screenshot: 'only-on-failure',
  },
  webServer: BASE_URL ? undefined : builtApp,
})

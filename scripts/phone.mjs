// Opens the phone app in a browser window, to look at and tap, answered by the demo operator: npm run phone
import { readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { createServer } from 'vite'
import { build, serve } from './builtApp.mjs'
import { findChromium } from './chromium.mjs'
import { installPackages, root } from './install.mjs'

const app = `${root}dist/phone`

/** When the file, or the newest one in the folder, was written. */
function timeOf(path) {
  const state = statSync(path, { throwIfNoEntry: false })
  if (!state?.isDirectory()) return state?.mtimeMs ?? 0
  return Math.max(...readdirSync(path).map(name => timeOf(join(path, name))))
}

async function openWindow() {
  try {
    // The app asks the demo operator from an address of its own.
    return await chromium.launch({ executablePath: findChromium(true), headless: false, chromiumSandbox: process.getuid?.() !== 0, args: ['--disable-web-security'] })
  }
  catch {
    console.error('This machine can\'t open a browser window. It needs a screen, and Chromium or Chrome; CHROMIUM names its program.')
    process.exit(1)
  }
}

installPackages()
const browser = await openWindow()
if (timeOf(`${root}src`) > timeOf(`${app}/app-service.js`)) {
  console.log('Building the phone app …')
  build('uni build -p app', { UNI_OUTPUT_DIR: app })
}
process.env.PHONE_APP = app

const operator = await serve(app)
const loader = await createServer({ root, configFile: false, appType: 'custom', optimizeDeps: { noDiscovery: true }, server: { middlewareMode: true, hmr: false, ws: false, watch: null } })
const { switchOn } = await loader.ssrLoadModule('/tests/phone/phone.ts')

const page = await browser.newPage({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true, locale: 'zh-CN' })
await switchOn({ page, operator: new URL(operator.url).origin })
console.log('The app runs in the window. Close it to end.')
await page.waitForEvent('close', { timeout: 0 })
process.exit()

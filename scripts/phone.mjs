// Opens the phone app in a browser window, to look at and tap, answered by the demo operator: npm run phone
import { readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { findChromium } from './chromium.mjs'
import { installPackages, root } from './install.mjs'

installPackages()
const { chromium } = await import('@playwright/test')
const { createServer } = await import('vite')
const { build, serve } = await import('./builtApp.mjs')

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
const settings = { page, operator: new URL(operator.url).origin, storage: new Map() }

/** The browser's Back is the phone's back key. */
function takeBack() {
  if (window !== top) return
  history.pushState(null, '')
  addEventListener('popstate', () => {
    history.pushState(null, '')
    window.pressBack()
  })
}

let phone
let isStarting = false
async function start() {
  isStarting = true
  phone = await switchOn(settings)
}
await page.exposeFunction('pressBack', () => phone.backKey())
await page.addInitScript(takeBack)
// Reload switches the phone off and on again.
page.on('domcontentloaded', () => {
  if (isStarting) isStarting = false
  else void start()
})
await start()
console.log('The app runs in the window. Close it to end.')
await page.waitForEvent('close', { timeout: 0 })
process.exit()

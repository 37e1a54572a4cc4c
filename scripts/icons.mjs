// Draws the phone app's icon in all sizes that the stores and phones want, from src/icon.svg: npm run icons
import { readFileSync } from 'node:fs'
import { findChromium, installChromium } from './chromium.mjs'
import { installPackages, root } from './install.mjs'

installPackages()
const { chromium } = await import('@playwright/test')
if (!installChromium()) throw new Error('There is no Chromium.')

const picture = readFileSync(`${root}src/icon.svg`, 'utf8')
const { icons } = JSON.parse(readFileSync(`${root}src/manifest.json`, 'utf8'))['app-plus'].distribute
/**
 * As one string, the nested settings give up their paths at any depth; without any, `match` gives
 * null and the loop draws nothing.
 */
const files = JSON.stringify(icons).match(/static\/appIcon\/\d+\.png/g)

const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage()
// `100vw` ties the drawing to the window's width, so a resize is enough for the next size.
await page.setContent(`<style>body { margin: 0 } svg { display: block; width: 100vw }</style>${picture}`)
for (const file of new Set(files)) {
  // The file's name sets its size: `static/appIcon/72.png` becomes 72 pixels square.
  const size = Number(file.match(/\d+/)[0])
  await page.setViewportSize({ width: size, height: size })
  await page.screenshot({ path: `${root}src/${file}` })
}
await browser.close()

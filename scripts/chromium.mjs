import { execFileSync, execSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome']

function onPath(name) {
  return process.env.PATH.split(delimiter).map(folder => join(folder, name)).find((file) => {
    try {
      accessSync(file, constants.X_OK)
      return true
    }
    catch {
      return false
    }
  })
}

/** The browser named by CHROMIUM, else the first one on PATH. */
export const findChromium = () => process.env.CHROMIUM || names.map(onPath).find(Boolean)

function hasChineseFont() {
  try {
    return execFileSync('fc-list', [':lang=zh'], { encoding: 'utf8' }) !== ''
  }
  catch {
    return false
  }
}

/** Sees to a Chromium, and to a font for the app's texts, as far as this machine lets us. Answers whether there is a Chromium. */
export function installChromium() {
  const missing = [
    ...findChromium() ? [] : ['chromium'],
    ...hasChineseFont() ? [] : ['fontconfig', 'fonts-noto-cjk'],
  ]
  if (missing.length && process.getuid?.() === 0 && onPath('apt-get')) {
    console.log(`Installing ${missing.join(', ')} …`)
    const options = { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
    try {
      execSync('apt-get update -q', options)
      execSync(`apt-get install -qy --no-install-recommends ${missing.join(' ')}`, options)
    }
    catch {
      // Without a font the tests still run.
    }
  }
  return Boolean(findChromium())
}

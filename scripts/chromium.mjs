import { execFileSync, execSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { homedir } from 'node:os'
import { delimiter, join } from 'node:path'
import { command } from './install.mjs'

// The headless shell comes first: it starts in half the time.
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome']

/** Where browsers lie on systems that don't have them on PATH. */
const places = {
  darwin: () => ['/Applications', join(homedir(), 'Applications')].flatMap(folder => [
    join(folder, 'Google Chrome.app/Contents/MacOS/Google Chrome'),
    join(folder, 'Chromium.app/Contents/MacOS/Chromium'),
    join(folder, 'Microsoft Edge.app/Contents/MacOS/Microsoft Edge'),
  ]),
  win32: () => ['Google/Chrome/Application/chrome.exe', 'Chromium/Application/chrome.exe', 'Microsoft/Edge/Application/msedge.exe'].flatMap(file =>
    ['PROGRAMFILES', 'PROGRAMFILES(X86)', 'LOCALAPPDATA'].filter(name => process.env[name]).map(name => join(process.env[name], file))),
}

function isProgram(file) {
  try {
    accessSync(file, constants.X_OK)
    return true
  }
  catch {
    return false
  }
}

const onPath = name => (process.env.PATH ?? '').split(delimiter).map(folder => join(folder, name)).find(isProgram)

/** The browser named by CHROMIUM, else one of this machine. Without one the test runner takes its own. */
export const findChromium = (withWindow = false) =>
  process.env.CHROMIUM || names.filter(name => !withWindow || !name.includes('headless')).map(onPath).find(Boolean) || places[process.platform]?.().find(isProgram)

function hasChineseFont() {
  try {
    return execFileSync('fc-list', [':lang=zh'], { encoding: 'utf8' }) !== ''
  }
  catch {
    return false
  }
}

/** Asks the system for the packages, each by itself: not every system has them all. */
function installBySystem(...packages) {
  if (!packages.length || process.getuid?.() !== 0 || !onPath('apt-get')) return
  console.log(`Installing ${packages.join(', ')} …`)
  const options = { stdio: 'ignore', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
  for (const line of ['update -q', ...packages.map(name => `install -qy --no-install-recommends ${name}`)]) {
    try {
      execSync(`apt-get ${line}`, options)
    }
    catch {
      // Without a font the tests still run, and there may be another browser.
    }
  }
}

/** Fetches the test runner's own browser. */
function installOwn() {
  try {
    execFileSync(process.execPath, command('playwright install --only-shell chromium'), { stdio: 'inherit' })
    return true
  }
  catch {
    return false
  }
}

/** Sees to a Chromium, and to a font for the app's texts, as far as this machine lets us. Answers whether there is a Chromium. */
export function installChromium() {
  if (process.platform === 'linux' && !hasChineseFont()) installBySystem('fontconfig', 'fonts-noto-cjk')
  if (!findChromium()) installBySystem('chromium-headless-shell')
  if (findChromium() || installOwn()) return true
  installBySystem('chromium')
  return Boolean(findChromium())
}

import { execSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

const programs = {
  'eslint': 'eslint/bin/eslint.js',
  'playwright': '@playwright/test/cli.js',
  'uni': '@dcloudio/vite-plugin-uni/bin/uni.js',
  'vitest': 'vitest/vitest.mjs',
  'vue-tsc': 'vue-tsc/bin/vue-tsc.js',
}

/** What Node runs for a command such as `uni build`: the links in `node_modules/.bin` are files of another kind on each system. */
export function command(line) {
  const [program, ...args] = line.split(' ')
  return [`${root}node_modules/${programs[program]}`, ...args]
}

/** Whether `node_modules` holds what the lock file names. Compares contents: a checkout changes the files' times. */
function isInstalled() {
  const installedList = `${root}node_modules/.package-lock.json`
  if (!existsSync(installedList)) return false
  const wanted = JSON.parse(readFileSync(`${root}package-lock.json`, 'utf8')).packages
  const installed = JSON.parse(readFileSync(installedList, 'utf8')).packages
  return Object.entries(wanted).every(([path, { version, optional }]) => {
    const found = installed[path]
    return path === '' || (found ? found.version === version : optional)
  })
}

function giveUp(reason) {
  console.error(reason)
  process.exit(1)
}

/** What comes from a package can be imported only afterwards: `await import('vite')`. */
export function installPackages() {
  const { node } = process.versions
  if (Number.parseInt(node) < 20) giveUp(`This needs Node.js 20 or newer. Here is ${node}.`)
  if (isInstalled()) return
  console.log('Installing packages …')
  try {
    execSync('npm ci --include=dev --no-audit --no-fund --loglevel=error', { cwd: root, stdio: 'inherit' })
  }
  catch {
    giveUp('The packages could not be installed. The first start needs the network; what npm says stands above.')
  }
}

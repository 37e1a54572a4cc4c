// Runs all checks: npm test. Some of them: npm test -- types unit
import { spawn } from 'node:child_process'
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { createServer } from 'node:net'
import { installChromium } from './chromium.mjs'
import { command, installPackages, root } from './install.mjs'

/** Told from the project's folder, whose own path may have spaces. */
const reports = 'test-results/reports'

const vitest = (name, projects) => ({
  run: `vitest run ${projects.map(project => `--project ${project}`).join(' ')} --reporter dot --reporter json --outputFile.json ${reports}/${name}.json`,
  env: { NO_COLOR: '1', VITE_CJS_IGNORE_WARNING: 'true' },
  count: ({ numPassedTests, numFailedTests }) => [numPassedTests, numFailedTests],
})

/** Titles of the journeys that passed at the second try only. */
const unsteady = ({ suites = [], specs = [] }) => [
  ...specs.filter(({ tests }) => tests.some(({ status }) => status === 'flaky')).map(({ title }) => title),
  ...suites.flatMap(unsteady),
]

const wanted = process.argv.slice(2)

const playwright = (name, { filter = '', needs, env }) => ({
  run: `playwright test --reporter dot,json${filter}`,
  needs,
  env: { ...env, PLAYWRIGHT_JSON_OUTPUT_NAME: `${root}${reports}/${name}.json` },
  count: ({ stats, suites }) => [stats.expected + stats.flaky, stats.unexpected, unsteady({ suites })],
})

/** `run` is a program of the packages with its arguments; `count` reads from its report how many tests passed and failed, and which are unsteady. */
const steps = {
  types: { run: 'vue-tsc --noEmit' },
  lint: { run: 'eslint . --max-warnings 0' },
  unit: vitest('unit', ['browser', 'phone']),
  web: { run: 'uni build --mode test' },
  app: { run: 'uni build -p app --mode test' },
  journeys: playwright('journeys', { needs: ['web'] }),
  // All pages, and the main journeys; asked for by name, all journeys.
  phone: playwright('phone', { needs: ['web', 'app'], env: { ON: 'phone' }, filter: wanted.includes('phone') ? '' : ' --grep @phone' }),
}

/** A port that no other run on this machine serves its app at. */
function freePort() {
  return new Promise((done) => {
    const probe = createServer().listen(0, 'localhost', () => {
      const { port } = probe.address()
      probe.close(() => done(String(port)))
    })
  })
}

/** The step's program to its end: its exit code and all that it printed. */
async function execute({ run, env }) {
  const PORT = await freePort()
  return new Promise((done) => {
    const child = spawn(process.execPath, command(run), {
      cwd: root,
      env: { ...process.env, PORT, ...env },
      stdio: ['ignore', 'pipe', 'pipe'],
    })
    const output = []
    for (const stream of [child.stdout, child.stderr]) stream.on('data', chunk => output.push(chunk))
    child.on('error', problem => output.push(Buffer.from(String(problem))))
    child.on('close', code => done({ code, output: Buffer.concat(output).toString() }))
  })
}

/** A step without tests of its own counts as one; so does a step that broke without a failed test. */
function tally(name, { count }, isGood) {
  if (!count) return isGood ? [1, 0] : [0, 1]
  try {
    const [passed, failed, unsteady] = count(JSON.parse(readFileSync(`${root}${reports}/${name}.json`, 'utf8')))
    return [passed, isGood ? failed : failed || 1, unsteady]
  }
  catch {
    return [0, 1]
  }
}

const total = { passed: 0, failed: 0 }

async function take(name) {
  const start = Date.now()
  const { code, output } = await execute(steps[name])
  const [passed, failed, unsteady = []] = tally(name, steps[name], code === 0)
  total.passed += passed
  total.failed += failed
  const seconds = ((Date.now() - start) / 1000).toFixed(1)
  if (failed) console.log(`\n${output.trim()}\n`)
  console.log(`${failed ? '✗' : '✓'} ${name.padEnd(10)}${seconds.padStart(6)} s${steps[name].count ? `   ${passed} passed, ${failed} failed` : ''}`)
  for (const title of unsteady) console.log(`  passed at the second try: ${title}`)
  return failed === 0
}

const unknown = wanted.filter(name => !(name in steps))
if (unknown.length) {
  console.error(`There is no step ${unknown.join(', ')}. The steps: ${Object.keys(steps).join(', ')}`)
  process.exit(2)
}
const isWanted = name => !wanted.length || wanted.includes(name) || wanted.some(other => steps[other].needs?.includes(name))
const chosen = Object.keys(steps).filter(isWanted)

installPackages()
if (chosen.some(name => steps[name].needs) && !installChromium()) {
  console.error('The journeys need Chromium or Chrome. Install it (Debian: apt-get install chromium-headless-shell), or name its program in CHROMIUM.')
  process.exit(1)
}
rmSync(root + reports, { recursive: true, force: true })
mkdirSync(root + reports, { recursive: true })

// Side by side, but for those in a browser: they want the built apps, and the processor for themselves.
const first = chosen.filter(name => !steps[name].needs)
const passed = new Set()
await Promise.all(first.map(async name => await take(name) && passed.add(name)))
for (const name of chosen.filter(name => steps[name].needs)) {
  const missing = steps[name].needs.filter(other => !passed.has(other))
  if (missing.length) {
    total.failed++
    console.log(`✗ ${name}: not run without ${missing.join(' and ')}`)
  }
  else {
    await take(name)
  }
}

console.log(`\n${total.passed} passed, ${total.failed} failed`)
process.exitCode = total.failed ? 1 : 0

import { execFileSync } from 'node:child_process'
import { preview } from 'vite'
import { command, root } from './install.mjs'

/** Builds as the tests do: `build('uni build -p app')`. */
export function build(line = 'uni build', env = {}) {
  execFileSync(process.execPath, command(`${line} --mode test`), { cwd: root, env: { ...process.env, ...env }, stdio: 'pipe' })
}

/** Serves a built app together with the demo operator; with a photo in place of all his pictures. */
export async function serve(outDir = 'dist/build/h5', photo = undefined) {
  const photos = {
    name: 'photos',
    enforce: 'pre',
    configurePreviewServer: ({ middlewares }) => void middlewares.use((request, response, next) => {
      if (photo && request.url.startsWith('/demo/img')) response.setHeader('Content-Type', 'image/jpeg').end(photo)
      else next()
    }),
  }
  const server = await preview({ root, configFile: 'demo/built.config.mts', plugins: [photos], build: { outDir }, logLevel: 'error' })
  return { url: server.resolvedUrls.local[0], close: () => server.close() }
}

/** Logs the demo user in by hand, and answers what a browser remembers of it. */
export async function logIn(browser, url) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true })
  const page = await context.newPage()
  const field = hint => page.locator('uni-input', { hasText: hint }).locator('input')
  await page.goto(`${url}#/pages/login/login`)
  await page.getByText('手机号登录').tap()
  await field('请输入手机号').fill('13800000000')
  await field('请输入登录密码').fill('demo123456')
  await page.getByRole('checkbox').tap()
  await page.getByText('立即登录').tap()
  await page.locator('uni-page[data-page="pages/index/index"] .goods').first().waitFor()
  const state = await context.storageState()
  await context.close()
  return state
}

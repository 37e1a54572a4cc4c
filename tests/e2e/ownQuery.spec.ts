import { queries, routes } from '../routes'
import { expect, test } from './support/app'

// Links come from merchants' texts, other users and anywhere else. They open a page, and do nothing more.

/** Would run by itself, or at the first tap. */
const strange = { 'onanimationstart': 'window.strange = 1', 'onclick': 'window.strange = 1', 'data-strange': '1' }

const parts = 4

interface AppElement extends Element {
  __vue_app__: { config: { globalProperties: { $router: { push: (to: object) => Promise<unknown> } } } }
}

/** Opens the route in place of all pages, and tells what of its address has got into it. Some pages lead on at once. */
async function visit([route, query]: [route: string, query: Record<string, string>]) {
  const { $router } = document.querySelector<AppElement>('#app')!.__vue_app__.config.globalProperties
  await $router.push({ path: `/${route}`, query, state: { __id__: Date.now(), __type__: 'reLaunch' } })
  for (let tries = 0; tries < 1000; tries++) {
    await new Promise(resolve => setTimeout(resolve, 10))
    if (document.querySelector('[onanimationstart], [onclick], [data-strange]')) return 'takes attributes from its address'
    if (document.querySelector('uni-page-body > :not(.uni-async-loading)')) return ''
  }
  return 'never loads'
}

for (let part = 0; part < parts; part++) {
  test(`no page takes a handler from its address, part ${part + 1}`, async ({ page, app }) => {
    test.setTimeout(300_000)
    await app.open('/pages/webview/illegal')
    await page.locator('uni-page-body').waitFor()
    const problems: string[] = []
    for (const route of routes.filter((_, at) => at % parts === part)) {
      const query = { ...Object.fromEntries(new URLSearchParams(queries[route])), ...strange }
      const problem = await page.evaluate(visit, [route, query] as [string, Record<string, string>])
      if (problem) problems.push(`${route} ${problem}`)
    }
    expect(problems).toEqual([])
  })
}

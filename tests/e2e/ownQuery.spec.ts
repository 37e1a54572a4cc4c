import { queries, routes } from '../routes'
import { expect, test } from './support/app'
import { back, base, positionOf, push } from './support/visits'

// Links come from merchants' texts, other users and anywhere else. They open a page, and do nothing more.

/** Would run by itself, or at the first tap. */
const strange = 'onanimationstart=strange()&onclick=strange()&data-strange=1'

const parts = 4

/** What of its address has got into the page in front. Some pages lead on at once. */
async function look() {
  for (let tries = 0; tries < 1000; tries++) {
    await new Promise(resolve => setTimeout(resolve, 10))
    if (document.querySelector('[onanimationstart], [onclick], [data-strange]')) return 'takes attributes from its address'
    if (document.querySelector('uni-page:last-of-type uni-page-body > :not(.uni-async-loading)')) return ''
  }
  return 'never loads'
}

for (let part = 0; part < parts; part++) {
  test(`no page takes a handler from its address, part ${part + 1}`, async ({ page, app }) => {
    test.setTimeout(300_000)
    await app.open(`/${base}`)
    await page.locator('uni-page-body').waitFor()
    const problems: string[] = []
    for (const route of routes.filter((_, at) => at % parts === part)) {
      const position = await positionOf(page)
      await push(page, route, `${queries[route] ?? ''}&${strange}`)
      const problem = await page.evaluate(look)
      if (problem) problems.push(`${route} ${problem}`)
      if (!await back(page, position)) await app.open(`/${base}`)
    }
    expect(problems).toEqual([])
  })
}

test('an address names neither the request nor the price of a page', async ({ app }) => {
  await app.open(`/hetero/order/logistics?${queries['member/orderList/logistics']}&endpoint=postOr_delete`)
  await expect(app.screen.getByText('顺丰速运')).toBeVisible()
  await app.open(`/activity/cut/confirmOrder?${queries['activity/cut/confirmOrder']}&price=0.01`)
  await expect(app.screen.getByText('优惠金额')).toBeVisible()
  await expect(app.screen.getByText('0.01')).toHaveCount(0)
})

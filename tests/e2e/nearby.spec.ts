/*
 * Walks through pages built from design templates: deals paid with points, shops by distance,
 * goods by category, and blocks whose data is bad. A test opens a template by its number and works
 * with the blocks it finds there. Where points are at stake, requests are counted from the start
 * of the test, since what must not happen can't be seen on the screen.
 */
import type { PageTemplate } from '@/common/endpoints/design'
import type { App } from './support/app'
import { expect, test } from './support/app'

const openTemplate = (app: App, id: number) => app.open(`/pages/custom/custom?params=${encodeURIComponent(JSON.stringify({ template_id: id }))}`)

const press = (app: App, name: string) => app.screen.getByRole('button', { name, exact: true }).first().tap()

/** How often the app asks for something from now on. */
function count(app: App, path: string) {
  // Returned as an object, not as a number, because the listener goes on counting: the caller
  // reads times later and gets the state of that moment.
  const seen = { times: 0 }
  app.page.on('request', request => seen.times += request.url().includes(path) ? 1 : 0)
  return seen
}

test('a deal is bought with points for a coupon, which are spent once', async ({ app, onPhone }) => {
  await app.demo({ rebateChoice: 1 })
  const spent = count(app, '/consume-point')
  await openTemplate(app, 825)
  await press(app, '抢购')
  // It brings commission alone.
  await expect(app.screen.getByText('返佣佣金')).toBeVisible()
  await expect(app.screen.getByText('返佣积分')).toHaveCount(0)
  await press(app, '自购买')

  await expect(app.screen.getByRole('dialog', { name: '积分兑换' })).toContainText('是否使用500积分 兑换5元券')
  // Only the first request for the link is refused, so the second press on 兑换, in the same dialog,
  // can succeed. The points must be spent on that second try alone: 0 after the first, 1 after the
  // second.
  await app.fail({ mode: 'refuse', only: ['getTa_mtGoodsLink'], times: 1 })
  const refusal = app.page.waitForResponse(/get-active-link/)
  await press(app, '兑换')
  await refusal
  // No points for a deal without a link.
  expect(spent.times).toBe(0)
  await expect(app.toast).toBeVisible()
  await press(app, '兑换')
  // Without the partner's app a phone copies the link.
  if (onPhone) await expect(app.toast).toContainText('链接已复制')
  else await app.isAt('/pages/webview/webview')
  expect(spent.times).toBe(1)
})

test('who has too few points is told where to get some', async ({ app }) => {
  // Has to listen before anything is pressed, or a request sent too early would go unnoticed and
  // the 0 at the end would prove nothing.
  const spent = count(app, '/consume-point')
  await openTemplate(app, 825)
  await app.screen.getByRole('tab', { name: '酒店' }).tap()
  await expect(app.screen.getByText('江景大床房含双早')).toBeVisible()
  await press(app, '抢购')
  await press(app, '兑换')
  await expect(app.screen.getByText('你的积分不足')).toBeVisible()
  expect(spent.times).toBe(0)
})

test('shops are found by distance, and their pages opened', async ({ app }) => {
  await openTemplate(app, 820)
  // What stands above the shops has come: nothing moves any more.
  for (const text of ['日常保洁', '本地小青菜', '植物精油香皂']) await expect(app.screen.getByText(text)).toBeAttached()
  await press(app, '距离')
  await app.screen.getByRole('option', { name: '500m' }).tap()
  await expect(app.screen.locator('.shop')).toHaveCount(2)
  await app.screen.getByText('康宁大药房').tap()
  await app.isAt('/o2o/shop/index')
})

test('categories of services, supplies and team buys open their own goods', async ({ app }) => {
  // Each entry holds the category's tab, a piece of goods under it and the route its page must
  // have. The three lead to three different goods pages, so a block that mixes up the kinds fails.
  const roads = [['保洁', '深度保洁', '/supply/serviceGoods/goodsDetail'], ['家清', '植物精油香皂', '/supply/goods/goodsDetail'], ['时令蔬菜', '带刺小黄瓜', '/community/goods/goodsDetail']]
  for (const [category, goods, route] of roads) {
    await openTemplate(app, 826)
    await app.screen.getByRole('tab', { name: category, exact: true }).tap()
    await app.screen.getByText(goods).tap()
    await app.isAt(route)
  }
})

test('blocks with broken settings, without pictures or without answers leave the rest of the page alone', async ({ app }) => {
  // Gathers errors nobody caught in the page. A block may stay empty, but it must not throw.
  const problems: string[] = []
  app.page.on('pageerror', error => problems.push(error.message))
  await app.page.route('**/demo/img/**', route => route.abort())
  await app.fail({ mode: 'drop', only: ['getMo_mvFilmList', 'getTbb_goodsData'] })
  await app.page.route('**/platform/design/mp-template?*', async (route) => {
    const response = await route.fetch()
    const answer = await response.json() as { data: PageTemplate }
    const broken = ['{', 'null', '{"content_style":[],"goods":7,"global_element":{"show_type":1}}']
    const keys = ['MovieList', 'GoodsGroupTeamBuy', 'GoodsGroupAppointment', 'GoodsListAppointment', 'GoodsListSupplyChain', 'MeiTuanList', 'ProbeShopList', 'O2OShopList']
    // The three broken settings are dealt out in turn: index 0 gets text that can't be parsed, 1
    // gets null, 2 gets fields of the wrong type, and index 3 begins again with the first.
    answer.data.elements = keys.map((key, index) => ({ key, id: key, data: broken[index % broken.length] }))
    // A sound block at the very end: if its title appears, the broken ones before it didn't stop
    // the page from being built.
    answer.data.elements.push({ key: 'TitleBar', id: 'last', data: '{"content":{"title_text":"到底了"}}' })
    await route.fulfill({ response, json: answer })
  })
  await openTemplate(app, 820)
  await expect(app.screen.getByText('到底了')).toBeAttached()
  for (const text of ['新居开荒保洁', '工厂直供 洗衣凝珠 60 颗', '招牌片儿川双人餐', '老方记手工面馆']) await expect(app.screen.getByText(text).first()).toBeAttached()
  expect(problems).toEqual([])
})

/*
 * Checks what the user sees while answers are late, lost or empty, and a few rules of the general
 * interface: held buttons, tabs and dialogs. Faults come either from app.fail, where the mode
 * 'well' ends them, or from routes on the page that rewrite or abort single answers. The usual
 * course is to open a page under a fault, check that it says so honestly, then end the fault and
 * check that it recovers. The fault has to be set before the page is opened.
 */
import { expect, test } from './support/app'

// Makes one test for each route; content is a text that appears only once the real data is there.
for (const { route, content } of [{ route: '/pages/index/index', content: '¥45' }, { route: '/pages/mine/mine', content: '1286.50' }]) {
  test(`${route} shows at once that it comes, and nothing of it jumps when it does`, async ({ app, page }) => {
    // The delay keeps the placeholder up long enough to see it and to start measuring before the
    // content arrives.
    await app.fail({ mode: 'late', ms: 1500 })
    await app.open(route)
    const boxes = app.screen.getByRole('progressbar', { name: '加载中' })
    await expect(boxes).toBeVisible()
    /** How much of the screen moves from now on. */
    const moved = await page.evaluateHandle(() => {
      // The object stays in the page and the observer goes on adding to it. The handle points to
      // it, so jsonValue below reads the sum reached by then, not the 0 from the start.
      const shifts = { sum: 0 }
      const add = (entry: PerformanceEntry & { value?: number }) => shifts.sum += entry.value ?? 0
      new PerformanceObserver(list => list.getEntries().forEach(add)).observe({ type: 'layout-shift' })
      return shifts
    })
    await expect(app.screen.getByText(content, { exact: true }).first()).toBeVisible()
    await expect(boxes).toHaveCount(0)
    // Read only after the content is shown and the placeholder is gone, so the swap between them
    // is included.
    expect((await moved.jsonValue()).sum).toBeLessThan(0.05)
  })
}

test('a lost answer takes no tab off the bar for longer than it must', async ({ app, page }) => {
  await app.fail({ mode: 'drop', only: ['getMpTabBar'] })
  await app.open('/pages/index/index')
  await expect(app.screen.getByText('今日特价')).toBeVisible()
  const native = page.locator('.uni-tabbar__item')
  // With the designed bar lost, the platform's own bar has to stand in.
  await expect(native.first()).toBeVisible()
  await app.fail({ mode: 'well' })
  await native.last().tap()
  await app.isAt('/pages/mine/mine')
  // Once answers arrive again, moving to another tab is enough to bring the four designed tabs,
  // and the platform's bar must go so that there are not two.
  await expect(app.screen.getByRole('tab')).toHaveText(['首页', '分类', '购物车', '我的'])
  await expect(native.first()).toBeHidden()
})

test('without a designed tab bar there are the two tabs, wherever the app was opened', async ({ app, page, onPhone }) => {
  test.skip(onPhone, 'there the phone draws them itself')
  // Answers with a design that holds an empty list, which is an answer and not a failure.
  await page.route('**/platform/design/mp-tab-bar*', route => route.fulfill({ json: { code: 200, msg: '', data: { global: { data: '[]' } } } }))
  await app.open('/pages/goods/ifylist')
  await expect.poll(() => app.read('platformBar')).toBe('-1')
  // Changing the hash moves within the running app without loading it anew, so the setting read on
  // the first page has to carry over to this one. That is why it is awaited before.
  await page.evaluate(() => location.hash = '#/pages/index/index')
  await expect(page.locator('.uni-tabbar__item')).toHaveText(['首页', '我的'])
})

test('a home that is lost says so and can be asked for again', async ({ app }) => {
  await app.fail({ mode: 'drop', only: ['getMpTemplate'] })
  await app.open('/pages/index/index')
  await expect(app.screen.getByText('没有加载出来')).toBeVisible()
  await app.fail({ mode: 'well' })
  await app.screen.getByText('重新加载').tap()
  await expect(app.screen.getByText('今日特价')).toBeVisible()
})

test('figures that are unknown are no zeros', async ({ app }) => {
  await app.fail({ mode: 'drop', only: ['getDataButtonGroupData'] })
  await app.open('/pages/mine/mine')
  const balance = app.screen.getByRole('link').filter({ hasText: '余额' })
  // A failed request must show as dashes; a 0.00 would tell the user that his money is gone.
  // Coming back to the app asks again.
  await expect(balance).toHaveText('--余额')
  await app.fail({ mode: 'well' })
  await app.comeBack()
  await expect(balance).toHaveText('1286.50余额')
})

test('a list that leaves room on the screen goes on by itself, and stops where nothing comes', async ({ app, page }) => {
  // So tall a screen isn't filled by the first page of the list. There is nothing to scroll, and
  // the end must be reached without it.
  await page.setViewportSize({ width: 390, height: 2400 })
  await app.open('/hetero/collect/collect')
  await expect(app.screen.getByText('没有更多了')).toBeVisible()

  let asked = 0
  await page.route('**/collect-list*', (route) => {
    // The first page passes and later ones are aborted and counted, so asked holds the number of
    // attempts to go on.
    const isFirst = (route.request().postDataJSON() as { page: number }).page === 1
    if (!isFirst) asked += 1
    return isFirst ? route.continue() : route.abort()
  })
  await app.restart()
  await expect(app.toast).toContainText('网络状态不好')
  // Waiting for the toast to come and go leaves time for further attempts; a list that kept trying
  // would have counted more than one.
  await expect(app.toast).toBeHidden()
  expect(asked).toBe(1)
})

test('what is held answers, and the card under it stays as it is', async ({ app, page }) => {
  await app.open('/pages/order/list')
  const card = app.screen.locator('.order, .card').filter({ hasText: '去付款' }).first()
  const button = card.getByRole('button', { name: '去付款' })
  await button.hover()
  // The button is pressed and not released, since the style under test exists only while it is
  // held.
  await page.mouse.down()
  await expect(button).toHaveCSS('filter', /brightness/)
  // Pressing a button inside a card must not make the whole card look pressed.
  await expect(card).toHaveCSS('filter', 'none')
})

test('a tab has no way back', async ({ app }) => {
  await app.open('/pages/index/index')
  await app.screen.getByRole('tab', { name: '购物车' }).tap()
  await app.isAt('/pages/cart/cart')
  // Makes sure that the cart has loaded; the missing back button would otherwise prove nothing.
  await expect(app.screen.getByText('结算')).toBeVisible()
  await expect(app.screen.getByRole('button', { name: '返回' })).toHaveCount(0)
})

test('a text of the operator follows one with a video', async ({ app, page }) => {
  await page.route('**/qn-douyin-task/api/task/config*', async (route) => {
    const response = await route.fetch()
    const body = await response.json() as { data: object }
    // Keeps the other settings of the real answer and replaces only the step text, with a
    // paragraph followed by a video.
    await route.fulfill({ response, json: { ...body, data: { ...body.data, task_step: '<p>看一遍</p><video src="/demo/film.webm"></video>' } } })
  })
  await app.open('/task/tiktok/index')
  const dialog = app.screen.getByRole('dialog')
  await expect(dialog.getByText('看一遍')).toBeVisible()
  // Moving on from the text with the video must show the next text in the same dialog.
  await dialog.getByText('查看技巧').tap()
  await expect(dialog.getByText('当天不要取消点赞或关注')).toBeVisible()
})

/*
 * Tries the ways that an address bar and the history open: addresses put in by hand, Back over
 * pages, pictures and questions, and where a list or a tab stands afterwards. Most tests build up
 * a small history, go back through it and look at what is in front, since an entry too many or too
 * few shows only on the next Back. The last one puts foreign web pages into the app and lets them
 * ask for navigation.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

// What only a browser has: an address bar, Back and Forward.
test.skip(({ onPhone }) => onPhone, 'a phone has no address bar')

const tab = ({ screen }: App, name: string) => screen.locator('.tab-bar').getByRole('tab', { name })

test('another address in the same tab opens its own page, and Back the one before', async ({ app, page }) => {
  // Assigning the hash leaves the document loaded, so the running app has to notice the new
  // address by itself.
  const put = (route: string) => page.evaluate(route => location.assign(`#${route}`), route)
  await app.open('/pages/goods/goodsDetail?goodsId=101')
  await expect(app.screen).toContainText('阳山水蜜桃')
  // Only the query differs from the page before, so the name of the goods is checked: the path
  // would be the same in both cases.
  await put('/pages/goods/goodsDetail?goodsId=102')
  await expect(app.screen).toContainText('阳光玫瑰葡萄')
  await app.goBack()
  await expect(app.screen).toContainText('阳山水蜜桃')
  await put('/no/such/page')
  await app.isAt('/pages/index/index')
})

test('a list stands where it was scrolled on this visit, not on an earlier one', async ({ app, page }) => {
  const scrolled = () => page.evaluate(() => scrollY)
  const record = app.screen.getByText('-99.80')
  async function openRecords() {
    // Returns only when the record is there, because a list not yet loaded is too short to be
    // scrolled.
    await app.screen.getByText('余额', { exact: true }).tap()
    await app.isAt('/pages/fund/balance')
    await record.waitFor()
  }
  // A low window, so that the list is longer than it and can be scrolled.
  await page.setViewportSize({ width: 390, height: 400 })
  await app.open('/pages/mine/mine')
  await openRecords()
  // Leaves 100 behind as the position of the earlier visit. The later one must go beyond that, or
  // the two couldn't be told apart at the end.
  await page.evaluate(() => scrollTo(0, 100))
  await app.goBack()
  await app.isAt('/pages/mine/mine')
  // Sooner it would be the second tap of a double tap.
  await page.waitForTimeout(500)

  await openRecords()
  await record.scrollIntoViewIfNeeded()
  const top = await scrolled()
  expect(top).toBeGreaterThan(100)
  await record.tap()
  await app.isAt('/pages/fund/recordLog')
  await app.goBack()
  await app.isAt('/pages/fund/balance')
  // Polled, because the address may be right before the list is back in its place.
  await expect.poll(scrolled).toBe(top)
})

test('the home has its tab marked after Back', async ({ app }) => {
  const colourOf = (name: string) => tab(app, name).evaluate(element => getComputedStyle(element).color)
  await app.open('/pages/index/index')
  await expect(tab(app, '首页')).toBeVisible()
  // The colour of the marked tab is taken from the fresh home instead of being written down here,
  // so a new design doesn't break the test.
  const marked = await colourOf('首页')
  await tab(app, '分类').tap()
  await app.isAt('/pages/goods/ifylist')
  await tab(app, '我的').tap()
  await app.isAt('/pages/mine/mine')
  // One Back leads from the second tab visited straight to the home, past the tab in between.
  await app.goBack()
  await app.isAt('/pages/index/index')
  await expect.poll(() => colourOf('首页')).toBe(marked)
})

test.describe('a guest', () => {
  test.use({ guest: true })

  test('who has logged in by Enter doesn\'t come by the login on his way back', async ({ app, page }) => {
    // uni-app shows the hint as an element of its own within uni-input, so the field is found by
    // that text and not by a placeholder attribute.
    const type = (hint: string, text: string) => app.screen.locator('uni-input', { hasText: hint }).locator('input').fill(text)
    await app.open('/pages/mine/mine')
    await app.screen.getByText('收货地址').tap()
    await app.screen.getByText('手机号登录').tap()
    await type('请输入手机号', '13800000000')
    // Ticked before the password is filled in, so that the focus is still in that field when Enter
    // is pressed.
    await app.screen.getByRole('checkbox').tap()
    await type('请输入登录密码', 'demo123456')
    await page.keyboard.press('Enter')
    await app.isAt('/pages/address/list')
    await expect(app.screen).toContainText('林小满')
    // The list of addresses lies right on top of the page he came from: one Back, and no login in
    // between.
    await app.goBack()
    await app.isAt('/pages/mine/mine')
    await expect(app.screen).toContainText('林小满')
  })
})

test('Back leaves a picture seen large and a sheet of places before their page', async ({ app, page }) => {
  await app.open('/pages/goods/goodsDetail?goodsId=101')
  await app.screen.getByText('查看全部').tap()
  await app.isAt('/pages/goods/evaluate')
  await app.screen.getByRole('button', { name: '查看图片' }).first().tap()
  const picture = page.locator('#u-a-p > *')
  await expect(picture).toBeVisible()
  await app.goBack()
  // Counts what is in the container, so the container itself may remain.
  await expect(picture).toHaveCount(0)
  await app.isAt('/pages/goods/evaluate')
  // A second Back must really leave the page; an entry left over from the picture would be used up
  // here instead.
  await app.goBack()
  await app.isAt('/pages/goods/goodsDetail')

  await app.open()
  await app.screen.getByText('电影票').tap()
  await app.screen.getByText('变更地址').tap()
  const places = page.getByRole('dialog', { name: '在地图上选择位置' })
  await expect(places).toBeVisible()
  await app.goBack()
  await expect(places).toBeHidden()
  await app.isAt('/movie/index/index')
  await app.goBack()
  await app.isAt('/pages/index/index')
})

test('Back answers a question with no, and its page stays; another address takes it away', async ({ app, page }) => {
  const question = page.locator('uni-modal')
  await app.open('/pages/mine/mine')
  await app.screen.getByText('待收货').first().tap()
  await app.isAt('/pages/order/list')
  for (const leave of [() => app.goBack(), () => page.evaluate(() => location.assign('#/pages/about/about'))]) {
    // In the second round this also proves that Back has closed the question without leaving the
    // page.
    await app.isAt('/pages/order/list')
    await app.screen.getByText('确认收货').first().tap()
    await expect(question).toBeVisible()
    await leave()
    await expect(question).toBeHidden()
  }
  await app.isAt('/pages/about/about')
})

test('what opens on the home once that is left doesn\'t hold Back', async ({ app, page }) => {
  await app.demo({ overweight: 1 })
  // Listens before the home is opened, or a quick answer would be missed. Back is pressed only
  // after it has come, when the home has its reason to open the dialog.
  const answered = page.waitForResponse(/check-order/)
  await app.open('/pages/index/index')
  await app.screen.getByText('电影票').tap()
  await app.isAt('/movie/index/index')
  await answered
  await app.goBack()
  await app.isAt('/pages/index/index')
  await expect(app.screen.getByRole('dialog', { name: '快递超重补差提示' })).toBeVisible()
})

test('a notice that can\'t be put off leaves Back to the home', async ({ app, page }) => {
  await app.demo({ maintenance: 1 })
  // Opened first so that Back has a page to return to while the notice covers the home.
  await app.open('/pages/about/about')
  await page.evaluate(() => location.assign('#/pages/index/index'))
  await expect(app.screen.getByRole('dialog', { name: '平台通知' })).toBeVisible()
  await app.goBack()
  await app.isAt('/pages/about/about')
})

test('only the web page in front leads the app on to another page, not what it embeds', async ({ app, page }) => {
  // Gives the text of a script that asks the top window to navigate. Both web pages send this same
  // message, so what matters is which frame it comes from.
  const tell = (url: string) => `top.postMessage({ type: 'WEB_INVOKE_APPSERVICE', data: { name: 'navigateTo', arg: { url: '${url}' } } }, '*')`
  const answer = (script: string, html = '') => ({ contentType: 'text/html', body: `${html}<script>${script}</script>` })
  // Sends its message as soon as it loads and then sets its title, by which the test knows that
  // the message is out.
  await page.route('https://ad.example/', route => route.fulfill(answer(`${tell('/pages/about/about')}; document.title = 'told'`)))
  // This page only defines go, so it says nothing until the test calls it.
  await page.route('https://shop.example/', route => route.fulfill(answer(`go = () => ${tell('/hetero/country/country')}`, '<iframe src="https://ad.example/"></iframe>')))
  await app.open(`/pages/webview/webview?url=${encodeURIComponent('https://shop.example/')}`)
  const frame = (url: string) => page.frames().find(one => one.url() === url)
  await expect.poll(() => frame('https://ad.example/')?.title()).toBe('told')
  await app.isAt('/pages/webview/webview')
  // The same kind of message, now from the page in front, is followed.
  await frame('https://shop.example/')?.evaluate('go()')
  await app.isAt('/hetero/country/country')
})

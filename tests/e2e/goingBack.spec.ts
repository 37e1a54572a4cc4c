import { expect, test } from './support/app'

test('who goes back while a page is still loading is where he was, and goes on from there', async ({ page, app, onPhone }) => {
  test.skip(onPhone, 'a phone has the scripts of all pages')
  await app.open('/pages/mine/mine')
  await app.screen.getByLabel('设置').tap()
  const about = app.screen.getByText('关于我们')
  await expect(about).toBeVisible()

  let arrive = () => {}
  const onItsWay = new Promise<void>(resolve => arrive = resolve)
  await page.route(/\.(js|vue)(\?|$)/, async (route) => {
    await onItsWay
    await route.continue()
  })
  await about.tap()
  await app.isAt('/pages/about/about')
  await app.goBack()
  arrive()
  await app.isAt('/pages/set/set')

  await app.screen.getByText('问题反馈').tap()
  await app.isAt('/pages/set/feedback')
  await app.goBack()
  await app.isAt('/pages/set/set')
  await app.goBack()
  await app.isAt('/pages/mine/mine')
  await expect(app.screen.getByLabel('设置')).toBeVisible()
})

test('a phone\'s back button leaves what lies over the page, not the page', { tag: '@phone' }, async ({ app, onPhone }) => {
  test.skip(!onPhone, 'a browser\'s Back leaves the page')
  for (const [route, opener] of [
    ['/pages/goods/goodsDetail?goodsId=101', 'text=加入购物车'],
    ['/map/release/index', 'text=选择红包个数'],
    ['/map/index/index', '.marker'],
  ]) {
    await app.open(route)
    await app.screen.locator(opener).first().tap()
    await expect(app.screen.getByRole('dialog')).toBeVisible()
    await app.goBack()
    await expect(app.screen.getByRole('dialog')).toBeHidden()
    await app.isAt(route.replace(/\?.*/, ''))
  }
})

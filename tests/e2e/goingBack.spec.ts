import { expect, test } from './support/app'

test('who goes back while a page is still loading is where he was, and goes on from there', async ({ page, app }) => {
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
  await page.goBack()
  arrive()
  await app.isAt('/pages/set/set')

  await app.screen.getByText('问题反馈').tap()
  await app.isAt('/pages/set/feedback')
  await page.goBack()
  await app.isAt('/pages/set/set')
  await page.goBack()
  await app.isAt('/pages/mine/mine')
  await expect(app.screen.getByLabel('设置')).toBeVisible()
})

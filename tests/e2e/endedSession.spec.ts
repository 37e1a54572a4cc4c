/*
 * Lets the session end while somebody is using the app, and checks that they lose neither their
 * place nor their input. The tests share one course: a page is opened with a good session,
 * endSession spoils it, and the next step that needs the server meets the loss. A page of goods
 * has to open regardless, while saving, withdrawing and sending feedback lead to the login and
 * back to the page they came from.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

/** The server doesn't know the app's session any more. */
async function endSession(app: App) {
  await app.demo({ strict: 1 })
  // Replaces the stored session with one that the server never gave out. The page stays open, so
  // what has been typed into it survives.
  await app.write('uSid', 'forgotten')
}

test('who comes back after weeks finds the goods that a link leads to', { tag: '@phone' }, async ({ app }) => {
  // A first visit lets the app get a session of its own, which is then the one to be lost.
  await app.open('/pages/index/index')
  await expect(app.screen.locator('.goods').first()).toBeVisible()
  await endSession(app)
  await app.open('/pages/goods/goodsDetail?goodsId=301')
  await expect(app.screen.getByText('加入购物车')).toBeVisible()
  // Goods can be seen without an account, so the lost session must not end at the login page.
  await app.isAt('/pages/goods/goodsDetail')
})

test('who leaves the login in the middle of a form finds it as it was, and alive', { tag: '@phone' }, async ({ app }) => {
  await app.open('/pages/address/list')
  await app.screen.getByText('编辑').first().tap()
  const name = app.screen.locator('.row').filter({ hasText: '收货人姓名' }).locator('input')
  await name.fill('林小圆')
  // Comes after the form is filled in, so saving is the step that finds the session gone.
  await endSession(app)
  const save = app.screen.locator('.foot-bar').getByText('确定')
  await save.tap()
  await expect(app.screen.getByText('手机号登录')).toBeVisible()
  await app.goBack()
  await app.isAt('/pages/address/edit')
  await expect(name).toHaveValue('林小圆')

  // A tap right after the first is taken for its second half.
  await expect(async () => {
    await save.tap()
    await expect(app.screen.getByText('手机号登录')).toBeVisible({ timeout: 2000 })
  }).toPass()
  await app.logIn()
  await app.isAt('/pages/address/edit')
  // The login returns to the form without saving it, so the user taps once more, and this time the
  // address is stored.
  await save.tap()
  await expect(app.toast).toContainText('成功')
  await app.isAt('/pages/address/list')
  await expect(app.screen).toContainText('林小圆')
})

test('who has left the login is led there again by a tap that only asks', { tag: '@phone' }, async ({ app }) => {
  await app.open('/pages/withdrawal/withdrawal?type=2')
  await app.screen.getByText('支付宝').first().tap()
  await app.screen.locator('input').first().fill('20')
  await endSession(app)
  // The second round matters most: having gone back from the login once must not keep the next tap
  // from leading there again.
  for (let times = 0; times < 2; times++) {
    await app.screen.getByRole('button', { name: '提现', exact: true }).tap()
    await expect(app.screen.getByText('手机号登录')).toBeVisible()
    await app.goBack()
    await app.isAt('/pages/withdrawal/withdrawal')
  }
})

test('pictures go on their way after the login, under a mask', { tag: '@phone' }, async ({ app, page }) => {
  await app.open('/pages/set/feedback')
  await app.screen.locator('textarea').fill('图片上传之后才能提交反馈')
  // The wait has to stand before the tap that opens the file dialog, or the event could be missed.
  const chooser = page.waitForEvent('filechooser')
  await app.screen.getByLabel('添加图片').tap()
  await (await chooser).setFiles('src/static/tabs/home.png')
  await expect(app.screen.getByLabel('删除图片')).toBeVisible()
  await endSession(app)
  await app.screen.getByRole('button', { name: '提交', exact: true }).tap()
  await expect(app.screen.getByText('手机号登录')).toBeVisible()

  let answer = () => {}
  // A gate for the upload. The promise runs its function at once, so answer is the real resolver
  // before anything can call it.
  const asked = new Promise<void>(resolve => answer = resolve)
  await page.route(/site\/file/, async (route) => {
    await asked
    await route.continue()
  })
  // The feedback isn't submitted again after this: the upload goes on by itself, so the route that
  // holds it back had to be set beforehand.
  await app.logIn()
  await app.isAt('/pages/set/feedback')
  await expect(app.toast).toContainText('加载中')
  // Opens the gate once the mask has been seen. Without the delay the upload could be over before
  // anybody could look.
  answer()
  await expect(app.toast).toContainText('感谢您的反馈')
})

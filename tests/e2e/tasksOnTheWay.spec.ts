/*
 * Lets the user and the answer to his request get out of step, and checks which page he ends on.
 * In the first test he goes back before the answer to his proof has come; in the second the answer
 * to a binding is set to be lost. Both arm the failure with app.fail right before the tap that
 * sends the request, so the steps leading up to it run undisturbed.
 */
import { expect, test } from './support/app'

test('whoever goes back while his proof is on its way stays on that page', async ({ app, page }) => {
  const { screen } = app
  await app.demo({ others: 'wait' })
  await app.open('/task/unionTask/unionType')
  await screen.getByText('我的接单').click()
  await screen.getByText('提交凭证').click()
  await screen.locator('textarea').fill('放在门口了')
  // Waiting begins before the tap, since a chooser that opens while nobody listens would be
  // missed.
  const chooser = page.waitForEvent('filechooser')
  await screen.getByRole('button', { name: '上传凭证图片' }).click()
  await (await chooser).setFiles('src/static/desk/at-shop.png')
  await expect(screen.locator('.box uni-image')).toBeVisible()
  await screen.locator('input').last().fill('13800000000')
  // The 1500 ms leave time to go back while the request is still open.
  await app.fail({ mode: 'late', ms: 1500, only: ['postTa_utTaskVoucher'], times: 1 })
  await screen.getByText('确认提交').click()
  await app.goBack()
  await app.isAt('/task/unionMine/work')
  // The page would go back a second after the answer, which is as long as its toast stands.
  await expect(app.toast).toContainText('提交')
  await expect(app.toast).toBeHidden()
  await app.isAt('/task/unionMine/work')
})

test('an account whose binding was told to nobody is bound all the same', async ({ app }) => {
  const button = (name: string) => app.screen.getByRole('button', { name, exact: true })
  await app.open('/task/tiktok/bind')
  await app.screen.locator('textarea').fill('https://v.example.com/user/xiaoman')
  await button('查询抖音账号').click()
  await app.fail({ mode: 'lose', only: ['postTa_tiBind'], times: 1 })
  await button('绑定抖音账号').click()
  await app.isAt('/task/tiktok/list')
  await expect(app.screen.getByText('小满的日常')).toHaveCount(1)
})

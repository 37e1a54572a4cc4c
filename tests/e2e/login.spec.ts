import type { App } from './support/app'
import { expect, test } from './support/app'

/** From the login page to the phone form, filled in and agreed to. */
async function fillInPhone({ screen }: App) {
  await screen.getByText('手机号登录').tap()
  await screen.getByPlaceholder('请输入手机号').locator('input').fill('13800000000')
  await screen.getByRole('checkbox').tap()
}

test.describe('a guest', () => {
  test.use({ guest: true })

  test('is asked to log in by a page and comes back to it', async ({ app }) => {
    await app.open('/pages/set/setPwd?type=3')
    await app.isAt('/pages/login/login')
    await fillInPhone(app)
    const password = app.screen.getByPlaceholder('请输入登录密码').locator('input')

    await password.fill('wrong')
    await app.screen.getByText('立即登录').tap()
    await expect(app.toast).toContainText('手机号或密码不正确')

    await password.fill('demo123456')
    await app.screen.getByText('立即登录').tap()
    await app.isAt('/pages/set/setPwd')
    await expect(app.screen).toContainText('登录密码')
    await expect(app.screen).toContainText('13800000000')
  })
})

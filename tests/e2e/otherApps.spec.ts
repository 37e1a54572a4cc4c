import type { App } from './support/app'
import { expect, test } from './support/app'

test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

/** As if the user had copied it in another app. */
const copy = ({ page }: App, text: string) => page.evaluate(text => navigator.clipboard.writeText(text), text)

test('what was copied is offered on the way back to the app, but not from a payment, nor where the operator wants it at home alone', { tag: '@phone' }, async ({ app, page }) => {
  const { screen } = app
  await app.demo({ noOffers: 1 })
  await app.open('/pages/index/index')
  await copy(app, '这个箱子好看 https://u.jd.example/2205?from=chat')
  await expect(screen.getByText('猜你想买')).toBeVisible()
  await screen.getByText('保留复制').click()
  await copy(app, '发光的地球仪')
  const recognised = page.waitForResponse(/new-clipboard/)
  await app.comeBack()
  await recognised
  await app.demo({ noOffers: 0 })

  await screen.getByText('话费充值').first().click()
  await screen.getByRole('radio', { name: '100' }).first().click()
  await screen.locator('.account input').fill('13900000001')
  await copy(app, '小熊造型的夜灯')
  await screen.getByRole('button', { name: '立即充值' }).click()
  await screen.getByRole('button', { name: '我已知晓' }).click()
  await screen.getByRole('radio', { name: '微信' }).click()
  await screen.getByRole('button', { name: '立即支付' }).click()
  await page.getByRole('dialog', { name: '微信支付' }).getByRole('button', { name: '支付' }).click()
  await app.isAt('/hetero/result/index')

  await app.comeBack()
  await app.isAt('/pages/index/popup')
  await expect(screen).toContainText('小熊造型的夜灯')
})

test.describe('a guest', () => {
  test.use({ guest: true })

  test('who comes back from WeChat without an answer can ask it again', { tag: '@phone' }, async ({ app, onPhone }) => {
    test.skip(!onPhone, 'a browser\'s WeChat always answers')
    await app.put('phone:weChat', 'silent')
    await app.open('/pages/login/login')
    await app.screen.getByRole('checkbox').tap()
    const button = app.screen.getByText('微信授权登录')
    const weChat = app.page.getByRole('dialog', { name: '微信' })
    await button.tap()
    await weChat.getByText('允许').tap()
    await expect(async () => {
      await button.tap({ timeout: 500 })
      await expect(weChat).toBeVisible({ timeout: 500 })
    }).toPass()
  })
})

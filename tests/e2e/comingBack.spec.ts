import type { App } from './support/app'
import { expect, test } from './support/app'

const button = ({ screen }: App, name: string) => screen.getByRole('button', { name, exact: true })
const field = ({ screen }: App, hint: string) => screen.locator('uni-input', { hasText: hint }).locator('input')

test.describe('a guest', () => {
  test.use({ guest: true })

  test('finds his errand as he has written it after the login that the address book wants', async ({ app }) => {
    await app.open('/task/unionTask/deliver')
    const { screen } = app
    await screen.locator('textarea').fill('一份合同')
    await screen.getByRole('button', { name: '物品重量' }).tap()
    await screen.getByRole('radio', { name: '5公斤以内' }).tap()
    await screen.getByText('请选择收件人信息').tap()
    await app.isAt('/pages/login/login')
    await screen.getByText('手机号登录').tap()
    await field(app, '请输入手机号').fill('13800000000')
    await screen.getByRole('checkbox').tap()
    await field(app, '请输入登录密码').fill('demo123456')
    await screen.getByText('立即登录').tap()

    await app.isAt('/task/unionTask/deliver')
    await expect(screen.locator('textarea')).toHaveValue('一份合同')
    await expect(screen).toContainText('5公斤以内')
    await screen.getByText('请选择收件人信息').tap()
    await screen.getByText('林小满').first().tap()
    await app.isAt('/task/unionTask/deliver')
    await expect(screen).toContainText('林小满-13800000000')
    await expect(screen.locator('textarea')).toHaveValue('一份合同')
  })
})

test('a hall has lost what was taken on the page of the errand', async ({ app }) => {
  await app.open('/task/unionTask/hall')
  const first = app.screen.locator('.ticket').first()
  const taken = await first.textContent()
  await first.locator('.main').tap()
  await app.isAt('/task/unionTask/details')
  await app.screen.getByText('立即抢单').tap()
  await app.screen.getByText('继续抢单').tap()
  await app.isAt('/task/unionTask/hall')
  await expect(first).not.toHaveText(taken ?? '')
})

test('likes are given by the account that was chosen last', async ({ app }) => {
  const { screen } = app
  const account = screen.locator('.account .heading')
  const bind = async (link: string) => {
    await screen.locator('textarea').fill(link)
    await button(app, '查询抖音账号').tap()
    await button(app, '绑定抖音账号').tap()
  }
  await app.open('/task/tiktok/index')
  await button(app, '知道了').tap()
  await bind('https://v.example.com/user/xiaoman')
  await expect(account).toBeVisible()
  const first = await account.textContent() ?? ''

  await screen.getByText('切换抖音号').tap()
  await screen.getByText('添加新抖音号').tap()
  await bind('https://v.example.com/user/other')
  await app.isAt('/task/tiktok/list')
  await expect(screen.locator('.card')).toHaveCount(2)
  await button(app, '选择').last().tap()
  await app.isAt('/task/tiktok/index')
  await expect(account).toBeVisible()
  await expect(account).not.toHaveText(first)
})

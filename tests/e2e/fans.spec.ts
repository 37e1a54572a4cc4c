import { expect, test } from './support/app'

test('fans are filtered by what was confirmed, not by what was only looked at', async ({ app }) => {
  await app.open('/fans/tabulation/index')
  const names = app.screen.locator('.fan .name').locator('visible=true')
  await expect(names.nth(3)).toBeVisible()
  const newest = await names.first().textContent() ?? ''

  const sheet = app.screen.getByRole('dialog')
  const open = () => app.screen.getByText('筛选', { exact: true }).first().tap()
  await open()
  await sheet.getByText('最早注册').tap()
  await sheet.getByLabel('关闭').tap()
  await expect(sheet).toHaveCount(0)
  await expect(names.first()).toHaveText(newest)

  await open()
  await expect(sheet.locator('.on', { hasText: '最新注册' })).toBeVisible()
  await sheet.getByText('最早注册').tap()
  await sheet.getByText('确定').tap()
  await expect(names.first()).not.toHaveText(newest)
})

import { expect, test } from './support/app'

test('who goes back while his review is being saved stays there', async ({ app }) => {
  await app.open('/supply/serviceOrder/list')
  const order = app.screen.locator('.order', { hasText: '擦玻璃' }).first()
  await order.getByText('评价', { exact: true }).click()
  await app.isAt('/supply/serviceOrder/evaluate')
  await app.screen.getByRole('button', { name: '5星' }).click()
  await app.screen.locator('textarea').fill('擦得很干净')
  await app.fail({ mode: 'late', ms: 1500, only: ['postAt_submitEvaluate'], times: 1 })
  await app.screen.getByText('发布评价').click()
  await expect(app.toast).toContainText('加载中')
  await app.goBack()
  await app.isAt('/supply/serviceOrder/list')
  await expect(app.toast).toContainText('评价成功')
  // Longer than a toast can be read: what is done then would have been done by now.
  await expect(app.toast).toBeHidden()
  await app.isAt('/supply/serviceOrder/list')
})

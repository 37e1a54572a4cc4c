import { expect, test } from './support/app'

test('vouchers become balance once, though the answer is lost', async ({ app }) => {
  const button = (name: string) => app.screen.getByRole('button', { name, exact: true })
  await app.open('/sansan/dianMine/voucher')
  await app.screen.getByRole('tab', { name: '兑换记录' }).click()
  await button('兑换余额').click()
  await app.isAt('/sansan/dianMine/transfer')

  const amount = app.screen.locator('input')
  await amount.fill('900')
  await amount.blur()
  await expect(app.toast).toContainText('超过可用抵用券')
  await expect(amount).toHaveValue('900')
  await amount.fill('28.5')
  // The platform's fields tell what is typed ten times a second.
  await expect(app.screen.locator('.sum')).toHaveText('28.5')
  await app.fail({ mode: 'lose', only: ['postSanTf_voucherConvert'], times: 1 })
  await button('兑换').click()

  await app.isAt('/sansan/dianMine/voucher')
  await expect(app.screen).toContainText('300.00')
  await expect(app.screen).toContainText('28.50')
})

test('who becomes business staff can note his visits', async ({ app, page }) => {
  await app.demo({ others: 'agree' })
  await app.open('/sansan/dianAffairs/manage')
  await app.screen.getByText('查看详情').nth(1).click()
  await app.isAt('/sansan/dianAffairs/visitList')
  const add = app.screen.getByRole('button', { name: '添加拜访店铺' })
  await add.click()
  await page.getByText('去申请/查看').click()
  await app.isAt('/sansan/dianAffairs/apply')
  await app.screen.getByRole('button', { name: '提交申请' }).click()
  await expect(app.screen).toContainText('您已是商务')

  await app.open('/sansan/dianAffairs/visitList')
  await add.click()
  await app.isAt('/sansan/dianAffairs/visit')
  await app.screen.locator('input').first().fill('街角面包房')
  for (const [field, choice] of [['请选择拜访性质', '首次拜访'], ['请选择是否成交', '是']]) {
    await app.screen.getByText(field).click()
    await app.screen.getByRole('radio', { name: choice, exact: true }).click()
  }
  await app.screen.locator('textarea').fill('下周签约')
  await app.screen.getByRole('button', { name: '提交' }).click()
  await app.isAt('/sansan/dianAffairs/visitList')
  await expect(app.screen).toContainText('街角面包房')
})

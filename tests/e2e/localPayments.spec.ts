import { expect, test } from './support/app'

test('what the balance has paid of an order isn\'t asked for again', async ({ app }) => {
  await app.open('/o2o/order/index?id=1701')
  const more = app.screen.getByRole('button', { name: '增加' })
  for (const pieces of ['2', '3', '4']) {
    await more.click()
    await expect(app.screen.locator('.number .value')).toHaveText(pieces)
  }
  const toPay = app.screen.getByRole('dialog').getByText('1282')
  await app.screen.getByRole('button', { name: '确定支付' }).click()
  await app.screen.getByRole('switch').click()
  await expect(toPay).toBeVisible()
  await app.screen.getByRole('radio', { name: '支付宝' }).click()
  await app.fail({ mode: 'lose', only: ['postOt_payOrder'], times: 1 })
  await app.screen.getByRole('button', { name: '立即支付' }).click()
  await expect(toPay).toHaveCount(0)

  await app.screen.getByRole('button', { name: '确定支付' }).click()
  await expect(toPay).toBeVisible()
  await expect(app.screen.getByRole('switch')).toHaveCount(0)
})

test('a red envelope that the shop takes for one piece only lowers nothing for two', async ({ app, page }) => {
  await page.route('**/create-order/confirm-order', async (route) => {
    const response = await route.fetch()
    const json = await response.json() as { data: object }
    const { goods_num } = route.request().postDataJSON() as { goods_num: number }
    await route.fulfill({ response, json: { ...json, data: { ...json.data, hb_money: Number(goods_num) === 1 ? 5 : null } } })
  })
  await app.open('/o2o/order/index?id=102')
  await app.screen.getByRole('checkbox').click()
  await expect(app.screen).toContainText('合计：¥10.80')
  await app.screen.getByRole('button', { name: '增加' }).click()
  await expect(app.screen).toContainText('合计：¥31.60')
  const ordered = page.waitForRequest('**/create-order/create-order')
  await app.screen.getByRole('button', { name: '确定支付' }).click()
  expect((await ordered).postDataJSON()).toMatchObject({ use_hb: 0 })
})

test('a bond paid in another app is seen by its page', async ({ app, page }) => {
  await app.demo({ payTypes: '13', others: 'agree' })
  await app.open('/o2o/scan/settled?id=1')
  await app.screen.getByRole('button', { name: '申请入驻' }).click()
  await app.screen.getByRole('button', { name: '立即缴纳' }).click()
  await app.screen.getByRole('radio', { name: '支付宝' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).click()
  await page.getByRole('dialog', { name: '支付宝' }).getByRole('button', { name: '支付' }).click()
  await expect(app.screen.getByText('审核通过，店铺正常')).toBeVisible()
})

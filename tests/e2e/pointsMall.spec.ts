/*
 * Walks a buyer through the mall where goods cost points, with or without money, in a browser
 * driven by Playwright. Two tests order goods and follow the payment to its trace, an order
 * awaiting dispatch or a lower points figure. The other two cover a buyer short of points and a
 * fee that needs a house first. Where a password is due, enterPassword types it and waits for the
 * result page.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

/**
 * Types the six digits on the on-screen keys. The exact match keeps a digit from also finding a
 * button whose name merely contains it. It returns only on the result page, so callers can go on
 * from there.
 */
const enterPassword = async (app: App) => {
  for (const digit of '123456') await app.screen.getByRole('button', { name: digit, exact: true }).click()
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')
}

test('goods for money and points are found by category, bought, and stand among the orders of that mall', async ({ app }) => {
  await app.open('/integral/index/index')
  await app.screen.getByText('点击更多商品').click()
  await app.screen.getByRole('tab', { name: '居家好物' }).click()
  await app.screen.getByText('旅行收纳六件套').click()
  await expect(app.screen).toContainText('单人共限购2件')
  await app.screen.getByRole('button', { name: '立即购买' }).click()
  await expect(app.screen.locator('.foot-bar')).toContainText('9.90+600积分')
  await app.screen.getByRole('button', { name: '支付订单' }).click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).click()
  await enterPassword(app)
  await app.screen.getByText('查看订单').click()
  await app.isAt('/pages/order/list')
  // Rows that are in the document but not shown would otherwise count as the first order.
  await expect(app.screen.locator('.order:visible').first()).toContainText('旅行收纳六件套')
  await expect(app.screen.locator('.order:visible').first()).toContainText('待发货')
})

test('goods for points alone ask for the password at once, and the points are gone', async ({ app }) => {
  await app.open('/integral/search/search')
  await app.screen.locator('input').fill('保温杯')
  await app.screen.getByRole('button', { name: '搜索' }).click()
  await app.isAt('/integral/search/list')
  await app.screen.getByText('真空保温杯').click()
  await app.screen.getByRole('button', { name: '立即购买' }).click()
  await app.screen.getByRole('radio', { name: '樱花粉' }).click()
  await app.screen.getByRole('button', { name: '确定' }).click()
  await app.screen.getByRole('button', { name: '支付订单' }).click()
  // No payment method is chosen before this, since an order without a money part goes straight to
  // the password.
  await enterPassword(app)
  await app.isAt('/hetero/result/index')
  await app.open('/integral/index/index')
  // The whole text must match: a containment check would also accept 13120.
  await expect(app.screen.locator('.credit')).toHaveText('3120')
})

test('who has too few points learns where to get more', async ({ app }) => {
  await app.open('/integral/goods/goods?goodsId=6115')
  await app.screen.getByRole('button', { name: '立即购买' }).click()
  await app.screen.getByText('做任务', { exact: true }).click()
  await app.isAt('/pages/mine/sign')
})

test('a property fee is paid for a house', async ({ app }) => {
  await app.open('/integral/goods/goods?goodsId=6103')
  await app.screen.getByRole('button', { name: '立即购买' }).click()
  await app.screen.getByRole('button', { name: '支付订单' }).click()
  // Ordering without a house is refused on the spot, and the same form is then filled in and sent
  // again.
  await expect(app.toast).toContainText('物业信息格式错误')
  await app.screen.getByText('请选择小区').click()
  await app.screen.getByRole('radio', { name: '钱塘春晓' }).click()
  await app.screen.locator('.row', { hasText: '门牌号' }).locator('input').fill('1-10-1001')
  await app.screen.locator('.row', { hasText: '手机号' }).locator('input').fill('13800000000')
  await app.screen.getByRole('button', { name: '支付订单' }).click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).click()
  await enterPassword(app)
  await app.screen.getByText('查看订单').click()
  await app.screen.locator('.order:visible').first().getByText('物业费抵扣券').click()
  await expect(app.screen).toContainText('钱塘春晓1-10-1001')
})

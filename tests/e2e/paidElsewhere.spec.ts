import type { App } from './support/app'
import { expect, test } from './support/app'

const button = (app: App, name: string) => app.screen.getByRole('button', { name, exact: true })

/** Alipay's own app settles it, and tells this one nothing. */
async function payInAlipay(app: App) {
  await app.screen.getByRole('radio', { name: '支付宝' }).click()
  await app.screen.getByRole('dialog').getByRole('button', { name: '立即支付' }).click()
  await app.page.getByRole('dialog', { name: '支付宝' }).getByRole('button', { name: '支付' }).click()
}

test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

for (const { page, pay, place, then, isTold = true } of [
  { page: '/member/index/index', pay: '年卡', place: '.user', then: '黑金会员' },
  { page: '/supply/order/list', pay: '立即付款', place: '.order', then: '待发货' },
  { page: '/sansan/groupOrder/package', pay: '付款', place: '.order', then: '释放中', isTold: false },
]) {
  test(`${page} knows what was paid in another app`, async ({ app }) => {
    await app.demo({ payTypes: '13' })
    await app.open(page)
    const row = app.screen.locator(place).first()
    await expect(row).not.toContainText(then)
    await app.screen.getByRole('button', { name: pay }).first().click()
    await payInAlipay(app)
    if (isTold) {
      await app.isAt('/hetero/result/index')
      await expect(app.screen).toContainText('支付成功')
      await app.goBack()
      await app.isAt(page)
    }
    await expect(row).toContainText(then)
  })
}

for (const [what, situation] of [
  ['reports a failure though it was paid', { payService: 'denies' }],
  ['says nothing', { payService: 'silent' }],
  ['is another app', { payTypes: '13' }],
] as const) {
  test(`a top-up is told as paid, and its amount is gone, where what settles it ${what}`, { tag: '@phone' }, async ({ app }) => {
    await app.demo(situation)
    await app.open('/pages/withdrawal/recharge')
    await app.screen.getByRole('radio', { name: '赠送20元+200积分' }).click()
    await button(app, '立即充值').click()
    await payInAlipay(app)
    await app.isAt('/hetero/result/index')
    await expect(app.screen).toContainText('支付成功')
    await app.goBack()
    await expect(app.screen).toContainText('1806.50')
    await button(app, '立即充值').click()
    await expect(app.toast).toContainText('充值金额格式不正确')
  })
}

for (const { what, situation } of [
  { what: 'the orders that were opened meanwhile', situation: { payTypes: '13' } },
  { what: 'a result page that has told a failure', situation: { payService: 'denies' } },
]) {
  test(`what the operator hears of late puts ${what} right`, async ({ app, page }) => {
    await app.demo({ ...situation, payNotice: 2 })
    await app.open('/pages/goods/goodsDetail?goodsId=201')
    await button(app, '立即购买').click()
    await button(app, '支付订单').click()
    await payInAlipay(app)
    await page.locator('uni-modal', { hasText: '您的订单已支付成功' }).getByText('去查看').click()
    await app.isAt('/pages/order/list')
    await expect(app.screen.locator('.order').first()).toContainText('待发货')
  })
}

test('orders that were opened before the operator knew of the payment show it a moment later', async ({ app }) => {
  await app.demo({ payNotice: 3 })
  await app.open('/pages/goods/goodsDetail?goodsId=201')
  await button(app, '立即购买').click()
  await button(app, '支付订单').click()
  await payInAlipay(app)
  await button(app, '查看订单').click()
  await expect(app.screen.locator('.order').first()).toContainText('待发货')
})

test('what is known late takes no other payment away', async ({ app, page }) => {
  await app.demo({ payTypes: '13', payNotice: 3 })
  await app.open('/pages/goods/goodsDetail?goodsId=201')
  await button(app, '立即购买').click()
  await button(app, '支付订单').click()
  await payInAlipay(app)
  await app.isAt('/pages/order/list')
  await button(app, '去付款').nth(1).click()
  const told = page.locator('uni-modal', { hasText: '您的订单已支付成功' })
  await told.getByText('知道了').click()
  await expect(app.screen.getByRole('dialog', { name: '请选择支付方式' })).toBeVisible()
})

test('an offer of what was copied hides no payment', { tag: '@phone' }, async ({ app, page, onPhone }) => {
  test.skip(!onPhone, 'a browser\'s pay service always answers')
  await app.demo({ payService: 'silent' })
  await app.open('/pages/index/index')
  await app.screen.getByText('话费充值').first().click()
  await app.screen.getByRole('radio', { name: '100' }).first().click()
  await app.screen.locator('.account input').fill('13900000001')
  await button(app, '立即充值').click()
  await button(app, '我已知晓').click()
  await app.screen.getByRole('radio', { name: '微信' }).click()
  await button(app, '立即支付').click()
  await page.getByRole('dialog', { name: '微信支付' }).getByRole('button', { name: '支付' }).click()
  // He looks at another app once more before anybody can know what has become of it.
  const known = page.waitForResponse(/recharge\/order-list/)
  await page.evaluate(text => navigator.clipboard.writeText(text), '小熊造型的夜灯')
  await app.comeBack()
  await app.isAt('/pages/index/popup')
  await known
  await button(app, '保留复制').click()
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')
})

test('an offer that somebody else has bought leaves the hall', async ({ app, page }) => {
  await app.open('/sansan/group/floor')
  const offers = app.screen.locator('.listing')
  await expect(offers.first()).toContainText('G20260100')
  // Bought in another tab.
  const other = await page.context().newPage()
  await other.goto('/#/sansan/group/floor')
  await other.getByRole('button', { name: '购买' }).first().click()
  await other.getByRole('radio', { name: '余额' }).click()
  await other.getByRole('button', { name: '立即支付' }).click()
  await other.keyboard.type('123456')
  await expect(other).toHaveURL(/hetero\/result/)

  await button(app, '购买').first().click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await button(app, '立即支付').click()
  await app.typePassword('123456')
  await expect(app.toast).toContainText('该通行证已被买走')
  await expect(offers.first()).toContainText('G20260101')
})

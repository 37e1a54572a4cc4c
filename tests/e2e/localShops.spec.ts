import type { App } from './support/app'
import { expect, test } from './support/app'

const press = (app: App, name: string) => app.screen.getByRole('button', { name, exact: true }).first().tap()

async function enterPassword(app: App) {
  for (const digit of '123456') await press(app, digit)
}

test('a shop nearby: a time slot is booked and paid from balance and Alipay, and the voucher is there', { tag: '@phone' }, async ({ app }) => {
  await app.open('/o2o/classify/index')
  await app.screen.getByRole('tab', { name: '休闲娱乐' }).tap()
  await app.screen.getByText('足疗按摩').tap()
  await app.screen.getByText('江南足道').tap()
  await app.isAt('/o2o/shop/index')
  await app.screen.getByText('12 人团建包场').tap()
  await press(app, '立即预约')

  await app.isAt('/o2o/order/index')
  await app.screen.getByText('使用方式').tap()
  await app.screen.getByRole('radio', { name: '预约服务' }).tap()
  await press(app, '预约并支付')
  await expect(app.toast).toContainText('请选择预约时间')
  await app.screen.getByText('请选择预约服务时间').tap()
  await press(app, '确定')
  await expect(app.screen.getByText('请选择预约服务时间')).toHaveCount(0)
  await press(app, '预约并支付')

  // 30 % of 1580 from the balance, the rest in Alipay.
  await app.screen.getByText('474', { exact: false }).first().tap()
  await app.screen.getByRole('radio', { name: '支付宝' }).first().tap()
  await press(app, '立即支付')
  await app.page.getByText('支付', { exact: true }).last().tap()

  await app.isAt('/o2o/order/couponCode')
  await expect(app.screen.getByText('购买成功')).toBeVisible()
  await expect(app.screen.getByLabel('核销二维码')).toBeVisible()

  await app.open('/o2o/order/order')
  await app.screen.locator('.order', { hasText: '12 人团建包场' }).first().getByText('立即使用').tap()
  await expect(app.screen.getByText('组合余额支付474元')).toBeVisible()
  await expect(app.screen.getByText('待使用', { exact: true })).toBeVisible()
})

test('the pieces stay within the limits, and what was chosen stays with them', async ({ app }) => {
  await app.open('/o2o/order/index?id=203')
  const number = app.screen.locator('.number .value')
  await expect(number).toHaveText('2')
  await press(app, '减少')
  await expect(app.toast).toContainText('最少购买2个')
  await expect(number).toHaveText('2')

  await app.screen.getByText('使用方式').tap()
  await app.screen.getByRole('radio', { name: '商家配送' }).tap()
  await press(app, '增加')
  await expect(number).toHaveText('3')
  await expect(app.screen.getByText('商家配送')).toBeVisible()
  await expect(app.screen.getByText('林小满')).toBeVisible()
})

test('a payment whose answer is lost still ends at the voucher', async ({ app }) => {
  await app.open('/o2o/order/index?id=103')
  await press(app, '确定支付')
  await app.screen.getByRole('radio', { name: '余额' }).tap()
  await press(app, '立即支付')
  await app.fail({ mode: 'lose', only: ['postOt_payOrder'], times: 1 })
  await enterPassword(app)
  await app.isAt('/o2o/order/couponCode')
  await expect(app.screen.getByText('50 元代金券')).toBeVisible()
})

test('a bill is paid at the counter, and comes back in points', async ({ app }) => {
  await app.open('/o2o/shop/index?id=1')
  await app.screen.getByText('买单', { exact: true }).tap()
  await app.isAt('/o2o/onpay/offline')
  await app.screen.locator('input').first().fill('100.567')
  await app.screen.getByRole('radio', { name: '返佣积分' }).tap()
  await expect(app.screen.getByText('50.28积分')).toBeVisible()
  await press(app, '支付100.56元')
  await expect(app.toast).toContainText('请选择付款方式')
  await app.screen.getByRole('radio', { name: '余额' }).tap()
  await press(app, '支付100.56元')
  await enterPassword(app)
  await app.isAt('/hetero/result/index')
  await app.open('/o2o/order/order')
  await expect(app.screen.locator('.order').first()).toContainText('直接付款')
})

test('a shop is followed, found among the followed ones, and let go', async ({ app }) => {
  await app.open('/o2o/shop/index?id=7')
  await press(app, '关注')
  await expect(app.screen.getByRole('button', { name: '取消关注' })).toBeVisible()
  await app.open('/o2o/merchant/follow')
  const shop = app.screen.locator('.shop', { hasText: '一寸寿司' })
  await shop.getByRole('button', { name: '取消关注' }).tap()
  await expect(shop).toHaveCount(0)
  await expect(app.screen.getByText('蜀九香老火锅')).toBeVisible()
})

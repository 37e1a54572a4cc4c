import type { App } from './support/app'
import { expect, test } from './support/app'

const button = ({ screen }: App, name: string) => screen.getByRole('button', { name, exact: true })

async function buyPeaches(app: App) {
  await app.open('/pages/goods/goodsDetail?goodsId=101')
  await button(app, '立即购买').tap()
  const sheet = app.screen.getByRole('dialog')
  await sheet.getByRole('radio', { name: '12 枚礼盒' }).tap()
  await sheet.getByRole('button', { name: '立即购买' }).tap()
  await app.isAt('/pages/order/confirmOrder')
  await button(app, '增加').tap()
  await expect(app.screen).toContainText('共2件')
}

test('a coupon that no longer fits is put back, and the buyer learns of it', async ({ app, page }) => {
  await buyPeaches(app)
  await app.screen.getByText('未选红包').tap()
  await app.screen.getByText('选择', { exact: true }).first().tap()
  await expect(app.screen).toContainText('-¥30.00')
  await button(app, '减少').tap()
  await expect(app.toast).toContainText('已取消选择')

  const placing = page.waitForRequest(/place-order/)
  await button(app, '支付订单').tap()
  expect((await placing).postDataJSON()).toMatchObject({ coupons_id: '' })
})

test('the pieces and the note of an order outlast a reload', async ({ app, onPhone }) => {
  test.skip(onPhone, 'a phone reloads no page')
  await buyPeaches(app)
  await app.screen.locator('input').first().fill('请放门口')
  await app.restart()
  await expect(app.screen).toContainText('共2件')
  await expect(app.screen.locator('input').first()).toHaveValue('请放门口')
})

test('a cut that is ordered and not paid for leads to the order, and to a new cut', async ({ app, page }) => {
  await app.open('/activity/cut/index?cut_order_no=K1001')
  await button(app, '立即购买').tap()
  await button(app, '支付订单').tap()
  await app.screen.getByRole('dialog').getByLabel('关闭').tap()
  await page.getByText('放弃', { exact: true }).tap()
  await button(app, '返回/关闭').tap()
  await app.isAt('/activity/cut/index')
  await expect(app.screen).toContainText('已下单')
  await button(app, '再次砍价').tap()
  await expect(button(app, '砍一刀')).toBeVisible()
})

test.describe('a guest', () => {
  test.use({ guest: true })

  test('chooses a group to join, logs in, and is still in it', async ({ app }) => {
    await app.open('/activity/index/index?type=2')
    await app.screen.locator('.card').nth(1).tap()
    await app.screen.getByText('查看更多').tap()
    await app.screen.getByRole('dialog').getByText('参团', { exact: true }).first().tap()
    await button(app, '我要参团').tap()

    await app.screen.getByText('手机号登录').tap()
    await app.screen.locator('uni-input', { hasText: '请输入手机号' }).locator('input').fill('13800000000')
    await app.screen.locator('uni-input', { hasText: '请输入登录密码' }).locator('input').fill('demo123456')
    await app.screen.getByRole('checkbox').tap()
    await app.screen.getByText('立即登录').tap()
    await app.isAt('/activity/details/detailsTwo')
    await expect(app.screen).toContainText('你正在参加')
  })
})

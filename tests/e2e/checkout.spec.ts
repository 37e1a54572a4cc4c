/*
 * Follows orders from the goods page to payment and checks what happens when something changes on
 * the way. Coupons are judged again when the quantity changes or the user returns, and the tests
 * compare both the shown saving and the request that places the order. Refused addresses and
 * payments are provoked with `app.fail`, and reloads with `app.restart`. Several tests share
 * `buyPeaches`, which ends on the confirmation page with two pieces; what they do next relies on
 * that quantity.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

/**
 * `exact` keeps a short name from matching longer ones, for which the tap would fail as ambiguous.
 */
const button = ({ screen }: App, name: string) => screen.getByRole('button', { name, exact: true })

async function buyPeaches(app: App) {
  await app.open('/pages/goods/goodsDetail?goodsId=101')
  await button(app, '立即购买').tap()
  const sheet = app.screen.getByRole('dialog')
  await sheet.getByRole('radio', { name: '12 枚礼盒' }).tap()
  await sheet.getByRole('button', { name: '立即购买' }).tap()
  await app.isAt('/pages/order/confirmOrder')
  await button(app, '增加').tap()
  // Waiting for the new count means that callers start from a page that has already worked out two
  // pieces.
  await expect(app.screen).toContainText('共2件')
}

test('a coupon that no longer fits is put back, and the buyer learns of it', async ({ app, page }) => {
  await buyPeaches(app)
  await app.screen.getByText('未选红包').tap()
  await app.screen.getByText('选择', { exact: true }).first().tap()
  await expect(app.screen).toContainText('-¥30.00')
  // Two pieces carry the coupon of 30, one doesn't; so this single tap has to remove it.
  await button(app, '减少').tap()
  await expect(app.toast).toContainText('已取消选择')

  // Listening starts before the tap, and the promise is awaited afterwards; the request could
  // otherwise be gone already.
  const placing = page.waitForRequest(/place-order/)
  await button(app, '支付订单').tap()
  // The body is checked, too, since a coupon could vanish from the screen and still be sent.
  expect((await placing).postDataJSON()).toMatchObject({ coupons_id: '' })
})

test('of two coupons the one that no longer fits is put back, and the other stays', async ({ app, page }) => {
  await app.open('/pages/goods/goodsDetail?goodsId=201')
  await button(app, '立即购买').tap()
  await app.isAt('/pages/order/confirmOrder')
  // Goes from one piece to four, waiting for each count so that no tap falls into an unfinished
  // update.
  for (const pieces of [2, 3, 4]) {
    await button(app, '增加').tap()
    await expect(app.screen).toContainText(`共${pieces}件`)
  }
  // The savings are running totals: 20 after the first coupon, 20 + 5 = 25 after the second.
  for (const [name, saving] of [['满199减20', '-¥20.00'], ['立减5', '-¥25.00']]) {
    await app.screen.getByText('优惠券', { exact: true }).tap()
    await app.screen.locator('.coupon', { hasText: name }).getByText('选择', { exact: true }).tap()
    await expect(app.screen).toContainText(saving)
  }
  // Three pieces no longer reach the 199 that the first coupon asks for, so 25 − 20 leaves 5.
  await button(app, '减少').tap()
  await expect(app.toast).toContainText('已取消选择')
  await expect(app.screen).toContainText('-¥5.00')

  const placing = page.waitForRequest(/place-order/)
  await button(app, '支付订单').tap()
  expect((await placing).postDataJSON()).toMatchObject({ coupons_id: '2' })
})

test('a look at another app takes neither the coupon nor the points away', async ({ app }) => {
  await app.open('/pages/goods/goodsDetail?goodsId=501')
  const sheet = app.screen.getByRole('dialog')
  await app.screen.getByText('领取', { exact: true }).tap()
  // The coupon has to be collected here before it can be chosen on the confirmation page.
  await sheet.locator('.coupon', { hasText: '换季衣橱' }).getByText('点击领取').tap()
  await expect(sheet.getByText('已领1张').first()).toBeVisible()
  await sheet.getByLabel('关闭').tap()
  await button(app, '立即购买').tap()
  // Takes the first choice of every group. `all()` doesn't wait, so it lists the groups that are
  // drawn at that moment.
  for (const level of await sheet.getByRole('radiogroup').all()) await level.getByRole('radio').first().tap()
  await sheet.getByRole('button', { name: '立即购买' }).tap()
  await app.isAt('/pages/order/confirmOrder')
  await app.screen.getByText('优惠券', { exact: true }).tap()
  await app.screen.locator('.coupon', { hasText: '换季衣橱' }).getByText('选择', { exact: true }).tap()
  await expect(app.screen).toContainText('-¥25.00')
  await app.screen.getByText(/^使用\d+积分抵扣$/).tap()
  // The coupons are judged again on return. Without waiting for that answer the checks below would
  // pass on what was there before.
  const judged = app.page.waitForResponse(/order-coupons/)
  await app.comeBack()
  await judged
  await expect(app.screen).toContainText('-¥25.00')
  await expect(app.toast).not.toContainText('已取消选择')
})

// One test is made per entry, with `where` keeping the titles distinct. `as const` keeps each
// `endpoint` a literal name instead of a plain string.
for (const { where, endpoint, buy } of [
  { where: 'the mall', endpoint: 'postSh_orderExpenses', buy: buyPeaches },
  {
    where: 'the supply chain', endpoint: 'postSu_submitInfo',
    // `%2F` is an encoded slash, so the page receives the code `SU-3001/1`.
    buy: async (app: App) => {
      await app.open('/supply/order/confirmOrder?goods_code=SU-3001%2F1&goods_num=1')
      await expect(app.screen).toContainText('共1件')
    },
  },
] as const) {
  test(`an address that ${where} doesn't send to gives way to another one`, async ({ app }) => {
    // The first tap opens the choice of addresses, the second takes a row by its text; both names
    // used below contain 大.
    const pick = async (name: string) => {
      await app.screen.locator('.address').tap()
      await app.screen.locator('.address', { hasText: name }).getByText('大').first().tap()
    }
    await buy(app)
    // Set without `times`, so the refusal still holds after the restart, until `well` ends it.
    await app.fail({ mode: 'refuse', only: [endpoint], msg: '该地区暂不配送' })
    await pick('世纪大道')
    await expect(app.screen.getByRole('alert')).toHaveText('该地区暂不配送')
    await app.restart()
    await expect(app.screen.getByRole('alert')).toContainText('该地区暂不配送')
    await app.fail({ mode: 'well' })
    await pick('中关村大街')
    await expect(app.screen).toContainText('小计')
    // The earlier refusal must not stay on the page once an address is accepted.
    await expect(app.screen.getByRole('alert')).toHaveCount(0)
  })
}

test('a browser\'s Back gives a payment up where that is asked; a page that has ordered leads to the orders when it is opened again', async ({ app, page, onPhone }) => {
  test.skip(onPhone, 'a phone opens no page again')
  // Ends with the order placed and the payment sheet open; the two halves of the test leave that
  // state in different ways.
  const order = async () => {
    await buyPeaches(app)
    await button(app, '支付订单').tap()
  }
  await order()
  await app.screen.getByRole('dialog').getByLabel('关闭').tap()
  await page.locator('uni-modal', { hasText: '是否放弃本次付款' }).waitFor()
  // The browser's Back is pressed while the question is open and must count as giving up, not as
  // leaving the page underneath.
  await page.evaluate(() => history.back())
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('取消支付')

  await order()
  // The payment choice shows that the order exists; reloading earlier could interrupt the placing
  // itself.
  await app.screen.getByRole('radio', { name: '余额' }).waitFor()
  await app.restart()
  await app.isAt('/pages/order/list')
})

test('a bill that the server doesn\'t let him pay is ordered once, however often he taps', async ({ app, page }) => {
  await app.open('/recharge/telephone/index')
  await app.screen.locator('.account input').fill('13900000001')
  await app.screen.getByRole('radio', { name: '100元' }).first().tap()
  await app.fail({ mode: 'refuse', only: ['postRec_handlePay'], code: 400, msg: '余额不足' })
  // The second round pays for the same bill after a refusal; the single record at the end shows
  // that it made no second order.
  for (const tap of [1, 2]) {
    await button(app, '立即充值').tap()
    await button(app, '我已知晓').tap()
    await app.screen.getByRole('radio', { name: '余额' }).tap()
    await button(app, '立即支付').tap()
    // The digits of the last round must be cleared first, or the new ones would be added to them.
    await expect(app.screen.getByRole('status', { name: '已输入0位' })).toBeVisible()
    await app.typePassword('123456')
    await expect(app.toast, `tap ${tap}`).toContainText('余额不足')
    // The next round expects the same words, so an old toast still showing would satisfy it too
    // early.
    await expect(app.toast).toBeHidden()
  }
  await button(app, '返回').tap()
  await page.locator('uni-modal', { hasText: '尚未付款' }).getByText('去查看').tap()
  await app.isAt('/recharge/order/index')
  await expect(app.screen.locator('.record', { hasText: '13900000001' })).toHaveCount(1)
})

test('a cut that is ordered and not paid for leads to the order, and to a new cut', async ({ app, page }) => {
  await app.open('/activity/cut/index?cut_order_no=K1001')
  await button(app, '立即购买').tap()
  await button(app, '支付订单').tap()
  await app.screen.getByRole('dialog').getByLabel('关闭').tap()
  await page.getByText('放弃', { exact: true }).tap()
  // Leaving the unpaid order leads back to the cut, which must now say that it was ordered and
  // offer a new one.
  await button(app, '返回/关闭').tap()
  await app.isAt('/activity/cut/index')
  await expect(app.screen).toContainText('已下单')
  await button(app, '再次砍价').tap()
  await expect(button(app, '砍一刀')).toBeVisible()
})

test.describe('a guest', () => {
  // Applies to the tests of this group alone; those above run without it.
  test.use({ guest: true })

  test('chooses a group to join, logs in, and is still in it', async ({ app }) => {
    await app.open('/activity/index/index?type=2')
    await app.screen.locator('.card').nth(1).tap()
    await app.screen.getByText('查看更多').tap()
    await app.screen.getByRole('dialog').getByText('参团', { exact: true }).first().tap()
    await button(app, '我要参团').tap()

    await app.screen.getByText('手机号登录').tap()
    // The placeholder is text inside `uni-input`, so it singles out the field while the inner
    // `input` takes the typing.
    await app.screen.locator('uni-input', { hasText: '请输入手机号' }).locator('input').fill('13800000000')
    await app.screen.locator('uni-input', { hasText: '请输入登录密码' }).locator('input').fill('demo123456')
    await app.screen.getByRole('checkbox').tap()
    await app.screen.getByText('立即登录').tap()
    await app.isAt('/activity/details/detailsTwo')
    // The login interrupts the joining, and the chosen group has to survive it.
    await expect(app.screen).toContainText('你正在参加')
  })
})

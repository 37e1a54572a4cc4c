/*
 * Follows goods through the warehouse and its neighbours: bought for points or money, offered for
 * sale, taken off again, mailed, and also packages and adopted plants. Most steps end in a list,
 * where a good is looked for under a given tab and counted, so that both a missing entry and a
 * double one are noticed. Several tests lose or drop an answer, or change a price on its way, and
 * then check that the order still comes out right. What the other parties do is switched with
 * app.demo in the middle of a test.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

const button = (app: App, name: string) => app.screen.getByRole('button', { name, exact: true })

async function typePassword(app: App) {
  for (const digit of '123456') await button(app, digit).click()
}

async function payFromBalance(app: App) {
  await app.screen.getByRole('radio', { name: '余额' }).click()
  // The page behind the sheet can have a button of the same name, as that of the package order
  // does; the sheet's own is the last.
  await button(app, '立即支付').last().click()
  await typePassword(app)
  await app.isAt('/hetero/result/index')
}

/** The orders or goods under a tab. */
const under = (app: App, tab: number, text: string) => app.screen.locator('uni-swiper-item').nth(tab).locator('.order', { hasText: text })

test('goods for points come into the warehouse; one is sold on, one mailed', async ({ app }) => {
  await app.demo({ others: 'wait' })
  await app.open('/sansan/goodsthree/index')
  await app.screen.getByText('武夷山正岩大红袍').click()
  await app.isAt('/sansan/goodsthree/goods')
  await button(app, '立即兑换').click()
  await app.isAt('/sansan/goodsthree/confirmOrder')
  await expect(app.screen).toContainText('小计: 680积分')
  // Points alone: the trading password is all it takes. It counts once, though its answer is lost.
  await app.fail({ mode: 'lose', only: ['postSanIn_pointPay'], times: 1 })
  await button(app, '兑换').click()
  await typePassword(app)
  await app.isAt('/hetero/result/index')
  await button(app, '查看订单').click()
  await app.isAt('/sansan/renzhong/warehouse')

  const tea = under(app, 0, '武夷山正岩大红袍')
  // Exactly one: the purchase whose answer was lost has neither failed nor been made twice.
  await expect(tea).toHaveCount(1)
  await tea.getByRole('button', { name: '挂卖' }).click()
  const price = app.screen.locator('input')
  await expect(price).toHaveValue('6.80')
  // Three prices are tried: 0 is no valid price at all, 99 lies above the range of 6.80 to 10.20,
  // and 9.9 lies within it.
  await price.fill('0')
  await button(app, '确定挂卖').click()
  await expect(app.toast).toContainText('价格设置不正确')
  await price.fill('99')
  await button(app, '确定挂卖').click()
  await expect(app.toast).toContainText('价格须在6.80至10.20元之间')
  await price.fill('9.9')
  await button(app, '确定挂卖').click()
  await expect(tea).toHaveCount(0)

  await under(app, 0, '秦岭百花蜜').getByRole('button', { name: '邮寄' }).click()
  await app.isAt('/sansan/renzhong/confirmOrderTwo')
  await expect(app.screen).toContainText('林小满')
  await app.fail({ mode: 'lose', only: ['postSanIn_receiveGoods'], times: 1 })
  await button(app, '确认邮寄').click()
  await typePassword(app)
  await app.isAt('/sansan/renzhong/warehouse')
  await expect(under(app, 0, '秦岭百花蜜')).toHaveCount(0)
  await app.screen.getByRole('tab', { name: '邮寄' }).click()
  await expect(under(app, 3, '秦岭百花蜜')).toBeVisible()

  // Until now the others were set to wait, so the tea stayed on offer. After the switch it is
  // expected among the sold goods at the price that was set, 9.90.
  await app.demo({ others: 'agree' })
  await app.screen.getByRole('tab', { name: '已出售' }).click()
  await expect(under(app, 2, '售出价:¥9.90')).toBeVisible()
})

test('what somebody else offers is bought and taken off sale again', async ({ app }) => {
  await app.open('/sansan/renzhong/floor')
  await app.screen.getByText('赣南脐橙').first().click()
  await button(app, '立即购买').click()
  await app.isAt('/sansan/renzhong/confirmOrder')
  await button(app, '立即购买').click()
  await payFromBalance(app)
  await button(app, '查看订单').click()
  await app.isAt('/sansan/renzhong/warehouse')
  await expect(under(app, 0, '赣南脐橙')).toHaveCount(1)

  await app.screen.getByRole('tab', { name: '出售中' }).click()
  await under(app, 1, '赣南脐橙').getByRole('button', { name: '下架' }).click()
  // The confirmation uses the same word as the button that was just tapped; last() takes the one
  // further down in the document.
  await app.page.getByText('下架', { exact: true }).last().click()
  await expect(under(app, 1, '赣南脐橙')).toHaveCount(0)
  await app.screen.getByRole('tab', { name: '仓库中' }).click()
  // One was bought above and the other has come back from sale. Neither may still show a selling
  // price.
  await expect(under(app, 0, '赣南脐橙')).toHaveCount(2)
  await expect(under(app, 0, '挂卖价')).toHaveCount(0)
})

test('what got no answer when it was ordered is ordered by the next tap', async ({ app, page }) => {
  // Comes before the page is opened, so that the app's timers run on a clock that the test can
  // move.
  await page.clock.install()
  await app.open('/sansan/renzhong/confirmOrder?id=102')
  // Without a number of times this lasts until the mode is set back below, so repeated requests
  // are dropped too.
  await app.fail({ mode: 'drop', only: ['postSanIn_tradePlaceOrder'] })
  await button(app, '立即购买').click()
  const told = page.locator('uni-modal', { hasText: '暂时无法确认结果' })
  // Each round moves the page's clock on by a second until the message is there. That way the test
  // needn't know how long the app keeps trying, nor wait for it in real time.
  await expect.poll(async () => {
    await page.clock.runFor(1000)
    return told.isVisible()
  }).toBe(true)
  await told.getByText('知道了').click()
  await app.fail({ mode: 'well' })
  await button(app, '立即购买').click()
  await expect(app.screen.getByRole('dialog', { name: '请选择支付方式' })).toContainText('52.80')
})

test('what has become dearer since it was looked at is paid by who has seen that', async ({ app, page }) => {
  // Fetches the real answer and alters nothing but its text. As it does so only once, the page
  // first shows the older price, and the next request brings the true one: 49.80 is seen, then
  // 52.80 is due.
  const answerOnce = (path: string, change: (text: string) => string) => page.route(path, async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, body: change(await response.text()) })
  }, { times: 1 })
  // The hall's order has the price of the moment, the zone's tells it once it is placed.
  await answerOnce('**/trade/submit-info*', text => text.replace('52.80', '49.80'))
  await answerOnce('**/shop-detail*', text => text.replaceAll('"min_price":199', '"min_price":196'))
  for (const { url, button: name, seen, due } of [
    { url: '/sansan/renzhong/confirmOrder?id=102', button: '立即购买', seen: '¥49.80', due: '¥52.80' },
    { url: '/sansan/groupGoods/confirmOrderTwo?goodsId=6811', button: '支付订单', seen: '¥196', due: '¥199' },
  ]) {
    await app.open(url)
    await expect(app.screen).toContainText(seen)
    await button(app, name).click()
    await expect(app.toast).toContainText('价格有变化，请确认后再提交')
    await expect(app.screen).toContainText(due)
    // The old price has to be gone altogether, or the buyer would have two before him.
    await expect(app.screen).not.toContainText(seen)
  }
})

test('a package is paid with a part from the balance, and its points are released', async ({ app }) => {
  await app.demo({ others: 'wait' })
  await app.open('/sansan/green/index')
  await app.screen.getByText('高山春笋礼盒').click()
  await button(app, '立即购买').click()
  await app.isAt('/sansan/green/confirmOrder')
  await app.screen.getByText('19.90元').click()
  // The part from the balance belongs to the price and isn't added to it: 179.10 and 19.90 make
  // 199.00.
  await expect(app.screen).toContainText('179.10+19.90余额')
  await button(app, '立即支付').click()
  await payFromBalance(app)
  await button(app, '查看订单').click()
  await app.isAt('/sansan/green/list')
  await expect(app.screen.locator('.order').first()).toContainText('释放中')

  await app.screen.getByRole('tab', { name: '待支付' }).click()
  const due = under(app, 1, '待支付')
  await due.getByRole('button', { name: '取消订单' }).click()
  await app.page.getByText('确定', { exact: true }).last().click()
  await expect(due).toHaveCount(0)

  // The same first order is looked at before and after this switch: its points are still being
  // released while the others wait, and are released once they agree.
  await app.demo({ others: 'agree' })
  await app.open('/sansan/green/list')
  await expect(app.screen.locator('.order').first()).toContainText('释放完成')
})

test('an adopted plant stands among the adoptions with its custody', async ({ app }) => {
  await app.open('/pages/goods/goodsDetail?goodsId=6961')
  await button(app, '立即购买').click()
  await app.isAt('/pages/order/confirmOrder')
  await app.screen.getByText('托管类型').click()
  await app.screen.getByText('定期托管').click()
  await button(app, '支付订单').click()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')
  await app.open('/sansan/userthree/sample')
  // The custody chosen on the order form, '定期托管', has to come back on the card of the plant.
  await expect(app.screen.locator('.card').first()).toContainText('认养一棵赣南脐橙树')
  await expect(app.screen.locator('.card').first()).toContainText('定期')
})

/*
 * Takes electronic cards through their life: bought, activated, passed on to somebody else, and
 * bought when the price has moved. The first test is one long chain in which each stage uses what
 * the last one left, so its order can't be changed: three cards are bought, one is activated, and
 * one of the other two is given away. The later tests each disturb a single answer of the server,
 * a lost one or a changed price, and check what the page makes of it.
 */
import { endpoints } from '@/common/endpoints'
import { expect, test } from './support/app'

test('an electronic card is bought, activated and given away', async ({ app, page }) => {
  await app.open('/ecard/index/index')
  await app.screen.getByText('海岛度假卡', { exact: true }).click()
  await app.isAt('/ecard/buy/details')
  // The amount starts at its minimum, so taking one away is refused and it stays at 1.
  await app.screen.getByRole('button', { name: '减少' }).click()
  await expect(app.toast).toContainText('已经最小值')
  // Two clicks, 50 milliseconds apart, raise the amount from 1 to 3. Both have to count, as the
  // total of ¥597 is three times 199.
  await app.screen.getByRole('button', { name: '增加' }).click({ clickCount: 2, delay: 50 })
  await app.screen.getByRole('button', { name: '立即购买' }).click()
  await app.isAt('/ecard/buy/orderPay')
  await expect(app.screen.locator('.foot-bar').getByText('¥597')).toBeVisible()
  await app.screen.getByRole('button', { name: '确认支付' }).click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).click()
  // The payment password is entered on the page's own keys, one button for each digit.
  for (const digit of '123456') await app.screen.getByRole('button', { name: digit, exact: true }).click()
  await app.isAt('/hetero/result/index')
  await app.screen.getByText('查看订单').click()
  await app.isAt('/ecard/buy/order')
  await expect(app.screen.locator('.order').first()).toContainText('已完成')

  // The number and the password of one, and what they are good for.
  await app.open('/ecard/card/index')
  // A locator searches again whenever it is used, so this one still fits after the page has been
  // left and reopened, and then reads the new numbers.
  const batch = app.screen.locator('.batch').first()
  await expect(batch).toContainText('购买数量:3张')
  await batch.getByText('查看卡号详情').click()
  await app.isAt('/ecard/card/details')
  const first = app.screen.locator('.card:visible').first()
  // The text of the card comes without breaks, so the password's label follows right after the
  // digits of the number. If nothing matches, both become empty strings and the activation below
  // fails.
  const [, number = '', password = ''] = /卡号：(\d+)卡密：(\d+)/.exec(await first.textContent() ?? '') ?? []
  await app.open('/ecard/activation/activation')
  await app.screen.getByRole('textbox').first().fill(number)
  await app.screen.getByRole('textbox').nth(1).fill(password)
  await app.screen.getByRole('button', { name: '立即激活' }).click()
  // The first try is made without consent on purpose. It must be turned down with the fields still
  // filled in, since they aren't typed again.
  await expect(app.toast).toContainText('请阅读并同意隐私协议')
  await app.screen.getByRole('checkbox').click()
  await app.screen.getByRole('button', { name: '立即激活' }).click()
  await expect(app.toast).toContainText(/激活成功|操作成功/)
  await app.screen.getByText('查看我的卡包').click()
  await expect(app.screen.getByText(number)).toBeVisible()

  // Another one goes to a friend, once, however often it is tapped.
  await app.open('/ecard/card/index')
  await expect(batch).toContainText('激活数量:1张')
  await batch.getByText('划拨给他人').click()
  await app.isAt('/ecard/card/transfer')
  const fields = app.screen.locator('input')
  await fields.nth(0).fill('13900000001')
  // One of the three cards is activated, which leaves two to give away. Three is therefore one too
  // many.
  await fields.nth(1).fill('3')
  await fields.nth(2).fill('123456')
  const submit = app.screen.getByRole('button', { name: '提交' })
  await submit.click()
  await expect(app.toast).toContainText('超过可划拨数量')
  await fields.nth(1).fill('1')
  // Two quick clicks must lead to a single transfer. The batch counts one card given away at the
  // end, where a second transfer would make it two.
  await submit.dblclick()
  await page.locator('uni-modal').getByText('确认划拨', { exact: true }).last().click()
  await app.isAt('/ecard/card/index')
  await expect(batch).toContainText('划拨数量:1张')
})

test('a transfer whose answer is lost counts as done when the cards are gone', async ({ app, page }) => {
  await app.open('/ecard/card/index')
  await app.screen.getByText('划拨给他人').first().click()
  await app.isAt('/ecard/card/transfer')
  const fields = app.screen.locator('input')
  // The position in the list is the position of the field: the receiver's phone number, then the
  // amount, then the password.
  for (const [at, text] of ['13900000002', '2', '123456'].entries()) await fields.nth(at).fill(text)
  // Not the operator's way to lose it: a browser sends again what a broken connection took with it.
  await page.route(url => url.pathname === endpoints.postEc_assign, async (route) => {
    // The server carries the transfer out here, and the page is then told that the connection
    // broke. The app can't learn from the answer whether the cards have gone, so it has to find
    // out in another way.
    await route.fetch()
    await route.abort()
  })
  await app.screen.getByRole('button', { name: '提交' }).click()
  const modal = page.locator('uni-modal')
  await modal.getByText('确认划拨', { exact: true }).last().click()
  await app.isAt('/ecard/card/index')
  await expect(app.screen.locator('.batch').first()).toContainText('划拨数量:4张')
})

test('a card that has become dearer while its page was open is bought at the new price', async ({ app, page }) => {
  await app.open('/ecard/buy/details?id=1&type=1')
  await app.screen.getByRole('button', { name: '立即购买' }).click()
  const foot = app.screen.locator('.foot-bar')
  await expect(foot).toContainText('99')
  // Set after the page has shown 99, so the old price is on display when later requests for the
  // card bring 109.
  await page.route(url => url.pathname === endpoints.getEc_detail, async (request) => {
    const answer = await (await request.fetch()).json() as { data: { sale_price: number } }
    answer.data.sale_price = 109
    await request.fulfill({ json: answer })
  })
  await app.fail({ mode: 'refuse', only: ['postEc_create'], times: 1, msg: '价格已变化，请重新下单' })
  // Two taps on the same button, two messages. The first order is refused by the server because of
  // the price; the refusal holds once, so the second message comes from the page, which wants the
  // new price confirmed.
  for (const word of ['价格已变化', '请确认后再提交']) {
    await app.screen.getByRole('button', { name: '确认支付' }).click()
    await expect(app.toast).toContainText(word)
  }
  await expect(foot).toContainText('109')
})

/*
 * Moves money and points out of and into the wallet and checks each time what is left. The tests
 * go through a recharge, a withdrawal to a new card, a transfer and a withdrawal of points, the
 * last three confirmed with the trading password. Wrong passwords and too high an amount are tried
 * before the right ones, so the final balance also shows that the refused attempts took nothing.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

const button = (app: App, name: string) => app.screen.getByRole('button', { name, exact: true })
/**
 * The placeholder is text inside the wrapping element and not an attribute of the input. So the
 * wrapper is found by that text, and the input within it is what gets filled.
 */
const field = (app: App, placeholder: string) => app.screen.locator('uni-input, uni-textarea').filter({ hasText: placeholder }).locator('input, textarea')

async function typePassword(app: App, password: string) {
  for (const digit of password) await button(app, digit).click()
}

test('a recharge raises the balance by the money and its gift', async ({ app, page }) => {
  await app.open('/pages/fund/balance')
  await expect(app.screen).toContainText('1286.50')
  await button(app, '余额充值').click()
  await app.screen.getByRole('radio', { name: '赠送20元+200积分' }).click()
  await button(app, '立即充值').click()
  await app.screen.getByRole('radio', { name: '支付宝' }).click()
  await button(app, '立即支付').click()
  await page.getByRole('dialog', { name: '支付宝' }).getByRole('button', { name: '支付' }).click()
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')

  await app.goBack()
  // 1286.50 + 500 + 20 of the gift. The 200 points are no money and stay out of the sum.
  await expect(app.screen).toContainText('1806.50')
  await app.goBack()
  await app.isAt('/pages/fund/balance')
  await expect(app.screen).toContainText('1806.50')
  await expect(app.screen).toContainText('+500.00')
})

test('a withdrawal goes to a card that was added for it', { tag: '@phone' }, async ({ app, page }) => {
  const cardNumber = '6222021234567890123'
  const addresses: string[] = []
  // Listens from the start, so that the addresses of all the pages on the way are there for the
  // last check.
  page.on('framenavigated', frame => addresses.push(frame.url()))

  await app.open('/pages/fund/balance')
  await button(app, '余额提现').click()
  await button(app, '更换').click()
  await button(app, '添加新账户').click()
  await field(app, '请输入姓名').fill('林小满')
  await field(app, '请输入银行卡号').fill(cardNumber)
  await app.screen.getByText('请选择开户行').click()
  await app.screen.getByRole('radio', { name: '中国建设银行' }).click()
  await field(app, '请输入支行名称').fill('杭州江南大道支行')
  await button(app, '确定').click()
  await app.isAt('/hetero/bank/list')
  await app.screen.getByText('林小满-中国建设银行').click()

  await app.isAt('/pages/withdrawal/withdrawal')
  await app.screen.getByText('(林小满-中国建设银行)').click()
  await field(app, '请输入提现金额').fill('100')
  await button(app, '提现').click()
  await expect(app.screen).toContainText('中国建设银行（尾号0123）')
  await button(app, '继续提现').click()
  await typePassword(app, '000000')
  await expect(page.getByText('交易密码错误,请重试')).toBeVisible()
  await page.getByText('重试', { exact: true }).click()

  await button(app, '提现').click()
  await button(app, '继续提现').click()
  await typePassword(app, '123456')
  await expect(app.toast).toContainText(/提现申请已提交|申请提现成功/)
  // 1286.50 − 100: the attempt with the wrong password has taken nothing.
  await expect(app.screen).toContainText('1186.50')

  await app.goBack()
  await app.isAt('/pages/fund/balance')
  await app.screen.getByText('-100.00').click()
  await expect(app.screen).toContainText('-¥100.00')
  await expect(app.screen).toContainText('中国建设银行（尾号0123）')

  const stored = await app.readAll()
  // The whole card number may stand neither in an address nor in what the app has stored; the
  // screens above show just its last four digits, 0123.
  expect(addresses.join() + stored).not.toContain(cardNumber)
})

test('a transfer needs the trading password and lowers the balance', async ({ app }) => {
  await app.open('/pages/fund/balance')
  await button(app, '余额转赠').click()
  await expect(app.screen).toContainText('1286.50元')
  await field(app, '请填写收款方手机号').fill('13900000002')
  await button(app, '￥2000').click()
  await field(app, '请填写交易密码').fill('000000')
  await button(app, '立即转赠').click()
  // 2000 is more than the 1286.50 in the account. The password is wrong as well, but the amount is
  // what gets complained of first.
  await expect(app.toast).toContainText('超过可转账金额')

  await button(app, '￥200').click()
  await button(app, '立即转赠').click()
  await expect(app.toast).toContainText('密码不正确')
  await field(app, '请填写交易密码').fill('123456')
  await button(app, '立即转赠').click()

  await app.isAt('/pages/fund/balance')
  // 1286.50 − 200, taken once although the transfer was tried three times.
  await expect(app.screen).toContainText('1086.50')
  await app.screen.getByText('-200.00').first().click()
  await expect(app.screen).toContainText('阿柚（139****0002）')
})

test('a late quote takes no newer one\'s place: the points that are confirmed are withdrawn', async ({ app, page }) => {
  await app.open('/integral/withdrawal/withdrawal')
  await app.screen.getByText('支付宝').first().click()
  await app.fail({ mode: 'late', ms: 1500, only: ['postIn_getWithdrawMoney'], times: 1 })
  // Picks out the answer for 500 by the amount in its request, as the quote for 200 goes to the
  // same place. The wait is set up before the tap and awaited further down.
  const late = page.waitForResponse(answer => /"point":"500"/.test(answer.request().postData() ?? ''))
  await field(app, '请输入提现数量').fill('500')
  await button(app, '提现').click()
  await field(app, '请输入提现数量').fill('200')
  await button(app, '提现').click()
  await button(app, '继续提现').click()
  // The password is typed only after the old quote has come in, so that it has had its chance to
  // push out the one for 200.
  await late
  await typePassword(app, '123456')
  await expect(app.toast).toContainText(/提现申请已提交|申请提现成功/)
  await expect(app.screen).toContainText('3060')
})

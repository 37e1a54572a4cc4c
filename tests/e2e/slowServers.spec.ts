import type { Locator } from '@playwright/test'
import type { EndpointName } from '@/common/endpoints'
import { requestOf } from '@/common/endpoints'
import type { App } from './support/app'
import { expect, test } from './support/app'

const button = ({ screen }: App, name: string) => screen.getByRole('button', { name, exact: true })
const field = (app: App, placeholder: string) => app.screen.locator('uni-input', { hasText: placeholder }).locator('input')
const question = ({ page }: App, text: string) => page.locator('uni-modal', { hasText: text })

/** Lets the app's seconds pass until something stands there. */
const passUntil = ({ page }: App, wanted: Locator) => expect.poll(async () => {
  await page.clock.runFor(1000)
  return wanted.isVisible()
}).toBe(true)

/** Nobody can say what has become of it, which the user is told. */
async function tellUnknown(app: App) {
  await passUntil(app, question(app, '暂时无法确认结果'))
  await question(app, '暂时无法确认结果').getByText('知道了').click()
}

/** It can't be seen that the earlier one was carried out. */
async function doAgain(app: App) {
  await passUntil(app, question(app, '之前的提交还没有结果'))
  await question(app, '之前的提交还没有结果').getByText('再次提交', { exact: true }).click()
}

/** A proxy gives up waiting for the next such write. The operator acts when what this gives is called. */
async function cutOff({ page }: App, name: EndpointName) {
  let act = () => Promise.resolve()
  await page.route(url => url.pathname === requestOf(name).path, async (route) => {
    act = async () => void await page.request.fetch(route.request())
    await route.fulfill({ status: 504, contentType: 'text/html', body: '<h1>504 Gateway Time-out</h1>' })
  }, { times: 1 })
  return () => act()
}

test.beforeEach(({ page }) => page.clock.install())

test('who gives a credit away at a slow server, and tries again, gives it once', async ({ app }) => {
  await app.open('/pages/withdrawal/transfer')
  await expect(app.screen).toContainText('1286.50元')
  await field(app, '请填写收款方手机号').fill('13900000002')
  await field(app, '请填写金额').fill('20')
  await field(app, '请填写交易密码').fill('123456')
  const act = await cutOff(app, 'postRe_transfer')
  await button(app, '立即转赠').click()
  await tellUnknown(app)

  // He has left, and begins anew.
  await app.open('/pages/withdrawal/transfer')
  await field(app, '请填写收款方手机号').fill('13900000002')
  await field(app, '请填写金额').fill('20')
  await field(app, '请填写交易密码').fill('123456')
  await button(app, '立即转赠').click()
  await expect(app.toast).toContainText('正在确认结果')
  await act()
  await passUntil(app, question(app, '之前的提交已经成功'))
  await question(app, '之前的提交已经成功').getByText('暂不提交').click()
  await app.open('/pages/fund/balance')
  await expect(app.screen).toContainText('1266.50')
})

for (const { what, comes } of [
  { what: 'pays the order that has come meanwhile', comes: true },
  { what: 'places it anew where it never came', comes: false },
]) {
  test(`who orders at a slow server, and tries again, ${what}`, async ({ app }) => {
    await app.open('/recharge/telephone/index')
    await app.screen.getByRole('radio', { name: '100' }).first().click()
    await app.screen.locator('input').first().fill('13900000002')
    const order = async () => {
      await button(app, '立即充值').click()
      await button(app, '我已知晓').click()
    }
    const act = await cutOff(app, 'postRec_placeOrder')
    await order()
    await tellUnknown(app)
    await order()
    if (comes) await act()
    else await doAgain(app)
    await passUntil(app, app.screen.getByRole('dialog', { name: '请选择支付方式' }))
    await app.open('/recharge/order/index?type=1')
    await expect(app.screen.getByText('13900000002')).toHaveCount(1)
  })
}

test('an order that got lost is not taken for another one', async ({ app, page }) => {
  const confirm = '/supply/order/confirmOrder?goods_code=SU-3001/1&goods_num=1'
  await app.open(confirm)
  await button(app, '支付订单').click()
  await expect(app.screen.getByRole('radio', { name: '余额' })).toBeVisible()

  await app.open(confirm)
  // After the reload the first one is told.
  await page.locator('uni-modal').getByText('知道了').click()
  await app.fail({ mode: 'drop', only: ['postSu_submitOrder'], times: 1 })
  await button(app, '支付订单').click()
  await tellUnknown(app)
  await expect(app.screen.getByRole('radio', { name: '余额' })).toHaveCount(0)

  await app.fail({ mode: 'lose', only: ['postSu_submitOrder'], times: 1 })
  await button(app, '支付订单').click()
  await doAgain(app)
  await passUntil(app, app.screen.getByRole('radio', { name: '余额' }))
  await app.open('/supply/order/list')
  await expect(app.screen.locator('.order', { hasText: '栀子花' }).filter({ hasText: '待支付' })).toHaveCount(2)
})

test('who has paid in another app, of which the operator hears later, pays once', async ({ app, page }) => {
  await app.demo({ payTypes: '13', payNotice: 600 })
  await app.open('/supply/order/list')
  await button(app, '立即付款').first().click()
  await app.screen.getByRole('radio', { name: '支付宝' }).click()
  await button(app, '立即支付').click()
  await page.getByRole('dialog', { name: '支付宝' }).getByRole('button', { name: '支付' }).click()
  // He knows what the operator doesn't.
  await button(app, '立即付款').first().click()
  await question(app, '之前的支付还没有结果').getByText('暂不支付').click()
  await app.demo({ others: 'agree' })
  await passUntil(app, question(app, '您的订单已支付成功'))
})

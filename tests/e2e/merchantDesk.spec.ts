/*
 * Drives a merchant's desk in the browser, from the money and vouchers that come in to the
 * couriers that go out. Orders, vouchers and deliveries are seen from both sides: what the shop
 * does on its pages is looked up again on the guest's. Payments go through one helper that leaves
 * the app on the result page, from where a test goes on to the order. Several steps let the
 * server's answer get lost or bend it in transit, and then check what the page shows.
 */
import type { App } from './support/app'
import { endpoints } from '@/common/endpoints'
import { qrText } from '@/common/qrText'
import { expect, test } from './support/app'

const button = (app: App, name: string) => app.screen.getByRole('button', { name, exact: true })

/**
 * Expects a page with the button openedBy, and pays with the demo password 123456, one key at a
 * time. It returns only once the result page is reached, so a caller can press 查看订单 right after
 * it.
 */
async function payFromBalance(app: App, openedBy: string) {
  await button(app, openedBy).click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await button(app, '立即支付').click()
  for (const digit of '123456') await button(app, digit).click()
  await app.isAt('/hetero/result/index')
}

test('a guest\'s voucher is scanned and redeemed once', async ({ app, page }) => {
  await app.open('/o2o/order/order')
  // A locator is looked up anew at each use, so the same one serves again at the end, after the
  // list was left and opened a second time.
  const order = app.screen.locator('.order:visible', { hasText: '虾爆鳝面双人餐' })
  await order.getByText('立即使用').click()
  // The wait has to begin before the click that causes the request; begun afterwards, it could
  // miss a quick answer and hang.
  const answer = page.waitForResponse(/code-detail/)
  await app.screen.getByText('查看劵码').click()
  const { data } = await (await answer).json() as { data: { verify_url: string } }
  const code = qrText(data.verify_url, 'O2OVouchers')

  await app.open('/o2o/merchant/index')
  const scan = async (text: string) => {
    await button(app, '验券/核销').click()
    await page.getByPlaceholder('二维码的内容').fill(text)
    await page.getByText('确定', { exact: true }).last().click()
  }
  // The same code under another kind: the scanner has to refuse it for its kind, although the
  // voucher inside is good.
  await scan(code.replace('O2OVouchers', 'O2OShop'))
  await expect(app.toast).toContainText('二维码不符合规则')
  await scan(code)
  await expect(app.screen.getByRole('dialog')).toContainText(data.verify_url)
  // Two quick clicks have to count as one. If the second were handled as a redemption of its own,
  // the toast could speak of a used code instead of success.
  await button(app, '确定核销').dblclick()
  await expect(app.toast).toContainText('核销成功')
  await expect(app.screen.getByRole('dialog')).toHaveCount(0)
  await scan(code)
  await button(app, '确定核销').click()
  await expect(app.toast).toContainText('券码已使用')

  await app.open('/o2o/order/order')
  await expect(order).toContainText('已完成')
})

test('a courier is compared, paid, followed by shop and guest, and his overweight is paid', async ({ app }) => {
  await app.open('/o2o/merOrder/tostore')
  await app.screen.locator('.order:visible', { hasText: '林小满' }).getByText('去配送').click()
  await app.isAt('/o2o/delivery/index')
  await app.screen.getByText('请选择物品类型').click()
  await app.screen.getByRole('radio', { name: '餐饮' }).click()
  await button(app, '确定').click()
  const compare = async () => {
    await app.screen.getByText('，多家平台比价').click()
    await app.screen.getByRole('radio', { name: /小鹿速运/ }).click()
    await button(app, '确定').click()
  }
  await compare()
  const fee = app.screen.locator('.foot-bar .sum')
  await expect(fee).toContainText('8.6')
  // Another parcel, another price.
  await app.screen.getByText('餐饮 (1KG)').click()
  // The parcel grows from the 1KG it starts with, which makes the price of 8.6 void. The fee must
  // drop it at once, and a new comparison brings 10.1; ordering without that second comparison
  // would test nothing about the new weight.
  await button(app, '增加').first().click()
  await button(app, '确定').click()
  await expect(fee).not.toContainText('8.6')
  await compare()
  await expect(fee).toContainText('10.1')
  await payFromBalance(app, '立即下单')

  await app.screen.getByText('查看订单').click()
  await app.isAt('/o2o/delivery/order')
  await app.screen.locator('.record:visible').first().getByText('查看详情').click()
  // The status changes in its own time, so the whole block is repeated until the button for the
  // track shows up. The short timeout matters: it ends a vain attempt after a second, and the next
  // one presses refresh again.
  await expect(async () => {
    await button(app, '刷新状态').click()
    await expect(button(app, '查看轨迹')).toBeVisible({ timeout: 1000 })
  }).toPass()
  await button(app, '查看轨迹').click()
  await app.isAt('/o2o/delivery/trajectory')
  await expect(app.screen.getByText('赵一航')).toBeVisible()

  await app.open('/o2o/order/order')
  await app.screen.locator('.order:visible', { hasText: '鲜肉大馄饨' }).getByText('立即使用').click()
  await button(app, '查看配送').click()
  await expect(app.screen.getByText('赵一航').first()).toBeVisible()
  // The guest sees who is bringing the meal, but no code for picking it up himself.
  await expect(app.screen.getByText('取货码')).toHaveCount(0)

  await app.demo({ overweight: 1 })
  await app.open('/o2o/delivery/index?order_no=G20268001')
  await app.screen.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await app.screen.locator('.record:visible', { hasText: '待补价' }).getByText('查看详情').click()
  await payFromBalance(app, '立即补差')
  await app.screen.getByText('查看订单').click()
  await expect(app.screen.locator('.record:visible').first()).toBeVisible()
  await expect(app.screen.getByText('待补价')).toHaveCount(0)
})

test('the map tells how far a courier is by his order, though his road ends where he is', async ({ app, page }) => {
  // Fetches the demo's answer and lays the given fields over its data, leaving the others as they
  // came. Playwright asks the route added last first, so in the loop below each new cloud_status
  // takes the place of the one before, though the older routes stay.
  const change = (endpoint: 'getOt_track' | 'getOt_deliveryDetail', fields: object) =>
    page.route(url => url.pathname === endpoints[endpoint], async (request) => {
      const answer = await (await request.fetch()).json() as { data: object }
      await request.fulfill({ json: { ...answer, data: { ...answer.data, ...fields } } })
    })
  // Without an estimated time the track can't tell how far the courier is, so the word on the map
  // has to follow from cloud_status: 4 gives 配送中, 5 gives 已送达, 6 gives 退回签收.
  await change('getOt_track', { estimateDeliveryTime: '' })
  for (const [cloud_status, word] of [[4, '配送中'], [5, '已送达'], [6, '退回签收']] as const) {
    await change('getOt_deliveryDetail', { cloud_status })
    await app.open('/o2o/delivery/trajectory?order_code=PS20268009')
    await expect(app.screen.getByText(word)).toBeVisible()
  }
})

test('a courier for later is given back before anyone has taken the order', async ({ app }) => {
  await app.demo({ others: 'wait' })
  await app.open('/o2o/merOrder/tostore')
  await app.screen.locator('.order:visible', { hasText: '林小满' }).getByText('去配送').click()
  await app.screen.getByText('请选择物品类型').click()
  await app.screen.getByRole('radio', { name: '餐饮' }).click()
  await button(app, '确定').click()
  await app.screen.getByText('立即单').click()
  await app.screen.getByRole('radio', { name: '预约单' }).click()
  await app.screen.getByText('请选择上门时间').click()
  // Takes the time the picker stands on. That the placeholder is gone shows that a time was really
  // taken over.
  await button(app, '确定').click()
  await expect(app.screen.getByText('请选择上门时间')).toHaveCount(0)
  await app.screen.getByText('，多家平台比价').click()
  await app.screen.getByRole('radio', { name: /小鹿速运/ }).click()
  await button(app, '确定').click()
  await payFromBalance(app, '立即下单')

  await app.screen.getByText('查看订单').click()
  await app.screen.locator('.record:visible').first().getByText('查看详情').click()
  await button(app, '申请退款').click()
  await button(app, '确定').click()
  await expect(app.toast).toContainText('请选择退款原因')
  await app.screen.getByRole('radio', { name: '计划有变' }).click()
  // Set only after the attempt without a reason, so that the one loss falls on the real request.
  // The dialog must still close and the order show as refunded.
  await app.fail({ mode: 'lose', only: ['postOt_refund'], times: 1 })
  await button(app, '确定').click()
  await expect(app.screen.getByRole('dialog')).toHaveCount(0)
  await expect(app.screen.getByText('已退款').first()).toBeVisible()
})

test('takings are withdrawn, less a fee', async ({ app }) => {
  await app.open('/o2o/merchant/index')
  await button(app, '我的账户').click()
  await button(app, '立即提现').click()
  const amount = app.screen.locator('input')
  await amount.fill('99999')
  await button(app, '立即提现').click()
  await expect(app.toast).toContainText('超出最大提现金额')
  // The framework takes over what is typed with a delay, where something was typed just before.
  await expect(app.toast).toBeHidden()
  await amount.fill('1000')
  await button(app, '立即提现').click()
  // 1000 less a fee of 6 leaves 994. The record opened at the end has to name the same 6.00.
  await expect(app.screen.getByRole('dialog')).toContainText('￥994')
  await app.fail({ mode: 'lose', only: ['postOt_AdminApplyWithdraw'], times: 1 })
  await button(app, '继续提现').click()
  await app.isAt('/o2o/merchant/mine')
  await expect(app.screen.locator('.takings')).toContainText('2268.50')
  await app.screen.getByRole('tab', { name: '提现记录' }).click()
  // Text is checked on a single element only, so a second withdrawal of 1000, sent because the
  // answer was lost, would match twice and fail here.
  const row = app.screen.locator('.record', { hasText: '提现￥1000.00' })
  await expect(row).toContainText('待审核')
  await row.click()
  await expect(app.screen.getByText('￥6.00')).toBeVisible()
})

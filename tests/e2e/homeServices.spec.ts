/*
 * Leads orders of home services through their states, from the booking to the review, and plays
 * both sides in one app: the buyer under serviceOrder, the one who works under serviceReceiving.
 * Other tests take the byways: an answer lost while the price rises, a refusal, a cancellation,
 * and lists with gaps. The helpers keep apart what looks alike: buttons in the app, questions in
 * the platform's modal, and the orders of one tab among several.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

/**
 * Exact, because payFromBalance asks for single digits, and '1' as part of a name would match any
 * button with a 1 in it.
 */
const button = (app: App, name: string) => app.screen.getByRole('button', { name, exact: true })
const dialog = (app: App, name: string) => app.page.locator('uni-modal').getByText(name, { exact: true })

/**
 * Needs the payment sheet to be open already. Its pay button is looked for within the dialog,
 * because the page behind has one with the same name. After the sixth digit nothing more is
 * pressed; callers wait for the result page.
 */
async function payFromBalance(app: App) {
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('dialog').getByRole('button', { name: '立即支付' }).click()
  for (const digit of '123456') await button(app, digit).click()
}

/** The orders under the tab in front. */
const orders = (app: App, tab: number) => app.screen.locator('.tab-lists').first().locator('uni-swiper-item').nth(tab).locator('.order')

test('a locksmith is booked and paid, does his work, is accepted and reviewed', async ({ app }) => {
  await app.demo({ others: 'agree' })
  await app.open('/supply/serviceGoods/goods')
  await app.screen.getByRole('tab', { name: '维修安装' }).click()
  await app.screen.getByRole('tab', { name: '门锁' }).click()
  // Waits until the tab has taken effect, so that the next click lands in the filtered list.
  await expect(app.screen.getByText('家具拼装')).toHaveCount(0)
  await app.screen.getByText('开锁换锁').click()

  await app.isAt('/supply/serviceGoods/goodsDetail')
  await button(app, '立即预约').click()
  const sheet = app.screen.getByRole('dialog')
  await sheet.getByRole('radio', { name: '换锁芯' }).click()
  await expect(sheet).toContainText('220')
  await sheet.getByRole('button', { name: '立即预约' }).click()

  await app.isAt('/supply/serviceGoods/checkTime')
  // Tomorrow still has its 17:30, whatever the hour at which the test runs.
  await app.screen.getByRole('tab', { name: '明天' }).click()
  await app.screen.getByRole('radio', { name: '17:30' }).click()
  await button(app, '立即预约').click()

  await app.isAt('/supply/serviceOrder/confirmOrder')
  // Option, time and price were chosen on earlier pages; here they must have come along, together
  // with an address.
  for (const text of ['换锁芯', '17:30', '220', '长河街道']) await expect(app.screen).toContainText(text)
  await button(app, '立即支付').click()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')

  await app.open('/supply/serviceReceiving/list')
  // Found anew by its text at each use, so the same locator follows the order from one state to
  // the next.
  const work = app.screen.locator('.order', { hasText: '换锁芯' })
  await work.getByText('开始服务').click()
  await dialog(app, '确定').click()
  await expect(work).toContainText('服务中')
  await work.getByText('服务结束').click()
  await button(app, '确定结束').click()
  await app.isAt('/supply/serviceReceiving/list')
  await expect(work).toContainText('服务审核')

  await app.open('/supply/serviceOrder/list')
  const order = orders(app, 0).filter({ hasText: '换锁芯' })
  await order.getByText('确认完成').click()
  await dialog(app, '确认').click()
  await expect(order).toContainText('服务完成')
  // Exact, or the text would also match longer ones that contain it, such as 查看评价, which the order
  // offers once it is reviewed.
  await order.getByText('评价', { exact: true }).click()
  await app.isAt('/supply/serviceOrder/evaluate')
  await button(app, '4星').click()
  await app.screen.locator('textarea').fill('来得很快')
  await button(app, '发布评价').click()
  await app.isAt('/supply/serviceOrder/list')
  await order.getByText('查看评价').click()
  await expect(app.screen).toContainText('4星')
})

test('an order whose answer is lost is placed once, and paid at a price that its buyer has seen', async ({ app }) => {
  await app.open('/supply/serviceGoods/goodsDetail?goodsId=2011')
  await button(app, '立即预约').click()
  await app.screen.getByRole('dialog').getByRole('button', { name: '立即预约' }).click()
  await app.screen.getByRole('tab', { name: '明天' }).click()
  await button(app, '立即预约').click()
  // The confirm page has to be filled before the price goes up, so that the buyer has seen the old
  // one.
  await expect(app.screen).toContainText('长河街道')
  // The service has become dearer since its page was opened.
  await app.demo({ dearer: 5 })
  await app.fail({ mode: 'lose', only: ['postAt_orderCreate'], times: 1 })
  await button(app, '立即支付').click()
  // The first press doesn't lead to payment but to the new price in the foot bar. Only after that
  // is visible does the second press go on to pay.
  await expect(app.screen.locator('.foot-bar')).toContainText('125')
  await button(app, '立即支付').click()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')

  await app.open('/supply/serviceOrder/list')
  // He has pressed twice and one answer was lost, yet there may be just one order, and it must no
  // longer wait for its payment.
  await expect(orders(app, 0).filter({ hasText: '开锁换锁' })).toHaveCount(1)
  await expect(orders(app, 0).filter({ hasText: '开锁换锁' })).not.toContainText('待付款')
})

test('a finished service is refused for a reason, and another order is cancelled', async ({ app }) => {
  await app.demo({ others: 'wait' })
  await app.open('/supply/serviceOrder/list')
  const done = orders(app, 0).filter({ hasText: '油烟机' })
  await done.getByText('不合格').click()
  // Without a reason the refusal isn't sent: a toast asks for one, and the same page takes it
  // afterwards.
  await button(app, '确定不合格').click()
  await expect(app.toast).toContainText('请说明不合格理由')
  await app.screen.locator('textarea').fill('滤网没有装回去')
  await button(app, '确定不合格').click()
  await expect(done).toContainText('服务审核-待平台审核')
  await expect(done.getByText('确认完成')).toHaveCount(0)

  const unpaid = orders(app, 0).filter({ hasText: '新居开荒' })
  await unpaid.getByText('取消订单').click()
  await dialog(app, '确定').click()
  await expect(unpaid).toHaveCount(0)
  await app.screen.getByRole('tab', { name: '取消/关闭' }).click()
  // The tabs are counted from 0, so 7 is the eighth. The first no longer shows the order once it
  // is cancelled.
  await expect(orders(app, 7).filter({ hasText: '新居开荒' })).toContainText('已取消')
})

test('an option and a day that the server has left out don\'t move the others', async ({ app, page }) => {
  // Spreading a list into an object turns its places into keys, and JSON drops what is undefined:
  // ['a', 'b', 'c'] without place 1 is sent as {"0": "a", "2": "c"}. The rest keeps its old keys,
  // with a gap between them. What is given as more replaces fields of data.
  const leaveOut = (path: string, list: string, place: number, more = {}) => page.route(path, async (route) => {
    const response = await route.fetch()
    const { data, ...rest } = await response.json() as { data: Record<string, unknown[]> }
    await route.fulfill({ response, json: { ...rest, data: { ...data, ...more, [list]: { ...data[list], [place]: undefined } } } })
  })
  // It can be booked at any hour of the test.
  await leaveOut('**/qn-appointment/api/goods/detail*', 'options', 1, { reserve_start_time: 0, reserve_end_time: 24 })
  await leaveOut('**/qn-appointment/api/goods/service-time*', 'date_list', 0)
  await app.open('/supply/serviceGoods/goodsDetail?goodsId=2001')
  await app.screen.getByRole('radio', { name: '4小时', exact: true }).click()
  await button(app, '立即预约').click()
  const sheet = app.screen.getByRole('dialog')
  // The sheet must show the option chosen on the page; counting on through the gap could mark a
  // neighbour.
  await expect(sheet.getByRole('radio', { name: '4小时', exact: true })).toBeChecked()
  await sheet.getByRole('button', { name: '立即预约' }).click()
  // Tomorrow begins with its first time, however late it is today.
  await expect(app.screen.getByRole('radio', { name: '08:00' })).toBeChecked()
})

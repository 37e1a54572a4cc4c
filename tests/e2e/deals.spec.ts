/*
 * Takes partner offers from search to order: a restaurant deal, fuel, charging, a free meal and
 * the team's orders. Where an offer leads to a partner, the test ends that part at the web view
 * and then opens the order list, with `others: 'agree'` letting the order appear there. Lost
 * answers are provoked for the points payment and the cancellation, and the resulting records are
 * counted. The last test supplies its own list answers to control paging and repeated order
 * numbers.
 */
import { expect, test } from './support/app'

test('a restaurant deal is found, paid for with points once though their answer got lost, and stands in the orders', async ({ app, onPhone }) => {
  await app.demo({ rebateChoice: 1, others: 'agree' })
  await app.open('/task/meituan/index')
  await app.screen.getByRole('tab', { name: '美食' }).click()
  await app.screen.locator('input').first().fill('片儿川')
  await app.screen.getByRole('button', { name: '搜索' }).click()
  const deal = app.screen.locator('.deal')
  // The search must leave one deal, as the tap on 抢购 below needs a single match.
  await expect(deal).toHaveCount(1)

  await deal.getByRole('button', { name: '抢购' }).click()
  // It brings no points.
  await expect(app.screen.getByRole('radio')).toHaveText('返佣佣金')
  await app.screen.getByRole('button', { name: '自购买' }).click()
  // The points are taken but the answer is lost, so asking again must not take them twice; the
  // single entry among the points at the end checks that.
  await app.fail({ mode: 'lose', only: ['getTa_mtConsumePrice'], times: 1 })
  await app.screen.getByRole('button', { name: '兑换' }).click()
  // Without the partner's app a phone copies the link.
  if (onPhone) await expect(app.toast).toContainText('链接已复制')
  else await app.isAt('/pages/webview/webview')

  await app.open('/task/meituan/order')
  await expect(app.screen.locator('.record').first()).toContainText('招牌片儿川双人餐')
  await app.open('/pages/fund/integral')
  await expect(app.screen.getByText('兑换5元券')).toHaveCount(1)
})

test('fuel is looked for by price, and its order follows', async ({ app }) => {
  await app.demo({ others: 'agree' })
  await app.open('/task/xiaoju/index')
  await app.screen.getByRole('button', { name: '92#' }).click()
  await app.screen.getByRole('radio', { name: '95#' }).click()
  await app.screen.getByRole('radio', { name: '5km内' }).click()
  await app.screen.getByRole('button', { name: '确定' }).click()
  await app.screen.getByRole('button', { name: '综合' }).click()
  await app.screen.getByRole('radio', { name: '价格低到高' }).click()
  // Looked up at each use, so it means whichever station is first after sorting, and the check
  // below waits until the cheapest has moved there.
  const station = app.screen.locator('.station').first()
  await expect(station).toContainText('时代大道加油站')
  // `.first` is a class on the page here, not Playwright's `first()`.
  await station.locator('.first').click()
  await app.screen.getByRole('button', { name: '立即加油' }).click()
  await app.screen.getByRole('button', { name: '知道了' }).click()
  await app.isAt('/pages/webview/webview')

  await app.open('/task/xiaoju/order')
  const order = app.screen.locator('.record').first()
  await expect(order).toContainText('时代大道加油站')
  // The order has to carry the grade chosen in the filter, not the 92# the page started with.
  await expect(order).toContainText('95#')
  await expect(order).toContainText('221.63元')
})

test('a charging station tells its prices by hour, and a scanned pile leads to an order', async ({ app }) => {
  await app.demo({ others: 'agree' })
  await app.open('/task/kuaidian/index')
  await app.screen.getByText('江南大道星光充电站').click()
  await app.isAt('/task/kuaidian/details')
  await app.screen.getByRole('button', { name: '价格详情' }).first().click()
  const prices = app.screen.getByRole('dialog')
  await expect(prices.locator('.line')).toHaveCount(8)
  // Of the eight lines one alone may be marked as the lowest price.
  await expect(prices.getByText('最低')).toHaveCount(1)
  await prices.getByRole('button', { name: '关闭' }).click()

  await app.screen.getByRole('button', { name: '扫码充电' }).click()
  await app.screen.getByRole('button', { name: '知道了' }).click()
  // The code is typed instead of scanned; its ending, A007, turns up again in the order's name.
  await app.page.getByPlaceholder('二维码的内容').fill('PILE-A007')
  await app.page.getByText('确定', { exact: true }).click()
  await app.isAt('/pages/webview/webview')

  await app.open('/task/kuaidian/order')
  await expect(app.screen.locator('.record')).toHaveCount(3)
  await expect(app.screen.locator('.record').first()).toContainText('江南大道星光充电站-A007')
})

test('a free meal is signed off, also when the answer gets lost', async ({ app }) => {
  await app.open('/task/wikeyun/order')
  await app.screen.getByRole('tab', { name: '已报名' }).click()
  // The panels of the tabs stand side by side in the swiper, so the records are counted inside the
  // second one alone.
  const orders = app.screen.locator('uni-swiper-item').nth(1).locator('.record')
  await expect(orders).toHaveCount(2)
  await app.fail({ mode: 'lose', only: ['postDi_mtCancel'], times: 1 })
  await orders.first().getByText('取消报名').click()
  await app.page.getByText('确认', { exact: true }).click()
  // From two to one although the answer was lost: the list has to learn that the cancellation took
  // place.
  await expect(orders).toHaveCount(1)
})

test('an order of the team that brings two credits keeps both rows, also across pages', async ({ app }) => {
  // Order number and credit type are the same in every row; the settlement price alone tells them
  // apart.
  const row = (settlement_price: number) => ({ order_no: 'JTKT1', nickname: '周舟', pay_price: 30, credittype: 'credit3', settlement_price })
  await app.page.route('**/qn-jutuike/api/order/get-rebate-list*', async (route) => {
    const isFirst = route.request().postDataJSON().page === 1
    // Page 1 brings ten rows priced 1 to 10, any other page a single one at 99.
    await route.fulfill({ json: { code: 200, msg: '', data: { list: isFirst ? Array.from({ length: 10 }, (_, at) => row(at + 1)) : [row(99)] } } })
  })
  await app.open('/task/jutuike/order')
  await app.screen.getByText('团队订单').click()
  // `:visible` leaves out records of the tab that is not shown.
  const orders = app.screen.locator('.record:visible')
  await expect(orders).toHaveCount(10)
  // Reaching the end of the list makes it load the next page, giving 10 + 1 = 11 rows. Merging by
  // order number would leave just one.
  await orders.last().scrollIntoViewIfNeeded()
  await expect(orders).toHaveCount(11)
})

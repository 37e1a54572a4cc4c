/*
 * Walks through sending a parcel: addresses, contents, carrier, payment, cancellation, and the
 * extra charge for overweight. fillIn brings the order form to a state with both people, books as
 * contents, a weight of 2 and a chosen carrier, and the tests that use it start from its price of
 * ¥7.5. From there they change one thing at a time and watch total. The rest open their page
 * directly, with app.demo or typed text providing the starting state.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

/**
 * Needs the payment sheet to be open. It takes the last 立即支付 button in the document and enters the
 * digits one by one, matched by their exact names.
 */
async function payFromBalance(app: App) {
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).last().click()
  for (const digit of '123456') await app.screen.getByRole('button', { name: digit, exact: true }).click()
}

/** From the home of parcels to a chosen carrier. */
async function fillIn(app: App) {
  await app.open('/express/index/index')
  await app.screen.getByText('马上去寄').click()
  await app.isAt('/express/express/index')
  await app.screen.getByText('立即寄件').click()

  // Sender and recipient go through the same address book. The route is checked after each trip,
  // so the second row is tapped only once the form is back.
  for (const [side, person] of [['寄件人信息', '林小满'], ['收件人信息', '周舟']]) {
    await app.screen.getByText(side, { exact: true }).click()
    await app.isAt('/express/address/index')
    await app.screen.locator('.address', { hasText: person }).getByRole('button').first().click()
    await app.isAt('/express/express/index')
  }
  await app.screen.getByText('请选择物品信息').click()
  await app.screen.getByRole('radio', { name: '图书' }).click()
  await app.screen.getByRole('button', { name: '确定', exact: true }).click()
  await app.screen.getByText('多家快递比价').click()
  await app.isAt('/express/express/company')
  // One tap brings the weight to 2, the value that the weight test later finds in the field. The
  // price is awaited before confirming, so the choice is made on the price for this weight.
  await app.screen.getByRole('button', { name: '增加' }).click()
  await expect(app.screen.getByRole('radio', { name: '小鹿速运' })).toContainText('7.50元')
  await app.screen.getByText('确定选择').click()
  await app.isAt('/express/express/index')
}

const total = (app: App) => app.screen.locator('.total')

// The tag lets a run select this test by itself with Playwright's grep.
test('a parcel is sent from one address to another, paid, and cancelled before it is fetched', { tag: '@phone' }, async ({ app }) => {
  await fillIn(app)
  await expect(total(app)).toContainText('¥7.5')
  await app.screen.getByText('积分抵扣').click()
  // Points take 2 off: 7.5 becomes 5.5.
  await expect(total(app)).toContainText('¥5.5')

  await app.screen.getByText('期望上门时间').click()
  await app.screen.getByRole('button', { name: '确定', exact: true }).click()
  // Pickup times are whole hours without seconds, and the anchors rule out a row that still shows
  // its prompt.
  await expect(app.screen.getByText(/^20\d\d-\d\d-\d\d \d\d:00$/)).toBeVisible()

  // It is found in the list.
  await app.fail({ mode: 'lose', only: ['postEx_create'], times: 1 })
  // The answer to this first request is lost, yet the payment sheet has to open for the order that
  // was created.
  await app.screen.getByText('立即下单').click()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')
  await expect(app.screen.getByText('奖励5积分')).toBeVisible()
  await app.screen.getByText('查看订单').click()
  await app.isAt('/express/order/index')

  // The list is taken to begin with the newest order, which is the one just paid.
  const newest = app.screen.locator('.record').first()
  await expect(newest).toContainText('待揽收')
  await newest.getByText('查看详情').click()
  await expect(app.screen.getByText('已付运费')).toBeVisible()
  await app.screen.getByRole('button', { name: '取消订单' }).click()
  // Searched on page rather than within screen, since the confirmation is not looked for among the
  // page's own content.
  await app.page.getByText('确定', { exact: true }).click()
  await expect(app.screen.getByText('已退款')).toBeVisible()
})

test('a price holds only for the parcel that it was asked for', async ({ app }) => {
  await fillIn(app)
  // Insuring 1000 adds 5 to the price: 7.5 becomes 12.5.
  await app.screen.getByText('保价', { exact: true }).click()
  await app.screen.getByRole('dialog').locator('input').fill('1000')
  await app.screen.getByText('计算保费').click()
  await app.screen.getByText('确定保价').click()
  await expect(total(app)).toContainText('¥12.5')

  await app.screen.getByText('物品信息', { exact: true }).click()
  // A heavier parcel makes the quoted price void. The form must say so and refuse to order until a
  // carrier is chosen again, rather than go on with the old price.
  await app.screen.getByRole('button', { name: '增加' }).click()
  await app.screen.getByRole('button', { name: '确定', exact: true }).click()
  await expect(app.screen.getByText('包裹信息已变化，请重新选择')).toBeVisible()
  await app.screen.getByText('立即下单').click()
  await expect(app.toast).toContainText('请选快递公司')

  // Same-city delivery offers no insurance, so the 1000 declared before must not be part of the
  // 18.8.
  await app.screen.getByRole('tab', { name: '同城急送' }).click()
  await expect(app.screen.getByText('保价', { exact: true })).toHaveCount(0)
  await app.screen.getByText('快递公司', { exact: true }).click()
  await app.screen.getByRole('radio', { name: '小马跑腿' }).click()
  await expect(total(app)).toContainText('¥18.8')
})

test('what a heavier parcel costs more is paid', async ({ app }) => {
  // Prepares one overweight parcel, which the banner on the form then counts.
  await app.demo({ overweight: 1 })
  await app.open('/express/express/index')
  await expect(app.screen.getByText('您有1单快递超重需要补差')).toBeVisible()
  await app.screen.getByText('去补差').click()
  await app.isAt('/express/overweight/index')
  // The same words a second time, but on another page: the first tap follows the banner to the
  // list, this one opens the payment for the entry.
  await app.screen.getByText('去补差').click()
  await app.screen.getByText('立即支付').click()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')
  await app.open('/express/overweight/index')
  await expect(app.screen.getByText('去补差')).toHaveCount(0)
})

test('a pasted address leaves alone what has been typed', async ({ app }) => {
  await app.open('/express/address/add?type=1')
  // The name is typed before pasting. Both pasted texts contain another name, and neither may
  // replace this one.
  await app.screen.locator('input').first().fill('阿宽')
  await app.screen.locator('textarea').fill('周远四川省成都市锦江区东大街216号13900000021')
  await app.screen.getByText('自动识别').click()
  await expect(app.screen.getByText('四川省成都市锦江区', { exact: true })).toBeVisible()
  // The second paste may replace what the first one filled in: the region changes, and the saved
  // phone number ends in 22, not 21. Only typed values are protected.
  await app.screen.locator('textarea').fill('陈一诺广东省广州市天河区体育西路1号13900000022')
  await app.screen.getByText('自动识别').click()
  await expect(app.screen.getByText('广东省广州市天河区', { exact: true })).toBeVisible()
  await app.screen.getByText('确定', { exact: true }).click()
  // The form was opened directly rather than from the address book, and saving ends on the home
  // page.
  await app.isAt('/pages/index/index')

  await app.open('/express/address/index')
  const added = app.screen.locator('.address', { hasText: '体育西路1号' })
  await expect(added).toContainText('阿宽')
  await expect(added).toContainText('13900000022')
})

test('a weight is typed and confirmed in one go', async ({ app }) => {
  await fillIn(app)
  await app.screen.getByRole('button', { name: '小鹿速运' }).click()
  await app.isAt('/express/express/company')
  await app.screen.getByRole('radio', { name: '白鸽快递' }).click()
  const weight = app.screen.locator('input')
  await expect(weight).toHaveValue('2')
  // The field is confirmed straight after typing, with no step in between that waits for a new
  // price. The form must still show 4 kg and its price, not those for 2 kg.
  await weight.fill('4')
  await app.screen.getByText('确定选择').click()

  await app.isAt('/express/express/index')
  await expect(app.screen.getByText('按重量4KG预估')).toBeVisible()
  await expect(app.screen.getByRole('button', { name: '白鸽快递' })).toBeVisible()
  // The trip to the carriers must not lose the people entered before.
  await expect(app.screen.getByText('周舟')).toBeVisible()
  await expect(total(app)).toContainText('¥10.3')
})

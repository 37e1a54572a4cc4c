/*
 * Follows a resident through binding a house, paying its fees, paying for parking and reporting a
 * repair. Each test acts on the page and then looks for the outcome in the records, where a
 * payment or report has to show up once. Two of them lose the server's answer on purpose, so the
 * page must find out by itself that the request went through.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

async function enterPassword({ screen }: App) {
  for (const digit of '123456') await screen.getByRole('button', { name: digit, exact: true }).click()
}

test('a resident binds a house and pays three months for it', async ({ app, page }) => {
  // The binding needs somebody's approval, so the others are told to agree before the house is
  // submitted; it can then be opened and billed below.
  await app.demo({ others: 'agree' })
  await app.open('/property/property/index')
  await app.screen.getByText('我的房产').click()
  await app.screen.getByText('新增房产').click()
  await app.isAt('/property/estate/bind')

  await app.screen.getByText('请选择房产').click()
  await app.screen.getByText('幸福里').click()
  // Each choice brings up the next level, so the order matters. Exact names keep 2栋 from matching
  // a longer one such as 12栋.
  for (const part of ['2栋', '1单元', '8层', '801']) await app.screen.getByRole('radio', { name: part, exact: true }).click()
  await page.getByText('确定', { exact: true }).click()
  await app.isAt('/property/estate/bind')
  await expect(app.screen).toContainText('幸福里-2栋1单元8层801')
  await app.screen.getByRole('textbox').first().fill('林小满')
  await app.screen.getByText('快捷手机号').click()
  await app.screen.getByText('请选择角色身份').click()
  await app.screen.getByRole('radio', { name: '租户' }).click()
  await app.screen.getByRole('button', { name: '确定' }).click()

  await app.isAt('/property/estate/index')
  await app.screen.getByText('2栋1单元8层801').click()
  const bill = app.screen.locator('.card', { has: page.getByText(/年物业费/) })
  // Finds a month's checkbox within one year's card, counted from 0. The caret matters: without
  // it, 2 would also match 12月份物业费.
  const month = (year: number, number: number) => bill.nth(year).getByRole('checkbox', { name: new RegExp(`^${number}月份物业费`) })
  // Months of one year only: the first of another drops the others.
  await month(0, 2).click()
  // Ticked out of order on purpose: the confirmation page lists the months as they were ticked, 3,
  // 1, 2. Three equal fees of 186.9 would make the 560.7 expected below.
  for (const number of [3, 1, 2]) await month(1, number).click()
  await expect(app.screen.locator('.foot-bar')).toContainText('560.7')
  await app.screen.getByRole('button', { name: '立即缴费' }).click()

  await app.isAt('/property/order/confirm')
  await expect(app.screen).toContainText('3月,1月,2月,')
  await app.screen.getByText('积分抵现:').click()
  // The points take 32.6 off the sum: 560.7 becomes 528.1.
  await expect(app.screen.locator('.foot-bar')).toContainText('528.1')
  await app.screen.getByRole('button', { name: '立即缴费' }).click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).click()
  await enterPassword(app)
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')

  await app.screen.getByText('查看订单').click()
  await app.screen.getByText('2栋1单元8层801').click()
  // April, still unpaid, shows that the bill has loaded. Only then does the absence of March mean
  // that it was paid, since an empty page would have no March either.
  await expect(month(1, 4)).toBeVisible()
  await expect(month(1, 3)).toHaveCount(0)
  await app.screen.getByRole('tab', { name: '缴费记录' }).click()
  await app.screen.getByText('3个月物业费').click()
  await expect(app.screen).toContainText('已支付')
  await expect(app.screen.getByText('立即支付')).toHaveCount(0)
})

test('a parking fee that points and commission cover takes the password alone, and once', async ({ app, page }) => {
  await app.open('/property/car/index')
  await app.screen.getByText('去交费').click()
  await app.screen.getByRole('checkbox', { name: '12月份车位费' }).first().click()
  await app.screen.getByRole('button', { name: '立即缴费' }).click()
  await app.screen.getByText('积分抵现:').click()
  await app.screen.getByText('佣金抵现:').click()

  // The server takes the payment, but its answer is lost: the order tells that it is paid.
  await app.fail({ mode: 'lose', only: ['postPro_payCarFee'], times: 1 })
  await app.screen.getByRole('button', { name: '立即缴费' }).click()
  // With points and commission both applied, no payment method is asked for and the digits follow
  // the button directly.
  await enterPassword(app)
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')
  await page.goBack()
  await app.isAt('/property/car/index')
  await app.screen.getByText('去交费').click()
  await app.screen.getByRole('tab', { name: '缴费记录' }).click()
  // One finished record and no more: a second payment after the lost answer would show up here as
  // another.
  await expect(app.screen.getByText('￥0-已完成')).toHaveCount(1)
})

test('a resident reports a repair with a picture', async ({ app, page }) => {
  await app.open('/property/repair/index')
  await app.screen.getByText('快捷手机号').click()
  await app.screen.getByText('请选择报修房产').click()
  // Only a house that has passed can be picked.
  await expect(app.screen.getByText('选择', { exact: true })).toHaveCount(1)
  await app.screen.getByText('选择', { exact: true }).click()
  await expect(app.screen).toContainText('江南春晓-3栋2单元12层1201')
  await app.screen.getByRole('textbox').last().fill('客厅的灯一直在闪，换过灯泡也没有用')
  // The wait is set up before the click, because the event could otherwise pass before anything
  // listens for it.
  const chooser = page.waitForEvent('filechooser')
  await app.screen.getByText('最多9张').click()
  await (await chooser).setFiles('src/static/tabs/home.png')
  // The report arrives, but its answer is lost: the records show that it is there.
  await app.fail({ mode: 'lose', only: ['postPro_applyRepairs'], times: 1 })
  await app.screen.getByRole('button', { name: '提交' }).click()
  await expect(app.toast).toContainText('请先查看报修记录')
  await app.screen.getByText('查看详情').first().click()
  await expect(app.screen).toContainText('客厅的灯一直在闪')
  // The picture must have been stored with the report, not just shown in the form.
  await expect(app.screen.locator('.pictures uni-image')).toHaveCount(1)
})

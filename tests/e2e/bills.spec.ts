import { endpoints } from '@/common/endpoints'
import type { App } from './support/app'
import { expect, test } from './support/app'

async function payFromBalance(app: App) {
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).last().click()
  for (const digit of '123456') await app.screen.getByRole('button', { name: digit, exact: true }).click()
}

const toPay = (app: App) => app.screen.locator('.foot-bar')
const offer = (app: App, value: string) => app.screen.getByRole('radio', { name: value }).first()
const field = (app: App, label: string) => app.screen.locator('.row').filter({ has: app.page.getByText(label, { exact: true }) }).locator('input')
const number = (app: App) => app.screen.locator('.account input')

test('a phone bill: number, offer, notice, balance, result, order; and the same once more', { tag: '@phone' }, async ({ app }) => {
  await app.open('/recharge/telephone/index')
  await app.screen.getByText('立即充值').click()
  await expect(app.toast).toContainText('手机号格式错误')

  await number(app).fill('13900000001')
  await offer(app, '100元').click()
  // Points are taken off where there are enough; the balance pays a part when it is asked to.
  await expect(toPay(app)).toContainText('96.5')
  await app.screen.getByText('是否使用余额').click()
  await expect(toPay(app)).toContainText('76.8')
  await app.screen.getByText('是否使用余额').click()

  await app.screen.getByText('立即充值').click()
  await app.screen.getByText('我已知晓').click()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')
  await app.screen.getByText('查看订单').click()

  await app.isAt('/recharge/order/index')
  const order = app.screen.locator('.record').filter({ hasText: '13900000001' })
  await expect(order).toContainText('充值成功')
  await expect(order).toContainText('200积分抵扣2.00元')
  await order.getByText('再来一单').click()
  await app.isAt('/recharge/telephone/index')
  await expect(number(app)).toHaveValue('13900000001')
})

test('what is typed and chosen while the offers load stands', async ({ app }) => {
  await app.open('/recharge/telephone/index')
  await number(app).fill('13900000001')
  await offer(app, '100元').click()
  await app.screen.getByText('立即充值').click()
  await app.screen.getByText('取消').click()

  // The last number comes with the page's settings, the offers of the first carrier after those of the second.
  await app.fail({ mode: 'late', ms: 2500, only: ['getRec_pages'], times: 1 })
  await app.fail({ mode: 'late', ms: 2500, only: ['getRec_products'], times: 1 })
  await app.open('/recharge/telephone/index')
  await number(app).fill('13800000002')
  await app.screen.getByRole('tab', { name: '中国电信' }).click()
  await offer(app, '200元').click()
  await expect(app.screen.getByText('预计半小时内到账')).toBeVisible()
  await expect(number(app)).toHaveValue('13800000002')
  await expect(offer(app, '200元')).toHaveAttribute('aria-checked', 'true')
  await expect(toPay(app)).toContainText('193')
})

test('an electricity bill of the southern grid wants a region and a proof', async ({ app }) => {
  await app.open('/recharge/electricity/index')
  await app.screen.getByRole('tab', { name: '南方电网' }).click()
  await number(app).fill('44 0100 2233')
  await offer(app, '200元').click()
  await app.screen.getByText('立即充值').click()
  await expect(app.toast).toContainText('请选择缴费区域')

  await app.screen.getByText('请选择城市').click()
  await app.screen.getByText('确定').click()
  await expect(app.screen.getByText('广东省-广州市')).toBeVisible()
  await app.screen.getByText('请选择验证类型').click()
  await app.screen.getByRole('radio', { name: '户主身份证后6位' }).click()
  await field(app, '校验方式填写').fill('123456')
  await app.screen.getByText('立即充值').click()
  await app.screen.getByText('我已知晓').click()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')
  await app.screen.getByText('查看订单').click()
  await expect(app.screen.locator('.record').first()).toContainText('4401002233')

  // Another company: nothing of the former one goes with the order.
  await app.open('/recharge/electricity/index')
  await expect(app.screen.getByText('广东省-广州市')).toBeVisible()
  await app.screen.getByRole('tab', { name: '国家电网' }).click()
  await app.screen.getByText('请选择城市').click()
  await app.screen.getByText('确定').click()
  // A province without cities.
  await expect(app.screen.getByText('上海市-上海市')).toBeVisible()
})

test('a gas bill goes to the company of its own region', async ({ app }) => {
  await app.open('/recharge/gas/index')
  await app.screen.getByRole('tab', { name: '新奥燃气' }).click()
  for (const [label, city] of [['浙江省', '杭州市'], ['江苏省', '南京市']]) {
    await app.screen.getByText('缴费城市').click()
    if (label === '江苏省') await app.screen.getByText('浙江省', { exact: true }).last().click()
    await app.screen.getByText(label, { exact: true }).last().click()
    await app.screen.getByText(city, { exact: true }).last().click()
    await expect(app.screen.getByText('请选择缴费公司')).toBeVisible()
    await app.screen.getByText('缴费公司', { exact: true }).first().click()
    await app.screen.getByRole('radio', { name: `${label}城东新奥燃气` }).click()
  }
  await expect(app.screen.getByRole('button', { name: '缴费公司 江苏省城东新奥燃气' })).toBeVisible()
})

test('coins for the other platform, bought again for that one', async ({ app }) => {
  await app.open('/recharge/coin/index?type=14&rechargeTel=13900000001')
  await offer(app, '420快币').click()
  await expect(toPay(app)).toContainText('37.8')
  await app.screen.getByText('立即充值').click()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')
  await app.screen.getByText('查看订单').click()
  await app.screen.locator('.record').filter({ hasText: '13900000001' }).getByText('再来一单').click()
  await app.isAt('/recharge/coin/index')
  await expect(app.screen.getByText('快手充值账号（手机号）')).toBeVisible()
})

test('an unpaid bill is paid from its list', async ({ app }) => {
  await app.open('/recharge/order/index')
  await app.screen.getByRole('tab', { name: '待付款' }).click()
  await app.screen.locator('uni-swiper-item').nth(1).getByText('去付款').click()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')
  await app.goBack()
  await app.screen.getByRole('tab', { name: '全部' }).click()
  await expect(app.screen.getByText('中国移动话费50元')).toBeVisible()
  await expect(app.screen.getByText('去付款')).toHaveCount(0)
})

test('a bill whose number came as a number is paid again; a closed company takes only its own offers away', async ({ app, page }) => {
  await page.route(url => url.pathname === endpoints.postRec_orderList, async (request) => {
    const answer = await (await request.fetch()).json() as { data: { charge_no: number | string }[] }
    for (const bill of answer.data) bill.charge_no = Number(bill.charge_no)
    await request.fulfill({ json: answer })
  })
  for (const [kind, account] of [['电费', '3301886620'], ['燃气', '60021877']]) {
    await app.open('/recharge/order/index')
    await app.screen.locator('.record').filter({ hasText: kind }).getByText('再来一单').click()
    await expect(number(app)).toHaveValue(account)
  }

  await app.fail({ mode: 'refuse', only: ['getRec_products'], times: 1 })
  await app.open('/recharge/index/index')
  await expect(app.screen).toContainText('热门充值')
})

test('a privilege card for an account that proves itself by two codes', async ({ app }) => {
  await app.open('/privilege/index/index')
  await app.screen.getByText('打车券').click()
  await app.isAt('/privilege/goods/goodsCard')
  await app.screen.getByRole('radio', { name: '50元' }).click()
  await field(app, '充值账户').fill('13800000000')
  await app.screen.getByText('获取验证码').click()
  await expect(app.screen.getByText(/^\d\d后再次获取$/)).toBeVisible()

  await field(app, '验证码').fill('000000')
  await app.screen.getByText(/立即充值/).click()
  await expect(app.toast).toContainText('提交校验验证码失败')

  await field(app, '验证码').fill('123456')
  await app.screen.getByText('返17积分').click()
  await app.screen.getByText('使用100积分').click()
  await app.screen.getByText('立即充值（¥44）').click()
  await expect(app.screen.getByText('提交校验中...')).toBeVisible()
  await app.screen.locator('.second input').fill('123456')
  await app.screen.getByText('确定', { exact: true }).click()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')
  await app.screen.getByText('查看订单').click()

  await app.isAt('/privilege/order/order')
  const order = app.screen.locator('.order').first()
  await expect(order).toContainText('充值成功')
  await expect(order).toContainText('佣金:6积分')
})

async function fillInSimCard(app: App, id: number) {
  await app.open(`/sellingtel/details/details?id=${id}`)
  await field(app, '姓名').fill('林小满')
  await field(app, '手机号').fill('13800000000')
  await field(app, '身份证号').fill('33010619900101123x')
  await app.screen.getByText('请选择你所在区域').click()
  for (const region of ['浙江省', '杭州市', '滨江区']) await app.screen.getByText(region, { exact: true }).last().click()
  await app.screen.locator('textarea').fill('江南大道88号')
  await app.screen.getByRole('checkbox', { name: '同意协议' }).click()
}

test('a SIM card is applied for once, though the answer is lost', async ({ app }) => {
  await fillInSimCard(app, 601)
  // The operator gets it, and his answer is lost.
  await app.page.route(url => url.pathname === endpoints.postMobileCardApply, async (request) => {
    await request.fetch()
    await request.abort()
  })
  await app.screen.getByText('立即提交').dblclick()
  await app.isAt('/sellingtel/order/order')
  await expect(app.screen.locator('.record').filter({ hasText: '审核中' })).toHaveCount(1)
})

test('who gives up the fee of a SIM card keeps what he has filled in, and can pay it later', async ({ app, page }) => {
  await fillInSimCard(app, 604)
  for (const way of ['返回/关闭', '查看订单']) {
    await app.screen.getByText('立即提交').click()
    await app.screen.getByRole('dialog', { name: '请选择支付方式' }).getByLabel('关闭').click()
    await page.locator('uni-modal').getByText('放弃', { exact: true }).click()
    await app.screen.getByText(way).click()
  }
  await app.isAt('/sellingtel/order/order')
  const order = app.screen.locator('.record').filter({ hasText: '待支付' })
  await expect(order).toHaveCount(1)
  await order.getByText('去付款').click()
  await expect(app.screen.getByRole('dialog', { name: '请选择支付方式' })).toContainText('10.00')
})

test.describe('for guests', () => {
  test.use({ guest: true })

  test('a login in the middle costs neither carrier nor number nor offer', async ({ app }) => {
    await app.open('/recharge/telephone/index')
    await app.screen.getByRole('tab', { name: '中国联通' }).click()
    await offer(app, '200元').click()
    await number(app).fill('13900000001')
    await app.screen.getByText('立即充值').click()
    await app.isAt('/pages/login/login')
    await app.screen.getByText('手机号登录').click()
    await app.screen.locator('input').nth(0).fill('13800000000')
    await app.screen.locator('input').nth(1).fill('demo123456')
    await app.screen.getByText('我已阅读并同意').click()
    await app.screen.getByText('立即登录').click()

    await app.isAt('/recharge/telephone/index')
    await expect(app.screen.getByRole('tab', { name: '中国联通' })).toHaveAttribute('aria-selected', 'true')
    await expect(number(app)).toHaveValue('13900000001')
    await expect(offer(app, '200元')).toHaveAttribute('aria-checked', 'true')
  })
})

test('a bill paid in another app is told as paid, and nobody pays the same again without being asked', async ({ app, page }) => {
  await app.demo({ payTypes: '13' })
  await app.open('/recharge/telephone/index')
  await number(app).fill('13900000001')
  await offer(app, '100元').click()
  for (const times of [1, 2]) {
    await app.screen.getByText('立即充值').click()
    await app.screen.getByText('我已知晓').click()
    if (times > 1) await page.locator('uni-modal', { hasText: '是否再下一单' }).getByText('再下一单', { exact: true }).click()
    await app.screen.getByRole('radio', { name: '支付宝' }).click()
    await app.screen.getByRole('button', { name: '立即支付' }).click()
    await page.getByRole('dialog', { name: '支付宝' }).getByRole('button', { name: '支付' }).click()
    await app.isAt('/hetero/result/index')
    await expect(app.screen).toContainText('支付成功')
    await app.goBack()
    await app.isAt('/recharge/telephone/index')
  }
  await app.open('/recharge/order/index?type=1')
  await expect(app.screen.locator('.record').filter({ hasText: '13900000001' }).filter({ hasText: '充值成功' })).toHaveCount(2)
})

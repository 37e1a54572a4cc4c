import { expect, test } from './support/app'

test('a guest scans his table, orders a dish with extras, a set and a weighed dish, pays, and orders a drink after it', { tag: '@phone' }, async ({ app, page }) => {
  const { screen } = app
  const tap = (name: string) => screen.getByRole('button', { name, exact: true }).last().click()
  const dish = (title: string) => screen.locator('.dish').filter({ hasText: title })

  await app.open('/o2o/scan/index?id=1')
  await tap('立即点餐')
  await app.isAt('/o2o/scan/shop')
  await expect(screen).toContainText('未知桌号')

  await tap('扫桌码')
  await page.getByPlaceholder('二维码的内容').fill('https://example.com/menu?id=1&taskNum=8')
  await page.getByText('确定', { exact: true }).last().click()
  await expect(screen.locator('.order')).toContainText('8号桌')

  await dish('鲜肉大馄饨').getByText('选规格').click()
  await screen.getByText('加辣').click()
  await expect(app.toast).toContainText('请先加购物车')
  await screen.getByText('15 只 | ￥25').click()
  await tap('+加入购物车')
  await screen.getByText('加辣').click()
  await tap('选好了')

  await dish('双人餐').getByText('选套餐').click()
  await app.isAt('/o2o/scan/combo')
  await screen.getByText('虾爆鳝面').click()
  await tap('确定')
  await app.isAt('/o2o/scan/shop')

  await screen.getByRole('tab', { name: '称重时鲜' }).click()
  await dish('白灼基围虾').getByText('选规格').click()
  await screen.getByText('500 克 | ￥88').click()
  await tap('+加入购物车')
  await tap('选好了')
  await expect(screen.locator('.foot').last()).toContainText('191')

  // The order's answer is lost: it is placed once all the same.
  await app.fail({ mode: 'lose', only: ['postOtSc_submitOrder'], times: 1 })
  const buy = async (what: string) => {
    await tap('去结算')
    await app.isAt('/o2o/scanOrder/index')
    await expect(screen).toContainText(what)
    await expect(screen).toContainText('8号桌')
    await tap('立即支付')
    await screen.getByRole('radio', { name: '余额' }).click()
    await screen.getByRole('dialog').getByRole('button', { name: '立即支付' }).click()
    await expect(screen.getByRole('status', { name: '已输入0位' })).toBeVisible()
    await app.typePassword('123456')
    await app.isAt('/hetero/result/index')
    await expect(screen).toContainText('支付成功')
  }
  await buy('15 只(加辣)')

  // Nobody pays his meal twice.
  await app.goBack()
  await app.isAt('/o2o/scan/shop')
  await screen.getByRole('tab', { name: '消暑饮品' }).click()
  await dish('现磨豆浆').getByRole('button', { name: '增加' }).click()
  await expect(screen.locator('.foot').last()).toHaveText('1¥6.00去结算')
  await buy('现磨豆浆')

  await screen.getByText('查看订单').click()
  await app.isAt('/o2o/scanOrder/order')
  await screen.getByRole('tab', { name: '备餐中' }).click()
  const orders = screen.locator('uni-swiper-item').nth(2).locator('.order')
  await expect(orders).toHaveCount(2)
  await orders.last().click()
  await expect(screen).toContainText('虾爆鳝面')
  await expect(screen).toContainText('500 克')
})

for (const where of ['in another app', 'later, from his orders']) {
  test(`a meal that was paid ${where} isn't ordered again, though nobody answers afterwards`, async ({ app, page }) => {
    const { screen } = app
    const tap = (name: string) => screen.getByRole('button', { name, exact: true }).last().click()
    const add = (title: string) => screen.locator('.dish', { hasText: title }).getByRole('button', { name: '增加' }).click()
    const later = where.startsWith('later')
    await app.demo({ payTypes: '13' })
    await app.open('/o2o/scan/index?id=1&taskNum=8')
    await tap('立即点餐')
    await add('油爆河虾')
    await tap('去结算')
    await tap('立即支付')
    if (later) {
      await screen.getByRole('dialog').getByRole('button', { name: '关闭' }).click()
      await page.getByText('放弃', { exact: true }).click()
      await screen.getByText('查看订单').click()
      await screen.locator('.order').first().click()
      await app.isAt('/o2o/scanOrder/details')
      await tap('付款')
      await screen.getByRole('radio', { name: '余额' }).click()
    }
    else {
      await screen.getByRole('radio', { name: '支付宝' }).click()
    }
    await screen.getByRole('dialog').getByRole('button', { name: '立即支付' }).click()
    if (later) {
      await expect(screen.getByRole('status', { name: '已输入0位' })).toBeVisible()
      await app.typePassword('123456')
    }
    else {
      await page.getByRole('dialog', { name: '支付宝' }).getByRole('button', { name: '支付' }).click()
    }
    await expect(screen).toContainText('支付成功')
    await app.fail({ mode: 'drop', only: ['getOt_scanOrderList'] })
    for (const route of later ? ['/o2o/scanOrder/details', '/o2o/scanOrder/order', '/o2o/scan/shop'] : ['/o2o/scan/shop']) {
      await app.goBack()
      await app.isAt(route)
    }
    await add('溏心煎蛋')
    await expect(screen.locator('.foot').last()).toHaveText('1¥4.00去结算')
  })
}

test('a guest whose earlier order can\'t be looked up decides by himself, unless he has left', async ({ app, page }) => {
  const { screen } = app
  const tap = (name: string) => screen.getByRole('button', { name, exact: true }).last().click()
  await app.open('/o2o/scan/index?id=1&taskNum=8')
  await tap('立即点餐')
  await screen.locator('.dish', { hasText: '油爆河虾' }).getByRole('button', { name: '增加' }).click()
  await tap('去结算')
  await tap('立即支付')
  await screen.getByRole('dialog').getByRole('button', { name: '关闭' }).click()
  await page.getByText('放弃', { exact: true }).click()
  await app.isAt('/hetero/result/index')
  await app.goBack()
  await app.isAt('/o2o/scan/shop')

  await app.fail({ mode: 'late', ms: 1500, only: ['getOt_scanOrderList'], times: 1 })
  const answered = page.waitForResponse(/order-detail/)
  await tap('去结算')
  await app.goBack()
  await app.isAt('/o2o/scan/index')
  await answered
  await tap('立即点餐')
  await app.isAt('/o2o/scan/shop')

  await app.fail({ mode: 'refuse', only: ['getOt_scanOrderListDe'] })
  await tap('去结算')
  await page.getByText('继续结算', { exact: true }).click()
  await app.isAt('/o2o/scanOrder/index')
  await expect(screen).toContainText('油爆河虾')
})

test.describe('a guest who isn\'t logged in', () => {
  test.use({ guest: true })

  test('comes back to his shop and table by the login', async ({ app }) => {
    const field = (hint: string) => app.screen.locator('uni-input', { hasText: hint }).locator('input')
    await app.open('/o2o/scan/index?id=1&taskNum=8')
    await app.screen.getByText('立即点餐').click()
    await app.isAt('/pages/login/login')
    await app.screen.getByText('手机号登录').click()
    await field('请输入手机号').fill('13800000000')
    await app.screen.getByRole('checkbox').click()
    await field('请输入登录密码').fill('demo123456')
    await app.screen.getByText('立即登录').click()
    await app.isAt('/o2o/scan/index')
    await app.screen.getByText('立即点餐').click()
    await app.isAt('/o2o/scan/shop')
    await expect(app.screen).toContainText('老方记手工面馆')
    await expect(app.screen).toContainText('8号桌')
  })
})

test('a shop applies for ordering at its tables and pays the bond', async ({ app }) => {
  await app.demo({ others: 'agree' })
  await app.open('/o2o/scan/settled?id=1')
  await app.screen.getByRole('button', { name: '申请入驻' }).click()
  await expect(app.screen).toContainText('缴纳100.00元保证金')
  await app.screen.getByRole('button', { name: '立即缴纳' }).click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('dialog').getByRole('button', { name: '立即支付' }).click()
  await expect(app.screen.getByRole('status', { name: '已输入0位' })).toBeVisible()
  await app.typePassword('123456')
  await app.isAt('/hetero/result/index')
  await app.goBack()
  await expect(app.screen).toContainText('审核通过，店铺正常')
})

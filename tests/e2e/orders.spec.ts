import type { App } from './support/app'
import { expect, test } from './support/app'

const button = ({ screen }: App, name: string) => screen.getByRole('button', { name, exact: true })

/** The order card that names the goods. */
const order = ({ screen }: App, goods: string) => screen.locator('.order', { hasText: goods })

async function typePassword(app: App) {
  for (const digit of '123456') await button(app, digit).click()
}

async function payByBalance(app: App) {
  await app.screen.getByRole('radio', { name: '余额' }).click()
  // The second tap must not type into the password that rises there.
  await button(app, '立即支付').dblclick()
  await typePassword(app)
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')
}

/** Buys peaches from their own page. */
async function buyPeaches(app: App) {
  await app.open('/pages/goods/goodsDetail?goodsId=101')
  await button(app, '立即购买').click()
  const sheet = app.screen.getByRole('dialog')
  await sheet.getByRole('radio', { name: '12 枚礼盒' }).click()
  await sheet.getByRole('button', { name: '立即购买' }).click()
  await app.isAt('/pages/order/confirmOrder')
  await expect(app.screen).toContainText('总计')
}

test('an order takes coupon and points off, is paid once and stands in the list', { tag: '@phone' }, async ({ app, page }) => {
  await buyPeaches(app)
  await app.screen.locator('input').first().fill('请放门口')
  await button(app, '增加').click()
  await expect(app.screen).toContainText('共2件')

  await app.screen.getByText('未选红包').click()
  await app.screen.getByText('选择', { exact: true }).first().click()
  await expect(app.screen).toContainText('-¥30.00')
  await app.screen.getByText('使用798积分抵扣').click()
  // 2 × 57.90 − 30 − 7.98
  await expect(app.screen.locator('.foot-bar')).toContainText('77.82')

  const placed: string[] = []
  page.on('request', request => request.url().includes('place-order') && placed.push(request.postData() ?? ''))
  await button(app, '支付订单').dblclick()
  await expect(app.screen.getByRole('dialog', { name: '请选择支付方式' })).toContainText('77.82')
  await payByBalance(app)
  expect(placed).toHaveLength(1)
  expect(placed[0]).toContain('请放门口')
  await expect(app.screen).toContainText('77.82')

  await button(app, '查看订单').click()
  await app.isAt('/pages/order/list')
  await expect(order(app, '阳山水蜜桃').first()).toContainText('待发货')
  await order(app, '阳山水蜜桃').first().getByText('77').click()
  await app.isAt('/pages/order/detail')
  for (const text of ['请放门口', '余额支付', '12 枚礼盒', '-￥30.00', '-￥7.98', '77.82+798积分']) await expect(app.screen).toContainText(text)

  await app.open('/pages/fund/balance')
  await expect(app.screen).toContainText('1208.68')
})

test('a payment that was given up is taken up again from the order list', async ({ app, page }) => {
  await buyPeaches(app)
  await button(app, '支付订单').click()
  await app.screen.getByRole('dialog').getByRole('button', { name: '关闭' }).click()
  await page.getByText('放弃', { exact: true }).click()
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('取消支付或支付失败')

  await button(app, '查看订单').click()
  await app.screen.getByRole('tab', { name: '待付款' }).click()
  const peaches = app.screen.locator('uni-swiper-item').nth(1).locator('.order', { hasText: '57.90' })
  await peaches.getByText('去付款').click()
  await payByBalance(app)
  await expect(app.screen).toContainText('57.90')
  await app.goBack()
  await app.isAt('/pages/order/list')
  await expect(peaches).toHaveCount(0)
})

test.describe('a session that ends while ordering', () => {
  const note = ({ screen }: App) => screen.locator('.field input')

  test.beforeEach(async ({ app }) => {
    await buyPeaches(app)
    await button(app, '增加').tap()
    await expect(app.screen).toContainText('共2件')
    await note(app).fill('送到门口')
    await app.fail({ mode: 'refuse', code: 401, only: ['postSh_placeOrder'], times: 1 })
    await button(app, '支付订单').tap()
    await app.isAt('/pages/login/login')
  })

  test('costs the same user nothing that he has chosen', { tag: '@phone' }, async ({ app }) => {
    await app.logIn()
    await app.isAt('/pages/order/confirmOrder')
    await expect(app.screen).toContainText('共2件')
    await expect(note(app)).toHaveValue('送到门口')
    await button(app, '支付订单').tap()
    await expect(button(app, '立即支付')).toBeVisible()
  })

  test('leaves the next user nothing of his', async ({ app }) => {
    await app.logIn('13900000000')
    await app.isAt('/pages/login/bindInvite')
    await app.screen.locator('uni-input', { hasText: '请输入邀请码' }).locator('input').fill('A1B2')
    await app.screen.getByText('一键绑定').tap()
    await app.screen.getByText('立即绑定').tap()
    await app.screen.getByText('请选择或定位省市县/区').tap()
    for (const name of ['浙江省', '杭州市', '西湖区']) await app.screen.getByRole('dialog').getByText(name, { exact: true }).last().tap()
    await app.screen.getByText('确定绑定').tap()
    await app.isAt('/pages/index/index')
    expect(await app.readAll()).not.toMatch(/送到门口|林小满/)
  })
})

test('the pieces of one line change, and go back when the shop has fewer', async ({ app }) => {
  await buyPeaches(app)
  await app.fail({ mode: 'refuse', only: ['postSh_orderExpenses'], times: 1, msg: '库存不足' })
  await button(app, '增加').click()
  await expect(app.toast).toContainText('库存不足')
  await expect(app.screen).toContainText('共1件')
  await expect(app.screen.locator('.number .value')).toHaveText('1')
  await expect(app.screen.locator('.foot-bar')).toContainText('57.90')
})

test('a tab that is visited again pages on to its end', async ({ app, page }) => {
  await app.open('/pages/order/list')
  const orders = app.screen.locator('uni-swiper-item').first().locator('.order')
  for (const visit of ['first', 'second']) {
    await orders.first().scrollIntoViewIfNeeded()
    const secondPage = page.waitForResponse(response => /order-list-new/.test(response.url()) && response.request().postDataJSON().page === 2)
    await orders.last().scrollIntoViewIfNeeded()
    await secondPage
    await expect(orders, visit).toHaveCount(16)
    await app.screen.getByRole('tab', { name: '待付款' }).click()
    await app.screen.getByRole('tab', { name: '全部' }).click()
  }
})

test('the list keeps its place when an order is deleted on its own page, and begins anew for another type', async ({ app, page }) => {
  await app.open('/pages/order/list')
  const orders = app.screen.locator('uni-swiper-item').first().locator('.order')
  // A long page draws its first screenful alone.
  await expect(orders).toHaveCount(10)
  await orders.last().scrollIntoViewIfNeeded()
  await expect(orders).toHaveCount(16)
  await orders.last().locator('.goods').click()
  await app.isAt('/pages/order/detail')
  await button(app, '删除订单').click()
  await page.locator('uni-modal').getByText('删除订单', { exact: true }).click()
  await app.isAt('/pages/order/list')
  await expect(orders).toHaveCount(15)

  await app.screen.locator('.filter').click()
  await app.screen.getByRole('radio', { name: '普通订单', exact: true }).click()
  await expect(orders).toHaveCount(9)
  await expect(orders.first()).toBeInViewport()
})

test('an unpaid order is cancelled for a reason and then deleted', async ({ app, page }) => {
  await app.open('/pages/order/list?status=1')
  const headphones = order(app, '头戴式降噪蓝牙耳机')
  await headphones.getByText('取消订单').click()
  await button(app, '提交').click()
  await expect(app.toast).toContainText('请先选择取消原因')
  await app.screen.getByRole('radio', { name: '不想要了' }).click()
  await button(app, '提交').click()
  await expect(headphones).toContainText('已取消')
  await headphones.getByText('删除订单').click()
  await page.locator('uni-modal').getByText('删除订单', { exact: true }).click()
  await expect(headphones).toHaveCount(0)
})

test('an order that is cancelled on its own page tells why', async ({ app }) => {
  await app.open('/pages/order/list?status=1')
  await order(app, '头戴式降噪蓝牙耳机').getByText('头戴式降噪蓝牙耳机').click()
  await app.isAt('/pages/order/detail')
  await button(app, '取消订单').click()
  await app.screen.getByRole('radio', { name: '不想要了' }).click()
  await button(app, '提交').click()
  await expect(app.screen).toContainText('取消原因:不想要了')
  await expect(button(app, '去付款')).toHaveCount(0)
})

test('a received parcel earns points and is reviewed with a picture', async ({ app, page }) => {
  await app.open('/pages/order/list?status=3')
  const shoes = order(app, '缓震跑步鞋')
  await shoes.getByText('确认收货').click()
  await page.locator('uni-modal').getByText('确认收货', { exact: true }).click()
  await expect(app.screen.getByRole('dialog')).toContainText('获得26积分')
  await button(app, '知道了').click()
  await expect(shoes).toHaveCount(0)

  await app.screen.getByRole('tab', { name: '已完成' }).click()
  await shoes.getByText('去评价').click()
  await app.screen.getByRole('button', { name: '5星' }).first().click()
  await app.screen.locator('textarea').fill('轻便透气，尺码标准')
  const chooser = page.waitForEvent('filechooser')
  await button(app, '添加图片').click()
  await (await chooser).setFiles('src/static/order/fahuotixing.png')
  await button(app, '发布评价').click()
  await button(app, '开心收下').click()

  await app.isAt('/pages/order/list')
  await shoes.getByText('查看评价').click()
  await expect(app.screen).toContainText('轻便透气，尺码标准')
  await expect(app.screen.locator('.pictures uni-image')).toHaveCount(1)
})

test('a receipt whose answer is lost is known all the same', async ({ app, page }) => {
  await app.open('/pages/order/list?status=3')
  const shoes = order(app, '缓震跑步鞋')
  await app.fail({ mode: 'lose', only: ['postOr_confirmReceipt'], times: 1 })
  await shoes.getByText('确认收货').click()
  await page.locator('uni-modal').getByText('确认收货', { exact: true }).click()
  await expect(shoes).toHaveCount(0)
})

test('goods go back, and the money comes', async ({ app }) => {
  await app.open('/pages/order/list?status=3')
  await order(app, '缓震跑步鞋').getByText('申请退款').click()
  await app.screen.getByText('退款类型').click()
  await app.screen.getByRole('radio', { name: '退货退款' }).click()
  await button(app, '确定').last().click()
  await app.screen.getByRole('checkbox', { name: '是否退运费' }).click()
  await app.screen.getByText('退款原因').click()
  await app.screen.getByRole('radio', { name: '与描述不符' }).click()
  await button(app, '确定').last().click()
  await expect(app.screen).toContainText('¥269(含运费)')
  await button(app, '确认提交').click()
  await app.isAt('/hetero/refund/details')
  await expect(app.screen).toContainText('等待商家审核')

  await app.goBack()
  await app.demo({ seller: 'agree' })
  await order(app, '缓震跑步鞋').getByText(/查看进度|申请退款/).click()
  await button(app, '回寄商品').click()
  await app.screen.getByText('中通快递').click()
  await app.screen.locator('input').last().fill('73120008812345')
  await button(app, '确认提交').click()
  await app.isAt('/hetero/refund/details')
  await expect(app.screen).toContainText('退款成功')

  await app.screen.getByText('协商历史').click()
  await app.isAt('/hetero/refund/history')
  await expect(app.screen).toContainText('73120008812345')
  await app.open('/pages/fund/balance')
  await expect(app.screen).toContainText('1555.50')
})

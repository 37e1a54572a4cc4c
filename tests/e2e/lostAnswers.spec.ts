import type { EndpointName } from '@/common/endpoints'
import { endpoints } from '@/common/endpoints'
import type { App } from './support/app'
import { expect, test } from './support/app'

const button = ({ screen }: App, name: string) => screen.getByRole('button', { name, exact: true })

async function typePassword(app: App) {
  await expect(app.screen.getByRole('status', { name: '已输入0位' })).toBeVisible()
  await app.typePassword('123456')
}

/** Chooses peaches on their own page. */
async function choosePeaches(app: App) {
  await app.open('/pages/goods/goodsDetail?goodsId=101')
  await button(app, '立即购买').click()
  const sheet = app.screen.getByRole('dialog')
  await sheet.getByRole('radio', { name: '12 枚礼盒' }).click()
  await sheet.getByRole('button', { name: '立即购买' }).click()
  await app.isAt('/pages/order/confirmOrder')
  await expect(app.screen).toContainText('总计')
}

/** The mall's orders of peaches at the usual price, unpaid and paid. */
async function expectOrders(app: App, texts: string[]) {
  await app.open('/pages/order/list')
  const orders = app.screen.locator('uni-swiper-item').first().locator('.order', { hasText: '57.90' })
  await expect(orders).toHaveCount(texts.length)
  for (const [at, text] of texts.entries()) await expect(orders.nth(at)).toContainText(text)
}

test('an order and its payment go through though both answers are lost', async ({ app }) => {
  await choosePeaches(app)
  await app.fail({ mode: 'lose', only: ['postSh_placeOrder'], times: 1 })
  await button(app, '支付订单').click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.fail({ mode: 'lose', only: ['postSh_handlePay'], times: 1 })
  await button(app, '立即支付').click()
  await typePassword(app)
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')
  await expectOrders(app, ['待发货'])
})

const atOwnPrice: { what: string, route: string, order: (app: App) => Promise<void>, place: EndpointName, price: string }[] = [
  {
    what: 'an e-card',
    route: '/ecard/buy/details?id=1&type=1',
    order: async (app) => {
      await button(app, '立即购买').click()
      await button(app, '确认支付').click()
    },
    place: 'postEc_create',
    price: '99',
  },
  {
    what: 'a bill',
    route: '/recharge/telephone/index',
    order: async (app) => {
      await app.screen.getByRole('radio', { name: '100' }).first().click()
      await app.screen.locator('input').first().fill('13900000002')
      await button(app, '立即充值').click()
      await button(app, '我已知晓').click()
    },
    place: 'postRec_placeOrder',
    price: '96',
  },
  {
    what: 'coins',
    route: '/recharge/coin/index?type=14&rechargeTel=13900000001',
    order: async (app) => {
      await app.screen.getByRole('radio', { name: '420快币' }).click()
      await button(app, '立即充值').click()
    },
    place: 'postRecTr_PlaceOrder',
    price: '37.8',
  },
  {
    what: 'a privilege card',
    route: '/privilege/goods/goodsCard?id=701',
    order: async (app) => {
      await app.screen.locator('input').first().fill('13900000001')
      await app.screen.getByText(/^立即充值（/).click()
    },
    place: 'postPr_create',
    price: '22.5',
  },
]
for (const { what, route, order, place, price } of atOwnPrice) {
  test(`${what} whose order got no answer is found in its list, and paid`, async ({ app }) => {
    await app.open(route)
    await app.fail({ mode: 'lose', only: [place], times: 1 })
    await order(app)
    await expect(app.screen.getByRole('dialog', { name: '请选择支付方式' })).toContainText(price)
  })
}

test('a reload while the order is placed orders nothing twice and leads to the orders', { tag: '@phone' }, async ({ app, page, onPhone }) => {
  await choosePeaches(app)
  const isPlaced = new Promise(done => page.route(url => url.pathname === endpoints.postSh_placeOrder, async route => done(await route.fetch())))
  await button(app, '支付订单').click()
  await isPlaced
  if (onPhone) {
    // It begins with the home again.
    await app.open()
    await page.locator('uni-modal').getByText('去查看').click()
  }
  else {
    await app.restart()
  }
  await app.isAt('/pages/order/list')
  await expectOrders(app, ['待付款'])
})

test('who goes back while he pays is told that he has bought', async ({ app, page }) => {
  await choosePeaches(app)
  await button(app, '支付订单').click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.fail({ mode: 'late', ms: 1500, only: ['postSh_handlePay'], times: 1 })
  await button(app, '立即支付').click()
  const sent = page.waitForRequest(/handle-pay/)
  await typePassword(app)
  await sent
  await app.goBack()
  await app.isAt('/pages/goods/goodsDetail')
  await page.locator('uni-modal', { hasText: '您的订单已支付成功' }).getByText('去查看').click()
  await app.isAt('/pages/order/list')
})

test('a transfer whose answer is lost is sent once', async ({ app, page }) => {
  await app.open('/pages/fund/balance')
  await button(app, '余额转赠').click()
  await expect(app.screen).toContainText('1286.50元')
  const field = (placeholder: string) => app.screen.locator('uni-input', { hasText: placeholder }).locator('input')
  await field('请填写收款方手机号').fill('13900000002')
  await button(app, '￥200').click()
  await field('请填写交易密码').fill('123456')
  // Not the operator's way to lose it: a browser sends again what a broken connection took with it.
  await page.route(url => url.pathname === endpoints.postRe_transfer, async (route) => {
    await route.fetch()
    await route.abort()
  })
  await button(app, '立即转赠').click()
  await app.isAt('/pages/fund/balance')
  await expect(app.screen).toContainText('1086.50')
})

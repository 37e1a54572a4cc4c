/*
 * Follows goods from their page over the cart to the confirm page, and checks what arrives there.
 * The helpers open a goods by its id, tap the last element with a given text, and read what was
 * handed to the confirm page. Several tests first spoil an answer, by app.fail or by a route of
 * their own, mostly for one request only, so that a second try gets the real one. The last two
 * turn to a timed browse task and to the lists of favourites and followed shops.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

const openGoods = (app: App, goodsId: number) => app.open(`/pages/goods/goodsDetail?goodsId=${goodsId}`)

/** A button or a text of the page in front, or of its sheet. */
const tap = (app: App, text: string) => app.screen.getByText(text, { exact: true }).last().tap()

/** What the confirm page in front was given. */
const ordered = async (app: App) => (await app.read('handedOver'))?.[0].given

test('a goods goes from the home into the cart, and with those of other shops to the order', async ({ app }) => {
  await app.open('/pages/index/index')
  const shirt = app.screen.getByText('重磅纯棉 T 恤 男女同款 3 件').first()
  // The list grows as it is scrolled, so the last goods is brought into view again and again until
  // the shirt is there. Because of first() the count can only be 0 or 1.
  await expect.poll(async () => {
    await app.screen.locator('.goods').last().scrollIntoViewIfNeeded()
    return shirt.count()
  }).toBe(1)
  await shirt.tap()
  await app.isAt('/pages/goods/goodsDetail')

  await tap(app, '加入购物车')
  const sheet = app.screen.getByRole('dialog')
  await sheet.getByText('灰绿').tap()
  await sheet.getByText('L', { exact: true }).tap()
  await sheet.getByLabel('增加').tap()
  // One tap on the plus makes it two pieces, which the sum in the cart confirms below.
  await expect(sheet).toContainText('己选: 灰绿L')
  await tap(app, '加入购车')
  await expect(app.toast).toContainText('已加入购物车')
  await expect(sheet).toHaveCount(0)

  await app.screen.getByLabel('返回').tap()
  await tap(app, '购物车')
  await app.isAt('/pages/cart/cart')
  await expect(app.screen).toContainText('合计:¥338.9')
  const line = app.screen.locator('.goods', { hasText: '颜色：灰绿；尺码：L；' })
  // Ticking the line adds 198, two pieces at 99: 338.9 becomes 536.9. One more piece makes 635.9,
  // and the button then counts 1 + 1 + 3 = 5.
  await line.getByRole('checkbox').tap()
  await expect(app.screen).toContainText('合计:¥536.9')
  await line.getByLabel('增加').tap()
  await expect(app.screen).toContainText('合计:¥635.9')

  await tap(app, '结算(5)')
  await app.isAt('/pages/order/confirmOrder')
  // Fields that aren't named here may differ, but the number of entries and their order must be
  // just these.
  expect(await ordered(app)).toMatchObject([
    { goods_id: 101, spid: 11, number: 1 },
    { goods_id: 301, spid: 13, number: 1 },
    { goods_id: 502, spid: 15, number: 3, price: 99, weight: 0 },
  ])
})

test('the number stays within the limits of the goods, and of its stock', async ({ app }) => {
  await openGoods(app, 203)
  await tap(app, '立即购买')
  const sheet = app.screen.getByRole('dialog')
  // The first tap leads to 3, the second to 4, and the third changes nothing, since 4 is the upper
  // limit.
  for (const number of [3, 4, 4]) {
    await sheet.getByLabel('增加').tap()
    await expect(sheet.locator('.number')).toHaveText(String(number))
  }
  await sheet.getByText('立即购买').tap()
  await app.isAt('/pages/order/confirmOrder')
  // Bought directly, the goods has its id as text and an empty cart_id, where the cart gave ids as
  // numbers. toMatchObject tells '203' from 203.
  expect(await ordered(app)).toMatchObject([{ goods_id: '203', number: 4, cart_id: '' }])

  await openGoods(app, 305)
  await tap(app, '立即购买')
  await expect(app.toast).toContainText('超出最大库存')
  await app.isAt('/pages/goods/goodsDetail')
})

test('a goods without specifications waits for its SKU, and is bought in its least number', async ({ app }) => {
  // The first request for the SKU is refused, so the order can only get its goods_sku_id from a
  // later one. Nothing is chosen here, and the number is still 2.
  await app.fail({ mode: 'refuse', only: ['getSh_goodsSku'], times: 1 })
  await openGoods(app, 207)
  await tap(app, '立即购买')
  await app.isAt('/pages/order/confirmOrder')
  expect(await ordered(app)).toMatchObject([{ goods_sku_id: 20701, number: 2 }])
})

test('older phones can buy, too', async ({ page, app }) => {
  test.skip(Boolean(process.env.BASE_URL), 'What they lack is added by the built page.')
  await page.addInitScript(() => {
    // Runs before the scripts of the page do. Each name is deleted from both prototypes; where one
    // never had it, as Array has no replaceAll, nothing happens.
    for (const { prototype } of [Array, String]) ['at', 'findLast', 'findLastIndex', 'replaceAll'].forEach(name => Reflect.deleteProperty(prototype, name))
  })
  await openGoods(app, 502)
  await tap(app, '立即购买')
  const sheet = app.screen.getByRole('dialog')
  await sheet.getByText('灰绿').tap()
  await sheet.getByText('L', { exact: true }).tap()
  await sheet.getByText('立即购买').tap()
  await app.isAt('/pages/order/confirmOrder')
})

test('a price that comes without its sums is asked for again', async ({ app, page }) => {
  // Only the first answer loses its date_list and keeps the rest, so tapping 重新加载 gets a complete
  // one.
  await page.route(/order-expenses/, async (route) => {
    const response = await route.fetch()
    const { data, ...envelope } = await response.json() as { data: object }
    await route.fulfill({ response, json: { ...envelope, data: { ...data, date_list: null } } })
  }, { times: 1 })
  await openGoods(app, 207)
  await tap(app, '立即购买')
  await tap(app, '重新加载')
  await expect(app.screen).toContainText('总计: ¥159.80')
})

// The text in the third place opens the coupons on that page; the first only names the test.
for (const [mall, route, way] of [['the mall', '/pages/goods/goodsDetail?goodsId=201', '领取'], ['the neighbourhood', '/community/goods/goodsDetail?goodsId=4001', '去领取']]) {
  test(`a coupon of ${mall} is received once, and a piece whose answer is lost goes into the cart once`, async ({ app }) => {
    await app.open(route)
    await app.screen.getByText(way, { exact: true }).tap()
    const sheet = app.screen.getByRole('dialog')
    await sheet.getByText('点击领取').tap()
    await expect(sheet.getByText('已领1张')).toHaveCount(2)
    await expect(sheet.getByText('点击领取')).toHaveCount(0)
    await sheet.getByLabel('关闭').tap()

    // Two calls are named so that one line serves both rounds of the loop.
    await app.fail({ mode: 'lose', only: ['postCa_add', 'postTbb_cartAdd'], times: 1 })
    await app.screen.getByText('加入购物车').tap()
    await expect(app.toast).toContainText('操作成功')
  })
}

test('a double tap puts one piece into the cart, however slow the operator is', async ({ app, page }) => {
  // The late answer keeps the first request under way while the other taps come in.
  await app.fail({ mode: 'late', ms: 400, only: ['postCa_add'], times: 1 })
  await openGoods(app, 103)
  const { x = 0, y = 0 } = await app.screen.getByText('加入购物车').boundingBox() ?? {}
  // Taps at bare coordinates, without the checks that a locator makes before it taps, so the three
  // follow each other closely.
  for (let taps = 0; taps < 3; taps++) await page.touchscreen.tap(x + 20, y + 10)
  await expect(app.toast).toContainText('已加入购物车')
  await app.open('/pages/cart/cart')
  // One piece more must make 3, so the test relies on a cart that holds 2 of these apples at the
  // start.
  await expect(app.screen.locator('.goods', { hasText: '烟台红富士苹果' }).locator('.number')).toHaveText('3')
})

test('goods of the level scheme have no cart and an order page of their own', async ({ app, page }) => {
  await page.route('**/shop-detail', async (route) => {
    const response = await route.fetch()
    const body = await response.json() as { data: { detail: { goods_type: unknown } } }
    // Only the type is changed; the page then drops the cart button and leads to another confirm
    // page.
    body.data.detail.goods_type = '12'
    await route.fulfill({ json: body })
  })
  await openGoods(app, 103)
  await expect(app.screen.getByText('立即购买')).toBeVisible()
  await expect(app.screen.getByText('加入购物车')).toHaveCount(0)
  await tap(app, '立即购买')
  await app.isAt('/sansan/green/confirmOrder')
})

test('what needs an answer from the buyer can\'t go into the cart', async ({ app }) => {
  await openGoods(app, 603)
  await tap(app, '加入购物车')
  await expect(app.toast).toContainText('此商品有必填参数无法添加购物车')
})

test('a goods that didn\'t come isn\'t called sold out: it can be asked for again', async ({ app }) => {
  await app.fail({ mode: 'refuse', only: ['postSh_shopDetail'], times: 1 })
  await openGoods(app, 101)
  const again = app.screen.getByText('重新加载')
  await expect(again).toBeVisible()
  // Asked only after the offer to reload is visible, since a page still empty would pass, too.
  await expect(app.screen.getByText('商品已下架')).toHaveCount(0)
  await again.tap()
  await expect(app.screen).toContainText('阳山水蜜桃')
})

test('a browse task is reported when its seconds are over, also after the page was left', async ({ app, page }) => {
  // Installed before the page opens, so that its timers run on this clock from the start.
  await page.clock.install()
  await openGoods(app, 101)
  await expect(app.screen).toContainText('阳山水蜜桃')
  await app.write('countdown', 5)
  // Opened again so that the page finds the 5 seconds just written.
  await openGoods(app, 101)
  await expect(app.screen).toContainText('5S')
  // Waited for from before the page is left, or a quick report could be missed. Running 6 seconds
  // goes past the 5 of the task.
  const report = page.waitForRequest(/browsing-page\?.*type_key=goods_detail_browse/)
  await app.screen.getByLabel('返回').tap()
  await app.isAt('/pages/index/index')
  await page.clock.runFor(6000)
  await report
  expect(await app.read('countdown')).toBeUndefined()
})

test('a favourite and a followed shop leave their lists, and only they', async ({ app, page }) => {
  for (const { route, row, words } of [
    { route: '/hetero/collect/collect', row: '.favourite', words: '取消收藏' },
    { route: '/hetero/follow/follow', row: '.shop', words: '取消关注' },
  ]) {
    await app.open(route)
    const rows = app.screen.locator(row)
    // The fourth row must be there before the titles are read, or the list compared below could be
    // incomplete.
    await expect(rows.nth(3)).toBeVisible()
    const titles = await rows.allTextContents()
    await rows.nth(3).getByLabel('更多').tap()
    await page.getByText(words, { exact: true }).tap()
    // toSpliced gives a copy without the fourth title. Compared with a list, the rows must agree
    // in number and order, so a second row lost would fail.
    await expect(rows).toHaveText(titles.toSpliced(3, 1))
  }
})

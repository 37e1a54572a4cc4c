/*
 * Checks what a page shows when the user comes back to it, from another app or from a page further
 * on. A table of pages is turned into one test per row, where a refused first request must be made
 * good by the return alone. The remaining tests cover a changed list, reordered rows, a newly
 * allowed position and the colour of a bar. Position and permission are set for the whole run of
 * these tests, so a page that needs them doesn't stop at that question.
 */
import type { EndpointName } from '@/common/endpoints'
import { endpoints } from '@/common/endpoints'
import { expect, test } from './support/app'

test.use({ permissions: ['geolocation'], geolocation: { latitude: 30.208, longitude: 120.212 } })

/**
 * `lost` is the request refused once, `then` a text that can appear only when its data has
 * arrived. The `EndpointName` type lets the compiler catch a misspelt endpoint.
 */
const pages: { page: string, lost: EndpointName, then: string }[] = [
  { page: '/recharge/telephone/index', lost: 'getRec_ispList', then: '话费快充' },
  { page: '/recharge/index/index', lost: 'getRec_ispList', then: '热门充值' },
  { page: '/privilege/goods/goodsCard?id=701', lost: 'getPr_productCategorySpecDetail', then: '立即充值（¥22.5）' },
  { page: '/movie/index/details?id=301', lost: 'postMo_mvFilms', then: '购票' },
  { page: '/property/order/index?id=1', lost: 'getPro_applyInfo', then: '7月份物业费' },
  { page: '/o2o/detail/detail?id=103', lost: 'postOt_GoodsDetail', then: '立即抢购' },
  { page: '/o2o/merchant/code', lost: 'postOt_AdminIndex', then: '保存收款码' },
  { page: '/taoke/tiktok/tiktok', lost: 'getTik_getConf', then: '洗碗海绵' },
  { page: '/task/meituan/index', lost: 'getTa_mtShopsV2', then: '招牌片儿川双人餐' },
  // Their shops wait for the categories.
  { page: '/task/elm/index', lost: 'getTa_elmCats', then: '康宁大药房' },
]

for (const { page, lost, then } of pages) {
  test(`${page} is whole when its first answer comes only after the user's return`, async ({ app }) => {
    await app.fail({ mode: 'refuse', only: [lost], times: 1 })
    await app.open(page)
    await expect(app.screen).toContainText('重新加载')
    // 重新加载 is on the screen but isn't tapped: returning has to ask again by itself.
    await app.comeBack()
    await expect(app.screen).toContainText(then)
  })
}

test('a list shows what the user has done on the page of a row', async ({ app }) => {
  await app.open('/o2o/merchant/follow')
  const shop = app.screen.getByText('拾光烘焙')
  await shop.click()
  await app.isAt('/o2o/shop/index')
  // The pattern matches any label containing 关注, whichever state the button shows.
  await app.screen.getByRole('button', { name: /关注/ }).first().click()
  await expect(app.toast).toContainText('已取消关注')
  await app.goBack()
  await app.isAt('/o2o/merchant/follow')
  // Another row is awaited first; on a list still loading, the missing shop would prove nothing.
  await expect(app.screen.getByText('半日闲咖啡')).toBeVisible()
  await expect(shop).toHaveCount(0)
})

test('two goods of one order stand in the list once, however it is written the next time', async ({ app, page }) => {
  const written = ['茶杯碗', '杯碗茶', '碗茶杯']
  // A copy, because `shift` empties it while `written` is still being looped over.
  const orders = [...written]
  await page.route(`**${endpoints.postTk_orderList}`, async (route) => {
    // Spreading splits the string into single goods, so 茶杯碗 gives three rows. When the answers run
    // out the list is empty.
    const titles = [...orders.shift() ?? '']
    // 茶 is order 1, while 杯 and 碗 share order 2. Rows told apart by order number alone would
    // clash, and their places change with each answer.
    await route.fulfill({ json: { code: 200, msg: '', data: { list: titles.map(goods_title => ({ order_no: goods_title === '茶' ? '1' : '2', goods_title })) } } })
  })
  await app.open('/taoke/order/order')
  for (const titles of written) {
    // Joins the goods in the order shown; a row drawn twice would give four characters instead of
    // three.
    await expect.poll(async () => (await app.screen.innerText()).match(/[茶杯碗]/g)?.join('')).toBe(titles)
    await app.screen.getByText('全部', { exact: true }).tap()
  }
})

test('who allows the position in the phone\'s settings finds the cinemas when he is back', async ({ app }) => {
  await app.open('/pages/webview/illegal')
  // Switched off before the cinema page opens, so the page starts without a position; later it is
  // not opened again, only returned to.
  await app.put('phone:position', 'off')
  await app.open('/movie/index/index')
  await expect(app.screen).toContainText('不知道您在哪里')
  await app.put('phone:position', '30.2084,120.2120')
  await app.comeBack()
  await expect(app.screen).toContainText('光影里影城（滨江店）')
})

test('a bar over a picture can still be read by who comes back to the middle of the page', async ({ app, page, onPhone }) => {
  test.skip(onPhone, 'There a page stays as it was')
  // In the evening few of a day's showings are left.
  await page.setViewportSize({ width: 390, height: 400 })
  await app.open('/movie/index/details?id=301')
  await app.screen.getByText('明天').click()
  const bar = app.screen.locator('.navbar')
  const white = 'rgb(255, 255, 255)'
  // White is the colour at the top, over the picture. After scrolling it has to change, and coming
  // back must restore the changed colour along with the scroll position.
  await expect(bar).toHaveCSS('color', white)
  await app.screen.getByText('购票').last().scrollIntoViewIfNeeded()
  await expect(bar).not.toHaveCSS('color', white)
  await app.screen.getByText('购票').last().click()
  await app.isAt('/movie/seat/index')
  await app.goBack()
  await app.isAt('/movie/index/details')
  await expect(bar).not.toHaveCSS('color', white)
})

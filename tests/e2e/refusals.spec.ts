/*
 * Opens pages whose main request is refused, and expects the server's own message and a reload
 * button that works.
 */
import { expect, test } from './support/app'

test('a page that the server refuses says why, and comes once it doesn\'t any more', async ({ app }) => {
  const pages = [
    ['/task/unionMine/temporary', 'getTa_utGetApply', '审核通过'],
    ['/merchant/merchant/network', 'getMer_incomingInfo', '商家基本信息'],
    ['/task/unionTask/release?id=101', 'getTa_utTaskTypesDe', '赏金'],
    ['/taoke/tiktok/tiktok', 'getTik_categoryList', '销量倒序'],
    ['/taoke/goods/index?type=2&goodsId=2205', 'postTk_goodsDetail', '自购返'],
  ] as const
  for (const [route, endpoint, text] of pages) {
    // The refusal is used up by the first request, so the reload gets a proper answer and the
    // expected text can appear.
    await app.fail({ mode: 'refuse', code: 400, msg: '服务维护中', only: [endpoint], times: 1 })
    await app.open(route)
    await expect(app.screen).toContainText('服务维护中')
    await app.screen.getByText('重新加载').click()
    await expect(app.screen).toContainText(text)
  }
})

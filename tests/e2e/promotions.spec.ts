/*
 * Takes group buying, price cutting, seckills and presales from the goods page to a paid order.
 * The flows that buy end in payAndOpenOrder, which expects the confirmation page in front and
 * leaves the order's details there for further checks. The tests steer the demo backend through
 * app.demo, which decides whether other people act and when a sale starts, and through app.fail,
 * which loses an answer.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

const button = ({ screen }: App, name: string) => screen.getByRole('button', { name, exact: true })

/** Pays from the balance, and goes on to the order that has come of it. */
async function payAndOpenOrder(app: App, goods: string) {
  await expect(app.screen).toContainText('总计')
  // The second click lands while the first is still being handled, and the flow must nevertheless
  // reach one payment that can be completed.
  await button(app, '支付订单').dblclick()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await button(app, '立即支付').click()
  for (const digit of '123456') await button(app, digit).click()
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')
  await button(app, '查看订单').click()
  await app.isAt('/pages/order/list')
  // The order just paid has to stand at the top of the list; the name and status checks below
  // would fail on an older one.
  const order = app.screen.locator('.order').first()
  await expect(order).toContainText(goods)
  await expect(order).toContainText('待发货')
  await order.getByText(goods).click()
  await app.isAt('/pages/order/detail')
}

test('a new group is opened, its link sent, and others complete it', async ({ app }) => {
  await app.open('/activity/index/index?type=2')
  await app.screen.getByText('法式碎花连衣裙').click()
  await button(app, '我要开团').click()
  await app.screen.getByRole('radio', { name: '奶白碎花' }).click()
  await button(app, '确定').click()
  await app.isAt('/activity/spell/confirmOrder')
  await expect(app.screen).toContainText('您正在开团购买')
  await payAndOpenOrder(app, '法式碎花连衣裙')
  await expect(app.screen).toContainText('￥128')

  // Others are held back so that the group stays one short while its details and the invitation
  // are checked. Once they agree, the page must show the completed group without a tap or reload,
  // hence the longer timeout.
  await app.demo({ others: 'wait' })
  await app.screen.getByText('拼购详情').click()
  await app.isAt('/activity/spell/details')
  await expect(app.screen).toContainText('还差1人')
  await button(app, '邀请好友参团').click()
  await app.screen.getByRole('button', { name: '复制链接' }).click()
  await app.demo({ others: 'agree' })
  await expect(app.screen).toContainText('已完成拼团', { timeout: 15_000 })
  await expect(button(app, '发起新拼团')).toBeVisible()
})

test('a group that somebody else has opened is joined from its link', async ({ app }) => {
  await app.open('/activity/spell/details?id=600')
  await button(app, '参与拼团').click()
  await app.isAt('/activity/details/detailsTwo')
  await expect(app.screen).toContainText('你正在参加周舟发起的拼团')
  await button(app, '我要参团').click()
  await expect(app.screen).toContainText('您正在拼团购买')
  await payAndOpenOrder(app, '手作黄油曲奇')
  await expect(app.screen).toContainText('拼团进行中')

  // The server lists only some of the open groups.
  await app.open('/activity/details/detailsTwo?goodsId=201&pid=30201&groupId=602')
  await expect(app.screen).toContainText('你正在参加')
  await expect(button(app, '我要参团')).toBeVisible()

  // It can't be joined twice.
  await app.open('/activity/details/detailsTwo?goodsId=201&pid=30201&groupId=600')
  await expect(app.toast).toContainText('您已经参加了这个团')
  await expect(button(app, '我要开团')).toBeVisible()
})

test('friends cut a price until the goods can be bought', async ({ app }) => {
  // Set before the cut begins, so that the buyer's own cut is the only one and the count stands at
  // 1.
  await app.demo({ others: 'wait' })
  await app.open('/activity/details/details?goodsId=701&cutGoodsId=50701')
  await button(app, '发起砍价').dblclick()
  await app.isAt('/activity/cut/index')
  await expect(app.screen).toContainText('没到低价')
  await button(app, '砍一刀').click()
  await expect(app.screen).toContainText('已有1人参与')
  await expect(button(app, '砍一刀')).toBeHidden()

  await app.demo({ others: 'agree' })
  // The friends' cuts arrive while the page stays open, so this waits far longer than an ordinary
  // expectation.
  await expect(app.screen).toContainText('已完成砍价', { timeout: 40_000 })
  await expect(app.screen).toContainText('还差0.00元')
  await button(app, '立即购买').click()
  await app.isAt('/activity/cut/confirmOrder')
  await expect(app.screen).toContainText('¥69.10')
  await payAndOpenOrder(app, '泰迪熊毛绒玩具')
  for (const text of ['砍价订单', '￥9.90']) await expect(app.screen).toContainText(text)
})

test('a deleted cut leaves the list though the answer was lost, and its link leads on to others', async ({ app }) => {
  await app.open('/activity/cut/list')
  await app.screen.getByText('已结束', { exact: true }).click()
  await expect(app.screen).toContainText('泰迪熊毛绒玩具')
  // Only the first deletion loses its answer. The row must still go, although the page never hears
  // that the deletion worked.
  await app.fail({ mode: 'lose', only: ['postCu_delCutOrder'], times: 1 })
  await button(app, '删除').click()
  await app.page.getByText('删除订单').click()
  await expect(app.screen).not.toContainText('泰迪熊毛绒玩具')

  await app.open('/activity/cut/index?cut_order_no=gone')
  await expect(app.screen).toContainText('砍价订单不存在')
  await button(app, '看看其他活动').click()
  await app.isAt('/activity/index/index')
})

test('a seckill begins while the buyer looks at it', async ({ app }) => {
  // The start is given in whole seconds. Rounding down takes off up to one, so the sale begins
  // between 11 and 12 seconds from now, which leaves time to open the goods before it does.
  await app.demo({ saleStart: Math.floor(Date.now() / 1000) + 12 })
  await app.open('/activity/index/seckill')
  await app.screen.getByRole('tab').filter({ hasText: '即将开始' }).first().click()
  await expect(button(app, '提醒我').first()).toBeVisible()
  // Which goods come first isn't fixed here, so the title is read before leaving the list and
  // later used to recognise the order.
  const goods = await app.screen.locator('.deal .title').first().textContent() ?? ''
  await app.screen.locator('.deal').first().click()
  await app.isAt('/activity/details/detailsFour')
  await expect(app.screen).toContainText('未到时间')

  // The button must appear by itself when the time comes; 20 seconds outlast the 12 set above.
  await expect(button(app, '立即抢购')).toBeVisible({ timeout: 20_000 })
  await expect(app.screen).toContainText('距结束还剩')
  await button(app, '立即抢购').click()
  // This looks once and doesn't wait: goods with specifications ask for one first, others go
  // straight to the confirmation.
  if (await app.screen.getByText('选择商品规格').isVisible()) await button(app, '确定').click()
  await app.isAt('/activity/seckill/confirmOrder')
  // The confirmation page has to survive a restart and still lead to a paid order.
  await app.restart()
  await payAndOpenOrder(app, goods)
  await expect(app.screen).toContainText('秒杀订单')
})

test('a presale is ordered by its SKU and paid under its own number', async ({ app, page }) => {
  const sent: Record<string, Record<string, unknown>> = {}
  page.on('request', (request) => {
    // Keeps the last part of the path as the key, so a request ending in /order/place-order is
    // stored under "place-order". Other addresses don't match, and the empty array leaves the name
    // undefined. A repeated call overwrites the earlier body.
    const [, name] = /advance-sale\/api\/order\/([\w-]+)$/.exec(request.url()) ?? []
    if (name) sent[name] = request.postDataJSON() as Record<string, unknown>
  })
  await app.open('/activity/details/detailsThree?goodsId=302')
  await button(app, '抢先购买').click()
  // The last specification stands on top.
  await expect(app.screen.getByRole('radio').first()).toContainText('硅胶表带')
  await button(app, '确定').click()
  await expect(app.screen).toContainText('在2月1日后发货')
  await payAndOpenOrder(app, '运动智能手表')
  expect(sent['place-order']).toMatchObject({ advance_sale_goods_id: 30201 })
  // Both numbers are checked in one go: M12 and T34 join to "M12,T34". Swapped or missing ones
  // don't match.
  expect([sent.pay.order_no, sent.pay.trade_id].join()).toMatch(/^M\d+,T\d+$/)
})

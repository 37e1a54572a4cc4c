import type { App } from './support/app'
import { expect, test } from './support/app'

async function enterPassword(app: App) {
  for (const digit of '123456') await app.screen.getByRole('button', { name: digit, exact: true }).click()
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')
}

async function payFromBalance(app: App) {
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).click()
  await enterPassword(app)
}

test('goods of the supply chain: points take a part over, the rebate comes in points, the order stands in its own list', async ({ app }) => {
  await app.open('/supply/ifylist/ifylist')
  await app.screen.getByRole('tab', { name: '宠物' }).click()
  await app.screen.getByText('全价猫粮').click()
  await app.screen.getByRole('button', { name: '立即购买' }).click()
  await app.screen.getByRole('radio', { name: '三文鱼' }).click()
  await app.screen.getByRole('radio', { name: '5kg', exact: true }).click()
  await app.screen.getByRole('button', { name: '确定' }).click()

  await expect(app.screen).toContainText('口味:三文鱼;重量:5kg')
  const bar = app.screen.locator('.foot-bar')
  await expect(bar).toContainText('151.3')
  await app.screen.getByText('积分抵扣使用1000积分').click()
  await expect(bar).toContainText('141.30+1000积分')
  await app.screen.getByText('返303积分').click()
  await app.screen.getByRole('button', { name: '支付订单' }).click()
  await payFromBalance(app)

  await app.screen.getByText('查看订单').click()
  await app.isAt('/supply/order/list')
  const order = app.screen.locator('.order:visible').first()
  await expect(order).toContainText('待发货')
  await order.getByText('全价猫粮').click()
  await expect(app.screen).toContainText('下单佣金:303积分')
})

test('an order of the supply chain whose answer is lost is found and paid once', async ({ app }) => {
  await app.open(`/supply/order/confirmOrder?goods_code=${encodeURIComponent('SU-3010/1')}&goods_num=1`)
  await app.fail({ mode: 'lose', only: ['postSu_submitOrder'], times: 1 })
  await app.screen.getByRole('button', { name: '支付订单' }).click()
  await payFromBalance(app)
  await app.screen.getByText('查看订单').click()
  await expect(app.screen.locator('.order:visible', { hasText: '活页笔记本' })).toHaveCount(1)
})

test('a gift bag makes its buyer a member of the level that it names', async ({ app }) => {
  await app.open('/member/goodsList/index')
  await app.screen.getByText('明前龙井').click()
  await expect(app.screen).toContainText('买就送黑金会员权益礼包')
  await app.screen.getByRole('button', { name: '立即获取权益' }).click()
  await app.screen.getByRole('radio', { name: '白瓷' }).click()
  await app.screen.getByRole('button', { name: '确定' }).click()
  await app.screen.locator('.row', { hasText: '备注' }).locator('input').fill('送人的')
  await app.screen.getByRole('button', { name: '支付订单' }).click()
  await payFromBalance(app)

  await app.screen.getByText('查看订单').click()
  await app.isAt('/member/orderList/list')
  await app.screen.locator('.order:visible').first().getByText('明前龙井').click()
  await expect(app.screen).toContainText('送人的')
  await app.screen.getByRole('button', { name: '提醒发货' }).click()
  await app.screen.getByRole('button', { name: '查看物流' }).click()
  await expect(app.screen).toContainText('顺丰速运')

  await app.open('/pages/mine/mine')
  await expect(app.screen).toContainText('黑金会员')
})

for (const [others, result, button] of [['agree', '恭喜中奖', '提醒发货'], ['refuse', '遗憾未中奖', '']]) {
  test(`an entry of the group mall is drawn: ${result}`, async ({ app }) => {
    await app.demo({ others: 'wait' })
    await app.open('/sansan/groupMall/goodsDetail?goodsId=6401&aid=301')
    await app.screen.getByRole('button', { name: '立即购买' }).click()
    await app.screen.getByRole('radio', { name: '24 寸' }).click()
    await app.screen.locator('.q-popup').getByRole('button', { name: '立即购买' }).click()
    await expect(app.screen.locator('.foot-bar')).toContainText('19.90+10通行证')
    await app.screen.getByRole('button', { name: '增加' }).click()
    await expect(app.screen.locator('.foot-bar')).toContainText('39.80+20通行证')
    await app.screen.getByRole('button', { name: '支付订单' }).click()
    await enterPassword(app)
    await expect(app.screen).toContainText('20通行证')

    await app.screen.getByText('查看订单').click()
    await app.isAt('/sansan/groupMall/list')
    const order = app.screen.locator('.order:visible').first()
    await expect(order).toContainText('未开奖')
    await expect(order.locator('.button')).toHaveCount(0)

    await app.demo({ others })
    await order.getByText('旅行包').click()
    await expect(app.screen).toContainText(result)
    if (button) await expect(app.screen.getByRole('button', { name: button })).toBeVisible()
    else await expect(app.screen.locator('.foot-bar .button')).toHaveCount(0)
  })
}

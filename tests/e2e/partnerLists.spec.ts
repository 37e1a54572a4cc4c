import type { App } from './support/app'
import { expect, test } from './support/app'

test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

const button = ({ screen }: App, name: string) => screen.getByRole('button', { name, exact: true })
const pricesOf = async ({ screen }: App) => (await screen.locator('.goods .price').allInnerTexts()).map(text => Number(text.replace(/[^\d.]/g, ''))).filter(Boolean)

async function search(app: App, words: string) {
  await app.screen.locator('input').first().fill(words)
  await app.screen.getByRole('button', { name: '搜索', exact: true }).click()
}

test('words are searched for at five partners, and what was found goes into the favourites and out of them', async ({ app }) => {
  for (const [type, partner] of ['淘宝', '京东', '拼多多', '唯品会'].entries()) {
    await app.open(`/search/index/index?type=${type + 1}`)
    await search(app, '手')
    await app.isAt('/search/goodslist/index')
    await expect.poll(async () => (await pricesOf(app)).length, partner).toBeGreaterThan(3)
    await app.screen.getByText('价格').click()
    await expect.poll(async () => {
      const prices = await pricesOf(app)
      return prices.length > 3 && prices.every((price, index) => !index || price <= prices[index - 1])
    }, partner).toBe(true)
  }

  await app.open('/taoke/suning/suning')
  await search(app, '手')
  await expect(app.screen.locator('.goods')).toHaveCount(5)
  await app.screen.getByText('无线游戏手柄').click()
  await app.isAt('/taoke/goodstwo/goods')
  await button(app, '收藏').click()
  await expect(app.toast).toContainText('收藏成功')

  await app.open('/taoke/collect/collect')
  await expect(app.screen.getByText('这里还没有内容').first()).toBeVisible()
  await app.screen.getByRole('tab', { name: '苏宁' }).click()
  await app.screen.getByText('无线游戏手柄').click()
  await app.isAt('/taoke/goodstwo/goods')
  await button(app, '收藏').click()
  await expect(app.toast).toContainText('已取消收藏')
  await app.goBack()
  await app.isAt('/taoke/collect/collect')
  await expect(app.screen.getByText('无线游戏手柄')).toBeHidden()
})

test('a live room is entered with a password, after the choice of the rebate', async ({ app, page }) => {
  await app.demo({ rebateChoice: 1 })
  await app.open('/taoke/tiktok/tiktok')
  await app.screen.getByText('抖音直播').click()
  const room = app.screen.locator('.card').first()
  await expect(room).toContainText('29%')
  await app.screen.getByRole('tab', { name: '粉丝数' }).click()
  await expect(room).not.toContainText('29%')

  const asked = page.waitForRequest(/dylive-link/)
  await room.getByRole('button', { name: '去直播间' }).click()
  await app.screen.getByRole('radio', { name: '返佣积分' }).click()
  await app.screen.getByRole('button', { name: '分享/去直播间' }).dblclick()
  expect((await asked).postDataJSON()).toMatchObject({ credit: 1 })
  await expect(app.toast).toContainText('已复制口令，请打开抖音购买')
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('￥Live')

  await room.getByRole('button', { name: '查看商品' }).click()
  await app.isAt('/taoke/tiktok/livedetails')
  await expect(app.screen.locator('.goods').first()).toBeVisible()
})

test('a tip-off is copied with the user\'s own links, line by line', async ({ app, page }) => {
  await app.open('/taoke/tipoff/tipoff')
  const tip = app.screen.locator('.card').nth(1)
  await tip.getByRole('button', { name: '复制文案' }).click()
  await expect(app.toast).toContainText('内容已复制')
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/^.+https:\/\/u\.jd\.example\/\w+\?u=10086;领券后到手 [\d.]+ 元;搭配：.+https:.+;$/)
  await tip.getByText('【去购买】').first().click()
  // JD's app is asked for first; without it the link opens here.
  await app.declineApp()
  await app.isAt('/pages/webview/webview')
})

test('a free order waits until Taobao knows the user; an activity that is closed says so, a lost answer doesn\'t close it', async ({ app }) => {
  await app.open('/taoke/free/free')
  await app.screen.getByText('立即抢购').first().click()
  await app.isAt('/pages/webview/webview')
  await app.demo({ others: 'agree' })
  await app.goBack()
  await app.isAt('/taoke/free/free')
  await expect(app.screen.getByText('立即抢购').first()).toBeVisible()
  const link = app.page.waitForResponse(/goods\/get-link/)
  await app.screen.getByText('立即抢购').first().click()
  expect((await link).request().postDataJSON()).toMatchObject({ free_pid: 'mm_10086_free' })

  await app.fail({ mode: 'drop', only: ['getTK_freeActivity'], times: 1 })
  await app.open('/taoke/free/free')
  await app.screen.getByText('重新加载').click()
  await expect(app.screen.getByText('立即抢购').first()).toBeVisible()
  await app.fail({ mode: 'refuse', only: ['getTK_freeActivity'] })
  await app.open('/taoke/free/free')
  await expect(app.screen).toContainText('活动暂未开启～')
})

test('a creator ties his account, becomes a member and has a video', async ({ app, page }) => {
  // Some servers have no record of who has never bound one.
  await app.fail({ mode: 'empty', only: ['getCa_bindingInfo'], times: 1 })
  await app.open('/creation/index/index')
  await app.screen.locator('input').fill('JD12345678')
  await button(app, '提交').dblclick()
  await expect(app.screen).toContainText('等待平台发起邀请')
  await app.demo({ others: 'agree' })
  await button(app, '已绑定账号').click()
  await expect(app.screen).toContainText('JD12345678')
  await button(app, '新增京东创作服务账号').click()
  await expect(app.screen).toContainText('绑定成功')

  await app.open('/creation/video/index')
  await app.screen.locator('.video').first().click()
  await button(app, '立即下载').click()
  await button(app, '去开通').click()
  await app.isAt('/creation/vip/index')
  await app.screen.getByText('季卡').click()
  await button(app, '立即开通').dblclick()
  await app.screen.getByRole('radio', { name: '支付宝' }).click()
  await button(app, '立即支付').click()
  await page.getByRole('dialog', { name: '支付宝' }).getByRole('button', { name: '支付' }).click()
  await app.isAt('/hetero/result/index')
  await app.goBack()
  await expect(app.screen).toContainText('到期时间:')
  await app.goBack()
  await button(app, '立即下载').click()
  await expect(app.screen).toContainText('视频下载成功')
})

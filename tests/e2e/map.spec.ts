import { endpoints } from '@/common/endpoints'
import type { App } from './support/app'
import { expect, test } from './support/app'

const envelopes = (app: App) => app.screen.locator('.leaflet-marker-icon, .marker')
const popup = (app: App) => app.screen.getByRole('dialog')

async function payFromBalance(app: App) {
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).last().click()
  for (const digit of '123456') await app.screen.getByRole('button', { name: digit, exact: true }).click()
}

test('envelopes on the map are opened until none is left for today', async ({ app, page }) => {
  await app.open('/map/index/index')
  await expect(envelopes(app)).toHaveCount(7)
  await expect(app.screen).toContainText('1286.50')
  await expect(app.screen).toContainText('3次,获取')
  // The operator gives some himself.
  await page.route('**/red-envelope/detail', async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, body: (await response.text()).replace(/"uid":\d+/g, '"uid":0') })
  })
  await envelopes(app).nth(4).tap()
  await popup(app).getByLabel('拆红包').tap()
  await app.isAt('/map/details/index')
  await expect(app.screen).toContainText('0.88元')

  await app.goBack()
  await expect(app.screen).toContainText('2次,获取')
  await expect(app.screen).toContainText('1287.38')
  // The views keep their native layout: the tools stand one over the other.
  const [records, refresh] = await Promise.all(['记录', '刷新'].map(name => app.screen.getByText(name).boundingBox()))
  expect(refresh!.y - records!.y).toBeGreaterThan(40)

  // One whose conditions the user doesn't meet.
  await envelopes(app).nth(6).tap()
  await popup(app).getByLabel('拆红包').tap()
  await expect(app.toast).toContainText('该红包仅限男生领取')
  await expect(popup(app)).toHaveCount(0)

  await app.fail({ mode: 'refuse', code: 300, only: ['postMa_RedReceive'] })
  await envelopes(app).nth(0).tap()
  await popup(app).getByLabel('拆红包').tap()
  await expect(popup(app)).toContainText('今天的红包领取次数已用完')
})

test('an envelope with conditions is put on the map, and its giver sees who has opened it', async ({ app, page }) => {
  await app.demo({ others: 'agree' })
  await app.open('/map/index/index')
  await app.screen.getByLabel('发红包').tap()
  await app.isAt('/map/release/index')
  await app.screen.getByText('塞钱进红包').tap()
  await expect(app.toast).toContainText('请填写发红包内容')

  await app.screen.locator('textarea').fill('周末来喝茶')
  const chooser = page.waitForEvent('filechooser')
  await app.screen.getByLabel('添加图片').tap()
  await (await chooser).setFiles('src/static/tabs/home.png')
  await expect(app.screen.getByLabel('删除图片')).toHaveCount(1)
  await app.screen.getByLabel('收起键盘').tap()

  await app.screen.getByText('选择红包个数').first().tap()
  await popup(app).locator('input').fill('33')
  await popup(app).getByText('确定').tap()
  // Typed, but never confirmed: count and amount stay a pair.
  await app.screen.getByText('红包个数', { exact: true }).tap()
  await popup(app).locator('input').fill('99')
  await app.screen.getByLabel('关闭').last().tap()
  await expect(app.screen).toContainText('33个')
  await app.screen.getByText('选择分享微信人数').first().tap()
  await popup(app).getByText('100人').tap()

  await app.screen.getByText('谁可以领').tap()
  await app.isAt('/map/release/set')
  await app.screen.getByText('女', { exact: true }).tap()
  await app.screen.getByText('区县', { exact: true }).tap()
  for (const name of ['浙江省', '杭州市', '滨江区']) await popup(app).locator('.option').getByText(name, { exact: true }).tap()
  await app.screen.locator('.foot-bar').getByText('确定').tap()
  await app.isAt('/map/release/index')
  await expect(app.screen).toContainText('滨江区')

  const placed = page.waitForRequest(request => request.url().includes(endpoints.postMa_EnvelopePlaceOrder))
  await app.screen.getByText('塞钱进红包').tap()
  const order = (await placed).postDataJSON() as Record<string, unknown>
  expect(order).toMatchObject({
    num: '33', red_amount: 3.3, share_num: '100', share_amount: 5, total_amount: 8.3,
    receive_condition: { sex: 2, range: { option: 'area', info: { area: { province: '33', city: '3301', area: '330108' }, city: { province: '', city: '' } } } },
  })
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')

  await app.open('/map/index/index')
  await expect(envelopes(app)).toHaveCount(8)
  await app.screen.getByText('记录').tap()
  await app.screen.getByText('我发布的').tap()
  await expect(app.screen.locator('.post').first()).toContainText('周末来喝茶')
  await app.screen.getByText('红包报表').first().tap()
  await app.isAt('/map/release/reportForm')
  await expect(app.screen).toContainText('滨江区')
  await app.screen.getByText('查看领取人信息').tap()
  await expect(app.screen).toContainText('领取：3人')
  await expect(app.screen).toContainText('苏苏爱吃鱼')
})

test('the lordship of a county is bought, shown and sold', async ({ app, page }) => {
  await app.open('/map/index/index')
  await app.screen.getByText('周舟').tap()
  await app.isAt('/map/territory/index')
  await app.screen.getByText('成为领主').tap()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')
  await app.goBack()
  await expect(app.screen).toContainText('你是这里的领主')

  // Another county has another lord, or none; its price isn't known before the server has told it.
  await app.fail({ mode: 'refuse', only: ['postMa_TerritoryPrice'], times: 1 })
  await app.screen.getByLabel('切换区县').tap()
  for (const name of ['浙江省', '杭州市', '西湖区']) await popup(app).locator('.option').getByText(name, { exact: true }).tap()
  await expect(app.screen).not.toContainText('领地价格')
  await app.screen.getByText('重新加载').tap()
  await expect(app.screen).toContainText('暂无领主')

  // Who leaves before it is paid for is led back to this county.
  await app.fail({ mode: 'late', ms: 2000, only: ['postMa_TerritoryHandlePay'], times: 1 })
  await app.screen.getByText('成为领主').tap()
  await payFromBalance(app)
  await app.goBack()
  await page.locator('uni-modal').getByText('去查看').tap()
  await expect(app.screen).toContainText('西湖区')
  await expect(app.screen).toContainText('你是这里的领主')
})

test('tasks bring further openings', async ({ app }) => {
  await app.open('/map/sign/index')
  const task = (name: string) => app.screen.locator('.task').filter({ hasText: name })
  await task('观看激励视频').getByText('领取任务').tap()
  await expect(task('观看激励视频')).toContainText('做任务')
  await task('每日签到').getByText('做任务').tap()
  await expect(popup(app)).toContainText('签到成功')
  await popup(app).getByText('知道了').tap()
  await expect(app.screen.locator('.figure')).toHaveText('4')
  await expect(task('每日签到')).toContainText('已发放')
})

test.describe('a shared envelope', () => {
  test.use({ guest: true })
  const link = `/map/share/index?url=${encodeURIComponent(btoa('5_20004_1'))}`

  test('is shown to whom WeChat knows, and to nobody else', async ({ app, page, onPhone }) => {
    test.skip(onPhone, 'WeChat opens it in its own browser')
    await app.open(link)
    await expect(app.screen).toContainText('请在微信内打开')

    const asked = page.waitForRequest(request => request.url().includes(endpoints.postMa_ShareDetail))
    await page.goto(`/?code=abc#${link}`)
    expect((await asked).headers()).toMatchObject({ 'u-pmid': '1', 'u-uid': '20004' })
    await expect(app.screen).toContainText('老方面馆搬到春晓路啦')
  })
})

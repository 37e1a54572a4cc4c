import type { App } from './support/app'
import { expect, test } from './support/app'

const box = ({ screen }: App) => screen.locator('input')
const hot = ({ screen }: App) => screen.locator('.goods')
const search = ({ screen }: App) => screen.getByRole('button', { name: '搜索', exact: true })

test('goods are found by words, sorted and opened', async ({ app }) => {
  await app.open('/search/index/index')
  await expect(hot(app).first()).toContainText('¥')
  await search(app).tap()
  await expect(app.toast).toContainText('请输入内容')

  await box(app).fill('7 号')
  await box(app).press('Enter')
  await app.isAt('/search/goodslist/index')
  await expect(app.screen.getByText('7 号篮球')).toBeVisible()
  await app.goBack()

  await app.screen.getByText('蓝牙耳机').tap()
  await app.isAt('/search/goodslist/index')
  await app.screen.getByText('头戴式降噪蓝牙耳机').tap()
  await app.isAt('/pages/goods/goodsDetail')
})

test('words arrive as they were typed', async ({ app }) => {
  await app.open('/search/index/index')
  await expect(hot(app).first()).toBeVisible()
  await box(app).fill('100% & #1')
  await search(app).tap()
  await app.isAt('/search/goodslist/index')
  await expect(app.screen.getByText('100% & #1')).toBeVisible()
  await expect(app.screen.getByText('未查询或搜索到商品~')).toBeVisible()
})

test('the goods found are sorted by price, and those without a coupon are left out', async ({ app }) => {
  const prices = async () => (await app.screen.locator('.goods .price').allInnerTexts()).map(text => Number(text.replace(/[^\d.]/g, '')))
  await app.open('/search/index/index')
  await app.screen.getByText('淘宝').tap()
  await box(app).fill('可')
  await search(app).tap()
  await app.isAt('/search/goodslist/index')
  // A long list draws a screenful first.
  await expect(app.screen).toContainText('没有更多了')
  await expect.poll(async () => (await prices()).every(price => price > 0)).toBe(true)
  const upwards = (await prices()).sort((one, other) => one - other)

  await app.screen.getByText('价格').tap()
  await expect.poll(prices).toEqual([...upwards].reverse())
  await app.screen.getByText('价格').tap()
  await expect.poll(prices).toEqual(upwards)
  await app.screen.getByText('有券').tap()
  await expect.poll(async () => (await prices()).length).toBeLessThan(upwards.length)
})

test('goods in another order are read from the first one on', async ({ app }) => {
  await app.open('/search/goodslist/index?type=5')
  await hot(app).last().scrollIntoViewIfNeeded()
  await expect(hot(app).first()).not.toBeInViewport()
  await app.screen.getByText('价格').tap()
  await expect(hot(app).first()).toContainText('4299')
  await expect(hot(app).first()).toBeInViewport()
})

test('each kind recommends its own goods, and local shops are found', async ({ app }) => {
  await app.open('/search/index/index')
  await app.screen.getByText('附近好店').tap()
  await expect(hot(app).first()).toContainText('滨江区')
  await box(app).fill('面')
  await search(app).tap()
  await app.isAt('/search/goodslist/index')
  await expect(app.screen.getByText('老方记手工面馆')).toBeVisible()
})

test('a page that searches one kind gets no others, and recent words can be cleared', async ({ app }) => {
  await app.open('/search/index/index?type=22')
  await expect(app.screen.getByText('蓝牙耳机')).toBeVisible()
  await expect(app.screen.getByRole('tab')).toHaveCount(0)
  await app.screen.getByRole('button', { name: '清空最近搜索' }).tap()
  await expect(app.screen.getByText('最近搜索')).toBeHidden()
  await box(app).fill('杯子')
  await search(app).tap()
  await app.isAt('/taoke/kwai/goodslist')
})

test('a list is narrowed by what stands in its search box, and by nothing once it is empty', async ({ app }) => {
  const rows = app.screen.getByText('¥').locator('visible=true')
  await app.open('/taoke/suning/suning')
  await expect(rows.first()).toBeVisible()
  // The first six stand before the others.
  await expect(app.screen.getByText('正在加载')).toBeHidden()
  const all = await rows.count()
  for (const empty of [() => app.screen.getByRole('button', { name: '清空' }).tap(), () => box(app).fill('')]) {
    await box(app).fill('没有这样的商品')
    await expect(rows).toHaveCount(all)
    await search(app).tap()
    await expect(rows).toHaveCount(0)
    await empty()
    await expect(rows).toHaveCount(all)
  }
})

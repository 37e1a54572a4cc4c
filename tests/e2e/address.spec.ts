import type { App } from './support/app'
import { expect, test } from './support/app'

const card = ({ screen }: App, name: string) => screen.locator('.address').filter({ hasText: name })
const button = ({ screen }: App, name: string) => screen.getByRole('button', { name, exact: true })
const field = ({ screen }: App, label: string | RegExp) => screen.locator('.row').filter({ hasText: label }).locator('input')
const save = ({ screen }: App) => screen.locator('.foot-bar').getByText('确定').tap()

test('a pasted address is added and becomes the default one', async ({ app }) => {
  await app.open('/pages/address/list')
  await button(app, '添加新地址').tap()
  await app.screen.locator('.pasted textarea').fill('王小明，上海市浦东新区世纪大道100号3楼 13911112222')
  await button(app, '自动识别').tap()
  await expect(field(app, /手\s机\s号/)).toHaveValue('13911112222')
  await app.screen.getByText('+', { exact: true }).tap()
  await app.screen.getByRole('dialog').locator('input').fill('前台')
  await app.screen.getByRole('dialog').getByText('确定').tap()
  await save(app)
  await expect(app.toast).toContainText('添加成功')

  await app.isAt('/pages/address/list')
  await expect(card(app, '王小明')).toContainText('上海市浦东新区世纪大道100号3楼')
  await expect(card(app, '王小明')).toContainText('前台')
  await card(app, '王小明').getByText('默认地址').tap()
  await expect(card(app, '王小明').getByRole('checkbox')).toBeChecked()
  await expect(card(app, '林小满').getByRole('checkbox')).not.toBeChecked()
})

test('the street goes when the address moves to another region', async ({ app }) => {
  await app.open('/pages/address/list')
  await card(app, '林小满').getByText('编辑').tap()
  await button(app, '浙江省杭州市滨江区长河街道').tap()
  for (const region of ['上海市', '市辖区', '黄浦区']) await app.screen.locator('.option').getByText(region, { exact: true }).tap()
  await save(app)

  await app.isAt('/pages/address/list')
  await expect(card(app, '林小满')).toContainText('上海市黄浦区江南大道88号3幢1201')
})

test('an order follows what happens to the address that was picked for it', async ({ app }) => {
  const picked = async () => (await app.read('checkAddress'))?.name

  await app.open('/pages/address/list?type=1')
  await card(app, '周舟').getByText('世纪大道').tap()
  await expect.poll(picked).toBe('周舟')

  await app.open('/pages/address/list')
  await card(app, '周舟').getByText('编辑').tap()
  await field(app, '收货人姓名').fill('周小舟')
  await save(app)
  await expect.poll(picked).toBe('周小舟')

  await card(app, '周小舟').getByText('删除').tap()
  await app.page.getByText('确定', { exact: true }).last().tap()
  await expect(card(app, '周小舟')).toHaveCount(0)
  expect(await picked()).toBeUndefined()
})

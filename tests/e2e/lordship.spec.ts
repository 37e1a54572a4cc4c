import { endpoints } from '@/common/endpoints'
import { expect, test } from './support/app'

const county = { province: '33', city: '3301', area: '330108', areaName: '滨江区' }

test('a county whose price has changed is offered at the new one', async ({ app, page }) => {
  await page.route(`**${endpoints.postMa_TerritoryPrice}`, async (request) => {
    const answer = await request.fetch()
    await request.fulfill({ response: answer, body: (await answer.text()).replace('388', '300') })
  }, { times: 1 })
  await app.open(`/map/territory/index?info=${encodeURIComponent(JSON.stringify(county))}`)
  await expect(app.screen).toContainText('¥300')
  await app.screen.getByText('成为领主').tap()
  await expect(app.toast).toContainText('领地价格已更新')
  await expect(app.screen).toContainText('¥388')
})

test('who has bought a county finds himself on the map', async ({ app }) => {
  await app.open('/map/index/index')
  await app.screen.getByText('周舟').tap()
  await app.isAt('/map/territory/index')
  await app.screen.getByText('成为领主').tap()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).last().click()
  for (const digit of '123456') await app.screen.getByRole('button', { name: digit, exact: true }).click()
  await app.isAt('/hetero/result/index')
  await app.goBack()
  await expect(app.screen).toContainText('你是这里的领主')
  await app.goBack()
  await app.isAt('/map/index/index')
  await expect(app.screen).toContainText('林小满')
})

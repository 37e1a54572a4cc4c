/*
 * Checks that repeating an action doesn't repeat its effect: a new order starts afresh, and adding
 * or deleting something is done once even when the answer is lost. The order tests share a way to
 * the confirmation page; the others compare what the lists hold afterwards.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

const button = ({ screen }: App, name: string) => screen.getByRole('button', { name, exact: true })

async function buyPeaches(app: App) {
  await app.open('/pages/goods/goodsDetail?goodsId=101')
  await button(app, '立即购买').tap()
  await app.screen.getByRole('dialog').getByRole('button', { name: '立即购买' }).tap()
  await app.isAt('/pages/order/confirmOrder')
}

test('who orders the same goods anew begins with one piece', async ({ app }) => {
  await buyPeaches(app)
  await button(app, '增加').tap()
  await expect(app.screen).toContainText('共2件')
  // Leaves the order for the address list and restarts there, with two pieces still chosen. The
  // next purchase must not take over that number.
  await app.screen.getByText('江南大道').tap()
  await app.isAt('/pages/address/list')
  await app.restart()
  await expect(app.screen).toContainText('周舟')

  await buyPeaches(app)
  await expect(app.screen).toContainText('共1件')
})

test('an address is added once: when its answer is lost, and not at all when it was refused', async ({ app }) => {
  await app.open('/pages/address/edit')
  await app.screen.locator('.pasted textarea').fill('林小满浙江省杭州市滨江区长河街道江南大道88号3幢1201 13800000000')
  await app.screen.getByText('自动识别').tap()
  await expect(app.screen.locator('input').first()).toHaveValue('林小满')
  // The same stands in the book already.
  await app.fail({ mode: 'refuse', msg: '地址数量已达上限', only: ['postAd_add'], times: 1 })
  await button(app, '确定').tap()
  await expect(app.toast).toContainText('地址数量已达上限')

  await app.fail({ mode: 'lose', only: ['postAd_add'], times: 1 })
  await button(app, '确定').tap()
  await app.isAt('/pages/index/index')
  await app.open('/pages/address/list')
  // One stood there before and one was added by the second try. Had the refused attempt been kept,
  // or the lost one been sent again as a new address, there would be three.
  await expect(app.screen.getByText('林小满 13800000000')).toHaveCount(2)
})

test('what was deleted is gone though the answer was lost', async ({ app, page }) => {
  // Each entry brings its own way to delete, since the cart has to be put into editing first. The
  // loss is set after the list is shown and before remove, so it meets the deletion alone.
  for (const { route, only, what, remove } of [
    { route: '/pages/cart/cart', only: 'postCa_delete', what: '蓝牙耳机', remove: async () => {
      await app.screen.getByText('编辑').tap()
      await button(app, '删除').tap()
      await page.locator('uni-modal').getByText('删除', { exact: true }).tap()
    } },
    { route: '/hetero/bank/list', only: 'postAd_bankDel', what: '招商银行', remove: async () => {
      await app.screen.getByLabel('删除').tap()
      await page.getByText('确定', { exact: true }).tap()
    } },
  ] as const) {
    await app.open(route)
    await expect(app.screen).toContainText(what)
    await app.fail({ mode: 'lose', only: [only], times: 1 })
    await remove()
    await expect(app.screen).not.toContainText(what)
  }
})

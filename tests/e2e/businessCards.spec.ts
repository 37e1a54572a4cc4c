/*
 * Checks the publishing of contact cards and what is sent with their pictures. The first test
 * follows a card from the empty form through payment to the people who added it and a complaint
 * about one of them. The other two look at picture state: a picked code must not outlive the sheet
 * it was picked in, and a resubmission must carry the new screenshot. `addPicture` serves all
 * three by clicking a place and answering the file chooser it opens.
 */
import type { Locator } from '@playwright/test'
import type { App } from './support/app'
import { expect, test } from './support/app'

async function addPicture(app: App, place: Locator, file = 'src/static/map/envelope.png') {
  // Begun before the click so that the chooser's event can't be missed. `file` has a default, so a
  // caller names a picture only where it must differ from an earlier one.
  const chooser = app.page.waitForEvent('filechooser')
  await place.click()
  await (await chooser).setFiles(file)
}

test('a card is published and paid, and those who add it are seen', async ({ app }) => {
  await app.open('/task/wechatMine/mine')
  await app.screen.getByText('名片管理').click()
  await app.isAt('/task/wechatMine/order')
  await app.screen.getByRole('button', { name: '发布名片' }).click()
  await app.isAt('/task/wechatCard/release')
  // Pressed three times: without a code, without a package, and complete. The first two must stop
  // at a toast.
  const order = app.screen.getByRole('button', { name: '立即下单' })
  await order.click()
  await expect(app.toast).toContainText('请上传二维码')
  await addPicture(app, app.screen.getByLabel('上传二维码'))
  await app.screen.locator('input').fill('xiaoman_new')
  await order.click()
  await expect(app.toast).toContainText('请选择套餐')
  await app.screen.getByRole('radio').filter({ hasText: '曝光50次' }).click()
  await order.click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).last().click()
  for (const digit of '123456') await app.screen.getByRole('button', { name: digit, exact: true }).click()

  await app.isAt('/hetero/result/index')
  // Set after paying and before the order list is opened, so that others have added the card by
  // then: 2 of the 50 paid showings.
  await app.demo({ others: 'agree' })
  await app.screen.getByText('查看订单').click()
  await app.isAt('/task/wechatMine/order')
  const card = app.screen.locator('.card').filter({ hasText: 'xiaoman_new' }).first()
  await expect(card).toContainText('2/50次')
  await card.getByText('查看记录').click()
  await app.isAt('/task/wechatMine/orderRecord')

  // One has deleted the user again.
  await app.screen.getByRole('button', { name: '反馈', exact: true }).first().click()
  // Looked up at each use, so it also stands for the sheet that 已反馈 opens at the end.
  const sheet = app.screen.getByRole('dialog')
  await sheet.getByRole('button', { name: '确定反馈' }).click()
  await expect(app.toast).toContainText('请选择原因')
  await sheet.getByText('对方把我删了').click()
  await addPicture(app, sheet.getByLabel('添加图片'))
  await sheet.getByRole('button', { name: '确定反馈' }).click()
  // 已反馈 contains 反馈, which is why the button was looked up by its exact name before.
  await app.screen.getByRole('button', { name: '已反馈' }).click()
  await expect(sheet).toContainText('反馈核实中...')
})

test('a code picked for one order is never sent with another', async ({ app }) => {
  await app.open('/task/wechatMine/order')
  const change = (name: string) => app.screen.locator('.card').filter({ hasText: name }).first().getByText('修改二维码').click()
  const sheet = app.screen.getByRole('dialog')
  // Counts the preview inside the upload place: 1 after a pick, 0 while nothing is picked.
  const picked = sheet.getByLabel('上传二维码').locator('uni-image')
  await change('xiaoman_lin')
  await addPicture(app, sheet.getByLabel('上传二维码'))
  await expect(picked).toHaveCount(1)
  await sheet.getByLabel('关闭').click()
  // The first sheet has to be gone before the next opens, or the checks below could still read the
  // old one.
  await expect(sheet).toHaveCount(0)
  await change('xiaoman_shop')
  // The name proves that the sheet now belongs to the second order; only then does the missing
  // picture mean anything.
  await expect(sheet.locator('input')).toHaveValue('xiaoman_shop')
  await expect(picked).toHaveCount(0)
})

test('after a refusal the screenshots that were picked instead are sent', async ({ app, page }) => {
  await app.open('/task/wechatForum/send')
  await addPicture(app, app.screen.getByLabel('添加图片'))
  await app.fail({ mode: 'refuse', msg: '截图不清楚', only: ['postWc_post'], times: 1 })
  const submit = app.screen.getByRole('button', { name: '立即发布' })
  // Resolves to the `images` string of the next post request. It must be called before the click,
  // which the order inside `Promise.all` takes care of.
  const sent = () => page.waitForRequest(request => request.url().includes('/sq-post/post')).then(request => (request.postDataJSON() as { images: string }).images)
  const [first] = await Promise.all([sent(), submit.click()])
  await expect(app.toast).toContainText('截图不清楚')
  await app.screen.getByLabel('删除图片').click()
  await addPicture(app, app.screen.getByLabel('添加图片'), 'src/static/map/town.jpg')
  const [second] = await Promise.all([sent(), submit.click()])
  // If the first upload were kept, the second request would repeat it or send two entries, as in
  // `a,b`; one new entry is expected.
  expect(second).not.toBe(first)
  expect(second.split(',')).toHaveLength(1)
})

/*
 * Plays a group purchase from its sides: the customer who orders, pays, cancels and reviews, the
 * pick-up point that hands the goods over, and the supplier. The helpers at the top find buttons
 * and cards by their text, pay from the balance and enter a code for scanning; the tests string
 * them together. An order is followed from page to page by its number, which is read from the
 * screen once and then serves both to find its card and as the code that is scanned. Failures and
 * the behaviour of the other parties are set through app before the step they concern.
 */
import type { Page } from '@playwright/test'
import type { App } from './support/app'
import { expect, test } from './support/app'

/**
 * The whole name has to match: by a part of it, '购物车' would also find the button '加入购物车'.
 */
const button = ({ screen }: App, name: string) => screen.getByRole('button', { name, exact: true })

/**
 * The text may be any part of the card. The search is run anew at each use, so one locator can
 * first be clicked in and later be expected to have a count of 0.
 */
const card = ({ screen }: App, text: string) => screen.locator('.card', { hasText: text })

/**
 * The exact match keeps '确定' and '确定完成' apart, both of which are asked for in this file.
 */
const agree = (page: Page, name: string) => page.locator('uni-modal').getByText(name, { exact: true }).click()

/**
 * Needs the choice of payment to be open already, and leaves the app on the result page. The
 * password is tapped digit by digit on the keys of the screen, each of them a button named by its
 * digit.
 */
async function payByBalance(app: App) {
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await button(app, '立即支付').click()
  for (const digit of '123456') await button(app, digit).click()
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')
}

/** The pick-up point reads the code of an order. */
async function scan(app: App, code: string) {
  await button(app, '扫码核销').click()
  const sheet = app.page.getByRole('dialog', { name: '扫一扫' })
  await sheet.getByRole('textbox').fill(code)
  await sheet.getByText('确定').click()
}

test('two goods go from the cart to the pick-up point; one is reviewed, the other given back', async ({ app, page }) => {
  await app.demo({ others: 'agree' })
  await app.open('/community/ifylist/ifylist')
  await app.screen.getByText('瓜果').click()
  await app.screen.getByText('沙瓤西红柿').click()
  await button(app, '加入购物车').click()
  const sheet = app.screen.getByRole('dialog')
  await sheet.getByRole('radio', { name: '2.5kg' }).click()
  await sheet.getByRole('button', { name: '加入购物车' }).click()
  await expect(app.toast).toContainText(/已加入购物车|操作成功/)
  await button(app, '购物车').click()

  await app.isAt('/community/index/cart')
  // 12.92 + 2 × 2.90; the corn isn't sold any more.
  await expect(app.screen.locator('.foot')).toContainText('18.72')
  // Three pieces: one at 12.92 and two at 2.90, as in the sum above.
  await button(app, '结算(3)').click()

  await app.isAt('/community/order/confirm')
  await expect(app.screen).toContainText('林小满-13800000000')
  await app.screen.getByText('提货人:').click()
  await app.screen.getByText('13900000001').click()
  await app.screen.getByText('请选择自提点').click()
  await app.screen.getByText('江南春晓东门便利店').click()
  await app.isAt('/community/order/confirm')
  await app.screen.getByText('最高可减5').click()
  await app.screen.getByText('选择', { exact: true }).click()
  // 18.72 less the 5 of the coupon.
  await expect(app.screen.locator('.foot-bar')).toContainText('13.72')
  await expect(app.screen).toContainText('周舟-13900000001')

  const placed: string[] = []
  // Listens before the double tap, so that a second order sent by the second tap would be counted
  // too.
  page.on('request', request => request.url().includes('submit-order') && placed.push(request.url()))
  await button(app, '支付订单').dblclick()
  await payByBalance(app)
  // Looked at only after the payment has gone through, which gives a surplus request time to show
  // up.
  expect(placed).toHaveLength(1)
  await button(app, '查看订单').click()
  const order = app.screen.locator('.order').first()
  await expect(order).toContainText('待收货')
  await expect(order).toContainText('13.72')
  // The anchors pick the element that holds nothing but the number. From here on it finds the
  // order's card at the pick-up point and is the code that is scanned there.
  const number = await order.getByText(/^TB\d+$/).innerText()

  await app.open('/community/pickup/order')
  await app.screen.getByRole('tab', { name: '待收货' }).click()
  await card(app, number).getByText('确认收货').first().click()
  await agree(page, '确定')
  // The card has to leave this tab first; opening the next page at once could overtake the
  // confirmation.
  await expect(card(app, number)).toHaveCount(0)

  await app.open('/community/order/index')
  await app.screen.locator('.order').first().getByRole('button', { name: '验券/核销' }).click()
  await expect(app.screen.getByLabel('提货码')).toBeVisible()

  await app.open('/community/pickup/order')
  await scan(app, number)
  await expect(app.toast).toContainText(/核销成功|操作成功/)
  await app.screen.getByRole('tab', { name: '已完成' }).click()
  await card(app, number).getByText('前可退').first().click()
  await app.isAt('/community/pickup/applyfor')
  await app.screen.getByRole('radio', { name: /^仅退款/ }).click()
  await app.screen.getByText('其他原因').click()
  // Tapped twice like the payment, but here the outcome is judged by the state of the refund and
  // not by counting requests.
  await button(app, '申请退款').dblclick()
  await expect(app.screen).toContainText('退款审核中')
  await button(app, '返回').click()
  await expect(card(app, number)).toContainText('查看退款')

  await app.open('/community/order/index')
  await app.screen.locator('.order').first().getByText('立即评价').click()
  await app.screen.getByRole('dialog').getByText('去评价').last().click()
  await button(app, '5星').click()
  await app.screen.locator('textarea').fill('很新鲜，下次还买')
  await button(app, '发布评价').click()
  await app.isAt('/community/order/index')
  await app.screen.locator('.order').first().getByText('13.72').click()
  await app.screen.getByText('查看退款').click()
  await expect(app.screen).toContainText('退款完成')
  await expect(app.screen).toContainText('其他原因|仅退款')
})

test('the coupons are those for the pieces that are ordered; one that no longer fits is put back', async ({ app }) => {
  await app.open('/community/goods/goodsDetail?goodsId=4006')
  await app.screen.getByText('去领取').click()
  await app.screen.locator('.coupon', { hasText: '满59减6' }).getByText('点击领取').click()
  await expect(app.toast).toContainText(/领取成功|操作成功/)
  await app.screen.getByRole('dialog').getByLabel('关闭').click()
  await button(app, '立即购买').click()
  await app.screen.getByRole('dialog').getByRole('button', { name: '立即购买' }).click()
  await app.isAt('/community/order/confirm')
  await expect(app.screen).toContainText('最高可减5')
  // From one piece to three: 3 × 29.90 = 89.70 is past the 59 that the coupon asks for, and less
  // its 6 that makes 83.70.
  await button(app, '增加').dblclick()
  await app.screen.getByText('最高可减6').click()
  await app.screen.locator('.coupon', { hasText: '满59减6' }).getByText('选择', { exact: true }).click()
  await expect(app.screen.locator('.foot-bar')).toContainText('83.7')
  // Back to one piece. 29.90 is below 59, so the coupon has to go, and the smaller one doesn't
  // step in for it: the full 29.90 is due, not 24.90.
  await button(app, '减少').dblclick()
  await expect(app.toast).toContainText('已取消选择')
  await expect(app.screen.locator('.foot-bar')).toContainText('29.90')
})

test('the pick-up point hands over two of three goods, then all by their code; the supplier sees his figures', async ({ app, page }) => {
  await app.open('/community/pickup/order')
  await app.screen.getByRole('tab', { name: '待提货' }).click()
  await app.screen.locator('.search input').fill('13900000003')
  await button(app, '搜索').click()
  // A card with other goods has to vanish first, which shows that the search has taken effect.
  await expect(card(app, '土豆')).toHaveCount(0)
  const order = card(app, '13900000003')
  // Read now, because the card is gone by the time the number is scanned for the second time.
  const [number] = /TB\d+/.exec(await order.innerText()) ?? ['']
  // Three goods wait at the start, so two buttons are left after the first round and one after the
  // second. Each round waits for its count, or first() might hit the button of the good that is
  // just being confirmed.
  for (const left of [2, 1]) {
    await order.getByText('确认完成').first().click()
    await agree(page, '确定完成')
    await expect(order.getByText('确认完成')).toHaveCount(left)
  }
  // The answer is lost, the goods are gone all the same.
  await app.fail({ mode: 'lose', only: ['postTbb_confirmOrderGoodsAll'], times: 1 })
  await scan(app, number)
  await expect(order).toHaveCount(0)
  // The same code again: that it is refused as already used proves that the first scan counted,
  // although its answer was lost.
  await scan(app, number)
  await expect(app.toast).toContainText('订单已核销')

  await app.open('/community/supplier/index')
  await button(app, '查看统计').click()
  await expect(app.screen.locator('.tile', { hasText: '已完成' })).toContainText('8单')
  await app.screen.getByRole('tab', { name: '上月' }).click()
  await expect(app.screen.locator('.tile', { hasText: '备货中' })).toBeVisible()
})

test('an order whose cancelling is not answered is asked for again: there is nothing left to cancel', async ({ app }) => {
  await app.open('/community/order/index')
  const order = app.screen.locator('.order', { hasText: '备货中' })
  // The locator above goes by the state '备货中', which the cancelling changes. Afterwards the order
  // can be found only by something that stays, its number.
  const number = await order.getByText(/^TB\d+$/).innerText()
  await order.getByText('前可取消').click()
  await app.fail({ mode: 'lose', only: ['postTbb_userRefundOrder'], times: 1 })
  await button(app, '确定取消').click()
  await expect(button(app, '确定取消')).toBeHidden()
  await expect(app.screen.locator('.order', { hasText: number })).toContainText('已取消')
})

test('who was refused as a pick-up point applies again with what he had sent', async ({ app, page }) => {
  await app.demo({ newcomer: 1, others: 'refuse' })
  await app.open('/community/pickup/order')
  await agree(page, '确定')
  await app.open('/community/pickup/index')
  await button(app, '申请入驻').click()
  await button(app, '立即成为门店老板').click()
  // The form is first sent empty and has to ask for the name before anything is handed in.
  await expect(app.toast).toContainText('请填写姓名')
  for (const [hint, text] of [['请输入姓名', '林小满'], ['请输入身份证号码', '330108199501010022'], ['请输入手机号码', '13800000000'], ['自提点名称', '小满驿站']]) {
    await app.screen.locator('.row', { hasText: hint }).locator('input').fill(text)
  }
  await app.screen.getByText('请选择自提点地址').click()
  await page.getByRole('dialog', { name: '在地图上选择位置' }).getByRole('button').first().click()
  const chooser = page.waitForEvent('filechooser')
  await button(app, '自提点照片').click()
  await (await chooser).setFiles('src/static/order/fahuotixing.png')
  // The picture has to stand in its slot before the form is sent, or the application could leave
  // without it.
  await expect(app.screen.locator('.slot uni-image')).toBeVisible()
  await button(app, '立即成为门店老板').click()
  await expect(app.screen).toContainText('备注:照片不清晰，请重新上传')
  // Switched only once the refusal has been seen. No field is filled in again after this, so the
  // second application can succeed only with what was kept from the first.
  await app.demo({ others: 'agree' })
  await button(app, '重新申请').click()
  await button(app, '立即成为门店老板').click()
  await button(app, '查看自提点订单').click()
  await app.isAt('/community/pickup/order')
})

test('a supplier applies with his papers and pays the bond', async ({ app, page }) => {
  await app.demo({ newcomer: 1, others: 'agree' })
  // Some servers answer with an empty record where there is none.
  const json = { code: 200, msg: '', data: { verify_status: null, supply_name: null } }
  // Set before the page is opened, and for one request only: the first look finds the empty
  // record, while later ones, after the application, get the server's own answer.
  await page.route('**/team-buy-apply/apply-detail', route => route.fulfill({ json }), { times: 1 })
  await app.open('/community/supplier/index')
  await button(app, '申请入驻').click()
  await app.screen.getByText('请选择经营类型').click()
  await app.screen.getByRole('checkbox', { name: '水果' }).click()
  await button(app, '关闭').last().click()
  // The keys are the labels of the rows, by which the loop below finds the input for each text.
  const fields = { 法人手机号: '13800000000', 开户银行: '农业银行', 开户姓名: '林小满', 银行卡号: '6228480000000000001', 开户支行: '滨江支行' }
  for (const [label, text] of Object.entries(fields)) await app.screen.locator('.row', { hasText: label }).locator('input').fill(text)
  for (const name of ['请确保证件边框完整、图像清晰', '请确保身份证件边框完整、图像清晰', '身份证反面']) {
    const chooser = page.waitForEvent('filechooser')
    await button(app, name).click()
    await (await chooser).setFiles('src/static/order/fahuotixing.png')
    // The picture appears beside the button, under the same parent. Waiting for it ends one upload
    // before the next chooser is opened.
    await expect(button(app, name).locator('..').locator('uni-image')).toBeVisible()
  }
  // Read from the papers.
  for (const label of ['公司名称', '公司地址', '法人姓名']) await expect(app.screen.locator('.row', { hasText: label }).locator('input')).not.toHaveValue('')
  await button(app, '提交入驻').dblclick()

  await app.isAt('/community/supplier/index')
  await app.open('/community/supplier/index')
  await expect(app.screen).toContainText(/缴纳500(\.00)?元保证金/)
  await button(app, '立即缴纳').click()
  await payByBalance(app)
  await button(app, '返回/关闭').click()
  await expect(app.screen).toContainText('审核通过')
})

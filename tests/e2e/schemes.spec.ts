/*
 * Covers the asset pages under /sansan: exchanging points, selling shares, transferring to
 * contribution value, and applying for welfare. The tests change a figure by a known amount and
 * then compare the pages that show it. Forms are first filled in wrongly to see each refusal, then
 * corrected and sent. Lost or cut answers and double clicks check that an action counts once.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

const button = (app: App, name: string) => app.screen.getByRole('button', { name, exact: true })

test('V points become balance by the right trading password; figures and records tell the same', async ({ app, page }) => {
  await app.open('/sansan/user/index')
  await expect(app.screen).toContainText('790')
  await button(app, 'V积分兑换').click()
  await app.isAt('/sansan/exchange/exchange')
  await expect(app.screen).toContainText('10V积分:1余额')

  const amount = app.screen.locator('input')
  const ask = () => button(app, '立即兑换').click()
  const sheet = app.screen.getByRole('dialog', { name: '请输入支付密码' })
  // One more than the 790 available, so it is the smallest whole amount that must be refused.
  await amount.fill('791')
  await ask()
  await expect(app.toast).toContainText('超出V积分总数')
  await amount.fill('90')
  // Ten points make one unit of balance, so 90 give 9, and 790 less 90 leaves the 700 expected
  // further down.
  await expect(app.screen.locator('.gain')).toContainText('9余额')
  await ask()
  await expect(sheet).toBeVisible()
  await app.typePassword('654321')
  // A wrong password must not end the exchange: the sheet comes back and the right one still
  // completes it.
  await page.getByText('重试', { exact: true }).click()
  await expect(sheet).toBeVisible()
  await app.typePassword('123456')
  await expect(app.screen).toContainText('700')

  await app.goBack()
  await app.isAt('/sansan/user/index')
  await expect(app.screen.locator('.figure')).toContainText('700')
  await expect(app.screen.locator('.row', { hasText: '转出到余额' }).first()).toContainText('-90')
  await app.open('/pages/fund/balance')
  await expect(app.screen).toContainText('1295.50')
})

test('shares are sold once, though the answer is lost', async ({ app }) => {
  await app.open('/sansan/increment/index')
  await expect(app.screen).toContainText('12.86')
  await button(app, '股券转出').click()
  await app.isAt('/sansan/increment/transfer')
  await expect(app.screen).toContainText('420')
  await app.screen.locator('input').fill('100')
  // 100 shares at 12.86 each.
  await expect(app.screen).toContainText('1286.00')
  await app.fail({ mode: 'lose', only: ['postSanIn_sellIncrementGold'], times: 1 })
  // Two clicks and a lost answer could each cause a second sale. 420 less 100 is 320; selling
  // twice would leave 220.
  await button(app, '立即转出').dblclick()
  await expect(app.screen.locator('.figure')).toContainText('320')
  await app.screen.getByText('股券明细').click()
  // The s flag lets the dot cross line breaks, as the amount and the remaining shares may stand on
  // separate lines of the row.
  await expect(app.screen.locator('.row', { hasText: '卖出' }).first()).toContainText(/-100.*变化后股券:320/s)
})

test('points become contribution value, and its home knows', async ({ app }) => {
  await app.open('/sansan/contribute/index')
  await expect(app.screen.locator('.figure')).toContainText('638.5')
  await button(app, '转入贡献值').click()
  await app.isAt('/sansan/contribute/transfer')
  await expect(app.screen).toContainText('低于100不可转入')
  const amount = app.screen.locator('input')
  // Each row holds what is typed, the gain shown and the refusal. The gain is half the amount, so
  // 99 gives 49.50, and it is shown even for amounts that are then refused.
  for (const [typed, gain, problem] of [['00', '0.00', '请输入要转入的数量'], ['99', '49.50', '不得小于最低转入数量'], ['3261', '1630.50', '数量不足']]) {
    await amount.fill(typed)
    // The platform's fields tell what is typed ten times a second, and no user taps faster.
    await expect(app.screen.locator('.gain')).toContainText(gain)
    await button(app, '立即转入').click()
    await expect(app.toast).toContainText(problem)
  }
  await amount.fill('300')
  await expect(app.screen).toContainText('150.00')
  await button(app, '立即转入').click()
  await app.isAt('/sansan/contribute/index')
  // Half of 300 is added to the figure seen at the start: 638.5 and 150 make 788.5.
  await expect(app.screen.locator('.figure')).toContainText('788.5')
})

test('every home opens from the personal centre, and its figure is where its records end', async ({ app }) => {
  await app.open('/pages/mine/mine')
  await expect(app.screen).toContainText('常用服务')
  await app.screen.getByText('全部', { exact: true }).last().click()
  await app.isAt('/pages/custom/custom')
  // Each row names the entry to tap, the page it leads to, its figure and a text from its records.
  // The loop returns to the full list after each, as the next entry is tapped there.
  for (const [name, route, figure, last] of [
    ['贡献积分', '/sansan/shopCon/index', '285', '变化后:285'],
    ['链动321资产', '/sansan/usertwo/index', '148.5', ''],
    ['链动1+1资产', '/sansan/oneToone/index', '28600.00', '下单'],
    ['推荐收益', '/sansan/suggest/index', '153.6', '增值金收益'],
  ]) {
    await app.screen.getByText(name, { exact: true }).click()
    await app.isAt(route)
    await expect(app.screen).toContainText(figure)
    await expect(app.screen).toContainText(last)
    await app.goBack()
    await app.isAt('/pages/custom/custom')
  }
})

test('a member asks the welfare fund for help, once', async ({ app, page }) => {
  await app.demo({ others: 'agree' })
  await app.open('/sansan/orderDivide/index')
  const submit = button(app, '提交病例')
  const fields = app.screen.locator('input')
  // Fills the fields by position, so the texts must keep the form's order. The relative's number
  // and the amount 012 are both wrong, yet only the first problem is told; each correction below
  // brings out the next.
  for (const [at, text] of ['林小满', '13800000000', '林建国', '12900000000', '父女', '012'].entries()) await fields.nth(at).fill(text)
  await submit.click()
  await expect(app.toast).toContainText('请输入正确的亲属手机号')
  await fields.nth(3).fill('13900000021')
  await submit.click()
  await expect(app.toast).toContainText('请输入正确的申请金额（最多2位小数）')
  await fields.nth(5).fill('1200.5')
  await app.screen.locator('textarea').fill('住院手术')
  await submit.click()
  await expect(app.toast).toContainText('请至少上传一张病历单')

  const chooser = page.waitForEvent('filechooser')
  await button(app, '添加图片').click()
  await (await chooser).setFiles('src/static/tabs/home.png')
  await expect(app.toast).toContainText('成功上传1张图片')
  // A proxy gives up waiting before the operator has it.
  await app.fail({ mode: 'cut', ms: 3000, only: ['postOrder_dividend'], times: 1 })
  // The double click and the cut connection together must leave a single application in the
  // history.
  await submit.dblclick()
  await app.isAt('/sansan/orderDivide/commitHistory')
  await expect(app.screen.getByText('住院手术')).toHaveCount(1)
  await app.screen.getByRole('tab', { name: '已审批' }).click()
  // The application is found among the approved ones because the others were set to agree at the
  // start.
  await expect(app.screen).toContainText('1200.5')
})

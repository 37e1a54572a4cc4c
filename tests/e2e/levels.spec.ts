import type { App } from './support/app'
import { expect, test } from './support/app'

async function payByBalance({ screen }: App) {
  await screen.getByRole('radio', { name: '余额' }).click()
  await screen.getByRole('button', { name: '立即支付' }).click()
  for (const digit of '123456') await screen.getByRole('button', { name: digit, exact: true }).click()
}

test('a lesson that the level doesn\'t open leads to the next level, and is open once that is paid', async ({ app, page }) => {
  await app.open('/business/index/index')
  const lesson = app.screen.getByText('直播开场三分钟说什么')
  await lesson.click()
  await expect(app.screen.getByRole('dialog')).toContainText('限制等级:黑金会员')
  await app.screen.getByRole('button', { name: '去升级' }).click()

  await app.isAt('/member/index/index')
  await expect(app.screen).toContainText('金卡会员')
  await expect(app.screen).toContainText('(任意满足【条件升级】【付费升级】【礼包升级】)')
  const request = page.waitForRequest('**/user/interests/pay')
  await app.screen.getByRole('button', { name: '季卡' }).click()
  await payByBalance(app)
  // The price goes by its place.
  expect((await request).postDataJSON()).toMatchObject({ id: 1, level_id: 4, pay_type: 3, code: '', source: '' })

  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')
  await app.goBack()
  await app.isAt('/member/index/index')
  await expect(app.screen.locator('.user')).toContainText('黑金会员')
  await app.screen.getByText('付费订单').click()
  await expect(app.screen.locator('.card').first()).toContainText('58.00')

  await app.goBack()
  await app.isAt('/member/index/index')
  await app.goBack()
  await app.isAt('/business/index/index')
  await expect(app.screen.getByLabel('未解锁')).toHaveCount(1)
  await lesson.click()
  await app.isAt('/business/article/videoDetail')
})

test('a payment whose answer is lost makes the member, and takes the money once', async ({ app }) => {
  await app.open('/member/index/new')
  await app.fail({ mode: 'lose', only: ['postMe_Pay'], times: 1 })
  await app.screen.getByRole('button', { name: '年卡' }).first().click()
  await payByBalance(app)
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')
  await app.open('/member/index/record')
  await expect(app.screen.locator('.card', { hasText: '168.00' })).toHaveCount(1)
})

test('a level that has become dearer is paid once its new price was seen', async ({ app, page }) => {
  await app.open('/member/index/new')
  const year = app.screen.getByRole('button', { name: '年卡' }).first()
  await expect(year).toContainText('168')
  let sold = 0
  await page.route('**/get-new-list', async (route) => {
    const response = await route.fetch()
    // What else its record says may change at any time.
    const body = (await response.text()).replace('168', '198').replaceAll('"time":', `"sold":${++sold},"time":`)
    await route.fulfill({ response, body })
  })
  await year.click()
  await expect(app.toast).toContainText('价格有变化')
  await expect(year).toContainText('198')
  await year.click()
  await expect(app.screen.getByRole('dialog')).toContainText('198')
})

test('an approved agent finds his income by month, and draws it', async ({ app, page }) => {
  await app.open('/hetero/agent/index')
  await app.screen.getByText('立即申请').click()
  await app.isAt('/hetero/agent/apply')
  await app.screen.getByRole('checkbox').click()
  await app.screen.getByText('选择代理区域').click()
  await expect(app.toast).toContainText('请先选择代理级别')

  const choose = async (level: string, ...regions: string[]) => {
    await app.screen.getByText('选择代理级别').first().click()
    await app.screen.getByRole('radio', { name: level, exact: true }).click()
    await app.screen.getByText('选择代理区域').click()
    for (const region of regions) await app.screen.getByText(region, { exact: true }).click()
  }
  await choose('市代理', '浙江省', '宁波市')
  await expect(app.screen).toContainText('浙江省-宁波市')
  // Another level takes another region.
  await choose('省代理', '江苏省')
  await expect(app.screen).not.toContainText('宁波市')

  const fields = app.screen.getByRole('textbox')
  await fields.nth(0).fill('林小满')
  await app.screen.locator('input[type=number], input[type=tel]').fill('23800000000')
  await fields.last().fill('文一西路 1 号')
  const submit = app.screen.getByRole('button', { name: '提交审核' })
  await submit.click()
  await expect(app.toast).toContainText('请输入正确的手机号')
  await app.screen.locator('input[type=number], input[type=tel]').fill('13800000000')
  for (const name of ['营业执照', '身份证国徽面', '身份证人像面']) {
    const chooser = page.waitForEvent('filechooser')
    await app.screen.getByRole('button', { name: `上传${name}` }).click()
    const sent = page.waitForResponse('**/user/site/file*')
    await (await chooser).setFiles({ name: 'paper.png', mimeType: 'image/png', buffer: Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==', 'base64') })
    await sent
    await expect(app.toast).toBeHidden()
  }
  // It stands, though its answer is lost.
  await app.fail({ mode: 'lose', only: ['postHe_agentApply'], times: 1 })
  await submit.click()

  await app.isAt('/hetero/agent/index')
  await expect(app.screen).toContainText('申请已提交')
  await app.demo({ others: 'agree' })
  await app.open('/hetero/agent/index')
  await app.isAt('/hetero/agent/mine')
  await expect(app.screen).toContainText('省级代理')
  await app.screen.getByText('全部', { exact: true }).click()
  await app.screen.getByRole('button', { name: '上一年' }).click()
  await app.screen.getByRole('button', { name: '11月' }).click()
  const times = app.screen.locator('.row .quiet')
  await expect(times.first()).toContainText('-11-')
  for (const time of await times.allTextContents()) expect(time).toContain('-11-')

  await app.open('/hetero/report/report')
  await expect(app.screen).toContainText('356.60')
  await app.screen.getByRole('button', { name: '去提现' }).click()
  await app.isAt('/pages/withdrawal/withdrawal')
  await expect(app.screen).toContainText('356.60')
})

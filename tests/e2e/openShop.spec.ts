/*
 * Fills in the long applications a shop has to make, for a local shop, for one in the mall and for
 * its payment account, and ends with a buyer's visit to a mall shop. The helpers find a field by
 * the label of its row and upload one picture after the other, as a step can be left only when its
 * pictures and fields are accepted. What the operator decides is set through the demo before the
 * step that depends on it. Lost answers are placed on the requests that must not be made twice.
 */
import { endpoints } from '@/common/endpoints'
import type { App } from './support/app'
import { expect, test } from './support/app'

const button = ({ screen }: App, name: string) => screen.getByRole('button', { name, exact: true })
/**
 * Matches any row that contains the label as part of its text. Filling and clicking need exactly
 * one match, so a label has to be long enough to be found in one row of the step.
 */
const row = ({ screen }: App, label: string) => screen.locator('.row', { hasText: label })

async function fill(app: App, fields: Record<string, string>) {
  for (const [label, text] of Object.entries(fields)) await row(app, label).locator('input, textarea').fill(text)
}

/**
 * Uploads the same picture under every name, strictly in turn. The wait for the file chooser
 * begins before the click, as the chooser opens at once.
 */
async function photograph(app: App, ...names: string[]) {
  for (const name of names) {
    const chooser = app.page.waitForEvent('filechooser')
    await button(app, name).click()
    await (await chooser).setFiles('src/static/order/fahuotixing.png')
    // The uploaded picture shows up beside the button, within the same parent element; only then
    // is the upload through.
    await expect(button(app, name).locator('..').locator('uni-image')).toBeVisible()
    // A toast left over from the upload could otherwise be taken for the message a later step
    // expects.
    await expect(app.toast).toBeHidden()
  }
}

/**
 * Names go from the large to the small, such as 浙江省, 杭州市, 滨江区, since a level can be chosen only
 * after the one above it. How many are needed depends on the form: the bank's region ends with the
 * city.
 */
async function pickRegion({ screen }: App, ...names: string[]) {
  for (const name of names) await screen.getByRole('dialog').last().getByText(name, { exact: true }).click()
}

async function enterPassword({ screen }: App) {
  for (const digit of '123456') await screen.getByRole('button', { name: digit, exact: true }).click()
}

test('a local shop is applied for in six steps, refused, mended and opened', { tag: '@phone' }, async ({ app, page }) => {
  // Gives the test three times the usual time, for its six steps with many uploads.
  test.slow()
  await app.demo({ others: 'wait' })
  await app.open('/o2o/merchant/merchant')
  await button(app, '我要入驻').click()
  await expect(app.toast).toContainText('请先同意O2O入驻协议')
  await app.screen.getByRole('checkbox').click()
  await button(app, '我要入驻').click()

  await button(app, '下一步').click()
  await expect(app.toast).toContainText('请选择店铺类型')
  await app.screen.getByText('请选择店铺所属分类').click()
  await app.screen.getByRole('radio', { name: '美食' }).click()
  await app.screen.getByText('请选择店铺所属子分类').click()
  await app.screen.getByRole('radio', { name: '面馆小吃' }).click()
  await button(app, '下一步').click()

  // The account name has a hyphen on purpose. The form first complains about the missing industry,
  // and only when that is chosen about the name; xiao_man with an underscore passes.
  await fill(app, { 店铺名称: '小满面馆', 负责人手机号: '13800000000', 负责人邮箱: 'xm@velmora.example', 支付管理员账号: 'xiao-man' })
  await button(app, '下一步').click()
  // The industry stands above, and is asked for after the address.
  await expect(app.toast).toContainText('请选择所属行业')
  await app.screen.getByText('请选择所属行业').click()
  await app.screen.getByRole('radio', { name: '干洗店-7216' }).click()
  await button(app, '下一步').click()
  await expect(app.toast).toContainText('支付管理员账号格式不正确')
  await fill(app, { 支付管理员账号: 'xiao_man' })
  await photograph(app, '请上传店铺门头照', '请上传店铺内景照', '请上传店铺前台照')
  await button(app, '下一步').click()

  await app.screen.getByText('请选择店铺所在地区').click()
  // Picking a place on the map fills in province and city, so the region needn't be chosen by
  // hand.
  await page.getByRole('dialog', { name: '在地图上选择位置' }).getByRole('button').first().click()
  await expect(row(app, '店铺所在地区')).toContainText('浙江省-杭州市')
  for (const time of ['开始时间', '结束时间']) {
    await app.screen.getByText(time, { exact: true }).click()
    // Both time pickers have a button of this name, so the one on show is picked out.
    await page.getByText('完成', { exact: true }).locator('visible=true').click()
  }
  await fill(app, { 让利比例: '5' })
  // A business contact may be left out, but once added it has to be filled in completely. Deleting
  // the empty one lets the step pass again.
  await button(app, '添加商务').click()
  await button(app, '保存,下一步').click()
  await expect(app.toast).toContainText('请将商务信息填写完整')
  await button(app, '删除商务').click()
  await button(app, '保存,下一步').click()

  await photograph(app, '请上传营业执照')
  // The name was never typed: it comes from the uploaded licence, and has to be there before the
  // step goes on.
  await expect(row(app, '企业名称').locator('input')).toHaveValue('杭州老方餐饮有限公司')
  await row(app, '执照有效期').getByText('长期有效').click()
  await app.screen.getByText('请选择注册地区').click()
  await pickRegion(app, '浙江省', '杭州市', '滨江区')
  await button(app, '下一步').click()

  await photograph(app, '请上传法人人像面', '请上传法人国徽面')
  await fill(app, { 法人手机号: '13800000000' })
  await button(app, '保存,下一步').click()

  await app.screen.getByRole('radio', { name: '对私法人' }).click()
  await photograph(app, '请上传银行卡正面照')
  await fill(app, { 开户姓名: '方建国', 预留手机号: '13800000000', 开户支行: '滨江支行' })
  await app.screen.getByText('请选择开户地区').click()
  await pickRegion(app, '浙江省', '杭州市')
  // The operator gets it, but his answer is lost.
  await app.fail({ mode: 'lose', only: ['postOt_applyMallTwo'], times: 1 })
  await button(app, '确认提交').click()

  await app.isAt('/o2o/merchant/merchant')
  await expect(app.screen).toContainText('审核中')
  await app.demo({ others: 'refuse' })
  await app.open('/o2o/merchant/merchant')
  await expect(app.screen).toContainText('营业执照照片不清晰')
  await button(app, '重新申请').click()
  await app.screen.getByRole('checkbox').click()
  await button(app, '我要入驻').click()
  // Nothing is typed again after the refusal. That these steps pass with a single press each shows
  // that the earlier entries were kept; only the licence, which was refused, is replaced.
  for (const step of ['下一步', '下一步', '保存,下一步']) await button(app, step).click()
  await photograph(app, '请上传营业执照')
  await button(app, '下一步').click()
  await button(app, '保存,下一步').click()
  // Must be set before the application is handed in, so that this one is agreed to rather than
  // refused like the last.
  await app.demo({ others: 'agree' })
  await button(app, '确认提交').click()

  await app.isAt('/o2o/merchant/merchant')
  await expect(app.screen).toContainText('小满面馆')
  await button(app, '店铺主页').click()
  await app.isAt('/o2o/merchant/index')
})

test('who has never applied can apply, also where the server has no record of him', async ({ app, page }) => {
  const doors = [
    ['getOt_getType', '/o2o/merchant/merchant', '我要入驻'],
    ['postOt_AdminIndex', '/o2o/merchant/index', '我要入驻'],
    ['getMer_getType', '/merchant/merchant/merchant', '个人开店'],
  ] as const
  for (const [state, route, way] of doors) {
    // A success without data is how the server says it knows nothing of him. The page must offer
    // the way in instead of failing on the null.
    await page.route(url => url.pathname === endpoints[state], request => request.fulfill({ json: { code: 200, msg: '', data: null } }))
    await app.open(route)
    await expect(button(app, way)).toBeVisible()
  }
})

test('a person opens a shop in the mall and pays its bond once', async ({ app }) => {
  await app.demo({ others: 'agree' })
  await app.open('/merchant/merchant/merchant')
  await app.screen.getByRole('checkbox').click()
  await button(app, '个人开店').click()
  // 见花美妆 is the name of a shop that exists already, the one the buyer visits below, so the first
  // attempt has to be refused and the form stay open for another name.
  await fill(app, { 店铺名称: '见花美妆', 联系人手机号: '13800000000' })
  await app.screen.locator('.email input').fill('xiaoman')
  await photograph(app, '身份证人像面照片', '身份证国徽面照片')
  await button(app, '确定').click()
  await expect(app.toast).toContainText('店铺名称已被使用')
  await fill(app, { 店铺名称: '小满的花' })
  await button(app, '确定').dblclick()

  await app.isAt('/merchant/merchant/merchant')
  await expect(app.screen).toContainText('500元')
  await button(app, '立即缴纳').click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await button(app, '立即支付').click()
  // Set just before the password is typed, as the payment follows it. The bond must count as paid
  // although the page never heard so from that request.
  await app.fail({ mode: 'lose', only: ['postMer_payBondMoney'], times: 1 })
  await enterPassword(app)
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')
  await button(app, '返回/关闭').click()
  await expect(app.screen).toContainText('审核已通过')
  await button(app, '店铺主页').click()
  await app.isAt('/merchant/merchant/index')
  await expect(app.screen).toContainText('小满的花')
})

test('a mall shop hands in its payment account, and is not asked twice when the answer is lost', async ({ app }) => {
  await app.demo({ others: 'wait' })
  await app.open('/merchant/merchant/network')
  await photograph(app, '上传身份证人像面', '上传身份证国徽面')
  // Read from the pictures of the card. The step would not be left with good data if the next
  // press came before the number.
  await expect(row(app, '身份证号').locator('input')).not.toHaveValue('')
  await row(app, '身份证有效期').getByText('长期有效').click()
  await button(app, '保存,下一步').click()

  await fill(app, { 商户类型: '美妆', 商户经营名称: '杭州见花', 详细地址: '江南大道 1 号', 联系人姓名: '林小满', 手机号码: '13800000000' })
  await app.screen.getByText('请选择商户所在地区').click()
  await pickRegion(app, '浙江省', '杭州市', '滨江区')
  await button(app, '保存,下一步').click()

  await photograph(app, '上传银行正面照')
  await fill(app, { 开户名: '林小满', 开户城市: '杭州', 开户支行: '滨江支行' })
  await button(app, '保存,下一步').click()

  await photograph(app, '上传门头照', '上传内设照', '上传收银台照')
  await fill(app, { 门店名称: '见花', 详细地址: '江南大道 1 号', 门店联系人: '林小满', 联系手机号: '13800000000' })
  await app.screen.getByText('请选择门店地址').click()
  await pickRegion(app, '浙江省', '杭州市', '滨江区')
  // The account is handed in, but the page doesn't learn of it. It has to show the review as under
  // way and not ask for the form a second time.
  await app.fail({ mode: 'lose', only: ['postMer_incomingSubmit'], times: 1 })
  await button(app, '确认提交').click()
  await expect(app.screen).toContainText('审核中')
  await expect(button(app, '查看,下一步')).toBeVisible()
})

test('a buyer looks around in a shop of the mall', async ({ app }) => {
  await app.open('/merchant/shop/index?spid=14')
  await expect(app.screen).toContainText('见花美妆')
  await button(app, '关注').click()
  await expect(button(app, '已关注')).toBeVisible()
  await app.screen.getByRole('tab', { name: '品牌故事' }).click()
  await expect(app.screen).toContainText('开店第五年')

  await app.screen.getByRole('tab', { name: '商品' }).click()
  await button(app, '价格').click()
  // One press on the price changes the order, and the first title on show tells whether the list
  // followed.
  await expect(app.screen.locator('.goods .title:visible').first()).toContainText('手工精油皂')
  await app.screen.getByRole('tab', { name: '分类' }).click()
  await app.screen.getByRole('link', { name: '新品' }).click()
  await app.isAt('/merchant/goodslist/index')
  await expect(app.screen.getByRole('link').filter({ hasText: '销量' })).toHaveCount(3)
  await app.screen.getByRole('link', { name: '搜索' }).click()
  await app.screen.locator('input').fill('口红')
  await button(app, '搜索').click()
  await app.screen.getByText('丝绒哑光口红').click()
  await app.isAt('/pages/goods/goodsDetail')
})

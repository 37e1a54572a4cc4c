/*
 * Drives paid tasks through the running app as a user would: open a route, act on visible labels,
 * then check the toast, the page or the list. `app.demo` sets how the other people in the demo
 * behave, so a test can hold a review open and later let it pass. `app.fail` spoils the answer of
 * a named endpoint and has to be set before the tap that calls it. Sign-ups and submissions are
 * judged by what the app shows afterwards, so a lost answer must lead to the same screen as a
 * received one.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

/**
 * The page takes its parameters as one JSON string, so it is encoded as a whole: 810 gives
 * `{"template_id":810}`, sent as `%7B%22template_id%22%3A810%7D`.
 */
const openTemplate = (app: App, id: number) => app.open(`/pages/custom/custom?params=${encodeURIComponent(JSON.stringify({ template_id: id }))}`)
/**
 * Without `exact` a name also matches as a part of longer ones, so a digit key such as `1` could
 * find several buttons and the click would fail.
 */
const button = (app: App, name: string) => app.screen.getByRole('button', { name, exact: true })

/**
 * Here the name is not exact, so a string matches any button that contains it.
 */
async function pick(app: App, name: string | RegExp, files: string[]) {
  // The wait starts before the click and is awaited after it. Awaiting it here would hang, as
  // nothing has opened the chooser yet; starting it after the click could miss the event.
  const chooser = app.page.waitForEvent('filechooser')
  await app.screen.getByRole('button', { name }).click()
  // Relative paths are resolved from the directory the tests are started in. Several files at once
  // need an input that accepts more than one.
  await (await chooser).setFiles(files)
}

const commission = async (app: App) => {
  await app.open('/pages/fund/commission')
  // Takes the first text that is nothing but a number, such as `12` or `12.50`; an amount with a
  // currency or plus sign in the same text doesn't match.
  const text = await app.screen.getByText(/^\d+(\.\d+)?$/).first().textContent()
  return Number(text)
}

test('a bounty: found in the list, proved with three pictures, reviewed and paid', async ({ app }) => {
  // Read before anything is earned, because the test ends by comparing the difference and not a
  // fixed balance.
  const before = await commission(app)
  // With `wait` the proof stays at 待审核 long enough to be checked; switching to `agree` further
  // down lets it pass.
  await app.demo({ others: 'wait' })
  await openTemplate(app, 810)
  await app.screen.getByText('拾光烘焙到店试吃 提交三图点评').click()
  await app.isAt('/task/broker/detail')

  // A newcomer is shown around, once.
  for (const name of ['下一步', '下一步', '下一步', '完成']) await button(app, name).click()
  // Sent empty on purpose: the form has to name the missing field and stay open to be filled.
  await button(app, '提交审核').click()
  await expect(app.toast).toContainText('请填写姓名')
  // The name belongs in the second input and the phone number in the first.
  await app.screen.locator('input').nth(1).fill('林小满')
  await app.screen.locator('input').first().fill('13800000000')
  await app.screen.locator('textarea').first().fill('可颂很酥')
  await pick(app, '选择图片', ['src/static/desk/at-shop.png', 'src/static/desk/at-home.png', 'src/static/desk/at-courier.png'])
  // Every picked picture has its own delete button, so three buttons mean that all three files
  // were taken.
  await expect(button(app, '删除图片')).toHaveCount(3)

  // Done by the operator, but his answer is lost: it is looked for, and no second proof is made.
  await app.fail({ mode: 'lose', only: ['postTa_sqTaskSubmitTask'], times: 1 })
  // Two quick clicks on top of the lost answer give two chances for a duplicate; the single row
  // expected in the list below rules out both.
  await button(app, '提交审核').dblclick()
  await expect(app.toast).toContainText('操作成功')

  await app.open('/task/broker/order')
  // A locator is looked up anew at each use, so `row` still works after the list is reopened and
  // another tab is chosen.
  const row = app.screen.locator('.record').filter({ hasText: '拾光烘焙' })
  await expect(row).toHaveCount(1)
  await expect(row).toContainText('待审核')
  await row.getByText('拾光烘焙').click()
  await app.isAt('/task/broker/orderDetail')
  await expect(app.screen.locator('.pictures uni-image')).toHaveCount(3)

  await app.demo({ others: 'agree' })
  await app.open('/task/broker/order')
  await app.screen.getByRole('tab', { name: '审核通过' }).click()
  await expect(row).toContainText('审核通过')
  // The bounty adds 25, so 100 before becomes 125. `toBeCloseTo` allows for rounding in the
  // floating-point sum.
  expect(await commission(app)).toBeCloseTo(before + 25)
})

test('a task in steps is published and paid, another one taken', async ({ app }) => {
  await app.demo({ others: 'wait' })
  await app.open('/task/earnMine/release')
  await button(app, '缴费/发布').click()
  await expect(app.toast).toContainText('请选择任务类型')
  await app.screen.getByText('请选择任务类型').click()
  await app.screen.getByRole('radio', { name: '简单注册' }).click()
  await pick(app, '上传任务图标', ['src/static/desk/at-shop.png'])
  // Looked up by position: 0 is the title, 1 and 2 are the two numbers behind the deposit, 1.5 × 3
  // = 4.50. Another input placed before them would shift the indexes.
  const fields = app.screen.locator('input')
  await fields.nth(0).fill('注册读书会')
  await app.screen.locator('textarea').first().fill('注册并加入一个读书小组')
  await fields.nth(1).fill('1.5')
  await fields.nth(2).fill('3')
  await expect(app.screen).toContainText('预存金合计:¥4.50')
  await button(app, '添加步骤').click()
  // Textarea 0 is the description; 1 and 2 belong to the steps. With 1 alone filled, publishing
  // must be refused, and it goes through once 2 is filled as well.
  await app.screen.locator('textarea').nth(1).fill('扫码注册')
  await button(app, '缴费/发布').click()
  await expect(app.toast).toContainText('步骤配置不完善')
  await app.screen.locator('textarea').nth(2).fill('截图上传')
  await button(app, '缴费/发布').click()
  await app.isAt('/task/unionTask/confirmOrder')
  await expect(app.screen).toContainText('4.5')
  await button(app, '立即支付').click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  // The button under the payment sheet can carry the same name, so the later one in the document
  // is taken.
  await button(app, '立即支付').last().click()
  for (const digit of '123456') await button(app, digit).click()
  await app.isAt('/hetero/result/index')
  await app.open('/task/unionMine/release')
  // Title and state may stand in either order, and the `s` flag lets `.*` run across line breaks.
  await expect(app.screen.locator('.ticket').first()).toContainText(/注册读书会.*待接单|待接单.*注册读书会/s)

  // The publisher's own lists: a proof is accepted, and what nobody has begun is taken down.
  await app.open('/task/earnMine/list')
  // Defined here but used after the review, when the list has been opened again and the locator
  // finds the row afresh.
  const published = app.screen.locator('.record').filter({ hasText: '注册读书会' })
  await app.screen.locator('.record').filter({ hasText: '关注书店' }).getByText('任务审核').click()
  // The same filter as on the line before, now applied to the page with the submitted proofs.
  const submitted = app.screen.locator('.record').filter({ hasText: '关注书店' })
  // `exact` keeps 通过 from also matching longer labels such as 审核通过.
  await submitted.getByText('通过', { exact: true }).click()
  await button(app, '审核通过').click()
  await app.page.locator('uni-modal').getByText('确定', { exact: true }).click()
  await expect(submitted).toContainText('完成')
  await app.open('/task/earnMine/list')
  await published.getByText('下架').click()
  await app.page.locator('uni-modal').getByText('确认', { exact: true }).click()
  await expect(published).toContainText('取消/关闭')

  await app.open('/task/alliance/index')
  await app.screen.getByText('排行榜', { exact: true }).click()
  await expect(app.screen.locator('.card').first()).toContainText('邻里拼车')
  await app.screen.getByText('听风电台').click()
  await app.isAt('/task/earn/detail')
  await button(app, '立即接单').click()
  await button(app, '去做任务').click()
  await app.open('/task/earnMine/work')
  await expect(app.screen.getByText('听风电台')).toBeVisible()
})

test('a place for a free meal is taken and given back', async ({ app, context }) => {
  // Permission and position have to be in place before the page asks where the user is; otherwise
  // the browser would refuse.
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude: 30.208, longitude: 120.212 })
  await openTemplate(app, 810)
  await app.screen.getByText('老方记手工面馆').click()
  await app.isAt('/task/wikeyun/detail')
  for (const name of ['下一步', '下一步', '知道了']) await button(app, name).click()

  // The second offer has no place left.
  await app.screen.getByRole('radio').nth(1).click()
  // The button follows the chosen offer: full for the second, open again as soon as the first is
  // chosen.
  await expect(button(app, '名额已满')).toBeVisible()
  await app.screen.getByRole('radio').first().click()
  await button(app, '立即报名').click()
  // Emptied first because the sheet can come with a number already in it; the next test confirms
  // without typing one.
  await app.screen.locator('input').fill('')
  await button(app, '确认报名').click()
  await expect(app.toast).toContainText('请输入报名手机号')
  await app.screen.locator('input').fill('13800000000')
  // The sign-up is made but its answer is lost. The page has to find this out by itself, show the
  // sign-up and close the sheet.
  await app.fail({ mode: 'lose', only: ['postDi_mtApply'], times: 1 })
  await button(app, '确认报名').click()
  await expect(app.screen.getByText('报名信息')).toBeVisible()
  await expect(app.screen.getByRole('dialog')).toHaveCount(0)

  await button(app, '取消报名').click()
  await app.page.locator('uni-modal').getByText('确定', { exact: true }).click()
  // The offer being open again shows that the place was really given back.
  await expect(button(app, '立即报名')).toBeVisible()
})

test('who has signed up for a restaurant\'s second free meal finds that on its page, and can have the first one, too', async ({ app, context }) => {
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude: 30.208, longitude: 120.212 })
  // Used twice: the second opening makes the page learn anew what the user has signed up for.
  const openRestaurant = async () => {
    await openTemplate(app, 810)
    await app.screen.getByRole('tab', { name: '饿了么', exact: true }).click()
    await app.screen.getByText('小满炸鸡 江南大道店', { exact: true }).click()
    await app.isAt('/task/wikeyun/detail')
  }
  await openRestaurant()
  // The guide is clicked through on the first visit alone; the second opening goes straight to the
  // buttons.
  for (const name of ['下一步', '下一步', '知道了']) await button(app, name).click()
  await app.screen.getByRole('radio').nth(1).click()
  await button(app, '立即报名').click()
  await button(app, '确认报名').click()
  await expect(app.screen.getByText('报名信息')).toBeVisible()
  // As long as nobody has told what is his, the tap that would sign him up finds out first.
  await app.fail({ mode: 'drop', only: ['getDi_isApply'], times: 2 })
  await openRestaurant()
  // With the status requests dropped the page still offers 立即报名. The tap must end at the existing
  // sign-up, with the second offer checked and no sheet open, instead of making another.
  await button(app, '立即报名').click()
  await expect(button(app, '取消报名')).toBeVisible()
  await expect(app.screen.getByRole('dialog')).toHaveCount(0)
  await expect(app.screen.getByRole('radio').nth(1)).toBeChecked()
  await expect(app.screen.getByText('报名信息')).toBeVisible()

  // The first one is still to be had.
  await app.screen.getByRole('radio').first().click()
  await button(app, '立即报名').click()
  await button(app, '确认报名').click()
  await expect(app.screen.getByText('报名信息')).toBeVisible()
  // Going back to the second offer shows that signing up for the first has not replaced it.
  await app.screen.getByRole('radio').nth(1).click()
  await expect(button(app, '取消报名')).toBeVisible()
})

test('likes: an account is bound, a task taken, kept for a reload, and handed in', async ({ app }) => {
  await app.open('/task/tiktok/index')
  await button(app, '查看技巧').click()
  await button(app, '知道了').click()
  await app.screen.locator('textarea').fill('https://v.example.com/user/xiaoman')
  await button(app, '查询抖音账号').click()
  await button(app, '绑定抖音账号').click()
  await expect(app.screen.getByText('切换抖音号')).toBeVisible()

  await button(app, '获取任务').click()
  await expect(app.toast).toContainText('请选择任务类型')
  await app.screen.getByText('请选择', { exact: true }).click()
  await app.screen.getByRole('radio', { name: '关注' }).click()
  await button(app, '获取任务').click()
  // The countdown tells that a task has been handed out; the restart then has to bring that task
  // back from what was kept.
  await expect(button(app, '5秒后可获取任务')).toBeVisible()
  await app.restart()
  await expect(app.screen.getByText('任务ID')).toBeVisible()

  // Refused: nothing is told as handed in.
  await app.fail({ mode: 'refuse', only: ['postTa_tiSubmit'], times: 1, msg: '还没有关注' })
  // After the refusal the button must still read 提交订单, or the double click that follows would find
  // nothing to press.
  await button(app, '提交订单').click()
  await expect(app.toast).toContainText('还没有关注')
  await button(app, '提交订单').dblclick()
  await expect(button(app, '订单已提交')).toBeVisible()

  // The account that has the task goes.
  await app.screen.getByText('切换抖音号').click()
  await app.isAt('/task/tiktok/list')
  await button(app, '解绑').click()
  await app.page.locator('uni-modal').getByText('确定解绑', { exact: true }).click()
  await expect(app.screen.getByText('这里还没有内容')).toBeVisible()
  await app.screen.getByRole('button', { name: '返回' }).click()
  // With the account gone the page starts over at the account search, although a task had been
  // taken with it.
  await expect(button(app, '查询抖音账号')).toBeVisible()
})

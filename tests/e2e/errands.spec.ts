/*
 * Drives the errands part of the app in a browser, from both sides: someone who publishes and
 * pays, and a worker who takes an errand, hands in proof and is paid. app.demo decides how the
 * other party behaves, and app.fail makes named endpoints refuse, lose or cut their answers. Both
 * have to be set before the step they are meant to affect. publish fills the form and stops at the
 * page that pays, so its callers choose whether to use points and payFromBalance. Money is checked
 * by reading the balance page before and after.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

const photo = { name: 'proof.png', mimeType: 'image/png', buffer: Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==', 'base64') }

/**
 * Expects the payment sheet to be open already. The page underneath can have its own 立即支付, so
 * last() takes the later one in the document. The digits are matched exactly because a plain name
 * match is by substring.
 */
async function payFromBalance({ screen }: App) {
  await screen.getByRole('radio', { name: '余额' }).click()
  await screen.getByRole('button', { name: '立即支付' }).last().click()
  for (const digit of '123456') await screen.getByRole('button', { name: digit, exact: true }).click()
}

/**
 * Taps the form row that shows the given placeholder, then the first button in the map dialog. The
 * dialog is looked up on page, not within screen.
 */
async function pickPlace({ screen, page }: App, row: string) {
  await screen.getByText(row).click()
  await page.getByRole('dialog', { name: '在地图上选择位置' }).getByRole('button').first().click()
}

const sure = ({ page }: App) => page.getByText('确定', { exact: true }).last().click()
const sum = ({ screen }: App) => screen.locator('.foot-bar')
/**
 * Reads the first text that is nothing but an amount with two decimals, so "1286.50" becomes
 * 1286.5. It navigates to the balance page and stays there, so a caller has to open its next page
 * itself.
 */
const balance = async (app: App) => {
  await app.open('/pages/fund/balance')
  const figure = app.screen.getByText(/^\d+\.\d\d$/).first()
  await expect(figure).toBeVisible()
  return Number(await figure.textContent())
}

// Wherever the phone is, an errand is done by China's clocks.
test.use({ timezoneId: 'Europe/Berlin' })

/** Publishes "buy for me", up to the page that pays. */
async function publish(app: App) {
  const { screen } = app
  await app.open('/task/unionTask/unionType')
  await screen.getByText('帮我买').click()
  await app.isAt('/task/unionTask/buy')
  await pickPlace(app, '请选择发布位置')
  await screen.getByText('请选择关联小区').click()
  await screen.getByText('幸福里').click()
  await app.isAt('/task/unionTask/buy')
  // The inputs below are addressed by position: 0 is the shop, 1 the amount 20.5, 2 the field that
  // gets -5. A new input placed before one of them shifts these indexes.
  await screen.locator('textarea').fill('可颂两个')
  await screen.locator('input').nth(0).fill('麦田面包房')
  await pickPlace(app, '请选择店铺地址')
  await screen.getByText('请选择收件人信息').click()
  await screen.getByText('林小满').click()
  await app.isAt('/task/unionTask/buy')
  await expect(screen).toContainText('林小满-13800000000')

  await screen.getByText('请选择任务时间').click()
  await screen.getByRole('button', { name: '确定' }).click()
  // The anchored pattern accepts only a full date and time with zero seconds, so the placeholder
  // or a half-filled row can't match.
  const time = await screen.getByText(/^20\d\d-\d\d-\d\d \d\d:\d\d:00$/).textContent()
  // The label carries no zone, so +08:00 is added before parsing: 10:05 in the row is 02:05 UTC,
  // which at 01:00 UTC gives 65 minutes. Date.now() here is the test runner's clock, which a clock
  // installed in the page doesn't touch.
  const minutesAhead = (Date.parse(`${time}+08:00`) - Date.now()) / 60_000
  // It offers the first minute of those after an hour and five.
  expect(minutesAhead).toBeGreaterThan(63.2)
  expect(minutesAhead).toBeLessThan(65.5)
  await screen.locator('input').nth(1).fill('20.5')
  // The weight is chosen twice, so the row must still open by the same name after a first choice,
  // and the second choice is the one that stays.
  for (const weight of ['5公斤以内', '3公斤以内']) {
    await screen.getByRole('button', { name: '物品重量' }).click()
    await screen.getByRole('radio', { name: weight }).click()
  }
  // A negative amount is typed on purpose, and the total must still be ¥30.5. The cancellation
  // test later expects exactly this sum to leave the balance.
  await screen.locator('input').nth(2).fill('-5')
  await expect(sum(app)).toContainText('¥30.5')
  await screen.getByText('确认提交').click()
  await app.isAt('/task/unionTask/confirmOrder')
}

test('an errand is published, costs more on the way, is refused once, and done', async ({ app, page }) => {
  const { screen } = app
  // The phone's clock is slow.
  await page.clock.install({ time: Date.now() - 120_000 })
  // Set before publishing, since the steps below wait for a worker to take the errand and ask for
  // more without the test doing it.
  await app.demo({ others: 'agree' })
  await publish(app)
  await screen.getByText('积分抵扣').first().click()
  await screen.getByText('立即支付').click()
  // Points take 2 off: 30.5 becomes 28.5. Waiting for the figure makes sure the discount has
  // arrived before the payment is confirmed.
  await expect(screen.getByText('¥28.5').first()).toBeVisible()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')
  await screen.getByText('查看订单').click()
  await app.isAt('/task/unionMine/release')

  // A worker takes it and lays out more than he was given.
  await expect(async () => {
    // The other party acts in its own time, so the list is opened anew on each try. The short
    // inner timeout ends a try early; without it one stale page would use up the wait.
    await app.open('/task/unionMine/release')
    await expect(screen.locator('.ticket').first()).toContainText('待补差', { timeout: 2000 })
  }).toPass()
  // Exact, because the same ticket also shows 待补差, which contains this text.
  await screen.locator('.ticket').first().getByText('补差', { exact: true }).click()
  await expect(screen).toContainText('补差金额')
  await screen.getByText('立即补差').click()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')

  // Retries until the newest ticket offers 审核, with the click itself inside the loop, so leaving
  // the loop means that the click has happened. It serves twice: after the refusal the worker has
  // to hand in again before the button returns.
  const review = async () => {
    await expect(async () => {
      await app.open('/task/unionMine/release')
      await screen.locator('.ticket').first().getByText('审核', { exact: true }).click({ timeout: 2000 })
    }).toPass()
    await app.isAt('/task/unionMine/voucher')
  }
  await review()
  // Tried first without a reason: the app must answer with a toast and stay on the page, so that
  // the reason can be filled in and the same button pressed again.
  await screen.getByText('审核不通过').click()
  await expect(app.toast).toContainText('请输入不通过原因')
  await screen.locator('textarea').fill('少了一个')
  await screen.getByText('审核不通过').click()
  await sure(app)
  await app.isAt('/task/unionMine/release')
  await review()
  await screen.getByText('审核通过', { exact: true }).click()
  await sure(app)
  await app.isAt('/task/unionMine/release')
  await expect(screen.locator('.ticket').first()).toContainText('已完成')
})

test('an errand that nobody has taken is cancelled, and the money comes back', async ({ app }) => {
  // With others waiting, no worker takes the errand between payment and cancellation.
  await app.demo({ others: 'wait' })
  const before = await balance(app)
  await publish(app)
  await app.screen.getByText('立即支付').click()
  await payFromBalance(app)
  await app.isAt('/hetero/result/index')
  // No form is left that would publish it once more.
  await app.goBack()
  // Going back from the result lands on the choice of errand types, past both the payment page and
  // the form.
  await app.isAt('/task/unionTask/unionType')
  // The figures are floating-point yuan, so they are compared closely rather than for equality. No
  // points were used, hence the full 30.5.
  expect(await balance(app)).toBeCloseTo(before - 30.5)
  await app.open('/task/unionMine/release')
  await app.screen.getByText('取消任务').first().click()
  await sure(app)
  await expect(app.screen.locator('.ticket').first()).toContainText('失败/取消')
  expect(await balance(app)).toBeCloseTo(before)
})

test('a worker is approved, takes an errand, gets more for it, and is paid once his proof is good', async ({ app, page }) => {
  const { screen } = app
  await app.demo({ newcomer: 1, others: 'agree' })
  const before = await balance(app)
  await app.open('/task/unionTask/hall')
  // Nobody who hasn't taken it could fetch the parcel.
  await screen.locator('.ticket', { hasText: '取快递' }).first().click()
  // This has to come before the negative check, which would also pass on a page that has not
  // loaded yet.
  await expect(screen).toContainText('春波小区驿站')
  await expect(screen).not.toContainText(/3-2-1088|老方|13900000004|1102/)
  await app.goBack()
  await app.isAt('/task/unionTask/hall')
  // A newcomer's attempt to take an errand leads to the application form instead; the same tap
  // takes it once he is approved.
  await screen.locator('.ticket').first().getByText('抢单').click()
  await screen.getByText('申请成为临工').click()
  await app.isAt('/task/unionMine/temporary')

  // The wait for the file chooser starts before the click and is awaited only after it. Started
  // later, it could miss the event; awaited earlier, it would block the click.
  const upload = async (label: string) => {
    const chooser = page.waitForEvent('filechooser')
    await screen.getByRole('button', { name: label }).click()
    await (await chooser).setFiles(photo)
  }
  const field = (label: string) => screen.locator('.row', { hasText: label }).locator('input')
  await field('姓名').fill('林小满')
  await upload('人像面，自动识别资料')
  // What stands on the card fills the gaps, never what was typed.
  await expect(field('身份证号')).toHaveValue('330108197001010011')
  await expect(field('姓名')).toHaveValue('林小满')
  await upload('国徽面')
  await screen.getByText('确认提交').click()
  await expect(app.toast).toContainText('请填写手机号码')
  await field('手机号码').fill('13800000000')
  await screen.getByText('确认提交').click()
  await screen.getByRole('button', { name: '去抢单' }).click()
  await screen.locator('.ticket').first().getByText('抢单').click()
  await screen.getByText('去做任务').click()
  await app.isAt('/task/unionMine/work')
  // A locator is evaluated at each use, so this means whichever ticket is first at that moment,
  // also after leaving the page and returning.
  const mine = screen.locator('.ticket').first()
  await mine.getByText('申请补差').click()
  await screen.locator('input').fill('3.5')
  await screen.locator('textarea').fill('多买了一个')
  await screen.getByText('确认提交').click()
  await app.isAt('/task/unionMine/work')
  // The 3.5 asked for brings the ticket to 13.5, which the last check counts as the reward. The
  // button must be gone afterwards, so no second request can be made.
  await expect(mine).toContainText('¥13.5')
  await expect(mine.getByText('申请补差')).toHaveCount(0)

  const handIn = async () => {
    await mine.getByText('提交凭证').click()
    await app.isAt('/task/unionMine/voucher')
  }
  await handIn()
  await screen.locator('textarea').fill('放在门口了')
  await upload('上传凭证图片')
  await screen.locator('input').fill('13800000000')
  // Switched to waiting before the proof is sent, so that 待审核 can be observed before someone
  // decides. The refusal set next moves the ticket on to the platform's review.
  await app.demo({ others: 'wait' })
  await screen.getByText('确认提交').click()
  await app.isAt('/task/unionMine/work')
  await expect(mine).toContainText('待审核')
  await app.demo({ others: 'refuse' })
  await screen.getByRole('tab', { name: '平台审核中' }).click()
  await expect(screen.locator('.ticket', { hasText: '平台审核中' })).toBeVisible()

  await app.demo({ others: 'agree' })
  await app.open('/task/unionMine/work')
  await handIn()
  await expect(screen).toContainText('照片看不清')
  // Nothing is filled in again: the refused proof must still stand in the form, next to the reason
  // for the refusal.
  await screen.getByText('确认提交').click()
  await app.isAt('/task/unionMine/work')
  await expect(mine).toContainText('已完成')
  // The reward, and what he has laid out.
  expect(await balance(app)).toBeCloseTo(before + 13.5 + 46.5)
})

test('a worker who comes too late reads so, also where each refusal has the same code', async ({ app }) => {
  // The refusal uses code 1, so the app can't tell the reason from the code; the dialog has to
  // show the server's own message.
  await app.fail({ mode: 'refuse', code: 1, msg: '手慢了', only: ['getTa_utPlaceOrder'] })
  await app.open('/task/unionTask/hall')
  await app.screen.locator('.ticket').first().getByText('抢单').click()
  await expect(app.screen.getByRole('dialog')).toContainText('抢单失败')
  await expect(app.screen.getByRole('dialog')).toContainText('手慢了')
})

test('an errand elsewhere leaves the place that the user has picked for all pages', async ({ app, page }) => {
  await app.open('/movie/index/index')
  await app.screen.getByText('变更地址').click()
  // The third button here, the first in pickPlace: the errand picks a different entry, so a place
  // that leaked into the shared position could show as a changed lat.
  await page.getByRole('dialog', { name: '在地图上选择位置' }).getByRole('button').nth(2).click()
  await expect.poll(() => app.read('placePicked')).toBe(true)
  const lat = await app.read('lat')
  await app.open('/task/unionTask/buy')
  await pickPlace(app, '请选择发布位置')
  // Waits until the placeholder is replaced; otherwise lat could be compared before the pick has
  // taken effect.
  await expect(app.screen.getByText('请选择发布位置')).toHaveCount(0)
  expect(await app.read('lat')).toBe(lat)
})

test('one errand for two taps, also when the answer is lost', async ({ app }) => {
  await app.demo({ others: 'wait' })
  // Only the first answer is lost, so a repeated request gets through. The double tap and the
  // repeat together must still end in one success.
  await app.fail({ mode: 'lose', only: ['getTa_utPlaceOrder'], times: 1 })
  await app.open('/task/unionTask/hall')
  await app.screen.locator('.ticket').first().getByText('抢单').dblclick()
  await expect(app.screen.getByText('抢单成功')).toBeVisible()

  await app.fail({ mode: 'lose', only: ['postTa_utApplyOrder'], times: 1 })
  await publish(app)
  await app.open('/task/unionMine/release')
  // publish stops before payment, yet the errand is already listed. A second ticket with this text
  // would mean that the repeated request created another errand.
  await expect(app.screen.locator('.ticket', { hasText: '可颂两个' })).toHaveCount(1)
})

test('a server that is too slow for its proxy gives an errand, and takes points for one, once', async ({ app }) => {
  const { screen } = app
  // as const keeps mode as the literal 'cut' when the object is spread into the calls below,
  // instead of widening it to string.
  const slow = { mode: 'cut', ms: 2500, times: 1 } as const
  await app.open('/task/unionTask/hall')
  await app.fail({ ...slow, only: ['getTa_utPlaceOrder'] })
  await screen.locator('.ticket').first().getByText('抢单').click()
  await expect(screen.getByRole('dialog')).toContainText('抢单成功')

  // Opens an existing order by its number, so the points can be tested without publishing an
  // errand first.
  await app.open('/task/unionTask/confirmOrder?orderNo=PT202612011015')
  await screen.getByText('积分抵扣').first().click()
  await app.fail({ ...slow, only: ['postTa_utUsePoint'] })
  await screen.getByText('立即支付').click()
  await expect(screen.getByRole('dialog')).toContainText('¥8.00')
})

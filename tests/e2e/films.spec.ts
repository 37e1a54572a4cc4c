/*
 * Buys cinema tickets in the app, from the map of seats through the lock to the order and its
 * codes, and checks who holds the seats when something goes wrong on the way. chooseSeats returns
 * the names of the seats it took, and lockSeats goes on to the order page; most tests start with
 * these two, in this order. A seat counts as free when its aria-disabled is false, which is how
 * the tests see that a lock was released. Faults and lock times are set through app.fail and
 * app.demo before the step they concern.
 */
import jsQR from 'jsqr'
import { endpoints } from '@/common/endpoints'
import type { App } from './support/app'
import { expect, test } from './support/app'

/** From the cinemas to a showing, and on its map so many free seats. */
async function chooseSeats(app: App, number: number) {
  await app.open('/movie/index/index')
  await app.screen.getByText('光影里影城（滨江店）').click()
  await app.isAt('/movie/index/details')
  await app.screen.getByRole('button', { name: '购票' }).first().click()
  await app.isAt('/movie/seat/index')
  // Sofas are left out. A seat that was just picked keeps aria-disabled false and so stays in this
  // list, which is why nth(at) moves on to the next seat instead of skipping one.
  const free = app.screen.locator('.seat[aria-disabled=false]:not(.sofa)')
  await expect(free.first()).toBeVisible()
  const names: string[] = []
  for (let at = 0; at < number; at += 1) {
    await free.nth(at).click()
    // Names are kept in the order of the clicks; later checks compare them in that order.
    names.push(await free.nth(at).getAttribute('aria-label') ?? '')
  }
  return names
}

async function lockSeats(app: App) {
  await app.screen.getByRole('button', { name: '确认选座' }).click()
  await app.isAt('/movie/seat/lock')
  await app.screen.getByRole('button', { name: '我选好了' }).click()
  await app.isAt('/movie/seat/order')
}

test('three seats are chosen, locked and paid, and their codes can be scanned', async ({ app, page }) => {
  const seats = await chooseSeats(app, 3)
  await expect(app.screen.locator('.pick')).toHaveCount(3)
  await lockSeats(app)
  for (const seat of seats) await expect(app.screen.getByText(seat, { exact: true })).toBeVisible()

  // The first attempt is made without agreeing to the terms and must end in a toast, not in an
  // order.
  await app.screen.getByRole('button', { name: '立即下单' }).click()
  await expect(app.toast).toContainText('请同意购买须知')
  await app.screen.getByText('同意并已阅读以下协议').click()
  await app.screen.getByRole('button', { name: '立即下单' }).click()
  await app.screen.getByRole('radio', { name: '余额' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).click()
  for (const digit of '123456') await app.screen.getByRole('button', { name: digit, exact: true }).click()
  await app.isAt('/hetero/result/index')
  // Set after paying and before the orders are opened, where the ticket is expected to be issued.
  await app.demo({ others: 'agree' })
  await app.screen.getByText('查看订单').click()
  await app.isAt('/movie/order/order')

  const order = app.screen.locator('.order:visible').first()
  await expect(order).toContainText(seats.join(','))
  await expect(order).toContainText('出票成功')
  await order.getByText('取票码').click()
  await app.isAt('/movie/order/icome')
  const codes = app.screen.locator('.code')
  await expect(codes).toHaveCount(3)
  const shown = await codes.nth(1).getByRole('button').textContent()
  // Reads the second of the three codes. The helper returns pixels, width and height as a tuple,
  // which is spread into jsQR's arguments.
  const scanned = jsQR(...await pixelsOf(await codes.nth(1).locator('.picture img').getAttribute('src') ?? ''))
  // If the picture can't be decoded, 'nothing' is looked for instead, so the check fails rather
  // than passing on undefined.
  expect(shown).toContain(scanned?.data ?? 'nothing')

  /** A picture as a scanner's camera sees it. */
  function pixelsOf(src: string) {
    // This runs in the browser, which has the canvas. The pixels come back as a plain array of 300
    // × 300 × 4 = 360,000 numbers and are made into the typed array that jsQR takes out here.
    return page.evaluate(async (src) => {
      const picture = new Image()
      picture.src = src
      // Without waiting for the decoding, the canvas could be drawn while the picture is still
      // empty.
      await picture.decode()
      const canvas = document.createElement('canvas')
      canvas.width = canvas.height = 300
      const context = canvas.getContext('2d')
      context?.drawImage(picture, 0, 0, 300, 300)
      return [...context?.getImageData(0, 0, 300, 300).data ?? []]
    }, src).then(data => [new Uint8ClampedArray(data), 300, 300] as const)
  }
})

test('in a small hall, too, the seat under the finger is taken', async ({ app, page }) => {
  // Removes the seats with x of 5 and more from the server's answer, leaving a narrow hall. The
  // route has to be in place before chooseSeats opens the map.
  await page.route(url => url.pathname === endpoints.postMo_mvSeats, async (request) => {
    const answer = await (await request.fetch()).json() as { data: { seats: { x: number }[] } }
    answer.data.seats = answer.data.seats.filter(({ x }) => x < 5)
    await request.fulfill({ json: answer })
  })
  const seats = await chooseSeats(app, 4)
  // Given an array, toHaveText demands the same number of seats in the same order, so a tap that
  // hit a neighbour would show.
  await expect(app.screen.locator('.pick .seat')).toHaveText(seats)
})

test('an order that nobody can tell of keeps its seats', async ({ app, page }) => {
  const [seat] = await chooseSeats(app, 1)
  await lockSeats(app)
  await app.screen.getByText('同意并已阅读以下协议').click()
  // The order's answer is lost, and the first look into the order list fails as well, so the app
  // can't learn whether the order exists. It must not release the seats on a guess.
  await app.fail({ mode: 'lose', only: ['postMo_mvSubOrder'] })
  await app.fail({ mode: 'drop', only: ['postMo_mvOrderList'], times: 1 })
  await app.screen.getByRole('button', { name: '立即下单' }).click()
  await page.locator('uni-modal').getByText('知道了').click()
  await app.goBack()
  await app.isAt('/movie/seat/lock')
  // The list was dropped only once, so it can be read now and shows the unpaid order with its
  // seat.
  await app.open('/movie/order/order')
  const order = app.screen.locator('.order:visible').first()
  await expect(order).toContainText(seat)
  await expect(order).toContainText('待支付')
})

test('seats that are given up are free again', async ({ app }) => {
  const [seat] = await chooseSeats(app, 1)
  const onMap = app.screen.getByRole('checkbox', { name: seat, exact: true })
  await lockSeats(app)
  await app.goBack()
  await app.isAt('/movie/seat/lock')
  await app.goBack()
  await app.isAt('/movie/seat/index')
  // Back on the same map, the seat is no longer locked but still chosen by this user.
  await expect(onMap).toHaveAttribute('aria-disabled', 'false')
  await expect(onMap).toHaveAttribute('aria-checked', 'true')

  // The app is closed while they are locked, and the map opened anew.
  const map = await app.address()
  await lockSeats(app)
  // Opened by address, without going back through the pages, so no step of leaving them is there
  // to give the lock up.
  await app.open(map)
  await expect(onMap).toHaveAttribute('aria-disabled', 'false')
})

test('a refused order takes nobody\'s seats, nor does it keep them', async ({ app }) => {
  const [seat] = await chooseSeats(app, 1)
  await lockSeats(app)
  await app.screen.getByText('同意并已阅读以下协议').click()
  // Here the server clearly says no, unlike a lost answer, so leaving the pages must release the
  // seat.
  await app.fail({ mode: 'refuse', only: ['postMo_mvSubOrder'], times: 1 })
  await app.screen.getByRole('button', { name: '立即下单' }).click()
  await expect(app.toast).toContainText('拒绝')
  await app.goBack()
  await app.isAt('/movie/seat/lock')
  await app.goBack()
  await app.isAt('/movie/seat/index')
  await expect(app.screen.getByRole('checkbox', { name: seat, exact: true })).toHaveAttribute('aria-disabled', 'false')
})

test('who leaves before his order was sent gives the seats up', async ({ app }) => {
  const [seat] = await chooseSeats(app, 1)
  await lockSeats(app)
  await app.screen.getByText('同意并已阅读以下协议').click()
  // The order list is what answers late, and the user leaves during that wait, before the order
  // goes out. The seat must then be free, and no order may take it afterwards.
  await app.fail({ mode: 'late', ms: 2000, only: ['postMo_mvOrderList'], times: 1 })
  await app.screen.getByRole('button', { name: '立即下单' }).click()
  await expect(app.toast).toBeVisible()
  await app.goBack()
  await app.isAt('/movie/seat/lock')
  await app.goBack()
  await app.isAt('/movie/seat/index')
  await expect(app.screen.getByRole('checkbox', { name: seat, exact: true })).toHaveAttribute('aria-disabled', 'false')
})

test('a lock runs out: the seats are free again, and the user is told', async ({ app }) => {
  const [seat] = await chooseSeats(app, 1)
  // The short lock has to be set before the seats are locked.
  await app.demo({ seatLock: 3 })
  await lockSeats(app)
  await expect(app.screen.getByText('座位已为您保留')).toBeVisible()
  // The notice is outside the screen's own locator, so it is searched from the page.
  const notice = app.screen.page().locator('uni-modal')
  await expect(notice).toContainText('座位锁定已超时')
  await notice.getByText('重新选座', { exact: true }).click()
  await app.isAt('/movie/seat/index')
  await expect(app.screen.getByRole('checkbox', { name: seat, exact: true })).toHaveAttribute('aria-disabled', 'false')
})

test('who puts off the payment is told where the order waits', async ({ app, page }) => {
  const [seat] = await chooseSeats(app, 1)
  await lockSeats(app)
  await app.screen.getByText('同意并已阅读以下协议').click()
  await app.screen.getByRole('button', { name: '立即下单' }).click()
  // Closing the payment leaves the order unpaid; going back then brings up the notice that leads
  // to it.
  await app.screen.getByRole('button', { name: '关闭' }).click()
  await app.goBack()
  await page.locator('uni-modal').getByText('去查看').click()
  await app.isAt('/movie/order/order')
  const order = app.screen.locator('.order:visible').first()
  await expect(order).toContainText('待支付')
  await expect(order).toContainText(seat)
})

test('tickets that another app settles are told as paid, not as lost', async ({ app, page }) => {
  await app.demo({ payTypes: '13', seatLock: 6 })
  const [seat] = await chooseSeats(app, 1)
  await lockSeats(app)
  await app.screen.getByText('同意并已阅读以下协议').click()
  await app.screen.getByRole('button', { name: '立即下单' }).click()
  await app.screen.getByRole('radio', { name: '支付宝' }).click()
  await app.screen.getByRole('button', { name: '立即支付' }).click()
  // The lock runs out while the user is in the other app.
  await expect(app.screen.getByText('座位已为您保留')).toBeHidden()
  await page.getByRole('dialog', { name: '支付宝' }).getByRole('button', { name: '支付' }).click()
  await app.isAt('/hetero/result/index')
  await expect(app.screen).toContainText('支付成功')
  // The payment wins over the lock: no notice of a timeout may appear on the result.
  await expect(page.locator('uni-modal')).toHaveCount(0)
  // What was chosen for them is over.
  await app.goBack()
  // Going back skips the order and lock pages and ends at the map, where the paid seat is no
  // longer checked as a choice.
  await app.isAt('/movie/seat/index')
  await expect(app.screen.getByRole('checkbox', { name: seat, exact: true })).toHaveAttribute('aria-checked', 'false')
})

import jsQR from 'jsqr'
import type { App } from './support/app'
import { expect, test } from './support/app'

test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

/** As if the user had copied it in another app. */
const copy = (app: App, text: string) => app.page.evaluate(text => navigator.clipboard.writeText(text), text)

/** A browser encodes what stands behind the # once more. */
const plainAddress = async (app: App) => decodeURIComponent(decodeURIComponent(await app.address()))

async function points(app: App) {
  await app.open('/pages/fund/integral')
  return Number((await app.screen.getByText(/^[\d,]{4,}$/).first().textContent())?.replace(',', ''))
}

/** With the rebate in points, and a coupon that costs some. */
async function buy({ screen }: App) {
  await screen.getByRole('button', { name: '自购返' }).click()
  await screen.getByRole('radio', { name: '返佣积分' }).click()
  await screen.getByRole('button', { name: '自购买' }).click()
  await screen.getByRole('button', { name: '立即兑换' }).click()
}

test('a copied link leads to its goods, the rebate, the points and the seller, and comes back as an order', async ({ app, page }) => {
  const before = await points(app)
  await copy(app, '这个箱子好看 https://u.jd.example/2205?from=chat')
  await app.open('/pages/index/index')
  await expect(app.screen.getByText('猜你想买')).toBeVisible({ timeout: 15_000 })
  await app.screen.getByText('铝框行李箱').last().click()
  await app.isAt('/taoke/goods/index')

  // The points are spent, but the app isn't told: it finds out, and goes on.
  await app.fail({ mode: 'lose', only: ['postTk_desCpsPoint'], times: 1 })
  await buy(app)
  const visit = page.waitForResponse(/demo\/web/)
  // Its web page opens instead.
  await app.declineApp()
  await app.isAt('/pages/webview/webview')
  expect(await plainAddress(app)).toContain('https://u.jd.example/2205?u=')
  await visit
  expect(await points(app)).toBe(before - 750)

  await app.open('/taoke/order/order')
  await expect(app.screen.getByText('铝框行李箱').first()).toBeVisible()
  await expect(app.screen.getByText(/^预估返\d+积分$/).first()).toBeVisible()
})

test('a link that is copied buys nothing; the partner\'s app, opened by it, does', async ({ app, page, onPhone }) => {
  test.skip(onPhone, 'No partner\'s app is installed there')
  const goods = '/taoke/goods/index?goodsId=2204&type=2'
  const orders = app.screen.getByText(/^实付/)
  await app.open('/taoke/order/order')
  await expect(orders).toHaveCount(4)

  await app.open(goods)
  await app.screen.getByRole('button', { name: '口令/链接' }).click()
  await app.screen.getByRole('button', { name: '确认' }).click()
  await app.screen.getByRole('button', { name: '复制短链' }).click()
  await expect(app.toast).toContainText('内容已复制')
  await app.open('/taoke/order/order')
  await expect(orders).toHaveCount(4)

  await app.open(goods)
  await app.screen.getByRole('button', { name: '自购返' }).click()
  await app.screen.getByRole('button', { name: '自购买' }).click()
  const visit = page.waitForResponse(/demo\/web/)
  await page.getByRole('dialog', { name: '打开其他应用' }).getByRole('button', { name: '打开' }).click()
  await visit
  await app.open('/taoke/order/order')
  await expect(orders).toHaveCount(5)
})

test('whoever leaves while the link is on its way pays for the coupon once', async ({ app, page }) => {
  const before = await points(app)
  await app.open('/taoke/ifylist/ifylist')
  await app.screen.getByText('京东').click()
  const goods = app.screen.getByText('洗碗海绵')
  await goods.click()
  await app.fail({ mode: 'late', ms: 1000, only: ['postTk_getLink'], times: 1 })
  const link = page.waitForResponse(/goods\/get-link/)
  await buy(app)
  await app.goBack()
  await link
  await app.isAt('/taoke/ifylist/ifylist')
  await goods.click()
  await buy(app)
  await app.declineApp()
  await app.isAt('/pages/webview/webview')
  expect(await points(app)).toBe(before - 30)
})

test('what was copied is looked at once, over the page that is open; without an offer no page stays', async ({ app, page }) => {
  const asked: unknown[] = []
  page.on('request', request => request.url().includes('new-clipboard') && asked.push((request.postDataJSON() as { keyword: string }).keyword))
  await app.open('/pages/index/index')
  await app.screen.getByText('我的').last().click()
  await app.isAt('/pages/mine/mine')
  await copy(app, '小熊造型的夜灯\n送朋友')
  await app.comeBack()
  await app.isAt('/pages/index/popup')
  await app.screen.getByRole('button', { name: '保留复制' }).click()
  await app.isAt('/pages/mine/mine')
  await app.comeBack()

  await app.open('/pages/index/index')
  await copy(app, '纯棉\n四件套床品')
  await app.screen.getByRole('button', { name: '京东', exact: true }).click({ timeout: 15_000 })
  await app.isAt('/search/goodslist/index')
  expect(await plainAddress(app)).toContain('纯棉四件套床品')
  expect(asked).toEqual(['小熊造型的夜灯\n送朋友', '纯棉\n四件套床品'])

  await copy(app, '8848')
  await app.open('/pages/index/popup?type=1')
  await app.isAt('/pages/index/index')
})

test('the poster has its exact size, and its code leads to the same goods', async ({ app, page }) => {
  await app.open('/taoke/tiktok/details?id=8205')
  await app.screen.getByRole('button', { name: '分享赚' }).click()
  await app.screen.getByRole('button', { name: '分享买' }).click()
  await app.isAt('/taoke/share/index')
  const poster = app.screen.locator('.poster img')
  await expect(poster).toHaveAttribute('src', /.{20}/, { timeout: 20_000 })
  const { width, height, data } = await page.evaluate(async (src) => {
    const picture = new Image()
    picture.src = src
    await picture.decode()
    const canvas = document.createElement('canvas')
    Object.assign(canvas, { width: picture.width, height: picture.height })
    const context = canvas.getContext('2d')
    context?.drawImage(picture, 0, 0)
    return { width: picture.width, height: picture.height, data: [...context?.getImageData(0, 0, picture.width, picture.height).data ?? []] }
  }, await poster.getAttribute('src') ?? '')
  expect([width, height]).toEqual([800, 1150])
  const link = jsQR(new Uint8ClampedArray(data), width, height)?.data ?? ''
  expect(link).toContain('v.douyin.example/8205')

  await copy(app, link)
  await app.open('/pages/index/popup?type=1')
  await app.screen.getByText('铝框行李箱').click()
  await app.isAt('/taoke/tiktok/details')
})

test('ten links are converted at once', async ({ app }) => {
  await app.open('/taoke/transfer/index')
  const links = [2101, 2102, 2103, 3201, 3202, 3203, 4301, 4302, 4303].map(id => `https://${{ 2: 'u.jd', 3: 'p.pinduoduo', 4: 't.vip' }[String(id)[0]]}.example/${id}`)
  await copy(app, [...links, 'https://news.example/1'].join('\n好物推荐 '))
  await app.screen.getByRole('button', { name: '粘贴' }).click()
  await app.screen.getByRole('button', { name: '转换为我的推广链接' }).click()
  await expect(app.screen.getByText('共10条,成功9条,失败1条')).toBeVisible()
  await expect(app.screen.locator('textarea')).toHaveValue(/2101\?u=\d+[^]*4303\?u=\d+[^]*news\.example\/1$/)
  await expect(app.screen.getByRole('link')).toHaveCount(9)
})

test('a goods of Taobao asks for the authorisation first, and knows of it afterwards', async ({ app }) => {
  await app.open('/taoke/goods/index?goodsId=1205&type=1')
  await app.screen.getByRole('button', { name: '自购返' }).click()
  await app.isAt('/pages/webview/webview')
  await app.demo({ others: 'agree' })
  await app.goBack()
  await app.isAt('/taoke/goods/index')
  await expect(async () => {
    await app.screen.getByRole('button', { name: '口令/链接' }).click()
    await expect(app.screen.getByText('口令:')).toBeVisible({ timeout: 2000 })
  }).toPass()
})

/*
 * Opens the app in a window of 1280 by 800 and measures whether it stays a column in the middle. A
 * single function run in the page returns the column's width, its middle and the fixed elements
 * that reach beyond it; each test step brings up a bar, a sheet, a dialog or a toast and compares
 * the result with the same expected values.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

test.use({ viewport: { width: 1280, height: 800 }, isMobile: false })
test.skip(({ onPhone }) => onPhone, 'a phone is no wider than itself')

/** What can be seen beside the app, which stands in the middle as wide as a phone. */
const outside = (app: App) => app.page.evaluate(() => {
  const { left, right, width } = document.querySelector('uni-app')!.getBoundingClientRect()
  const strays = [...document.querySelectorAll('*')].filter((element) => {
    const box = element.getBoundingClientRect()
    // Elements without a size or wholly to the left of the window can't be seen and don't count. A
    // pixel of tolerance below allows for fractions.
    const isSeen = box.width > 0 && box.height > 0 && box.right > 0 && getComputedStyle(element).position === 'fixed'
    return isSeen && (box.left < left - 1 || box.right > right + 1)
  })
  return { width: Math.round(width), middle: Math.round((left + right) / 2), strays: strays.map(({ className }) => className) }
})

test('on a desktop the app stands as on a phone, with its bars, sheets and dialogs inside', async ({ app }) => {
  // The middle of 1280 is 640, so the column reaches from 420 to 860.
  const inside = { width: 440, middle: 640, strays: [] }
  await app.open('/pages/index/index')
  await expect(app.screen).toContainText('购物车')
  expect(await outside(app)).toEqual(inside)

  await app.open('/pages/goods/goodsDetail?goodsId=203')
  await app.screen.getByText('立即购买').tap()
  await expect(app.screen.getByRole('dialog')).toBeVisible()
  expect(await outside(app)).toEqual(inside)

  await app.open('/pages/set/set')
  await app.screen.getByText('退出账号').tap()
  await expect(app.page.locator('uni-modal')).toBeVisible()
  expect(await outside(app)).toEqual(inside)

  await app.open('/pages/address/edit')
  await app.screen.getByText('确定').last().tap()
  await expect(app.toast).toBeVisible()
  expect(await outside(app)).toEqual(inside)
})

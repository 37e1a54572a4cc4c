/*
 * Checks the fans pages of the app: that a filter takes effect only when confirmed, and that a
 * chart of 31 days fits the width of the screen and shows the figures of the day that is tapped.
 */
import { expect, test } from './support/app'

test('fans are filtered by what was confirmed, not by what was only looked at', async ({ app }) => {
  await app.open('/fans/tabulation/index')
  // The visible=true step drops names that are in the document but not shown, so first() is the
  // top name the user sees.
  const names = app.screen.locator('.fan .name').locator('visible=true')
  await expect(names.nth(3)).toBeVisible()
  const newest = await names.first().textContent() ?? ''

  const sheet = app.screen.getByRole('dialog')
  const open = () => app.screen.getByText('筛选', { exact: true }).first().tap()
  await open()
  await sheet.getByText('最早注册').tap()
  await sheet.getByLabel('关闭').tap()
  // The sheet must be gone before the names are compared with the order from before.
  await expect(sheet).toHaveCount(0)
  await expect(names.first()).toHaveText(newest)

  await open()
  // Reopened, the sheet has to mark the sort order in force, not the one tapped and abandoned.
  await expect(sheet.locator('.on', { hasText: '最新注册' })).toBeVisible()
  await sheet.getByText('最早注册').tap()
  await sheet.getByText('确定').tap()
  await expect(names.first()).not.toHaveText(newest)
})

test('a month of fans fits into their chart, and each day tells its figures', async ({ app, page }) => {
  // Lets the real answer through and swaps only the days of its first chart. Exclusive fans run
  // from 100 on 01-1 to 130 on 01-31, so a figure on the screen tells which day is shown.
  await page.route('**/fans/index', async (route) => {
    const response = await route.fetch()
    const answer = await response.json() as { data: { charts: { days: object[] }[] } }
    answer.data.charts[0].days = Array.from({ length: 31 }, (_, at) => ({ date: `01-${at + 1}`, exclusive: at + 100, ordinary: 7 }))
    await route.fulfill({ response, json: answer })
  })
  await app.open('/fans/index/index')
  const days = app.screen.getByRole('button', { name: /^01-/ })
  await expect(days).toHaveCount(31)
  // 130 belongs to the last day, which is shown before anything is tapped.
  await expect(app.screen).toContainText('130')
  const right = await days.last().locator('.column').last().evaluate(column => column.getBoundingClientRect().right)
  // On a screen 390 wide, the last column has to end before 366.
  expect(right).toBeLessThan(390 - 24)
  await days.first().tap()
  await expect(app.screen).toContainText('100')
})

/*
 * Opens a message category from its badge, deletes a message and loads the rest, to see that the
 * badge goes away and the paging stays whole.
 */
import { expect, test } from './support/app'

test('messages that were opened are no longer counted, and no message is skipped after one is deleted', async ({ app }) => {
  await app.open('/hetero/message/message')
  const notices = app.screen.getByRole('button').filter({ hasText: '系统通知' })
  await expect(notices.locator('.badge')).toHaveText('1')
  await notices.tap()

  await app.isAt('/hetero/message/list')
  const cards = app.screen.locator('.card')
  await expect(cards).toHaveCount(10)
  await cards.filter({ hasText: '第 13 周账单' }).getByRole('button', { name: '删除' }).tap()
  await app.page.getByText('确定', { exact: true }).tap()
  await expect(app.toast).toContainText('删除成功')
  await expect(cards).toHaveCount(9)
  await app.screen.getByText('加载更多').tap()
  // Ten were loaded and one deleted, so the later ones moved up a place: first the one that
  // slipped into the first ten comes, 9 to 10, then the last five.
  await expect(cards).toHaveCount(10)
  await app.screen.getByText('加载更多').tap()
  await expect(cards).toHaveCount(15)
  await expect(cards.filter({ hasText: '第 6 周账单' })).toHaveCount(1)

  await app.goBack()
  await expect(notices).toBeVisible()
  await expect(notices.locator('.badge')).toHaveCount(0)
})

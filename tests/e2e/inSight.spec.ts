/*
 * Checks that what matters is scrolled into view in lists made longer than the screen. Both tests
 * add entries to the real answer before the page gets it, then look at where a tab stands.
 */
import { expect, test } from './support/app'

test('the sale that is on stands in sight, however many have been today', async ({ app }) => {
  await app.page.route('**/sec-kill/list*', async (route) => {
    const response = await route.fetch()
    const answer = await response.json() as { data: { id: number, status: number }[] }
    const [over] = answer.data
    // Eight copies of the first sale go before it, with ids counting up to its own: for 20 they
    // are 12 to 19, so none occurs twice.
    answer.data.unshift(...Array.from({ length: 8 }, (_, at) => ({ ...over, id: over.id - 8 + at })))
    await route.fulfill({ response, json: answer })
  })
  await app.open('/activity/index/seckill')
  await expect(app.screen.getByRole('tab', { name: '抢购中' })).toBeInViewport()
})

test('a category that a link names stands in sight in a long rail, and none moves away from a finger', async ({ app }) => {
  await app.page.route('**/store-category*', async (route) => {
    const response = await route.fetch()
    const answer = await response.json() as { data: { list: { id: number, title: string }[] } }
    answer.data.list.push(...Array.from({ length: 20 }, (_, at) => ({ ...answer.data.list[0], id: 900 + at, title: `更多${at}` })))
    await route.fulfill({ response, json: answer })
  })
  // The added categories have ids from 900 on, so 917 is the one titled 更多17.
  await app.open(`/pages/goods/ifylist?params=${encodeURIComponent('{"category_id":917}')}`)
  await expect(app.screen.getByRole('tab', { name: '更多17' })).toBeInViewport()

  // What is tapped there stays under the finger.
  const tapped = app.screen.getByRole('tab', { name: '更多12' })
  const place = async () => {
    // A trial tap scrolls the tab into view and waits until it is still, but doesn't press it. The
    // place is thus measured alike before and after.
    await tapped.tap({ trial: true })
    return tapped.boundingBox()
  }
  const before = await place()
  const goods = app.page.waitForResponse('**/goods-list')
  await tapped.tap()
  await goods
  expect(await place()).toEqual(before)
})

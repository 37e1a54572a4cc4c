import { queries } from '../routes'
import { expect, test } from './support/app'

// Links come from merchants' texts, other users and anywhere else. That none reaches a page's elements, tests/phone sees on all pages.
test('an address names neither the request nor the price of a page', async ({ app }) => {
  await app.open(`/hetero/order/logistics?${queries['member/orderList/logistics']}&endpoint=postOr_delete`)
  await expect(app.screen.getByText('顺丰速运')).toBeVisible()
  await app.open(`/activity/cut/confirmOrder?${queries['activity/cut/confirmOrder']}&price=0.01`)
  await expect(app.screen.getByText('优惠金额')).toBeVisible()
  await expect(app.screen.getByText('0.01')).toHaveCount(0)
})

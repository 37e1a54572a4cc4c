/*
 * Switches the tabs and the month of a credit's records and checks that rows of an earlier choice
 * neither stay nor come back with a late answer.
 */
import { expect, test } from './support/app'

test('the records of a credit follow their tab and their month', async ({ app, page }) => {
  await app.open('/sansan/dianMine/voucher')
  await expect(app.screen).toContainText('328.50')
  await expect(app.screen).toContainText('参与订单数')

  // An answer that comes after the user has gone on belongs to nobody.
  await app.fail({ mode: 'late', ms: 2000, only: ['getSanTf_voucherFashionistaList'] })
  // Listening starts before the tab is changed; awaiting it later puts the last check after the
  // delayed answer.
  const late = page.waitForResponse(/fashionista-list/)
  await app.screen.getByRole('tab', { name: '椋羽兑换' }).click()
  await expect(app.screen).not.toContainText('参与订单数')
  await app.screen.getByRole('tab', { name: '兑换记录' }).click()
  await expect(app.screen).toContainText('使用抵用券')
  await late
  await expect(app.screen).not.toContainText('参与订单数')

  await app.screen.getByText(/^\d{4}-\d\d$/).click()
  await app.screen.getByRole('button', { name: '上一年' }).click()
  // `exact` keeps 1月 from matching 11月.
  await app.screen.getByRole('button', { name: '1月', exact: true }).click()
  await expect(app.screen).not.toContainText('使用抵用券')
})

/*
 * Starts the app in a browser page under Playwright and expects its home to ask for the goods,
 * after asking for a session first, without problems.
 */
import { endpoints } from '@/common/endpoints'
import { expect, test } from '@playwright/test'
import { switchOn } from './phone'

test('the app starts on a phone, and its home asks for what it shows', { tag: '@phone' }, async ({ page, baseURL }) => {
  const phone = await switchOn({ page, operator: baseURL ?? '' })
  await expect.poll(() => phone.requests).toContain(endpoints.getGoodsGroupData)
  expect(phone.route).toBe('pages/index/index')
  expect(phone.requests[0]).toBe(endpoints.getCo_Sid)
  expect(phone.problems).toEqual([])
})

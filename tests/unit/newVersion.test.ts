import { expect, test } from 'vitest'
import { lookForUpdate } from '@/pages/index/newVersion'
import { phone } from './support/phone'

// The phone has 1.0.9.
test.each([
  ['1.0.10', 'https://shop.example/app.apk', true],
  ['2.0', 'https://shop.example/app.apk', true],
  ['1.0.9', 'https://shop.example/app.apk', false],
  ['1.0.8.5', 'https://shop.example/app.apk', false],
  ['1.0.10', 'http://shop.example/app.apk', false],
])('version %s at %s is offered: %s', async (version, url, offered) => {
  const looking = lookForUpdate()
  phone.requests[0].succeed({ version, url, is_update: 1 })
  await looking
  expect(phone.pages).toEqual(offered ? ['pages/index/guide?update=1'] : [])
})

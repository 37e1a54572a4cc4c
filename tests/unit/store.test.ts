import { expect, test } from 'vitest'
import { store } from '@/common/store'
import { phone } from './support/phone'

test('what a full store doesn\'t take is there all the same, as long as the app runs', () => {
  const { setStorageSync } = phone.services
  store.set('incode', 'A1')
  phone.services.setStorageSync = () => {
    throw new DOMException('full', 'QuotaExceededError')
  }
  store.set('incode', 'B2')
  expect(store.get('incode')).toBe('B2')
  store.remove('incode')
  expect(store.get('incode')).toBeUndefined()
  Object.assign(phone.services, { setStorageSync })
  store.set('incode', 'C3')
  expect(phone.storage.get('incode')).toBe('C3')
})

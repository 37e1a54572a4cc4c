import { expect, test, vi } from 'vitest'
import { weChatCode } from '@/common/platform/login'
import { requestPayment } from '@/common/platform/payment'
import { currentPosition } from '@/common/platform/position'
import { isOffered } from '@/payment/payTypes'
import { phone } from './support/phone'

// The browser's version as it is built for an operator's own server: nothing is played there.
vi.mock('@/common/config', async load => ({ $config: { ...(await load<typeof import('@/common/config')>()).$config, isDemo: false } }))
vi.mock('@/common/platform/standIn.scss', () => ({}))

test('only what the server settles itself can be paid with in a browser', () => {
  expect([1, 2, 3, 13, 14].filter(isOffered)).toEqual([3])
})

test('what a browser hasn\'t got is neither paid nor allowed, and the user is told', async () => {
  expect(await requestPayment('alipay', 'order')).toBe(false)
  expect(await weChatCode()).toEqual({ code: undefined, cancelled: true })
  expect(phone.toasts).toEqual(['请在手机应用中使用此功能', '请在手机应用中使用此功能'])
})

test('the place is the browser\'s own, as this country\'s maps count it; there is none where the user refuses it', async () => {
  const coords = { latitude: 39.9087, longitude: 116.3975 }
  const getCurrentPosition = vi.fn((found: PositionCallback) => found({ coords } as GeolocationPosition))
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition } })
  const position = await currentPosition()
  expect(position?.latitude).toBeCloseTo(39.9101, 3)
  expect(position?.longitude).toBeCloseTo(116.4037, 3)

  getCurrentPosition.mockImplementation((_, refused?: PositionErrorCallback) => refused?.({ code: 1 } as GeolocationPositionError))
  expect(await currentPosition()).toBeUndefined()
})

/*
 * Checks how a page learns where its user is, what that place is called and which address an order
 * goes to. Positions come from the store or the simulated phone, the names of places from requests
 * that the tests answer by hand. Telling the page onShow plays the user's return to it, which is
 * where repeated questions and repeated toasts would show up.
 */
import { expect, test, vi } from 'vitest'
import { keepPosition } from '@/common/place'
import type { DeviceInfo } from '@/common/records'
import { store } from '@/common/store'
import { useDeliveryAddress } from '@/composables/useDeliveryAddress'
import { allowPlace, nearWords, usePlace } from '@/composables/usePlace'
import { openPage } from './support/page'
import { phone } from './support/phone'

const settled = () => new Promise(resolve => setTimeout(resolve))
/**
 * The answer of the map service, reduced to the district; the formatted address is empty, so the
 * district has to serve as the name.
 */
const region = (district: string) => ({ status: 1, info: 'OK', regeocode: { formatted_address: '', addressComponent: { district } } })

test('the place of the last visit gives way to where the phone is by now', async () => {
  store.set('lat', '31')
  store.set('lng', '121')
  const seen: number[] = []
  const { result: place } = openPage(() => usePlace({ then: ({ lat }) => seen.push(lat) }))
  await place.locate()
  // The callback runs twice: at once with the stored position, turned from text into a number,
  // then with the one the phone reports, which also replaces the stored one.
  await vi.waitFor(() => expect(seen).toEqual([31, 30.2084]))
  expect(store.get('lat')).toBe(30.2084)
})

test('a place that the user has picked himself is still there at the next start', async () => {
  keepPosition({ latitude: 31, longitude: 121 }, true)
  // Fresh modules have nothing in memory, so the mark that the user picked the place himself must
  // have been stored. Because of it the renewal answers false and leaves 31 in place.
  vi.resetModules()
  const { renewPosition } = await import('@/composables/usePlace')
  expect(await renewPosition()).toBe(false)
  expect(store.get('lat')).toBe(31)
})

test('a stored position is used at once; the region of an earlier one doesn\'t name the present one', async () => {
  store.set('lat', '30')
  store.set('lng', '120')
  const seen: number[] = []
  const { result: place } = openPage(() => usePlace({ then: ({ lat }) => seen.push(lat) }))
  await place.locate()
  store.set('lat', '31')
  await place.locate()
  expect(seen).toEqual([30, 31])

  // The requests are answered in reverse: the region of the first position comes last and must not
  // replace the name of the second.
  const [first, second] = phone.requests
  second.succeed(region('黄浦区'))
  first.succeed(region('滨江区'))
  await settled()
  expect(place.name.value).toBe('黄浦区')
})

test('what a place is called is asked for once, and again only where the answer got lost', async () => {
  store.set('lat', '30')
  store.set('lng', '120')
  const { result: place, tell } = openPage(usePlace)
  void place.locate()
  void tell('onShow')
  // The onShow arrives while the first question is still open and adds none. A failed answer frees
  // the way for one more; after a good one, further returns ask nothing.
  expect(phone.requests).toHaveLength(1)
  phone.requests[0].fail()
  await settled()
  void tell('onShow')
  expect(phone.requests).toHaveLength(2)
  phone.requests[1].succeed(region('滨江区'))
  await settled()
  void tell('onShow')
  expect(phone.requests).toHaveLength(2)
})

test('an iPhone\'s user who has refused the agreements is asked for them when he wants to be found', async () => {
  store.set('dispose', { osName: 'ios' } as DeviceInfo)
  void allowPlace()
  await settled()
  expect(phone.pages.at(-1)).toContain('pages/index/popup?type=consent')
})

const address = (id: number, is_default = 0) => ({ id, is_default, name: '', mobile: '', province: { name: '' }, city: { name: '' }, area: { name: '' }, address: '' })

// The page counts as looking until the list has been answered. An empty list ends the looking too,
// with no address.
test.each([
  ['the default one', [address(1), address(2, 1)], 2],
  ['else the first', [address(1), address(2)], 1],
  ['none', [], undefined],
])('an order goes to the default address, else the first: %s', async (_, list, id) => {
  const { result } = openPage(() => useDeliveryAddress())
  expect(result.looking.value).toBe(true)
  phone.requests[0].succeed(list)
  await settled()
  expect(result.looking.value).toBe(false)
  expect(result.address.value?.id).toBe(id)
})

test('a picked address stays with its page, also when it was picked for this page alone', async () => {
  store.set('checkAddress', address(1))
  const { result, tell } = openPage(() => useDeliveryAddress({ once: true }))
  await settled()
  // With once, the picked address is taken out of the store as soon as the page has read it, so no
  // other page finds it there.
  expect(store.get('checkAddress')).toBeUndefined()

  // The return loads the list, whose default is 2, but the address picked earlier keeps its place.
  void tell('onShow')
  phone.requests[0].succeed([address(1), address(2, 1)])
  await settled()
  expect(result.address.value?.id).toBe(1)
})

// The first locate finds no permission. Then a position appears in the store: on its return an
// ordinary page asks for its name, one request, while a page with once sends none.
test.each([[false, 1], [true, 0]])('a page whose user may enter the place himself asks for nothing when he is back: %s', async (once, asked) => {
  phone.storage.set('phone:permissions', '0')
  const { result, tell } = openPage(() => usePlace({ once }))
  await result.locate(true)
  store.set('lat', '31')
  store.set('lng', '121')
  await tell('onShow')
  expect(phone.requests).toHaveLength(asked)
})

// Without words of its own the page uses the default text; nearWords replaces it.
test.each([[undefined, '定位权限已被拒绝'], [nearWords, '请打开定位权限']])('says in the words of its page that there is no position', async (words, told) => {
  phone.storage.set('phone:permissions', '0')
  const { result } = openPage(() => usePlace({ words }))
  await result.locate()
  expect(phone.toasts).toEqual([told])
})

// The return with the permission still refused adds no second toast. Once it is granted, the next
// return finds the position without another call of locate.
test('who has refused his position is told so once, and found as soon as he allows it', async () => {
  phone.storage.set('phone:permissions', '0')
  const found: number[] = []
  const { result, tell } = openPage(() => usePlace({ then: ({ lat }) => found.push(lat) }))
  await result.locate()
  void tell('onShow')
  await settled()
  expect(phone.toasts).toEqual(['定位权限已被拒绝'])
  phone.storage.set('phone:permissions', '1')
  void tell('onShow')
  await settled()
  expect(found).toHaveLength(1)
})

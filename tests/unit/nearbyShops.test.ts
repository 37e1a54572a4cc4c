import { beforeEach, expect, it, vi } from 'vitest'
import { keepPosition } from '@/common/place'
import { useNearbyShops } from '@/components/designer/town/useNearbyShops'
import { openPage } from './support/page'
import { phone } from './support/phone'

const settled = (ms = 0) => vi.advanceTimersByTimeAsync(ms)
const lists = () => phone.requests.filter(({ path }) => path.endsWith('/merchant-list'))
const asked = () => lists().map(({ options }) => options.data as Record<string, unknown>)

async function answer(count: number) {
  lists().at(-1)?.succeed({ list: Array.from({ length: count }, (_, id) => ({ id })) })
  await settled()
}

beforeEach(() => {
  vi.useFakeTimers()
})

async function open() {
  const { result } = openPage(() => useNearbyShops({ wanted: () => ({ cate_id: [3, 5] }) }))
  void result.start()
  await settled()
  return result
}

it('sorts to and fro, by one thing at a time', async () => {
  const shops = await open()
  await answer(10)
  for (const sorting of ['order_type', 'order_type', 'sale_num', 'order_type'] as const) {
    shops.sortBy(sorting)
    await answer(10)
  }
  expect(asked().map(({ order_type, sale_num }) => [order_type, sale_num])).toEqual([['', undefined], ['asc', ''], ['desc', ''], ['', 'asc'], ['asc', '']])
  expect(asked()[0]).toMatchObject({ page: 1, page_size: 10, cate_id: [3, 5], lat: 30.2084, lng: 120.212 })
})

it('shows no shops of an earlier filter when those of the present one don\'t come', async () => {
  const shops = await open()
  await answer(10)
  shops.sortBy('sale_num')
  lists().at(-1)?.fail()
  await settled(10_000)
  expect([shops.list.value.length, shops.loadStatus.value]).toEqual([0, 'loadmore'])

  shops.loadingData()
  await settled(200)
  await answer(3)
  expect(shops.list.value).toHaveLength(3)
})

it('goes on in the order it began with while the user looks at the distances', async () => {
  const shops = await open()
  void shops.loadDistances()
  phone.requests.find(({ path }) => path.endsWith('/near-by'))?.succeed([{ name: '3km', distance: 3, type: 'km', value: 3 }])
  shops.sortBy('sale_num')
  await answer(10)
  shops.toggleDistances()
  shops.loadingData()
  await settled(200)
  expect(asked().at(-1)).toMatchObject({ page: 2, sale_num: 'asc' })
  await answer(10)

  shops.chooseDistance(1)
  expect(asked().at(-1)).toMatchObject({ page: 1, sale_num: '', distance: 3, unit: 'km' })
  await answer(2)
  expect([shops.list.value.length, shops.loadStatus.value]).toEqual([2, 'nomore'])
})

it('finds shops without a position, too; only those within a distance need one', async () => {
  phone.storage.set('phone:permissions', '0')
  const shops = await open()
  expect([phone.toasts, asked()]).toMatchObject([['定位权限已被拒绝'], [{ cate_id: [3, 5], lat: '', lng: '' }]])
  await answer(3)

  void shops.loadDistances()
  phone.requests.find(({ path }) => path.endsWith('/near-by'))?.succeed([{ name: '3km', distance: 3, type: 'km', value: 3 }])
  await settled()
  shops.chooseDistance(1)
  await settled()
  expect([shops.list.value.length, shops.loadStatus.value, lists().length]).toEqual([0, 'nomore', 1])

  phone.storage.delete('phone:permissions')
  shops.chooseDistance(1)
  await settled()
  expect(asked().at(-1)).toMatchObject({ distance: 3, lat: 30.2084 })
})

it('moves with the place that the user picks elsewhere', async () => {
  await open()
  await answer(3)
  keepPosition({ latitude: 31.2, longitude: 121.5 }, true)
  await settled()
  expect(asked().map(({ lat }) => lat)).toEqual([30.2084, 31.2])
})

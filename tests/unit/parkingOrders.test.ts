import { expect, test, vi } from 'vitest'
import { ask } from '@/common/send'
import { findCarOrder } from '@/property/fees'

vi.mock('@/common/send', () => ({ ask: vi.fn() }))

const orders = Array.from({ length: 45 }, (_, at) => ({ order_no: `C${at}` }))

test.each([
  ['gives twenty at a time', (page: number) => orders.slice(20 * page - 20, 20 * page)],
  ['gives all at each page', () => orders],
])('an order of parking fees is found where the server %s', async (_, pageOf) => {
  vi.mocked(ask).mockImplementation(async (_, { page } = {}) => ({ lists: pageOf(Number(page)) }) as never)
  expect(await findCarOrder('C40')).toEqual(orders[40])
  expect(await findCarOrder('C99')).toBeUndefined()
})

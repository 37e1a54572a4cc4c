import { expect, test } from 'vitest'
import { watchForNew } from '@/payment/newRow'

const row = (no: string, sku = 1) => ({ no, sku })

test.each([
  ['one like it that stood there before', [[row('A')], [row('A')]], undefined],
  ['a new one', [[row('A')], [row('B'), row('A')]], 'B'],
  ['a new one with other goods', [[row('A')], [row('B', 2), row('A')]], undefined],
  ['one among unknown others', [undefined, [row('B')]], undefined],
])('after a lost answer: %s', async (_, lists, found) => {
  const find = await watchForNew({ rows: () => Promise.resolve(lists.shift()), id: ({ no }) => no, fits: ({ sku }) => sku === 1, take: ({ no }) => no })
  expect(await find()).toBe(found)
})

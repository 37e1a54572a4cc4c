import { expect, test } from 'vitest'
import { byDay } from '@/hetero/footprint/byDay'

test('a day that goes on over the next page is one day', () => {
  const pages = [['今天', '昨天', '昨天'], ['昨天', '5月1日'], ['5月1日']]
  const days = byDay(pages.flat().map((time_interval, id) => ({ id, time_interval })))
  expect(days.map(({ name, items }) => [name, items.length])).toEqual([['今天', 1], ['昨天', 3], ['5月1日', 2]])
})

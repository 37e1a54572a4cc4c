import { expect, test } from 'vitest'
import { secondsOf } from '@/hetero/agent/terms'
import { inChina } from './support/inChina'

test.each([
  ['2024-05', '2024-05-01T00:00:00', '2024-05-31T23:59:59'],
  ['2024-02', '2024-02-01T00:00:00', '2024-02-29T23:59:59'],
  ['2023-12', '2023-12-01T00:00:00', '2023-12-31T23:59:59'],
])('%s runs from its first to its last second', (month, first, last) => {
  expect(secondsOf(month)).toEqual([first, last].map(time => inChina(time) / 1000))
})

import { expect, test } from 'vitest'
import { secondsOf } from '@/hetero/agent/terms'

test.each([
  ['2024-05', [2024, 4, 1], [2024, 4, 31, 23, 59, 59]],
  ['2024-02', [2024, 1, 1], [2024, 1, 29, 23, 59, 59]],
  ['2023-12', [2023, 11, 1], [2023, 11, 31, 23, 59, 59]],
] as const)('%s runs from its first to its last second', (month, first, last) => {
  const seconds = (parts: readonly number[]) => new Date(...parts as [number, number]).getTime() / 1000
  expect(secondsOf(month)).toEqual([seconds(first), seconds(last)])
})

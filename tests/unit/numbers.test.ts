import { describe, expect, it, vi } from 'vitest'
import { computeNum } from '@/common/numbers'
import { formatNumber } from '@/common/text'

describe('computeNum', () => {
  it.each([
    ['add', 0.1, 0.2, 0.3],
    ['add', '1.5', 2, 3.5],
    ['subtr', 1, 2.555, -1.55],
    ['mul', 1.1, 2.25, 2.47],
    ['mul', '19.99', 3, 59.97],
    ['add', '.5', 8, 8.5],
    ['subtr', '2.', '-.25', 2.25],
    ['div', 10, 3, 3.33],
    ['div', -10, 3, -3.33],
    // Too small and too big for a plain text of the number.
    ['mul', 0.0001, 0.0002, 0],
    ['div', 1.5, 10_000_000, 0],
    ['add', 1e-7, 1, 1],
    ['add', '90071992547409.91', '0.01', 90071992547409.92],
  ] as const)('%s %s and %s gives %s', (type, a, b, result) => {
    expect(computeNum(type, a, b)).toBe(result)
  })

  it('gives nothing for what is no number, and for a division by zero', () => {
    const complain = vi.spyOn(console, 'error').mockImplementation(() => {})
    expect(['1e5', 'abc', '', undefined, NaN].map(bad => computeNum('add', 1, bad))).toEqual(Array(5).fill(undefined))
    expect(complain).toHaveBeenCalledTimes(5)
    expect(computeNum('div', 1, 0)).toBeUndefined()
  })
})

it.each([
  [999, 999], [1500, '1.5K'], ['1500', '1.5K'], [9949, '9.9K'], [9951, '1.0W'], [10000, '1.0W'], [0, 0], ['', 0], [undefined, 0], [-2000, -2000],
])('formatNumber(%s) is %s', (value, label) => {
  expect(formatNumber(value)).toBe(label)
})

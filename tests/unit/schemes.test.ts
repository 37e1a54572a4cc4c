/*
 * Checks the arithmetic behind two displays: the contribution that points bring, and the scale and
 * curve of a price chart.
 */
import { expect, it } from 'vitest'
import { estimate } from '@/sansan/contribute/estimate'
import { scaleOf, scaleText, smoothWay } from '@/sansan/increment/priceScale'

// The ratio is cut to two decimals before the division: 1 to 3 gives 0.33, and 100 / 0.33 is
// 303.03. With 1 to 300 nothing is left of it, and the result is 0 instead of infinity.
it.each([
  [100, 1, 3, 303.03],
  [100, 2, 1, 50],
  [0.5, '2', '1', 0.25],
  [NaN, 2, 1, 0],
  // The ratio is cut to nothing.
  [100, 1, 300, 0],
  [100, undefined, undefined, 0],
])('%s points at %s to %s bring %s', (points, convert_point_proportion, convert_contribution_proportion, contribution) => {
  expect(estimate(points, { convert_point_proportion, convert_contribution_proportion })).toBe(contribution)
})

// Five steps enclose all prices, even when these are equal.
it.each([
  [[12.24, 12.16, 12.52, 12.86], '12.0 12.3 12.6 12.9 13.2'],
  [[5, 5, 5], '5.0 5.2 5.4 5.6 5.8'],
  [[0], '0.0 0.3 0.6 0.9 1.2'],
  [[980, 1020], '980 990 1000 1010 1020'],
  [[0.0123, 0.0131], '0.0123 0.0126 0.0129 0.0132 0.0135'],
])('a chart of %j has the scale %s', (prices, scale) => {
  const steps = scaleOf(prices)
  expect(scaleText(steps).join(' ')).toBe(scale)
  expect(Math.min(...prices)).toBeGreaterThanOrEqual(steps[0])
  expect(Math.max(...prices)).toBeLessThanOrEqual(steps[4])
})

it('draws no price that there never was between two days', () => {
  // Every second number in the path is a height, control points included.
  const heights = smoothWay([[0, 10], [1, 10], [2, 40], [3, 30]]).match(/-?[\d.]+/g)?.map(Number).filter((_, at) => at % 2) ?? []
  expect(Math.min(...heights)).toBe(10)
  expect(Math.max(...heights)).toBe(40)
})

import { expect, test } from 'vitest'
import { rateText } from '@/task/activity/rateText'
import { dayPrices, inDay } from '@/task/kuaidian/periods'

test.each([
  ['one share', 1, [9, 2, 2], '订单金额*2%佣金'],
  ['a range', 1, [9, 2, 5], '订单金额*2%佣金~订单金额*5%佣金'],
  ['a fixed amount', 2, [9, 2, 5], '9佣金'],
  ['both', 3, ['1.5', '2', '2'], '1.5佣金+订单金额*2%佣金'],
  ['no fixed amount', 3, [0, 2, 2], '订单金额*2%佣金'],
  ['nothing', 1, [0, 0, 0], ''],
  ['nothing told', 1, undefined, ''],
])('what an activity brings: %s', (_, kind, rates, text) => {
  expect(rateText(kind, rates, '佣金')).toBe(text)
})

test('every period with the lowest price is marked, however its parts add up', () => {
  const period = (startTime: string, endTime: string, elecPrice: number | string, sevicePrice: number | string) => ({ startTime, endTime, elecPrice, sevicePrice })
  const prices = dayPrices([
    period('00:00:00', '07:30:00', 0.1, 0.2), period('07:30:00', '18:00:00', 1.06, 0.4), period('18:00:00', '00:00:00', '0.25', '0.05'),
  ], '18:00:00-00:00:00')
  expect(prices.map(({ total, isLowest, isNow }) => [total, isLowest, isNow])).toEqual([['0.30', true, false], ['1.46', false, false], ['0.30', true, true]])
  expect(prices.map(({ span, start, end }) => [span, start, end])).toEqual([['00:00 - 07:30', 0, 7.5], ['07:30 - 18:00', 7.5, 18], ['18:00 - 00:00', 18, 24]])
  const nightly = dayPrices([period('07:00:00', '23:00:00', 1, 0.4), period('23:00:00', '07:00:00', 0.3, 0.4)])
  expect(inDay(nightly).map(({ start, end, total }) => [start, end, total])).toEqual([[0, 7, '0.70'], [7, 23, '1.40'], [23, 24, '0.70']])
})

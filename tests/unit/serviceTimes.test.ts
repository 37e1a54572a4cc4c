/*
 * Checks the next bookable time of a home service for given working hours and a given moment, and
 * which of today's times have passed.
 */
import { expect, test } from 'vitest'
import type { ServiceHours } from '@/common/endpoints/homeService'
import { isPast, nextTime } from '@/supply/serviceGoods/times'
import { inChina } from './support/inChina'

const at = (time: string) => inChina(`2027-01-01T${time}`)

// An interval of 1 offers full hours, 2 also the half ones. At 20:40 the next step would be 21:00,
// after the last hour, so it is tomorrow at 8:00. Outside working hours there is no next time.
test.each([
  ['whole', '14:10', '今天 15:00'],
  ['whole', '20:05', '明天 8:00'],
  ['whole', '07:59', undefined],
  ['whole', '21:00', undefined],
  ['half', '14:10', '今天 14:30'],
  ['half', '14:30', '今天 14:30'],
  ['half', '14:31', '今天 15:00'],
  ['half', '20:30', '今天 20:30'],
  ['half', '20:40', '明天 8:00'],
])('with %s hours at %s the next time is %s', (kind, now, expected) => {
  const next = nextTime({ reserve_start_time: '8', reserve_end_time: 20, reserve_interval: kind === 'whole' ? '1' : 2 }, at(now))
  expect(next && `${next.day} ${next.time}`).toBe(expected)
})

// An end below the start runs past midnight. From 10 to 2, the hour of 2 still belongs to the
// shift: at 02:40 the next step, 3:00, is too late and 10:00 follows, while 03:00 itself lies
// outside.
test.each([
  [10, 2, '09:00', undefined],
  [10, 2, '14:40', '今天 15:00'],
  [10, 2, '23:40', '明天 0:00'],
  [10, '2', '01:10', '今天 1:30'],
  ['10', 2, '02:40', '今天 10:00'],
  [10, 2, '03:00', undefined],
  [8, 24, '23:40', '明天 0:00'],
  [18, 0, '20:40', '今天 21:00'],
  [null, null, '23:40', '明天 0:00'],
])('who works from %s to %s comes next at %s: %s', (reserve_start_time, reserve_end_time, now, expected) => {
  const next = nextTime({ reserve_start_time, reserve_end_time, reserve_interval: 2 } as ServiceHours, at(now))
  expect(next && `${next.day} ${next.time}`).toBe(expected)
})

test('of the times offered for today the whole current hour has passed', () => {
  // 10:30 is still to come at 10:05 but counts as past, since its hour has begun.
  expect(['08:00', '10:30', '11:00'].filter(time => isPast(time, at('10:05')))).toEqual(['08:00', '10:30'])
})

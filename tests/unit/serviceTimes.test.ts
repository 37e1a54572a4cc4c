import { expect, test } from 'vitest'
import { isPast, nextTime } from '@/supply/serviceGoods/times'
import { inChina } from './support/inChina'

const at = (time: string) => inChina(`2027-01-01T${time}`)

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

test('of the times offered for today the whole current hour has passed', () => {
  expect(['08:00', '10:30', '11:00'].filter(time => isPast(time, at('10:05')))).toEqual(['08:00', '10:30'])
})

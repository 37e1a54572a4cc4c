import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { chinaTime, momentOf, now, readClock, readTime } from '@/common/clock'
import { useCountdown } from '@/composables/useCountdown'
import { inChina } from './support/inChina'

test('a phone that is wrong goes by the server\'s answers', () => {
  vi.setSystemTime(inChina('2024-05-04T10:00:00'))
  const answer = (time: string) => readClock({ date: new Date(inChina(time)).toUTCString() })
  answer('2024-05-04T10:02:00')
  expect(now()).toBe(inChina('2024-05-04T10:02:00'))
  // Nine seconds on its way, or without its time.
  answer('2024-05-04T10:01:51')
  readClock({})
  expect(now()).toBe(inChina('2024-05-04T10:02:00'))
})

test.each([
  ['2024-05-04', '2024-05-04T00:00'],
  ['2024/5/4 9:5', '2024-05-04T09:05'],
  ['2024-05-04T23:59:00', '2024-05-04T23:59'],
])('%s is read as China\'s time', (text, time) => expect(readTime(text)).toBe(inChina(time)))

test('days are China\'s, whatever the date elsewhere', () => {
  expect(chinaTime(Date.parse('2023-12-31T17:30:05Z'))).toEqual({ year: 2024, month: 1, day: 1, weekday: 1, hour: 1, minute: 30, second: 5 })
  expect(chinaTime(momentOf(2024, 3, 0)).day).toBe(29)
  expect(momentOf(2023, 13)).toBe(inChina('2024-01-01T00:00'))
})

test('a countdown to an unknown moment shows none', () => {
  const { text } = effectScope().run(() => useCountdown(() => Number(undefined))) ?? {}
  expect(text?.value).toBe('--')
})

import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { chinaTime, momentOf, now, readTime, watchClock } from '@/common/clock'
import { useCountdown } from '@/composables/useCountdown'
import { inChina } from './support/inChina'

test('a phone that is wrong goes by the server\'s answers, also when it is set meanwhile; one that is right stays so', () => {
  /** The answer is written halfway, by a server that shows another time than the phone. Gives by how much the app thinks so. */
  function ask(ahead: number, { seconds = 0.1, headers = {} } = {}) {
    const read = watchClock()
    const written = Date.now() + seconds * 500 - ahead * 1000
    vi.setSystemTime(Date.now() + seconds * 1000)
    read({ Date: new Date(written).toUTCString(), ...headers })
    return (Date.now() - now()) / 1000
  }
  vi.setSystemTime(inChina('2024-05-04T10:00:00'))
  for (let times = 0; times < 20; times++) {
    expect(ask(0.3)).toBe(0)
    expect(ask(-0.3)).toBe(0)
  }
  expect(ask(0, { seconds: 9 })).toBe(0)
  for (const ahead of [-120, 3600, 0]) {
    expect(Math.abs(ask(ahead) - ahead)).toBeLessThan(1.1)
    expect(Math.abs(ask(ahead, { seconds: 9 }) - ahead)).toBeLessThan(1.1)
  }
  const before = ask(0)
  watchClock()({})
  expect(ask(3600, { headers: { 'last-modified': 'Sat, 04 May 2024 00:00:00 GMT' } })).toBe(before)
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

import { store } from './store'

/**
 * The app's one idea of "now": the server's moment, and what clocks and calendars show in China. A phone may be wrong by
 * minutes, or hang in another time zone; a buyer still wants the showing of today.
 */

/** China is eight hours ahead all year round. */
const ahead = 8 * 3_600_000

/** Seconds by which the phone is ahead of the server. Kept here because countdowns read it every second. */
let known: number | undefined
const difference = () => known ??= store.get('calibrationTimeDifference') ?? 0

/**
 * Learns from a request by how much the phone's clock is wrong. Call it when the request is sent, and what it gives when the answer
 * has come, with its headers. The server has written its time somewhere between the two: the known difference stays as long as that
 * can be true, give or take a second, so that a slow network doesn't set a right clock wrong.
 */
export function watchClock() {
  const asked = Date.now()
  return (headers: Record<string, string> = {}) => {
    const header = (name: string) => Object.entries(headers).find(([key]) => key.toLowerCase() === name)?.[1] ?? ''
    const written = Date.parse(header('date'))
    if (Number.isNaN(written)) return
    // An answer out of a cache may have been written long before it was asked for.
    const isKept = header('age') || header('last-modified') || /max-age=[1-9]/.test(header('cache-control'))
    // The header tells whole seconds.
    const least = isKept ? -Infinity : (asked - written) / 1000 - 1
    const most = (Date.now() - written) / 1000
    if (difference() > least - 1 && difference() < most + 1) return
    known = Math.round(isKept ? most : (least + most) / 2)
    store.set('calibrationTimeDifference', known)
  }
}

/** In milliseconds since 1970, like `Date.now()`. */
export const now = () => Date.now() - difference() * 1000

/** What a calendar and a clock show in China. Months begin with 1, weekdays with 0 for Sunday. */
export interface ChinaTime {
  year: number
  month: number
  day: number
  weekday: number
  hour: number
  minute: number
  second: number
}

export function chinaTime(moment = now()): ChinaTime {
  const date = new Date(moment + ahead)
  return {
    year: date.getUTCFullYear(),
    month: date.getUTCMonth() + 1,
    day: date.getUTCDate(),
    weekday: date.getUTCDay(),
    hour: date.getUTCHours(),
    minute: date.getUTCMinutes(),
    second: date.getUTCSeconds(),
  }
}

/** The moment of a day and time in China. Month 13 is the next January, day 0 the last one of the month before. */
export const momentOf = (year: number, month: number, day = 1, hour = 0, minute = 0, second = 0) =>
  Date.UTC(year, month - 1, day, hour, minute, second) - ahead

const dayAndTime = /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[ T](\d{1,2}):(\d{1,2})(?::(\d{1,2}))?)?/

/** The moment of a day and time that is written out: "2024-05-04", "2024/5/4 18:30:00". `NaN` where it is none. */
export function readTime(text: string) {
  const found = dayAndTime.exec(text)
  if (!found) return NaN
  const [year, month, day, hour, minute, second] = found.slice(1).map(part => Number(part || 0))
  return momentOf(year, month, day, hour, minute, second)
}

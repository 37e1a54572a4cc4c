import { store } from './store'

/**
 * The app's one idea of "now": the server's moment, and what clocks and calendars show in China. A phone may be wrong by
 * minutes, or hang in another time zone; a buyer still wants the showing of today.
 */

/** China is eight hours ahead all year round. */
const ahead = 8 * 3_600_000

/** How far the phone was ahead of the latest answers, in milliseconds. */
const differences: number[] = []

/** An answer tells when it was written. It may have been long on its way, or kept by the browser: the least difference counts. */
export function readClock(headers: Record<string, string | undefined> | undefined) {
  const written = Date.parse(headers?.date ?? headers?.Date ?? '')
  if (Number.isNaN(written)) return
  differences.unshift(Date.now() - written)
  differences.length = Math.min(differences.length, 5)
  const difference = Math.floor(Math.min(...differences) / 1000)
  // The answer is cut to whole seconds.
  if (Math.abs(difference - (store.get('calibrationTimeDifference') ?? 0)) > 1) store.set('calibrationTimeDifference', difference)
}

/** In milliseconds since 1970, like `Date.now()`. */
export const now = () => Date.now() - (store.get('calibrationTimeDifference') ?? 0) * 1000

/** What a calendar and a clock show. Months begin with 1, weekdays with 0 for Sunday. */
export interface ChinaTime {
  year: number
  month: number
  day: number
  weekday: number
  hour: number
  minute: number
  second: number
}

/** What they show in China at a moment. */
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

/** The moment at which they show this there. Month 13 is the next January, day 0 the last one of the month before. */
export const momentOf = (year: number, month: number, day = 1, hour = 0, minute = 0, second = 0) => Date.UTC(year, month - 1, day, hour, minute, second) - ahead

/** The moment of a day and time that is written out: "2024-05-04", "2024/5/4 18:30:00". `NaN` where it is none. */
export function readTime(text: string) {
  const [, year, month, day, hour, minute, second] = /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[ T](\d{1,2}):(\d{1,2})(?::(\d{1,2}))?)?/.exec(text) ?? []
  return year ? momentOf(Number(year), Number(month), Number(day), Number(hour ?? 0), Number(minute ?? 0), Number(second ?? 0)) : NaN
}

import { store } from './store'

/**
 * The app's one idea of "now": the server's moment, and what clocks and calendars show in China. A phone may be wrong by
 * minutes, or hang in another time zone; a buyer still wants the showing of today.
 */

/** China is eight hours ahead all year round. */
const ahead = 8 * 3_600_000

/** Seconds by which the phone is ahead of the server. Countdowns want it every second. */
let known: number | undefined
const difference = () => known ??= store.get('calibrationTimeDifference') ?? 0

/**
 * For a request that is being sent: what this gives reads the server's clock off the answer. That was written between then and now;
 * only what can't be true, give or take a second, is mended: a phone that is right stays so, however slow its network.
 */
export function watchClock() {
  const asked = Date.now()
  return (headers: Record<string, string> = {}) => {
    const header = (name: string) => Object.entries(headers).find(([key]) => key.toLowerCase() === name)?.[1] ?? ''
    const written = Date.parse(header('date'))
    if (Number.isNaN(written)) return
    // It may have lain in a cache, and was written long before.
    const isKept = header('age') || header('last-modified') || /max-age=[1-9]/.test(header('cache-control'))
    // The answer's time is cut to whole seconds.
    const least = isKept ? -Infinity : (asked - written) / 1000 - 1
    const most = (Date.now() - written) / 1000
    if (difference() > least - 1 && difference() < most + 1) return
    known = Math.round(isKept ? most : (least + most) / 2)
    store.set('calibrationTimeDifference', known)
  }
}

/** In milliseconds since 1970, like `Date.now()`. */
export const now = () => Date.now() - difference() * 1000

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
export const momentOf = (year: number, month: number, day = 1, hour = 0, minute = 0, second = 0) =>
  Date.UTC(year, month - 1, day, hour, minute, second) - ahead

/** The moment of a day and time that is written out: "2024-05-04", "2024/5/4 18:30:00". `NaN` where it is none. */
export function readTime(text: string) {
  const [, year, month, day, hour, minute, second] = /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[ T](\d{1,2}):(\d{1,2})(?::(\d{1,2}))?)?/.exec(
    text,
  ) ?? []
  return year ? momentOf(Number(year), Number(month), Number(day), Number(hour ?? 0), Number(minute ?? 0), Number(second ?? 0)) : NaN
}

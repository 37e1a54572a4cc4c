import type { ChinaTime } from './clock'
import { chinaTime } from './clock'
import type { Figure } from './records'

export const twoDigits = (value: number) => String(value).padStart(2, '0')

const day = ({ year, month, day }: ChinaTime) => `${year}-${twoDigits(month)}-${twoDigits(day)}`
const minute = ({ hour, minute }: ChinaTime) => `${twoDigits(hour)}:${twoDigits(minute)}`

const formats = {
  /** 2024-05-04 18:30:00 */
  second: (time: ChinaTime) => `${day(time)} ${minute(time)}:${twoDigits(time.second)}`,
  /** 2024-05-04 */
  day,
  /** 2024-05-04 18:30 */
  minute: (time: ChinaTime) => `${day(time)} ${minute(time)}`,
  /** 2024年5月4日 18:30 */
  long: (time: ChinaTime) => `${time.year}年${time.month}月${time.day}日 ${minute(time)}`,
  /** 05-04 */
  monthDay: (time: ChinaTime) => day(time).slice(5),
  /** 5月4日 18:30 */
  short: (time: ChinaTime) => `${time.month}月${time.day}日 ${minute(time)}`,
}

/** A smaller number counts seconds: as milliseconds it would be a time before March 1973. */
const firstMilliseconds = 1e11

/**
 * The text of a time in seconds or milliseconds, as it is in China; in one of the `formats`. What the server has written
 * out already stays as it is.
 */
export function parseTimeFun(time: Figure | null | undefined, format: keyof typeof formats = 'second') {
  if (!time) return ''
  const value = Number(time)
  if (Number.isNaN(value)) return String(time)
  return formats[format](chinaTime(value < firstMilliseconds ? value * 1000 : value))
}

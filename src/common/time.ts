export const twoDigits = (value: number) => String(value).padStart(2, '0')

const day = (date: Date) => `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`
const minute = (date: Date) => `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`

const formats = {
  /** 2024-05-04 18:30:00 */
  second: (date: Date) => `${day(date)} ${minute(date)}:${twoDigits(date.getSeconds())}`,
  /** 2024-05-04 */
  day,
  /** 2024-05-04 18:30 */
  minute: (date: Date) => `${day(date)} ${minute(date)}`,
  /** 2024年5月4日 18:30 */
  long: (date: Date) => `${date.getFullYear()}年${date.getMonth() + 1}月${date.getDate()}日 ${minute(date)}`,
  /** 05-04 */
  monthDay: (date: Date) => day(date).slice(5),
  /** 5月4日 18:30 */
  short: (date: Date) => `${date.getMonth() + 1}月${date.getDate()}日 ${minute(date)}`,
}

/** No phone shows a time before March 1973: what is smaller counts seconds, not milliseconds. */
const firstMilliseconds = 1e11

/** The text of a time in seconds or milliseconds; in one of the `formats`. What the server has written out already stays as it is. */
export function parseTimeFun(time: number | string | null | undefined, format: keyof typeof formats = 'second') {
  if (!time) return ''
  const value = Number(time)
  if (Number.isNaN(value)) return String(time)
  return formats[format](new Date(value < firstMilliseconds ? value * 1000 : value))
}

import { parseTimeFun, twoDigits } from '@/common/time'

/** For somebody who comes in an hour at the earliest: three columns for `q-wheels`, for today, tomorrow and the day after. */

const dayLength = 24 * 60 * 60 * 1000
const upFrom = (first: number, last: number, unit: string) =>
  Array.from({ length: Math.max(0, last - first + 1) }, (_, at) => ({ name: `${first + at}${unit}`, value: String(first + at) }))

const dayOf = (date: Date) => `${date.getFullYear()}/${date.getMonth() + 1}/${date.getDate()}`

/** A time as the columns have it: the one that was chosen before, else the first that isn't too early. */
export function columnsOf(chosen = '', now = Date.now()) {
  const date = chosen ? new Date(chosen.replaceAll('-', '/')) : new Date(now + 65 * 60 * 1000)
  return [dayOf(date), String(date.getHours()), String(date.getMinutes())]
}

/** The columns, without what has passed. */
export function timeColumns(now = new Date()) {
  const days = ['今', '明', '后'].map((mark, at) => {
    const value = dayOf(new Date(now.getTime() + at * dayLength))
    return { name: `${value}(${mark})`, value }
  })
  const [today] = days
  const first = now.getHours() + 1
  return [
    // Late in the evening today has no hour left.
    () => first > 23 ? days.slice(1) : days,
    (day: string) => upFrom(day === today.value ? first : 0, 23, '时'),
    (day: string, hour: string) => upFrom(day === today.value && Number(hour) === first ? now.getMinutes() : 0, 59, '分'),
  ]
}

/** The chosen time as a text; nothing when it is less than an hour away. */
export function comingTime([day, hour, minute]: string[], now = Date.now()) {
  const time = new Date(`${day} ${twoDigits(Number(hour))}:${twoDigits(Number(minute))}:00`).getTime()
  return time - now < 60 * 60 * 1000 ? undefined : parseTimeFun(time)
}

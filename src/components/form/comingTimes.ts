import type { ChinaTime } from '@/common/clock'
import { chinaTime, now, readTime } from '@/common/clock'
import { parseTimeFun } from '@/common/time'

/** For somebody who comes in an hour at the earliest. */

const hourLength = 3_600_000
const upFrom = (first: number, last: number, unit: string) =>
  Array.from({ length: Math.max(0, last - first + 1) }, (_, at) => ({ name: `${first + at}${unit}`, value: String(first + at) }))

const dayOf = ({ year, month, day }: ChinaTime) => `${year}/${month}/${day}`
const isSoon = (time: number, moment: number) => time - moment < hourLength

/** A time as the columns have it: the one that was chosen before, else the first that isn't too early. */
export function columnsOf(chosen = '', moment = now()) {
  const before = readTime(chosen)
  const time = chinaTime(before && !isSoon(before, moment) ? before : moment + 65 * 60_000)
  return [dayOf(time), String(time.hour), String(time.minute)]
}

const days = () => ['今', '明', '后'].map((mark, at) => {
  const value = dayOf(chinaTime(now() + at * 24 * hourLength))
  return { name: `${value}(${mark})`, value }
})
const isToday = (day: string) => day === dayOf(chinaTime())
const firstHour = () => chinaTime().hour + 1

/** Three columns for `q-wheels`, for today, tomorrow and the day after, without what has passed. */
export const timeColumns = [
  // Late in the evening today has no hour left.
  () => days().slice(firstHour() > 23 ? 1 : 0),
  (day: string) => upFrom(isToday(day) ? firstHour() : 0, 23, '时'),
  (day: string, hour: string) => upFrom(isToday(day) && Number(hour) === firstHour() ? chinaTime().minute : 0, 59, '分'),
]

/** The chosen time as a text; nothing when it is less than an hour away. */
export function comingTime([day, hour, minute]: string[], moment = now()) {
  const time = readTime(`${day} ${hour}:${minute}`)
  return isSoon(time, moment) ? undefined : parseTimeFun(time)
}

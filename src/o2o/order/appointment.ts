import { chinaTime, now } from '@/common/clock'
import type { Figure } from '@/common/records'
import { parseTimeFun, twoDigits } from '@/common/time'

/** When a service can be booked: today and some days after, at full tens of minutes between two hours. */
export interface Opening {
  appointment_day: Figure
  appointment_start: Figure
  appointment_end: Figure
}

export type Slot = [day: string, hour: number, minute: number]

const marks = ['(今天)', '(明天)', '(后天)']

const range = (from: number, to: number) => Array.from({ length: Math.max(0, to - from + 1) }, (_, at) => from + at)

/** The hours of each day. An end before the start lies in the night: its hours are the first ones of the day after. */
function hoursOf({ appointment_start, appointment_end }: Opening) {
  // A shop that says nothing takes bookings at any hour. 24 is midnight, and so is 0 as an end.
  const first = Number(appointment_start) || 0
  const last = Math.min(Number(appointment_end) || 23, 23)
  return first > last ? [...range(0, last), ...range(first, 23)] : range(first, last)
}
const lastDay = ({ appointment_day }: Opening) => Number(appointment_day) || 0
const dayAt = (later: number, moment = now()) => parseTimeFun(moment + later * 24 * 60 * 60 * 1000, 'day')
const nameOf = (day: string, moment = now()) => day.slice(5) + (marks.find((_, at) => day === dayAt(at, moment)) ?? '')

/** Those on which something is left to be booked. */
const daysOf = (opening: Opening, moment = now()) => range(0, lastDay(opening)).map(later => dayAt(later, moment))
  .filter(day => hoursOf(opening).some(hour => !refusalOf([day, hour, 50], moment)))

/** Three columns for `q-wheels`; the first is empty when nothing can be booked. */
export const slotColumns = (opening: Opening): ((...before: string[]) => { name: string, value: string }[])[] => [
  () => daysOf(opening).map(value => ({ value, name: nameOf(value) })),
  () => hoursOf(opening).map(hour => ({ value: String(hour), name: `${hour}点` })),
  () => range(0, 5).map(ten => ({ value: String(ten * 10), name: `${ten * 10}分` })),
]

/** Why a slot can't be booked; nothing when it can. */
export function refusalOf([day, hour, minute]: Slot, moment = now()) {
  const time = chinaTime(moment)
  if (day !== dayAt(0, moment)) return undefined
  if (hour < time.hour) return '不可预约过去的时间'
  return hour === time.hour && minute <= time.minute ? '不可选择过去的时间' : undefined
}

/** For the picker to begin with: the next full hour, or the next ten minutes in the last one. */
export function firstSlot(opening: Opening, moment = now()): Slot | undefined {
  const { hour: thisHour, minute } = chinaTime(moment)
  const hours = daysOf(opening, moment).flatMap(day => hoursOf(opening).map(hour => [day, hour] as const))
  const next = hours.find(([day, hour]) => day !== dayAt(0, moment) || hour > thisHour)
  if (next) return [...next, 0]
  return hours.length ? [dayAt(0, moment), thisHour, (Math.floor(minute / 10) + 1) * 10] : undefined
}

/** As the server reads it: the minute 0 is ":0". */
export const slotValue = ([day, hour, minute]: Slot) => `${day} ${hour}:${minute}`

/** As the buyer reads it: "05-04(今天) 9:40". */
export const slotText = ([day, hour, minute]: Slot, moment = now()) => `${nameOf(day, moment)} ${hour}:${twoDigits(minute)}`

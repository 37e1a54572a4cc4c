import { parseTimeFun, twoDigits } from '@/common/time'

/** When a service can be booked: today and some days after, at full tens of minutes between two hours. */
export interface Opening {
  appointment_day: number | string
  appointment_start: number | string
  appointment_end: number | string
}

type Slot = [day: string, hour: number, minute: number]

const marks = ['(今天)', '(明天)', '(后天)']

const range = (from: number, to: number) => Array.from({ length: Math.max(0, to - from + 1) }, (_, at) => from + at)

export function slotColumns({ appointment_day, appointment_start, appointment_end }: Opening, now = new Date()) {
  const days = range(0, Number(appointment_day)).map((at) => {
    const day = new Date(now.getFullYear(), now.getMonth(), now.getDate() + at).getTime()
    return { value: parseTimeFun(day, 'day'), name: parseTimeFun(day, 'monthDay') + (marks[at] ?? '') }
  })
  const hours = range(Number(appointment_start), Number(appointment_end)).map(hour => ({ value: String(hour), name: `${hour}点` }))
  const minutes = range(0, 5).map(ten => ({ value: String(ten * 10), name: `${ten * 10}分` }))
  return [days, hours, minutes]
}

/** Why a slot can't be booked; nothing when it can. */
export function refusalOf([day, hour, minute]: Slot, now = new Date()) {
  if (day !== parseTimeFun(now.getTime(), 'day')) return undefined
  if (hour < now.getHours()) return '不可预约过去的时间'
  return hour === now.getHours() && minute < now.getMinutes() ? '不可选择过去的时间' : undefined
}

/** The first full hour that can still be booked, for the picker to begin with. */
export function firstSlot(opening: Opening, now = new Date()): Slot | undefined {
  const [days, hours] = slotColumns(opening, now)
  const today = hours.find(({ value }) => Number(value) > now.getHours())
  const day = today ? days[0] : days[1]
  return day && hours[0] && [day.value, Number((today ?? hours[0]).value), 0]
}

/** As the server reads it: the minute 0 is ":0". */
export const slotValue = ([day, hour, minute]: Slot) => `${day} ${hour}:${minute}`

/** As the buyer reads it: "05-04(今天) 9:40". */
export const slotText = (day: string, [, hour, minute]: Slot) => `${day} ${hour}:${twoDigits(minute)}`

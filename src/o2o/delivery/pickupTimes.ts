const minute = 60 * 1000
const hour = 60 * minute

interface Option { name: string, value: number }

/** As the server takes a day: "2027/1/5". */
const dayText = (date: Date) => [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('/')

const dayFrom = (now: Date, days: number) => new Date(now.getFullYear(), now.getMonth(), now.getDate() + days)

/** Today, tomorrow and the day after; late in the evening today has no time left. */
export function pickupDays(now = new Date()): Option[] {
  const days = ['今', '明', '后'].map((mark, value) => ({ name: `${dayText(dayFrom(now, value))}(${mark})`, value }))
  return now.getHours() < 23 ? days : days.slice(1)
}

const count = (length: number, unit: string): Option[] => Array.from({ length }, (_, value) => ({ name: `${value}${unit}`, value }))
export const hours = count(24, '时')
export const minutes = count(60, '分')

/** The chosen time as the server takes it; nothing when it is less than an hour away. */
export function pickupTime([days, at, past]: number[], now = new Date()) {
  const date = dayFrom(now, days)
  const text = `${dayText(date)} ${at}:${past}:00`
  date.setHours(at, past)
  return date.getTime() - now.getTime() < hour ? undefined : text
}

/** Where the wheels stand when they open: at the time chosen before, else at the first quarter that leaves a moment to confirm it. */
export function firstPickup(chosen: string, now = new Date()) {
  const soonest = Math.ceil((now.getTime() + hour + 5 * minute) / (15 * minute)) * 15 * minute
  const date = new Date(Math.max(soonest, chosen ? new Date(chosen).getTime() : 0))
  const days = [0, 1, 2].findIndex(one => dayText(dayFrom(now, one)) === dayText(date))
  return [days, date.getHours(), date.getMinutes()]
}

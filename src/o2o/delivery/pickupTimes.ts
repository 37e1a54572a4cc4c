const hour = 60 * 60 * 1000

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
export function pickupTime([day, at, minute]: number[], now = new Date()) {
  const date = dayFrom(now, day)
  const text = `${dayText(date)} ${at}:${minute}:00`
  date.setHours(at, minute)
  return date.getTime() - now.getTime() < hour ? undefined : text
}

import { chinaTime, now } from '@/common/clock'
import { parseTimeFun, twoDigits } from '@/common/time'

export interface TimeConfig {
  /** The courier comes from then on, until then: "9:00", "17:00". */
  reservationStartTime: string
  reservationEndTime: string
  /** Minutes from one time to the next. */
  reservationTimeDifference: number
}

export interface PickupDay {
  date_zh: string
  week: string
  /** As the server gets it: "2027-01-02". */
  date_en: string
  times: string[]
}

const minutesOf = (time: string) => time.split(':').reduce((sum, part) => sum * 60 + Number(part), 0)

const dayLength = 24 * 60 * 60 * 1000

/** Today, tomorrow and the day after, with the times that are still to come. A day without any isn't offered. */
export function pickupDays(
  { reservationStartTime, reservationEndTime, reservationTimeDifference: step }: TimeConfig,
  moment = now(),
): PickupDay[] {
  const start = minutesOf(reservationStartTime)
  const count = Math.floor((minutesOf(reservationEndTime) - start) / step) + 1
  const times = Array
    .from({ length: count }, (_, at) => start + at * step)
    .map(minutes => `${twoDigits(Math.floor(minutes / 60))}:${twoDigits(minutes % 60)}`)
  const { hour, minute } = chinaTime(moment)
  return ['今天', '明天', '后天'].map((date_zh, at) => {
    const day = moment + at * dayLength
    return {
      date_zh,
      week: `周${'日一二三四五六'[chinaTime(day).weekday]}`,
      date_en: parseTimeFun(day, 'day'),
      times: at ? times : times.filter(time => minutesOf(time) > hour * 60 + minute),
    }
  }).filter(day => day.times.length)
}

import { chinaTime, now } from '@/common/clock'
import type { ServiceHours } from '@/common/endpoints/homeService'

/**
 * Two rules of the clock, which differ on purpose: what a service's page promises as the next time counts half hours, while
 * of the times that the server offers for today all of the current hour have passed.
 */

/** The next time at which somebody can come, like "今天" and "15:30"; nothing outside of the service's hours. */
export function nextTime({ reserve_start_time: start, reserve_end_time: end, reserve_interval }: ServiceHours, moment = now()) {
  const { hour, minute } = chinaTime(moment)
  if (hour < Number(start) || hour > Number(end)) return undefined
  if (Number(reserve_interval) !== 1 && minute <= 30) return { day: '今天', time: `${hour}:30` }
  return hour + 1 > Number(end) ? { day: '明天', time: `${start}:00` } : { day: '今天', time: `${hour + 1}:00` }
}

const hourOf = (time: string) => Number.parseInt(time)

/** Of today's times. */
export const isPast = (time: string, moment = now()) => hourOf(time) <= chinaTime(moment).hour

export const isNight = (time: string) => hourOf(time) >= 17

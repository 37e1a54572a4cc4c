import { chinaTime, now } from '@/common/clock'
import type { ServiceHours } from '@/common/endpoints/homeService'

/**
 * Two rules of the clock, which differ on purpose: what a service's page promises as the next time counts half hours, while
 * of the times that the server offers for today all of the current hour have passed.
 */

/**
 * The next time at which somebody can come, like "今天" and "15:30"; nothing outside of the service's hours. An end before the
 * start lies in the night. Who tells no hours comes at any.
 */
export function nextTime({ reserve_start_time, reserve_end_time, reserve_interval }: ServiceHours, moment = now()) {
  const [start, end] = [Number(reserve_start_time) || 0, Number(reserve_end_time) || 24]
  const isOpen = (hour: number) => start > end ? hour >= start || hour <= end : hour >= start && hour <= end
  const { hour, minute } = chinaTime(moment)
  if (!isOpen(hour)) return undefined
  if (Number(reserve_interval) !== 1 && minute <= 30) return { day: '今天', time: `${hour}:30` }
  const next = hour + 1
  if (isOpen(next)) return next < 24 ? { day: '今天', time: `${next}:00` } : { day: '明天', time: '0:00' }
  return { day: hour < start ? '今天' : '明天', time: `${reserve_start_time || 0}:00` }
}

const hourOf = (time: string) => Number.parseInt(time)

/** Of today's times. */
export const isPast = (time: string, moment = now()) => hourOf(time) <= chinaTime(moment).hour

export const isNight = (time: string) => hourOf(time) >= 17

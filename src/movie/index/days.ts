import { chinaTime, now } from '@/common/clock'
import { parseTimeFun } from '@/common/time'

const dayLength = 24 * 60 * 60 * 1000

/** The tab of a day, given in seconds: "今天05-04", "明天05-05", "周六05-06". */
export function dayName(seconds: number, moment = now()) {
  const later = [moment, moment + dayLength].findIndex(time => parseTimeFun(time, 'day') === parseTimeFun(seconds, 'day'))
  return (['今天', '明天'][later] ?? `周${'日一二三四五六'[chinaTime(seconds * 1000).weekday]}`) + parseTimeFun(seconds, 'monthDay')
}

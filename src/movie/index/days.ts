import dayjs from 'dayjs'
import { parseTimeFun } from '@/common/time'

/** The tab of a day, given in seconds: "今天05-04", "明天05-05", "周六05-06". */
export function dayName(seconds: number, now = Date.now()) {
  const day = dayjs(seconds * 1000)
  const later = day.startOf('day').diff(dayjs(now).startOf('day'), 'day')
  return (['今天', '明天'][later] ?? `周${'日一二三四五六'[day.day()]}`) + parseTimeFun(seconds, 6)
}

import type { Figure } from '@/common/records'

/** Asks for all fans, the newest first. Dates are written "2024.05.01". */
export const allFans = {
  /** The position in `timeType`. */
  time_type: 0,
  start_time: '',
  end_time: '',
  user_level: '0' as Figure,
  /** By the time of registration: "2" the newest first, "1" the oldest. */
  created_time_sort: '2',
}

export const timeType = ['全部', '今天', '昨天', '近7天', '近30天', '本月', '上月']

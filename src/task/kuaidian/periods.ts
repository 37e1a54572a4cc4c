import type { PricePeriod } from '@/common/endpoints/charging'

/** "07:00:00" → ["07", "00"] */
function partsOf(time: unknown) {
  const text = String(time ?? '')
  return [text.slice(0, 2), text.slice(3, 5)]
}

const clock = (time: unknown) => partsOf(time).join(':')

function hoursOf(time: unknown) {
  const [hours, minutes] = partsOf(time).map(Number)
  return hours + minutes / 60 || 0
}

/** The two ends of "14:00:00-18:00:00". */
const endsOf = (period: unknown) => String(period ?? '').split('-')

/** "14:00:00-18:00:00" → "14:00-18:00" */
export const clockSpan = (period: string) => endsOf(period).map(clock).join('-')

export interface DayPrice {
  /** "07:00 - 10:00" */
  span: string
  /** In hours from midnight. */
  start: number
  end: number
  /** "--" where the server doesn't tell both parts. */
  total: string
  elecPrice: PricePeriod['elecPrice']
  sevicePrice: PricePeriod['sevicePrice']
  isLowest: boolean
  isNow: boolean
}

/** As they lie between midnight and midnight: a period of the night has two parts. */
export const inDay = (prices: DayPrice[]) => prices
  .flatMap(one => one.end > one.start ? [one] : [{ ...one, end: 24 }, { ...one, start: 0 }])
  .sort((one, other) => one.start - other.start)

function totalOf(...parts: PricePeriod['elecPrice'][]) {
  const total = parts.reduce((sum: number, part) => sum + parseFloat(String(part)), 0)
  return total >= 0 ? total.toFixed(2) : '--'
}

/** What a kilowatt hour costs through the day; all that share the lowest price are marked. */
export function dayPrices(periods: PricePeriod[] | null | undefined, currentTime?: string): DayPrice[] {
  const rows = (periods ?? []).map(({ startTime, endTime, elecPrice, sevicePrice }) => ({
    span: `${clock(startTime)} - ${clock(endTime)}`,
    start: hoursOf(startTime),
    // A day's last period may end at 00:00.
    end: hoursOf(endTime) || 24,
    total: totalOf(elecPrice, sevicePrice),
    elecPrice,
    sevicePrice,
    isNow: [startTime, endTime].join() === endsOf(currentTime).join(),
  }))
  const lowest = Math.min(...rows.map(({ total }) => Number(total)).filter(total => total >= 0))
  return rows.map(row => ({ ...row, isLowest: Number(row.total) === lowest }))
}

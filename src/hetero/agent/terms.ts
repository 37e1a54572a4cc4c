import { momentOf } from '@/common/clock'
import { $balance, $commission, $points } from '@/common/credits'
import type { Figure } from '@/common/records'

/** What subsidies are paid in: 1 points, 2 balance, 3 commission. */
const credits = [undefined, { credit: $points, sign: '★' }, { credit: $balance, sign: '¥' }, { credit: $commission, sign: '%' }]

export const creditName = (type: Figure | undefined) => credits[Number(type)]?.credit.name ?? ''
export const creditSign = (type: Figure) => credits[Number(type)]?.sign ?? ''

/** 1 province, 2 city, else district. */
export const levelName = (level: Figure | undefined, words: [province: string, city: string, district: string]) =>
  words[Number(level) - 1] ?? words[2]

/** The first and the last second of a month, "2026-02". */
export function secondsOf(month: string): [from: number, to: number] {
  const [year, number] = month.split('-').map(Number)
  const first = (months: number) => momentOf(year, number + months) / 1000
  return [first(0), first(1) - 1]
}

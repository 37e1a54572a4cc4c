import { computed, shallowRef } from 'vue'
import { computeNum } from '@/common/numbers'
import type { Figure } from '@/common/records'

export interface FeeMonth {
  id: Figure
  month: Figure
  fee: Figure
  /** It can be paid. */
  open: boolean
}

export interface FeeYear {
  id: Figure
  year: Figure
  price: Figure
  /** Under the price. */
  note: string
  /** Under the price of each month. */
  unit: string
  months: FeeMonth[]
}

export const openMonths = ({ months }: FeeYear) => months.filter(({ open }) => open)

/** The months to pay, in the order in which they were chosen; all of one year. */
export function useMonths() {
  const year = shallowRef<FeeYear>()
  const chosen = shallowRef<FeeMonth[]>([])

  const isOf = ({ id }: FeeYear) => year.value?.id === id && chosen.value.length > 0
  const isChosen = (of: FeeYear, { id }: FeeMonth) => isOf(of) && chosen.value.some(month => month.id === id)
  const isWhole = (of: FeeYear) => isOf(of) && chosen.value.length === openMonths(of).length

  function choose(of: FeeYear, months: FeeMonth[]) {
    year.value = months.length ? of : undefined
    chosen.value = months
  }
  function toggle(of: FeeYear, month: FeeMonth) {
    if (!isOf(of)) choose(of, [month])
    else if (isChosen(of, month)) choose(of, chosen.value.filter(({ id }) => id !== month.id))
    else choose(of, [...chosen.value, month])
  }

  return {
    year,
    chosen,
    /** Unknown where one of the fees is. */
    total: computed(() => chosen.value.reduce<number | undefined>((sum, { fee }) => computeNum('add', sum, fee), 0)),
    isChosen,
    isWhole,
    toggle,
    toggleYear: (of: FeeYear) => choose(of, isWhole(of) ? [] : openMonths(of)),
    /** New bills have come: what was paid elsewhere meanwhile is not to be paid again. */
    renew(years: FeeYear[]) {
      const now = years.find(({ id }) => id === year.value?.id)
      const open = now ? openMonths(now).map(({ id }) => id) : []
      if (now) choose(now, chosen.value.filter(({ id }) => open.includes(id)))
      else chosen.value = []
    },
  }
}

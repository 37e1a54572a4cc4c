import { allowLogin } from '@/common/guest'

/** `useSubmit` for a button that stands in every row of a list: one write at a time for each row, not for all of them. */
export function useRowSubmit<Row extends object, More extends unknown[]>(work: (row: Row, ...more: More) => Promise<unknown>) {
  const busy = new Set<Row>()

  return async function submit(row: Row, ...more: More) {
    if (busy.has(row)) return
    busy.add(row)
    allowLogin()
    try {
      await work(row, ...more)
    }
    finally {
      busy.delete(row)
    }
  }
}

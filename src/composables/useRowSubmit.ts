import { useSubmit } from './useSubmit'

/** `useSubmit` for a button that stands in every row of a list: one write at a time for each row, not for all of them. */
export function useRowSubmit<Row extends object, More extends unknown[]>(work: (row: Row, ...more: More) => Promise<unknown>) {
  const buttons = new WeakMap<Row, (row: Row, ...more: More) => Promise<unknown>>()

  return async function submit(row: Row, ...more: More) {
    const press = buttons.get(row) ?? useSubmit(work).submit
    buttons.set(row, press)
    await press(row, ...more)
  }
}

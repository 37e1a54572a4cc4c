import { useSubmit } from './useSubmit'

/**
 * `useSubmit` for a button that stands in every row of a list: one write at a time for each row, not for all of them, which would
 * drop a tap on the next row while the list is read again. With `inTurn` that one waits until the work before has ended, for writes
 * that build on what it has changed.
 */
export function useRowSubmit<Row extends object, More extends unknown[]>(
  work: (row: Row, ...more: More) => Promise<unknown>,
  { inTurn = false } = {},
) {
  const buttons = new WeakMap<Row, (row: Row, ...more: More) => Promise<unknown>>()
  let before: Promise<unknown> = Promise.resolve()

  function wait(row: Row, ...more: More) {
    const turn = before.then(() => work(row, ...more))
    before = turn.catch(() => {})
    return turn
  }

  return async function submit(row: Row, ...more: More) {
    const press = buttons.get(row) ?? useSubmit(inTurn ? wait : work).submit
    buttons.set(row, press)
    await press(row, ...more)
  }
}

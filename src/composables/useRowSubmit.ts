import { useSubmit } from './useSubmit'

/**
 * `useSubmit` for a button that stands in every row of a list: one write at a time for each row. One for all of them would drop a tap
 * on the next row while the first is being written. With `inTurn` the next one waits for it, where writes build on each other.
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

/** The server may have more prizes than the wheel shows. */
export const mostFields = 8

interface Run {
  /** The field that is lit; -1: none. */
  index: number
  /** Steps since the prize is known. */
  times: number
  /** Milliseconds to the next step. */
  speed: number
  isOver: boolean
}

export const begin = (index: number): Run => ({ index, times: 0, speed: 100, isOver: false })

/**
 * Lights the next one of so many fields. Until the prize is known the light runs evenly; then it slows down, and stops on the prize's
 * field after 24 steps. For a prize that has no field (-1) it goes out after 32.
 */
export function turn({ index, times, speed }: Run, fields: number, prize?: number): Run {
  const next = (index + 1) % fields
  if (prize === undefined) return { index: next, times, speed, isOver: false }
  if (prize < 0 && times === 31) return { index: -1, times: 32, speed, isOver: true }
  return { index: next, times: times + 1, speed: speed + 8, isOver: times >= 24 && next === prize }
}

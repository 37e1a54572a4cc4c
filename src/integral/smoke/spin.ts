/** The fields of the wheel, lit one after the other. */
export const fields = 8

interface Run {
  index: number
  /** Steps since the prize is known. */
  times: number
  /** Milliseconds to the next step. */
  speed: number
  isOver: boolean
}

export const begin = (index: number): Run => ({ index, times: 0, speed: 100, isOver: false })

/**
 * Lights the next field. Until the prize is known the light runs evenly; then it slows down and stops on the prize's field
 * after three rounds or more. A prize that has no field (-1) ends the fourth round.
 */
export function turn({ index, times, speed }: Run, prize?: number): Run {
  const next = (index + 1) % fields
  if (prize === undefined) return { index: next, times, speed, isOver: false }
  const isOver = times >= 3 * fields && (next === prize || times === 4 * fields - 1)
  return { index: next, times: times + 1, speed: speed + 8, isOver }
}

import type { Seat } from '@/common/endpoints/movie'

/** What is chosen by one tap: a seat, or a sofa with both of its seats. */
export interface Place {
  key: string
  seats: Seat[]
  /** Its left edge and its row, in widths of a seat. */
  x: number
  y: number
  sold: boolean
}

const isSold = ({ is_sold }: Seat) => is_sold === 1

export function placesOf(seats: Seat[]): Place[] {
  const rightOf = ({ x, y }: Seat) => seats.find(seat => seat.y === y && seat.x === x + 1 && Number(seat.couple) === 2)
  const isRightHalf = (seat: Seat) =>
    Number(seat.couple) === 2 && seats.some(({ x, y, couple }) => y === seat.y && x === seat.x - 1 && Number(couple) === 1)
  return seats.filter(seat => !isRightHalf(seat)).map((seat) => {
    const right = Number(seat.couple) === 1 ? rightOf(seat) : undefined
    const both = right ? [seat, right] : [seat]
    // Nobody shares a sofa with strangers.
    return { key: seat.seat_no, seats: both, x: seat.x, y: seat.y, sold: both.some(isSold) }
  })
}

/** The place under a finger, or the nearest, since a finger is wider than a gap; none where that is sold: tickets can't be changed. */
export function nearest(places: Place[], x: number, y: number) {
  let best: Place | undefined
  let least = 0.85
  for (const place of places) {
    const width = place.seats.length
    const distance = Math.hypot(Math.max(0, Math.abs(place.x + width / 2 - x) - (width - 1) / 2), place.y + 0.5 - y)
    if (distance >= least) continue
    best = place
    least = distance
  }
  return best?.sold ? undefined : best
}

export const seatsOf = (places: Place[]) => places.flatMap(({ seats }) => seats)

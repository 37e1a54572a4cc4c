/*
 * Checks which seat a tap on the hall plan selects and how the tabs name the days of the shows.
 * Taps are given in seat widths, so the seat with x = 2 covers 2 to 3.
 */
import { describe, expect, test } from 'vitest'
import type { Seat } from '@/common/endpoints/movie'
import { dayName } from '@/movie/index/days'
import { nearest, placesOf } from '@/movie/seat/places'
import { inChina } from './support/inChina'

const seat = (x: number, is_sold = 0, couple = 0): Seat => ({ seat_no: `1-${x}`, seat_piece_name: `1排${x + 1}座`, row_name: '1', x, y: 0, is_sold, couple })

describe('a tap on the hall', () => {
  // Seat 1 is sold, 3 is an aisle, 4 and 5 form a sofa, 6 and 7 a sofa with one half sold, and 8
  // lacks its partner.
  const places = placesOf([seat(0), seat(1, 1), seat(2), seat(4, 0, 1), seat(5, 0, 2), seat(6, 0, 1), seat(7, 1, 2), seat(8, 0, 2)])

  // A tap at 3.2 is 0.2 from seat 2 and goes to it, but one at 1.1 lies on a sold seat and isn't
  // passed on to its free neighbour. A sofa answers with the key of its left half.
  test.each([
    ['on a seat', 0.5, 0.5, '1-0'],
    ['beside a seat, on the aisle', 3.2, 0.6, '1-2'],
    ['on a sold seat', 1.5, 0.5, undefined],
    ['on the edge of a sold seat', 1.1, 0.5, undefined],
    ['on the right half of a sofa', 5.4, 0.5, '1-4'],
    ['on a sofa of which one half is sold', 6.9, 0.5, undefined],
    ['on half a sofa that stands alone', 8.5, 0.5, '1-8'],
    ['far from all seats', 2.5, 3, undefined],
  ])('%s', (_, x, y, key) => expect(nearest(places, x, y)?.key).toBe(key))
})

test.each([
  ['2024-05-03T20:00', '今天05-03'],
  ['2024-05-04T00:10', '明天05-04'],
  ['2024-05-05T12:00', '周日05-05'],
  // The same day of another month.
  ['2024-06-03T12:00', '周一06-03'],
])('the tab of %s, seen on the third of May', (day, name) => {
  // The show is given in seconds, the present in milliseconds. At 23:50, a show twenty minutes
  // later is already tomorrow's.
  expect(dayName(inChina(day) / 1000, inChina('2024-05-03T23:50'))).toBe(name)
})

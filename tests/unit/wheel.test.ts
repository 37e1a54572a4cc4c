import { expect, it } from 'vitest'
import { begin, turn } from '@/integral/smoke/spin'

function run(from: number, fields: number, prize: number) {
  let state = begin(from)
  let steps = 0
  let time = 0
  do {
    if (steps) time += state.speed
    state = turn(state, fields, prize)
    steps += 1
  } while (!state.isOver)
  return [state.index, steps, time]
}

it.each([
  { from: -1, fields: 8, prize: 0, ends: [0, 25, 4800] },
  { from: -1, fields: 8, prize: 3, ends: [3, 28, 5724] },
  { from: -1, fields: 8, prize: 7, ends: [7, 32, 7068] },
  { from: 5, fields: 8, prize: 6, ends: [6, 25, 4800] },
  { from: -1, fields: 6, prize: 5, ends: [5, 30, 6380] },
  { from: -1, fields: 1, prize: 0, ends: [0, 25, 4800] },
  { from: -1, fields: 8, prize: -1, ends: [-1, 32, 7068] },
])('from field $from of $fields the light stops for prize $prize after its rounds', ({ from, fields, prize, ends }) => {
  expect(run(from, fields, prize)).toEqual(ends)
})

it('the light goes on evenly until the prize is known', () => {
  let state = begin(7)
  for (let step = 0; step < 100; step++) state = turn(state, 8)
  expect(state).toMatchObject({ index: 3, speed: 100, isOver: false })
})

import { expect, it } from 'vitest'
import { begin, turn } from '@/integral/smoke/spin'

function run(from: number, prize: number) {
  let state = begin(from)
  let steps = 0
  let time = 0
  do {
    if (steps) time += state.speed
    state = turn(state, prize)
    steps += 1
  } while (!state.isOver)
  return [state.index, steps, time]
}

it.each([
  { from: -1, prize: 0, ends: [0, 25, 4800] },
  { from: -1, prize: 3, ends: [3, 28, 5724] },
  { from: -1, prize: 7, ends: [7, 32, 7068] },
  { from: 5, prize: 6, ends: [6, 25, 4800] },
  { from: -1, prize: -1, ends: [7, 32, 7068] },
])('from field $from the light stops for prize $prize after its rounds', ({ from, prize, ends }) => {
  expect(run(from, prize)).toEqual(ends)
})

it('the light goes on evenly until the prize is known', () => {
  let state = begin(7)
  for (let step = 0; step < 100; step++) state = turn(state)
  expect(state).toMatchObject({ index: 3, speed: 100, isOver: false })
})

import { beforeEach, expect, it, vi } from 'vitest'
import { reactive } from 'vue'
import { $http } from '@/common/http'
import { mayLeave } from '@/common/mayLeave'
import { jumpTo } from '@/common/navigate'
import { store } from '@/common/store'
import { useBackKey } from '@/composables/useBackKey'
import { useGoBackSoon } from '@/composables/useGoBackSoon'
import { useRowSubmit } from '@/composables/useRowSubmit'
import { useSubmit } from '@/composables/useSubmit'
import { useWayOut } from '@/composables/useWayOut'
import { openPage } from './support/page'
import { phone } from './support/phone'

beforeEach(() => {
  vi.useFakeTimers()
  store.set('uSid', 's1')
})

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)

/** A write that is answered at once. */
async function write(row?: object, code = 200) {
  const answer = $http.post('postAd_del', { row })
  phone.requests.at(-1)?.answer({ code, msg: '', data: {} })
  await answer
}
const rows = () => phone.requests.map(({ options }) => (options.data as { row?: object }).row)

it('a burst of taps is one, however quick the answer; a tap after it is another', async () => {
  const submit = useSubmit(() => write()).submit as (tap: object) => Promise<unknown>
  for (const wait of [0, 200, 300, 300, 500]) {
    await pass(wait)
    await submit({ type: 'tap', target: {} })
  }
  expect(rows()).toHaveLength(2)
})

it('a page that a button has opened isn\'t opened again by the same burst, once its user is back', async () => {
  const work = vi.fn(() => Promise.resolve(jumpTo('/pages/set/set')))
  const { submit } = useSubmit(work)
  await submit()
  await submit()
  expect(work).toHaveBeenCalledTimes(1)
})

it('what was refused can be tried again at once, and another row has a button of its own', async () => {
  const { submit } = useSubmit(() => write(undefined, 500))
  await submit()
  await submit()
  expect(rows()).toHaveLength(2)

  const [one, other] = [{ id: 1 }, { id: 2 }]
  const [press, pressRow] = [useSubmit(write).submit, useRowSubmit((row: object) => write(row))]
  for (const row of [one, one, other, other]) await press(row)
  for (const row of [one, other, one, other]) await pressRow(row)
  expect(rows().slice(2)).toEqual([one, other, one, other])
})

it('a tap on another row is not lost while the first one is read again', async () => {
  const told: string[] = []
  const press = useRowSubmit(async ({ name }: { name: string }) => {
    told.push(`${name} begins`)
    await pass(100)
    told.push(`${name} ends`)
  }, { inTurn: true })
  const [one, other] = [{ name: 'one' }, { name: 'other' }]
  await Promise.all([press(one), press(one), press(other)])
  expect(told).toEqual(['one begins', 'one ends', 'other begins', 'other ends'])
})

it.each([false, true])('each button of a row is one of its own, in turn: %s', async (inTurn) => {
  const press = useRowSubmit((row: object, step: string) => write({ row, step }), { inTurn })
  const row = { id: 1 }
  for (const step of ['check', 'check', 'hand over']) await press(row, step)
  expect(rows()).toEqual([{ row, step: 'check' }, { row, step: 'hand over' }])
})

it('the back key closes what was opened last, one at a press, and then leaves the page', async () => {
  const open = reactive<string[]>([])
  const layer = (name: string) => useBackKey(() => open.includes(name), () => open.splice(open.indexOf(name), 1))
  const { tell } = openPage(() => ['dialog', 'sheet'].forEach(layer))
  for (const name of ['sheet', 'dialog']) {
    open.push(name)
    await pass(1)
  }
  const left: unknown[] = []
  for (let press = 0; press < 3; press++) {
    const stays = (await tell('onBackPress', { from: 'backbutton' })).includes(true)
    await pass(1)
    left.push([stays, ...open])
  }
  expect(left).toEqual([[true, 'sheet'], [true], [false]])
})

it('who leaves a form with something in it is asked, but not once it has been sent', async () => {
  const { result: goBackSoon } = openPage(() => {
    useWayOut({ hasSteps: () => false, stepBack: () => {}, isUnsaved: () => true })
    return useGoBackSoon()
  })
  const questions = () => phone.calls.filter(({ name }) => name === 'showModal').length
  void mayLeave()
  await pass(1)
  expect(questions()).toBe(1)
  void goBackSoon()
  expect([await mayLeave(), questions()]).toEqual([true, 1])
})

import { expect, test, vi } from 'vitest'
import type { UserInfo } from '@/common/records'
import { store } from '@/common/store'
import { onLoggedIn, onLogin } from '@/composables/onLoggedIn'
import { useSubmit } from '@/composables/useSubmit'
import { useVisit } from '@/composables/useVisit'
import { openPage } from './support/page'

test('a visited row is looked at again when the server has done at last what the user wanted there', async () => {
  const back = vi.fn()
  const { result: visit, tell, close } = openPage(() => useVisit<string>(back))
  let answer = () => {}
  const { submit } = useSubmit(() => new Promise<void>(resolve => answer = resolve))
  visit('M1')
  void submit()
  await tell('onShow')
  expect(back.mock.calls).toEqual([['M1']])
  answer()
  await vi.waitFor(() => expect(back).toHaveBeenCalledTimes(2))

  visit('M2')
  void submit()
  await tell('onShow')
  close()
  answer()
  await Promise.resolve()
  expect(back).toHaveBeenCalledTimes(3)
})

test.each([
  ['a guest', undefined],
  // Its pages were answered as a guest's.
  ['a user whose session had ended unseen', 'sid-0'],
])('what %s was told is asked for again once he has logged in', async (_, session) => {
  if (session) {
    store.set('userInfo', { no: '8001' } as UserInfo)
    store.set('uSid', session)
  }
  const act = vi.fn()
  const { tell } = openPage(() => onLogin(act))
  await tell('onShow')
  expect(act).not.toHaveBeenCalled()
  store.set('userInfo', { no: '8001' } as UserInfo)
  store.set('uSid', 'sid-1')
  await tell('onShow')
  await tell('onShow')
  expect(act).toHaveBeenCalledTimes(1)
})

test('what begins with the user doesn\'t begin anew when he logs in again in the middle', async () => {
  const act = vi.fn()
  const { tell } = openPage(() => onLoggedIn(act))
  await tell('onShow')
  expect(act).not.toHaveBeenCalled()
  store.set('userInfo', { no: '8001' } as UserInfo)
  for (const session of ['sid-1', 'sid-2']) {
    store.set('uSid', session)
    await tell('onShow')
  }
  expect(act).toHaveBeenCalledTimes(1)
})

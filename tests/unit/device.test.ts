/*
 * Checks that a phone number is dialled directly on Android, while iOS and Windows show a question
 * first.
 */
import { expect, test } from 'vitest'
import { makeTel } from '@/common/device'
import { store } from '@/common/store'
import { phone } from './support/phone'

test.each([
  ['android', 'makePhoneCall'],
  ['ios', 'showModal'],
  ['windows', 'showModal'],
])('a phone number on %s: %s', async (osName, done) => {
  store.set('dispose', { osName } as NonNullable<ReturnType<typeof store.get<'dispose'>>>)
  void makeTel('4001234567')
  // makeTel isn't awaited, so the recorded calls are polled until the expected one appears.
  await expect.poll(() => phone.calls.map(({ name }) => name)).toContain(done)
  // A browser shows the next question after this one.
  if (done === 'showModal') phone.asked(done).success?.({ confirm: false, cancel: true, errMsg: '' })
})

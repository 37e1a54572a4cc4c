import { expect, it, vi } from 'vitest'
import { store } from '@/common/store'
import { useRewardedVideo } from '@/composables/useRewardedVideo'
import { openPage } from '../support/page'
import { phone } from '../support/phone'

/** An ad on a phone: whether it comes, and what becomes of it. */
interface Ad { loads?: boolean, show: (tell: { close: (how: object) => void, fail: () => void }) => void }

it.each<[string, Ad]>([
  ['watched', { show: ({ close }) => close({ isEnded: true }) }],
  ['left', { show: ({ close }) => close({ isEnded: false }) }],
  // It breaks off by itself.
  ['failed', { show: ({ fail }) => fail() }],
  // It neither comes nor fails.
  ['failed', { loads: false, show: () => {} }],
])('a rewarded video ends as %s: %o', async (end, { loads = true, show }) => {
  vi.useFakeTimers()
  store.set('has_read_privacy', true)
  let close: (how: object) => void = () => {}
  let fail = () => {}
  phone.services.createRewardedVideoAd = () => ({
    onLoad: (done: () => void) => loads && done(),
    onClose: (done: typeof close) => close = done,
    onError: (done: typeof fail) => fail = done,
    show: async () => show({ close, fail }),
    destroy: () => {},
  })
  const { result: watch } = openPage(() => useRewardedVideo())
  const run = watch({ adpid: '1', type: 1 })
  await vi.advanceTimersByTimeAsync(30_000)
  expect((await run).end).toBe(end)
})

import { ref } from 'vue'
import { noteTap } from '@/common/guest'
import { written } from '@/common/http'
import { underWay } from '@/common/lateWrites'
import { moves } from '@/common/navigate'

/** Milliseconds between the taps of a burst, at most. */
const pause = 400

/** A handler that is bound without arguments gets the tap's event, which is new each time. */
const isEvent = (given: unknown) => typeof given === 'object' && given !== null && 'type' in given && 'target' in given

/**
 * One write in flight for each button, whatever the user taps. What was done, or has led to another page, isn't done again by the
 * same burst of taps, however quick the answer; with `again` it may be, where nothing is done twice by that. `busy` is on until the
 * work has ended.
 */
export function useSubmit<Args extends unknown[], Result>(work: (...args: Args) => Promise<Result>, { again = false } = {}) {
  const busy = ref(false)
  let tappedAt = 0
  /** What the last run was called with, if it has done something. */
  let done: unknown[] | undefined

  async function submit(...args: Args) {
    const isBurst = Math.abs(Date.now() - tappedAt) < pause && done?.every((given, at) => given === args[at] || isEvent(given))
    tappedAt = Date.now()
    if (busy.value || isBurst) return undefined
    // A natively drawn page tells of no others.
    noteTap()
    busy.value = true
    const before = written + moves
    try {
      return await underWay(work(...args))
    }
    finally {
      done = written + moves > before && !again ? args : undefined
      busy.value = false
    }
  }

  return { busy, submit }
}

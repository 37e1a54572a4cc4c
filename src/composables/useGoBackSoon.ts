import { pageInFront } from '@/common/guest'
import { partingQuestions } from '@/common/mayLeave'
import { goBack } from '@/common/navigate'
import { wait } from '@/common/wait'
import { useInFront } from './useInFront'

/**
 * The way back after a write: `const goBackSoon = useGoBackSoon()` in set-up, then `if (await send(…)) await goBackSoon()`.
 * It goes once a toast could be read, and only from its own page, as soon as nothing lies over that: the user may have left
 * before the answer came.
 */
export function useGoBackSoon() {
  const inFront = useInFront()
  const page = pageInFront()

  /** Await it where a second tap would do harm. */
  return async (ms = 500) => {
    // Who doesn't wait for it loses nothing.
    partingQuestions.delete(page)
    await wait(ms)
    if (await inFront()) goBack()
  }
}

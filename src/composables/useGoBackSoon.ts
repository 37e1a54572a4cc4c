import { pageInFront } from '@/common/guest'
import { partingQuestions } from '@/common/mayLeave'
import { goBack } from '@/common/navigate'
import { wait } from '@/common/wait'
import { useInFront } from './useInFront'

/**
 * The way back after a write: `const goBackSoon = useGoBackSoon()` in set-up, then `if (await send(…)) await goBackSoon()`.
 * It leaves time to read a toast, and leaves only its own page: not the one that the user has gone to before the answer came.
 */
export function useGoBackSoon() {
  const inFront = useInFront()
  const page = pageInFront()

  /** Await it where a second tap would do harm. */
  return async (ms = 500) => {
    // The form has been sent: who leaves by himself meanwhile isn't asked whether he wants to lose it.
    partingQuestions.delete(page)
    await wait(ms)
    if (await inFront()) goBack()
  }
}

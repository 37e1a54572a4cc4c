import { onMounted } from 'vue'
import { currentPath, goBack } from '@/common/navigate'
import { wait } from '@/common/wait'

/**
 * The way back after a write: `const goBackSoon = useGoBackSoon()` in set-up, then `if (await send(…)) await goBackSoon()`.
 * It goes once a toast could be read, and only from its own page: the user may have left before the answer came.
 */
export function useGoBackSoon() {
  let page = ''
  onMounted(() => page = currentPath())

  /** Await it where a second tap would do harm. */
  return async (ms = 500) => {
    await wait(ms)
    if (currentPath() === page) goBack()
  }
}

import { ref } from 'vue'
import { allowLogin } from '@/common/guest'

/** One write in flight for each button, whatever the user taps. `busy` is on until the work has ended. */
export function useSubmit<Args extends unknown[], Result>(work: (...args: Args) => Promise<Result>) {
  const busy = ref(false)

  async function submit(...args: Args) {
    if (busy.value) return undefined
    allowLogin()
    busy.value = true
    try {
      return await work(...args)
    }
    finally {
      busy.value = false
    }
  }

  return { busy, submit }
}

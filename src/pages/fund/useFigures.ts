import { onShow } from '@dcloudio/uni-app'
import { ref, shallowRef } from 'vue'
import { useEvent } from '@/composables/useEvent'

/**
 * The figures of a wallet, asked for at every show and after a transfer. They are replaced only by different ones, so
 * that records which follow them stay as they are for a user who comes back from looking at one.
 */
export function useFigures<Figures>(ask: () => Promise<Figures | undefined>) {
  const figures = shallowRef<Figures>()
  /** They never came. */
  const failed = ref(false)

  async function refresh() {
    failed.value = false
    const latest = await ask()
    if (!latest) failed.value = !figures.value
    else if (JSON.stringify(latest) !== JSON.stringify(figures.value)) figures.value = latest
  }

  onShow(refresh)
  useEvent('changeSum', refresh)

  return { figures, failed, refresh }
}

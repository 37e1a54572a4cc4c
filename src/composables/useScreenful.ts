import { computed, nextTick, ref, watch } from 'vue'
import { afterFrame } from '@/common/platform/frame'

/** As many of these as fill a screen come first; the others follow once those can be seen. */
export function useScreenful<Row>(rows: () => readonly Row[], count: number) {
  const isThere = ref(false)
  watch(() => rows().length > 0, async (some) => {
    if (!some || isThere.value) return
    await nextTick()
    afterFrame(() => isThere.value = true)
  }, { immediate: true })
  return computed(() => isThere.value ? rows() : rows().slice(0, count))
}

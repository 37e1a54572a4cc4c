import { computed, ref, watch } from 'vue'
import { afterFrame } from '@/common/platform/frame'

/** As many of these as fill a screen come first; the others follow once those can be seen, or so many ms later. */
export function useScreenful<Row>(rows: () => Row[], count: number, delay = 0) {
  const isThere = ref(false)
  watch(() => rows().length > 0, (some) => {
    if (some) afterFrame(() => setTimeout(() => isThere.value = true, delay))
    else isThere.value = false
  }, { immediate: true })
  return computed(() => isThere.value ? rows() : rows().slice(0, count))
}

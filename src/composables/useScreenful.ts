import { computed, ref, watch } from 'vue'
import { afterFrame } from '@/common/platform/frame'

/** First only `count` rows, as many as fill a screen; the others once those can be seen, or `delay` ms later. */
export function useScreenful<Row>(rows: () => Row[], count: number, delay = 0) {
  const isThere = ref(false)
  watch(() => rows().length > 0, (some) => {
    if (some) afterFrame(() => setTimeout(() => isThere.value = true, delay))
    else isThere.value = false
  }, { immediate: true })
  return computed(() => isThere.value ? rows() : rows().slice(0, count))
}

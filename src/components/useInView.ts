import { ref, watch } from 'vue'
import { afterFrame } from '@/common/platform/frame'

/**
 * For `scroll-into-view`: the id of what is to be seen. A scroller looks for it before its new content is drawn, and one that is drawn
 * with it stays at its start: so it hears of it a moment later. Empty for what the user has tapped: that stands in sight already, and
 * must not move away from under his finger.
 */
export function useInView(id: () => string) {
  const target = ref('')
  watch(id, wanted => afterFrame(() => target.value = wanted), { immediate: true })
  return target
}

import { onPageScroll, onShow } from '@dcloudio/uni-app'
import { ref } from 'vue'

/**
 * How far the page has scrolled, in px. A browser scrolls to the top for the next page and back again for who returns, and
 * tells the page only of the former: it looks for itself when it is shown.
 */
export function usePageTop() {
  const top = ref(0)
  const look = () => uni.createSelectorQuery().selectViewport().scrollOffset((place) => {
    top.value = (place as UniApp.NodeInfo | null)?.scrollTop ?? top.value
  }).exec()

  onPageScroll(({ scrollTop }) => void (top.value = scrollTop))
  onShow(() => void setTimeout(look))
  return top
}

import { onBackPress } from '@dcloudio/uni-app'
import { onUnmounted } from 'vue'

/** The phone's back button leaves what lies over the page, not the page under it. */
export function useBackKey(isOpen: () => boolean, close: () => void) {
  // The page goes on telling a part that is gone.
  let isGone = false
  onUnmounted(() => isGone = true)
  onBackPress(({ from }) => {
    if (from !== 'backbutton' || isGone || !isOpen()) return false
    close()
    return true
  })
}

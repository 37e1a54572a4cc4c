import { onBackPress } from '@dcloudio/uni-app'
import { onUnmounted, watch } from 'vue'

interface Layer {
  /** Grows with each that opens; 0 while it is closed. */
  place: number
  close: () => void
}

let latest = 0
/** Those that a page has just told of the key: all that lie open on it. */
let told: Layer[] = []

function closeTop() {
  const top = told.reduce((one, other) => other.place > one.place ? other : one)
  told = []
  top.close()
}

/** The phone's back button leaves what lies over the page, the topmost first, and not the page under it. */
export function useBackKey(isOpen: () => boolean, close: () => void) {
  const layer: Layer = { place: 0, close }
  watch(isOpen, open => layer.place = open ? ++latest : 0, { immediate: true })
  // The page goes on telling a part that is gone.
  onUnmounted(() => layer.place = 0)
  onBackPress(({ from }) => {
    if (from !== 'backbutton' || !layer.place) return false
    if (!told.length) void Promise.resolve().then(closeTop)
    told.push(layer)
    return true
  })
}

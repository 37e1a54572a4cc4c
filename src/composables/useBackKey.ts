import { onBackPress, onShow } from '@dcloudio/uni-app'
import { getCurrentInstance, onUnmounted, watch } from 'vue'
// #ifdef H5
import { isAsking } from '@/common/feedback'
// #endif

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

// #ifdef H5
/** What may lie open, each with its element: a page that is covered isn't in the document. */
const elements = new Map<Layer, () => Node | undefined>()
/** Where the page in front stands in the browser's history. */
let here = 0
let isReturning = false
/** The app goes back by itself, whatever lies open. */
let isLeaving = false

const positionOf = (state: unknown) => (state as { position?: number } | null)?.position ?? 0

// As long as something lies over the page, a browser's Back is the phone's key: the router isn't told, and the address comes back.
addEventListener('back', (event) => {
  const next = positionOf((event as CustomEvent).detail)
  if (isReturning && next === here) {
    event.preventDefault()
    isReturning = false
    // A question over the page waits for its answer, and a picture seen large goes first.
    if (!isAsking()) uni.closePreviewImage({ fail: () => uni.navigateBack({ ...{ from: 'backbutton' }, fail: () => {} }) })
  }
  else if (!isLeaving && next < here && [...elements].some(([{ place }, element]) => place && element()?.isConnected)) {
    event.preventDefault()
    isReturning = true
    history.go(here - next)
  }
})

function follow(layer: Layer) {
  const self = getCurrentInstance()?.proxy
  elements.set(layer, () => self?.$el as Node | undefined)
  onShow(() => here = positionOf(history.state))
  onUnmounted(() => elements.delete(layer))
}
// #endif

/** The back key, in a browser its Back, leaves what lies over the page, the topmost first, and not the page under it. */
export function useBackKey(isOpen: () => boolean, close: () => void) {
  const layer: Layer = { place: 0, close }
  watch(isOpen, open => layer.place = open ? ++latest : 0, { immediate: true })
  // The page goes on telling a part that is gone.
  onUnmounted(() => layer.place = 0)
  onBackPress(({ from }) => {
    // #ifdef H5
    if (from !== 'backbutton') {
      isLeaving = true
      // Or another part of the page refuses.
      setTimeout(() => isLeaving = false, 500)
    }
    // #endif
    if (from !== 'backbutton' || !layer.place) return false
    if (!told.length) void Promise.resolve().then(closeTop)
    told.push(layer)
    return true
  })
  // #ifdef H5
  follow(layer)
  // #endif
}

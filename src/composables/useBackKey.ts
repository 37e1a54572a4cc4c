import { onBackPress } from '@dcloudio/uni-app'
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
let isReturning = false
/** The app goes back by itself, whatever lies open. */
let isLeaving = false
uni.addInterceptor('navigateBack', {
  invoke({ from }: { from?: string }) {
    if (from === 'backbutton') return
    isLeaving = true
    // Or the page refuses.
    setTimeout(() => isLeaving = false, 500)
  },
})

const positionOf = (state: unknown) => (state as { position?: number } | null)?.position ?? 0
/** Where the page in front stands in the browser's history, as long as the router hasn't been told of another. */
const here = () => positionOf(getApp<{ $router: { options: { history: { state: unknown } } } }>().$router.options.history.state)

/** By this the platform's own sheets are left, its wheels and its list of actions, and those that stand in for a phone's services. */
const platformsCancel = () => document.querySelector<HTMLElement>([
  '.uni-picker-toggle .uni-picker-action-cancel', '.uni-actionsheet_toggle .uni-actionsheet__action .uni-actionsheet__cell', '.stand-in-cancel',
].join())
const isPictureSeen = () => document.querySelector('#u-a-p > *') !== null
const isCovered = () =>
  platformsCancel() || isPictureSeen() || [...elements].some(([{ place }, element]) => place && element()?.isConnected)

function leaveTop() {
  const cancel = platformsCancel()
  if (cancel) cancel.click()
  // A question over the page waits for its answer, and a picture seen large goes first.
  else if (!isAsking()) uni.closePreviewImage({ fail: () => uni.navigateBack({ ...{ from: 'backbutton' }, fail: () => {} }) })
}

// As long as something lies over the page, a browser's Back is the phone's key: the router isn't told, and the address comes back.
addEventListener('popstate', (event) => {
  // Another address was put into the tab.
  if (!event.state) return
  const steps = here() - positionOf(event.state)
  const isBack = isReturning && !steps
  const isHeld = !isLeaving && steps > 0 && isCovered()
  if (!isBack && !isHeld) return
  event.stopImmediatePropagation()
  isReturning = !isBack
  if (isBack) leaveTop()
  else history.go(steps)
})

function follow(layer: Layer) {
  const self = getCurrentInstance()?.proxy
  elements.set(layer, () => self?.$el as Node | undefined)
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
    if (from !== 'backbutton' || !layer.place) return false
    if (!told.length) void Promise.resolve().then(closeTop)
    told.push(layer)
    return true
  })
  // #ifdef H5
  follow(layer)
  // #endif
}

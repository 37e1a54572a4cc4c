import { onBackPress } from '@dcloudio/uni-app'
import { getCurrentInstance, onUnmounted, watch } from 'vue'
// #ifdef H5
import { isAsking } from '@/common/feedback'
// #endif

/** A sheet, a dialog, or whatever else the back key leaves before the page. */
interface Layer {
  /** The one that was opened last has the highest; 0 while it is closed. */
  place: number
  close: () => void
}

let latest = 0
/** A page tells all its open layers of one press. They gather here, and only the topmost closes. */
let told: Layer[] = []

function closeTop() {
  const top = told.reduce((one, other) => other.place > one.place ? other : one)
  told = []
  top.close()
}

// #ifdef H5
/** All layers with their elements. Those on a page that another one covers aren't in the document, and don't count. */
const elements = new Map<Layer, () => Node | undefined>()
/** The browser is on its way back to the address that it has just left. */
let isReturning = false
/** The app itself goes back, whatever lies open. */
let isLeaving = false
uni.addInterceptor('navigateBack', {
  invoke({ from }: { from?: string }) {
    if (from === 'backbutton') return
    isLeaving = true
    // A page may refuse to be left: then nothing else ends it.
    setTimeout(() => isLeaving = false, 500)
  },
})

const positionOf = (state: unknown) => (state as { position?: number } | null)?.position ?? 0
/** The place of the page in front in the browser's history, as the router knows it. */
const here = () => positionOf(getApp<{ $router: { options: { history: { state: unknown } } } }>().$router.options.history.state)

/** The cancel button of what the app doesn't draw itself: the platform's wheels and lists, and the stand-ins for a phone's services. */
const platformsCancel = () => document.querySelector<HTMLElement>([
  '.uni-picker-toggle .uni-picker-action-cancel', '.uni-actionsheet_toggle .uni-actionsheet__action .uni-actionsheet__cell', '.stand-in-cancel',
].join())
const isPictureSeen = () => document.querySelector('#u-a-p > *') !== null
const isCovered = () =>
  isAsking() || platformsCancel() || isPictureSeen() || [...elements].some(([{ place }, element]) => place && element()?.isConnected)

function leaveTop() {
  const cancel = platformsCancel()
  // The platform takes this key for 取消, also where a question has no such button.
  if (isAsking()) document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }))
  else if (cancel) cancel.click()
  // A picture seen large goes first.
  else uni.closePreviewImage({ fail: () => uni.navigateBack({ ...{ from: 'backbutton' }, fail: () => {} }) })
}

// When something lies over the page, a browser's Back closes that, as the phone's key does: the browser has changed the address
// already, so it is sent back there, and the router hears of neither.
addEventListener('popstate', (event) => {
  // The user has put another address into the tab.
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
  // The page goes on calling `onBackPress` of a component that is gone.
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

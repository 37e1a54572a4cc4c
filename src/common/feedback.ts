/** Toasts, the loading indicator and modals. */

/** The loading indicator stays long enough to be drawn: taken away in the same frame, the browser's would stay for good. */
const shortest = 50
/** And it goes a moment later, so that one that follows at once takes its place: going and coming in one frame does the same harm. */
const pause = 20
let shownAt = 0
let hiding: ReturnType<typeof setTimeout> | undefined

function hideNow() {
  hiding = undefined
  uni.hideLoading()
}

/** A browser gives a toast its own time only where that isn't the time of the one before. */
let isLonger = false

/** With `mask` it takes the taps meanwhile. */
export function showToast(title: string, duration = 2000, mask = false) {
  clearTimeout(hiding)
  if (hiding) hideNow()
  isLonger = !isLonger
  uni.showToast({ title, icon: 'none', duration: duration + Number(isLonger), mask })
}

/** For what isn't there yet. */
export const handWish = () => showToast('功能紧急开发中,敬请期待...')

export function showLoad(title = '加载中', mask = true) {
  clearTimeout(hiding)
  hiding = undefined
  shownAt = Date.now()
  uni.showLoading({ title, mask })
}

export function hideLoad() {
  clearTimeout(hiding)
  // Not the time that is left: a clock that is set back would keep it for as long.
  hiding = setTimeout(hideNow, Date.now() - shownAt < shortest ? shortest : pause)
}

export interface ModalOptions {
  title?: string
  content: string
  /** A cancel button. On unless told otherwise. */
  cancel?: boolean
  confirmText?: string
  cancelText?: string
  confirmColor?: string
  cancelColor?: string
  /** It tells about more than the page in front, and stays when that is left. */
  outlasts?: boolean
}

// #ifdef H5
/** The question in front. A browser shows one at a time: the others wait behind it, each as long as its page stands. */
let asked: ModalOptions | undefined
let waiting: (() => void)[] = []
export const isAsking = () => asked !== undefined
// #endif

/** Answers whether the user confirmed. */
export function showModal(options: ModalOptions) {
  const { title = '提示', content, cancel = true, confirmText = '确定', cancelText = '取消', outlasts = false } = options
  const { confirmColor = '#FC004C', cancelColor = '#888888' } = options
  // Under a mask nothing can be answered.
  hideLoad()
  return new Promise<boolean>((resolve) => {
    const finish = (isSure: boolean) => {
      // #ifdef H5
      removeEventListener('popstate', leave)
      if (asked === options) {
        asked = undefined
        // The one before has to be gone.
        setTimeout(() => asked ?? waiting.shift()?.())
      }
      // #endif
      resolve(isSure)
    }
    const show = () => {
      // #ifdef H5
      asked = options
      // #endif
      uni.showModal({
        title,
        content,
        showCancel: cancel,
        confirmText,
        cancelText,
        confirmColor,
        cancelColor,
        success: ({ confirm }) => finish(confirm),
        fail: () => finish(false),
      })
    }
    // #ifdef H5
    /** The browser's Back takes the page away under a question, whose answer would still count. */
    const leave = () => {
      if (asked === options) (uni as typeof uni & { hideModal: () => void }).hideModal()
      waiting = waiting.filter(other => other !== show)
      finish(false)
    }
    if (!outlasts) addEventListener('popstate', leave)
    if (asked) {
      waiting.push(show)
      return
    }
    // #endif
    show()
  })
}

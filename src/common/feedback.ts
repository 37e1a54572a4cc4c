/** Toasts, the loading indicator and modals. */

// A browser's loading mask stays for ever when it comes and goes, or goes and comes again, within one frame.
/** Milliseconds for which it is shown at least. */
const shortest = 50
/** Milliseconds after which it goes: one that follows meanwhile takes its place. */
const pause = 20
let shownAt = 0
let hiding: ReturnType<typeof setTimeout> | undefined

function hideNow() {
  hiding = undefined
  uni.hideLoading()
}

/** Each second toast gets a millisecond more: a browser counts the time anew only where it isn't the one of the toast before. */
let isLonger = false

/** `mask`: nothing under it can be tapped meanwhile. */
export function showToast(title: string, duration = 2000, mask = false) {
  clearTimeout(hiding)
  if (hiding) hideNow()
  isLonger = !isLonger
  uni.showToast({ title, icon: 'none', duration: duration + Number(isLonger), mask })
}

/** For buttons without a function yet. */
export const handWish = () => showToast('功能紧急开发中,敬请期待...')

export function showLoad(title = '加载中', mask = true) {
  clearTimeout(hiding)
  hiding = undefined
  shownAt = Date.now()
  uni.showLoading({ title, mask })
}

export function hideLoad() {
  clearTimeout(hiding)
  // Never longer than `shortest`, also where the phone's clock was set back.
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
  /** It stays when the page in front is left. */
  outlasts?: boolean
}

// #ifdef H5
/** The modal that is shown. A browser shows one at a time; the others wait for it. */
let shown: ModalOptions | undefined
let waiting: (() => void)[] = []
export const isAsking = () => shown !== undefined

function showNext() {
  if (shown) return
  const show = waiting.shift()
  show?.()
}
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
      if (shown === options) {
        shown = undefined
        // The platform takes this one away first.
        setTimeout(showNext)
      }
      // #endif
      resolve(isSure)
    }
    const show = () => {
      // #ifdef H5
      shown = options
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
    /** A browser's Back leaves the page, but not its modal, which could still be answered: it goes, too. */
    const leave = () => {
      if (shown === options) (uni as typeof uni & { hideModal: () => void }).hideModal()
      waiting = waiting.filter(other => other !== show)
      finish(false)
    }
    if (!outlasts) addEventListener('popstate', leave)
    if (shown) {
      waiting.push(show)
      return
    }
    // #endif
    show()
  })
}

import { pageInFront } from '../guest'
// #ifdef H5
import { isAsking } from '../feedback'

const positionOf = (state: unknown) => (state as { position?: number } | null)?.position
// #endif

/**
 * For a page that has something to lose: `const hold = pageHolder()` in set-up. While it is held, a browser's Back is to it what
 * the back key is on a phone, and an iPhone's swipe, which asks nobody, does nothing. `hold()` gives the way to let go.
 */
export function pageHolder() {
  const page = pageInFront()
  // #ifdef H5
  const position = positionOf(history.state) ?? 0
  return () => {
    let isReturning = false
    const keep = (event: Event) => {
      const next = positionOf((event as CustomEvent).detail)
      if (next === undefined || next > position || pageInFront() !== page) return
      // Back from a page that was still loading.
      if (next === position && !isReturning) return
      // The router isn't told: the page stays, and its address comes back.
      event.preventDefault()
      isReturning = next < position
      if (!isReturning) return
      history.go(position - next)
      // A question over the page waits for its answer, and a picture seen large goes first.
      if (!isAsking()) uni.closePreviewImage({ fail: () => uni.navigateBack({ ...{ from: 'backbutton' }, fail: () => {} }) })
    }
    addEventListener('back', keep)
    return () => removeEventListener('back', keep)
  }
  // #endif
  // #ifdef APP-PLUS
  const view = plus.webview.getWebviewById(String(page))
  return () => {
    view?.setStyle({ popGesture: 'none' })
    return () => view?.setStyle({ popGesture: 'close' })
  }
  // #endif
}

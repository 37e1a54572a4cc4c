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
  const keep = (event: PopStateEvent) => {
    const next = positionOf(event.state)
    if (next === undefined || next > position || pageInFront() !== page) return
    // The router isn't told: the page stays, and its address comes back.
    event.stopImmediatePropagation()
    if (next === position) return
    history.go(position - next)
    if (!isAsking()) uni.navigateBack({ ...{ from: 'backbutton' }, fail: () => {} })
  }
  return () => {
    // Before the router's own.
    addEventListener('popstate', keep, true)
    return () => removeEventListener('popstate', keep, true)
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

import { pageInFront } from '../guest'

/**
 * An iPhone's swipe leaves a page without asking it. A page with something to lose switches the swipe off: `const hold = pageHolder()`
 * in set-up, then `const letGo = hold()`, and `letGo()` to switch it on again. Only for phones.
 */
export function pageHolder() {
  const view = plus.webview.getWebviewById(String(pageInFront()))
  return () => {
    view?.setStyle({ popGesture: 'none' })
    return () => view?.setStyle({ popGesture: 'close' })
  }
}

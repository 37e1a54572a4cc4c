import { pageInFront } from '../guest'

/**
 * An iPhone's swipe goes back and asks nobody. A page that has something to lose holds it off: `const hold = pageHolder()` in
 * set-up, then `hold()`, which gives the way to let go. Only a phone has it.
 */
export function pageHolder() {
  const view = plus.webview.getWebviewById(String(pageInFront()))
  return () => {
    view?.setStyle({ popGesture: 'none' })
    return () => view?.setStyle({ popGesture: 'close' })
  }
}

// #ifdef APP-PLUS
/** Pages built on an old mobile framework take the back key for themselves; it belongs to the app. */
const freeBackKey = 'window.mui && mui.init({ keyEventBind: { backbutton: false } })'
// #endif

/** Tells each time the web view of the page in front has loaded a page, with its title as far as we may see it. */
export function watchWebPage(loaded: (title: string) => void) {
  // #ifdef APP-PLUS
  const page = getCurrentPages().at(-1)
  // The embedded view comes a moment after the page.
  setTimeout(() => {
    // The user may have left the page by then.
    const view = page?.$getAppWebview?.()?.children()[0]
    if (!view) return
    const tell = () => {
      view.evalJS(freeBackKey)
      loaded(view.getTitle())
    }
    view.addEventListener('loaded', tell)
    view.addEventListener('titleUpdate', () => loaded(view.getTitle()))
    tell()
  }, 500)
  // #endif
  // #ifdef H5
  const frame = document.querySelector<HTMLIFrameElement>('uni-web-view iframe')
  // A foreign page keeps its document to itself.
  frame?.addEventListener('load', () => loaded(frame.contentDocument?.title ?? ''))
  // #endif
}

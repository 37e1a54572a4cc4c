import { createSSRApp } from 'vue'
import App from './App.vue'
import { $config } from './common/config'
import { whenAgreed } from './common/consent'
import { isHomeNext } from './common/firstPage'
import { noteTap } from './common/guest'
import { startBaichuan } from './common/platform/affiliatePlugin'
import { inTab } from './common/platform/storage'
import { onTap } from './common/platform/taps'
import { openSession } from './common/session'
import { store } from './common/store'
// #ifdef H5
// A `<view>` is an element there, and in development nothing else brings its style.
import '@dcloudio/uni-components/style/view.css'
// It hears of the browser's Back before the router does.
import './composables/useBackKey'
// #endif

export function createApp() {
  // Taken once, at the first start.
  if (!store.get('dispose')) store.set('dispose', uni.getSystemInfoSync())
  // The first screen waits for it, and the platform takes its time until the launch.
  void openSession()
  whenAgreed(startBaichuan)
  onTap(noteTap)
  // #ifdef H5
  // A browser needn't open the entry page when that has nothing to show.
  if (/^(#\/?)?$/.test(location.hash) && isHomeNext()) location.replace(`#${$config.homeUrl}`)
  // Another address was put into the tab, a link from a friend: it opens as a page of its own, as in a new tab.
  addEventListener('popstate', (event) => {
    if (event.state) return
    event.stopImmediatePropagation()
    // As the router and the platform note where they are.
    history.replaceState({ current: location.hash.slice(1), position: history.length - 1, __id__: Date.now() }, '')
    location.reload()
  })
  // After a new release an open tab wants files that are gone: the app is loaded anew where it is. Not twice, nor while the server
  // can't be reached.
  addEventListener('vite:preloadError', () => void fetch(location.pathname, { cache: 'no-store' }).then(({ ok }) => {
    if (!ok || Date.now() - Number(inTab.get('loadedAnew') ?? 0) < 60_000) return
    inTab.set('loadedAnew', Date.now())
    location.reload()
  }, () => {}))
  // A picture that is seen large goes with its page.
  addEventListener('popstate', () => uni.closePreviewImage({ fail: () => {} }))
  // #endif
  return { app: createSSRApp(App) }
}

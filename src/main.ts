import { createSSRApp } from 'vue'
import App from './App.vue'
import { $config } from './common/config'
import { isHomeNext } from './common/firstPage'
import { startBaichuan } from './common/platform/affiliatePlugin'
import { openSession } from './common/session'
import { store } from './common/store'

export function createApp() {
  // Taken once, at the first start.
  if (!store.get('dispose')) store.set('dispose', uni.getSystemInfoSync())
  // The first screen waits for it, and the platform takes its time until the launch.
  void openSession()
  startBaichuan()
  // #ifdef H5
  // A browser needn't open the entry page when that has nothing to show.
  if (/^(#\/?)?$/.test(location.hash) && isHomeNext()) location.replace(`#${$config.homeUrl}`)
  // Another address was put into the tab: what it says opens as from a link. A step of the app's own has a state.
  addEventListener('popstate', (event) => {
    if (event.state) return
    event.stopImmediatePropagation()
    location.reload()
  })
  // #endif
  return { app: createSSRApp(App) }
}

import { createSSRApp } from 'vue'
import App from './App.vue'
import { store } from './common/store'

export function createApp() {
  // Taken once, at the first start.
  if (!store.get('dispose')) store.set('dispose', uni.getSystemInfoSync())
  return { app: createSSRApp(App) }
}

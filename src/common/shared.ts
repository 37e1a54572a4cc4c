import type { DramaConfig } from './endpoints/rewardedVideo'
import { $http } from './http'

/** What the whole app shares, `getApp().globalData`. */
export let globalData = {
  $http,
  /** The designed home has loaded its template. */
  indexLoad: false,
  /** How far the short dramas are prepared: one of `dramaStates`. */
  dramaVal: -1,
  /** The number of the user whom the dramas' plugin knows. */
  dramaUser: '',
  configInfo: { free_ep: 1, type: 1, pay_type: 'credit1', js_price: '0', adpid: '', sign: '', json_file: '' } as DramaConfig,
}

// #ifdef APP-NVUE
// A natively drawn page is a script of its own, with a copy of this file: it takes the app's own values.
globalData = (getApp()?.globalData as typeof globalData | undefined) ?? globalData
// #endif

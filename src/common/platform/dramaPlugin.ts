import { $config } from '../config'

/** A short drama of the plugin's catalogue. */
export interface Drama {
  id: number
  index: number
  groupId: string
  coverImage: string
  title: string
  /** The category's name. */
  type: string
  /** How many episodes there are. */
  total: number
}

/** What the plugin answers; code 0 is success. */
export interface DramaAnswer {
  code: number
  list?: Drama[]
}

/** The plugin's operations with their parameters. The first three are called in this order, before the others. */
export interface DramaOrders {
  checkAdInit: { appId?: string }
  initSDK: { jsonName: string, isNewUser: true }
  loginUser: { uid: string, sign: string }
  requestAllDramaByRecommend: { page: number, count: number }
  searchDrama: { query: string, isFuzzy: true, page: number, count: number }
}

// #ifdef APP-PLUS
type Plugin = { [Name in keyof DramaOrders]: (order: DramaOrders[Name], done: (answer: DramaAnswer) => void) => void }

const plugin: Plugin | undefined = $config.dramaPlugin ? uni.requireNativePlugin($config.dramaPlugin) : undefined
// #endif

/** Whether this build carries the plugin. */
export function hasDramaPlugin() {
  // #ifdef APP-PLUS
  return Boolean(plugin)
  // #endif
  // #ifdef H5
  return $config.isDemo
  // #endif
}

export async function askDramaPlugin<Name extends keyof DramaOrders>(name: Name, order: DramaOrders[Name]): Promise<DramaAnswer> {
  // #ifdef APP-PLUS
  return new Promise(resolve => plugin ? plugin[name](order, resolve) : resolve({ code: -1 }))
  // #endif
  // #ifdef H5
  const { answerInBrowser } = await import('./dramaStandIn')
  return answerInBrowser(order)
  // #endif
}

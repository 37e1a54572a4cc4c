// #ifdef APP-PLUS
import { isIos, osName } from './device'
// #endif
import { loadRewardedVideo } from './platform/ads'
import { askDramaPlugin, hasDramaPlugin } from './platform/dramaPlugin'
import { ask } from './send'
import { globalData } from './shared'
import { store } from './store'
import { decodeText } from './text'
import { isLogin } from './user'
import { wait } from './wait'

/** How far the short dramas are. The app prepares them after its start, and their page enters them. */
export const dramaStates = {
  /** The user is known to the plugin: its views can be shown. */
  entered: -2,
  idle: -1,
  noUser: 0,
  noPlugin: 1,
  noConfiguration: 2,
  noVideo: 3,
  notStarted: 4,
  notEntered: 5,
  noAds: 6,
  ready: 7,
  running: 8,
  late: 9,
}

/** What the user is told when the dramas stay closed. */
export const dramaTroubles: Record<number, string> = {
  [dramaStates.noUser]: '您还没有登录',
  [dramaStates.noPlugin]: '短剧SDK加载失败',
  [dramaStates.noConfiguration]: '短剧配置加载失败',
  [dramaStates.noVideo]: '激励视频加载失败',
  [dramaStates.notStarted]: '短剧SDK初始化失败',
  [dramaStates.notEntered]: '短剧登录失败',
  [dramaStates.noAds]: 'SDK激励视频加载失败',
  [dramaStates.late]: '短剧后台加载失败',
}

/** In a browser the plugin's stand-in runs everywhere. */
function isPhone() {
  // #ifdef APP-PLUS
  return isIos() || osName() === 'android'
  // #endif
  // #ifdef H5
  return true
  // #endif
}

async function loadConfiguration() {
  const configuration = await ask('getMv_getConfig', {}, { warning: false })
  if (configuration) globalData.configInfo = configuration
  return configuration
}

async function startPlugin(jsonName: string) {
  const order = { jsonName, isNewUser: true } as const
  if ((await askDramaPlugin('initSDK', order)).code === 0) return true
  await wait(500)
  return (await askDramaPlugin('initSDK', order)).code === 0
}

async function prepare() {
  if (!isLogin()) return dramaStates.noUser
  if (!hasDramaPlugin()) return dramaStates.noPlugin

  const { adpid, appid, json_file } = await loadConfiguration() ?? {}
  if (!adpid || !json_file) return dramaStates.noConfiguration

  // Dramas are unlocked by watching videos: without any there is no use in going on.
  const { video } = await loadRewardedVideo(adpid)
  if (!video) return dramaStates.noVideo
  await wait(500)
  if ((await askDramaPlugin('checkAdInit', { appId: appid })).code !== 0) return dramaStates.noAds
  await wait(500)

  const jsonName = decodeText(json_file.slice(json_file.lastIndexOf('/') + 1))
  return jsonName && isPhone() && await startPlugin(jsonName) ? dramaStates.ready : dramaStates.notStarted
}

/** Prepares the short dramas in the background. */
export async function isDrama() {
  // Their page has done so already.
  if ([dramaStates.running, dramaStates.entered].includes(globalData.dramaVal)) return
  globalData.dramaVal = dramaStates.running
  globalData.dramaVal = await prepare()
}

async function logIn(uid: string) {
  // The signature may have run out since the start.
  const configuration = await loadConfiguration()
  if (!configuration) return dramaStates.noConfiguration
  const { sign } = configuration
  if (!sign || !isPhone() || (await askDramaPlugin('loginUser', { uid, sign })).code !== 0) return dramaStates.notEntered
  globalData.dramaUser = uid
  return dramaStates.entered
}

/** For their page: prepares them where that hasn't been done or has failed, and logs the user in. Gives one of `dramaStates`. */
export async function enterDramas() {
  const uid = store.get('userInfo')?.no ?? ''
  // They are being prepared: six seconds are enough for that.
  for (let seconds = 1; globalData.dramaVal === dramaStates.running && seconds <= 3; seconds++) await wait(seconds * 1000)
  if (globalData.dramaVal === dramaStates.running) return globalData.dramaVal = dramaStates.late

  const isOwn = isLogin() && globalData.dramaUser === uid
  if (globalData.dramaVal === dramaStates.entered && !isOwn) globalData.dramaVal = dramaStates.idle
  if (![dramaStates.ready, dramaStates.entered].includes(globalData.dramaVal)) await isDrama()
  if (globalData.dramaVal === dramaStates.ready) globalData.dramaVal = isLogin() ? await logIn(uid) : dramaStates.noUser
  return globalData.dramaVal
}

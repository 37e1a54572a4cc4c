import { isIos, osName } from './device'
import { $http } from './http'
import { loadRewardedVideo } from './platform/ads'
import { askDramaPlugin, hasDramaPlugin } from './platform/dramaPlugin'
import { globalData } from './shared'
import { decodeText } from './text'
import { isLogin } from './user'
import { wait } from './wait'

/** How far the short dramas are prepared, for the pages that go on from there. */
const states = {
  noUser: 0,
  noPlugin: 1,
  noConfiguration: 2,
  noVideo: 3,
  notStarted: 4,
  noAds: 6,
  ready: 7,
  running: 8,
}

async function prepare() {
  if (!isLogin()) return states.noUser
  if (!hasDramaPlugin()) return states.noPlugin

  const answer = await $http.get('getMv_getConfig')
  if (answer?.code !== 200 || !answer.data) return states.noConfiguration
  globalData.configInfo = answer.data
  const { adpid, appid, json_file } = answer.data
  if (!adpid || !json_file) return states.noConfiguration

  // Dramas are unlocked by watching videos: without any there is no use in going on.
  const { video } = await loadRewardedVideo(adpid)
  if (!video) return states.noVideo
  await wait(500)
  if ((await askDramaPlugin('checkAdInit', { appId: appid })).code !== 0) return states.noAds
  await wait(500)

  const jsonName = decodeText(json_file.slice(json_file.lastIndexOf('/') + 1))
  if (!jsonName || !(isIos() || osName() === 'android')) return states.notStarted
  const { code } = await askDramaPlugin('initSDK', { jsonName, isNewUser: true })
  return code === 0 ? states.ready : states.notStarted
}

/** Prepares the short dramas. Runs beside the start and shows nothing. */
export async function isDrama() {
  globalData.dramaVal = states.running
  globalData.dramaVal = await prepare()
}

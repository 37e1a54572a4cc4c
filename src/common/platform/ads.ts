import { $config } from '../config'
import { needsConsent } from '../firstPage'
import type { Figure } from '../records'
import { readStored } from './storage'

/** Lets the ad network tell the server who has watched a video to its end. */
export interface VideoCallback {
  userId: Figure
  /** JSON text; comes back to the server as it is. */
  extra: string
}

export interface RewardedVideo {
  /** Plays the video once. Answers whether the user has watched it to its end; `undefined` when it broke off by itself. */
  play: () => Promise<boolean | undefined>
}

/** Milliseconds to wait for an ad: some neither come nor fail. */
const patience = 20_000

type Loaded = { video: RewardedVideo, error?: undefined } | { video?: undefined, error: unknown }

// #ifdef APP-PLUS
function playOnPhone(ad: UniApp.RewardedVideoAdContext) {
  return new Promise<boolean | undefined>((resolve) => {
    ad.onClose(({ isEnded }: { isEnded?: boolean }) => {
      resolve(Boolean(isEnded))
      ad.destroy()
    })
    ad.onError(() => resolve(undefined))
    ad.show().catch(() => resolve(undefined))
  })
}
// #endif

// #ifdef H5
async function playInBrowser() {
  const { playAd } = await import('./adStandIn')
  return playAd()
}
// #endif

/** Loads a rewarded video for an ad unit. Answers the video, or why there is none. Call `agree` before it. */
export async function loadRewardedVideo(adpid: string, urlCallback?: VideoCallback): Promise<Loaded> {
  if (needsConsent()) return { error: { errMsg: '请先同意服务协议' } }
  // #ifdef APP-PLUS
  return new Promise((resolve) => {
    const options = { adpid, urlCallback }
    try {
      const ad = uni.createRewardedVideoAd(options)
      ad.onLoad(() => resolve({ video: { play: () => playOnPhone(ad) } }))
      ad.onError(error => resolve({ error }))
      setTimeout(() => resolve({ error: { errMsg: '广告加载超时' } }), patience)
    }
    catch (error) {
      // A build without the ad module.
      resolve({ error })
    }
  })
  // #endif
  // #ifdef H5
  // "phone:ads" with the value "off" in the browser's storage: there are none.
  const isOff = !$config.isDemo || readStored('phone:ads') === 'off'
  return isOff ? { error: { code: -5005, errMsg: '没有可以播放的广告' } } : { video: { play: playInBrowser } }
  // #endif
}

/** What the ad network may read on this phone. */
export function setAdPrivacy() {
  // #ifdef APP-PLUS
  const ad = plus.ad as unknown as { setPrivacyConfig?: (config: Record<string, boolean>) => void }
  ad.setPrivacyConfig?.({
    isAdult: true,
    isCanUsePhoneState: true,
    isCanUseStorage: true,
    isCanUseLocation: true,
    isCanUseWifiState: true,
    isCanGetInstallAppList: false,
    isCanGetRunningApps: false,
    isCanGetMacAddress: true,
    isCanGetAndroidId: true,
    isCanGetOAID: true,
    isCanGetIP: true,
  })
  // #endif
}

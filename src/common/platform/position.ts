import { $config } from '../config'
import { agree, isAtHome } from '../consent'
import { store } from '../store'
import type { PermissionAnswer } from './permission'
import { requestPermission } from './permission'
import { readStored } from './storage'

/** A place on the maps of this country (gcj02). */
export interface Position {
  latitude: number
  longitude: number
}

/** An iPhone asks by itself, once. Whether it was refused it only tells later. */
function isDeniedOnIphone() {
  // #ifdef APP-PLUS
  return plus.os.name === 'iOS' && uni.getAppAuthorizeSetting().locationAuthorized === 'denied'
  // #endif
  // #ifdef H5
  return false
  // #endif
}

/**
 * Asks whether the phone may tell where it is. The home wants that at each start: who has refused it is asked again by a tap, or
 * by a page that he opens for it. Nothing: he wasn't asked, and needn't be told anything.
 */
export async function allowPosition(tapped = false): Promise<PermissionAnswer | undefined> {
  const byItself = !tapped && isAtHome()
  if (!await agree(tapped)) return byItself ? undefined : 0
  const wasRefused = store.get('placeRefused') ?? false
  const silent = byItself && wasRefused
  if (silent && isDeniedOnIphone()) return undefined
  const answer = await requestPermission('android.permission.ACCESS_FINE_LOCATION', silent)
  if (silent && answer !== 1) return undefined
  if (wasRefused !== (answer !== 1)) store.set('placeRefused', !wasRefused)
  return answer
}

/** Where the phone is; nothing when it can't tell or mustn't. */
export function currentPosition(): Promise<Position | undefined> {
  // #ifdef APP-PLUS
  return new Promise((resolve) => {
    uni.getLocation({
      type: 'gcj02',
      success: ({ latitude, longitude }) => resolve({ latitude, longitude }),
      fail: () => {
        if (isDeniedOnIphone()) store.set('placeRefused', true)
        resolve(undefined)
      },
    })
  })
  // #endif
  // #ifdef H5
  if (!$config.isDemo) return import('./browserPosition').then(({ browserPosition }) => browserPosition())
  // `phone:position` in the browser's storage: another place ("39.9087,116.3975"), or "off".
  const [latitude, longitude] = String(readStored('phone:position') ?? '30.2084,120.2120').split(',').map(Number)
  return Promise.resolve(longitude === undefined ? undefined : { latitude, longitude })
  // #endif
}

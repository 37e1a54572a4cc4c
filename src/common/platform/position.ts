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

/** An iPhone asks its user by itself, when the position is first read. Only after that it can tell whether he has refused. */
function isDeniedOnIphone() {
  // #ifdef APP-PLUS
  return plus.os.name === 'iOS' && uni.getAppAuthorizeSetting().locationAuthorized === 'denied'
  // #endif
  // #ifdef H5
  return false
  // #endif
}

/**
 * Asks the user whether the app may know where he is. The home needs that at each start, but never asks again by itself once he has
 * refused: that is left to a tap, or to another page that needs it. `undefined`: he wasn't asked, and is told nothing.
 */
export async function allowPosition(tapped = false): Promise<PermissionAnswer | undefined> {
  const isByHome = !tapped && isAtHome()
  if (!await agree(tapped)) return isByHome ? undefined : 0
  const wasRefused = store.get('placeRefused') ?? false
  const silent = isByHome && wasRefused
  if (silent && isDeniedOnIphone()) return undefined
  const answer = await requestPermission('android.permission.ACCESS_FINE_LOCATION', silent)
  const isRefused = answer !== 1
  if (silent && isRefused) return undefined
  if (isRefused !== wasRefused) store.set('placeRefused', isRefused)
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

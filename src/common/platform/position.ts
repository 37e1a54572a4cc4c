import { readStored } from './storage'

/** A place on the maps of this country (gcj02). */
export interface Position {
  latitude: number
  longitude: number
}

/** Where the phone is; nothing when it can't tell or mustn't. */
export function currentPosition(): Promise<Position | undefined> {
  // #ifdef APP-PLUS
  return new Promise((resolve) => {
    uni.getLocation({
      type: 'gcj02',
      success: ({ latitude, longitude }) => resolve({ latitude, longitude }),
      fail: () => resolve(undefined),
    })
  })
  // #endif
  // #ifdef H5
  // `phone:position` in the browser's storage: another place ("39.9087,116.3975"), or "off".
  const [latitude, longitude] = String(readStored('phone:position') ?? '30.2084,120.2120').split(',').map(Number)
  return Promise.resolve(longitude === undefined ? undefined : { latitude, longitude })
  // #endif
}

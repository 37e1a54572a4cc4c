import gcoord from 'gcoord'
import type { Position } from './position'

/** Where the browser is; nothing when it can't tell, or mustn't. Import this file only when it is needed. */
export async function browserPosition(): Promise<Position | undefined> {
  const found = await new Promise<GeolocationPosition | undefined>((resolve) => {
    navigator.geolocation.getCurrentPosition(resolve, () => resolve(undefined), { timeout: 10_000, maximumAge: 60_000 })
  })
  if (!found) return undefined
  const [longitude, latitude] = gcoord.transform([found.coords.longitude, found.coords.latitude], gcoord.WGS84, gcoord.GCJ02)
  return { latitude, longitude }
}

import { $config } from '../config'
import { agree } from '../consent'
// #ifdef H5
import { handCopy } from '../device'
// #endif
import { needsConsent } from '../firstPage'
import type { Position } from './position'
import { allowPosition, currentPosition } from './position'

export interface Place extends Position {
  name: string
  address: string
}

// #ifdef H5
const places: Place[] = [
  { name: '江南春晓', address: '浙江省杭州市滨江区长河街道江南大道588号', latitude: 30.2084, longitude: 120.212 },
  { name: '西湖', address: '浙江省杭州市西湖区龙井路1号', latitude: 30.2421, longitude: 120.1488 },
  { name: '人民广场', address: '上海市黄浦区人民大道185号', latitude: 31.2303, longitude: 121.4737 },
]

/** A browser has no map to choose on: the place is where the user is, and he says what it is called. */
async function nameHere(): Promise<Place | undefined> {
  const position = await currentPosition()
  if (!position) return undefined
  const { openSheet } = await import('./standIn')
  const name = await openSheet({ title: '使用当前位置', input: { placeholder: '这里的地址' }, actions: [{ name: '确定' }] })
  return name === undefined ? undefined : { ...position, name, address: name }
}
// #endif

/** Lets the user pick a place on a map, which opens where he is if it may know that. Nothing when that is cancelled or fails. */
export async function chooseLocation(): Promise<Place | undefined> {
  await allowPosition(true)
  if (needsConsent()) return undefined
  // #ifdef APP-PLUS
  return new Promise((resolve) => {
    uni.chooseLocation({
      success: ({ name, address, latitude, longitude }) =>
        resolve({ name, address, latitude: Number(latitude), longitude: Number(longitude) }),
      fail: () => resolve(undefined),
    })
  })
  // #endif
  // #ifdef H5
  if (!$config.isDemo) return nameHere()
  const { ask } = await import('./standIn')
  const name = await ask({ title: '在地图上选择位置', actions: places })
  return places.find(place => place.name === name)
  // #endif
}

/** Shows a place in the phone's map, from where the user can set off. */
export async function showOnMap(place: Position & Partial<Place>) {
  // The phone's map also shows where the user is.
  if (!await agree(true)) return
  // #ifdef APP-PLUS
  uni.openLocation(place)
  // #endif
  // #ifdef H5
  const { name, address, ...position } = place
  const [{ openSheet }, { drawMap }] = await Promise.all([import('./standIn'), import('./leafletMap')])
  const copied = await openSheet({
    title: name || '地图',
    text: address,
    draw: (ground) => {
      const map = drawMap(ground)
      map.show({ ...position, scale: 16, showLocation: false, markers: [{ id: 1, ...position }], circles: [], polyline: [] })
      return map.remove
    },
    actions: address ? [{ name: '复制地址', value: address }] : [],
  })
  if (copied) handCopy(copied)
  // #endif
}

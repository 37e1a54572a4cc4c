import { isIos } from './device'
import { events } from './events'
import { showModal, showToast } from './feedback'
import { $http } from './http'
import { showOnMap } from './platform/mapChooser'
import { openAppSettings, requestPermission } from './platform/permission'
import type { Position } from './platform/position'
import { allowPosition, currentPosition } from './platform/position'
import type { Figure } from './records'
import { store } from './store'
import { isLogin } from './user'

/**
 * `code` 0: the position in `data`. 2: the permission was refused; 3: the phone can't tell. `msg` says so to the user; it is empty
 * where he wasn't asked.
 */
export type LocationResult = { code: 0, msg: string, data: Position } | { code: 2 | 3, msg: string, data: '' }

async function locate(): Promise<LocationResult> {
  const ios = isIos()
  const permission = await allowPosition()
  if (permission === undefined) return { code: 2, msg: '', data: '' }
  if (permission === 0) return { code: 2, msg: '定位权限已被拒绝', data: '' }
  if (permission === -1) return { code: 2, msg: '定位权限已被永久拒绝', data: '' }

  const data = await currentPosition()
  if (data) return { code: 0, msg: ios ? '地理定位成功' : '定位成功', data }
  return { code: 3, msg: ios ? '地理定位获取失败,请查看权限或定位是否开启' : '地理定位获取失败,请开启定位', data: '' }
}

/** The user's position, to await or by callback. Shows and stores nothing: whoever keeps it writes "lat" and "lng". */
export async function getLocationFun(callback?: (result: LocationResult) => void) {
  const result = await locate()
  callback?.(result)
  return result
}

/** Keeps a position for every page. `picked`: by the user, on the map. */
export function keepPosition({ latitude, longitude }: Position, picked = false) {
  store.set('lat', latitude)
  store.set('lng', longitude)
  store.set('placePicked', picked)
  if (picked) events.emit('placePicked')
}

/** The user has picked the kept position himself: no page puts the phone's own in its place. */
export const isPositionPicked = () => store.get('placePicked') === true && Boolean(store.get('lat'))

/** Shows a place in the phone's map, with what it is called and where it is. */
export function openLocationFun(latitude?: Figure | null, longitude?: Figure | null, place: { name?: string, address?: string } = {}) {
  if (!Number(latitude) || !Number(longitude)) {
    showToast('暂无位置信息')
    return
  }
  void showOnMap({ latitude: Number(latitude), longitude: Number(longitude), ...place })
}

/** Asks for a permission. When it is refused, says what it is for and offers the settings. */
export async function getAuthorize(permission: string, reason: string) {
  const granted = await requestPermission(permission) === 1
  if (!granted) {
    void showModal({ content: reason, confirmColor: '#3CC51F', cancelColor: '#000000' }).then((isSure) => {
      if (isSure) void openAppSettings()
    })
  }
  return granted
}

/** Tells the server where the user is, if it doesn't know his region yet. */
export function bindSSXAddress({ lat, lng }: { lat: Figure, lng: Figure }) {
  if (isLogin() && !store.get('userInfo')?.province) void $http.post('postPlatformBindAddress', { lng, lat }, { warning: false })
}

import { showToast } from '@/common/feedback'
import { allowPosition, currentPosition } from '@/common/platform/position'
import { store } from '@/common/store'

/** Asks the phone where it is and keeps the answer as the position of all pages. */
export async function findPosition() {
  const permission = await allowPosition()
  if (permission !== 1) {
    if (permission !== undefined) showToast(permission === 0 ? '请打开定位权限' : '定位权限权限已被拒绝')
    return false
  }
  const position = await currentPosition()
  if (!position) {
    showToast('定位失败')
    return false
  }
  store.set('lat', position.latitude)
  store.set('lng', position.longitude)
  return true
}

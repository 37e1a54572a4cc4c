import { onShow } from '@dcloudio/uni-app'
import type { Ref } from 'vue'
import { computed, nextTick, shallowRef } from 'vue'
import type { Geocoding } from '@/common/endpoints/address'
import { showToast } from '@/common/feedback'
import { $http } from '@/common/http'
import { bindSSXAddress, getAuthorize, getLocationFun, isPositionPicked, keepPosition } from '@/common/place'
import { chooseLocation } from '@/common/platform/mapChooser'
import { requestPermission } from '@/common/platform/permission'
import { regionCodes } from '@/common/regions'
import { store } from '@/common/store'
import { mapText } from '@/common/text'
import { useEvent } from './useEvent'

export interface LatLng {
  lat: number
  lng: number
}

/** A province, a city and an area: their names, and the codes that the server knows them by. */
export interface PlaceRegion {
  names: Record<'province' | 'city' | 'area', string>
  codes: Record<'province' | 'city' | 'area', string>
  /** The whole address as the map service writes it. */
  address: string
}

export interface PlaceOptions {
  /** There is a position, from wherever: load what lies near it. One that was picked on the map has a name and an address. */
  then?: (position: LatLng, picked?: { name: string, address: string }) => void
  /** The position's region is known, a moment later. */
  known?: (region: PlaceRegion) => void
  /** There is none: the list that waits for it has come to its end. */
  failed?: () => void
  /** The place counts for this page alone: where a shop stands, where an errand leads. The other pages keep theirs. */
  passing?: boolean
  /** A tap asks for it, and the user may enter the place himself instead: nothing is asked for again when he is back. */
  once?: boolean
  /** Another place that the user picks elsewhere counts here, too. */
  follows?: boolean
  /** Who opens the map and picks nothing isn't told so. */
  quiet?: boolean
  /** How the page says what is said otherwise elsewhere; by the usual text. */
  words?: Record<string, string | undefined>
}

/** What lists of what is near say to who can't be found. */
export const nearWords: Record<string, string | undefined> = {
  '定位权限已被拒绝': '请打开定位权限',
  '定位权限已被永久拒绝': '定位权限权限已被拒绝',
  '地理定位获取失败,请开启定位': '定位失败',
  '地理定位获取失败,请查看权限或定位是否开启': '定位失败',
}

export interface Place {
  position: Ref<LatLng | undefined>
  /** What the server says about the position; follows it a moment later. */
  regeocode: Ref<Geocoding['regeocode'] | undefined>
  /** The name of the place as it was picked on the map, else what it is called by its region. */
  name: Ref<string>
  /** The stored position, or where the phone is. `fresh` always asks the phone. */
  locate: (fresh?: boolean) => Promise<void>
  /** The user picks a place on the map. */
  choose: () => Promise<void>
}

const permission = 'android.permission.ACCESS_FINE_LOCATION'

/** By a tap of who hasn't told where he is. */
export const allowPlace = () => getAuthorize(permission, '需要位置权限才能找到附近的内容，是否前往设置开启？')

async function renew() {
  const { lat, lng } = { lat: Number(store.get('lat')), lng: Number(store.get('lng')) }
  if (isPositionPicked() || await requestPermission(permission, true) !== 1) return false
  const found = await getLocationFun()
  // The user may have picked one meanwhile.
  if (found.code !== 0 || isPositionPicked()) return false
  const { latitude, longitude } = found.data
  // About a kilometre.
  const hasMoved = Math.hypot(latitude - lat, longitude - lng) > 0.01
  if (hasMoved) keepPosition(found.data)
  return hasMoved
}

let renewal: Promise<boolean> | undefined
// #ifdef APP-NVUE
// A natively drawn page knows nothing of what was picked elsewhere.
renewal = Promise.resolve(false)
// #endif

/**
 * The kept position may be that of the last visit: once after each start the phone is asked anew, where nobody is asked for a
 * permission. Answers whether another one is kept now.
 */
export const renewPosition = () => renewal ??= renew()

function regionOf({ addressComponent, formatted_address }: Geocoding['regeocode']): PlaceRegion {
  const { province, city, district, adcode } = addressComponent
  // A city that is a province of its own has no second name, and one without districts no third.
  const cityName = mapText(city) || mapText(province)
  return {
    names: { province: mapText(province), city: cityName, area: mapText(district) || cityName },
    codes: regionCodes(mapText(adcode)),
    address: mapText(formatted_address),
  }
}

/**
 * Where the user is, or wants to be. The position is kept for every page unless told otherwise; call `locate` to begin.
 * Where there is none, it is asked for once more when the user is back: he may have been to the phone's settings.
 */
export function usePlace({
  then, known, failed, passing = false, once = false, follows = false, quiet = false, words = {},
}: PlaceOptions = {}): Place {
  const tell = (text: string) => showToast(words[text] ?? text)

  const position = shallowRef<LatLng>()
  const regeocode = shallowRef<Geocoding['regeocode']>()
  const picked = shallowRef('')

  async function describe({ lat, lng }: LatLng) {
    const answer = await $http.get('getAd_RegionByLocation', { location: `${lng},${lat}` }, { warning: false })
    if (!answer || position.value?.lat !== lat || position.value.lng !== lng) return
    if (answer.code !== 200) {
      tell('地址解析失败')
    }
    else if (answer.data?.status !== 1 || answer.data.info !== 'OK' || !answer.data.regeocode?.addressComponent) {
      showToast('地址逆解析失败')
    }
    else {
      regeocode.value = answer.data.regeocode
      const region = regionOf(answer.data.regeocode)
      // Abroad the map names none.
      if (region.names.province) known?.(region)
    }
  }

  function take(found: LatLng, place?: { name: string, address: string }) {
    position.value = found
    regeocode.value = undefined
    picked.value = place ? place.name || place.address : ''
    // Where a shop or an errand is says nothing of the user.
    if (!passing || !place) bindSSXAddress(found)
    void describe(found)
    then?.(found, place)
  }

  let isLost = false
  onShow(() => {
    if (once) return
    if (isLost) void lookAgain()
    // The name of the place got lost on the way.
    else if (position.value && !regeocode.value) void describe(position.value)
  })

  /** The user may have been to the phone's settings, or have picked a place. Who hasn't is neither asked nor told again. */
  async function lookAgain() {
    if (store.get('lat') || await requestPermission(permission, true) === 1) await find(false, false)
  }

  const locate = (fresh = false) => find(fresh, true)

  /** A kept position may be that of the last visit. */
  async function follow() {
    if (await renewPosition() && isElsewhere()) await locate()
  }

  async function find(fresh: boolean, isAsked: boolean) {
    isLost = false
    const lat = store.get('lat')
    const lng = store.get('lng')
    if (!fresh && lat && lng) {
      take({ lat: Number(lat), lng: Number(lng) })
      if (!passing && !once) void follow()
      return
    }
    const found = await getLocationFun()
    if (found.code !== 0) {
      if (found.msg && isAsked) tell(found.msg)
      isLost = position.value === undefined
      failed?.()
      return
    }
    if (!passing) keepPosition(found.data)
    take({ lat: found.data.latitude, lng: found.data.longitude })
  }

  const isElsewhere = () => Number(store.get('lat')) !== position.value?.lat || Number(store.get('lng')) !== position.value.lng
  // Whoever has picked it himself is there a moment later.
  if (follows) useEvent('placePicked', () => void nextTick(() => isElsewhere() && locate()))

  async function choose() {
    const chosen = await chooseLocation()
    if (!chosen) {
      if (!quiet) showToast('取消选择或定位失败')
      return
    }
    if (!passing) keepPosition(chosen, true)
    take({ lat: chosen.latitude, lng: chosen.longitude }, { name: chosen.name, address: chosen.address })
  }

  const name = computed(() => {
    const region = regeocode.value?.addressComponent
    return picked.value || mapText(region?.district) || mapText(region?.city) || mapText(region?.province)
  })

  return { position, regeocode, name, locate, choose }
}

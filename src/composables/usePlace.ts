import { onShow } from '@dcloudio/uni-app'
import type { Ref } from 'vue'
import { computed, nextTick, shallowRef } from 'vue'
import { agree } from '@/common/consent'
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
  /** There is a position: load what lies near it. `picked`: the user has chosen it on the map. */
  then?: (position: LatLng, picked?: { name: string, address: string }) => void
  /** The position's region is known, a moment later. */
  known?: (region: PlaceRegion) => void
  /** Nobody can say where the user is: the list that waits for it can stop waiting. */
  failed?: () => void
  /** The place counts for this page alone: where a shop stands, where an errand leads. The other pages keep theirs. */
  passing?: boolean
  /** A tap asks for it, and the user may enter the place himself instead: nothing is asked for again when he is back. */
  once?: boolean
  /** Another place that the user picks elsewhere counts here, too. */
  follows?: boolean
  /** Who opens the map and picks nothing isn't told so. */
  quiet?: boolean
  /** The page's own texts, by the usual ones that they replace. */
  words?: Record<string, string | undefined>
}

/** The texts of lists of what is near, where the user can't be located. */
export const nearWords: Record<string, string | undefined> = {
  '定位权限已被拒绝': '请打开定位权限',
  '定位权限已被永久拒绝': '定位权限权限已被拒绝',
  '地理定位获取失败,请开启定位': '定位失败',
  '地理定位获取失败,请查看权限或定位是否开启': '定位失败',
}

export interface Place {
  position: Ref<LatLng | undefined>
  /** The address there, as the server knows it; it comes a moment after the position. */
  regeocode: Ref<Geocoding['regeocode'] | undefined>
  /** The name of the place as it was picked on the map, else what it is called by its region. */
  name: Ref<string>
  /** The stored position, or where the phone is. `fresh` always asks the phone. */
  locate: (fresh?: boolean) => Promise<void>
  /** The user picks a place on the map. */
  choose: () => Promise<void>
}

const permission = 'android.permission.ACCESS_FINE_LOCATION'

/** By a tap of who hasn't told where he is. On an iPhone he may not have agreed to the agreements yet. */
export const allowPlace = async () =>
  await agree(true) && getAuthorize(permission, '需要位置权限才能找到附近的内容，是否前往设置开启？')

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

/**
 * The kept position may be that of the last visit: once after each start the phone is asked where it is now, if it may tell without
 * asking the user. A place that he has picked himself stays. Answers whether the kept position has changed.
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
 * Where the user is, or wants to be: `const { position, locate } = usePlace({ then: load })`, and `locate()` to begin. The position is kept
 * for every page, except with `passing`. Where there is none, the phone is asked again when the user comes back, for he may have allowed
 * it in the settings.
 */
export function usePlace({
  then, known, failed, passing = false, once = false, follows = false, quiet = false, words = {},
}: PlaceOptions = {}): Place {
  const tell = (text: string) => showToast(words[text] ?? text)

  const position = shallowRef<LatLng>()
  const regeocode = shallowRef<Geocoding['regeocode']>()
  const picked = shallowRef('')

  /** The answer that names the position got lost: it is asked for again when the user is back. */
  let isNameLost = false

  async function describe({ lat, lng }: LatLng) {
    isNameLost = false
    const answer = await $http.get('getAd_RegionByLocation', { location: `${lng},${lat}` }, { warning: false })
    if (position.value?.lat !== lat || position.value.lng !== lng) return
    if (!answer) {
      isNameLost = true
    }
    else if (answer.code !== 200) {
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
    // Where a shop or an errand is isn't where the user lives.
    if (!passing || !place) bindSSXAddress(found)
    void describe(found)
    then?.(found, place)
  }

  /** The phone couldn't say where the user is, or mustn't. */
  let isLost = false
  onShow(() => {
    if (once) return
    if (isLost) void lookAgain()
    else if (isNameLost && position.value) void describe(position.value)
  })

  /** Only where it can succeed by now, with a permission or a place that was picked elsewhere: nobody is asked or told twice. */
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
  // The page on which it was picked hears of it, too, and moves there itself.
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

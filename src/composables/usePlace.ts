import type { Ref } from 'vue'
import { computed, shallowRef } from 'vue'
import type { Geocoding } from '@/common/endpoints/address'
import { showToast } from '@/common/feedback'
import { $http } from '@/common/http'
import { bindSSXAddress, getLocationFun } from '@/common/place'
import { chooseLocation } from '@/common/platform/mapChooser'
import { store } from '@/common/store'
import { mapText } from '@/common/text'

export interface LatLng {
  lat: number
  lng: number
}

export interface PlaceOptions {
  /** There is a position, from wherever: load what lies near it. */
  then?: (position: LatLng) => void
  /** There is none: the list that waits for it has come to its end. */
  failed?: () => void
  /** Where the phone is matters here only: the other pages keep the place that the user has picked. */
  passing?: boolean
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

/** Where the user is, or wants to be. The position is kept for every page unless told otherwise; call `locate` to begin. */
export function usePlace({ then, failed, passing = false }: PlaceOptions = {}): Place {
  const position = shallowRef<LatLng>()
  const regeocode = shallowRef<Geocoding['regeocode']>()
  const picked = shallowRef('')

  async function describe({ lat, lng }: LatLng) {
    bindSSXAddress({ lat, lng })
    const answer = await $http.get('getAd_RegionByLocation', { location: `${lng},${lat}` }, { warning: false })
    if (!answer || position.value?.lat !== lat || position.value.lng !== lng) return
    if (answer.code !== 200) showToast('地址解析失败')
    else if (Number(answer.data?.status) !== 1 || answer.data.info !== 'OK') showToast('地址逆解析失败')
    else regeocode.value = answer.data.regeocode
  }

  function take(found: LatLng, name = '') {
    position.value = found
    regeocode.value = undefined
    picked.value = name
    void describe(found)
    then?.(found)
  }

  function keep(found: LatLng, name?: string) {
    store.set('lat', found.lat)
    store.set('lng', found.lng)
    take(found, name)
  }

  async function locate(fresh = false) {
    const lat = store.get('lat')
    const lng = store.get('lng')
    if (!fresh && lat && lng) {
      take({ lat: Number(lat), lng: Number(lng) })
      return
    }
    const found = await getLocationFun()
    if (found.code === 0) {
      const here = { lat: found.data.latitude, lng: found.data.longitude }
      if (passing) take(here)
      else keep(here)
      return
    }
    showToast(found.msg)
    failed?.()
  }

  async function choose() {
    const chosen = await chooseLocation()
    if (chosen) keep({ lat: chosen.latitude, lng: chosen.longitude }, chosen.name || chosen.address)
    else showToast('取消选择或定位失败')
  }

  const name = computed(() => {
    const region = regeocode.value?.addressComponent
    return picked.value || mapText(region?.district) || mapText(region?.city) || mapText(region?.province)
  })

  return { position, regeocode, name, locate, choose }
}

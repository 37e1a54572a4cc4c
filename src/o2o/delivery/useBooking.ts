import { computed, reactive, shallowRef } from 'vue'
import type { CourierQuote, DeliveryPlace } from '@/common/endpoints/shopDesk'
import { showToast } from '@/common/feedback'
import { chooseLocation } from '@/common/platform/mapChooser'
import type { Address, Figure } from '@/common/records'
import { ask } from '@/common/send'

export type Side = 'sender' | 'receiver'

const nobody = {
  id: '' as Figure,
  name: '',
  mobile: '',
  province: '',
  city: '',
  area: '',
  street: '',
  address: '',
  longitude: '' as Figure,
  latitude: '' as Figure,
}
type End = typeof nobody

/** An address in one line; nothing as long as it isn't known. */
export const placeText = ({ province, city, area, street, address }: End) => province && [...new Set([province, city, area, street, address])].join('')

/** What a courier is booked for. A platform's offer holds for just that: once something changes, it is void. */
export function useBooking() {
  const ends = reactive<Record<Side, End>>({ sender: { ...nobody }, receiver: { ...nobody } })
  const parcel = reactive({
    order_no: '',
    goods_type: '',
    total_weight: 1,
    total_volume: 10,
    /** 1: for a time. */
    appointment_type: 0 as 0 | 1,
    appointment_time: '',
    insured: 0 as 0 | 1,
    declared_value: 0 as Figure,
  })

  const sideFields = (side: Side) => {
    const { name, mobile, province, city, area, address, longitude, latitude } = ends[side]
    const fields = {
      '': name, '_mobile': mobile, '_province': province, '_city': city, '_area': area, '_address': address,
      '_longitude': longitude, '_latitude': latitude,
    }
    return Object.fromEntries(Object.entries(fields).map(([part, value]) => [side + part, value]))
  }
  const fields = computed(() => ({ lbs_type: 2, ...sideFields('sender'), ...sideFields('receiver'), ...parcel }))
  const asked = computed(() => JSON.stringify(fields.value))

  const choice = shallowRef<{ asked: string, quote: CourierQuote }>()
  const platform = computed(() => choice.value?.asked === asked.value ? choice.value.quote : undefined)

  /** Finds an address on the map, unless the user has been there first. */
  async function locate(side: Side) {
    const isFound = () => ends[side].longitude && ends[side].latitude
    const address = placeText(ends[side])
    if (!address || isFound()) return
    const found = await ask('getAd_RegionByRegion', { address })
    if (!found || placeText(ends[side]) !== address || isFound()) return
    const { lat, lng } = found
    if (lat && lng) Object.assign(ends[side], { longitude: lng, latitude: lat })
    else showToast('地理编码失败')
  }

  return {
    ends,
    parcel,
    fields,
    asked,
    platform,
    /** There was one, but something has changed since. */
    isOutdated: computed(() => choice.value !== undefined && !platform.value),
    choose: (quote: CourierQuote, forWhat: string) => choice.value = { asked: forWhat, quote },

    /** As the order brings it, unless the user has been quicker. */
    fill: (side: Side, { name, mobile, lng, lat, province, city, area, address }: DeliveryPlace) => {
      if (ends[side].name) return
      ends[side] = { ...nobody, name, mobile, province, city, area: area || city, address, longitude: lng || '', latitude: lat || '' }
      void locate(side)
    },
    /** Out of the address book: it lies somewhere else than the one before. */
    take: (side: Side, { id, name, mobile, province, city, area, street, address }: Address) => {
      ends[side] = {
        ...nobody,
        id,
        name,
        mobile,
        province: province.name,
        city: city.name,
        // Some cities have no districts: their own name stands for one.
        area: area?.name || city.name,
        street: street?.name ?? '',
        address,
      }
      void locate(side)
    },
    pickPosition: async (side: Side) => {
      const found = await chooseLocation()
      if (found) Object.assign(ends[side], { longitude: found.longitude, latitude: found.latitude })
      else showToast('取消选择或选择失败')
    },

    /** What is still missing, before the platforms are asked. */
    missing: () => (!placeText(ends.sender) && '请填写寄件人信息')
      || (!(ends.sender.longitude && ends.sender.latitude) && '请选择寄件人位置')
      || (!placeText(ends.receiver) && '请填写收件人信息')
      || (!(ends.receiver.longitude && ends.receiver.latitude) && '请选择收件人位置')
      || (!parcel.goods_type && '请选择物品类型')
      || (!parcel.total_volume && '请输入体积')
      || (parcel.appointment_type === 1 && !parcel.appointment_time && '请选择预约时间'),
  }
}

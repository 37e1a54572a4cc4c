import { computed, ref, watch } from 'vue'
import type { Finding, RegionNames } from '@/common/addressParts'
import type { AddressFields } from '@/common/endpoints/address'
import { showLoad } from '@/common/feedback'
import { $http } from '@/common/http'
import { goBackSoon } from '@/common/navigate'
import { watchForNew } from '@/common/newRow'
import { onLoad } from '@/common/page'
import { readRecord } from '@/common/route'
import { ask, send } from '@/common/send'
import { useAnswer } from './useAnswer'

/** An address while it is entered: a new one, or the one that the address book hands over in `info`. */
export function useAddressForm() {
  const info = ref<Partial<RegionNames & { id: number }>>({})
  const isEditing = computed(() => info.value.id !== undefined)

  const address = ref<Required<AddressFields>>({ name: '', mobile: '', province: '', city: '', area: '', street: '', address: '', is_default: 0, tag: '' })
  const names = ref<RegionNames>({ provinceName: '', cityName: '', areaName: '', streetName: '' })

  function fillIn({ fields, names: found }: Finding) {
    Object.assign(address.value, fields)
    if (found) names.value = found
  }

  const { data: known, failed, load } = useAnswer('getAd_Info', { params: () => ({ address_id: info.value.id }), needs: ({ info }) => info })
  watch(known, (answer) => {
    if (!answer) return
    const { provinceName = '', cityName = '', areaName = '', streetName = '' } = info.value
    const { name, mobile, province, city, area, street, address, is_default, tag } = answer.info
    fillIn({
      names: { provinceName, cityName, areaName, streetName },
      fields: { name, mobile, province, city, area, street, address, is_default: Number(is_default), tag: tag ?? '' },
    })
  })

  const canRecognise = ref(false)

  onLoad(async (query) => {
    info.value = readRecord(query.info)
    if (isEditing.value) void load()
    const answer = await $http.post('postAd_geoResolution', { module_name: 'QnExpress' }, { warning: false })
    canRecognise.value = answer?.code === 200 && Boolean(answer.data?.open)
  })

  /** Finds a new address in the book after an answer that was lost. */
  const watchBook = () => watchForNew({
    rows: () => ask('getAd_List', {}, { warning: false }),
    id: ({ id }) => id,
    fits: ({ name, mobile, address: where }) => name === address.value.name && mobile === address.value.mobile && where === address.value.address,
    take: () => true,
  })

  return {
    isEditing,
    address,
    names,
    /** The region in words. */
    region: computed(() => {
      const { provinceName, cityName, areaName, streetName } = names.value
      return provinceName + cityName + areaName + streetName
    }),
    fillIn,
    /** The address to change isn't there yet: `failed` and `load` are for `WaitingCard`. */
    isWaiting: computed(() => isEditing.value && !known.value),
    failed,
    load,
    /** The server can take a pasted text apart: offer `PastedAddress`. */
    canRecognise,
    async save() {
      const { tag, ...fields } = address.value
      showLoad()
      const isAdded = isEditing.value ? undefined : await watchBook()
      const isSaved = await send(isEditing.value ? 'postAd_edit' : 'postAd_add', { ...fields, ...tag && { tag }, address_id: info.value.id ?? '' })
      if (isSaved || await isAdded?.()) await goBackSoon()
    },
  }
}

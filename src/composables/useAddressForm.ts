import { computed, ref, watch } from 'vue'
import type { Finding, RegionNames } from '@/common/addressParts'
import type { AddressFields } from '@/common/endpoints/address'
import { onLoad } from '@/common/page'
import { readRecord } from '@/common/route'
import { ask, send } from '@/common/send'
import { newRow, sendSeen } from '@/payment/once'
import { useAnswer } from './useAnswer'
import { useGoBackSoon } from './useGoBackSoon'

/** An address while it is entered: a new one, or the one that the address book hands over in `info`. */
export function useAddressForm() {
  const info = ref<Partial<RegionNames & { id: number }>>({})
  const isEditing = computed(() => info.value.id !== undefined)

  const address = ref<Required<AddressFields>>({
    name: '', mobile: '', province: '', city: '', area: '', street: '', address: '', is_default: 0, tag: '',
  })
  const names = ref<RegionNames>({ provinceName: '', cityName: '', areaName: '', streetName: '' })

  function fillIn({ fields, names: found }: Finding) {
    Object.assign(address.value, fields)
    if (found) names.value = found
  }

  const { data: known, failed, load } = useAnswer(
    'getAd_Info',
    { params: () => ({ address_id: info.value.id }), needs: ({ info }) => info },
  )
  watch(known, (answer) => {
    if (!answer) return
    const { provinceName = '', cityName = '', areaName = '', streetName = '' } = info.value
    const { name, mobile, province, city, street, address, is_default, tag } = answer.info
    // A city without districts is its own district: 4419 is 441900.
    const area = answer.info.area || String(city ?? '').padEnd(6, '0')
    fillIn({
      names: { provinceName, cityName, areaName: areaName || cityName, streetName },
      fields: {
        // Inputs need texts.
        name: String(name ?? ''), address: String(address ?? ''), mobile, province, city, area, street, is_default: Number(is_default), tag: tag ?? '',
      },
    })
  })

  // On until the server says otherwise: coming later, it would push the fields down.
  const canRecognise = ref(true)

  onLoad(async (query) => {
    info.value = readRecord(query.info)
    if (isEditing.value) void load()
    const answer = await ask('postAd_geoResolution', { module_name: 'QnExpress' }, { warning: false })
    if (answer) canRecognise.value = Boolean(answer.open)
  })

  const goBackSoon = useGoBackSoon()
  return {
    isEditing,
    address,
    names,
    /** The region in words. */
    region: computed(() => {
      const { provinceName, cityName, areaName, streetName } = names.value
      // A city without districts stands there twice.
      return [...new Set([provinceName, cityName, areaName, streetName])].join('')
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
      const params = { ...fields, ...tag && { tag }, address_id: info.value.id ?? '' }
      const isSaved = isEditing.value
        ? await send('postAd_edit', params)
        : await sendSeen('postAd_add', params, newRow({
          rows: () => ask('getAd_List', {}, { warning: false }),
          id: ({ id }) => id,
          fits: ({ name, mobile, address }) =>
            name === fields.name && String(mobile) === String(fields.mobile) && address === fields.address,
        }))
      if (isSaved) await goBackSoon()
    },
  }
}

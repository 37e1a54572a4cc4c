import { onShow } from '@dcloudio/uni-app'
import { computed, reactive, ref, shallowRef } from 'vue'
import { $balance, $points } from '@/common/credits'
import type { CarrierQuote } from '@/common/endpoints/express'
import { showToast } from '@/common/feedback'
import type { HandOvers } from '@/common/handOvers'
import type { Address, Figure } from '@/common/records'
import { ask } from '@/common/send'
import { isLogin } from '@/common/user'
import { useHandBack } from '@/composables/useHandOver'
import { isSum } from '@/payment/settings'
import { discountOf, parcelFields, placeOf, totalOf, ways } from './parcel'

export interface Category {
  id: string
  name: string
}

/** A carrier's word on one parcel. With a declared value there is a second one, with the premium in its price. */
interface Choice {
  /** What it was asked for: for anything else it doesn't hold. */
  parcel: string
  plain: CarrierQuote
  insured?: { premiumVal: string, quote: CarrierQuote }
}

const noDetails = { number: 1, volume_length: '', volume_width: '', volume_height: '', pickup_time: '', remark: '' }

/** The parcel that is being sent: who to whom, what, by which carrier, and what that costs. */
export function useParcel() {
  /** The tab: see `ways`. */
  const current = ref(0)
  const addressSend = shallowRef<Address>()
  const addressPut = shallowRef<Address>()
  const classItem = shallowRef<Category>()
  const details = reactive({ ...noDetails })

  const choice = shallowRef<Choice>()
  const use_coupon = ref(false)
  const isCrossPay = ref(false)

  /** What the carriers need to know; nothing as long as something is missing. */
  const asked = computed<HandOvers['sendCompany'] | undefined>(() => addressSend.value && addressPut.value && classItem.value && {
    number: details.number,
    express_type: ways.find(({ value }) => value === current.value)?.express_type ?? 0,
    package_name: classItem.value.name,
    package_type: classItem.value.id,
    addressSend: addressSend.value,
    addressPut: addressPut.value,
  })
  const parcel = computed(() => asked.value ? JSON.stringify(parcelFields(asked.value)) : '')

  const held = computed(() => choice.value?.parcel === parcel.value ? choice.value : undefined)
  /** The chosen carrier, with his price for the parcel as it is now. */
  const epInfo = computed(() => held.value?.insured?.quote ?? held.value?.plain)
  /** There was one, but the parcel has changed since. */
  const isOutdated = computed(() => choice.value !== undefined && !held.value)
  /** Unknown without a carrier, or where he doesn't name his price. */
  const totalPrice = computed(() =>
    isSum(epInfo.value?.price) ? totalOf(epInfo.value, { points: use_coupon.value, balance: isCrossPay.value }) : undefined)

  function take(next?: Choice) {
    choice.value = next
    use_coupon.value = isCrossPay.value = false
  }

  /** A price without a parcel means nothing. */
  function choose(plain: CarrierQuote) {
    if (parcel.value) take({ parcel: parcel.value, plain })
  }

  /** Without a value the parcel is no longer insured. */
  function insure(insured?: Choice['insured']) {
    if (held.value) take({ ...held.value, insured })
  }

  function reset(tab = current.value) {
    current.value = tab
    Object.assign(details, noDetails)
    take()
  }

  function setAddress(held: typeof addressSend, next: Address) {
    if (held.value && held.value.id !== next.id) reset()
    held.value = placeOf(next) ? next : undefined
  }

  const pickSender = useHandBack('sendData', next => setAddress(addressSend, next))
  const pickReceiver = useHandBack('putData', next => setAddress(addressPut, next))
  const pickCarrier = useHandBack('expressData', ({ number, epInfo }) => {
    details.number = number
    choose(epInfo)
  })

  /** Unknown until they have come: then the server decides. */
  const credits = shallowRef<{ credit1?: Figure, credit2?: Figure }>({})
  onShow(async () => {
    if (isLogin()) credits.value = await ask('postUs_UserCreditTwo', {}, { method: 'GET' }) ?? credits.value
  })

  function toggle(deduction: typeof use_coupon, name: string, owned?: Figure, needed?: Figure) {
    if (!isLogin()) showToast('你还未登录')
    else if (!deduction.value && Number(owned) < Number(needed)) showToast(`${name}不足`)
    else deduction.value = !deduction.value
  }

  return {
    current,
    reset,
    addressSend,
    addressPut,
    /** Open the address book, and the page on which the carriers are compared. */
    pickSender,
    pickReceiver,
    pickCarrier,
    classItem,
    details,
    asked,
    parcel,
    epInfo,
    isOutdated,
    choose,
    insured: computed(() => held.value?.insured),
    insure,
    use_coupon,
    togglePoints: () => toggle(use_coupon, $points.name, credits.value.credit1, epInfo.value?.point_price),
    isCrossPay,
    toggleBalance: () => toggle(isCrossPay, $balance.name, credits.value.credit2, epInfo.value?.cross_credit2),
    totalPrice,

    /** What is still missing, before the carriers are asked. */
    missing: () =>
      (!placeOf(addressSend.value) && '请填写寄件人信息') || (!placeOf(addressPut.value) && '请填写收件人信息') || (!classItem.value && '请选择物品信息'),

    /** The order as the server wants it. */
    orderFields: () => {
      const quote = epInfo.value
      if (!asked.value || !quote) return {}
      const { volume_length, volume_width, volume_height, pickup_time, remark } = details
      return {
        ...parcelFields(asked.value),
        insured: held.value?.insured?.premiumVal ?? '',
        volume_length,
        volume_width,
        volume_height,
        pickup_time,
        remark,
        channel_id: quote.channel_id,
        channel_name: quote.channel_name,
        way_bill: quote.way_bill,
        purchase_price: quote.purchase_price,
        origin_price: quote.official_price,
        freight: quote.price,
        price: totalPrice.value,
        yida_type: quote.yida_type,
        yida_business: quote.yida_business,
        source: quote.source,
        use_coupon: use_coupon.value ? 1 : 0,
        coupon_price: quote.coupon_price,
        point_price: quote.point_price,
        is_cross_pay: isCrossPay.value ? 1 : 0,
        cross_pay_credit2: quote.cross_credit2,
        company_discount: discountOf(quote),
      }
    },
  }
}

export type Parcel = ReturnType<typeof useParcel>

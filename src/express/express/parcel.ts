import { addressLine } from '@/common/addressParts'
import type { CarrierQuote } from '@/common/endpoints/express'
import type { HandOvers } from '@/common/handOvers'
import { computeNum } from '@/common/numbers'
import type { Address } from '@/common/records'
import { known } from '@/common/text'
import { isSum } from '@/payment/settings'

/** The ways of sending, by their tabs; the server knows them by other numbers. */
export const ways = [
  { name: '寄快递', value: 0, express_type: 0 },
  { name: '寄大件', value: 1, express_type: 2 },
  { name: '同城急送', value: 2, express_type: 1 },
] as const

/** Regions and details in one line; '' without a province. */
export const placeOf = (address?: Address) => address?.province?.name ? addressLine(address) : ''

/** A parcel as the carriers are asked for their prices. Where `withStreet` is on, the street stands before the details. */
export function parcelFields(
  { number, express_type, package_name, package_type, addressSend, addressPut }: HandOvers['sendCompany'],
  withStreet = false,
) {
  const location = ({ street, address }: Address) => (withStreet && street?.name ? street.name : '') + address
  // Some cities have no districts: their own name stands for one.
  const areaOf = ({ city, area }: Address) => area?.name || city.name
  return {
    express_type,
    package_name,
    package_type,
    package_weight: number,
    package_count: 1,
    sender: addressSend.name,
    sender_mobile: addressSend.mobile,
    sender_province: addressSend.province.name,
    sender_city: addressSend.city.name,
    sender_area: areaOf(addressSend),
    sender_location: location(addressSend),
    receiver: addressPut.name,
    receiver_mobile: addressPut.mobile,
    receiver_province: addressPut.province.name,
    receiver_city: addressPut.city.name,
    receiver_area: areaOf(addressPut),
    receiver_location: location(addressPut),
    volume_length: '',
    volume_width: '',
    volume_height: '',
    insured: '',
  }
}

type Discounts = Pick<CarrierQuote, 'company_new_user_discount' | 'company_order_discount'>

/** What the carrier takes off: for a first order, or else for one of the first few. */
export const discountOf = ({ company_new_user_discount: first, company_order_discount: early }: Discounts) =>
  Number(first) > 0 ? Number(first) : Math.max(Number(early) || 0, 0)

/** In a word; '' when nothing is taken off. */
export function discountText({ company_new_user_discount: first, company_order_discount: early, company_order_num: count }: CarrierQuote) {
  if (Number(first) > 0) return `首单减${first}元`
  return (Number(early) > 0 && known`前${count}单减${early}元`) || ''
}

/** A price less what is taken off, one after the other. There is always something to pay, unless it comes out at nothing by itself. */
function lower(price: number, parts: (number | string | false | undefined)[]) {
  const rest = parts.reduce<number>((left, part) => Number(part) ? computeNum('subtr', left, Number(part)) ?? left : left, price)
  return rest < 0 ? 0.01 : rest
}

/** What a parcel costs with the deductions that the user has chosen. */
export function totalOf(quote: CarrierQuote | undefined, { points, balance }: { points: boolean, balance: boolean }) {
  if (!Number(quote?.price) || !quote) return 0
  return lower(Number(quote.price), [discountOf(quote), points && quote.coupon_price, balance && quote.cross_credit2])
}

/** Who doesn't name his price can't be chosen. */
export const hasPrice = ({ price }: CarrierQuote) => isSum(price)

/** The price as it is compared: an offer for the first few orders counts only with their number. */
export function comparedPrice(quote: CarrierQuote) {
  if (!hasPrice(quote)) return '--'
  const isLowered = Number(quote.company_new_user_discount) > 0
    || (Number(quote.company_order_discount) > 0 && Number(quote.company_order_num) > 0)
  return isLowered ? lower(Number(quote.price), [discountOf(quote)]).toFixed(2) : quote.price
}

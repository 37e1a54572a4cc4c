import type { LocalShopRow } from '@/common/endpoints/localShop'
import type { Call } from '../operator'
import { handlers } from '../operator'
import type { Shop } from '../shops'
import { distanceText, distanceTo, shops } from '../shops'
import '../templates/nearby'
import { keepSearch } from './search'

const salesOf = ({ goods }: Shop) => goods.reduce((sum, { total_sale_count }) => sum + total_sale_count, 0)

const shopRow = (shop: Shop, distance: string): LocalShopRow => ({
  id: shop.id,
  logo: shop.logo,
  merchant_name: shop.merchant_name,
  consumption: shop.consumption,
  p_status: shop.rate ? 1 : 0,
  p_name: '买单返积分',
  p_rate_status: shop.rate ? 1 : 0,
  offline_pay_rate: shop.rate,
  shop_address_info: shop.shop_address_info,
  distance,
  goods: shop.goods,
})

/** The place that is asked about, by the names of its parameters. */
export const placeOf = ({ number }: Call, lat: string, lng: string) =>
  number(lat) && number(lng) ? { lat: number(lat), lng: number(lng) } : undefined

/** Shops near a place: of some categories, with a word in their name, within a distance, sorted. */
function nearby(call: Call) {
  const { state, text, number, params } = call
  keepSearch(state, text('key_word'))
  const categories = [params.cate_id ?? ''].flat().map(Number).filter(Boolean)
  const limit = number('distance') * (text('unit') === 'km' ? 1000 : 1)
  const from = placeOf(call, 'lat', 'lng')
  const found = shops
    .map(shop => ({ shop, metres: distanceTo(shop, from) }))
    .filter(({ shop, metres }) => (!categories.length || categories.includes(shop.branch_id) || categories.includes(shop.category_id))
      && (!limit || metres <= limit)
      && (shop.merchant_name + shop.goods.map(({ title }) => title).join()).includes(text('key_word')))
    .sort((one, other) => one.metres - other.metres)

  const figure = text('order_type') ? ({ consumption }: Shop) => consumption : salesOf
  const direction = { asc: 1, desc: -1 }[text('order_type') || text('sale_num')]
  return direction ? found.sort((one, other) => (figure(one.shop) - figure(other.shop)) * direction) : found
}

export const localShops = handlers({
  postOt_NearBy: () => [[500, 'm'], [1, 'km'], [3, 'km'], [5, 'km']].map(([distance, type]) => ({ name: `${distance}${type}`, distance, type: String(type), value: distance })),
  // Who doesn't say where he is isn't told how far it is.
  postOt_MerchantList: call => ({ list: call.page(nearby(call)).map(({ shop, metres }) => shopRow(shop, placeOf(call, 'lat', 'lng') ? distanceText(metres) : '')) }),
})

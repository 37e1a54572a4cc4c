import type { LocalShopRow } from '@/common/endpoints/localShop'
import type { MeituanDeal } from '@/common/endpoints/deals'
import type { Call } from '../operator'
import { handlers, userHandlers } from '../operator'
import type { Shop, ShopGoods } from '../shops'
import { distanceText, distanceTo, shops } from '../shops'
import '../templates/nearby'
import { spend } from '../wallet'
import { keepSearch } from './search'

const salesOf = ({ goods }: Shop) => goods.reduce((sum, { total_sale_count }) => sum + total_sale_count, 0)

const shopRow = (shop: Shop, metres: number): LocalShopRow => ({
  id: shop.id,
  logo: shop.logo,
  merchant_name: shop.merchant_name,
  consumption: shop.consumption,
  p_status: shop.rate ? 1 : 0,
  p_name: '买单返积分',
  p_rate_status: shop.rate ? 1 : 0,
  offline_pay_rate: shop.rate,
  shop_address_info: shop.shop_address_info,
  distance: distanceText(metres),
  goods: shop.goods,
})

const placeOf = ({ number }: Call, lat: string, lng: string) =>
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
  postOt_MerchantList: call => ({ list: call.page(nearby(call)).map(({ shop, metres }) => shopRow(shop, metres)) }),
})

// Meituan sells what the same shops offer.

/** The deals' categories by the shops' branches; 3, what is delivered, are dishes again. */
const branchesOf: Record<string, number[] | undefined> = { 2: [1], 3: [1], 4: [2, 5], 5: [3], 6: [4], 7: [6] }

const deal = (shop: Shop, goods: ShopGoods): MeituanDeal => ({
  goods_id: goods.id,
  platform: 2,
  biz_line: shop.branch_id,
  name: goods.title,
  head_url: goods.main_img,
  brand_name: shop.merchant_name,
  brand_logo_url: shop.logo,
  sell_price: goods.price,
  origin_price: goods.line_price,
  saleVolume: `已售${Math.floor(goods.total_sale_count / 100)}00+`,
  zg_commission_money: goods.zg_commission_money,
  zg_commission_point: goods.zg_commission_point,
  point_switch: goods.id % 2,
})

function deals(call: Call) {
  const branches = branchesOf[call.text('type')]
  const from = placeOf(call, 'latitude', 'longitude')
  return shops
    .filter(({ branch_id }) => !branches || branches.includes(branch_id))
    .sort((one, other) => distanceTo(one, from) - distanceTo(other, from))
    .flatMap(shop => shop.goods.filter(({ price, isVoucher }) => price && !(isVoucher && call.text('type') === '3')).map(goods => deal(shop, goods)))
}

/** Points for a coupon: dear deals have dear ones. */
const couponFor = ({ number }: Call) => number('sell_price') > 150 ? { coupon_price: 40, point_price: 4000 } : { coupon_price: 5, point_price: 500 }

const dealAddress = ({ text }: Call) => `https://deals.velmora.example/${text('goods_id')}`

export const localDeals = handlers({
  // The switch `rebateChoice` lets users choose the credit of their rebate.
  getTa_mtShopsV2: (call) => {
    const found = deals(call)
    const goods = call.page(found)
    return { goods, has_next: goods.at(-1) !== found.at(-1), custom_credit: call.state.switches.rebateChoice ? 1 : 0 }
  },
})

export const dealOrders = userHandlers({
  postTk_customRebateChoice: () => null,
  getTa_mtPointPrice: couponFor,
  getTa_mtConsumePrice: (call) => {
    const { point_price, coupon_price } = couponFor(call)
    spend(call.state, 'credit1', point_price, `兑换${coupon_price}元券`)
    return null
  },
  getTa_mtGoodsLink: call => ({ deep_link: `imeituan://deal?id=${call.text('goods_id')}`, url: dealAddress(call) }),
  getTa_mtGoodsAcLink: dealAddress,
})

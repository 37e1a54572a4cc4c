import { randomUUID } from 'node:crypto'
import type { OrderQuote, QuotedFigure, QuotedShop } from '@/common/endpoints/mallOrder'
import type { Address } from '@/common/records'
import { findGoods } from './catalogue'
import type { UserCoupon } from './coupons'
import { counts, couponsOf } from './coupons'
import { detailOf } from './goodsDetail'
import { addressBook } from './handlers/addresses'
import { leaveCart } from './handlers/cart'
import type { OrderPlan, Ware } from './mallOrders'
import { addOrders, share, toCents, toText, wareOf } from './mallOrders'
import { sum } from './numbers'
import { refuse } from './operator'
import { skuOf } from './skus'
import type { State } from './state'
import { drop, slice } from './state'
import { credits } from './wallet'

/** A chosen line, as the app sends it. */
interface Line {
  goods_sku_id: number | string
  number: number | string
  cart_id?: number | string
}

/** What is ordered under a quote. */
interface Bargain {
  shops: OrderPlan[]
  /** What points would take over, in cents, and how many of them. */
  deduction: number
  points: number
  cartIds: (number | string)[]
  orders?: { trade_id: string, total_amount: string, total_points: number }
}

const bargains = slice('bargains', (): Record<string, Bargain | undefined> => ({}))

/** What the goods cost, in cents. */
const priceOf = (wares: Ware[]) => sum(wares.map(({ price, number }) => toCents(price) * number))

function goodsOf({ goods_id }: Ware) {
  const goods = findGoods(goods_id)
  if (!goods) throw refuse('商品不存在')
  return goods
}

/** The goods that a coupon counts for. */
const fitting = (coupon: UserCoupon, wares: Ware[]) => wares.filter(ware => counts(coupon, goodsOf(ware)))

export const isUsable = (coupon: UserCoupon, wares: Ware[]) => {
  const price = priceOf(fitting(coupon, wares))
  return price > 0 && price >= toCents(coupon.consume)
}

function savingOf(coupon: UserCoupon, wares: Ware[]) {
  const price = priceOf(fitting(coupon, wares))
  if (Number(coupon.type) !== 2) return Math.min(toCents(coupon.reduce), price)
  return Math.min(Math.round(price * (10 - Number(coupon.discount)) / 10), toCents(coupon.highest_discount))
}

/** Each line with its limits tried. */
function waresOf(lines: Line[]) {
  return lines.map(({ goods_sku_id, number }) => {
    const ware = wareOf(goods_sku_id, Number(number))
    if (!ware) throw refuse('商品不存在')
    const stock = skuOf(goods_sku_id)?.stock ?? 0
    if (ware.number > stock) throw refuse(`库存只有 ${stock} 件`)
    const detail = detailOf(goodsOf(ware))
    const most = Number(detail.is_by_limit) && Number(detail.once_max_by_count)
    if (most && ware.number > most) throw refuse(`每次最多购买 ${most} 件`)
    return ware
  })
}

/** Fresh goods go no further than the cold chain does. */
const isOutOfReach = (ware: Ware, address?: Address) => goodsOf(ware).category_id === 1 && address?.province.id === '11'

function describeShop({ goods, coupon = 0 }: OrderPlan, address?: Address): QuotedShop {
  const [{ seller }] = goods
  return {
    spid: seller.spid,
    merchant_logo: seller.logo,
    merchant_name: seller.name,
    sku_list: goods.map(ware => ({
      goods_id: ware.goods_id,
      spec_img: ware.main_img,
      title: ware.title,
      sku_name: ware.spec_param.map(({ spec_value }) => spec_value).join(' '),
      price: ware.price.toFixed(2),
      points: 0,
      number: ware.number,
      param_form: detailOf(goodsOf(ware)).param_form,
    })),
    express_price: 0,
    prompt: goods.some(ware => isOutOfReach(ware, address)) ? '该地址暂不支持冷链配送' : '',
    count_number: sum(goods.map(({ number }) => number)),
    total_price: toText(priceOf(goods) - coupon),
    total_points: 0,
  }
}

/** How much of the price points can take over: a hundred of them stand for a yuan. */
function deductionOf(state: State, wares: Ware[], price: number) {
  const most = sum(wares.map(ware => toCents(goodsOf(ware).min_deduce_price) * ware.number))
  return Math.min(most, Number(credits(state).credit1), price)
}

/** Prices chosen lines. The shares of coupons and points add up to the cent, shop by shop. */
export function quote(state: State, lines: Line[], couponIds: number[], addressId: number): OrderQuote {
  const wares = waresOf(lines)
  if (!wares.length) throw refuse('请选择商品')
  const address = addressBook(state).find(({ id }) => id === addressId)
  const coupons = couponsOf(state).filter(coupon => couponIds.includes(coupon.u_id) && isUsable(coupon, wares))
  const shops = [...new Set(wares.map(({ seller }) => seller.spid))].map(spid => wares.filter(({ seller }) => seller.spid === spid))
  // A coupon takes off only from the shops whose goods it counts for.
  const parts = coupons.map(coupon => share(savingOf(coupon, wares), shops.map(goods => priceOf(fitting(coupon, goods)))))
  const savings = shops.map((goods, at) => Math.min(priceOf(goods), sum(parts.map(part => part[at]))))

  const price = priceOf(wares)
  const saving = sum(savings)
  const deduction = deductionOf(state, wares, price - saving)
  const plans = shops.map((goods, at): OrderPlan => ({ goods, coupon: savings[at], coupons: at === 0 ? coupons : [] }))

  const payId = randomUUID()
  bargains(state)[payId] = { shops: plans, deduction, points: deduction, cartIds: lines.flatMap(({ cart_id }) => cart_id || []) }
  const figures: QuotedFigure[] = [
    { type: 1, alias: '商品金额', value: toText(price), field: 'goods_money' },
    { type: 2, alias: '优惠券', value: toText(saving), field: 'coupon_money' },
    { type: 3, alias: '合计', value: toText(price - saving), field: 'total_money' },
  ]
  return {
    payId,
    goods_type: 1,
    preferential_type: 0,
    is_renzhong_goods: 0,
    is_open_deduce: deduction ? 1 : 0,
    deduce: { points: deduction, deduce_value: `使用${deduction}积分抵扣`, deduce_price: toText(deduction) },
    params: { total_money: toText(price - saving), total_deduce_money: toText(price - saving - deduction) },
    date_list: figures,
    every_biz_money: plans.map(plan => describeShop(plan, address)),
  }
}

/** The goods of the newest quote: the app asks for its coupons without saying how many pieces there are. */
export const quotedWares = (state: State) => Object.values(bargains(state)).at(-1)?.shops.flatMap(({ goods }) => goods) ?? []

interface Terms {
  addressId: number
  /** The buyer's notes by shop. */
  remarks: Record<string, string | undefined>
  isDeduced: boolean
  form: { param_name: string, param_value: string }[]
}

/** What another mall sells, for `place` to make an order of. */
export function offer(state: State, plan: OrderPlan) {
  const payId = randomUUID()
  bargains(state)[payId] = { shops: [plan], deduction: 0, points: 0, cartIds: [] }
  return payId
}

/** Makes one order for each shop, once: whoever asks again gets the same. */
export function place(state: State, payId: string, { addressId, remarks, isDeduced, form }: Terms) {
  const bargain = bargains(state)[payId]
  if (!bargain) throw refuse('报价已失效，请重新下单')
  if (bargain.orders) return bargain.orders
  const address = addressBook(state).find(({ id }) => id === addressId)
  if (!address) throw refuse('请选择收货地址')

  const prices = bargain.shops.map(({ goods, coupon = 0 }) => priceOf(goods) - coupon)
  const deductions = share(isDeduced ? bargain.deduction : 0, prices)
  const orders = addOrders(state, bargain.shops.map((plan, at) => ({
    ...plan,
    goods: plan.goods.map(ware => ({ ...ware, goods_form: form })),
    order_type: plan.order_type ?? (deductions[at] ? 2 : 1),
    deduction: deductions[at],
    points: deductions[at],
    address,
    rest: { remarks: remarks[plan.goods[0].seller.spid] ?? '' },
  })))

  const spent = bargain.shops.flatMap(({ coupons = [] }) => coupons)
  drop(couponsOf(state), coupon => spent.includes(coupon))
  leaveCart(state, bargain.cartIds)
  bargain.orders = { trade_id: orders[0].placed_as, total_amount: toText(sum(orders.map(({ goods }) => toCents(goods.pay_price)))), total_points: sum(orders.map(({ pay_points }) => Number(pay_points))) }
  return bargain.orders
}

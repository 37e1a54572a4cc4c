import { randomUUID } from 'node:crypto'
import type { MallOrder, OrderQuote, Quote, QuotedFigure, QuotedShop } from '@/common/endpoints/mallOrder'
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
import type { UserCall } from './operator'
import { refuse } from './operator'
import { skuOf } from './skus'
import type { State } from './state'
import { drop, slice } from './state'
import { credits } from './wallet'

/** A chosen line, as the app sends it. */
export interface Line {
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
  orders?: { trade_id: string, total_amount: string, total_points: number, order_no: string[] }
}

const bargains = slice('bargains', (): Record<string, Bargain | undefined> => ({}))

/** What the goods cost, in cents, and in points. */
const priceOf = (wares: Ware[]) => sum(wares.map(({ price, number }) => toCents(price) * number))
const pointsOf = (wares: Ware[]) => sum(wares.map(({ pay_points = 0, number }) => pay_points * number))

const byShop = (wares: Ware[]) => [...new Set(wares.map(({ seller }) => seller.spid))].map(spid => wares.filter(({ seller }) => seller.spid === spid))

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
    const [least, most] = Number(detail.is_by_limit) ? [Number(detail.once_min_by_count), Number(detail.once_max_by_count)] : []
    if (least && ware.number < least) throw refuse(`每次最少购买 ${least} 件`)
    if (most && ware.number > most) throw refuse(`每次最多购买 ${most} 件`)
    return ware
  })
}

/** Fresh goods go no further than the cold chain does. */
const isOutOfReach = (ware: Ware, address?: Address) => goodsOf(ware).category_id === 1 && address?.province.id === '11'

function describeShop({ goods, coupon = 0, freight = 0 }: OrderPlan, address?: Address): QuotedShop {
  const [{ seller }] = goods
  return {
    spid: seller.spid,
    merchant_logo: seller.logo,
    merchant_name: seller.name,
    // By their numbers, whatever the order in which they were asked for.
    sku_list: [...goods].sort((one, other) => one.goods_sku_id - other.goods_sku_id).map(ware => ({
      goods_id: ware.goods_id,
      spec_img: ware.main_img,
      title: ware.title,
      sku_name: ware.spec_param.map(({ spec_value }) => spec_value).join(' '),
      price: ware.price.toFixed(2),
      points: ware.pay_points ?? 0,
      number: ware.number,
      is_virtual: ware.is_virtual ?? 0,
      prompt: '',
      param_form: detailOf(goodsOf(ware)).param_form,
    })),
    express_price: freight ? toText(freight) : 0,
    prompt: goods.some(ware => isOutOfReach(ware, address)) ? '该地址暂不支持冷链配送' : '',
    count_number: sum(goods.map(({ number }) => number)),
    total_price: toText(priceOf(goods) - coupon + freight),
    total_points: pointsOf(goods),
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
  const shops = byShop(wares)
  // A coupon takes off only from the shops whose goods it counts for.
  const parts = coupons.map(coupon => share(savingOf(coupon, wares), shops.map(goods => priceOf(fitting(coupon, goods)))))
  const savings = shops.map((goods, at) => Math.min(priceOf(goods), sum(parts.map(part => part[at]))))

  const price = priceOf(wares)
  const saving = sum(savings)
  const deduction = deductionOf(state, wares, price - saving)
  const plans = shops.map((goods, at): OrderPlan => ({ goods, order_type: goodsOf(goods[0]).order_type, coupon: savings[at], coupons: at === 0 ? coupons : [] }))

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
    is_renzhong_goods: wares.some(ware => Number(goodsOf(ware).more?.is_renzhong_goods)) ? 1 : 0,
    is_open_deduce: deduction ? 1 : 0,
    deduce: { points: deduction, deduce_value: `使用${deduction}积分抵扣`, deduce_price: toText(deduction) },
    params: { total_money: toText(price - saving), total_deduce_money: toText(price - saving - deduction) },
    date_list: figures,
    every_biz_money: plans.map(plan => describeShop(plan, address)),
  }
}

/** The goods of the newest quote: the app asks for its coupons without saying how many pieces there are. */
export const quotedWares = (state: State) => Object.values(bargains(state)).at(-1)?.shops.flatMap(({ goods }) => goods) ?? []

interface Terms extends Pick<OrderPlan, 'order_type' | 'freight' | 'more'> {
  /** What a piece costs now, where that isn't its usual price. */
  price?: (ware: Ware) => number
}

/** Prices what the other malls sell, or the mall itself on terms of its own. `place` makes the order. */
export function offer(state: State, lines: Line[], { price, ...terms }: Terms = {}): Quote {
  const wares = waresOf(lines).map(ware => ({ ...ware, price: price?.(ware) ?? ware.price }))
  if (!wares.length) throw refuse('请选择商品')
  const plans = byShop(wares).map((goods): OrderPlan => ({ goods, order_type: goodsOf(goods[0]).order_type, ...terms }))
  const payId = randomUUID()
  bargains(state)[payId] = { shops: plans, deduction: 0, points: 0, cartIds: [] }

  const points = pointsOf(wares)
  const freight = sum(plans.map(({ freight = 0 }) => freight))
  return {
    payId,
    preferential_type: 0,
    date_list: [
      { type: 1, alias: '商品金额', value: toText(priceOf(wares)), field: 'goods_money' },
      ...points ? [{ type: 5, alias: '所需积分', value: points, field: 'total_points' }] : [],
      { type: 3, alias: '合计', value: toText(priceOf(wares) + freight), field: 'total_money' },
    ],
    every_biz_money: plans.map(plan => describeShop(plan)),
  }
}

/**
 * Makes one order for each shop of a quote, once: whoever asks again gets the same. Address, notes and the buyer's
 * answers come with the call, in whichever way the mall's page sends them; `rest` is what its orders have besides.
 */
export function place({ state, params, text, number }: UserCall, payId = text('pay_unionId'), rest: Partial<MallOrder> = {}) {
  const bargain = bargains(state)[payId]
  if (!bargain) throw refuse('报价已失效，请重新下单')
  if (bargain.orders) return bargain.orders
  const address = addressBook(state).find(({ id }) => id === number('address_id'))
  if (!address && bargain.shops.some(({ goods }) => goods.some(({ is_virtual }) => !is_virtual))) throw refuse('请选择收货地址')

  const notes = (params.spid_list ?? []) as { spid: number | string, remarks?: string }[]
  const noteFor = ({ spid }: Ware['seller']) => notes.find(note => Number(note.spid) === spid)?.remarks ?? (text('remark') || text('remarks'))
  const prices = bargain.shops.map(({ goods, coupon = 0 }) => priceOf(goods) - coupon)
  const deductions = share(number('is_deduce') === 1 ? bargain.deduction : 0, prices)
  const orders = addOrders(state, bargain.shops.map((plan, at) => ({
    ...plan,
    goods: plan.goods.map(ware => ({ ...ware, goods_form: (params.form_list ?? []) as Ware['goods_form'] })),
    order_type: plan.order_type ?? (deductions[at] ? 2 : 1),
    deduction: deductions[at],
    points: deductions[at],
    address,
    rest: { remarks: noteFor(plan.goods[0].seller), ...number('manage_type') && { is_renzhong: 1, manage_type: number('manage_type') }, ...rest },
  })))

  const spent = bargain.shops.flatMap(({ coupons = [] }) => coupons)
  drop(couponsOf(state), coupon => spent.includes(coupon))
  leaveCart(state, bargain.cartIds)
  bargain.orders = {
    trade_id: orders[0].trade_id,
    total_amount: toText(sum(orders.map(({ goods }) => toCents(goods.pay_price)))),
    total_points: sum(orders.map(({ pay_points }) => Number(pay_points))),
    order_no: orders.map(({ order_no }) => order_no),
  }
  return bargain.orders
}

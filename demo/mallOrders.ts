import dayjs from 'dayjs'
import type { MallOrder, MallOrderGoods, OrderDetail } from '@/common/endpoints/mallOrder'
import type { Address } from '@/common/records'
import type { UserCoupon } from './coupons'
import { addressBook } from './handlers/addresses'
import { mallShops, shopOf } from './mallShops'
import { sum } from './numbers'
import { people } from './people'
import { goodsPicture, shopFront } from './pictures'
import { articleOf, specParam, unitPrice } from './skus'
import type { State } from './state'
import { slice } from './state'
import { timeText } from './wallet'

export interface Seller {
  spid: number
  name: string
  logo: string
  mobile: string
}

/** A goods that somebody buys, whichever mall sells it. Prices in yuan. */
export interface Ware {
  goods_id: number
  goods_sku_id: number
  title: string
  main_img: string
  spec_param: MallOrderGoods['spec_param']
  price: number
  pay_points?: number
  /** Green passes on top, where it is sold in a draw. */
  green_pass_unit?: number | string
  /** 1: nothing is sent. */
  is_virtual?: number
  number: number
  seller: Seller
  goods_form?: MallOrderGoods['goods_form']
}

/** What the server keeps of an order besides what the app reads. */
export interface DemoOrder extends MallOrder {
  /** When, in milliseconds. */
  placed_at: number
  seller: Seller
  coupons: UserCoupon[]
  more: Omit<OrderDetail, 'order'>
}

export interface OrderPlan {
  goods: Ware[]
  order_type?: number
  /** Off the price by coupons, and by points, in cents. */
  coupon?: number
  deduction?: number
  points?: number
  freight?: number
  address?: Address
  coupons?: UserCoupon[]
  hoursAgo?: number
  /** What one order has that others don't. */
  rest?: Partial<MallOrder>
  more?: DemoOrder['more']
}

export const toCents = (amount: number | string) => Math.round(Number(amount) * 100)
export const toText = (cents: number) => (cents / 100).toFixed(2)

/** Shares an amount out by weight; the shares add up to it. */
export function share(amount: number, weights: number[]) {
  let weight = weights.reduce((sum, one) => sum + one, 0)
  let left = amount
  return weights.map((one) => {
    const part = weight ? Math.round(left * one / weight) : 0
    left -= part
    weight -= one
    return part
  })
}

/** A goods of the mall; `price` where it wasn't the usual one. */
export function wareOf(skuId: number | string, number = 1, price?: number): Ware | undefined {
  const article = articleOf(skuId)
  return article && {
    goods_id: article.goods.id,
    goods_sku_id: article.sku.id,
    title: article.goods.title,
    main_img: article.sku.spec_img || article.goods.main_img,
    spec_param: specParam(article.sku),
    price: price ?? unitPrice(article.sku),
    pay_points: article.sku.points,
    green_pass_unit: article.goods.more?.green_pass,
    is_virtual: article.goods.is_virtual ?? 0,
    number,
    seller: shopOf(article.goods),
  }
}

/** Writes an order of one shop. Its lines give back exactly what was paid. */
export function makeOrder(id: number, plan: OrderPlan): DemoOrder {
  const { goods, order_type = 1, coupon = 0, deduction = 0, freight = 0, address, hoursAgo = 0 } = plan
  const full = goods.map(({ price, number }) => toCents(price) * number)
  const off = share(coupon + deduction, full)
  const freights = share(freight, full)
  const number = `${dayjs().subtract(hoursAgo, 'hour').format('YYYYMMDDHHmm')}${10000 + id}`
  const points = (plan.points ?? 0) + sum(goods.map(({ pay_points = 0, number }) => pay_points * number))
  return {
    id,
    order_no: `M${number}`,
    trade_id: `T${number}`,
    placed_at: Date.now() - hoursAgo * 3600_000,
    order_type,
    order_status: 1,
    is_evaluate: 0,
    spid: goods[0].seller.spid,
    merchant_name: goods[0].seller.name,
    merchant_logo: goods[0].seller.logo,
    pay_points: points,
    express_price: toText(freight),
    goods: {
      total_number: sum(goods.map(({ number }) => number)),
      goods_list: goods.map((ware, at) => ({
        goods_form: [],
        ...ware,
        id: id * 10 + at,
        price: ware.price.toFixed(2),
        real_price: toText(full[at] - off[at]),
        express_price: toText(freights[at]),
        protect_status: 0,
        is_evaluate: 0,
      })),
      pay_price: toText(sum(full) - coupon - deduction + freight),
      goods_price: toText(sum(full)),
      preferential_price: '0.00',
      coupon_price: toText(coupon),
      is_all_virtual: goods.every(({ is_virtual }) => is_virtual) ? 1 : 0,
      virtual_cards: [],
    },
    name: address?.name,
    mobile: address?.mobile,
    province: address?.province.name,
    city: address?.city.name,
    area: address?.area.name,
    address: address && `${address.street?.name ?? ''}${address.address}`,
    remarks: '',
    created_at: timeText(hoursAgo),
    deduce_price: toText(deduction),
    seller: goods[0].seller,
    coupons: plan.coupons ?? [],
    more: plan.more ?? {},
    user_list: [],
    ...plan.rest,
  }
}

/** How an order has come to where it stands. */
export function markPaid(order: DemoOrder, pay_type: number, hoursAgo = 0) {
  order.order_status = 2
  order.pay_type = pay_type
  order.pay_time = timeText(hoursAgo)
}

export function ship(order: DemoOrder) {
  order.order_status = 3
  order.company_name = '顺丰速运'
  order.express_no = `SF13${String(order.id * 7_654_321).padStart(11, '0')}`
}

export function finish(order: DemoOrder) {
  order.order_status = 5
  const limit = Math.floor(Date.now() / 1000) + 7 * 86400
  for (const goods of order.goods.goods_list) goods.protect_limit_time = limit
}

export const seller = (spid: number, name: string, picture: string): Seller => ({ spid, name, logo: shopFront(picture), mobile: '05718888000' })

const travelMall = seller(32, '山海旅行社', 'beach-with-umbrella')

const other = (seller: Seller, goods_id: number, title: string, picture: string, price: number): Ware => ({
  seller, goods_id, goods_sku_id: goods_id * 100 + 1, title, main_img: goodsPicture(picture), price, spec_param: [], number: 1,
})

interface Told extends Omit<OrderPlan, 'goods' | 'address'> {
  status: number
  /** SKUs of the mall with their numbers, and their price where it was a special one. */
  skus?: [sku: number, number?: number, price?: number][]
  goods?: Ware[]
}

/** The demo user's orders, the newest first. Those that were paid from the balance stand in the wallet too. */
const told: Told[] = [
  { status: 1, hoursAgo: 0.2, skus: [[10101, 2], [10201]] },
  { status: 1, hoursAgo: 0.6, order_type: 2, skus: [[30101]], deduction: 2990, points: 2990 },
  { status: 2, hoursAgo: 3, skus: [[50205, 2], [50601], [50801, 3]], rest: { remarks: '请在工作日送货' } },
  {
    status: 2, hoursAgo: 8, order_type: 3, skus: [[20101, 1, 39.9]], rest: { group_status: 0 },
    more: { group_order_info: { group_id: 501, status: 0, num: 3, users: [{ avatar: '', is_leader: 1 }, { avatar: people[2].avatar, is_leader: 0 }] } },
  },
  { status: 2, hoursAgo: 20, order_type: 9, skus: [[80401, 1, 199]], more: { delivery_type: 1, delivery_days: '7天' } },
  { status: 3, hoursAgo: 30, skus: [[50401]], freight: 1000 },
  { status: 3, hoursAgo: 52, order_type: 4, skus: [[40401, 1, 94.5]], rest: { pay_type: 3 } },
  {
    status: 3, hoursAgo: 55, goods: [other(mallShops[2], 399, '影音会员月卡 自动发货', 'television', 19.9)],
    rest: { name: '', mobile: '', province: '' },
  },
  { status: 5, hoursAgo: 76, skus: [[20801]] },
  { status: 6, hoursAgo: 86, order_type: 8, skus: [[60301, 1, 39.8]], rest: { close_reason: '已退款', pay_type: 2 } },
  { status: 5, hoursAgo: 90, order_type: 6, skus: [[610101]], rest: { pay_type: 4 } },
  { status: 1, hoursAgo: 1, order_type: 6, skus: [[610201]] },
  { status: 5, hoursAgo: 190, skus: [[70101], [70401, 2]] },
  {
    status: 2, hoursAgo: 60, order_type: 11, goods: [other(travelMall, 7101, '千岛湖 2 日游 湖景房含早', 'national-park', 598)],
    rest: { user_list: [{ name: '林小满', sex: '女', card_no: '3301**********0028', mobile: '13800000000' }, { name: '周舟', sex: '男', card_no: '3101**********0019', mobile: '13900000001' }] },
  },
  { status: 1, hoursAgo: 2, order_type: 15, skus: [[10401, 1, 49]] },
  { status: 6, hoursAgo: 240, skus: [[30701]], rest: { close_reason: '商品买错了' } },
  {
    status: 5, hoursAgo: 300, goods: [other(mallShops[1], 299, '下午茶电子兑换券 2 张', 'shortcake', 58)],
    rest: { name: '', mobile: '', province: '' },
  },
  { status: 5, hoursAgo: 400, order_type: 17, skus: [[60201, 2]] },

  // In a draw
  { status: 2, hoursAgo: 50, order_type: 16, skus: [[640101]], rest: { activity_name: '周末出行团', check_award: 1, green_pass: 10 } },
  { status: 2, hoursAgo: 210, order_type: 16, skus: [[640201, 2]], rest: { activity_name: '光影记忆团', check_award: 2, green_pass: 40 } },
  { status: 5, hoursAgo: 380, order_type: 16, skus: [[640301]], rest: { activity_name: '山野骑行团', check_award: 1, green_pass: 30 } },

  // With a membership
  { status: 3, hoursAgo: 28, order_type: 102, skus: [[650301]] },
  { status: 5, hoursAgo: 900, order_type: 102, skus: [[650401]] },

  // Sent in part
  { status: 4, hoursAgo: 56, skus: [[20201], [20301, 2]] },
]

const isGoods = (ware: Ware | undefined): ware is Ware => ware !== undefined

const cards: Record<number, MallOrder['goods']['virtual_cards']> = {
  299: [{ card_no: 'XWC2608 1180 4471', card_pwd: '730 918' }, { card_no: 'XWC2608 1180 4472', card_pwd: '552 046' }],
}

function tell({ status, skus = [], goods = [], hoursAgo = 0, ...plan }: Told, at: number, address?: Address) {
  const wares = [...skus.map(([sku, number, price]) => wareOf(sku, number, price)).filter(isGoods), ...goods]
  if (!wares.length) return []
  const order = makeOrder(900 - at, { goods: wares, address, hoursAgo, ...plan })
  // Numbers that stay the same, so that an order can be linked to.
  order.order_no = `M202612010900${10_000 + order.id}`
  const isVirtual = order.name === ''
  if (status > 1 && (status < 6 || plan.rest?.pay_type)) markPaid(order, Number(plan.rest?.pay_type ?? 2), hoursAgo - 0.05)
  if (status > 2 && status < 6 && !isVirtual && Number(order.order_type) !== 6) ship(order)
  if (status === 5) finish(order)
  order.order_status = status
  if (isVirtual) Object.assign(order.goods, { is_all_virtual: 1, virtual_cards: cards[wares[0].goods_id] ?? [] })
  return [order]
}

/** The orders of the mall and of everything that is sold through it, the newest first. */
export const mallOrders = slice('mallOrders', (state) => {
  const [address] = addressBook(state)
  return told.flatMap((one, at) => tell(one, at, address)).sort((one, other) => other.placed_at - one.placed_at)
})

/** Takes new orders in; they are paid together. */
export function addOrders(state: State, plans: OrderPlan[]) {
  const orders = mallOrders(state)
  const next = 1 + Math.max(900, ...orders.map(({ id }) => id))
  const added = plans.map((plan, at) => makeOrder(next + at, plan))
  for (const order of added) order.trade_id = added[0].trade_id
  orders.unshift(...added)
  return added
}

export const findOrder = (state: State, orderNo: unknown) => mallOrders(state).find(({ order_no }) => order_no === orderNo)

import { $points } from '@/common/credits'
import type { EndpointName } from '@/common/endpoints'
import type { Figure } from '@/common/records'
import type { PurchaseName } from '@/payment/purchases'

type DetailEndpoint = 'postOr_orderDetailNew' | 'getSpe_orderDetail' | 'getPre_orderDetail'

export interface OrderType {
  /** In the list; in the detail where that has no word of its own. */
  label: string
  detailLabel?: string
  /** In the list's filter; types without it aren't offered there. */
  filter?: string
  /** Off: it can't be given back. */
  refund: boolean
  /** The page of its goods. */
  goodsPage: string
  detail: DetailEndpoint
  pay: EndpointName
  model: PurchaseName
  /** Paid under the order's own number, with the payment number beside it; the others under the payment number. */
  ownNumber?: boolean
  /** Paid from the balance alone. */
  balanceOnly?: boolean
  /** May cost points and no money at all. */
  pointsOnly?: boolean
}

const common: OrderType = {
  label: '',
  refund: true,
  goodsPage: '/pages/goods/goodsDetail',
  detail: 'postOr_orderDetailNew',
  pay: 'postOr_handlePay',
  model: 'shop',
}

/** What sets the types apart; all else is as above. Functions, because the points have the operator's name. */
const types: Record<string, () => Partial<OrderType>> = {
  1: () => ({ label: '普通订单', detailLabel: '商城订单', filter: '普通订单' }),
  2: () => ({ label: `普通订单(${$points.name}抵现)`, detailLabel: `商城订单(${$points.name || '积分'}抵现)`, filter: `普通订单(${$points.name}抵现)` }),
  3: () => ({ label: '拼团订单', filter: '普通拼团', detail: 'getSpe_orderDetail', pay: 'postSpe_handle', model: 'shopTeam', ownNumber: true }),
  4: () => ({ label: '秒杀订单', filter: '秒杀订单', goodsPage: '/activity/details/detailsFour' }),
  5: () => ({ label: '抽奖订单' }),
  6: () => ({ label: `${$points.name}订单`, detailLabel: `${$points.name || '积分'}订单`, goodsPage: '/integral/goods/goods', pointsOnly: true }),
  7: () => ({ label: '众筹拼团' }),
  8: () => ({ label: '砍价订单', filter: '砍价订单' }),
  9: () => ({
    label: '预售订单',
    filter: '预售订单',
    goodsPage: '/activity/details/detailsThree',
    detail: 'getPre_orderDetail',
    pay: 'postPre_pay',
    model: 'shopPresale',
    ownNumber: true,
  }),
  10: () => ({}),
  11: () => ({ label: '旅游订单', refund: false, goodsPage: '/tourism/goods/goods', pointsOnly: true }),
  12: () => ({ label: '三三订单', filter: '三三订单', refund: false }),
  13: () => ({ label: '链动_订单', detailLabel: '链动订单', refund: false }),
  14: () => ({ label: '链动订单', filter: '链动订单', refund: false }),
  15: () => ({ label: '禾岭', filter: '禾岭', balanceOnly: true }),
  16: () => ({ label: '团购专区' }),
  17: () => ({ label: '消费补贴(高倍)', filter: '消费补贴(高倍)' }),
  18: () => ({ label: '消费补贴(代理)', filter: '消费补贴(代理)' }),
  19: () => ({ label: '订单补贴', filter: '订单补贴', refund: false }),
  20: () => ({ label: '链动1+1', filter: '链动1+1', refund: false }),
}
const byNumber = new Map(Object.entries(types))

/** How orders of a type are called, paid, loaded and given back. The type may come from a page's address, and be no type at all. */
export const orderTypeOf = (type: Figure | undefined): OrderType => ({ ...common, ...byNumber.get(String(type))?.() })

/** What the order list can be narrowed to. */
export const orderTypeFilters = () => [
  { name: '全部', value: '0' },
  ...Object.keys(types).flatMap((value) => {
    const { filter } = orderTypeOf(value)
    return filter ? [{ name: filter, value }] : []
  }),
]

/** Types that have lists of their own: the common list leaves them out. */
export const separateTypes = [6, 11, 16]

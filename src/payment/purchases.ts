import { $commission } from '@/common/credits'
import type { Figure } from '@/common/records'

interface Purchase {
  /** The page that tells what was bought. One that ends in "=" wants the result page's `extra`. */
  orders: `/${string}`
  /** What was spent beside the money stands in `extra`, in this unit. */
  unit?: () => string
  /** `extra` is what the purchase has brought, in points. */
  earns?: true
  /** The page asks anew at each show: where it lies under one that is over already, the user goes back to it. */
  renews?: true
}

const pass = () => '通行证'
const commission = () => $commission.name

/** All that is paid for, by the word that the operator's mini program and the result page know it by. */
const purchases = {
  shop: { orders: '/pages/order/list' },
  shopTeam: { orders: '/pages/order/list' },
  shopPresale: { orders: '/pages/order/list' },
  shopIntegral: { orders: '/pages/order/list?order_type=6' },
  shopTourism: { orders: '/pages/order/list?order_type=11' },
  ecard: { orders: '/ecard/buy/order?type=' },
  express: { orders: '/express/order/index', earns: true },
  redMapEnvelope: { orders: '/map/user/index' },
  redMapTerritory: { orders: '/map/territory/index' },
  vip: { orders: '/member/index/record' },
  vipShop: { orders: '/member/orderList/list' },
  movie: { orders: '/movie/order/order' },
  O2O: { orders: '/o2o/order/order' },
  O2Oscan: { orders: '/o2o/scanOrder/order' },
  O2OKdniao: { orders: '/o2o/delivery/order' },
  o2o_scan: { orders: '/o2o/scan/settled' },
  merchant_bond: { orders: '/merchant/merchant/merchant' },
  supply_bond: { orders: '/community/supplier/index' },
  property: { orders: '/property/estate/index', unit: commission, renews: true },
  property_car: { orders: '/property/car/index', unit: commission, renews: true },
  kscoin: { orders: '/recharge/order/index?type=2' },
  voucherCenter: { orders: '/recharge/order/index?type=1' },
  rzpoint: { orders: '/sansan/renzhong/warehouse' },
  rztrade: { orders: '/sansan/renzhong/warehouse' },
  paddyRidge: { orders: '/sansan/green/list' },
  flotation: { orders: '/sansan/groupMine/floorRecord' },
  package: { orders: '/sansan/groupOrder/package' },
  groupSell: { orders: '/sansan/groupOrder/selling' },
  groupMall: { orders: '/sansan/groupMall/list', unit: pass },
  groupO2o: { orders: '/sansan/groupOrder/order', unit: pass },
  supply: { orders: '/supply/order/list' },
  appointment: { orders: '/supply/serviceOrder/list' },
  wechatCard: { orders: '/task/wechatMine/order', renews: true },
  uniontask: { orders: '/task/unionMine/release' },
  supply_goods: { orders: '/community/order/index' },
  privilege: { orders: '/privilege/order/order' },
  mobileCard: { orders: '/sellingtel/order/order' },
  jdCard: { orders: '/creation/vip/index' },
  recharge: { orders: '/pages/fund/balance' },
} satisfies Record<string, Purchase>

export type PurchaseName = keyof typeof purchases

/** A purchase by its word, or the page that tells about another write. */
export type Told = PurchaseName | `/${string}`

const byWord = new Map<string, Purchase>(Object.entries(purchases))

/** The word may come from a page's address, and mean nothing. */
export const purchaseOf = (word: string) => byWord.get(word)

/** The page that tells what has become of it. */
export function ordersOf(word: string, extra: Figure = '') {
  if (word.startsWith('/')) return word
  const orders = purchaseOf(word)?.orders
  return orders?.endsWith('=') ? orders + extra : orders
}

import type { DataOf, EndpointName } from '@/common/endpoints'
import { computeNum } from '@/common/numbers'
import { ask } from '@/common/send'
import type { Look } from './outcome'
import { askCredit, isSpent } from './outcome'
import type { PurchaseName } from './purchases'
import type { Payment } from './settings'
import { priceOf } from './settings'

/** Called before anything is paid. What it gives asks the server whether the money has come; `undefined`: it doesn't say. */
type Sign = (payment: Payment) => Look

/** What the answer of a list holds, as this file needs it. */
type Rows<Name extends EndpointName, Entry> = (data: NonNullable<DataOf<Name>>) => readonly Entry[] | undefined

async function newest<Name extends EndpointName, Entry>(name: Name, rows: Rows<Name, Entry>, params: object) {
  const data = await ask(name, { page: 1, page_size: 20, pageSize: 20, ...params }, { warning: false })
  return data === undefined ? undefined : (data && rows(data)) ?? []
}

/**
 * The order stands among the newest of its list, and tells by itself. `number`: it is paid under this one. `paid`: how it
 * stands once it is.
 */
function order<Name extends EndpointName, Entry>(
  name: Name, rows: Rows<Name, Entry>, number: keyof Entry, status: keyof Entry, paid: readonly unknown[], params = {},
): Sign {
  return ({ orderNo }) => async () => {
    const orders = await newest(name, rows, params)
    const found = orders?.find(one => String(one[number]) === String(orderNo))
    if (!found) return orders && false
    const stands: unknown = found[status]
    return stands === undefined || stands === null ? undefined : paid.includes(stands)
  }
}

/** A new entry on top of the list tells. `id`: what one is known by. `isPaid`: where others stand there, too. */
function entry<Name extends EndpointName, Entry>(
  name: Name, rows: Rows<Name, Entry>, id: keyof Entry, {
    params = {}, isPaid = () => true,
  }: { params?: object, isPaid?: (entry: Entry) => boolean } = {},
): Sign {
  return () => {
    const ids = async () => (await newest(name, rows, params))?.filter(isPaid).map(one => String(one[id]))
    const before = ids()
    return async () => {
      const [known, now] = [await before, await ids()]
      if (!known || !now) return undefined
      // Further down stands what has moved up.
      const added = known.length ? now.findIndex(one => known.includes(one)) : now.length
      return added > 0
    }
  }
}

/** Something else that the user has tells: what it was, and what it is by now. */
function change<Name extends EndpointName>(
  name: Name,
  isPaid: (was: NonNullable<DataOf<Name>>, is: NonNullable<DataOf<Name>>, payment: Payment) => boolean,
): Sign {
  return (payment) => {
    const look = () => ask(name, {}, { warning: false })
    const before = look()
    return async () => {
      const [was, is] = [await before, await look()]
      return was && is ? isPaid(was, is, payment) : undefined
    }
  }
}

const mallBy = (number: 'trade_id' | 'order_no') =>
  order('postOr_orderListNew', ({ list }) => list, number, 'order_status', [2, 3, 4, 5], { order_type: '', order_status: 0 })
const stored = entry('getSanIn_storageList', ({ storages }) => storages, 'id', { params: { status: 0 } })

/**
 * How a payment shows on the server, by what is paid for. `undefined`: it is paid from the balance alone, which tells, or its
 * payment says how by `settled`.
 */
const signs: Record<PurchaseName, Sign | undefined> = {
  shop: mallBy('trade_id'),
  shopTeam: mallBy('order_no'),
  shopPresale: mallBy('order_no'),
  shopIntegral: mallBy('trade_id'),
  shopTourism: mallBy('trade_id'),
  ecard: order('getEc_list', ({ data }) => data, 'order_no', 'order_status', [2, 3, 5]),
  express: undefined,
  redMapEnvelope: entry('getMa_HistoryList', ({ list }) => list, 'id'),
  redMapTerritory: undefined,
  // In words: nothing that waits, was given up or has failed.
  vip: entry('getMe_orderList', ({ list }) => list, 'order_no', { isPaid: ({ order_status }) => /^[^待未取关失]+$/.test(order_status ?? '') }),
  vipShop: order('postMe_lists', ({ list }) => list, 'trade_id', 'order_status', [2, 3, 4, 5], { order_status: '', status: '' }),
  movie: order('postMo_mvOrderList', list => list, 'id', 'status', [2, 3, 4, 6, 8], { order_status: 0 }),
  O2O: order('postOt_OrderList', ({ list }) => list, 'order_no', 'order_status', [2, 3], { order_status: 0 }),
  O2Oscan: undefined,
  O2OKdniao: undefined,
  o2o_scan: undefined,
  merchant_bond: undefined,
  supply_bond: undefined,
  property: undefined,
  property_car: undefined,
  kscoin: order('postRecTr_orderList', list => list, 'order_no', 'order_status', ['wait_charge', 'charged'], { order_status: '' }),
  voucherCenter: order('postRec_orderList', list => list, 'order_no', 'order_status', [2, 3, 4, 5, 6, 8, 11, 12], { order_status: '' }),
  rzpoint: stored,
  rztrade: stored,
  paddyRidge: undefined,
  flotation: entry('getSanGro_flotationBuyList', ({ list }) => list, 'order_no'),
  package: order('getSanGro_packageOrderList', ({ list }) => list, 'order_no', 'order_status', [2, 3], { order_status: '', order_no: '' }),
  groupSell: undefined,
  groupMall: undefined,
  groupO2o: undefined,
  supply: order('postSu_orderList', ({ orders }) => orders, 'order_no', 'order_status', [2, 3, 4, 5], { status: 0 }),
  appointment: order('getAt_orderList', ({ list }) => list, 'order_no', 'order_status', [2, 3, 4, 5, 6], { order_status: '' }),
  wechatCard: entry('getWc_orderList', list => list, 'id', { params: { status: '' } }),
  uniontask: undefined,
  supply_goods: order('getTbb_userOrderList', ({ list }) => list, 'order_no', 'order_status', [1, 2, 3, 4], { order_status: -1 }),
  privilege: order('postPr_list', ({ data }) => data, 'order_id', 'order_status', [1, 2, 3, 5, 8, 9], { order_status: '' }),
  mobileCard: entry('postMobileCardOrderList', ({ list }) => list, 'order_no', { params: { orderStatus: 0 } }),
  jdCard: change('getUs_UserInfo', (was, is) => {
    const until = is.userInfo.annual_card_expire_at
    return Boolean(until) && until !== was.userInfo.annual_card_expire_at
  }),
  // A gift may come on top.
  recharge: change(
    'postUs_UserCreditTwo',
    (was, is, { amount }) => (computeNum('subtr', is.recharge_total, was.recharge_total) ?? 0) >= Number(amount),
  ),
}

/**
 * Whether a payment has gone through, where nobody has said so, or somebody who may be wrong. Called before the user chooses how to
 * pay; what it gives is called with that, before the money goes, and gives what asks the server.
 */
export function watchPayment(payment: Payment) {
  const look = payment.settled ?? signs[payment.model]?.(payment)
  return (payType: number) => {
    // What the balance or the points have lost tells, too.
    const price = priceOf(payment, payType)
    const before = price && askCredit(price.credit)
    return async () => {
      // Where nothing tells, whoever has refused it is believed.
      if (!look && !price) return false
      const spent = price && before?.then(was => isSpent(price.credit, was, price.amount))
      const listed = await look?.()
      return listed || (await spent ?? listed)
    }
  }
}

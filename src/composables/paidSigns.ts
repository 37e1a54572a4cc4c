import type { DataOf, EndpointName } from '@/common/endpoints'
import { askCredit, isSpent } from '@/common/outcome'
import type { PurchaseName } from '@/common/purchases'
import { ask } from '@/common/send'
import type { Payment } from './paymentSettings'
import { priceOf } from './paymentSettings'

/** Called before the money goes. What it gives asks the server whether it has come; `undefined`: nobody can say. */
type Sign = (payment: Payment) => () => Promise<boolean | undefined>

/** What the answer of a list holds, as this file needs it. */
type Rows<Name extends EndpointName, Entry> = (data: NonNullable<DataOf<Name>>) => readonly Entry[] | undefined

async function newest<Name extends EndpointName, Entry>(name: Name, rows: Rows<Name, Entry>, params: object) {
  const data = await ask(name, { page: 1, page_size: 20, pageSize: 20, ...params }, { warning: false })
  return data === undefined ? undefined : (data && rows(data)) ?? []
}

/** The order stands among the newest of its list, and tells by itself. `number`: it is paid under this one. */
function order<Name extends EndpointName, Entry>(
  name: Name, rows: Rows<Name, Entry>, number: (order: Entry) => unknown, isPaid: (order: Entry) => boolean, params = {},
): Sign {
  return ({ orderNo }) => async () => {
    const found = (await newest(name, rows, params))?.find(one => String(number(one)) === orderNo)
    return found && isPaid(found)
  }
}

/** Only what is paid stands in the list: a new entry tells. `id`: what one is known by. */
function entry<Name extends EndpointName, Entry>(name: Name, rows: Rows<Name, Entry>, id: (entry: Entry) => unknown, params = {}): Sign {
  return () => {
    const ids = async () => (await newest(name, rows, params))?.map(one => String(id(one)))
    const before = ids()
    return async () => {
      const [known, now] = [await before, await ids()]
      return known && now && now.some(one => !known.includes(one))
    }
  }
}

const isBetween = (status: number, first: number, last: number) => status >= first && status <= last

const mallBy = (number: 'trade_id' | 'order_no') =>
  order('postOr_orderListNew', ({ list }) => list, row => row[number], ({ order_status }) => isBetween(order_status, 2, 5), { order_type: '', order_status: 0 })
const stored = entry('getSanIn_storageList', ({ storages }) => storages, ({ id }) => id, { status: 0 })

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
  ecard: order('getEc_list', ({ data }) => data, ({ order_no }) => order_no, ({ order_status }) => order_status > 1),
  express: undefined,
  redMapEnvelope: entry('getMa_HistoryList', ({ list }) => list, ({ id }) => id),
  redMapTerritory: undefined,
  vip: entry('getMe_orderList', ({ list }) => list, ({ order_no }) => order_no),
  vipShop: order('postMe_lists', ({ list }) => list, ({ trade_id }) => trade_id, ({ order_status }) => order_status > 1, { order_status: '', status: '' }),
  movie: order('postMo_mvOrderList', list => list, ({ id }) => id, ({ status }) => ![1, 5].includes(status), { order_status: 0 }),
  O2O: order('postOt_OrderList', ({ list }) => list, ({ order_no }) => order_no, ({ order_status }) => isBetween(order_status, 2, 3), { order_status: 0 }),
  O2Oscan: order('getOt_scanOrderList', ({ orders }) => orders, ({ order_no }) => order_no, ({ order_status }) => isBetween(order_status, 1, 2), { order_status: -1 }),
  O2OKdniao: undefined,
  o2o_scan: undefined,
  merchant_bond: undefined,
  supply_bond: undefined,
  property: undefined,
  property_car: undefined,
  kscoin: order('postRecTr_orderList', list => list, ({ order_no }) => order_no, ({ order_status }) => /charge/.test(order_status), { order_status: 0 }),
  voucherCenter: order('postRec_orderList', list => list, ({ order_no }) => order_no, ({ order_status }) => [2, 3, 4, 8, 12].includes(order_status), { order_status: 0 }),
  rzpoint: stored,
  rztrade: stored,
  paddyRidge: undefined,
  flotation: entry('getSanGro_flotationBuyList', ({ list }) => list, ({ order_no }) => order_no),
  package: order('getSanGro_packageOrderList', ({ list }) => list, ({ order_no }) => order_no, ({ order_status }) => isBetween(order_status, 2, 3), { order_status: 0 }),
  groupSell: undefined,
  groupMall: undefined,
  groupO2o: undefined,
  supply: order('postSu_orderList', ({ orders }) => orders, ({ order_no }) => order_no, ({ order_status }) => isBetween(order_status, 2, 5), { status: 0 }),
  appointment: order('getAt_orderList', ({ list }) => list, ({ order_no }) => order_no, ({ order_status }) => isBetween(order_status, 2, 6), { order_status: '' }),
  wechatCard: entry('getWc_orderList', list => list, ({ id }) => id),
  uniontask: undefined,
  supply_goods: order('getTbb_userOrderList', ({ list }) => list, ({ order_no }) => order_no, ({ order_status }) => isBetween(order_status, 1, 4), { order_status: -1 }),
  privilege: order('postPr_list', ({ data }) => data, ({ order_id }) => order_id, ({ order_status }) => order_status > 0, { order_status: '' }),
  mobileCard: entry('postMobileCardOrderList', ({ list }) => list, ({ order_no }) => order_no, { orderStatus: 0 }),
  // A figure that is another one tells as well.
  jdCard: entry('getUs_UserInfo', ({ userInfo }) => [userInfo], ({ annual_card_expire_at }) => annual_card_expire_at),
  recharge: entry('postUs_UserCreditTwo', figures => [figures], ({ recharge_total }) => recharge_total),
}

/**
 * Whether a payment has gone through, where nobody has said so, or somebody who may be wrong. Called before the money goes; what
 * it gives asks the server.
 */
export function watchPayment(payment: Payment, payType: number) {
  const look = payment.settled ?? signs[payment.model]?.(payment)
  // What the balance or the points have lost tells, too.
  const price = priceOf(payment, payType)
  const before = price && askCredit(price.credit)
  return async () => {
    return await look?.() ?? (price && isSpent(price.credit, await before, price.amount, 0))
  }
}

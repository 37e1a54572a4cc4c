import type { DataOf, EndpointName } from '@/common/endpoints'
import { computeNum } from '@/common/numbers'
import type { Figure } from '@/common/records'
import { ask } from '@/common/send'
import { spent } from './credits'
import type { PurchaseName } from './purchases'
import type { Payment, Standing } from './settings'
import { orderOf, priceOf } from './settings'

/** What is looked for: the order by its number, which some have only when they are paid, and the sum. */
interface Bill { orderNo: string, rowId?: Figure, amount: unknown }

/** How the server shows that the money has come. `note`: what `look` compares with, asked for before anything is paid. */
interface Sign {
  note?: () => Promise<unknown>
  look: (before: unknown, bill: Bill) => Promise<Standing>
}

/** What the answer of a list holds, as this file needs it. */
type Rows<Name extends EndpointName, Entry> = (data: NonNullable<DataOf<Name>>) => readonly Entry[] | undefined

async function newest<Name extends EndpointName, Entry>(name: Name, rows: Rows<Name, Entry>, params: object) {
  const data = await ask(name, { page: 1, page_size: 20, pageSize: 20, ...params }, { warning: false })
  return data === undefined ? undefined : (data && rows(data)) ?? []
}

/**
 * The order stands among the newest of its list, and tells by itself. `number`: it is paid under this one. `paid`: how it
 * stands once it is. `due`: how it does as long as it waits for its payment.
 */
function order<Name extends EndpointName, Entry>(
  name: Name, rows: Rows<Name, Entry>, number: keyof Entry, status: keyof Entry, paid: readonly unknown[],
  { due, ...params }: { due?: number, [param: string]: unknown } = {},
): Sign {
  return {
    look: async (_, { orderNo, rowId }) => {
      if (!orderNo) return undefined
      const orders = await newest(name, rows, params)
      const isIt = (one: Entry) => rowId === undefined || String((one as { id?: Figure }).id) === String(rowId)
      const own = orders?.filter(one => String(one[number]) === orderNo && isIt(one))
      // Several may stand under one number: they are paid when none of them waits any more, though some may have been cancelled.
      const found = own?.find(one => one[status] === due) ?? own?.find(one => paid.includes(one[status])) ?? own?.[0]
      if (!found) return orders && false
      const stands: unknown = found[status]
      if (stands === undefined || stands === null) return undefined
      return paid.includes(stands) || (due !== undefined && stands !== due && 'over')
    },
  }
}

/** A new entry on top of the list tells. `id`: what one is known by. `isPaid`: where others stand there, too. */
function entry<Name extends EndpointName, Entry>(
  name: Name, rows: Rows<Name, Entry>, id: keyof Entry, {
    params = {}, isPaid = () => true,
  }: { params?: object, isPaid?: (entry: Entry) => boolean } = {},
): Sign {
  const note = async () => (await newest(name, rows, params))?.filter(isPaid).map(one => String(one[id]))
  return {
    note,
    look: async (before) => {
      const [known, now] = [before as string[] | undefined, await note()]
      if (!known || !now) return undefined
      // New ones stand above the known ones. Below them others have moved up, where one was deleted.
      const added = known.length ? now.findIndex(one => known.includes(one)) : now.length
      return added > 0
    },
  }
}

/** A figure of the user tells: what it was, and what it is by now. */
function change<Name extends EndpointName>(
  name: Name,
  read: (data: NonNullable<DataOf<Name>>) => Figure | null | undefined,
  isPaid: (was: Figure | null, is: Figure, amount: unknown) => boolean,
): Sign {
  const note = async () => {
    const data = await ask(name, {}, { warning: false })
    return data ? read(data) ?? null : undefined
  }
  return {
    note,
    look: async (before, { amount }) => {
      const is = await note()
      if (before === undefined || is === undefined) return undefined
      return is !== null && isPaid(before as Figure | null, is, amount)
    },
  }
}

const mallBy = (number: 'trade_id' | 'order_no') =>
  order('postOr_orderListNew', ({ list }) => list, number, 'order_status', [2, 3, 4, 5], { due: 1, order_type: '', order_status: 0 })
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
  ecard: order('getEc_list', ({ data }) => data, 'order_no', 'order_status', [2, 3, 5], { type: '', order_status: '' }),
  express: undefined,
  redMapEnvelope: entry('getMa_HistoryList', ({ list }) => list, 'id'),
  redMapTerritory: undefined,
  // In words: nothing that waits, was given up or has failed.
  vip: entry('getMe_orderList', ({ list }) => list, 'order_no', { isPaid: ({ order_status }) => /^[^待未取关失]+$/.test(order_status ?? '') }),
  vipShop: order('postMe_lists', ({ list }) => list, 'trade_id', 'order_status', [2, 3, 4, 5], { due: 1, order_status: '', status: '' }),
  movie: order('postMo_mvOrderList', list => list, 'id', 'status', [2, 3, 4, 6, 8], { order_status: 0 }),
  O2O: order('postOt_OrderList', ({ list }) => list, 'order_no', 'order_status', [2, 3], { due: 1, order_status: 0 }),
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
  paddyRidge: order('getSanGr_levelOrders', ({ orders }) => orders, 'order_no', 'order_status', [1, 2], { due: 0, order_status: '' }),
  flotation: entry('getSanGro_flotationBuyList', ({ list }) => list, 'order_no'),
  package: order('getSanGro_packageOrderList', ({ list }) => list, 'order_no', 'order_status', [2, 3], { order_status: '', order_no: '' }),
  groupSell: undefined,
  groupMall: order(
    'getSanGro_activityShopOrderList', ({ list }) => list, 'trade_id', 'order_status', [2, 3, 4, 5], { due: 1, order_status: 0, check_award: '' },
  ),
  groupO2o: undefined,
  supply: order('postSu_orderList', ({ orders }) => orders, 'order_no', 'order_status', [2, 3, 4, 5], { status: 0 }),
  appointment: order('getAt_orderList', ({ list }) => list, 'order_no', 'order_status', [2, 3, 4, 5, 6], { order_status: '' }),
  wechatCard: entry('getWc_orderList', list => list, 'id', { params: { status: '' } }),
  uniontask: undefined,
  supply_goods: order('getTbb_userOrderList', ({ list }) => list, 'order_no', 'order_status', [1, 2, 3, 4], { due: 0, order_status: -1 }),
  privilege: order('postPr_list', ({ data }) => data, 'order_id', 'order_status', [1, 2, 3, 5, 8, 9], { order_status: '' }),
  mobileCard: order('postMobileCardOrderList', ({ list }) => list, 'order_no', 'orderStatus', [1, 2, 3, 4, 5], { due: 0 }),
  jdCard: change('getUs_UserInfo', ({ userInfo }) => userInfo.annual_card_expire_at, (was, is) => Boolean(is) && is !== was),
  // A gift may come on top.
  recharge: change(
    'postUs_UserCreditTwo',
    ({ recharge_total }) => recharge_total,
    (was, is, amount) => (computeNum('subtr', is, was ?? 0) ?? 0) >= Number(amount),
  ),
}

/** How things stood before a payment, by which it is found afterwards. */
export interface BeforePayment {
  payType: number
  /** What the sign has noted. */
  listed?: unknown
  /** What there was of the credit that pays. */
  credit?: Figure
}

/** Asked for before the money goes. It fills itself: no payment waits for what it is compared with afterwards. */
export function noteBefore(payment: Payment, payType: number) {
  const before: BeforePayment = { payType }
  const price = priceOf(payment, payType)
  if (price) void spent(price.credit, price.amount).note().then(held => before.credit = held)
  if (!payment.settled) void signs[payment.model]?.note?.().then(known => before.listed = known)
  return before
}

/** Whether a payment has gone through, where nobody has said so, or somebody who may be wrong. */
export async function isPaid(payment: Payment, { payType, listed, credit }: BeforePayment): Promise<Standing> {
  const { settled, model, rowId, amount } = payment
  const sign = signs[model]
  const price = priceOf(payment, payType)
  // Where nothing tells, whoever has refused it is believed.
  if (!settled && !sign && !price) return false
  const [isSpent, told] = await Promise.all([
    price && spent(price.credit, price.amount).look(credit),
    settled ? settled() : sign?.look(listed, { orderNo: orderOf(payment), rowId, amount }),
  ])
  return told ?? isSpent
}

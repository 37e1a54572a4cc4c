/*
 * Takes refunds of the demo user's orders from the request to the payout. Changes of state go
 * through `moveRefund`, which keeps the refund, its history, the lines of the order and the wallet
 * in step; `openRefund` and `letSellerDecide` only choose the state. A refund holds just the
 * number of its order, which is looked up again whenever its goods or its shop are needed.
 */
import dayjs from 'dayjs'
import type { RefundRecord } from '@/common/endpoints/mallOrder'
import type { DemoOrder } from './mallOrders'
import { findOrder, mallOrders } from './mallOrders'
import type { State } from './state'
import { slice } from './state'
import { earn, timeText } from './wallet'

/** A refund as the server keeps it; what it shares with its order is read there. */
export interface Refund {
  protection_number: string
  order_no: string
  /** The order's lines that go back. */
  lines: number[]
  /**
   * From 1 to 6, the keys of `names`.
   */
  protect_status: number
  /**
   * With 3 the goods have to come back before the money goes out; other values skip that step.
   */
  protect_type: number
  refund_reason: string
  refund_amount: string
  refund_points: number
  created_at: string
  updated_at: string
  /** When its present state began, in milliseconds. */
  since: number
  reject_reason: string
  operate_record: { detail: string, create_at: string }[]
}

const names: Record<number, string> = {
  1: '买家申请退款',
  2: '商家同意退货，等待买家寄回',
  3: '买家已寄回商品',
  4: '商家同意退款，等待财务打款',
  5: '退款成功，款项已退回余额',
  6: '商家拒绝了退款申请',
}

/**
 * Gives the order's own line objects, not copies, which is what lets `moveRefund` write to them.
 */
const linesOf = (order: DemoOrder, { lines }: Refund) => order.goods.goods_list.filter(({ id }) => lines.includes(id))

/** Brings a refund on, and with it the lines of its order. */
export function moveRefund(state: State, refund: Refund, status: number, more = '') {
  refund.protect_status = status
  refund.updated_at = timeText()
  refund.since = Date.now()
  // Reads `updated_at`, so that has to be set before. The newest entry stands first.
  refund.operate_record.unshift({ detail: names[status] + more, create_at: refund.updated_at })
  const order = findOrder(state, refund.order_no)
  // Without its order the refund still changes its state, but nothing is paid.
  if (!order) return
  for (const line of linesOf(order, refund)) Object.assign(line, { protect_status: status, protection_number: refund.protection_number })
  if (status !== 5) return
  // State 5 pays on each call, so a refund must be brought there only once. `Number` turns '0.00'
  // into 0, which leaves no empty entry in the wallet.
  if (Number(refund.refund_amount)) earn(state, 'credit2', refund.refund_amount, '订单退款', 'refund')
  if (refund.refund_points) earn(state, 'credit1', refund.refund_points, '订单退款', 'refund')
  // The lines were marked above, so this sees the present refund too: of three lines, two at 5
  // leave the order as it is, and the third closes it.
  if (order.goods.goods_list.every(({ protect_status }) => protect_status === 5)) Object.assign(order, { order_status: 6, close_reason: '已退款' })
}

/**
 * `lines` needs at least one id: the first ends the refund's number and tells apart refunds of
 * different lines opened within the same second.
 */
export function openRefund(state: State, order: DemoOrder, lines: number[], asked: Pick<Refund, 'protect_type' | 'refund_reason' | 'refund_amount' | 'refund_points'>) {
  const refund: Refund = {
    ...asked,
    protection_number: `R${dayjs().format('YYYYMMDDHHmmss')}${lines[0]}`,
    order_no: order.order_no,
    lines,
    protect_status: 1,
    created_at: timeText(),
    updated_at: '',
    since: Date.now(),
    reject_reason: '',
    operate_record: [],
  }
  refunds(state).unshift(refund)
  // Moving it to 1, where it already is, fills in `updated_at`, writes the first entry of the
  // history and marks the order's lines.
  moveRefund(state, refund, 1, `，原因：${refund.refund_reason}`)
  return refund
}

/** The demo user's refunds, the newest first: one that was paid out belongs to the order that was given back. */
export const refunds = slice('mallRefunds', (state) => {
  const order = mallOrders(state).find(({ close_reason }) => close_reason === '已退款')
  if (!order) return [] as Refund[]
  const at = (minutes: number) => dayjs(order.placed_at).add(minutes, 'minute').format('YYYY-MM-DD HH:mm:ss')
  // Only the leading letter changes: M20261201090010891 becomes R20261201090010891.
  const protection_number = `R${order.order_no.slice(1)}`
  // This refund doesn't pass through `moveRefund`, so its lines are marked here, and nothing is
  // paid into the wallet.
  for (const line of order.goods.goods_list) Object.assign(line, { protect_status: 5, protection_number })
  return [{
    protection_number,
    order_no: order.order_no,
    lines: order.goods.goods_list.map(({ id }) => id),
    protect_status: 5,
    protect_type: 2,
    refund_reason: '多拍、错拍、不想要',
    refund_amount: String(order.goods.pay_price),
    refund_points: 0,
    created_at: at(5),
    updated_at: at(40),
    since: order.placed_at,
    reject_reason: '',
    operate_record: [{ detail: names[5], create_at: at(40) }, { detail: '商家同意退款', create_at: at(38) }, { detail: names[1], create_at: at(5) }],
  }] satisfies Refund[]
})

/** What the shop does with open refunds, as the switch `seller` says: 'agree', 'owe' (it agrees, and pays later), 'refuse', or nothing for the time being. */
export function letSellerDecide(state: State) {
  const { seller } = state.switches
  if (!seller) return
  // A refund moves one step at most per call. One of type 3 goes from 1 to 2 and stays there, as
  // no branch takes 2; once it is at 3, a later call goes on.
  for (const refund of refunds(state)) {
    if (refund.protect_status === 1 && seller === 'refuse') {
      refund.reject_reason = '商品已拆封使用，影响二次销售'
      moveRefund(state, refund, 6, `：${refund.reject_reason}`)
    }
    else if (refund.protect_status === 1 && refund.protect_type === 3) {
      moveRefund(state, refund, 2)
    }
    else if ([1, 3].includes(refund.protect_status)) {
      // 'owe' stops at 4, from which 'agree' pays later. Only state 1 can be refused, so at 3
      // 'refuse' ends in 5 as well.
      moveRefund(state, refund, seller === 'owe' ? 4 : 5)
    }
    else if (refund.protect_status === 4 && seller === 'agree') {
      moveRefund(state, refund, 5)
    }
  }
}

/** A refund as the app reads it. */
export function describeRefund(state: State, refund: Refund): RefundRecord[] {
  // The result is a list of one, or an empty one where the order isn't found.
  const order = findOrder(state, refund.order_no)
  if (!order) return []
  const { seller, order_type, order_status } = order
  const goods_list = linesOf(order, refund)
  return [{
    ...refund,
    order_type,
    order_status,
    goods_list,
    refund_count: goods_list.reduce((sum, { number }) => sum + number, 0),
    return_address: { contacts_man: '售后仓', contacts_mobile: seller.mobile, contacts_address_hz: '浙江省杭州市余杭区', contacts_address_info: '仓前街道良睦路1399号8号库' },
    merchant_logo: seller.logo,
    merchant_name: seller.name,
    merchant_mobile: seller.mobile,
  }]
}

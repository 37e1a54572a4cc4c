/*
 * Answers the app's refund calls: applying, listing, sending goods back, cancelling and deleting.
 * A refund is held in two places, as a row in refunds(state) and as protect_status and
 * protection_number on the order's lines, so cancelling and deleting have to change both. Calls
 * about one existing refund find it through refundOf, and those that change it check its status
 * before they move or remove the row.
 */
import { findOrder } from '../mallOrders'
import type { Refund } from '../mallRefunds'
import { describeRefund, letSellerDecide, moveRefund, openRefund, refunds } from '../mallRefunds'
import type { UserCall } from '../operator'
import { refuse, reply, userHandlers } from '../operator'

const reasons: Record<number, string[]> = {
  2: ['多拍、错拍、不想要', '未按约定时间发货', '商品缺货', '没有收到货', '其他'],
  3: ['商品有质量问题', '与描述不符', '尺码或颜色不合适', '7 天无理由退货', '其他'],
}

/**
 * letSellerDecide runs before the search, so the status checks in the callers see whatever it has
 * changed.
 */
function refundOf({ state, text }: UserCall) {
  letSellerDecide(state)
  const refund = refunds(state).find(({ protection_number }) => protection_number === text('protection_number'))
  if (!refund) throw refuse('退款记录不存在')
  return refund
}

/**
 * indexOf compares by identity, so the refund must be an element of this very array; for a copy it
 * gives -1, and splice would then drop the last row.
 */
const remove = (rows: Refund[], refund: Refund) => rows.splice(rows.indexOf(refund), 1)

/** Two days from the beginning of the present state. */
const limit = (call: UserCall) => ({ time_limit: Math.floor(refundOf(call).since / 1000) + 2 * 86400 })

export const refund = userHandlers({
  postSh_protectReasons: ({ number }) => reasons[number('protect_type')] ?? [],

  postSh_applyForProtect: ({ state, text, number }) => {
    const order = findOrder(state, text('order_no'))
    if (!order || ![2, 3, 4, 5].includes(Number(order.order_status))) throw refuse('该订单不能申请退款')
    const wanted = number('order_goods_id')
    const lines = order.goods.goods_list.filter(({ id }) => !wanted || id === wanted)
    // A line is free at 0 or 6, and one busy line refuses the whole request.
    if (!lines.length || lines.some(({ protect_status }) => Number(protect_status) && protect_status !== 6)) throw refuse('退款正在处理中')
    // When one line of several is refunded, its own points count: 30 a piece and 2 pieces give 60.
    // Otherwise the order's whole pay_points are taken.
    const { protection_number } = openRefund(state, order, lines.map(({ id }) => id), {
      protect_type: number('protect_type'),
      refund_reason: text('refund_reason'),
      refund_amount: number('refund_amount').toFixed(2),
      refund_points: wanted && order.goods.goods_list.length > 1 ? Number(lines[0].pay_points) * lines[0].number : Number(order.pay_points),
    })
    return reply('申请已提交', { protection_number })
  },

  postSh_appIndex: ({ state, number, page }) => {
    letSellerDecide(state)
    const rows = refunds(state).filter(({ protect_status }) => !number('protect_status') || protect_status === number('protect_status'))
    return { list: page(rows).flatMap(refund => describeRefund(state, refund)) }
  },

  postSh_appDetail: (call) => {
    const [record] = describeRefund(call.state, refundOf(call))
    if (!record) throw refuse('订单不存在')
    return record
  },

  postSh_merchantVerifyTimeLimit: limit,
  postSh_returnGoodsTimeLimit: limit,
  postSh_receiveGoodsTimeLimit: limit,

  postSh_returnGoods: (call) => {
    const refund = refundOf(call)
    if (refund.protect_status !== 2) throw refuse('现在不需要寄回商品')
    if (!call.text('express_no')) throw refuse('请填写快递单号')
    moveRefund(call.state, refund, 3, `，${call.text('express_company')} ${call.text('express_no')}`)
    return reply('提交成功')
  },

  postSh_protectCancel: (call) => {
    const refund = refundOf(call)
    if (![1, 2].includes(refund.protect_status)) throw refuse('退款已在处理，不能撤销')
    for (const line of findOrder(call.state, refund.order_no)?.goods.goods_list ?? []) {
      if (refund.lines.includes(line.id)) Object.assign(line, { protect_status: 0, protection_number: '' })
    }
    remove(refunds(call.state), refund)
    return reply('已撤销退款')
  },

  postSh_protectDelete: (call) => {
    const refund = refundOf(call)
    if (![5, 6].includes(refund.protect_status)) throw refuse('处理中的退款不能删除')
    for (const line of findOrder(call.state, refund.order_no)?.goods.goods_list ?? []) {
      // A line at 5 keeps that status, so postSh_applyForProtect goes on refusing it, while 6
      // returns to 0. Matching by number spares a line that carries another refund's number by
      // now.
      if (line.protection_number === refund.protection_number) Object.assign(line, { protect_status: refund.protect_status === 5 ? 5 : 0, protection_number: '' })
    }
    remove(refunds(call.state), refund)
    return reply('删除成功')
  },
})

import dayjs from 'dayjs'
import type { TeamBuyLine, TeamBuyOrder, TeamBuyRebate } from '@/common/endpoints/teamBuy'
import { couponsOf } from '../coupons'
import { refuse, reply, slice, userHandlers } from '../operator'
import { shopFront } from '../pictures'
import { pay, timeText } from '../wallet'
import { teamBuyGoods } from './teamBuy'

const linesOf = (lines: TeamBuyLine[]) => lines.flatMap(({ sku_id, number }) => {
  const goods = teamBuyGoods.find(({ id }) => id === Number(sku_id))
  return goods ? [{ ...goods, number }] : []
})

const order = (at: number, status: number, ids: number[]): TeamBuyOrder => ({
  id: 700 + at, order_no: `TB2027${700 + at}`, order_status: status, created_at: timeText(at * 5), is_evaluate: 0, cancel_limit_time: dayjs().add(3, 'hour').unix(),
  pay_price: (12.8 * ids.length).toFixed(2),
  goods: ids.map(id => ({ id: at * 10 + id, main_img: teamBuyGoods[id].main_img, title: teamBuyGoods[id].title, spec_value: '', number: 1, price: teamBuyGoods[id].price, protect_status: 0, evaluate_id: 0 })),
})

export const teamOrders = slice('teamOrders', () => [0, 1, 2, 3, 4, 5, 1, 4, 3, 4, 4, 5].map((status, at) => order(at, status, at % 3 ? [at] : [at, at + 1, 2])))
const quotes = slice('teamQuotes', (): Record<string, { lines: TeamBuyLine[], total: string } | undefined> => ({}))

const find = (rows: TeamBuyOrder[], key: 'id' | 'order_no', value: string) => {
  const found = rows.find(one => String(one[key]) === value)
  if (!found) throw refuse('订单不存在')
  return found
}

export const teamBuyOrders = userHandlers({
  postTbb_submitInfo: ({ state, params, text }) => {
    const lines = linesOf(params.skus as TeamBuyLine[])
    if (lines.some(({ number }) => number > 5)) throw refuse('每人限购5件')
    const total = lines.reduce((sum, { price, number }) => sum + Number(price) * number, 0).toFixed(2)
    const coupon = couponsOf(state).find(({ u_id }) => String(u_id) === text('coupon_ids'))
    const submitinfo_key = `K${Object.keys(quotes(state)).length}`
    quotes(state)[submitinfo_key] = { lines: params.skus as TeamBuyLine[], total }
    return {
      total_order_price: total, coupon_price: coupon?.reduce ?? 0, submitinfo_key, user_pick: { id: 1, name: '林小满', phone: '13800000000' },
      goods: lines.map(({ main_img, title, price, min_line_price }) => ({ main_img, title, price, line_price: min_line_price })),
    }
  },
  getTbb_orderCoupons: ({ state }) => couponsOf(state).filter(({ type }) => Number(type) === 3),
  postTbb_submitOrder: ({ state, text }) => {
    const quote = quotes(state)[text('submitinfo_key')]
    if (!quote) throw refuse('报价已失效')
    const placed = order(teamOrders(state).length, 0, quote.lines.map(({ sku_id }) => Number(sku_id) - 4001))
    teamOrders(state).unshift(Object.assign(placed, { pay_price: quote.total }))
    return { order_no: placed.order_no }
  },
  postTbb_pay: (call) => {
    const paid = find(teamOrders(call.state), 'order_no', call.text('order_no'))
    return pay(call, { amount: call.text('pay_price'), what: '社区团购', paid: () => { paid.order_status = 1 } })
  },
  getTbb_userOrderList: ({ state, page, number }) => ({ list: page(teamOrders(state).filter(({ order_status }) => number('order_status') === -1 || Number(order_status) === number('order_status'))) }),
  getTbb_userRebateList: ({ page }) => page([1, 2, 3].map((at): TeamBuyRebate => ({ nickname: `邻居${at}`, second_types: '一级返佣', bili: 5, rebate: `1.${at}0`, settlement_data: timeText(at * 20) }))),
  postTbb_userRefundOrder: ({ state, text }) => {
    find(teamOrders(state), 'id', text('order_id')).order_status = 5
    return reply('已取消')
  },
  getTbb_pickupList: () => ({ list: [{ id: 1, name: '幸福里小区便利店', address: '幸福路 12 号', image: shopFront('bread'), distance: '320m' }] }),
})

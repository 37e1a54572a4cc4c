import type { BillOffer } from '@/common/endpoints/recharge'
import { handlers, reply, slice, userHandlers } from '../operator'
import { banner } from '../pictures'
import { pay, timeText } from '../wallet'

const companies: Record<string, { isp: number, isp_name: string }[]> = {
  1: [{ isp: 1, isp_name: '中国移动' }, { isp: 2, isp_name: '中国电信' }, { isp: 3, isp_name: '中国联通' }],
  2: [{ isp: 7, isp_name: '国家电网' }, { isp: 8, isp_name: '南方电网' }],
}

const offers = (first: number, rate: number): BillOffer[] => [30, 50, 100, 200].map((value, at) => ({
  id: first + at, par_value: `${value}.00`, sale_price: (value * rate).toFixed(2), saving_money: (value * (1 - rate)).toFixed(2),
  point_price: value * 2, coupon_price: (value / 50).toFixed(2), source: 'bill', ys_tag: value === 100 ? '热卖' : '', voucher_price: 0,
}))
const all = [...offers(1, 0.98), ...offers(11, 0.94)]

export const bills = slice('bills13', (): { order_no: string, isp: number, charge_no: string, pay_price: string, status: number, time: string }[] => [])

export const recharge = handlers({
  getRec_pages: () => ({
    img: banner({ title: '话费充值', sub: '最低 9.4 折', icons: ['mobile-phone'] }), html: '<p>充值前请核对号码，充值成功后无法退款。</p>', cross_credit2_rate: 20,
    fast_remark: '10 分钟内到账', slow_remark: '72 小时内到账，更优惠', dx_fast_remark: '半小时内到账',
  }),
  getRec_ispList: ({ text }) => companies[text('type')] ?? [],
  getRec_products: () => [{ fast_flag: 1, products: all.slice(0, 4) }, { fast_flag: 2, products: all.slice(4) }],
  postRec_checkCoupon: () => ({ coupon_name: '积分抵扣', coupon_switch: 1, coupon_type: 1 }),
})

export const rechargeOrders = userHandlers({
  postRec_placeOrder: ({ state, text, number }) => {
    const order = { order_no: `B${Date.now()}`, isp: number('isp'), charge_no: text('charge_no'), pay_price: text('pay_price'), status: 1, time: timeText() }
    bills(state).unshift(order)
    return reply('下单成功', { order_no: order.order_no, pay_price: order.pay_price })
  },
  postRec_handlePay: (call) => {
    const order = bills(call.state).find(({ order_no }) => order_no === call.text('order_no'))
    return pay(call, { amount: call.text('pay_price'), what: '话费充值', paid: () => { if (order) order.status = 4 } })
  },
})

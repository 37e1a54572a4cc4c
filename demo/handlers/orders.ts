import type { OrderDetail, OwnEvaluation } from '@/common/endpoints/mallOrder'
import { couponsOf } from '../coupons'
import { findOrder, finish, mallOrders, markPaid, ship, toCents, toText } from '../mallOrders'
import { letSellerDecide } from '../mallRefunds'
import type { UserCall } from '../operator'
import { refuse, reply, slice, userHandlers } from '../operator'
import { isUsable, place, quote, quotedWares } from '../quotes'
import { reviewsOf } from '../reviews'
import { earn, pay, timeText } from '../wallet'

/** The app writes lists as texts joined with ",". */
const idsOf = (value: unknown) => String(value ?? '').split(',').filter(Boolean).map(Number)

function orderOf({ state, text }: UserCall) {
  const order = findOrder(state, text('order_no'))
  if (!order) throw refuse('订单不存在')
  return order
}

function demand(isFine: boolean) {
  if (!isFine) throw refuse('订单状态已变化，请刷新后再试')
}

function detail(call: UserCall): OrderDetail {
  letSellerDecide(call.state)
  const order = orderOf(call)
  return { order, merchant_name: order.seller.name, merchant_logo: order.seller.logo, ...order.more }
}

/** Orders that were placed together are paid together, or one by one from the order list. */
function payOrders(call: UserCall) {
  const { state, text, number } = call
  const no = text('order_no')
  const orders = mallOrders(state).filter(({ order_no, trade_id, placed_as }) => number('order_id') ? [order_no, trade_id].includes(no) : placed_as === no)
  if (!orders.length) throw refuse('订单不存在')
  demand(orders.every(({ order_status }) => order_status === 1))
  const amount = toText(orders.reduce((sum, { goods }) => sum + toCents(goods.pay_price), 0))
  if (toCents(text('amount')) !== toCents(amount)) throw refuse('订单金额有变化，请重新下单')
  const points = orders.reduce((sum, { pay_points }) => sum + Number(pay_points), 0)
  return pay(call, { amount, points, what: '商城购物', paid: () => orders.forEach(order => markPaid(order, number('pay_type'))) })
}

const checkout = userHandlers({
  postSh_orderExpenses: ({ state, params, number }) =>
    quote(state, (params.goods_list as Parameters<typeof quote>[1][]).flat(), idsOf(params.coupon_ids), number('address_id')),

  getSh_orderCoupons: ({ state }) => {
    const wares = quotedWares(state)
    const coupons = couponsOf(state)
    return { use: coupons.filter(coupon => isUsable(coupon, wares)), not_use: coupons.filter(coupon => !isUsable(coupon, wares)) }
  },

  postSh_placeOrder: ({ state, params, text, number }) => place(state, text('pay_unionId'), {
    addressId: number('address_id'),
    remarks: Object.fromEntries((params.spid_list as { spid: number, remarks: string }[]).map(({ spid, remarks }) => [spid, remarks])),
    isDeduced: number('is_deduce') === 1,
    form: (params.form_list ?? []) as { param_name: string, param_value: string }[],
  }),

  // All malls of the operator pay here.
  postOr_handlePay: payOrders,
  postSpe_handle: payOrders,
  postPre_pay: payOrders,
})

const orders = userHandlers({
  postOr_orderListNew: ({ state, params, number, page }) => {
    letSellerDecide(state)
    const hidden = ((params.explode_order_type ?? []) as unknown[]).map(Number)
    const rows = mallOrders(state).filter(({ order_type, order_status }) =>
      (number('order_type') ? order_type === number('order_type') : !hidden.includes(Number(order_type)))
      && (!number('order_status') || order_status === number('order_status')))
    return { list: page(rows) }
  },

  postOr_orderDetailNew: detail,
  getSpe_orderDetail: detail,
  getPre_orderDetail: detail,

  postOr_getPayLimitTime: call => ({ pay_limit_time: Math.floor(orderOf(call).placed_at / 1000) + 86400 }),
  postOr_merchantMobile: call => ({ merchant_mobile: orderOf(call).seller.mobile }),
  postOr_closeReasonList: () => ['不想要了', '地址或电话填错了', '商品买错了', '付款遇到问题', '其他原因'],

  postOr_orderClose: (call) => {
    const order = orderOf(call)
    demand(order.order_status === 1)
    order.order_status = 6
    order.close_reason = call.text('close_reason')
    couponsOf(call.state).push(...order.coupons)
    return reply('订单已取消')
  },

  /** Here a reminder helps: the parcel leaves at once. */
  postOr_orderRemind: (call) => {
    const order = orderOf(call)
    demand(order.order_status === 2)
    ship(order)
    return reply('已提醒商家，包裹马上发出')
  },

  postOr_confirmReceipt: (call) => {
    const order = orderOf(call)
    demand([3, 4].includes(Number(order.order_status)))
    finish(order)
    const point = Math.floor(Number(order.goods.pay_price) / 10)
    if (point) earn(call.state, 'credit1', point, '购物赠送')
    return reply('收货成功', { point })
  },

  postOr_delete: (call) => {
    const order = orderOf(call)
    demand([5, 6].includes(Number(order.order_status)))
    mallOrders(call.state).splice(mallOrders(call.state).indexOf(order), 1)
    return reply('删除成功')
  },

  postOr_expressInfo: (call) => {
    const { placed_at, order_status, company_name, express_no, name, city } = orderOf(call)
    const hoursAgo = (Date.now() - placed_at) / 3600_000
    const steps: [part: number, context: string][] = [
      ...order_status === 5 ? [[0.1, `【${city}】快件已签收，感谢您的等待`] as [number, string]] : [],
      [0.2, `【${city}】快递员正在派件，请保持电话畅通，收件人：${name}`],
      [0.35, `【${city}】快件已到达派送网点`],
      [0.6, '【杭州转运中心】快件已发出，发往下一站'],
      [0.8, '【无锡集散中心】快件已揽收'],
      [0.95, '商家已发货，等待快递揽收'],
    ]
    return { company_name, express_no, trail: { data: steps.map(([part, context]) => ({ time: timeText(hoursAgo * part), context })) } }
  },

  getOr_virtualCards: call => orderOf(call).goods.virtual_cards ?? [],
})

/** The user's own reviews by order and goods. */
const evaluations = slice('ownEvaluations', (): Record<string, OwnEvaluation | undefined> => ({}))

const evaluate = userHandlers({
  getSh_otherEvaluate: () => ({
    other_evaluate: [
      { evaluation: '快递包装', end: 3, label: ['包装破损', '过度包装', '标签不清'] },
      { evaluation: '送货速度', end: 3, label: ['送货太慢', '没有按约定时间', '放错了地方'] },
      { evaluation: '配送员服务', end: 3, label: ['态度不好', '没有提前联系', '拒绝送上门'] },
    ],
  }),

  postSh_addEvaluate: (call) => {
    const { state, user, text, number } = call
    const order = orderOf(call)
    const goods = order.goods.goods_list.find(({ goods_id }) => goods_id === number('good_id'))
    if (!goods || order.order_status !== 5) throw refuse('收货后才能评价')
    if (goods.is_evaluate) throw refuse('已经评价过了')
    const { avatar, nickname } = number('anonymous') ? { avatar: user.avatar, nickname: `${user.nickname[0]}***` } : user
    const review = { avatar, nickname, star_level: number('star_level'), content: text('content'), img_url: text('img_url').split(',').filter(Boolean) }
    evaluations(state)[`${order.order_no}/${goods.goods_id}`] = {
      ...review,
      main_img: goods.main_img,
      title: goods.title,
      sku_spec: goods.spec_param.map(({ spec_value }) => spec_value).join(' '),
      created_at: timeText(),
      reply: [{ logo: order.seller.logo, name: order.seller.name, created_at: timeText(), reply_content: '感谢您的支持，期待再次光临！' }],
    }
    reviewsOf(state, goods.goods_id).unshift({ ...review, time: timeText().slice(0, 10), reply: [] })
    goods.is_evaluate = 1
    order.is_evaluate = order.goods.goods_list.every(({ is_evaluate }) => is_evaluate) ? 1 : 0

    const point = review.img_url.length ? 20 : 0
    if (point) earn(state, 'credit1', point, '晒图评价奖励')
    return reply('评价成功', { point })
  },

  getSh_evaluateDetail: ({ state, text }) => {
    const evaluation = evaluations(state)[`${text('order_no')}/${text('goods_id')}`]
    if (!evaluation) throw refuse('评价不存在')
    return evaluation
  },
})

export { checkout, evaluate, orders }

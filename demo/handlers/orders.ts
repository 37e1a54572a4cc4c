/*
 * Connects the requests for checkout, orders and reviews to the modules that do the work. A price
 * is quoted first, then coupons are sorted for the quoted wares, then the order is placed and
 * paid; a request with an `activity_id` takes the way of group buying instead. Only reviews are
 * handled here in full: they need a received order, and are written to the user's own reviews, to
 * those of the goods and to the order.
 */
import type { OwnEvaluation } from '@/common/endpoints/mallOrder'
import { couponsOf } from '../coupons'
import { enter, payOrders, quoteEntries } from '../groupMall'
import { filtered, refuse, reply, slice, userHandlers } from '../operator'
import { book, orderOf } from '../orderBook'
import type { Line } from '../quotes'
import { isUsable, place, quote, quotedWares } from '../quotes'
import { reviewsOf } from '../reviews'
import { earn, timeText } from '../wallet'
import { reviewedForTask } from './signIn'
import { travellersOf } from './travel'

/** The app writes lists as texts joined with ",". */
const idsOf = (value: unknown) => String(value ?? '').split(',').filter(Boolean).map(Number)

const checkout = userHandlers({
  postSh_orderExpenses: (call) => {
    const { state, params, number } = call
    // The goods arrive as a list of lists; the quote wants plain lines.
    const lines = (params.goods_list as Line[][]).flat()
    return number('activity_id') ? quoteEntries(call, lines) : quote(state, lines, idsOf(params.coupon_ids), number('address_id'))
  },

  getSh_orderCoupons: ({ state, number }) => {
    // The request brings only a price. Which wares the coupons must fit comes from the state, so a
    // quote has to go before.
    const wares = quotedWares(state)
    // The same test runs twice, once for each outcome, so every coupon meets exactly one of the
    // two. At a price of 80, a coupon that needs 100 goes to `not_use`.
    const [use, not_use] = [true, false].map(is => filtered(couponsOf(state), coupon => is === (isUsable(coupon, wares) && number('price') >= Number(coupon.consume))))
    return { use, not_use }
  },

  // All malls of the operator order and pay here.
  postSh_placeOrder: (call) => {
    const { wuye_info, wuye_mobile } = call.params as Record<string, string | undefined>
    const placed = place(call, undefined, { wuye_info, wuye_mobile, user_list: travellersOf(call) })
    // A group purchase is an ordinary order first and is then entered into its group, so `place`
    // has to come before `enter`.
    return call.number('activity_id') ? enter(call, placed) : placed
  },
  postOr_handlePay: payOrders,
  postSpe_handle: book.pay,
  postPre_pay: book.pay,
})

/**
 * Several malls ask under paths of their own but share one order book, so a change to
 * `book.detail` shows in all three detail requests.
 */
const orders = userHandlers({
  postOr_orderListNew: call => ({ list: book.list(call) }),
  postOr_orderDetailNew: book.detail,
  getSpe_orderDetail: book.detail,
  getPre_orderDetail: book.detail,
  postOr_getPayLimitTime: book.limitTime,
  postOr_merchantMobile: call => ({ merchant_mobile: orderOf(call).seller.mobile }),
  postOr_closeReasonList: () => ['不想要了', '地址或电话填错了', '商品买错了', '付款遇到问题', '其他原因'],
  postOr_orderClose: book.close,
  postOr_orderRemind: book.remind,
  postOr_confirmReceipt: book.receive,
  postOr_delete: book.remove,
  postOr_expressInfo: book.parcel,
  getOr_virtualCards: call => orderOf(call).goods.virtual_cards ?? [],
})

/** The user's own reviews by order and SKU. */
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
    // Both ids have to match, because an order can hold the same goods in several variants that
    // are reviewed one by one.
    const goods = order.goods.goods_list.find(({ goods_id, goods_sku_id }) => goods_id === number('good_id') && goods_sku_id === number('sku_id'))
    if (!goods || order.order_status !== 5) throw refuse('收货后才能评价')
    // Also keeps the reward for pictures from being earned twice for the same goods.
    if (goods.is_evaluate) throw refuse('已经评价过了')
    // An anonymous review keeps the avatar and only the first character of the nickname.
    const { avatar, nickname } = number('anonymous') ? { avatar: user.avatar, nickname: `${user.nickname[0]}***` } : user
    const review = { avatar, nickname, star_level: number('star_level'), content: text('content'), img_url: text('img_url').split(',').filter(Boolean) }
    // Order number and SKU form the key, and `getSh_evaluateDetail` builds it again from its
    // request; change both together.
    evaluations(state)[`${order.order_no}/${goods.goods_sku_id}`] = {
      ...review,
      main_img: goods.main_img,
      title: goods.title,
      sku_spec: goods.spec_param.map(({ spec_value }) => spec_value).join(' '),
      created_at: timeText(),
      reply: [{ logo: order.seller.logo, name: order.seller.name, created_at: timeText(), reply_content: '感谢您的支持，期待再次光临！' }],
    }
    // The goods' public reviews get a copy with only the first ten characters of the time and
    // without the seller's answer.
    reviewsOf(state, goods.goods_id).unshift({ ...review, time: timeText().slice(0, 10), reply: [] })
    goods.is_evaluate = 1
    // Relies on the flag set just above: the order counts as reviewed only once all its goods are.
    order.is_evaluate = order.goods.goods_list.every(({ is_evaluate }) => is_evaluate) ? 1 : 0
    reviewedForTask(state)

    // At least one picture earns 20 points, however many there are; text alone earns none.
    const point = review.img_url.length ? 20 : 0
    if (point) earn(state, 'credit1', point, '晒图评价奖励')
    return reply('评价成功', { point })
  },

  // The user's own review with the seller's answer, not the public copy kept with the goods.
  getSh_evaluateDetail: ({ state, text }) => {
    const evaluation = evaluations(state)[`${text('order_no')}/${text('sku_id')}`]
    if (!evaluation) throw refuse('评价不存在')
    return evaluation
  },
})

export { checkout, evaluate, orders }

/*
 * Serves the goods that bring a membership, from list and details through quote and payment to the
 * order. The bags form a mall with its own order type, by which their orders are picked out of the
 * mall's orders. The level that a bag gives is not a field of the goods: it is read from the
 * title. Several order steps go to the shared order book, with small changes to the call or the
 * answer.
 */
import type { GiftBagOrder } from '@/common/endpoints/giftBag'
import type { Goods } from '../catalogue'
import { findGoods } from '../catalogue'
import { detailOf } from '../goodsDetail'
import { extendMembership } from '../levels'
import type { DemoOrder } from '../mallOrders'
import { mallOrders, markPaid, seller } from '../mallOrders'
import { openMall } from '../malls'
import type { Call } from '../operator'
import { handlers, refuse, reply, userHandlers } from '../operator'
import { book, orderOf } from '../orderBook'
import { people } from '../people'
import { icon } from '../pictures'
import { offer, place } from '../quotes'
import { level, skusOf } from '../skus'
import type { State } from '../state'
import { pay, timeText } from '../wallet'

const giftBagType = 102

/** Goods that come with a membership. */
export const giftBags = openMall({
  order_type: giftBagType,
  goods_type: 23,
  seller: seller(37, '会员礼包', 'crown'),
  goods: [
    { id: 6501, title: '黑金会员礼包 明前龙井 2 罐 + 茶具', picture: 'teapot', price: 398, linePrice: 698, levels: [level('茶具', '青瓷', '白瓷')] },
    { id: 6502, title: '黑金会员礼包 羊绒围巾礼盒', picture: 'scarf', price: 499, linePrice: 899, levels: [level('颜色', '燕麦', '雾灰', '酒红')] },
    { id: 6503, title: '金卡会员礼包 每日坚果整箱', picture: 'peanuts', price: 199, linePrice: 299 },
    { id: 6504, title: '金卡会员礼包 声波电动牙刷', picture: 'toothbrush', price: 259, linePrice: 399 },
  ],
})

/**
 * Titles must begin with the four characters of the level's name, because the result is not just
 * shown but also passed to extendMembership: 黑金会员礼包 gives 黑金会员.
 */
const levelOf = ({ title }: { title: string }) => title.slice(0, 4)

function bagOf({ number }: Call) {
  const goods = giftBags.find(({ id }) => id === number('good_id'))
  if (!goods) throw refuse('商品不存在')
  return goods
}

export const giftBagGoods = handlers({
  getMe_goodsList: ({ page }) => ({
    list: page(giftBags.map(({ id, main_img, title, min_price, min_line_price }: Goods) => ({
      id, main_img, title, right_description: '一年', level_name: levelOf({ title }), price: min_price, line_price: min_line_price,
    }))),
  }),
  postMe_detail: (call) => {
    const goods = bagOf(call)
    const { title, main_img, banner_img, stock_num, detail } = detailOf(goods)
    return {
      title, main_img, stock_num, detail, banner_img: banner_img.join(), price: goods.min_price, status: 1, express_type: 1, express_price: 0, kf_tel: '',
      buy_after_name: levelOf(goods), buy_after_icon: icon(title.startsWith('黑金') ? 'crown' : 'gem-stone'), recommend_reason: '礼包按原价就值，会员权益等于白送。',
    }
  },
  postMe_goodsSku: call => ({ list: skusOf(bagOf(call).id) }),
})

/** As the gift bags' own part of the server tells an order of the mall. */
const told = (order: DemoOrder): GiftBagOrder => ({ ...order, order_status: order.order_status === 6 ? -1 : order.order_status })

const ordersOf = (state: State) => mallOrders(state).filter(({ order_type }) => order_type === giftBagType)

export const giftBagOrders = userHandlers({
  postMe_orderExpenses: ({ state, text }) => {
    const { payId, date_list, every_biz_money: [{ sku_list: [goods], total_price }] } = offer(state, [{ goods_sku_id: text('goods_sku_id'), number: 1 }])
    // What is taken off has no sign of its own.
    const wrapping = [{ type: 1, alias: '礼盒包装', value: '10.00' }, { type: 2, alias: '包装减免', value: '10.00' }]
    // The two wrapping entries cancel out, 10.00 added and 10.00 taken off, so the total stays
    // that of the quote.
    return { payId, data: [...wrapping, ...date_list], gift_bag_goods_info: { goods_info: goods, express_price: 0, number: 1, goods_price: total_price, total_money: total_price } }
  },
  postMe_placeOrder: call => place(call),

  postMe_handlePay: (call) => {
    const { state, text, number } = call
    const order = ordersOf(state).find(({ trade_id }) => trade_id === text('order_no'))
    // An order in any status but 1 is refused before pay is called.
    if (!order || order.order_status !== 1) throw refuse('订单状态已变化，请刷新后再试')
    return pay(call, {
      amount: order.goods.pay_price, what: '会员礼包',
      // Marking the order and extending the membership wait in this callback, so they depend on
      // the payment. The title comes from the catalogue, or from the order's own goods if the
      // catalogue no longer has them.
      paid: () => {
        markPaid(order, number('pay_type'))
        extendMembership(state, levelOf(findGoods(order.goods.goods_list[0].goods_id) ?? order.goods.goods_list[0]), 12)
      },
    })
  },

  // The status is translated before the filter runs, because the client asks for closed orders
  // with -1 while the mall keeps them as 6. The other way round, -1 would find nothing.
  postMe_lists: ({ state, number, page }) => ({
    list: page(ordersOf(state).map(told).filter(({ order_status }) => !number('order_status') || order_status === number('order_status'))),
  }),
  postMe_orderDetail: (call) => {
    const order = orderOf(call)
    return { order: told(order), kf_tel: order.seller.mobile }
  },
  postMe_orderClose: (call) => {
    // The order book gets nothing but the call, so the reason has to be in its parameters before
    // close runs. It replaces a reason that was sent along.
    call.params.close_reason = '买家取消'
    return book.close(call)
  },
  postMe_orderRemind: book.remind,
  postMe_confirmReceipt: (call) => {
    // The book's own answer is dropped in favour of the message below; an error it throws still
    // reaches the caller.
    book.receive(call)
    return reply('收货成功')
  },
  postMe_delete: book.remove,
  postMe_expressInfo: book.parcel,
  postMe_limitTime: book.limitTime,

  postMe_teamOrders: ({ number, page }) => ({
    list: page(people.slice(0, 8).map(({ avatar, nickname }, at) => {
      const goods = giftBags[at % giftBags.length]
      // The four statuses repeat along the people. The first has to be 1: its finish time would be
      // worked out from 0 * 50 - 20, below zero, and status 1 leaves that field empty.
      const status = [1, 2, 2, -1][at % 4]
      return {
        order_no: `M20260${at + 1}120931`, status, goods_info: { main_img: goods.main_img, title: goods.title }, rebate: `预估收益 ${(goods.min_price * 0.1).toFixed(2)} 佣金`, real_price: goods.min_price.toFixed(2),
        avatar, nickname, level_icon: icon('gem-stone'), level_name: levelOf(goods), second_types: at % 2 ? '间推奖励' : '直推奖励',
        pay_time: timeText(at * 50 + 4), finish_time: status === 1 ? '' : timeText(at * 50 - 20), settlement_time: status === 2 ? timeText(at * 50 - 30) : '',
      }
    }).filter(({ status }) => !number('status') || status === number('status'))),
  }),
})

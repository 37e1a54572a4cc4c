/*
 * Sells packages in four steps: a quote, an order made from it, the payment, and the later release
 * of the price as points. Quotes and orders are kept in `state`, and an order's status goes from 0
 * (unpaid) to 1 (paid) to 2 (released), or from 0 to cancelled. Three scheme accounts record the
 * movements behind the user's totals and logs, while the wallet's `credit1` and `credit2` are
 * changed beside them.
 */
import { randomUUID } from 'node:crypto'
import dayjs from 'dayjs'
import type { LevelOrder, LevelQuote } from '@/common/endpoints/levelGoods'
import type { Goods } from '../catalogue'
import { findGoods } from '../catalogue'
import { soon } from '../later'
import { seller } from '../mallOrders'
import { openMall } from '../malls'
import { pastOf } from '../newAccounts'
import { cents } from '../numbers'
import type { UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { me } from '../people'
import { schemeAccount } from '../schemeAccounts'
import { skuOf, skusOf } from '../skus'
import type { State } from '../state'
import { credits, earn, pay, spend, timeText } from '../wallet'
import { pointsGoods } from './pointsMall'

/** Packages whose price comes back as points, released into the balance and into the mall's points. */
const packages = openMall({ order_type: 106, goods_type: 12, seller: seller(45, '溪筠农业', 'sheaf-of-rice'), goods: [
  { id: 6971, title: '溪筠生态大米 10kg × 2 袋 家庭套餐', picture: 'cooked-rice', price: 399, linePrice: 498, sales: 1620 },
  { id: 6972, title: '高山春笋礼盒 鲜笋 6 斤', picture: 'leafy-green', price: 199, linePrice: 269, sales: 845 },
  { id: 6973, title: '竹林散养鸡 2 只 + 土鸡蛋 30 枚', picture: 'rooster', price: 299, linePrice: 368, sales: 1033 },
  { id: 6974, title: '手工竹编果篮 三件套', picture: 'basket', price: 159, linePrice: 219, sales: 392 },
] })

/**
 * The order matters: `getSanGr_moneyLogs` picks an account by its place, and the names below are
 * taken by place too. The entries fit each other: 399 points are released as 90 + 90 + 90 + 129,
 * and half of each step stands in both other accounts.
 */
const stocks = [
  schemeAccount('levelPoints', [['购买套餐', 399], ['释放', -90], ['释放', -90], ['释放', -90], ['释放', -129], ['购买套餐', 598], ['释放', -60], ['释放', -60], ['释放', -60]]),
  schemeAccount('levelBalance', [['积分释放', 45], ['积分释放', 45], ['积分释放', 45], ['积分释放', 64.5], ['套餐抵扣', -50], ['积分释放', 30], ['积分释放', 30], ['积分释放', 30]]),
  schemeAccount('levelMallPoints', [['积分释放', 45], ['积分释放', 45], ['积分释放', 45], ['积分释放', 64.5], ['积分释放', 30], ['积分释放', 30], ['积分释放', 30]]),
]
const [total, balance, mallPoints] = stocks

/**
 * Describes an unpaid order for one piece, paid without balance. `rest` is spread last, so
 * whatever it holds wins over these defaults.
 */
const order = (id: number, { title, main_img, min_price }: Goods, rest: Partial<LevelOrder> = {}): LevelOrder => ({
  id, order_no: `L2026${String(id).padStart(6, '0')}`, created_at: timeText(), order_status: 0, goods_image: main_img, goods_name: title, goods_num: 1, goods_price: min_price.toFixed(2),
  order_price: min_price.toFixed(2), balance_price: '0.00', pay_price: min_price.toFixed(2), contribution: Math.round(min_price), has_release: 0, ...rest,
})

/**
 * The newest stands first, and there is one order for each of the statuses 0, 1 and 2. Their
 * `has_release` of 180 and 399 agrees with the releases entered in `levelPoints`.
 */
const orders = slice('levelOrders', () => [
  order(3, packages[1], { created_at: timeText(2), balance_price: '19.90', pay_price: '179.10' }),
  order(2, packages[2], { created_at: timeText(90), order_status: 1, goods_num: 2, order_price: '598.00', pay_price: '598.00', contribution: 598, has_release: 180 }),
  order(1, packages[0], { created_at: timeText(700), order_status: 2, has_release: 399 }),
])

const cancelled = 3

/**
 * Kept by `pay_id`. `order_no` is filled in once an order has been made from the quote.
 */
const quotes = slice('levelQuotes', (): Record<string, LevelQuote & { order_no?: string }> => ({}))

/**
 * Paying and cancelling both get their order here, so neither can happen to an order that is
 * already paid, released or cancelled.
 */
function openOrder({ state, text, number }: UserCall) {
  const found = orders(state).find(({ id, order_no }) => order_no === text('order_no') || id === number('order_id'))
  // An order that isn't found gives undefined, which isn't 0 either, so this one test covers both
  // refusals.
  if (found?.order_status !== 0) throw refuse(found ? '订单状态已变化，请刷新后再试' : '订单不存在')
  return found
}

/** Half of what is released goes into the balance, half into the mall's points. */
function release(state: State, paid: LevelOrder) {
  // The full price, with any part paid from the balance, because that is what payment entered as
  // points.
  const price = Number(paid.order_price)
  const half = cents(price / 2)
  total.move(state, '释放', -price)
  balance.move(state, '积分释放', half)
  mallPoints.move(state, '积分释放', half)
  earn(state, 'credit2', half, '套餐积分释放')
  // `credit1` gets whole points only: a price of 199 has a half of 99.5, which adds 99.5 to
  // `credit2` and 99 here.
  earn(state, 'credit1', Math.floor(half), '套餐积分释放')
  Object.assign(paid, { order_status: 2, has_release: price })
}

export const levelGoods = handlers({
  getSanGr_goodsList: ({ number, page }) => ({
    list: page((number('type') === 2 ? pointsGoods : packages).map(({ id, main_img, title, min_price, min_points, goods_type, virtual_sale_num, sale_num }) => ({
      id, main_img, title, min_price, min_points, goods_type, virtual_sale_num, sale_num, stock_num: skusOf(id).reduce((sum, { stock }) => sum + Number(stock), 0),
    }))),
  }),
})

export const levelOrders = userHandlers({
  // What has been released is worked out as gained less still held: with 997 gained and 418 held
  // it is 579.
  getSanGr_userInfo: ({ state }) => ({
    avatar: me(state).avatar, nickname: me(state).nickname, level_name: '青竹会员', ...pastOf(state, { per_yj: '2680.00', team_yj: '18640.00', small_yj: '5320.00', big_yj: '13320.00' }),
    last: total.held(state), total: total.gained(state), release: cents(total.gained(state) - total.held(state)), release_balance: balance.gained(state), release_point: mallPoints.gained(state),
  }),
  getSanGr_moneyLogs: ({ state, number, page }) => {
    // Has to be 1, 2 or 3, the place in `stocks` counted from one. The entry's own `type` is
    // renamed to `remark` below so that it doesn't hide this one.
    const type = number('type', 1)
    return { list: page(stocks[type - 1].entries(state)).map(({ type: remark, amount, after, created_at }) => ({ remark, created_at, money: amount, type, after_balance: after })) }
  },

  getSanGr_submitInfo: ({ state, number }) => {
    const goods = findGoods(number('goods_id'))
    const sku = skuOf(number('sku_id'))
    if (!goods || !sku) throw refuse('商品已下架')
    const price = cents(sku.price * number('goods_num', 1))
    // A tenth of the price at most, and no more than `credit2` holds. Two pieces at 199 cost 398,
    // so the limit is 39.80; with only 25 in the balance it is 25. The quote always tells this
    // discount, but `part` takes it off only when the user asks for it.
    const discount = Math.min(cents(price / 10), Number(credits(state).credit2))
    const part = number('is_use_balance') ? discount : 0
    const quote: LevelQuote = {
      pay_id: randomUUID(), goods_image: goods.main_img, goods_name: goods.title, goods_num: number('goods_num', 1), goods_price: sku.price.toFixed(2),
      total_goods_price: price.toFixed(2), discount_price: discount.toFixed(2), pay_price: (price - part).toFixed(2), balance_price: part.toFixed(2),
    }
    // Stored so that the order is later made from these figures and the request needs to bring
    // only the `pay_id`.
    quotes(state)[quote.pay_id] = quote
    return quote
  },
  getSanGr_submitOrder: ({ state, text }) => {
    const quote = quotes(state)[text('pay_id')]
    if (!quote) throw refuse('报价已失效，请重新下单')
    // One quote makes one order, however often it is asked for.
    if (!quote.order_no) {
      const { goods_image, goods_name, goods_num, goods_price, balance_price, pay_price, total_goods_price } = quote
      // Orders are added here but never taken out, as cancelling only changes the status, so the
      // length gives an unused id. It also ends the order number, which keeps apart two orders
      // made in the same second.
      const id = orders(state).length + 1
      quote.order_no = `L${dayjs().format('YYYYMMDDHHmmss')}${id}`
      orders(state).unshift({
        id, order_no: quote.order_no, created_at: timeText(), order_status: 0, goods_image, goods_name, goods_num, goods_price, balance_price, pay_price,
        order_price: total_goods_price, contribution: Math.round(Number(total_goods_price)), has_release: 0,
      })
    }
    return { order_no: quote.order_no }
  },
  getSanGr_pay: (call) => {
    const { state } = call
    const due = openOrder(call)
    // The deducted part comes from `credit2` in any case; with `pay_type` 3, the default, the rest
    // counts against it as well. For 19.90 + 179.10 the balance must hold 199 then, and otherwise
    // only 19.90.
    const fromBalance = Number(due.balance_price) + (call.number('pay_type', 3) === 3 ? Number(due.pay_price) : 0)
    if (fromBalance > Number(credits(state).credit2)) throw refuse('余额不足')
    return pay(call, {
      amount: due.pay_price, what: '购买套餐',
      paid: () => {
        due.order_status = 1
        // The price is text, and '0.00' would count as true, so it is made a number first. Without
        // a deduction neither the wallet nor the account gets an entry.
        if (Number(due.balance_price)) {
          spend(state, 'credit2', due.balance_price, '套餐抵扣')
          balance.move(state, '套餐抵扣', -Number(due.balance_price))
        }
        total.move(state, '购买套餐', Number(due.order_price))
        // The order stays at status 1 until this runs; `release` then changes the same object.
        soon(state, 20, () => release(state, due))
      },
    })
  },
  // Compared as text, so that an empty filter, which lists everything, differs from '0', which
  // lists the unpaid.
  getSanGr_levelOrders: ({ state, text, page }) => ({ orders: page(orders(state).filter(({ order_status }) => text('order_status') === '' || String(order_status) === text('order_status'))) }),
  getSanGr_levelDetail: ({ state, number }) => {
    const found = orders(state).find(({ id }) => id === number('order_id'))
    if (!found) throw refuse('订单不存在')
    return found
  },
  postSanGr_cancelOrders: (call) => {
    openOrder(call).order_status = cancelled
    return reply('取消成功')
  },
})

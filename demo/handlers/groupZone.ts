/*
 * Runs the zone for green passes, packages, goods sold on by agents, and draws. Passes can be
 * exchanged for points, given away, or offered and bought on a market, and buying packages or
 * agents' goods releases or uses them too. The balances live in the pass books and the wallet,
 * while listings and orders are kept here. What follows a payment stands in its paid callback, and
 * later outcomes come through soon, which changes the same objects that the lists show.
 */
import dayjs from 'dayjs'
import type { PassListing, PassRecord, WelfareActivity, ZoneOrder } from '@/common/endpoints/groupZone'
import type { Goods } from '../catalogue'
import { heldPasses, movePasses, notePassSale, passBooks, releaseByDays, unitPrice } from '../greenPass'
import { draws } from '../groupMall'
import { soon } from '../later'
import { seller } from '../mallOrders'
import { openMall } from '../malls'
import { pastOf } from '../newAccounts'
import { cents, sum } from '../numbers'
import type { UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import '../schemePictures'
import { findShopGoods } from '../shops'
import type { State } from '../state'
import { earn, pay, spend, timeText } from '../wallet'
import { shopOrders } from './shopOrders'

const zone = seller(39, '团购专区', 'shopping-bags')

const packages = openMall({
  order_type: 103,
  goods_type: 14,
  seller: zone,
  goods: [
    { id: 6801, title: '明前龙井礼盒 250g × 2 罐', picture: 'teapot', price: 399, linePrice: 598, sales: 1286, more: { green_pass_price: 500 } },
    { id: 6802, title: '每日坚果 30 包 × 2 箱', picture: 'peanuts', price: 159, linePrice: 258, sales: 3420, more: { green_pass_price: 200 } },
    { id: 6803, title: '头戴式降噪耳机 团购套餐', picture: 'headphone', price: 799, linePrice: 1099, sales: 562, more: { green_pass_price: 1000 } },
    { id: 6804, title: '羊绒围巾 + 手套两件套', picture: 'scarf', price: 239, linePrice: 399, sales: 874, more: { green_pass_price: 300 } },
  ],
})

/**
 * account_price is what the agent earns without passes, here 80 percent of the price: 199 * 0.8 =
 * 159.2. With green_pass passes he earns the full price instead.
 */
const agentGoods = openMall({
  order_type: 104,
  goods_type: 15,
  seller: zone,
  goods: [
    { id: 6811, title: '手作黄油曲奇 代售 10 罐', picture: 'cookie', price: 199, linePrice: 299, sales: 940, more: { account_price: 159.2, green_pass: 20 } },
    { id: 6812, title: '儿童积木 代售 5 套', picture: 'puzzle-piece', price: 299, linePrice: 445, sales: 386, more: { account_price: 239.2, green_pass: 30 } },
    { id: 6813, title: '槐花蜂蜜 代售 6 瓶', picture: 'honey-pot', price: 258, linePrice: 408, sales: 715, more: { account_price: 206.4, green_pass: 25 } },
  ],
})

// Green passes

const page = (book: 'held' | 'money' | 'count') => (call: UserCall) => ({ list: call.page(passBooks(call.state)[book]) })
/**
 * Adds up one direction and counts rows of the other as 0. The result is positive either way:
 * amounts 8, -3 and -2 give 8 for sign 1 and 5 for sign -1.
 */
const total = (rows: PassRecord[], sign: 1 | -1) => cents(sum(rows.map(({ amount }) => Math.max(0, Number(amount) * sign))))

/**
 * One pass is worth 10 points. Points are rounded down to whole passes: 25 points give 2 passes,
 * while 3 passes give 30 points.
 */
const exchange = { convert_green_pass: 1, convert_point: 10, convert_min_point: 10, convert_point_status: 1 }
/** 2: passes for points, 1: points for passes. */
const exchanged = ({ number }: UserCall) => number('type') === 2 ? number('count') * exchange.convert_point : Math.floor(number('count') / exchange.convert_point)

function countOf({ number }: UserCall, name = 'count') {
  const count = number(name)
  // The test is written as not greater than zero so that NaN is refused as well; all comparisons
  // with it are false.
  if (!(count > 0) || !Number.isInteger(count)) throw refuse('数量不正确')
  return count
}

interface Listing extends PassListing {
  owner: 'others' | 'me'
  bought?: boolean
}

/**
 * rest comes last and so can replace any default. The total is worked out from the price as given,
 * not from its two decimals: 24 passes at 1.2 make 28.80.
 */
const makeListing = (order_no: string, green_pass: number, price: number, rest: Partial<Listing> = {}): Listing => ({
  order_no, green_pass, unit_price: price.toFixed(2), pay_price: cents(green_pass * price).toFixed(2), order_status: 1, created_at: timeText(), owner: 'others', ...rest,
})

const listings = slice('passListings', state => [
  ...pastOf(state, [
    makeListing('G20260199', 30, 1.28, { owner: 'me', order_status: 2, created_at: timeText(140) }),
    makeListing('G20260198', 24, 1.2, { bought: true, order_status: 2, pay_time: timeText(310) }),
  ]),
  ...Array.from({ length: 14 }, (_, at) => makeListing(`G${20260100 + at}`, 20 + at * 7 % 60, 1.18 + at % 5 * 0.03, { created_at: timeText(at * 5 + 1) })),
])

export const greenPasses = userHandlers({
  getSanGro_statisticsAsset: ({ state }) => {
    const { held, money, count } = passBooks(state)
    // The top row of the money and count books holds the current balance in its after field, so
    // those books must stay newest first. An empty book counts as 0. Rows with change_type 10 are
    // not counted as consumed.
    return {
      green_pass: heldPasses(state), release_wait: Number(money[0]?.after ?? 0).toFixed(2), release_wait_num: count[0]?.after ?? 0, unit_price: unitPrice,
      gain_total: total(count, 1), release_total: total(count, -1), consume_total: total(held.filter(({ change_type }) => change_type !== 10), -1),
    }
  },
  getSanGro_logList: page('held'),
  getSanGro_ReleaseLogList: page('money'),
  getSanGro_ReleaseNumLogList: page('count'),
  getSanGro_getConfig: () => exchange,
  // Uses the same calculation as the exchange itself, so the preview and the booked amount agree.
  postSanGro_convertCalculate: call => ({ amount: exchanged(call) }),
  postSanGro_convertHandle: (call) => {
    const count = countOf(call)
    if (count < exchange.convert_min_point) throw refuse('不得低于最少兑换量')
    if (call.number('type') === 2) {
      // Taking comes before giving in both branches, so an error thrown while taking leaves
      // nothing given.
      movePasses(call.state, -count, '闪兑积分')
      earn(call.state, 'credit1', exchanged(call), '通行证闪兑')
    }
    else {
      spend(call.state, 'credit1', count, '闪兑通行证')
      movePasses(call.state, exchanged(call), '积分闪兑')
    }
    return null
  },
  postSanGro_rollOut: (call) => {
    const count = countOf(call)
    const receiver = people.find(({ mobile }) => mobile === call.text('mobile'))
    // The receiver has to be known before passes leave the user. His name then goes into the note;
    // no balance of his is changed here.
    if (!receiver) throw refuse('对方账号不存在')
    movePasses(call.state, -count, `转给${receiver.nickname}`)
    return null
  },
  postSanGro_createOrder: (call) => {
    const { state, number } = call
    const count = countOf(call, 'green_pass')
    if (!(number('unit_price') > 0)) throw refuse('请输入挂卖单价')
    // The passes leave the balance when they are offered, not when they are sold, so they cannot
    // be offered twice.
    movePasses(state, -count, '挂卖', 4)
    const listing = makeListing(`G${dayjs().format('YYYYMMDDHHmmss')}`, count, number('unit_price'), { owner: 'me' })
    listings(state).unshift(listing)
    // Without a buyer the listing simply stays on sale with status 1. With one, the object already
    // in the list changes, so the sale shows there, and the money follows.
    soon(state, 8, (agreed) => {
      if (!agreed) return
      listing.order_status = 2
      notePassSale(state, count)
      earn(state, 'credit2', listing.pay_price, '通行证挂卖')
    })
    return reply('挂卖成功')
  },

  getSanGro_flotationOrderList: ({ state, page }) => ({ list: page(listings(state).filter(({ owner, order_status }) => owner === 'others' && order_status === 1)) }),
  getSanGro_flotationSaleList: ({ state, page }) => ({ list: page(listings(state).filter(({ owner }) => owner === 'me')) }),
  getSanGro_flotationBuyList: ({ state, page }) => ({ list: page(listings(state).filter(({ bought }) => bought)) }),
  postSanGro_flotationPay: (call) => {
    const listing = listings(call.state).find(({ order_no }) => order_no === call.text('order_no'))
    if (!listing || listing.order_status !== 1) throw refuse('该通行证已被买走')
    return pay(call, {
      amount: listing.pay_price, what: '购买通行证',
      // The sort below moves just the bought listing to the front. It works in place and is
      // stable, so the others keep their order.
      paid: () => {
        Object.assign(listing, { order_status: 2, bought: true, pay_time: timeText() })
        // The latest purchase stands on top.
        listings(call.state).sort((one, other) => Number(other === listing) - Number(one === listing))
        movePasses(call.state, Number(listing.green_pass), '交易大厅买入')
      },
    })
  },

  getSanGro_limitLogList: ({ page }) => {
    const rows = Array.from({ length: 13 }, (_, at): PassRecord => ({
      change_type: at % 4 === 2 ? 2 : 1, change_type_name: at % 4 === 2 ? '佣金提现' : '商城下单', created_at: timeText(at * 50 + 6), amount: at % 4 === 2 ? -50 : 39.9 + at, after: 0,
    }))
    // Walks from the oldest row, which is last, to the newest and carries the balance along, as
    // the assignment also returns it. The last amounts are -50, 50.9 and 51.9, so the balances
    // from the end are 51.9, 102.8 and 52.8.
    rows.reduceRight((before, row) => Number(row.after = cents(before + Number(row.amount))), 0)
    return { withdrawal_limit: rows[0].after, withdrawal_total: total(rows, 1), list: page(rows) }
  },
})

// Packages, and goods that an agent sells on

const makeOrder = (order_no: string, { title, main_img, min_price, more }: Goods, rest: Partial<ZoneOrder> = {}): ZoneOrder => ({
  order_no, title, main_img, goods_price: min_price.toFixed(2), order_status: 1, created_at: timeText(), green_pass_price: more?.green_pass_price, ...rest,
})

const packageOrders = slice('packageOrders', () => [
  makeOrder('K20260103', packages[3], { created_at: timeText(2) }),
  makeOrder('K20260102', packages[0], { order_status: 2, created_at: timeText(150), pay_time: timeText(150) }),
  makeOrder('K20260101', packages[1], { order_status: 3, created_at: timeText(600), pay_time: timeText(600) }),
])

const sellingOrders = slice('sellingOrders', () => [
  makeOrder('D20260103', agentGoods[2], { type: 1, account_price: 206.4, created_at: timeText(3) }),
  makeOrder('D20260102', agentGoods[1], { type: 1, account_price: 239.2, order_status: 2, created_at: timeText(30) }),
  makeOrder('D20260101', agentGoods[0], { type: 2, green_pass: 20, account_price: 199, order_status: 3, created_at: timeText(400) }),
])

function wareOf({ number }: UserCall, goods: Goods[]) {
  const found = goods.find(({ id }) => id === number('goods_id'))
  if (!found) throw refuse('商品已下架')
  return found
}

function orderOf(call: UserCall, orders: ZoneOrder[]) {
  const order = orders.find(({ order_no }) => order_no === call.text('order_no'))
  if (!order) throw refuse('订单不存在')
  return order
}

/**
 * Paying and cancelling both start here, so an order that has left status 1 can be neither paid
 * again nor cancelled.
 */
function openOrder(call: UserCall, orders: ZoneOrder[]) {
  const order = orderOf(call, orders)
  if (order.order_status !== 1) throw refuse('订单状态已变化，请刷新后再试')
  return order
}

const place = (orders: (state: State) => ZoneOrder[], order: ZoneOrder, { state }: UserCall) => {
  orders(state).unshift(order)
  return { order_no: order.order_no }
}

/**
 * The time goes down to the second. The number of orders keeps two from the same second apart,
 * since orders are added but not removed.
 */
const numberOf = (letter: string, orders: ZoneOrder[]) => `${letter}${dayjs().format('YYYYMMDDHHmmss')}${orders.length}`

/**
 * Makes a handler for either kind of order; a status of 0 or none shows them all.
 */
const list = (orders: (state: State) => ZoneOrder[]) => ({ state, number, page }: UserCall) =>
  ({ list: page(orders(state).filter(({ order_status }) => !number('order_status') || order_status === number('order_status'))) })

const cancel = (orders: (state: State) => ZoneOrder[]) => (call: UserCall) => {
  openOrder(call, orders(call.state)).order_status = 4
  return reply('取消成功')
}

export const zoneOrders = userHandlers({
  postSanGro_packageCreateOrder: call => place(packageOrders, makeOrder(numberOf('K', packageOrders(call.state)), wareOf(call, packages)), call),
  postSanGro_packagePay: (call) => {
    const order = openOrder(call, packageOrders(call.state))
    return pay(call, {
      amount: order.goods_price, what: '购买套餐',
      paid: () => {
        Object.assign(order, { order_status: 2, pay_time: timeText() })
        // The order stays at status 2 while its passes are released and moves to 3 when
        // releaseByDays calls back.
        releaseByDays(call.state, Number(order.green_pass_price), () => order.order_status = 3)
      },
    })
  },
  getSanGro_packageOrderList: list(packageOrders),
  getSanGro_packageOrderInfo: call => orderOf(call, packageOrders(call.state)),
  postSanGro_packageCancelOrder: cancel(packageOrders),

  postSanGro_sellCreateOrder: (call) => {
    const goods = wareOf(call, agentGoods)
    const isRaised = call.number('type') === 2
    // For goods 6811, type 2 uses 20 passes and pays the agent min_price; any other type uses none
    // and pays 159.2.
    return place(sellingOrders, makeOrder(numberOf('D', sellingOrders(call.state)), goods, {
      type: isRaised ? 2 : 1, green_pass: isRaised ? goods.more?.green_pass : 0, account_price: isRaised ? goods.min_price : goods.more?.account_price,
    }), call)
  },
  postSanGro_sellPay: (call) => {
    const { state } = call
    const order = openOrder(call, sellingOrders(state))
    // Checked before the payment, because the passes are taken after it; otherwise money could be
    // spent on an order whose passes are lacking.
    if (Number(order.green_pass) > heldPasses(state)) throw refuse('通行证不足')
    return pay(call, {
      amount: order.goods_price, what: '代售商品',
      paid: () => {
        order.order_status = 2
        // Orders of type 1 need no passes, and the check spares them an empty entry.
        if (Number(order.green_pass)) movePasses(state, -Number(order.green_pass), '购买代售商品')
        // The commission comes only when the goods have been sold on; until then the order stays
        // at status 2.
        soon(state, 8, (sold) => {
          if (!sold) return
          order.order_status = 3
          earn(state, 'credit3', Number(order.account_price), '代售佣金')
        })
      },
    })
  },
  getSanGro_sellOrderList: list(sellingOrders),
  postSanGro_sellOrderList: cancel(sellingOrders),
})

// Draws

const inHours = (hours: number) => dayjs().add(hours, 'hour').unix()

/**
 * The end times are worked out from now on each call, so an activity has the same hours left
 * whenever it is asked for. That is also why the check by id below finds them again later.
 */
function activities(): WelfareActivity[] {
  // Goods that no longer exist are dropped, but ids go by position in this list, so the others
  // keep theirs: 801 is 403 even if 302 is gone.
  const local = [101, 302, 801, 1301].flatMap((goodsId, at) => {
    const { goods } = findShopGoods(goodsId) ?? {}
    return goods ? [{ id: 401 + at, goods_id: goods.id, type: 1, main_img: goods.main_img, activity_name: '周末拼团', title: goods.title, end_time: inHours(5 + at * 18) }] : []
  })
  return [...local, ...draws.map(({ id, goods_id, activity_name, hours, goods }) => ({ id, goods_id, type: 2, main_img: goods.main_img, activity_name, title: goods.title, end_time: inHours(hours) }))]
}

export const welfare = handlers({
  getSanGro_activityList: ({ page }) => ({ list: page(activities()) }),
})

export const welfareOrders = userHandlers({
  getSanGro_activityCheckStatus: ({ number }) => {
    if (!activities().some(({ id }) => id === number('activity_id'))) throw refuse('活动已结束')
    return null
  },
  // Shows the shops' orders with a pay_status added: 1 for an order_status above 1, otherwise 0.
  getSanGro_activityOrderList: ({ state, number, page }) => ({
    list: page(shopOrders(state)
      .filter(({ order_status }) => !number('order_status') || order_status === number('order_status'))
      .map(order => ({ ...order, pay_status: Number(order.order_status) > 1 ? 1 : 0 }))),
  }),
})

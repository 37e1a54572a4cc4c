/*
 * Runs the desk of a local shop: orders, vouchers, takings, withdrawals, the commission rate and
 * coupons from Douyin. Which shop is shown depends on `openedShop`: one the user opened starts
 * without orders and money, otherwise the prepared shop is shown with its guests' orders and
 * history. Lists live in slices per state, and new entries go in at the front. Withdrawals and
 * rate changes are entered as waiting first and settled later by a `soon` callback that changes
 * the same entry.
 */
import dayjs from 'dayjs'
import type { CodePayment, DouyinOrder, MerchantOrder, RateApplication, SettledOrder, TakingsChange, TakingsWithdrawal } from '@/common/endpoints/shopDesk'
import { codePicture } from '@/common/poster'
import { deliveryOf, homeOf, ownShop } from '../deliveries'
import { soon } from '../later'
import { cents } from '../numbers'
import type { UserCall } from '../operator'
import { bare, none, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { goodsPicture } from '../pictures'
import { findShopGoods } from '../shops'
import type { State } from '../state'
import { timeText } from '../wallet'
import { webPage } from '../webPages'
import type { ShopOrder } from './shopOrders'
import { redeemVoucher, shopOrders } from './shopOrders'
import { openedShop } from './shopOpening'

/**
 * `goods` is an id whose hundreds are the shop, and `rest` overrides whatever is derived from the
 * other places.
 */
type Told = [guest: number, goods: number, type: number, status: number, hoursAgo: number, rest?: Partial<MerchantOrder>]

/** What others have ordered at the demo user's shop, the newest first. */
const told: Told[] = [
  [0, 102, 2, 2, 0.2],
  [1, 101, 1, 1, 0.3],
  [2, 102, 2, 2, 0.6, { remark: '多放醋' }],
  [11, 105, 2, 2, 2.2],
  [4, 101, 5, 2, 2.6, { appointment_time: timeText(-4).slice(0, 16) }],
  [5, 104, 2, 2, 3.4, { pay_price: 0, point_price: 3600, point_discount_price: 36 }],
  [6, 103, 1, 3, 6],
  [7, 101, 2, 3, 18, { activity_id: 3, check_award: 2 }],
  [8, 102, 2, 3, 21],
  [9, 105, 1, 3, 28],
  [10, 101, 1, 4, 800],
  [3, 104, 1, 5, 120],
]

/**
 * A row whose goods can't be found is dropped. Order numbers come from the row's place in `told`,
 * so a dropped row leaves a gap instead of shifting the others.
 */
const guestOrders = slice('deskOrders', () => told.flatMap(([guest, id, order_type, order_status, hoursAgo, rest], at): MerchantOrder[] => {
  const found = findShopGoods(id)
  if (!found) return []
  const { title, main_img, price, point_price } = found.goods
  const home = homeOf(guest)
  // Times follow from the status: an order has a payment time from status 2 on, and at status 3 a
  // finish time two hours later, so one from 6 hours ago was finished 4 hours ago. `rest` is
  // spread last so that it wins, as in the row paid with 3600 points and no money.
  return [{
    order_no: `G2026${8001 + at}`, order_type, order_status, title, main_img, goods_num: 1, pay_price: price, real_price: price, pay_point_price: point_price, point_price: 0,
    created_at: timeText(hoursAgo), ...order_status > 1 && { pay_time: timeText(hoursAgo) }, ...order_status === 3 && { finish_time: timeText(hoursAgo - 2) },
    nickname: home.name, contact_mobile: home.mobile, ...home, province: '浙江省', city: '杭州市', area: '滨江区', ...rest,
  }]
}))

/** The demo user's own order, as the shop sees it. */
const asShop = (order: ShopOrder): MerchantOrder => ({ ...order, remark: order.remarks, nickname: '林小满', kdniao_order: null })

/**
 * Goods are numbered within their shop, so 102 belongs to shop 1.
 */
const shopOf = ({ goods_id }: ShopOrder) => Math.floor(goods_id / 100)

/**
 * Merges the user's own orders at this shop with the guests' and sorts them by creation time,
 * newest first. The text comparison needs times written year first. Deliveries are looked up at
 * the end, on each call, which replaces the null that `asShop` puts in.
 */
export function ordersOfShop(state: State) {
  if (openedShop(state)) return []
  const own = shopOrders(state).filter(order => shopOf(order) === ownShop.id && Number(order.order_type) !== 4).map(asShop)
  return [...own, ...guestOrders(state)]
    .sort((one, other) => other.created_at.localeCompare(one.created_at))
    .map((order): MerchantOrder => ({ ...order, kdniao_order: deliveryOf(state, order.order_no) ?? none }))
}

/**
 * Searches the merged list, so the user's own orders and the guests' are both found, and in a
 * newly opened shop any number is refused.
 */
export function findOrder({ state, text }: UserCall) {
  const order = ordersOfShop(state).find(({ order_no }) => order_no === text('order_no'))
  if (!order) throw refuse('订单不存在')
  return order
}

/**
 * Worked out once and shared by all states, so treat it as read-only. The fifth payment costs no
 * money, only 120 points; the second costs 18.5 + 7.3 = 25.8.
 */
const codePayments: CodePayment[] = people.map(({ nickname }, at) => ({
  nickname, order_no: `M2026900${10 + at}`, pay_type: [1, 2, 3, 14, 13][at % 5], pay_price: at === 4 ? 0 : cents(18.5 + at * 7.3), pay_point_price: at % 4 ? 0 : 120, pay_time: timeText(at * 3 + 0.5),
}))

/**
 * Finished guest orders come first, then the first nine code payments; the two groups aren't
 * sorted together. The fee is 0.6% and the shop gets the other 99.4%: of 100 yuan, 0.60 and 99.40.
 * Both factors have to add up to one and agree with `feeOf`.
 */
const settled = (state: State): SettledOrder[] => openedShop(state) ? [] : [
  ...guestOrders(state).filter(({ order_status }) => order_status === 3).map(({ title, main_img, goods_num, pay_price, pay_time = '' }) => ({
    order_type: 1, title, main_img, goods_count: goods_num, pay_type: 1, pay_price, poundage: cents(Number(pay_price) * 0.006), is_split_order: 1, settle_amount: cents(Number(pay_price) * 0.994), pay_time,
  })),
  ...codePayments.slice(0, 9).map(({ pay_type, pay_price, pay_time }) => ({
    order_type: 4, pay_type, pay_price, poundage: cents(Number(pay_price) * 0.006), is_split_order: 0, settle_amount: cents(Number(pay_price) * 0.994), pay_time,
  })),
]

interface Money {
  /**
   * What can still be withdrawn. It drops as soon as a withdrawal is requested.
   */
  amount: number
  /**
   * Grows only when a withdrawal is agreed, by the full amount including the fee.
   */
  withdrawn: number
  changes: TakingsChange[]
  withdrawals: TakingsWithdrawal[]
}

/**
 * The last number of each row is the balance after it, and the rows have to chain: 2854 + 88 =
 * 2942, and 2942 + 326.5 = 3268.5, which is also the opening `amount`. Negative rows become type
 * 2, the platform's subsidy type 3 and the rest type 1.
 */
const ownTakings = slice('takings', (): Money => ({
  amount: 3268.5,
  withdrawn: 93152,
  changes: [
    ['订单结算', 326.5, 5, 3268.5], ['扫码订单结算', 88, 9, 2942], ['提现到银行卡', -2000, 30, 2854], ['订单结算', 612.4, 33, 4854], ['平台补贴', 50, 60, 4241.6], ['订单结算', 418.6, 80, 4191.6],
  ].map(([remark, change, hoursAgo, after]) => ({
    type: Number(change) < 0 ? 2 : remark === '平台补贴' ? 3 : 1, remark: String(remark), created_at: timeText(Number(hoursAgo)), symbol: Number(change) < 0 ? '-' : '+', change: Math.abs(Number(change)).toFixed(2), after: Number(after).toFixed(2),
  })),
  withdrawals: [
    { withdraw_no: 'T202612010008', withdraw_type: 3, withdraw_amount: '2000.00', amount: '1988.00', poundage: '12.00', status: 2, serial_no: '6217002612010008', remark: '已打款', thumbImgs: [goodsPicture('receipt')], created_at: timeText(30) },
    { withdraw_no: 'T202611200007', withdraw_type: 3, withdraw_amount: '500.00', amount: '497.00', poundage: '3.00', status: 3, reject_reason: '银行卡户名不一致，已退回账户', thumbImgs: [], created_at: timeText(290) },
  ],
}))

/**
 * A separate slice, so that opening a shop starts from zero without touching the prepared takings.
 */
const newTakings = slice('newTakings', (): Money => ({ amount: 0, withdrawn: 0, changes: [], withdrawals: [] }))
const takings = (state: State) => openedShop(state) ? newTakings(state) : ownTakings(state)

/**
 * 0.6% of the amount: 12 yuan on 2000.
 */
const feeOf = (amount: number) => cents(amount * 0.006)

/**
 * `by` is signed, but the entry stores the size and the sign apart. The balance has to be updated
 * first, because `after` is read from it.
 */
function change(money: Money, type: number, remark: string, by: number) {
  money.amount = cents(money.amount + by)
  money.changes.unshift({ type, remark, created_at: timeText(), symbol: by < 0 ? '-' : '+', change: Math.abs(by).toFixed(2), after: money.amount.toFixed(2) })
}

/**
 * Takes the money out at once and lets the outcome follow. `money` is fetched one time and kept,
 * so a refund goes back to the same takings even if the user's shop is approved in the meantime.
 */
function withdraw({ state, number }: UserCall) {
  const money = takings(state)
  const wanted = number('withdraw_amount')
  // The negation catches NaN too. Withdrawing the whole balance is allowed.
  if (!(wanted > 0) || wanted > money.amount) throw refuse('提现金额不正确')
  if (wanted < 1) throw refuse('单笔提现不能低于1元')
  // Deducted before the answer, so a second request can't draw on the same money.
  change(money, 2, '提现到银行卡', -wanted)
  // The fee comes out of the amount asked for, not on top: 2000 leaves 1988.00 with 12.00
  // poundage.
  const row: TakingsWithdrawal = {
    withdraw_no: `T${dayjs().format('YYYYMMDDHHmmss')}`, withdraw_type: number('withdraw_type', 3), withdraw_amount: wanted.toFixed(2), amount: cents(wanted - feeOf(wanted)).toFixed(2), poundage: feeOf(wanted).toFixed(2),
    status: 1, thumbImgs: [], created_at: timeText(),
  }
  money.withdrawals.unshift(row)
  soon(state, 60, (agreed) => {
    // A refusal returns the full amount as an entry of its own; the first deduction stays in the
    // log.
    if (agreed) money.withdrawn = cents(money.withdrawn + wanted)
    else change(money, 3, '提现退回', wanted)
    // Status goes from 1 to 2 when paid out or to 3 when refused. The serial number ends in the
    // last twelve digits of the withdrawal's number.
    Object.assign(row, agreed ? { status: 2, serial_no: `6217${row.withdraw_no.slice(-12)}` } : { status: 3, reject_reason: '银行卡信息有误' })
  })
  return reply('提现申请已提交')
}

/**
 * `rate` is the one in force; `lists` holds the applications, with status 0 waiting, 1 agreed and
 * 2 refused.
 */
const rates = slice('deskRates', (): { rate: number, lists: RateApplication[] } => ({
  rate: ownShop.rate, lists: [{ rate: 5, status: 1, created_at: timeText(700) }, { rate: 1, status: 2, refuse_reason: '低于本行业最低比例', created_at: timeText(900) }],
}))

/**
 * These are set to 0 for a shop that was just opened. Keep the names in step with the figures
 * `postOt_AdminIndex` returns for the prepared shop.
 */
const figures = [
  'no_pay_num', 'no_use_num', 'finish_num', 'invalid_num', 'today_num', 'today_income', 'yesterday_num', 'yesterday_income', 'total_num', 'total_income', 'today_refund', 'total_refund',
] as const

const countOf = (orders: MerchantOrder[], status: number) => orders.filter(({ order_status }) => Number(order_status) === status).length

export const shopDesk = userHandlers({
  postOt_AdminIndex: ({ state }) => {
    const opened = openedShop(state)
    // With the `registered` switch on, there is no prepared shop to fall back to, so the user
    // needs one of his own.
    if (!opened && state.switches.registered) throw refuse('您还没有店铺')
    const { logo, merchant_name, merchant_type = 2 } = opened ?? { ...ownShop, merchant_type: 2 }
    // An opened shop takes over the id of the prepared one; only its logo, name and type are its
    // own.
    const desk = {
      merchant: { id: ownShop.id, logo, merchant_name, merchant_type, p_status: 1, status: 1, rate: rates(state).rate },
      douyin_group_status: 1, open_scan_order: 1, qrcode: codePicture(`https://velmora.example/O2OOffline?pmid=1&smid=${ownShop.id}`),
    }
    // Nobody has bought anything there yet.
    if (opened) return { ...desk, ...Object.fromEntries(figures.map(name => [name, 0])) as Record<typeof figures[number], number> }
    const orders = ordersOfShop(state)
    // The first four counts follow the order list, two of them on top of a fixed past: four
    // finished guest orders make 1844. The remaining figures are fixed.
    return {
      ...desk,
      no_pay_num: countOf(orders, 1), no_use_num: countOf(orders, 2), finish_num: 1840 + countOf(orders, 3), invalid_num: 26 + countOf(orders, 4),
      today_num: 38, today_income: '2186.40', yesterday_num: 52, yesterday_income: '3027.80', total_num: 1888, total_income: '96420.50', today_refund: 1, total_refund: 19,
    }
  },
  getOt_incomingChannels: () => ({ type: 1, url: '' }),
  getOt_getQrcodes: () => ({ ali_auth_code: codePicture('https://alipay.example/auth/1'), wechat_auth_code: codePicture('https://wechat.example/auth/1') }),
  postOt_Verify: ({ state, text }) => {
    const order = shopOrders(state).find(({ codes }) => codes.some(({ verify_url }) => verify_url === text('verify_url')))
    // Stops only codes known to belong to another shop. A code found in no order goes on to
    // `redeemVoucher`.
    if (order && shopOf(order) !== ownShop.id) throw refuse('不是本店的券码')
    redeemVoucher(state, text('verify_url'))
    return reply('核销成功')
  },

  getOt_AdminAmount: ({ state }) => {
    const { amount, withdrawn } = takings(state)
    const [wait_commission, settlement_amount] = openedShop(state) ? ['0.00', '0.00'] : ['486.20', '96420.50']
    return { amount: amount.toFixed(2), wait_commission, settlement_amount, withdraw_amount: withdrawn.toFixed(2) }
  },
  // Two of these rules are also kept in code, the 0.6% in `feeOf` and the minimum of 1 yuan in
  // `withdraw`, so change text and code together.
  getOt_AdminWithdrawSet: () => ({ valve: 1, withdraw_type: 3, detail: '<p>1. 手续费为提现金额的 0.6%。</p><p>2. 工作日 17:00 前申请，当日审核，次日到账。</p><p>3. 单笔提现不低于 1 元。</p>' }),
  getOt_AdminSettlementDetail: () => ({ card_number: '6217001234567890126', bank_name: '方建国', bank_fulcrum: '中国建设银行', bank_branch: '杭州滨江支行' }),
  // Uses the same function as the withdrawal itself, so the fee shown beforehand is the fee
  // charged.
  getOt_AdminPoundage: ({ number }) => ({ poundage: feeOf(number('withdraw_amount')).toFixed(2) }),
  postOt_AdminApplyWithdraw: withdraw,
  getOt_AdminBalanceLog: ({ state, page }) => ({ list: page(takings(state).changes) }),
  getOt_AdminWithdrawLog: ({ state, page }) => ({ list: page(takings(state).withdrawals) }),
  postOt_offlineList: ({ state, page }) => ({ list: page(openedShop(state) ? [] : codePayments) }),

  postOt_AdminRate: ({ state, number }) => {
    const rate = number('rate')
    // Both 0 and 100 are accepted; NaN fails the comparison and is refused.
    if (!(rate >= 0 && rate <= 100)) throw refuse('请输入 0-100 之间的数值')
    const application: RateApplication = { rate, status: 0, created_at: timeText() }
    rates(state).lists.unshift(application)
    // The application is already in the log and is updated there. The rate in force stays as it
    // was until this agrees.
    soon(state, 20, (agreed) => {
      Object.assign(application, agreed ? { status: 1 } : { status: 2, refuse_reason: '低于本行业最低比例' })
      if (agreed) rates(state).rate = rate
    })
    return reply('申请成功')
  },
  getOt_AdminRateLogs: ({ state, page }) => ({ lists: page(rates(state).lists) }),
  postOt_editDeviceNo: ({ text }) => {
    if (!/^\w{6,20}$/.test(text('voice_device_no'))) throw refuse('设备号不存在')
    return reply('绑定成功')
  },

  // An empty filter lets everything pass. Both sides are compared as text because request values
  // arrive that way, while orders may hold numbers.
  getOt_tdVerifyList: ({ state, text, page }) => ({
    list: page(ordersOfShop(state).filter(order => ['order_type', 'order_status'].every(name => !text(name) || text(name) === String(order[name as 'order_type'])))),
  }),
  getOt_tdVerifyListDetail: findOrder,
  getOt_tdSettleList: ({ state, page }) => ({ list: page(settled(state)) }),
})

/**
 * `authorised` holds the time of the authorisation, and its being set is what counts as
 * authorised. A row with nothing paid also gets an original price of 0.
 */
const douyin = slice('douyin', (): { authorised?: string, orders: DouyinOrder[] } => ({
  orders: [['双人片儿川套餐', 'verify', 39.9, 4], ['50 元代金券', 'verify_cancel', 42, 26], ['招牌大馄饨两份', 'refund_success', 0, 50]].map(([title, step, pay_amount, hoursAgo], at) => ({
    title: String(title), step: step as DouyinOrder['step'], order_id: `1088002003${at}`, certificate_id: `7366${at}2081`, original_amount: Number(pay_amount) ? 58 : 0, pay_amount: Number(pay_amount), vreify_at: timeText(Number(hoursAgo)),
  })),
}))

const store = { poi_name: `${ownShop.merchant_name}(江南大道店)`, poi_id: '6601136930455291912' }

/** The shop on Douyin. Its coupons have ten digits or more, each can be used once. */
export const douyinShop = userHandlers({
  getTt_authInfo: ({ state }) => ({ info: douyin(state).authorised ? { ...store, created_at: String(douyin(state).authorised) } : none, solution: { 1: '到店团购', 2: '外卖配送' } }),
  postTt_getAuthLink: (call) => {
    const { state } = call
    // Counts as authorised a moment after the link is handed out, whatever the outcome passed to
    // the callback.
    soon(state, 3, () => douyin(state).authorised = timeText())
    return { link: webPage(call, 'https://life.douyin.example/auth?shop=1&state=8f2c41') }
  },
  getTt_getPoi: () => store,
  postTt_getVerify: ({ state, text }) => {
    // A typed code goes before a scanned address. Everything but digits is dropped, so spaces in a
    // code don't matter.
    const code = (text('dy_code') || text('dy_url')).replace(/\D/g, '')
    const { orders } = douyin(state)
    if (code.length < 10) throw refuse('券码不存在')
    if (orders.some(({ certificate_id }) => certificate_id === code)) throw refuse('券码已使用')
    // Storing the code as `certificate_id` is what makes a second attempt fail the check above.
    orders.unshift({ title: '双人片儿川套餐', step: 'verify', order_id: `1088${Date.now()}`, certificate_id: code, original_amount: 58, pay_amount: 39.9, vreify_at: timeText() })
    return reply('核销成功')
  },
  postTt_getQr: () => bare({ code: 200, msg: '', data: null, url: `https://v.coupon.example/${Date.now()}` }),
  postTt_douyinOrder: ({ state, page }) => ({ list: page(douyin(state).orders) }),
})

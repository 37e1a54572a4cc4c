/*
 * Serves the agent's balance logs, recommended merchants and envelope uses from generated figures,
 * and opens a mall of agent goods as soon as the module loads. Merchants and envelope uses are
 * built once at load, while balance movements are generated anew for each request. The balance and
 * merchant totals are added up from the same rows that the lists page through, so the two agree.
 * The envelope's 20, 11 and 9 are written by hand and have to match the rows of `uses`.
 */
import dayjs from 'dayjs'
import type { CloudEnvelopeUse } from '@/common/endpoints/cityAgent'
import { seller } from '../mallOrders'
import { openMall } from '../malls'
import { cents, sum } from '../numbers'
import { userHandlers } from '../operator'
import '../schemePictures'
import { shops } from '../shops'
import { timeText } from '../wallet'

openMall({
  order_type: 1,
  goods_type: 17,
  seller: seller(40, '代理专区', 'office-building'),
  goods: [
    { id: 6821, title: '代理礼包 茶具四件套 + 龙井', picture: 'teapot', price: 298, linePrice: 468, sales: 214, more: { peilu_daili_point: 300, daili_point: 300 } },
    { id: 6822, title: '代理礼包 智能手表 运动版', picture: 'watch', price: 498, linePrice: 698, sales: 168, more: { peilu_daili_point: 500, daili_point: 500 } },
    { id: 6823, title: '抽纸 24 包整箱 代理价', picture: 'roll-of-paper', price: 35.9, linePrice: 59.9, sales: 3106 },
  ],
})

/** By the `type` that they are asked for with: what adds to a balance, and what takes from it. */
const stories: Record<number, [kinds: Record<string, string>, remarks: string[]] | undefined> = {
  2: [{ 1: '购买礼包', 2: '平台购物', 3: '消耗' }, ['购买代理礼包', '商城购物', '兑换消费积分']],
  3: [{ 1: '购买礼包', 2: '推荐奖励', 3: '加速扣减' }, ['购买代理礼包', '推荐好友购买礼包', '加速补贴扣减']],
  6: [{ 1: '购买礼包', 2: '区域购物', 3: '每日释放' }, ['购买代理礼包', '滨江区用户购物', '代理积分释放']],
  7: [{ 1: '购物', 2: '释放获得', 3: '消耗' }, ['商城购物', '代理积分释放', '购物抵扣']],
}

/**
 * Builds the oldest row first, because each after_balance carries on from the one before, then
 * reverses. So rows[0] is the newest and holds the current balance.
 */
function movements(type: number) {
  const [, remarks] = stories[type] ?? [{}, []]
  let after_balance = 0
  return Array.from({ length: 26 }, (_, at) => {
    // Every fifth row is a deduction and the others alternate by index between kinds 1 and 2. For
    // type 2, index 3 is kind 2 and adds 18 + 3 * 2 = 24.
    const kind = at % 5 === 4 ? 3 : at % 2 + 1
    const balance = kind === 3 ? -20 : 18 + at % 7 * type
    after_balance += balance
    return { kind, remark: remarks[kind - 1], created_at: timeText((26 - at) * 31), balance, after_balance }
  }).reverse()
}

/**
 * Indexes 0 to 4 get the types 2, 1, 1, 3 and 4; types 3 and 4 are exactly the 'mall' merchants.
 * Each balance is a tenth of its rangli sum.
 */
const merchants = shops.map(({ logo, merchant_name, mobile, consumption }, at) => {
  const today_rangli = cents(consumption * (at % 4))
  const month_rangli = cents(consumption * 21)
  const total_rangli = cents(consumption * 160)
  return {
    type: at % 5 === 3 ? 3 : at % 5 === 4 ? 4 : at % 3 === 0 ? 2 : 1,
    logo: at === 2 ? '' : logo, merchant_name, mobile: mobile.replaceAll('-', ''), merchant_type: at % 5 > 2 ? 'mall' : 'local', created_at: dayjs().subtract(at * 9 + 3, 'day').unix(),
    today_rangli, month_rangli, total_rangli, today_balance: cents(today_rangli / 10), month_balance: cents(month_rangli / 10), total_balance: cents(total_rangli / 10),
  }
})
const isDirect = ({ type }: { type: number }) => type % 2 === 1

/**
 * Newest first. Each row takes 1 except index 4, an adjustment that takes nothing, so rows 4 and 5
 * both show 13. Eleven uses in all bring 20 down to the 9 of the first row.
 */
const uses = Array.from({ length: 12 }, (_, at): CloudEnvelopeUse => {
  const plhb_money = at === 4 ? '' : 1
  return {
    order_no: at === 4 ? '' : `O2026${7001 - at}`, order_type_name: at === 4 ? '系统调整' : at % 2 ? '到店付款' : '本地团购', pay_price: at === 4 ? '' : (39.9 + at).toFixed(2), plhb_money,
    real_price: at === 4 ? '' : (38.9 + at).toFixed(2), balance: 9 + at - (at > 4 ? 1 : 0), remark: at === 4 ? '活动延期' : '下单抵扣', created_at: timeText(at * 60 + 8),
  }
})

export const cityAgent = userHandlers({
  getSanPl_balanceDetail: ({ number, text, page }) => {
    const rows = movements(number('type'))
    // Deductions count as 0 here, so the gap to the newest balance is what was taken: five rows of
    // -20 give a reduce_balance of 100.
    const gained = sum(rows.map(({ balance }) => Math.max(0, balance)))
    return {
      now_balance: rows[0].after_balance, total_balance: gained, reduce_balance: gained - rows[0].after_balance, op_types: stories[number('type')]?.[0],
      lists: page(rows.filter(({ kind }) => !text('op_type') || kind === number('op_type'))),
    }
  },
  getSanPl_getMerchantsTotal: () => ({
    month_balance: cents(sum(merchants.map(({ month_balance }) => month_balance))), total_balance: cents(sum(merchants.map(({ total_balance }) => total_balance))),
    total_recommend_num: merchants.filter(isDirect).length, total_second_num: merchants.filter(merchant => !isDirect(merchant)).length, total_rangli: cents(sum(merchants.map(({ total_rangli }) => total_rangli))),
  }),
  getSanPl_getMerchants: ({ number, page }) => ({ lists: page(merchants.filter(({ type }) => type === number('type'))) }),
  getSanPl_getUserHb: ({ state }) => state.switches.registered ? null : { id: 1, spid: shops[0].id, avatar: shops[0].logo, merchant_name: shops[0].merchant_name, created_at: timeText(900), add_hb: 20, sub_hb: 11, balance: 9 },
  getSanPl_getUserHbLogs: ({ page }) => ({ lists: page(uses) }),
})

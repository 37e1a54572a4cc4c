/*
 * Lists the orders, draws and team rewards of the group mall. The log of draws puts the user's own
 * orders before invented earlier ones, and one filter on the result of the draw covers both.
 */
import type { DrawEntry } from '@/common/endpoints/groupZone'
import { drawType } from '../groupMall'
import { mallOrders } from '../mallOrders'
import { pastOf } from '../newAccounts'
import { userHandlers } from '../operator'
import { book } from '../orderBook'
import { people } from '../people'
import { timeText } from '../wallet'

/** Draws of earlier weeks. */
const past: DrawEntry[] = Array.from({ length: 13 }, (_, at) => ({
  id: 113 - at, activity_id: 300 - at, end_time: timeText(at * 150 + 40).slice(0, 10), activity_name: ['周末出行团', '光影记忆团', '山野骑行团', '好物尝鲜团'][at % 4], check_award: at % 5 === 2 ? 1 : 2,
}))

export const groupMall = userHandlers({
  getSanGro_activityShopOrderList: call => ({ list: book.list(call, drawType) }),
  getSanGro_activityShopOrderLog: ({ state, text, page }) => {
    const own = mallOrders(state).filter(({ activity_name, order_status }) => activity_name && ![1, 6].includes(Number(order_status)))
    // The defaults stand before the order so that its own fields win, and end_time after it so
    // that the day of payment wins.
    const entries = own.map((order): DrawEntry => ({ activity_id: 301, activity_name: '', ...order, end_time: String(order.pay_time).slice(0, 10) }))
    return { list: page([...entries, ...pastOf(state, past)].filter(({ check_award }) => !text('check_award') || String(check_award) === text('check_award'))) }
  },
  // Two of three rows are paid in credit3 with a rising amount, 0.90 for the second; the others
  // get 12 in credit1.
  getSanGro_activityTeamOrderList: ({ page }) => page(people.slice(0, 6).map(({ nickname }, at) => ({
    nickname, trade_id: `T202608${10 + at}0031`, pay_price: (19.9 + at * 10).toFixed(2), credittype: at % 3 ? 'credit3' : 'credit1', settlement_price: at % 3 ? (0.6 + at * 0.3).toFixed(2) : 12, second_types: at % 2 ? '间推奖励' : '直推奖励', settlement_time: timeText(at * 20 + 3),
  }))),
})

/*
 * Answers the requests about a shareholder's dividends and about income earned per platform. The
 * monthly dividends are worked out once, when the module loads, and feed both the total on the
 * shareholder's card and the pageable record. The income report takes its overall balances from
 * the wallet, but its figures per platform and period are multiplied up from fixed order counts,
 * so the two need not add up.
 */
import dayjs from 'dayjs'
import type { EarningPlatform, IncomeFigures } from '@/common/endpoints/partner'
import { pastOf } from '../newAccounts'
import { cents, sum } from '../numbers'
import { userHandlers } from '../operator'
import { icon } from '../pictures'
import { credits, total } from '../wallet'

/** What each month brought all shareholders, the newest first. */
const dividends = Array.from({ length: 14 }, (_, at) => {
  // Begins with last month, as the current one isn't over.
  const month = dayjs().subtract(at + 1, 'month')
  // Falls by 2300 for each month back, from 86000 to 56100 in the oldest.
  const money = 86_000 - at * 2300
  // The dividend is half a percent of the month's money: 430.00 for 86000, 418.50 for 83700. The
  // dates are kept as text, which the record's filter relies on.
  return { id: 140 - at, money, people_num: 43, ratio: 0.5, dividend: cents(money * 0.005).toFixed(2), start_time: month.format('YYYY-MM-01'), end_time: month.endOf('month').format('YYYY-MM-DD') }
})

export const shareholders = userHandlers({
  // `hasPermission` is 1 when access is denied and 0 when it is granted. The dividends are text,
  // so they are turned back into numbers before adding; the 14 months come to 4973.50.
  getHe_info: ({ state, user: { avatar, nickname, mobile } }) => state.switches.noShares
    ? { hasPermission: 1, forbidden: { image: icon('locked'), text: '您还不是股东，暂时不能查看补贴' } }
    : {
      hasPermission: 0,
      stockholderInfo: { avatar, nickname, mobile, level_icon: icon('gem-stone'), level_name: '创始股东', dividend: cents(sum(dividends.map(({ dividend }) => Number(dividend)))).toFixed(2) },
    },
  getHe_dividendRecord: ({ text, page }) => {
    const date = text('date')
    // Year-first dates compare correctly as text. Both ends of the month count, and without a date
    // all months are listed.
    return { list: page(dividends.filter(({ start_time, end_time }) => !date || (start_time <= date && date <= end_time))) }
  },
})

/**
 * `orders` is the count for today that the report multiplies; the list of platforms sent out
 * leaves it off.
 */
const platforms: (EarningPlatform & { orders: number })[] = [
  { addon: 'mall', title: '商城', logo: icon('shopping-bags'), orders: 6 },
  { addon: 'o2o', title: '本地生活', logo: icon('convenience-store'), orders: 4 },
  { addon: 'taoke', title: '领券返利', logo: icon('ticket'), orders: 9 },
  { addon: 'takeaway', title: '外卖', logo: icon('steaming-bowl'), orders: 7 },
  { addon: 'movie', title: '电影票', logo: icon('clapper-board'), orders: 1 },
  { addon: 'express', title: '寄快递', logo: icon('delivery-truck'), orders: 2 },
  { addon: 'recharge', title: '充值缴费', logo: icon('mobile-phone'), orders: 3 },
  { addon: 'card', title: '号卡', logo: icon('antenna-bars'), orders: 1 },
  { addon: 'travel', title: '旅游', logo: icon('beach-with-umbrella'), orders: 1 },
]

/** How much busier a period is than today: today, yesterday, this month, last month. */
const busy = [0, 1, 2, 14, 26]

export const incomeReport = userHandlers({
  postHe_financialIndex: ({ state }) => ({
    withdrawable_commission: credits(state).credit3, total_commission: total(state, 'credit3', 'reward'), withdrawn_commission: total(state, 'credit3', 'withdrawal'), unsettled_commission: pastOf(state, '36.40'),
  }),
  postHe_addonsList: () => ({ list: platforms.map(({ addon, title, logo }) => ({ addon, title, logo })) }),
  postHe_financialCredit: ({ text, number }): IncomeFigures => {
    // Without an addon all platforms count, 34 orders in all. The mall this month (type 3) has 6 *
    // 14 = 84 orders and so settles 159.60. A type beyond the list falls back to today's factor,
    // while type 0 gives 0.
    const orders = sum(platforms.filter(({ addon }) => !text('addon') || addon === text('addon')).map(one => one.orders)) * (busy[number('type')] ?? 1)
    return {
      settlement_amount: cents(orders * 1.9).toFixed(2), order_count: orders, estimated_amount: cents(orders * 1.36).toFixed(2),
      order_count_team: orders * 5, estimated_amount_team: cents(orders * 1.12).toFixed(2),
    }
  },
})

/*
 * Answers calls about two accounts, `gold` and `shares`, and about people who bring in orders.
 * Selling moves shares out and pays `credit2` at the newest price, the same one the information
 * page shows. The recommended people, their orders and the provincial team are built once when the
 * module loads, so they are the same for every caller, while account entries are read through
 * `state`.
 */
import dayjs from 'dayjs'
import { changeTypes } from '@/sansan/increment/changeTypes'
import { cents, sum } from '../numbers'
import type { UserCall } from '../operator'
import { refuse, userHandlers } from '../operator'
import { me, people } from '../people'
import type { SchemeEntry } from '../schemeAccounts'
import { schemeAccount } from '../schemeAccounts'
import { shops } from '../shops'
import { earn, timeText } from '../wallet'

/** The share's price of the last days, the newest first. */
const prices = [12.86, 12.52, 12.16, 12.24, 11.98, 11.82, 11.9, 11.64, 11.5, 11.56, 11.32, 11.2]

/** By the types that the records can be narrowed to. */
const gold = schemeAccount('incrementGold', Array.from({ length: 26 }, (_, at) => [['1', '3', '2', '4', '1', '15'][at % 6], 96.5 + at % 4 * 18] as const))
const shares = schemeAccount('shares', [['增值金转入', 120], ['增值金转入', 180], ['卖出', -30], ['增值金转入', 160], ['卖出', -50], ['增值金转入', 40]])

/**
 * Either bound may be empty and then doesn't narrow. Bounds are compared as text, the end one only
 * against the first ten characters, so entries from any hour of the last day stay in.
 */
const between = (rows: SchemeEntry[], { text }: UserCall) => rows.filter(({ created_at }) =>
  (!text('start_time') || created_at >= text('start_time')) && (!text('end_time') || created_at.slice(0, 10) <= text('end_time')))

const recommended = people.slice(0, 8).map(({ avatar, nickname, mobile }, at) => ({ avatar, nickname, mobile, created_at: timeText(at * 90 + 30), order_num: 0, gold: 0 }))
/**
 * Building an order also adds it to its member's `order_num` and `gold`, so `recommended` is
 * complete only after this has run. The orders go round the people in turn: with eight of them the
 * first gets orders 0 and 8, which is 3.6 + 10 = 13.6 in `gold`.
 */
const orders = Array.from({ length: 16 }, (_, at) => {
  const shop = shops[at * 3 % shops.length]
  const member = recommended[at % recommended.length]
  const earned = cents(3.6 + at * 0.8)
  member.order_num += 1
  member.gold = cents(member.gold + earned)
  return {
    kind: at % 3 ? 1 : 2, shop_logo: shop.logo, shop_name: shop.merchant_name, agency_name: at % 4 ? '' : '区代理', shop_label: at % 3 ? '本地商家' : '多商户商家',
    order_avatar: member.avatar, order_nickname: member.nickname, order_mobile: member.mobile, gold: earned, order_no: at === 5 ? '' : `Z2026${1200 + at}`, order_time: timeText(at * 12 + 2),
  }
})

export const increment = userHandlers({
  postSanIn_incrementInfo: ({ state }) => ({
    increment_name: '增值金', gu_name: '股券', credit6: gold.held(state).toFixed(2), credit7: shares.held(state), shares_price: prices[0].toFixed(2),
    statistics: prices.map((price, at) => ({ date: dayjs().subtract(at, 'day').format('YYYY-MM-DD'), shares_price: price.toFixed(2) })),
  }),
  postSanIn_sellIncrementGold: ({ state, number }) => {
    const count = number('count')
    // Put this way round, the test also turns away NaN, for which `count <= 0` would be false.
    // Both refusals come before anything moves.
    if (!(count > 0)) throw refuse('转出数量不正确')
    if (count > shares.held(state)) throw refuse('持有数量不足')
    shares.move(state, '卖出', -count)
    // Rounded down to whole cents: 0.33 shares at 12.86 are worth 4.2438 and bring 4.24.
    earn(state, 'credit2', cents(Math.floor(count * prices[0] * 100) / 100), '股券转出')
    return null
  },
  getSanIn_incrementGoldList: (call) => {
    const { state, text, number, page } = call
    if (number('show_type') === 2) {
      // `select_type` 1 keeps what came in, another value what went out, and an empty one both.
      const rows = between(shares.entries(state), call).filter(({ amount }) => !text('select_type') || (number('select_type') === 1) === (amount > 0))
      return { list: page(rows.map(({ type, amount, after, created_at }) => ({ change_type_name: type, remarks: '', created_at, shares_num: amount, after_shares_num: after }))) }
    }
    const rows = between(gold.entries(state), call).filter(({ type }) => !text('change_type') || type === text('change_type'))
    const nameOf = (type: string) => changeTypes.find(({ value }) => value === type)?.name ?? ''
    return { list: page(rows.map(({ type, amount, after, created_at }) => ({ change_type_name: nameOf(type), remarks: '', created_at, gold: amount, after_gold: after }))) }
  },
  // The total covers all the orders, whichever `type` the list is narrowed to.
  getSanIn_incrementRecommendGoldList: ({ state, page, number }) => ({
    userInfo: { avatar: me(state).avatar, nickname: me(state).nickname, user_roles: [2, 4] },
    recommend_total: cents(sum(orders.map(({ gold }) => gold))),
    list: page(orders.filter(({ kind }) => !number('type') || kind === number('type'))),
  }),
  getSanIn_incrementRecommendList: ({ page }) => ({ list: page(recommended) }),
})

/** Promoters, then merchants; of each the directly invited first. */
const province = people.map(({ avatar, nickname, mobile }, at) => ({
  isMerchant: at % 2 === 1, isDirect: at < 6,
  avatar: at === 4 ? '' : avatar, nickname, mobile, level_name: at % 2 ? '认证商家' : '省级推手', created_at: dayjs().subtract(at * 20 + 9, 'day').unix(),
  total_merchant: 18 - at, total_earnings: cents(at % 2 ? 86_000 - at * 5200 : 1860 - at * 120), today_earnings: cents(26.5 - at * 2), today_invite: at % 3, total_invite: 40 - at * 3,
}))

export const provincialTeam = userHandlers({
  getSanIn_proStatistics: () => ({
    push_hand_count: province.filter(({ isMerchant }) => !isMerchant).length, merchant_count: province.filter(({ isMerchant }) => isMerchant).length,
    earnings: cents(sum(province.map(({ isMerchant, total_earnings }) => isMerchant ? 0 : total_earnings))),
  }),
  // The comparison with 2 binds first, so 1 and 2 ask for promoters, 3 and 4 for merchants. Odd
  // types keep only the directly invited, even ones everybody of that kind.
  getSanIn_proRecommendList: ({ page, number }) => ({
    list: page(province.filter(({ isMerchant, isDirect }) => isMerchant === number('type') > 2 && (isDirect || number('type') % 2 === 0))),
  }),
})

/*
 * Keeps each user's contribution entries and answers for their totals, daily subsidies, orders and
 * the conversion of points. The entries live in one state slice, newest first; the lists and
 * totals read it, and a conversion puts a new entry in front. Subsidies and orders aren't stored
 * but worked out from an entry when asked for. The shop's points at the end are a separate
 * account.
 */
import type { ContributionConfig, ContributionEntry } from '@/common/endpoints/memberScheme'
import { catalogue } from '../catalogue'
import { cents, sum } from '../numbers'
import { refuse, reply, slice, userHandlers } from '../operator'
import { schemeAccount } from '../schemeAccounts'
import type { State } from '../state'
import { spend, timeText } from '../wallet'

const config: ContributionConfig = { convert_min_point: 100, convert_point_proportion: 2, convert_contribution_proportion: 1 }
/**
 * Points for one contribution, here 2 / 1 = 2, so 400 points make 200.
 */
const ratio = Number(config.convert_point_proportion) / Number(config.convert_contribution_proportion)

/** A subsidy a day for a hundredth of the entry. */
const subsidy = ({ contribution }: ContributionEntry) => cents(Number(contribution) / 100)
/**
 * An entry begins three hours before its first full day of subsidies, and `rest` comes last so
 * that it can replace the defaults, such as status 1.
 */
const make = (id: number, change_type: number, contribution: number, bonus_num: number, rest: Partial<ContributionEntry> = {}): ContributionEntry => ({
  id, change_type, contribution, status: 1, bonus_num, created_at: timeText(bonus_num * 24 + 3), ...rest,
})

/**
 * The newest has to stay first with the highest id: a conversion numbers its entry from the first
 * one.
 */
const entries = slice('contributions', () => [
  make(6, 2, 200, 4, { point: 400 }),
  make(5, 3, 86.5, 9, { module: 'o2o', order_num: 3 }),
  make(4, 1, 100, 15, { remark: '春季活动奖励' }),
  make(3, 3, 142, 24, { module: 'mall', order_num: 4 }),
  make(2, 4, 50, 40, { point: 100, status: 2 }),
  make(1, 2, 60, 52, { point: 120, status: 2 }),
])

/**
 * Status 0 stands for all. The initial entries give 638.5 altogether, 110 with status 2 and 528.5
 * with status 1.
 */
const total = (state: State, status = 0) => cents(sum(entries(state).filter(entry => !status || entry.status === status).map(({ contribution }) => Number(contribution))))

function find(state: State, id: number) {
  const entry = entries(state).find(entry => entry.id === id)
  if (!entry) throw refuse('记录不存在')
  return entry
}

export const contributions = userHandlers({
  getSanCo_coList: ({ state, text, page }) => ({
    contribution_total: total(state), contribution_over: total(state, 2), contribution_wait: total(state, 1),
    list: page(entries(state).filter(({ status }) => !text('status') || String(status) === text('status')).map(entry => ({ ...entry, bonus_total: entry.bonus_num ? cents(subsidy(entry) * Number(entry.bonus_num)) : null }))),
  }),
  getSanCo_coListIcome: ({ state, page }) => ({
    total_contribution: total(state), lists: page(entries(state).map(({ created_at, contribution }) => ({ created_at, contribution }))),
  }),
  getSanCo_coBonusList: ({ state, number, page }) => {
    const entry = find(state, number('id'))
    // One row a day, the latest two hours ago. Entry 6 has four of 2 each, the oldest 74 hours
    // back and still after the entry's own 99.
    return { list: page(Array.from({ length: Number(entry.bonus_num) }, (_, at) => ({ price: subsidy(entry), created_at: timeText(at * 24 + 2) }))) }
  },
  getSanCo_coOrderList: ({ state, number, page }) => {
    const { id, order_num, contribution, created_at } = find(state, number('id'))
    // Without order_num the count is 0 and the slice is empty, so the divisions by count never
    // run. Entry 5 spreads 86.5 over three orders, about 28.83 each.
    const count = Number(order_num ?? 0)
    return {
      list: page(catalogue.slice(id * 3, id * 3 + count).map(({ main_img, title }, at) => ({
        main_img, title, order_no: `D2026${id}0${at}`, pay_price: cents(Number(contribution) * 10 / count).toFixed(2), contribution: cents(Number(contribution) / count), created_at,
      }))),
    }
  },
  getSanCo_coGetConfig: () => config,
  postSanCo_coConvertPoint: ({ state, number }) => {
    const point = number('point')
    // Negated rather than written as `<`, so that NaN is refused as well.
    if (!(point >= Number(config.convert_min_point))) throw refuse('不得小于最低转入数量')
    const [latest] = entries(state)
    spend(state, 'credit1', point, '转入贡献值')
    // Added after spend, so nothing is entered if that throws. With a bonus_num of 0 there is no
    // subsidy yet, and created_at replaces the three hours ago that make would set.
    entries(state).unshift({ ...make(latest.id + 1, 2, cents(point / ratio), 0, { point }), created_at: timeText() })
    return reply('转入成功')
  },
})

const shopPoints = schemeAccount('shopPoints', [
  ['店铺订单贡献', 68], ['推荐新店入驻', 200], ['店铺订单贡献', 42.5], ['兑换推广位', -120], ['店铺订单贡献', 56], ['平台调整', 0], ['店铺订单贡献', 38.5],
])

export const shopContribution = userHandlers({
  getSanSc_pointLog: ({ state, page }) => ({
    user_point: shopPoints.held(state),
    lists: page(shopPoints.entries(state).map(({ type, amount, after, created_at }) => ({ remark: type, balance: amount, after_balance: after, created_at }))),
  }),
})

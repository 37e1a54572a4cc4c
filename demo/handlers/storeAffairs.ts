/*
 * Answers for points, vouchers and staff work. Points are computed afresh on each call from their
 * type and position, so a detail can find a record that the list has shown without anything being
 * stored. Three slices hold what a user changes: voucher conversions, applications and shop
 * visits. The voucher balance is derived from the conversions, and visits can be added once a
 * business application has been agreed to. The team and the related shops are worked out at load
 * and are the same for all users.
 */
import dayjs from 'dayjs'
import type { StaffApplication, StorePointRecord, VisitRecord, VoucherDay } from '@/common/endpoints/storeAffairs'
import { pointKinds } from '@/sansan/dianMine/pointKinds'
import { soon } from '../later'
import { pastOf } from '../newAccounts'
import { cents, sum } from '../numbers'
import type { UserCall } from '../operator'
import { nothing, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { distanceText, distanceTo, shops } from '../shops'
import type { State } from '../state'
import { earn, timeText } from '../wallet'

const yuan = (amount: number) => cents(amount).toFixed(2)
/**
 * Either bound may be empty. The end is compared with the date part alone, so records from any
 * hour of the last day stay in.
 */
const between = (rows: StorePointRecord[], { text }: UserCall) => rows.filter(({ created_at = '' }) =>
  (!text('start_time') || created_at >= text('start_time')) && (!text('end_time') || created_at.slice(0, 10) <= text('end_time')))

/** What earned points of a kind; the ids tell the kind. */
const pointRecords = (type: number) => Array.from({ length: type === 3 ? 8 : 14 }, (_, at): StorePointRecord => {
  const id = (type + 1) * 1000 + at
  const pay_price = yuan(28.8 + at * 13.5)
  // Type 3 goes by month: the row created on the first of this month is about the month before,
  // hence at + 1 in one place and at in the other.
  return type === 3
    ? { id, month: dayjs().subtract(at + 1, 'month').format('YYYY-MM'), cur_month_yj: yuan(52_000 - at * 3100), created_at: dayjs().subtract(at, 'month').format('YYYY-MM-01 02:00:00'), amount: 520 - at * 31 }
    : { id, merchant_name: shops[(at * 3 + type) % shops.length].merchant_name, order_no: `S${20260000 + id}`, pay_price, pay_time: timeText(at * 40 + 3), created_at: timeText(at * 40 + 3), amount: yuan(Number(pay_price) / 10) }
})

export const storePoints = userHandlers({
  getSanTf_statistics: () => ({ user_point: '1286.50', merchant_point: '842.00', shop_point: '326.80', business_point: 3292, fashionista_point: '168.40' }),
  ...Object.fromEntries(pointKinds.map(({ endpoint }, type) => [endpoint, (call: UserCall) => ({ list: call.page(between(pointRecords(type), call)) })])),
  getSanTf_pointDetail: ({ number }) => {
    // The type must be the one whose list gave the id, since only that type's records are rebuilt
    // and searched.
    const record = pointRecords(number('type')).find(({ id }) => id === number('point_id'))
    if (!record) throw refuse('记录不存在')
    // 1001 % 3 is 2, so that record is over; 1002 % 3 is 0, so that one isn't.
    const isOver = Number(record.id) % 3 === 2
    return number('type') === 4
      ? { ...record, fashionista_status: isOver ? 2 : 1, convert_voucher: isOver ? record.amount : '0.00' }
      : { ...record, status: isOver ? 2 : 1, bonus_total: '1.20', advance_total: '0.30' }
  },
  getSanTf_pointBonusLog: ({ page }) => ({ list: page(Array.from({ length: 15 }, (_, at) => ({ created_at: timeText(at * 24 + 5), amount: '0.10' }))) }),
})

/** Every second day up to today. */
const days = (count: number, orders: number) => Array.from({ length: count }, (_, at): VoucherDay => ({
  date: dayjs().subtract(at * 2, 'day').format('YYYY-MM-DD'),
  total_num: 1 + at % orders,
  total_amount: (2.5 + at % 7 * 1.4).toFixed(2),
}))
/**
 * A prefix test, so it fits both plain dates and the dates with a time that a conversion stores;
 * an empty month keeps all rows.
 */
const inMonth = (rows: VoucherDay[], month: string) => rows.filter(({ date }) => date.startsWith(month))

/** What was turned into balance, the newest first. */
const conversions = slice('voucherConversions', () => days(3, 1))
const converted = (state: State) => sum(conversions(state).map(({ total_amount }) => Number(total_amount)))
/**
 * Nothing stores the balance: a new conversion row lowers it by itself. Out of 340.20, the three
 * sample rows of 2.50, 3.90 and 5.30 leave 328.50.
 */
const vouchersLeft = (state: State) => pastOf(state, 340.2) - converted(state)

export const vouchers = userHandlers({
  getSanTf_voucherStatistics: ({ state }) => ({ voucher: yuan(vouchersLeft(state)), ...pastOf(state, { total_voucher: '560.00', fashionista_voucher: '80.00' }), convert_voucher: yuan(converted(state)) }),
  getSanTf_voucherBonusList: ({ page, text }) => ({ list: page(inMonth(days(60, 6), text('month'))) }),
  getSanTf_voucherFashionistaList: ({ page, text }) => ({ list: page(inMonth(days(9, 2), text('month'))) }),
  getSanTf_voucherConvertList: ({ state, page, text }) => ({ list: page(inMonth(conversions(state), text('month'))) }),
  getSanTf_voucherConvertLogList: ({ page, text, number }) => ({
    list: page(people.slice(0, 5).map(({ nickname }, at) => ({
      bonus_type: at === 1 ? 1 : 0, amount: yuan(0.5 + at * 0.4), point_type: number('type') ? 4 : [1, 2, 3, 5, 1][at], merchant_name: shops[at].merchant_name,
      order_no: `S2026${text('date').replace(/\D/g, '').slice(4)}${at}`, nickname, pay_price: yuan(38 + at * 12), get_point: 4 + at,
    })).filter(({ order_no }) => order_no.includes(text('order_no')))),
  }),
  postSanTf_voucherConvert: ({ state, number }) => {
    const amount = number('num')
    // Written this way round, the test also refuses NaN, which amount <= 0 would let through.
    if (!(amount > 0)) throw refuse('兑换数量不正确')
    // The subtraction can leave a tiny float remainder, so the balance is rounded before the
    // comparison; otherwise converting all of it could be refused.
    if (amount > cents(vouchersLeft(state))) throw refuse('抵用券不足')
    conversions(state).unshift({ date: timeText(), total_num: 1, total_amount: yuan(amount) })
    earn(state, 'credit2', amount, '抵用券兑换')
    return null
  },
})

// Business staff and selection officers

const applications = slice('staffApplications', (): Partial<Record<'business' | 'selection', StaffApplication>> => ({}))

/**
 * Only a pending application blocks a new one. After a decision, another call replaces the record
 * and starts again at 0.
 */
function apply(state: State, kind: 'business' | 'selection') {
  if (applications(state)[kind]?.check_status === 0) throw refuse('申请审核中，请耐心等待')
  // The slice and the callback below hold the same object, so the decision shows up in the getters
  // without another write.
  const application: StaffApplication = applications(state)[kind] = { check_status: 0 }
  soon(state, 8, agreed => Object.assign(application, agreed ? { check_status: 1 } : { check_status: 2, refuse_reason: '资料不完整，请补充后重新提交' }))
  return reply('提交成功')
}

/** In ten thousands, month by month. */
const history = () => Array.from({ length: 6 }, (_, at) => ({ month: `${dayjs().subtract(6 - at, 'month').month() + 1}月`, per_yj: cents(2.25 + at * 0.6), team_yj: cents(25.65 + at * 0.6) }))
/**
 * Every fourth person, from the first on, is a manager with a team total; the others have 0.00.
 * The first five stand under the user, code 8K2P; the rest are spread over those five, so at 7 is
 * under the person at 2.
 */
const team = people.map(({ nickname, uid }, at) => ({
  name: nickname, u_code: `B${uid}`, level_name: at % 4 ? '商务专员' : '商务经理', cur_per_yj: yuan(52_000 - at * 3600), cur_team_yj: yuan(at % 4 ? 0 : 180_000 - at * 9000),
  p_name: at < 5 ? '林小满' : people[at % 5].nickname, p_code: at < 5 ? '8K2P' : `B${people[at % 5].uid}`, team_manager_name: '林小满', team_manager_code: '8K2P',
}))
const coached = team.filter(({ p_code }) => p_code === '8K2P')
const counts = { team_num: team.length, coach_num: coached.length }

/** The shops that the user's team looks after: who has brought each of them in, and when. */
const relatedShops = shops.map((shop, at) => {
  // Every third shop is the user's own. The dates go back by squares, so at 2 is 4 days ago and at
  // 5 is 25, which gives the time filters both near and farther dates.
  const isOwn = at % 3 === 0
  const { nickname, uid, mobile } = people[at % 11]
  return { shop, isOwn, since: dayjs().subtract(at * at, 'day'), staff: isOwn ? { name: '林小满', u_code: '8K2P', mobile: '13800000000' } : { name: nickname, u_code: `B${uid}`, mobile } }
})
type RelatedShop = typeof relatedShops[number]

/**
 * A type missing here gives undefined, which the list's ?? true turns into no filter; a false from
 * type 2 stays false and empties the list.
 */
const merchantTypes: Record<string, ((related: RelatedShop) => boolean) | undefined> = {
  // All of the demo's shops stand around the corner: none is sold online alone.
  2: () => false,
  3: ({ shop }) => shop.id % 4 > 0,
  4: ({ since }) => since.isSame(dayjs(), 'month'),
  5: ({ since }) => since.isBefore(dayjs().subtract(2, 'year')),
}

const activeShops = relatedShops.filter(related => merchantTypes[3]?.(related)).length

/**
 * Compares calendar units, not spans of hours: within('month', 1), asked in mid-March, matches the
 * whole of February. The current time is read when the returned function runs.
 */
const within = (unit: 'month' | 'week' | 'day', ago = 0) => (since: dayjs.Dayjs) => since.isSame(dayjs().subtract(ago, unit), unit)
const periods: Record<string, ((since: dayjs.Dayjs) => boolean) | undefined> = {
  1: within('month'), 2: within('week'), 3: within('day'), 4: within('month', 1), 5: within('week', 1), 6: within('day', 1),
}

const visits = slice('shopVisits', () => shops.slice(0, 4).map((shop, at): VisitRecord => ({
  merchant_name: shop.merchant_name, date: timeText(at * 60 + 4).slice(0, 10), visit_type: at ? '日常维护' : '首次拜访', visit_result: at % 2 ? '否' : '是',
  extend_business_name: people.slice(at, at + at % 3).map(({ nickname }) => nickname), visit_content: at % 2 ? '老板想再看看，下周带上活动方案再来' : '已谈妥，本周内提交进件资料',
})))

export const staff = userHandlers({
  getSanTf_applyBusiness: ({ state }) => applications(state).business ?? nothing,
  postSanTf_applyBusiness: ({ state }) => apply(state, 'business'),
  getSanTf_applyXuan: ({ state }) => applications(state).selection ?? nothing,
  postSanTf_applyXuan: ({ state }) => apply(state, 'selection'),
  // The percentages are written out, not computed: 52,000 of 80,000 is 65, 52,000 of 60,000 is
  // 86.7 and 286,000 of 400,000 is 71.5. Change them together with their amounts. Team totals are
  // turned into numbers before the filter, since the text '0.00' counts as true.
  getSanTf_businessYjdata: () => ({
    level_name: '商务专员', team_num: team.length, condition_str: '本月业绩达到以下金额可升级为商务经理', next_level_yj: 80_000, cur_month_yj: 52_000, per_percent: 65,
    target_yj: 60_000, target_team_yj: 400_000, target_per_percent: 86.7, target_team_percent: 71.5, cur_team_yj: 286_000,
    total_peryj: 22.5, total_teamyj: 162.9, history: history(),
    per_yj: team.slice(0, 6).map(({ name, cur_per_yj }) => ({ name, per_yj: cur_per_yj })),
    team_yj: team.filter(({ cur_team_yj }) => Number(cur_team_yj)).map(({ name, cur_team_yj }) => ({ name: `${name}团队`, team_yj: cur_team_yj })),
  }),
  getSanTf_businessTeam: () => ({ ...counts, target_team_yj: 400_000, cur_team_yj: 286_000, target_team_percent: 71.5 }),
  getSanTf_businessTeamDetail: ({ number, text, page }) => ({
    ...counts, list: page((number('type') === 2 ? team : coached).filter(({ name, u_code }) => (name + u_code).includes(text('keyword')))),
  }),
  getSanTf_merchantData: ({ state }) => ({
    ...pastOf(state, {
      total_merchant_num: relatedShops.length, live_merchant_num: activeShops, live_percent: Math.round(activeShops / relatedShops.length * 100),
      cur_month_merchant_num: relatedShops.filter(({ isOwn, since }) => isOwn && since.isSame(dayjs(), 'month')).length,
      total_merchant_yj: '286000.00', cur_merchant_yj: '52000.00', total_yj: 22.5, history: history(),
    }),
    total_visit_num: visits(state).length, service_visit_num: new Set(visits(state).map(({ merchant_name }) => merchant_name)).size,
  }),
  // Type 2 shows the whole team's shops, any other just the user's own. The filters narrow one
  // after another, and an empty keyword matches everyone.
  getSanTf_merchantList: ({ number, text, page }) => ({
    list: page(relatedShops
      .filter(({ isOwn }) => number('type') === 2 || isOwn)
      .filter(related => merchantTypes[text('merchant_type')]?.(related) ?? true)
      .filter(({ since }) => periods[text('time_type')]?.(since) ?? true)
      .filter(({ staff: { name, u_code, mobile } }) => [name, u_code, mobile].some(known => known.includes(text('keyword'))))
      .map(({ shop }) => ({ logo: shop.logo, spname: shop.merchant_name, address: shop.shop_address_info, distance: distanceText(distanceTo(shop)), business_rate: 2 + shop.id % 4, month_yj: 1200 + shop.id * 35 }))),
  }),
  getSanTf_visitLog: (call) => {
    const found = visits(call.state).filter(({ merchant_name, date }) => merchant_name.includes(call.text('merchant_name'))
      && (!call.text('start_time') || date >= call.text('start_time')) && (!call.text('end_time') || date <= call.text('end_time')))
    // Both totals cover all visits, not just those found.
    return { list: call.page(found), total_visit_num: visits(call.state).length, service_visit_num: new Set(visits(call.state).map(({ merchant_name }) => merchant_name)).size }
  },
  postSanTf_submitVisitLog: ({ state, text, params }) => {
    if (applications(state).business?.check_status !== 1) throw refuse('您还不是商务')
    visits(state).unshift({
      merchant_name: text('merchant_name'), date: timeText().slice(0, 10), visit_type: text('visit_type'), visit_result: text('visit_result'),
      extend_business_name: params.extend_business_name as string[], visit_content: text('visit_content'),
    })
    return reply('添加成功')
  },
})

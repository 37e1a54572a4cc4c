import type { ChainMember, ExchangeConfig } from '@/common/endpoints/memberScheme'
import { seller } from '../mallOrders'
import { openMall } from '../malls'
import { pastOf } from '../newAccounts'
import { cents, sum } from '../numbers'
import { refuse, userHandlers } from '../operator'
import { people } from '../people'
import { schemeAccount } from '../schemeAccounts'
import type { CreditKind } from '../wallet'
import { checkTradingPassword, earn, timeText } from '../wallet'

const members = seller(41, '会员专区', 'gem-stone')

/** What the three schemes sell through the mall. */
openMall({ order_type: 12, goods_type: 7, seller: members, goods: [
  { id: 6901, title: '秦岭槐花蜂蜜 会员装 500g × 4 瓶', picture: 'honey-pot', price: 299, linePrice: 432, sales: 1520 },
  { id: 6902, title: '真空保温壶 2L 家庭装', picture: 'teapot', price: 159, linePrice: 239, sales: 860 },
  { id: 6903, title: '便携榨汁杯 无线款', picture: 'cup-with-straw', price: 129, linePrice: 199, sales: 2340 },
  { id: 6904, title: '静音登机箱 20 寸', picture: 'luggage', price: 268, linePrice: 398, sales: 415 },
] })
openMall({ order_type: 14, goods_type: 9, seller: members, goods: [
  { id: 6911, title: '有机五常大米 10kg 礼袋', picture: 'cooked-rice', price: 321, linePrice: 468, sales: 3210 },
  { id: 6912, title: '低温初榨山茶油 1L × 2', picture: 'olive', price: 321, linePrice: 498, sales: 1180 },
  { id: 6913, title: '羊绒围巾 礼盒装', picture: 'scarf', price: 321, linePrice: 529, sales: 640 },
] })
openMall({ order_type: 20, goods_type: 20, seller: members, goods: [
  { id: 6921, title: '每日坚果 60 包 双月装', picture: 'peanuts', price: 199, linePrice: 316, sales: 2780 },
  { id: 6922, title: '折叠滑板车 静音轮', picture: 'kick-scooter', price: 299, linePrice: 459, sales: 930 },
] })

/** A time for each row of a list, the newest first. */
const times = (at: number) => timeText(at * 26 + 5)
const buyer = (at: number) => {
  const { avatar, nickname, mobile } = people[at % people.length]
  return { dis_avatar: avatar, dis_nickname: nickname, dis_mobile: mobile }
}
const person = (at: number) => {
  const { avatar, nickname, mobile, uid } = people[at % people.length]
  return { avatar, nickname, mobile, no: `V${uid}` }
}

// Exchange scheme

const releases = Array.from({ length: 22 }, (_, at) => ['rel_add', 36 + at % 5 * 4] as const)
const vPoints = schemeAccount('vPoints', [...releases, ['to_yue', -200], ['back_add', 50], ['rel_add', 44], ['to_jf', -100], ['rel_add', 40]])
const consumption = schemeAccount('consumptionPoints', [['buy_add', 299], ['rel_dec', -36], ['buy_add', 159], ['rel_dec', -40], ['buy_add', 268], ['rel_dec', -44]])
const purchaseAwards = people.slice(0, 9).map((_, at) => ({ ...buyer(at), status: at < 2 ? 0 : 1, price: cents(12.8 + at * 2.6), dis_uid_buy_time: at % 3 + 1 }))
const awarded = (status?: number) => cents(sum(purchaseAwards.filter(award => status === undefined || award.status === status).map(({ price }) => price)))

const config: ExchangeConfig = { yue_status: 1, yue_sw_num: 10, jifen_status: 1, jifen_sw_num: 1, yj_status: 1, yj_sw_num: 12 }
const targets: Record<string, { credit: CreditKind, ratio: number } | undefined> = {
  yue: { credit: 'credit2', ratio: Number(config.yue_sw_num) },
  jf: { credit: 'credit1', ratio: Number(config.jifen_sw_num) },
  yj: { credit: 'credit3', ratio: Number(config.yj_sw_num) },
}

export const exchangeScheme = userHandlers({
  getSan_userInfo: ({ state }) => ({
    v_integral: vPoints.held(state), v_integral_total: vPoints.gained(state), xf_integral: consumption.held(state), ...pastOf(state, { jd_total: awarded(), jd_frozen: awarded(0) }), config,
  }),
  getSan_vxfLog: ({ state, page }) => ({ list: page(vPoints.entries(state).map(({ type, amount, created_at }) => ({ type, price: amount, created_at }))) }),
  getSan_xfLog: ({ state, page }) => ({
    list: page(consumption.entries(state).map(({ type, amount, created_at }, at, all) => ({ type, price: amount, created_at, buy_time: type === 'buy_add' ? Math.ceil((all.length - at) / 2) : 0 }))),
  }),
  getSan_jdLog: ({ page }) => ({ list: page(purchaseAwards) }),
  postSan_arrange: ({ page, number }) => ({
    list: page(people.map((_, at) => ({ ...person(at), created_at: times(at), level: Math.floor(Math.log2(at + 1)) + 1, team_money: cents(320 / (at + 1)) }))
      .filter(({ level }) => !number('type') || (number('type') === 1) === (level < 3))),
  }),
  postSan_vjfTransfer: ({ state, params, text, number }) => {
    checkTradingPassword(state, params.password)
    const target = targets[text('type')]
    const amount = number('amount')
    if (!target || !(amount > 0)) throw refuse('兑换数量不正确')
    if (amount > vPoints.held(state)) throw refuse('V积分不足')
    vPoints.move(state, `to_${text('type')}`, -amount)
    earn(state, target.credit, Math.floor(amount / target.ratio * 100) / 100, 'V积分兑换')
    return null
  },
})

// Ordinary-user scheme

const sameLevel = people.slice(2, 8).map((_, at) => ({ ...buyer(at + 2), price: cents(16 + at * 3.5) }))
const seen = people.map((_, at) => ({ ...buyer(at), price: cents(32.1 - at) }))
const total = (awards: { price: number }[]) => cents(sum(awards.map(({ price }) => price)))

const wealthLine = people.slice(1).map((_, at): ChainMember => {
  const { nickname, avatar, mobile, no } = person(at + 1)
  const isDone = at % 3 !== 1
  return {
    avatar, nickname, mobile, no, created_at: times(at), level: at + 1, m_node: at === 3 ? 0 : 1, recommend_relation: at % 4 < 2 ? 1 : 0, complete_contribution: isDone ? 1 : 0,
    contribution_list: isDone ? [at + 2, at + 5].map(one => ({ ...person(one), created_time: times(at) })) : [],
  }
})

export const chainScheme = userHandlers({
  getSanTwo_userInfo: ({ state }) => ({
    ...pastOf(state, { m_node: 1, jiandian: total(seen), pj: total(sameLevel) }), ...!state.switches.registered && { recommend_parent: person(0), jd_parent: person(3), node_parent: person(7) },
  }),
  getSanTwo_jdLog: ({ page }) => ({ list: page(seen) }),
  getSanTwo_pjLog: ({ page }) => ({ list: page(sameLevel) }),
  getSanTwo_wealthLine: ({ page }) => ({ list: page(wealthLine) }),
  getSanTwo_recommendList: ({ page }) => ({
    list: page(people.slice(1, 7).map((_, at) => ({ ...person(at + 1), recommend_num: 9 - at, check_contribution: at % 2 ? 0 : 1, created_at: times(at) }))),
  }),
})

// One-to-one team scheme

const teamAwards = [1, 2, 3].map(type => Array.from({ length: [14, 8, 5][type - 1] }, (_, at) => ({ from_nickname: people[(at + type) % people.length].nickname, created_at: times(at), balance: cents(19.9 / type + at * 0.5) })))
const level = (at: number) => ['一星会员', '二星会员', '三星会员'][at % 3]

export const teamScheme = userHandlers({
  getSanTh_balanceLog: ({ state, page, number }) => ({
    ...pastOf(state, { fans_num: people.length, team_balance: '28600.00', lists: page(teamAwards.at(number('type', 1) - 1) ?? []) }), is_out: 0, level_name: state.switches.registered ? '普通会员' : level(1),
  }),
  getSanTh_teamList: ({ page }) => ({
    lists: page(people.map((_, at) => ({ ...person(at), level_name: level(at), deep: Math.floor(at / 4) + 1, is_out: at % 5 === 4 ? 1 : 0, team_num: 24 - at * 2 }))),
  }),
})

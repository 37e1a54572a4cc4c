/*
 * Answers the calls of a regional agent: the terms, the application with its state, and the
 * subsidies earned. An application is kept in the user's state by postHe_agentApply, decided later
 * through soon, and read back by the status, index and list calls. The subsidy rows are computed
 * once on loading and are the same for every user; the sums, the filtered list and the detail view
 * all derive from them.
 */
import '../agentPictures'
import type { Subsidy } from '@/common/endpoints/partner'
import { soon } from '../later'
import { pastOf } from '../newAccounts'
import { cents, sum } from '../numbers'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { regionName } from '../regions'
import { earn, timeText } from '../wallet'

interface Application {
  /** 0 it waits, 1 the user is an agent, 2 refused. */
  state: 0 | 1 | 2
  name: string
  level: number
  codes: string[]
}

const application = slice('agentApplication', (): { latest?: Application } => ({}))

const settlements = ['商城订单结算', '外卖订单结算', '到店核销结算', '话费充值结算', '电影票结算', '寄快递结算']

/** What every third day brought, the newest first. `amount_type` 1 points, 2 balance, 3 commission. */
const subsidies = Array.from({ length: 64 }, (_, at): Subsidy & { id: number } => {
  // The six types repeat in step with the six settlement names, so a name keeps its type, and any
  // twelve rows in a row hold four of each type.
  const amount_type = [3, 2, 3, 1, 2, 1][at % 6]
  // The remainder is taken before the addition, so the amounts run from 38 to 297: row 3 gives 38
  // + 111 = 149.
  const money = 38 + at * 37 % 260
  return { id: 900 - at, settlement_name: settlements[at % 6], amount_type, money: amount_type === 1 ? money : (money + 0.4).toFixed(2), created_at: timeText(at * 72 + 7) }
})

/**
 * Points stay a plain number, while balance and commission become text with two decimals, the same
 * forms as in the rows.
 */
const sumOf = (type: number, rows = subsidies) => {
  const total = sum(rows.filter(({ amount_type }) => amount_type === type).map(({ money }) => Number(money)))
  return type === 1 ? total : cents(total).toFixed(2)
}

const rules = '<p>代理按所辖区域内的订单获得补贴，每天凌晨两点结算，退款的订单不计。</p><p>同一区域只有一位代理；资格每年复核一次。</p>'

export const agentTerms = handlers({
  getHe_index: () => ({ must_contribution: 1, agent_propaganda: `<p>代理一个省、市或区县，区域内每一单都有补贴。</p>${rules}` }),
  getHe_regionalAgency: () => ({ protocol_regional_agency_title: '区域代理申请协议', protocol_regional_agency_content: `<p>申请人保证所交资料真实有效。</p>${rules}` }),
})

export const agents = userHandlers({
  getHe_agentStatus: ({ state }) => {
    const { latest } = application(state)
    if (state.switches.agentSuspended) return { status: 1, agent_status: 1 }
    // Once agreed the answer is status 1 with agent_status -1. Without an application it is 0 with
    // -1, and otherwise 0 with the application's own 0 or 2.
    return { status: latest?.state === 1 ? 1 : 0, agent_status: latest && latest.state !== 1 ? latest.state : -1 }
  },
  getHe_wait: () => ({ subtitle: '申请已提交', tips: '我们会在 1 到 3 个工作日内审核，请保持手机畅通' }),
  getHe_refuse: () => ({ subtitle: '申请未通过', tips: '修改后可以再次申请', refuse_reason: '营业执照看不清楚，请重新拍摄' }),

  postHe_agentApply: ({ state, text, number }) => {
    const own = application(state)
    // Only a refusal opens the way for another application; one that waits or was agreed blocks
    // it.
    if (own.latest && own.latest.state !== 2) throw refuse('您已提交过申请')
    const latest: Application = { state: 0, name: text('agent_name'), level: number('agent_level'), codes: ['address_code1', 'address_code2', 'address_code3'].map(text).filter(Boolean) }
    own.latest = latest
    // The callback holds on to this very object, so the decision lands on the application it was
    // made for.
    soon(state, 8, (agreed) => {
      latest.state = agreed ? 1 : 2
      if (agreed) earn(state, 'credit3', 268.4, '区域代理补贴')
    })
    return reply('提交成功，请等待审核')
  },

  getHe_agencyIndex: ({ state, user }) => {
    const { latest } = application(state)
    const recent = subsidies.slice(0, 12)
    return {
      avatar: user.avatar, agent_name: latest?.name ?? user.nickname, agent_level: latest?.level ?? 2,
      ...pastOf(state, { balance: sumOf(3, recent), balance1: sumOf(2, recent), balance2: sumOf(1, recent), total: sumOf(3), total1: sumOf(2), total2: sumOf(1) }),
      agent_propaganda: rules,
    }
  },
  postHe_detailList: ({ params, page }) => {
    // The range is in seconds, both ends included. Without an array every row passes, as the
    // limits are then 0 and Infinity.
    const [from = 0, to = Infinity] = Array.isArray(params.time) ? params.time.map(Number) : []
    return { list: page(subsidies.filter(({ created_at }) => {
      const second = new Date(created_at).getTime() / 1000
      return second >= from && second <= to
    })) }
  },
  postHe_detailInfo: ({ number, page }) => {
    const subsidy = subsidies.find(({ id }) => id === number('id'))
    if (!subsidy) throw refuse('记录不存在')
    const { settlement_name, created_at, money, amount_type } = subsidy
    // The amount is split into two made-up orders that add up to it exactly: 149 points give 74
    // and 75, and 38.40 gives 19.00 and 19.40.
    const [half, rest] = [Math.floor(Number(money) / 2), Number(money) - Math.floor(Number(money) / 2)]
    return {
      detail: { remarks: settlement_name, created_at, amount: money, amount_type },
      list: page([half, rest].map((bonus, at) => ({ order_no: `D${created_at.replace(/\D/g, '')}${at + 1}`, created_at, bonus: amount_type === 1 ? bonus : bonus.toFixed(2) }))),
    }
  },
  getHe_agentList: ({ state, page }) => {
    const { level = 2, codes = ['33', '3301'] } = application(state).latest ?? {}
    const [address_code1, address_code2 = '', address_code3 = ''] = codes.map(regionName)
    // The share is looked up by level, which has to be 1, 2 or 3; level 2 gives 2.
    return { list: page([{ address_code1, address_code2, address_code3, agent_level: level, proportion: [1, 2, 3][level - 1] }]) }
  },
})

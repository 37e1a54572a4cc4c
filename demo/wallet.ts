import { randomUUID } from 'node:crypto'
import Big from 'big.js'
import dayjs from 'dayjs'
import { settlerOf } from '@/payment/payTypes'
import { soon } from './later'
import type { UserCall } from './operator'
import { refuse } from './operator'
import { passwords } from './people'
import type { State } from './state'
import { slice } from './state'

/** credit1 points, credit2 balance, credit3 commission. */
export type CreditKind = 'credit1' | 'credit2' | 'credit3'

/** What an entry is, as the wallet's filters know it. */
export type EntryKind = 'recharge' | 'withdrawal' | 'consume' | 'refund' | 'transfer' | 'reward'

export interface Entry {
  id: number
  credit: CreditKind
  kind: EntryKind
  what: string
  /** Signed: '-12.50'. */
  amount: string
  /** What was left after it. */
  left: string
  /** 'YYYY-MM-DD HH:mm:ss' */
  time: string
  /** What its detail page shows besides. */
  details?: Record<string, string>
}

const names = { credit1: '积分', credit2: '余额', credit3: '佣金' }

/** Points are whole, money has two decimals. */
const write = (credit: CreditKind, amount: Big) => amount.toFixed(credit === 'credit1' ? 0 : 2)

/** The time so many hours ago, as the server writes times. */
export const timeText = (hoursAgo = 0) => dayjs().subtract(hoursAgo, 'hour').format('YYYY-MM-DD HH:mm:ss')

type Told = [credit: CreditKind, kind: EntryKind, what: string, amount: number, hoursAgo: number]

/** How the demo user came to 3260 points, 1286.50 in the balance and 88.20 of commission. */
const story: Told[] = [
  ['credit2', 'recharge', '余额充值', 2500, 1400],
  ['credit2', 'consume', '支付家政服务', -1408.8, 900],
  ['credit1', 'reward', '新人礼包', 3000, 800],
  ['credit3', 'reward', '好友购物返佣', 62.7, 400],
  ['credit2', 'consume', '话费充值', -99.8, 268],
  ['credit2', 'transfer', '余额转赠', -50, 228],
  ['credit1', 'reward', '购物赠送', 350, 200],
  ['credit2', 'withdrawal', '余额提现', -200, 176],
  ['credit3', 'reward', '自购返佣', 25.5, 120],
  ['credit1', 'consume', '兑换保温杯', -120, 90],
  ['credit2', 'refund', '订单退款', 39.8, 86],
  ['credit2', 'consume', '商城购物', -94.5, 52],
  ['credit1', 'reward', '每日签到', 30, 26],
  ['credit2', 'recharge', '余额充值', 599.8, 13],
]

const wallet = slice('wallet', () => {
  const entries: Entry[] = []
  for (const [credit, kind, what, amount, hoursAgo] of story) enter(entries, credit, kind, what, Big(amount), hoursAgo)
  return entries
})

function left(entries: Entry[], credit: CreditKind) {
  return entries.find(entry => entry.credit === credit)?.left ?? write(credit, Big(0))
}

function enter(entries: Entry[], credit: CreditKind, kind: EntryKind, what: string, amount: Big, hoursAgo = 0) {
  const entry: Entry = {
    id: 1001 + entries.length,
    credit,
    kind,
    what,
    amount: write(credit, amount),
    left: write(credit, amount.plus(left(entries, credit))),
    time: timeText(hoursAgo),
  }
  entries.unshift(entry)
  return entry
}

/** What the user has, as texts: { credit1: '3260', credit2: '1286.50', credit3: '88.20' }. */
export function credits(state: State) {
  const entries = wallet(state)
  return { credit1: left(entries, 'credit1'), credit2: left(entries, 'credit2'), credit3: left(entries, 'credit3') }
}

/** The entries of one credit, newest first. */
export const entriesOf = (state: State, credit: CreditKind) => wallet(state).filter(entry => entry.credit === credit)

/** The sum of all entries of a kind, without its sign. */
export function total(state: State, credit: CreditKind, kind: EntryKind) {
  const rows = entriesOf(state, credit).filter(entry => entry.kind === kind)
  return write(credit, rows.reduce((sum, { amount }) => sum.plus(amount), Big(0)).abs())
}

export function earn(state: State, credit: CreditKind, amount: number | string, what: string, kind: EntryKind = 'reward') {
  return enter(wallet(state), credit, kind, what, Big(amount))
}

/** Refuses when there isn't enough. */
export function spend(state: State, credit: CreditKind, amount: number | string, what: string, kind: EntryKind = 'consume') {
  if (Big(amount).gt(credits(state)[credit])) throw refuse(`${names[credit]}不足`)
  return enter(wallet(state), credit, kind, what, Big(amount).neg())
}

export function checkTradingPassword(state: State, password: unknown) {
  if (!passwords(state).trading) throw refuse('请先设置交易密码')
  if (String(password) !== passwords(state).trading) throw refuse('密码不正确', { errCode: 'CR200001' })
}

interface Bill {
  /** In yuan. */
  amount: number | string
  /** Points on top. */
  points?: number | string
  /** What is bought, for the wallet's records. */
  what: string
  /** Where it doesn't come as `pay_type`. */
  payType?: number
  /** Runs once the money has come: mark the order as paid here. */
  paid: () => void
}

const openBills = slice('bills', (): Record<string, () => void> => ({}))

/**
 * What a pay endpoint answers. Balance and points are settled at once and answer `true`; for all others
 * the answer is the pay service's payload, and the bill is settled when the user has paid there.
 */
export function pay({ state, params, number }: UserCall, { amount, points = 0, what, payType = number('pay_type', 3), paid }: Bill) {
  const settle = () => {
    if (Number(points)) spend(state, 'credit1', points, what)
    paid()
  }
  if (Big(points).gt(credits(state).credit1)) throw refuse('积分不足')
  if (settlerOf(payType) === 'server') {
    checkTradingPassword(state, params.password)
    if (Number(amount)) spend(state, 'credit2', amount, what)
    settle()
    return true
  }
  // No pay service takes a payment of nothing.
  if (!Number(amount)) throw refuse('支付金额有误')
  const bill = randomUUID()
  openBills(state)[bill] = settle
  const payload = { bill, subject: what, total: Big(amount).toFixed(2) }
  // Alipay takes a text, WeChat a record.
  return settlerOf(payType).startsWith('alipay') ? new URLSearchParams(payload).toString() : payload
}

/** The pay service tells that a bill is paid; it hands back the payload that holds it. */
export function settleBill(state: State, payload: unknown) {
  const text = JSON.stringify(payload)
  const bill = Object.keys(openBills(state)).find(id => text.includes(id))
  if (!bill) return false
  const settle = openBills(state)[bill]
  delete openBills(state)[bill]
  if (state.switches.payNotice) soon(state, Number(state.switches.payNotice), settle)
  else settle()
  return true
}

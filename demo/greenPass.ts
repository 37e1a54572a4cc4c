import type { PassRecord } from '@/common/endpoints/groupZone'
import { soon } from './later'
import { cents } from './numbers'
import { refuse } from './operator'
import type { State } from './state'
import { slice } from './state'
import { earn, timeText } from './wallet'

/** What one pass costs, in yuan. */
export const unitPrice = 1.25

/** A package's passes are released in so many days. */
export const releaseDays = 10

/** Passes held; money and passes that wait for their release. The newest first. */
type Books = Record<'held' | 'money' | 'count', PassRecord[]>

function enter(rows: PassRecord[], change_type: number, change_type_name: string, amount: number, hoursAgo = 0, green_pass?: number) {
  const after = cents(Number(rows[0]?.after ?? 0) + (change_type === 10 ? 0 : amount))
  rows.unshift({ change_type, change_type_name, created_at: timeText(hoursAgo), amount, after, green_pass })
}

function grant({ money, count }: Books, value: number, hoursAgo?: number) {
  enter(money, 1, '购买套餐', value, hoursAgo, value / unitPrice)
  enter(count, 1, '购买套餐', value / unitPrice, hoursAgo)
}

function releaseDay({ held, money, count }: Books, value: number, hoursAgo?: number) {
  const part = value / releaseDays
  enter(money, 2, '每日释放', -part, hoursAgo, part / unitPrice)
  enter(count, 2, '每日释放', -part / unitPrice, hoursAgo)
  enter(held, 2, '每日释放', part / unitPrice, hoursAgo)
}

/** A package for 200 yuan that is released, one for 500 with six days behind it, and what the passes were used for. */
export const passBooks = slice('passBooks', () => {
  const books: Books = { held: [], money: [], count: [] }
  grant(books, 200, 600)
  for (let day = 0; day < releaseDays; day++) releaseDay(books, 200, 576 - day * 24)
  enter(books.held, 5, '参与团购', -60, 300)
  enter(books.held, 3, '闪兑积分', -50, 280)
  grant(books, 500, 150)
  enter(books.held, 4, '挂卖', -30, 140)
  for (let day = 0; day < 6; day++) releaseDay(books, 500, 126 - day * 24)
  enter(books.held, 10, '挂卖成交', -30, 4)
  return books
})

export const heldPasses = (state: State) => Number(passBooks(state).held[0]?.after ?? 0)

export function demandPasses(state: State, amount: unknown) {
  if (Number(amount) > heldPasses(state)) throw refuse('通行证不足')
}

/** Passes that the user gets or, below 0, gives. Refuses when there aren't enough. */
export function movePasses(state: State, amount: number, what: string, type = 3) {
  demandPasses(state, -amount)
  enter(passBooks(state).held, type, what, amount)
}

/** Passes on offer have found a buyer. They have left the user already. */
export const notePassSale = (state: State, amount: number) => enter(passBooks(state).held, 10, '挂卖成交', -amount)

/** What a package brings comes by and by, a day every few seconds. */
export function releaseByDays(state: State, value: number, over: () => void) {
  grant(passBooks(state), value)
  let days = releaseDays
  const next = () => {
    releaseDay(passBooks(state), value)
    if (--days) soon(state, 8, next)
    else over()
  }
  soon(state, 8, next)
}

/** A part in a draw that is paid for costs green passes, too. Who hasn't won gets everything back. */
export function enterDraw(state: State, entry: { green_pass?: number | string, check_award?: number | string }, price: number | string) {
  const passes = Number(entry.green_pass)
  movePasses(state, -passes, '参与团购', 5)
  soon(state, 8, (hasWon) => {
    entry.check_award = hasWon ? 1 : 2
    if (hasWon) return
    movePasses(state, passes, '团购未中奖退回', 5)
    earn(state, 'credit2', price, '团购未中奖退款', 'refund')
  })
}

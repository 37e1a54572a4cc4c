import { expect, it, vi } from 'vitest'
import { ask } from '@/common/send'
import { isPaid, noteBefore } from '@/payment/paidSigns'
import type { Payment, Standing } from '@/payment/settings'

vi.mock('@/common/send', () => ({ ask: vi.fn() }))

const items = (...ids: number[]) => ({ storages: ids.map(id => ({ id })) })
const levels = (...states: string[]) => ({ list: states.map((order_status, at) => ({ order_no: `V${states.length - at}`, order_status })) })
const mall = (...orders: object[]) => ({ list: orders })

it.each<{ what: string, model: Payment['model'], rowId?: number, before?: unknown, now: unknown, paid: Standing }>([
  { what: 'a new entry', model: 'rzpoint', before: items(2, 1), now: items(3, 2, 1), paid: true },
  { what: 'the first entry', model: 'rzpoint', before: items(), now: items(1), paid: true },
  { what: 'an older one that has moved up, for another has gone', model: 'rzpoint', before: items(3, 2), now: items(3, 1), paid: false },
  { what: 'no new entry', model: 'rzpoint', before: items(1), now: items(1), paid: false },
  { what: 'a list that didn\'t come', model: 'rzpoint', before: undefined, now: items(1), paid: undefined },
  { what: 'a new order that waits for its payment', model: 'vip', before: levels('已支付'), now: levels('待支付', '已支付'), paid: false },
  { what: 'a new order that is paid', model: 'vip', before: levels('待支付', '已支付'), now: levels('已支付', '待支付', '已支付'), paid: true },
  { what: 'a smaller top-up, made before', model: 'recharge', before: { recharge_total: '100.00' }, now: { recharge_total: '120.00' }, paid: false },
  { what: 'the top-up with its gift', model: 'recharge', before: { recharge_total: '100.00' }, now: { recharge_total: '170.00' }, paid: true },
  { what: 'an order by its number', model: 'shop', now: mall({ trade_id: 8, order_status: 2 }, { trade_id: 7, order_status: 1 }), paid: false },
  { what: 'one of those that were ordered together', model: 'shop', rowId: 2, now: mall({ id: 1, trade_id: '7', order_status: 2 }, { id: 2, trade_id: '7', order_status: 1 }), paid: false },
  { what: 'all that were ordered together, one of them', model: 'shop', now: mall({ trade_id: '7', order_status: 2 }, { trade_id: '7', order_status: 1 }), paid: false },
  { what: 'what is left of them, where one was cancelled', model: 'shop', now: mall({ trade_id: '7', order_status: 6 }, { trade_id: '7', order_status: 2 }), paid: true },
  { what: 'an order that was closed', model: 'shop', now: mall({ trade_id: '7', order_status: 6 }), paid: 'over' },
  { what: 'an order that says nothing', model: 'shop', now: mall({ trade_id: '7', order_status: null }), paid: undefined },
])('tells by $what: $paid', async ({ model, rowId, before, now, paid }) => {
  const answers = before === undefined && model === 'shop' ? [now] : [before, now]
  vi.mocked(ask).mockImplementation(() => Promise.resolve(answers.shift() as never))
  const payment: Payment = { endpoint: 'postSh_handlePay', params: {}, orderNo: '7', rowId, amount: 50, model }
  const was = noteBefore(payment, 1)
  await new Promise(resolve => setTimeout(resolve))
  expect(await isPaid(payment, was)).toBe(paid)
})

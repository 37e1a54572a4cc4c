import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import type { MallOrder, MallOrderGoods, OrderQuote, Quote } from '@/common/endpoints/mallOrder'
import { actionsOf, paymentOf, routeOf } from '@/components/order/orderRules'
import { orderTypeFilters, orderTypeOf } from '@/components/order/orderTypes'
import { promptOf } from '@/components/order/quote'
import { useOrderForm } from '@/components/order/useOrderForm'
import { useCountdown } from '@/composables/useCountdown'
import { purchaseOf } from '@/payment/purchases'
import { entryActions, resultOf } from '@/sansan/groupMall/draw'
import '../../demo/handlers/orderSubsidies'
import { mallOrders, toCents } from '../../demo/mallOrders'
import type { UserCall } from '../../demo/operator'
import { place, quote } from '../../demo/quotes'
import { openState } from '../../demo/state'
import { openPage } from './support/page'

const line = (more: Partial<MallOrderGoods> = {}) => ({ id: 11, goods_id: 7, goods_sku_id: 70, protect_status: 0, is_evaluate: 0, ...more }) as MallOrderGoods

function order({ lines = [line()], virtual = 0, amount = '12.00', ...more }: Partial<MallOrder> & { lines?: MallOrderGoods[], virtual?: number, amount?: string } = {}) {
  const goods = { goods_list: lines, is_all_virtual: virtual, pay_price: amount }
  return { id: 5, order_no: 'M1', trade_id: 'T1', order_type: 1, goods, ...more } as MallOrder
}

const past = 1
const future = Math.floor(Date.now() / 1000) + 1000

test.each([
  ['unpaid', order({ order_status: 1 }), '取消订单 去付款'],
  ['paid', order({ order_status: 2 }), '申请退款 提醒发货'],
  ['paid, refund refused', order({ order_status: 2, lines: [line({ protect_status: 6 })] }), '退款进度 提醒发货'],
  ['on its way back', order({ order_status: 3, lines: [line({ protect_status: 2 })] }), '查看进度 查看物流 确认收货'],
  ['received, and refunded in part', order({ order_status: 5, lines: [line({ protect_status: 5 }), line({ is_evaluate: 1 })] }), '删除订单 申请退款 查看评价'],
  ['received, and refunded; that record was deleted', order({ order_status: 5, lines: [line({ protect_status: 5, protection_number: '' })] }), '删除订单'],
  ['paid, of a type that can\'t go back', order({ order_status: 2, order_type: 11 }), '提醒发货'],
  ['paid, its group isn\'t complete', order({ order_status: 2, order_type: 3, group_status: 0 }), '申请退款', '申请退款 提醒发货'],
  ['on its way', order({ order_status: 4 }), '申请退款 查看物流 确认收货'],
  ['without a parcel', order({ order_status: 3, virtual: 1 }), '申请退款 确认收货'],
  ['received', order({ order_status: 5, lines: [line({ protect_limit_time: future, protect_status: 1 })] }), '删除订单 查看进度 去评价', '删除订单 退款进度 去评价'],
  ['received long ago', order({ order_status: 5, lines: [line({ protect_limit_time: past, is_evaluate: 1 })] }), '删除订单 查看评价'],
  ['cancelled', order({ order_status: 6 }), '删除订单'],
])('buttons of an order that is %s', (_, given, inList, inDetail = inList) => {
  const names = (place: 'list' | 'detail') => actionsOf(given, place).map(({ name }) => name).join(' ')
  expect([names('list'), names('detail')]).toEqual([inList, inDetail])
})

test.each([
  ['waits for its payment', { order_status: 1, check_award: 0 }, '未支付', '取消订单 去付款'],
  ['ran out unpaid', { order_status: 6, check_award: 0 }, '未参与', '删除订单'],
  ['waits for the draw', { order_status: 2, check_award: 0 }, '未开奖', ''],
  ['has won, as a group order', { order_status: 2, check_award: 1, order_type: 3 }, '恭喜中奖', '提醒发货'],
  ['has lost', { order_status: 5, check_award: 2 }, '遗憾未中奖', '删除订单'],
])('an entry that %s', (_, given, result, actions) => {
  const entry = order({ order_type: 16, ...given })
  expect([resultOf(entry)?.name, entryActions(entry, 'list').map(({ name }) => name).join(' ')]).toEqual([result, actions])
})

test('what a goods wants to know is asked for, all of it, and goes with the order', () => {
  const field = (id: number, param_name: string, require_type: number, prompts = '') => ({ id, param_name, require_type, prompts })
  const param_form = [field(1, '游戏账号', 1, '请填写账号'), field(2, '区服', 1), field(3, '备注', 0)]
  const form = useOrderForm(() => ({ every_biz_money: [{ sku_list: [{ goods_id: 7, param_form }] }] }) as unknown as OrderQuote)
  expect(form.check()).toBe('请填写账号')
  form.answers[1] = 'xiaoman'
  expect(form.check()).toBe('请输入区服')
  form.answers[2] = '华东一区'
  expect(form.check()).toBeUndefined()
  expect(form.formList()).toMatchObject([{ param_value: 'xiaoman', id: 1, goods_id: 7 }, { param_value: '华东一区', id: 2 }])
})

test('what a shop says of its delivery stops an order only where it is meant so', () => {
  const quote = (goods: string) => ({ every_biz_money: [{ prompt: '满99元包邮', sku_list: [{ prompt: goods }] }] }) as unknown as Quote
  expect([promptOf(quote('')), promptOf(quote(''), true), promptOf(quote('已兑完'), true)]).toEqual(['满99元包邮', undefined, '已兑完'])
})

test.each([
  ['whole before it is sent', order({ order_status: 2, lines: [line(), line()] }), '/hetero/refund/applyfor?order_no=M1&order_type=1'],
  ['line by line afterwards', order({ order_status: 3, lines: [line(), line()] }), '/hetero/refund/goodslist?order_no=M1&order_type=1'],
  ['to its progress', order({ order_status: 3, lines: [line({ protect_status: 1, protection_number: 'R1' })] }), '/hetero/refund/details?protection_number=R1'],
])('a refund goes %s', (_, given, url) => expect(routeOf('refund', given, 'list')).toBe(url))

test.each([
  ['a common order under its payment number', order(), { endpoint: 'postOr_handlePay', orderNo: 'T1', model: 'shop', extra: 0, payType: undefined }, { amount: '12.00', order_no: 'T1', order_id: 5 }],
  ['a group order under its own number', order({ order_type: 3 }), { endpoint: 'postSpe_handle', orderNo: 'M1', model: 'shopTeam', extra: 'T1' }, { order_no: 'M1', trade_id: 'T1' }],
  ['points alone', order({ order_type: 6, amount: '0.00', pay_points: 600 }), { endpoint: 'postTo_apiHandlePay', payType: 4 }, { total_points: 600 }],
  ['points and money', order({ order_type: 6, pay_points: 600 }), { endpoint: 'postOr_handlePay', payType: undefined }, {}],
  ['from the balance alone', order({ order_type: 15 }), { payType: 3 }, {}],
])('pays %s', (_, given, payment, params) => {
  expect(paymentOf(given)).toMatchObject(payment)
  expect(paymentOf(given).params).toMatchObject(params)
})

test('types have their labels, and only some are offered as a filter', () => {
  expect([2, 13, 10, 99].map(type => orderTypeOf(type).label)).toEqual(['普通订单(积分抵现)', '链动_订单', '', ''])
  // Both words may come from an address that somebody has written.
  expect([orderTypeOf('__proto__'), purchaseOf('constructor')]).toEqual([orderTypeOf(''), undefined])
  expect(orderTypeFilters().map(({ value }) => value).join()).toBe('0,1,2,3,4,8,9,12,14,15,17,18,19,20')
})

test('a countdown ends once, and not for a moment that had passed before', () => {
  vi.useFakeTimers({ now: 1_000_000 })
  const deadline = ref(1000 + 90)
  const ended = vi.fn()
  const { result, close } = openPage(() => useCountdown(() => deadline.value, ended))
  expect(result.text.value).toBe('1分30秒')
  vi.advanceTimersByTime(100_000)
  expect(result.text.value).toBe('0秒')
  expect(ended).toHaveBeenCalledTimes(1)
  close()

  openPage(() => useCountdown(() => 5, ended)).close()
  vi.advanceTimersByTime(5000)
  expect(ended).toHaveBeenCalledTimes(1)
  vi.useRealTimers()
})

/** Sends the order of a quote to the demo operator. */
function send(state: ReturnType<typeof openState>, form: Record<string, string | number>) {
  return place({ state, params: form, text: (name: string) => String(form[name] ?? ''), number: (name: string) => Number(form[name] ?? 0) } as UserCall)
}

test('what a scheme sells is ordered under the scheme\'s type, takes no coupon, and no fewer than its least pieces', () => {
  const state = openState()
  const { payId, params } = quote(state, [{ goods_sku_id: 693101, number: 1 }], [3], 1)
  expect(params.total_money).toBe('199.00')
  send(state, { pay_unionId: payId, address_id: 1 })
  expect(mallOrders(state)[0].order_type).toBe(19)
  expect(() => quote(state, [{ goods_sku_id: 20301, number: 1 }], [], 1)).toThrow('最少购买 2 件')
})

test('the demo\'s quotes add up to the cent, over shops, lines, coupons and points', () => {
  const state = openState()
  const lines = [10102, 10201, 30101, 60301].map(goods_sku_id => ({ goods_sku_id, number: 3 }))
  const { payId, params } = quote(state, lines, [2, 3], 1)
  const form = { pay_unionId: payId, address_id: 1, is_deduce: 1 }
  const placed = send(state, form)

  const orders = mallOrders(state).filter(({ trade_id }) => trade_id === placed.trade_id)
  const sum = (amounts: (number | string)[]) => amounts.reduce<number>((total, amount) => total + toCents(amount), 0)
  expect(orders).toHaveLength(3)
  expect(placed.total_amount).toBe(params.total_deduce_money)
  expect(sum(orders.map(({ goods }) => goods.pay_price))).toBe(toCents(placed.total_amount))
  expect(sum(orders.flatMap(({ goods }) => goods.goods_list.map(({ real_price }) => real_price)))).toBe(toCents(placed.total_amount))
  expect(send(state, form)).toBe(placed)
})

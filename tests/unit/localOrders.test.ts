import { expect, test } from 'vitest'
import type { LocalShopOrder } from '@/common/endpoints/localShop'
import { canRefund, canUse, paymentOf, statusText } from '@/components/localShop/localOrder'

const order = (more: Partial<LocalShopOrder>) => ({ order_no: 'L1', order_type: 1, order_status: 2, refund_status: -1, pay_price: 100, ...more }) as LocalShopOrder

test.each([
  ['used at the shop', order({}), '待使用 refund use'],
  ['used at the shop, refund with the shop', order({ refund_status: 0 }), '待使用 refund'],
  ['brought, refund with the shop', order({ order_type: 2, refund_status: 0 }), '待使用-退款审核'],
  ['brought, refund refused', order({ order_type: 5, refund_status: 2 }), '待使用-驳回退款 use'],
  ['paid without goods', order({ order_type: 3 }), '待使用'],
  ['of a group buy that isn\'t drawn', order({ activity_id: 7, check_award: 0 }), '待使用'],
  ['of a group buy that has lost', order({ activity_id: 7, check_award: 2 }), '遗憾未中奖'],
  ['of a group buy that was won', order({ activity_id: 7, check_award: 1 }), '待使用 use'],
])('an order %s', (_, given, expected) => {
  expect([statusText(given), canRefund(given) && 'refund', canUse(given) && 'use'].filter(Boolean).join(' ')).toBe(expected)
})

test('in the group zone an order can be used while its refund is under review, and after it was refused', () => {
  const isOffered = (more: Partial<LocalShopOrder>) => canUse(order(more), true)
  expect([{ order_type: 2, refund_status: 0 }, { order_type: 5, refund_status: 2 }].map(isOffered)).toEqual([true, true])
  expect([{ order_type: 3 }, { activity_id: 7, check_award: 2 }, { order_status: 3 }].map(isOffered)).toEqual([false, false, false])
})

test.each([
  ['a combined payment for what the balance left', { is_cross_pay: 1, pay_credit2: 30 }, { amount: 70, balance: false, payType: undefined }, { pay_price: 70, is_cross_pay: 1 }],
  ['nothing where it isn\'t known what the balance left', { is_cross_pay: 1 }, { amount: undefined, payType: undefined }, { pay_price: undefined }],
  ['a group buy from the balance', { activity_id: 7 }, { amount: 100, balance: true, payType: 3 }, { pay_price: 100 }],
  ['points alone', { pay_price: '0.00', pay_point_price: '300', point_price: 20 }, { payType: 4, points: 320, miniProgram: { points: 0 } }, {}],
])('pays %s', (_, given, payment, params) => {
  expect(paymentOf(order(given))).toMatchObject(payment)
  expect(paymentOf(order(given)).params).toMatchObject(params)
})

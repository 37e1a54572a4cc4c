/*
 * Switches on both deductions, points and balance, and checks what is left to pay and what the
 * balance contributes, for offers whose prices come as numbers, texts or not at all.
 */
import { expect, test } from 'vitest'
import type { Deductible } from '@/components/order/useDeductions'
import { useDeductions } from '@/components/order/useDeductions'
import { openPage } from './support/page'

// The balance's share is taken from the full price, then capped by what the points leave: 12.5% of
// 98.50 is 12.31, and 98.50 - 2 - 12.31 = 84.19. At 100% of 98 it would be 98, but after the
// points only 96 is left. A price of 1 less 2 ends at 0, not below.
test.each<{ what: string, offer?: Partial<Deductible>, rate?: number, amount: number | undefined, part: number }>([
  { what: 'the balance pays what the points have left', offer: { price: 98, point_price: 200, coupon_price: 2 }, rate: 100, amount: 0, part: 96 },
  { what: 'points and a share of the balance', offer: { price: '98.50', point_price: 200, coupon_price: 2 }, rate: 12.5, amount: 84.19, part: 12.31 },
  { what: 'points take off more than it costs', offer: { price: 1, point_price: 200, coupon_price: 2 }, rate: 50, amount: 0, part: 0 },
  { what: 'a price that nobody knows is none', offer: { point_price: 200, coupon_price: 2 }, rate: 50, amount: undefined, part: 0 },
  { what: 'points that are no longer taken', offer: { price: 84, point_price: '', coupon_price: '' }, amount: 84, part: 0 },
  { what: 'nothing is chosen yet', amount: 0, part: 0 },
])('what is left to pay: $what', ({ offer, rate, amount, part }) => {
  const { result } = openPage(() => useDeductions({ offer: () => offer as Deductible | undefined, rate: () => rate }))
  // Both are on in each case, so the last two show that a switch alone takes nothing off.
  result.points.value = result.balance.value = true
  expect([result.amount.value, result.balancePart.value]).toEqual([amount, part])
})

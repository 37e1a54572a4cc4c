/*
 * Checks three plain functions behind deliveries: the steps a merchant may take with a courier,
 * the text for an order's state, and the split of the route on the map.
 */
import { expect, test } from 'vitest'
import type { MerchantOrder } from '@/common/endpoints/shopDesk'
import { cutRoad } from '@/o2o/delivery/trackLines'
import { courierSteps, deliveryState } from '@/o2o/deliveries'

// An empty kdniao_order list counts as no courier booked, the same as a missing one. With
// activity_id 3 a courier can be booked at check_award 1 but not at 2.
test.each([
  [{ order_type: 2, order_status: 2 }, ['book']],
  [{ order_type: 2, order_status: 3, kdniao_order: [] }, ['book']],
  [{ order_type: 2, order_status: 4 }, []],
  [{ order_type: 1, order_status: 2 }, []],
  [{ order_type: 2, order_status: 3, activity_id: 3, check_award: 2 }, []],
  [{ order_type: 2, order_status: 3, activity_id: 3, check_award: 1 }, ['book']],
  [{ order_type: 2, order_status: 2, kdniao_order: { order_status: 1 } }, ['look']],
  [{ order_type: 2, order_status: 2, kdniao_order: { order_status: 4 } }, ['look', 'again']],
])('%j: %j', (order, steps) => {
  expect(courierSteps(order as unknown as MerchantOrder)).toEqual(steps)
})

// The order's own state can outrank the courier's: with the courier at 4 in both cases, an order
// at 5 waits for an extra payment.
test.each([[1, 4, '配送中'], [5, 4, '待补价'], [1, 9, ''], [0, 0, '待付款']])('an order at %s whose courier is at %s is %j', (order_status, cloud_status, text) => {
  expect(deliveryState({ order_status, cloud_status })).toBe(text)
})

test('the road is cut where the courier is', () => {
  const spot = (latitude: number, longitude: number) => ({ latitude, longitude })
  const road = [spot(0, 0), spot(0, 4), spot(4, 4)]
  const courier = spot(1, 4)
  // The courier at (1, 4) is on the stretch from (0, 4) to (4, 4). His spot ends the first part
  // and begins the second, so the two lines meet without a gap.
  expect(cutRoad(road, courier)).toEqual([[road[0], road[1], courier], [courier, road[2]]])
  expect(cutRoad([], courier)).toEqual([[], []])
})

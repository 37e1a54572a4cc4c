import { beforeEach, expect, it, vi } from 'vitest'
import type { Envelope } from '@/common/http'
import { store } from '@/common/store'
import { forgetSpent, spendPoints } from '@/components/partner/spendPoints'
import { phone } from '../support/phone'

const exchange = vi.fn<() => Promise<Envelope | undefined>>()
const done: Envelope = { code: 200, msg: '', data: null }

beforeEach(() => {
  exchange.mockReset().mockResolvedValue(done)
  store.set('uSid', 'sid-1')
})

/** Buys a coupon for 500 points, with so many there. */
async function buy(id: string, owned: number, isHere = true) {
  const asked = phone.requests.length
  const outcome = spendPoints({ id, price: 500, exchange }, async () => isHere)
  phone.requests[asked]?.succeed({ credit1: owned })
  return outcome
}

it('takes points once until the link has come', async () => {
  expect([await buy('jd 1', 800), await buy('jd 1', 300)]).toEqual(['spent', 'spent'])
  expect(exchange).toHaveBeenCalledTimes(1)
  forgetSpent('jd 1')
  expect(await buy('jd 1', 300)).toBe('short')
})

it.each([
  ['went through', 'jd 2', 700, 1],
  ['did not', 'jd 3', 1200, 2],
])('sees by the balance whether an exchange without an answer %s', async (_, id, left, times) => {
  exchange.mockResolvedValueOnce(undefined)
  expect([await buy(id, 1200), await buy(id, left)]).toEqual(['failed', 'spent'])
  expect(exchange).toHaveBeenCalledTimes(times)
})

it('takes nothing from a user who has left', async () => {
  expect(await buy('jd 4', 800, false)).toBe('failed')
  expect(exchange).not.toHaveBeenCalled()
})

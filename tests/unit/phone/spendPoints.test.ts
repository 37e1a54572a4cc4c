import { beforeEach, expect, it, vi } from 'vitest'
import type { Envelope } from '@/common/http'
import type { UserInfo } from '@/common/records'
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
  ['went through', 'jd 2', 700, 'spent'],
  ['did not', 'jd 3', 1200, 'failed'],
])('sees by the balance whether an exchange without an answer %s', async (_, id, left, outcome) => {
  vi.useFakeTimers()
  store.set('userInfo', { no: 'u1' } as UserInfo)
  exchange.mockResolvedValueOnce(undefined)
  const buying = buy(id, 1200)
  for (const ms of [1000, 2000, 4000]) {
    await vi.advanceTimersByTimeAsync(ms)
    phone.requests.at(-1)?.succeed({ credit1: left })
  }
  await vi.advanceTimersByTimeAsync(0)
  // What he earns or spends from here on tells nothing: he has been told to look first.
  if (outcome === 'failed') phone.asked('showModal').success({ confirm: false, cancel: true, errMsg: '' })
  expect(await buying).toBe(outcome)
  expect(await buy(id, 1205)).toBe('spent')
  expect(exchange).toHaveBeenCalledTimes(outcome === 'spent' ? 1 : 2)
})

it('takes nothing from a user who has left', async () => {
  expect(await buy('jd 4', 800, false)).toBe('failed')
  expect(exchange).not.toHaveBeenCalled()
})

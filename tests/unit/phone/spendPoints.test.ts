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

/** Time passes, in which the server tells again and again what is left. */
async function pass(credit1: number) {
  for (let second = 0; second < 16; second++) {
    phone.requests.forEach(request => request.succeed({ credit1 }))
    await vi.advanceTimersByTimeAsync(1000)
  }
}
const answer = (confirm: boolean) => phone.asked('showModal').success({ confirm, cancel: !confirm, errMsg: '' })

it.each([
  { what: 'went through', left: 700, first: 'spent', exchanges: 1 },
  { what: 'did not, and takes them when it is meant again', left: 1200, first: 'failed', exchanges: 2 },
])('sees by the balance whether an exchange without an answer $what', async ({ left, first, exchanges }) => {
  vi.useFakeTimers()
  store.set('userInfo', { no: 'u1' } as UserInfo)
  exchange.mockResolvedValueOnce(undefined)
  const id = `jd ${left}`
  const buying = buy(id, 1200)
  await pass(left)
  if (first === 'failed') answer(false)
  expect(await buying).toBe(first)

  const again = buy(id, left)
  await pass(left)
  if (first === 'failed') answer(true)
  await pass(left)
  expect(await again).toBe('spent')
  expect(exchange).toHaveBeenCalledTimes(exchanges)
})

it('takes nothing from a user who has left', async () => {
  expect(await buy('jd 4', 800, false)).toBe('failed')
  expect(exchange).not.toHaveBeenCalled()
})

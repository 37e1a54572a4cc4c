import { describe, expect, it } from 'vitest'
import type { CarrierQuote } from '@/common/endpoints/express'
import type { HandOvers } from '@/common/handOvers'
import { comparedPrice, parcelFields, totalOf } from '@/express/express/parcel'
import { pickupDays } from '@/express/express/pickupTimes'
import { inChina } from './support/inChina'

const quote = (rest: Partial<CarrierQuote>) => ({ price: 12.5, point_price: 200, coupon_price: 2, cross_credit2: 4, ...rest }) as CarrierQuote

describe('what a parcel costs', () => {
  it.each([
    ['nothing without a carrier', undefined, true, 0],
    ['the price less a first order, points and balance', quote({ company_new_user_discount: 3 }), true, 3.5],
    ['one of two reductions', quote({ company_new_user_discount: '3', company_order_discount: 5 }), false, 9.5],
    ['a cent at least', quote({ company_new_user_discount: 3, cross_credit2: '9' }), true, 0.01],
    ['nothing, where it comes out at that', quote({ price: 6 }), true, 0],
    ['exact decimals', quote({ price: 0.3, company_order_discount: 0.1 }), false, 0.2],
  ])('%s', (_, carrier, isOn, total) => {
    expect(totalOf(carrier, { points: isOn, balance: isOn })).toBe(total)
  })

  it('is compared with two decimals where something is taken off', () => {
    expect(comparedPrice(quote({ price: 2, company_new_user_discount: 1.5 }))).toBe('0.50')
    expect(comparedPrice(quote({ price: 2, company_new_user_discount: 5 }))).toBe('0.01')
    expect(comparedPrice(quote({ price: 2, company_order_discount: 1, company_order_num: 0 }))).toBe(2)
  })
})

it('a city without districts stands for one itself', () => {
  const home = { name: '林小满', province: { name: '广东省' }, city: { name: '东莞市' }, area: null, address: '长河街道1号' }
  const fields = parcelFields({ number: 1, addressSend: home, addressPut: home } as unknown as HandOvers['sendCompany'])
  expect(fields).toMatchObject({ sender_area: '东莞市', receiver_area: '东莞市' })
})

describe('when a parcel can be fetched', () => {
  const config = { reservationStartTime: '9:00', reservationEndTime: '17:00', reservationTimeDifference: 60 }

  it.each([
    ['before the first time', '07:00', ['今天', '明天', '后天'], '09:00'],
    ['at a time that has come', '16:00', ['今天', '明天', '后天'], '17:00'],
    ['after the last time', '17:00', ['明天', '后天'], '09:00'],
  ])('%s', (_, time, names, first) => {
    const days = pickupDays(config, inChina(`2026-12-31T${time}`))
    expect(days.map(({ date_zh }) => date_zh)).toEqual(names)
    expect(days[0].times[0]).toBe(first)
    expect(days.at(-1)).toMatchObject({ date_en: '2027-01-02', week: '周六', times: { length: 9 } })
  })
})

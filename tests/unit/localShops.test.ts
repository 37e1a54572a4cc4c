import { expect, test, vi } from 'vitest'
import { qrText, readQrText } from '@/common/qrText'
import { balanceFor, envelopeFor, leftToPay } from '@/o2o/onpay/counter'
import { firstSlot, refusalOf, slotColumns, slotText, slotValue } from '@/o2o/order/appointment'
import { inChina } from './support/inChina'

test('a voucher\'s code is its digest, its content and its mark; whoever prints one needn\'t have the digest right', () => {
  const text = qrText('abc', 'O2OVouchers')
  expect(text).toMatch(/^[\da-f]{32}abcO2OVouchers$/)
  expect(text.slice(0, 32)).toBe('b1eaa2147a537360f91a8d5aee92d090')
  expect(readQrText(text, 'O2OVouchers')).toBe('abc')
  expect(readQrText('0'.repeat(32) + 'abcO2OVouchers', 'O2OVouchers')).toBe('abc')
  for (const wrong of [text.replace('abc', ''), text.replace('O2OVouchers', 'O2OShop'), 'https://a.example', '']) expect(readQrText(wrong, 'O2OVouchers')).toBeUndefined()
})

test.each([
  ['80', 50, 50, { pays: 'part', part: 40 }],
  ['80', '30', '50', { pays: 'part', part: 30 }],
  ['80', 80, 50, { pays: 'all', part: 0 }],
  ['80', 50, 0, { pays: 'nothing', part: 0 }],
  ['80', -5, 50, { pays: 'nothing', part: 0 }],
  ['98.5', 50, 12.5, { pays: 'part', part: 12.31 }],
  ['', 50, 50, { pays: 'nothing', part: 0 }],
])('of %s yuan, a balance of %s and a share of %s%% pay', (amount, credit, share, expected) => {
  expect(balanceFor(amount, credit, share)).toEqual(expected)
})

test.each([
  ['100', 10, 5, 95],
  ['100', 5.5, 2.5, 97.5],
  ['100', 0.5, 0, 100],
  ['1.15', 0, 0, 1.15],
  ['10', 200, 10, 0],
  ['10', 210, 10.5, 0.01],
])('of %s yuan, a red envelope of %s%% takes off %s', (amount, rate, off, left) => {
  expect(envelopeFor(amount, rate)).toBe(off)
  expect(leftToPay(amount, off)).toBe(left)
})

test('a time slot lies ahead', () => {
  const now = inChina('2027-05-04T09:35')
  vi.setSystemTime(now)
  const opening = { appointment_day: 2, appointment_start: '8', appointment_end: 10 }
  const [days, hours] = slotColumns(opening).map(column => column())
  expect(days.map(({ name }) => name)).toEqual(['05-04(今天)', '05-05(明天)', '05-06(后天)'])
  expect(hours.map(({ value }) => value)).toEqual(['8', '9', '10'])
  expect(refusalOf(['2027-05-04', 8, 50], now)).toBe('不可预约过去的时间')
  expect(refusalOf(['2027-05-04', 9, 30], now)).toBe('不可选择过去的时间')
  expect(refusalOf(['2027-05-04', 9, 40], now)).toBeUndefined()
  expect(refusalOf(['2027-05-05', 8, 0], now)).toBeUndefined()
  expect([slotValue(['2027-05-05', 8, 0]), slotText(['2027-05-05', 8, 0])]).toEqual(['2027-05-05 8:0', '05-05(明天) 8:00'])
  expect(firstSlot(opening, now)).toEqual(['2027-05-04', 10, 0])
  expect(firstSlot(opening, inChina('2027-05-04T21:00'))).toEqual(['2027-05-05', 8, 0])
})

test.each([
  ['a bar in its night', 1, 18, 2, '22:30', ['05-04', '05-05'], [0, 1, 2, 18, 19, 20, 21, 22, 23], ['2027-05-04', 23, 0]],
  ['a bar after midnight', 0, '18', '2', '01:30', ['05-04'], [0, 1, 2, 18, 19, 20, 21, 22, 23], ['2027-05-04', 2, 0]],
  ['until midnight', 0, 21, 24, '20:00', ['05-04'], [21, 22, 23], ['2027-05-04', 21, 0]],
  ['in the last hour of today', 0, 9, 20, '20:10', ['05-04'], [9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20], ['2027-05-04', 20, 20]],
  ['after the last hour of today', 0, 9, 20, '21:00', [], [9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20], undefined],
  ['after the last hour, with another day', 1, 9, 10, '21:00', ['05-05'], [9, 10], ['2027-05-05', 9, 0]],
])('what can be booked %s', (_, appointment_day, appointment_start, appointment_end, time, days, hours, first) => {
  const now = inChina(`2027-05-04T${time}`)
  vi.setSystemTime(now)
  const opening = { appointment_day, appointment_start, appointment_end }
  const [dayColumn, hourColumn] = slotColumns(opening).map(column => column())
  expect(dayColumn.map(({ name }) => name.slice(0, 5))).toEqual(days)
  expect(hourColumn.map(({ value }) => Number(value))).toEqual(hours)
  expect(firstSlot(opening, now)).toEqual(first)
})

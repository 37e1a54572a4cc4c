import { expect, test } from 'vitest'
import { cleanNumber, isPhoneOf } from '@/components/form/typedNumber'

test.each([
  ['+86 138 0013 8000', 11, '13800138000'],
  ['138-0013-8000', 11, '13800138000'],
  ['008613800138000', 11, '13800138000'],
  ['+86 138 0013 8000', 20, '13800138000'],
  // Typed one by one, such a number is cut like any other.
  ['8613800138', 11, '8613800138'],
  ['138001380001', 11, '13800138000'],
  ['6222 0212 0801 3456 789', 30, '6222021208013456789'],
  // A card's number on its way.
  ['8613800138000', 30, '8613800138000'],
])('%s is taken as %3$s', (text, most, number) => expect(cleanNumber(text, { most })).toBe(number))

test('a full number loses nothing to a digit that is typed into it', () => {
  const type = (text: string) => cleanNumber(text, { most: 11, former: '13800138000' })
  expect(type('138001938000')).toBe('13800138000')
  expect(type('138 0013 8001 22')).toBe('13800138001')
})

test('a pasted number leaves its calling code to the field before it', () => {
  for (const text of ['+852 5123 4567', '0085251234567', '5123-4567']) expect(cleanNumber(text, { most: 14, areaCode: 852 })).toBe('51234567')
})

test('an ID may end with an X', () => {
  expect(cleanNumber('330102 19900101 123x', { most: 18, isId: true })).toBe('33010219900101123x')
})

test('only numbers of mainland China have eleven digits', () => {
  expect([isPhoneOf('86', '51234567'), isPhoneOf(852, '51234567'), isPhoneOf(852, '')]).toEqual([false, true, false])
})

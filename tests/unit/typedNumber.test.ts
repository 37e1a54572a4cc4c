import { expect, test } from 'vitest'
import { cleanNumber } from '@/components/form/typedNumber'

test.each([
  ['+86 138 0013 8000', 11, '13800138000'],
  ['138-0013-8000', 11, '13800138000'],
  ['008613800138000', 11, '13800138000'],
  // Typed one by one, such a number is cut like any other.
  ['8613800138', 11, '8613800138'],
  ['138001380001', 11, '13800138000'],
  ['6222 0212 0801 3456 789', 30, '6222021208013456789'],
])('%s is taken as %3$s', (text, most, number) => expect(cleanNumber(text, most)).toBe(number))

test('an ID may end with an X', () => {
  expect(cleanNumber('330102 19900101 123x', 18, true)).toBe('33010219900101123x')
})

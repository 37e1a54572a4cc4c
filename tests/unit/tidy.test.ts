import { expect, test } from 'vitest'
import { tidy } from '@/common/tidy'

const row = { id: 1 }

test.each([
  ['a list that came as an object', { list: { 0: row, 1: { id: 2 } } }, { list: [row, { id: 2 }] }],
  ['records that are gone', [row, null, { id: 2 }, null], [row, { id: 2 }]],
  ['gaps between values, whose place counts', [3, null, 5], [3, null, 5]],
  ['a record by ids', { 12: row, 15: row }, { 12: row, 15: row }],
  ['a text', '0', '0'],
  ['codes, and what only looks like one', { order_status: '2', isType: '1', type: '01', no: '7', status: '' }, { order_status: 2, isType: 1, type: '01', no: '7', status: '' }],
  ['switches that are off, also as texts', { trading_password: '0', is_default: false, invite_control: '2', password: '0412' }, { trading_password: 0, is_default: 0, invite_control: 2, password: '0412' }],
])('%s', (_, given, tidied) => {
  expect(tidy(given)).toEqual(tidied)
})

import { expect, test } from 'vitest'
import { tidy } from '@/common/tidy'

const row = { id: 1 }

test.each([
  ['a list that came as an object', { list: { 0: row, 1: { id: 2 } } }, { list: [row, { id: 2 }] }],
  ['records that are gone', [row, null, { id: 2 }, null], [row, { id: 2 }]],
  ['gaps between values, whose place counts', [3, null, 5], [3, null, 5]],
  ['a list that was filtered', { list: { 0: row, 2: { id: 2 } }, images: { 1: 'b.png', 4: 'e.png' } }, { list: [row, { id: 2 }], images: ['b.png', 'e.png'] }],
  ['months, rooms by building, and names by number', { fee_data: { 3: row, 5: row }, list: { 2: [row], 7: [row] }, goods_type: { 1: '食品', 4: '文件' } }, { fee_data: { 3: row, 5: row }, list: { 2: [row], 7: [row] }, goods_type: { 1: '食品', 4: '文件' } }],
  ['names by number as the whole answer', { 1: '食品', 4: '文件' }, { 1: '食品', 4: '文件' }],
  ['a SKU that is sold out, whose place is that of its value', { specs: [row], sku_list: { 0: row, 2: { id: 2 } } }, { specs: [row], sku_list: [row, {}, { id: 2 }] }],
  ['an entry of a form, which goes back', { type: 'text', back_data: { is_must: '1', options: { 1: row } }, front_data: {} }, { type: 'text', back_data: { is_must: '1', options: { 1: row } }, front_data: {} }],
  ['a carrier\'s offer, which goes back', { yida_type: '1', source: '2' }, { yida_type: '1', source: '2' }],
  ['a text', '0', '0'],
  ['codes, and what only looks like one', { order_status: '2', isType: '1', type: '01', no: '7', status: '' }, { order_status: 2, isType: 1, type: '01', no: '7', status: '' }],
  ['switches that are off, also as texts', { trading_password: '0', is_default: false, invite_control: '2', password: '0412' }, { trading_password: 0, is_default: 0, invite_control: 2, password: '0412' }],
])('%s', (_, given, tidied) => {
  expect(tidy(given)).toEqual(tidied)
})

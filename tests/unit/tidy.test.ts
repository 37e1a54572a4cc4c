import { expect, test } from 'vitest'
import type { EndpointName } from '@/common/endpoints'
import { listsOf } from '@/common/endpoints'
import { hasGaps, tidy } from '@/common/tidy'

const row = { id: 1 }

/** What the app gets of an answer. */
const arrives = (name: EndpointName, data?: unknown) => (tidy({ data }, listsOf(name)) as { data: unknown }).data

test.each([
  ['a list that came as an object', { list: { 0: row, 1: { id: 2 } } }, { list: [row, { id: 2 }] }],
  ['records that are gone', { list: [row, null, { id: 2 }, null] }, { list: [row, { id: 2 }] }],
  ['a list that was filtered', { list: { 0: row, 2: { id: 2 } } }, { list: [row, { id: 2 }] }],
  ['a list by ids', { list: { 1798848000: row, 1798848001: { id: 2 } } }, { list: [row, { id: 2 }] }],
  ['a list by long ids, the newest first', { list: { 20270105002: row, 20270105001: { id: 2 } } }, { list: [row, { id: 2 }] }],
  ['a list by numbers that aren\'t places', { list: { '01': row, '02': { id: 2 } } }, { list: [row, { id: 2 }] }],
  ['an entry of a form, which goes back', { type: 'text', back_data: { is_must: '1', options: { 1: row } }, front_data: {} }, { type: 'text', back_data: { is_must: '1', options: { 1: row } }, front_data: {} }],
  ['a carrier\'s offer, which goes back', { yida_type: '1', source: '2' }, { yida_type: '1', source: '2' }],
  ['a text', '0', '0'],
  ['codes, and what only looks like one', { order_status: '2', isType: '1', type: '01', no: '7', status: '' }, { order_status: 2, isType: 1, type: '01', no: '7', status: '' }],
  ['switches that are off, also as texts', { trading_password: '0', is_default: false, invite_control: '2', password: '0412' }, { trading_password: 0, is_default: 0, invite_control: 2, password: '0412' }],
])('%s', (_, given, tidied) => {
  expect(tidy(given, { 'list?': [] })).toEqual(tidied)
})

test.each([[{}], [null], [''], [[]], [undefined]])('an empty list as %j', (nothing) => {
  expect(arrives('getFa_fansList', { list: nothing })).toEqual({ list: [] })
  expect(arrives('getAd_List', nothing)).toEqual([])
  expect(arrives('getAd_bankList', nothing)).toEqual({ bankList: [] })
  expect(arrives('postMo_mvScheduling', { dates: nothing, planes: nothing })).toEqual({ dates: [], planes: {} })
})

test('maps by number stay maps, with lists in them', () => {
  const showings = { 1798848000: { 1: row, 2: row } }
  expect(arrives('postMo_mvScheduling', { planes: showings })).toEqual({ dates: [], planes: { 1798848000: [row, row] } })
  expect(arrives('getPro_comPlotBuilding', { 1: { 0: 1, 24: 2 }, 2: [1] })).toEqual({ 1: [1, 2], 2: [1] })
})

test('where its place counts, a row that is gone leaves a gap', () => {
  const prices = { list: [{ fufei: { list: { 0: row, 2: row } }, next_interests: [] }] }
  expect(arrives('postMe_listNew', prices)).toEqual({ list: [{ fufei: { list: [row, null, row] }, next_interests: [] }] })
})

test('an empty record has its lists, but where there may be no record', () => {
  expect(arrives('getFa_fansList', [])).toEqual({ list: [] })
  expect(arrives('getTbb_supplyDetail', [])).toEqual([])
  expect(arrives('postMe_list', { list: [{ tiaojian: [], fufei: [], next_interests: [] }] }))
    .toEqual({ list: [{ tiaojian: [], fufei: [], next_interests: [] }] })
})

test('it is known where rows were left out', () => {
  const lists = [{ 0: row, 2: row }, [row, null], [row], { 0: row, 1: row }, null]
  expect(lists.map(list => hasGaps(arrives('getFa_fansList', { list })))).toEqual([true, true, false, false, false])
  expect(hasGaps(arrives('getAd_List', { 1: row }))).toBe(true)
})

/*
 * Checks that records survive the trip through a page address and that addresses are put together
 * correctly.
 */
import { describe, expect, it } from 'vitest'
import { readRecord, route } from '@/common/route'

describe('readRecord', () => {
  // The bare percent sign matters: decoding "%of" throws, so plain JSON can't simply be decoded
  // first.
  const record = { title_name: '50%off & #1' }
  it.each([
    ['as it was written', JSON.stringify(record), record],
    ['encoded once too often', encodeURIComponent(JSON.stringify(record)), record],
    ['nonsense', '{title', {}],
    ['a plain number', '5', {}],
    ['nothing', undefined, {}],
  ])('reads %s', (_, text, result) => expect(readRecord(text)).toEqual(result))
})

describe('route', () => {
  it('leaves out what has no value and keeps what the path has', () => {
    // Zero counts as a value and stays.
    expect(route('/a/b/c?type=1', { id: 0, name: 'x&y', empty: undefined, none: null })).toBe('/a/b/c?type=1&id=0&name=x%26y')
  })
})

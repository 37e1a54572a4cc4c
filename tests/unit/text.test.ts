import { describe, expect, it } from 'vitest'
import { getQueryStringUrl, initialOf, maskName, randomString } from '@/common/text'
import { parseTimeFun } from '@/common/time'
import { inChina } from './support/inChina'

describe('parseTimeFun', () => {
  const time = inChina('2024-05-04T08:05:09')

  it('takes seconds and milliseconds, as numbers or texts', () => {
    const text = '2024-05-04 08:05:09'
    expect([time, time / 1000, String(time / 1000)].map(value => parseTimeFun(value))).toEqual([text, text, text])
  })

  it.each([['day', '2024-05-04'], ['minute', '2024-05-04 08:05'], ['long', '2024年5月4日 08:05'], ['monthDay', '05-04'], ['short', '5月4日 08:05']] as const)('format %s is %s', (format, text) => {
    expect(parseTimeFun(time, format)).toBe(text)
  })

  it('shows no date for no time, and leaves a written date alone', () => {
    expect([0, '', undefined, '2024-05-04'].map(value => parseTimeFun(value, 'day'))).toEqual(['', '', '', '2024-05-04'])
  })
})

it.each([
  ['https://a.example/?PMID=7&smid=2', 'pmid', '7'],
  ['https://a.example/?xpmid=7', 'pmid', null],
  ['pmid=7', 'pmid', null],
  ['?name=%E5%BA%97+%26&b=1', 'name', '店+&'],
  ['?name=%u5E97', 'name', '店'],
  ['?name=100%', 'name', '100%'],
])('the query of %s has for %s: %s', (address, key, value) => {
  expect(getQueryStringUrl(address, key)).toBe(value)
})

it('randomString follows the time with characters between the bounds', () => {
  expect(randomString()).toMatch(/^\d{13}[\da-zA-Z]{2}$/)
  const lengths = Array.from({ length: 300 }, () => randomString(5, 10).length - 13)
  expect([Math.min(...lengths), Math.max(...lengths)]).toEqual([5, 10])
})

it('an emoji in a name is not cut in half', () => {
  expect([initialOf('🐼小满'), maskName('🐼小满'), initialOf(''), maskName('林小满')]).toEqual(['🐼', '*小满', '', '*小满'])
})

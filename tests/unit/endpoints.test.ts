import { expect, test } from 'vitest'
import type { EndpointName } from '../../src/common/endpoints'
import { endpoints, requestOf } from '../../src/common/endpoints'
import { tidy } from '../../src/common/tidy'

const files = import.meta.glob<Record<string, unknown>>('../../src/common/endpoints/*.ts', { eager: true })

const tables = Object.values(files)
  .flatMap(file => Object.entries(file))
  .filter(([name]) => name.endsWith('Endpoints'))
  .map(([, table]) => table as Record<string, string>)

// A name in two tables, or a table left out of the merge, would send a request to the wrong place.
test('every table is merged and no name stands in two of them', () => {
  const names = tables.flatMap(table => Object.keys(table))

  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([])
  expect(Object.keys(endpoints).sort()).toEqual(names.sort())
})

// The path is joined to the host as it stands.
test('every path is absolute and clean', () => {
  const broken = (Object.keys(endpoints) as EndpointName[]).filter(name => !/^(\/[\w.-]+)+$/.test(requestOf(name).path))

  expect(broken).toEqual([])
})

test('names for the same server action share its path', () => {
  expect(endpoints.getAd_RegionByLocationList).toBe(endpoints.getAd_RegionByLocation)
  expect(endpoints.postLa_rankList).toBe(endpoints.postMa_BankList)
  expect(requestOf('getMv_adList').path).toBe(requestOf('postRed_listofad').path)
  expect(endpoints.postTbb_submitPay).toBe(endpoints.postTbb_pay)
})

/** What an answer has in all fields of a type when the server has written this. */
function arrivesAs(type: string, written: unknown) {
  const sources = Object.values(import.meta.glob<string>('../../src/common/endpoints/*.ts', { eager: true, query: '?raw', import: 'default' }))
  const names = sources.flatMap(source => [...source.matchAll(new RegExp(`(\\w+)\\??: ${type}\\b`, 'g'))].map(([, name]) => name))
  return names.map(name => ({ name, value: (tidy({ [name]: written }) as Record<string, unknown>)[name] }))
}

// A field is compared as a number where its type says so: by its name it has to become one.
test('every field that is a code in the tables is one in an answer', () => {
  const codes = arrivesAs('Code', '7')

  expect(codes.length).toBeGreaterThan(0)
  expect(codes.filter(({ value }) => value !== 7)).toEqual([])
})

test('what goes back to the server stays as it came', () => {
  const parts = arrivesAs('AsItCame', { status: '1' })

  expect(parts.length).toBeGreaterThan(0)
  expect(parts.filter(({ value }) => (value as { status: unknown }).status !== '1')).toEqual([])
})

import { expect, test } from 'vitest'
import { endpoints } from '../../src/common/endpoints'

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
  const broken = Object.entries(endpoints).filter(([, path]) => !/^(\/[\w.-]+)+$/.test(path))

  expect(broken).toEqual([])
})

test('names for the same server action share its path', () => {
  expect(endpoints.getAd_RegionByLocationList).toBe(endpoints.getAd_RegionByLocation)
  expect(endpoints.postLa_rankList).toBe(endpoints.postMa_BankList)
  expect(endpoints.getMv_adList).toBe(endpoints.postRed_listofad)
  expect(endpoints.postTbb_submitPay).toBe(endpoints.postTbb_pay)
})

/*
 * Checks how the country table is grouped for display, from the popular ones through the letters
 * to the rest.
 */
import { expect, test } from 'vitest'
import { countryTable, groupCountries } from '@/hetero/country/countries'

test('countries stand under their letter, those without one at the end', () => {
  const groups = groupCountries()
  const names = (key: string) => groups.find(group => group.key === key)?.countries.map(({ zh }) => zh)
  // W and X have no heading.
  expect(groups.map(({ key }) => key).join('')).toBe('热门ABCDEFGHIJKLMNOPQRSTUVYZ其他')
  expect(names('热门')).toEqual(['中国', '美国', '俄罗斯', '英国', '法国', '德国', '日本', '韩国', '加拿大'])
  expect(names('C')?.slice(0, 3)).toEqual(['中国', '喀麦隆', '加拿大'])
  expect(names('其他')).toHaveLength(9)
  // Counts distinct English names, so a name that is lost or entered twice changes the number.
  expect(new Set(countryTable.map(({ en }) => en)).size).toBe(189)
})

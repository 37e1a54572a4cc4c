import { expect, it } from 'vitest'
import { inGroups } from '@/components/order/inGroups'

it.each([
  [88300300568, '8830 0300 568'],
  ['196595', '196 595'],
  ['004519887', '004 519 887'],
  ['AB12CD34EF', 'AB12 CD34 EF'],
  ['4821', '4821'],
  ['XWC2608 1180 4471', 'XWC2608 1180 4471'],
  ['https://a.example/c', 'https://a.example/c'],
  ['--', '--'],
])('%s is read out as %s', (code, groups) => {
  expect(inGroups(code).join(' ')).toBe(groups)
})

import { expect, test } from 'vitest'
import { listsOf } from '@/common/endpoints'
import type { TeamBuyGoods } from '@/common/endpoints/teamBuy'
import { tidy } from '@/common/tidy'
import { kindsOf } from '@/community/goods/kinds'
import { useSku } from '@/composables/useSku'

test('who chooses 5kg gets 5kg, also when 2.5kg is gone', () => {
  const answer = { specs: [{ spec_name: '规格', spec_values: ['1kg', '2.5kg', '5kg'] }], sku_list: { 0: { id: 1, stock: 9 }, 2: { id: 3, stock: 9 } } }
  const choice = useSku(kindsOf((tidy({ data: answer }, listsOf('getTbb_goodsDetail')) as { data: TeamBuyGoods }).data))
  expect(choice.rows[0].values.map(({ value, soldOut }) => [value, soldOut])).toEqual([['1kg', false], ['2.5kg', true], ['5kg', false]])
  choice.choose(0, '5kg')
  expect(choice.chosen?.id).toBe(3)
})

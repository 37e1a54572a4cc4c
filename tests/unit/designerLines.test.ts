/*
 * Runs one goods record through the card of each line of business, with small changes, and checks
 * the text by which a deal is shared.
 */
import { expect, it } from 'vitest'
import { savingOf, shareText } from '@/components/designer/town/deal'
import type { LineName } from '@/components/designer/goods/lines'
import { lines } from '@/components/designer/goods/lines'

const goods = {
  id: 1, main_img: '', title: '', goods_name: '', min_price: 80, price: 6.8, cost_price: 26.9, market_price: 49, min_line_price: 12, point_price: 3,
  unit: '次', praise_rate: 99, is_multi_spec: 1, sale_num: '3', virtual_sale_num: '4',
}

// The plain form, used within a category, drops the unit. 起 marks a price that others may exceed
// and goes away when is_multi_spec is '0', though as a text that is truthy. Sales are added as
// numbers, 3 + 4 = 7.
it.each<[string, LineName, object, boolean, object]>([
  ['a service', 'homeServices', {}, false, { money: 80, unit: '起/次', left: '99%', right: '7' }],
  ['a service of one kind', 'homeServices', { is_multi_spec: '0' }, false, { unit: '/次' }],
  ['a service in its category', 'homeServices', {}, true, { money: 80, unit: undefined }],
  ['a supply with points', 'supplyChain', {}, false, { money: 26.9, tags: ['积分抵现￥3'], left: '¥49' }],
  ['a supply without', 'supplyChain', { point_price: '0' }, true, { tags: undefined }],
  ['a team buy', 'teamBuy', {}, false, { money: 6.8, unit: '起', left: '￥12', right: '7' }],
  ['a team buy in its category', 'teamBuy', { is_multi_spec: false }, true, { unit: undefined, left: '12' }],
])('%s says what it costs', (_, line, change, plain, card) => {
  expect(lines[line].card({ ...goods, ...change }, plain)).toMatchObject(card)
})

it('a deal tells friends what it spares', () => {
  const deal = { name: '双人餐', origin_price: '58', sell_price: 39.9 }
  // 58 - 39.9 gives 18.10, always with two decimals.
  expect(savingOf(deal)).toBe('18.10')
  // The original price stays as it came, ￥58, while the current one is padded to ￥39.90. Line
  // breaks and tabs belong to the message.
  expect(shareText(deal, 'https://a.example/1')).toBe(
    '【推荐】￥双人餐\n\n\t\t\t【现价】￥39.90 【原价】￥58\n\n\t\t\t【省】￥18.10\n\n\t\t\t【下单链接】https://a.example/1')
})

import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import type { ComboDish, TableCombo, TableDish } from '@/common/endpoints/tableOrder'
import { ask } from '@/common/send'
import { choiceOf, comboLine, endOrder, noteOrder, orderedGoods, readCart, totalOf, useTableCart } from '@/o2o/scan/tableCart'
import { tableOf } from '@/o2o/scan/tableShop'

vi.mock('@/common/send', () => ({ ask: vi.fn() }))

const dish = (id: number, is_multi_spec: 1 | 2 | 3, prices: number[]): TableDish => ({
  id, is_multi_spec, title: `${id}`, second_title: '', main_img: '', category_id: 1, min_price: prices[0], min_line_price: 99, specs: '', attrs: [],
  sku_list: prices.map((price, at) => ({ id: id * 10 + at, price, line_price: 99, spec_value: `规格${at}` })),
})
const part = (sku_id: number): ComboDish => ({ ...dish(sku_id, 2, []), sub_goods_id: 7, sku_list: [{ sku_id, price: 3, spec_value: '大' }] })
const combo = (id: number) => ({ ...dish(id, 3, [30]), sub_goods: [] }) as TableCombo

test('a cart is ordered as the server prices it: extras and parts by their ids', () => {
  const cart = useTableCart()
  cart.open('5')
  cart.add(dish(1, 1, [12.5]))
  cart.setPieces(cart.lines.value[0], 2)
  cart.add(dish(2, 2, [6, 8]), 1)
  Object.assign(cart.lines.value[1], { sku_attr: ['加辣'], sku_attr_id: [4] })
  cart.takeCombo(comboLine(combo(3), [choiceOf(part(70), 0, { sku_attr: ['去冰'], sku_attr_id: [9] })], 1))

  expect(totalOf(cart.lines.value)).toBe('63.00')
  expect(cart.piecesIn('1')).toBe(4)
  expect(orderedGoods(cart.lines.value)).toEqual([
    { goods_id: 1, sku_id: 10, num: 2, price: 12.5, attrs: [], sub_goods: [] },
    { goods_id: 2, sku_id: 21, num: 1, price: 8, attrs: [{ attr_id: 4 }], sub_goods: [] },
    { goods_id: 3, sku_id: 30, num: 1, price: 30, attrs: [], sub_goods: [{ goods_id: 7, sku_id: 70, num: 1, attrs: [{ attr_id: 9 }] }] },
  ])
})

test('the same set counts with its new pieces, another one stands beside it', () => {
  const cart = useTableCart()
  cart.takeCombo(comboLine(combo(1), [choiceOf(part(23)), choiceOf(part(4))], 1))
  cart.takeCombo(comboLine(combo(1), [choiceOf(part(2)), choiceOf(part(34))], 1))
  cart.takeCombo(comboLine(combo(1), [choiceOf(part(23)), choiceOf(part(4))], 3))
  const spiced = (...ids: number[]) => comboLine(combo(1), [choiceOf(part(23), 0, { sku_attr: [], sku_attr_id: ids }), choiceOf(part(4))], 5)
  cart.takeCombo(spiced(8, 9))
  cart.takeCombo(spiced(9, 8))
  expect(cart.lines.value.map(({ num }) => num)).toEqual([3, 1, 5])
})

test('what no cart can be read from is an empty one', () => {
  for (const text of ['', '{"a":1}', '[{', 'null']) {
    uni.setStorageSync('5shopInfoGoods', text)
    expect(readCart('5')).toEqual([])
  }
})

test.each([['8', '8'], ['A区 靠窗 12 号大圆桌（左手边第二张）', 'A区 靠窗 12 号大圆桌（左手边第二张）'], ['https://example.com/?id=2&taskNum=12', '12'], ['https://example.com/t/7', 'https://example.com/t/7']])('the code %s is that of table %s', (text, expected) => {
  expect(tableOf(text)).toBe(expected)
})

test('an order takes its dishes out of the cart once it is paid, here or elsewhere', async () => {
  const status: Record<string, number> = { D1: 0, D2: 3 }
  vi.mocked(ask).mockImplementation(async (name, params) => {
    const order_no = `D${String(params?.order_id)}`
    return name === 'getOt_scanOrderList' ? { orders: [{ id: 2 }, { id: 1 }] } : { order_no, order_status: status[order_no] } as never
  })
  const menu = useTableCart()
  menu.open('5')
  menu.lines.value = []
  menu.add(dish(1, 1, [12.5]))
  await nextTick()
  noteOrder('5', 'D1')
  // The menu under the checkout hears of a new price meanwhile.
  menu.lines.value[0].min_price = 13
  await nextTick()
  await menu.renew()
  expect(menu.lines.value).toHaveLength(1)

  // A second one of them is wanted, and a drink; both are ordered anew, but the first order is the one that is paid.
  menu.setPieces(menu.lines.value[0], 2)
  menu.add(dish(2, 1, [6]))
  status.D1 = 1
  await nextTick()
  noteOrder('5', 'D2')
  await menu.renew()
  expect(menu.lines.value.map(({ goods_id, num }) => [goods_id, num])).toEqual([[1, 1], [2, 1]])

  await nextTick()
  noteOrder('5', 'D3')
  endOrder('D3')
  expect(menu.lines.value).toEqual([])
})

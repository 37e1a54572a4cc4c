import { expect, test } from 'vitest'
import { ref } from 'vue'
import type { SkuOptions } from '@/composables/useSku'
import { useSku } from '@/composables/useSku'
import { phone } from './support/phone'

interface Sku {
  id: number
  stock: number
  spec_values: { level: number, spec_name: string, spec_value: string }[]
}

const sku = (id: number, stock: number, ...values: string[]): Sku => ({
  id,
  stock,
  spec_values: values.map((spec_value, index) => ({ level: index + 1, spec_name: ['颜色', '尺码', '版本'][index], spec_value })),
})

const shown = (skus: Sku[], options?: SkuOptions<Sku>) => useSku(skus, options).rows.map(row => row.values.map(({ value }) => value))

test.each<[name: string, skus: Sku[], options: SkuOptions<Sku>, rows: string[][]]>([
  ['whole numbers first, rising', [sku(1, 1, '10'), sku(2, 1, '2'), sku(3, 1, '红'), sku(4, 1, '1'), sku(5, 1, '07')], {}, [['1', '2', '10', '红', '07']]],
  ['as the server lists them', [sku(1, 1, '10'), sku(2, 1, '2'), sku(3, 1, '红')], { numbersFirst: false }, [['10', '2', '红']]],
  ['only the sizes of the chosen colour', [sku(1, 1, '红', 'L'), sku(2, 1, '蓝', 'S'), sku(3, 1, '红', 'M')], {}, [['红', '蓝'], ['L', 'M']]],
  ['a size that is called like a colour', [sku(1, 1, '白', 'L'), sku(2, 1, '红', '白')], {}, [['白', '红'], ['L']]],
  ['the last specification on top', [sku(1, 1, '红', 'L'), sku(2, 1, '蓝', 'L')], { top: 'last' }, [['L'], ['红', '蓝']]],
  ['no specifications', [sku(1, 1)], {}, []],
  ['a specification without a value', [{ ...sku(1, 1), spec_values: [{ level: 1, spec_name: null, spec_value: null }] as never }], {}, []],
])('groups SKUs: %s', (_, skus, options, rows) => {
  expect(shown(skus, options)).toEqual(rows)
})

test('what is sold out can\'t be chosen, and isn\'t to begin with', () => {
  const choice = useSku([sku(1, 0, '红', 'L'), sku(2, 3, '红', 'M'), sku(3, 0, '蓝', 'L')])
  expect(choice.chosen?.id).toBe(2)

  choice.choose(0, '蓝')
  choice.choose(1, 'L')
  expect(choice.chosen?.id).toBe(2)
  expect(choice.rows.map(row => row.values.filter(({ soldOut }) => soldOut).map(({ value }) => value))).toEqual([['蓝'], ['L']])
})

test('another value on top leaves what was chosen below, where that can be had', () => {
  const choice = useSku([sku(1, 1, 'S', '红'), sku(2, 1, 'S', '蓝'), sku(3, 1, 'M', '红'), sku(4, 1, 'M', '蓝'), sku(5, 1, 'L', '红'), sku(6, 0, 'L', '蓝')])
  choice.choose(1, '蓝')
  choice.choose(0, 'M')
  expect(choice.values).toEqual(['M', '蓝'])
  choice.choose(0, 'L')
  expect(choice.values).toEqual(['L', '红'])
})

test('nothing is bought before the SKU is known, or beyond its stock', () => {
  const skus = ref<Sku[]>()
  const choice = useSku(skus, { min: () => 2 })
  expect(choice.take()).toBeUndefined()

  skus.value = [sku(7, 3)]
  expect(choice.take()?.id).toBe(7)
  choice.quantity = 4
  expect(choice.take()).toBeUndefined()
  expect(phone.toasts.at(-1)).toBe('超出最大库存')
})

test.each([[5, 5, 12, 10], [1, 5, 12, 11], [20, 5, 12, 20], [0, 0, 0, 9999]])('from %i on by %i with %i in stock: %i at most', (min, step, max, most) => {
  expect(useSku([sku(1, 100)], { min: () => min, step: () => step, max: () => max }).max).toBe(most)
})

test.each([
  ['sold out', [sku(1, 1, '白', 'M'), sku(2, 0, '白', 'L'), sku(3, 0, '黑', 'M'), sku(4, 1, '黑', 'L')]],
  ['not sold at all', [sku(1, 1, '白', 'M'), sku(4, 1, '黑', 'L')]],
])('with all values listed, a tap finds what can be had, where the other combinations are %s', (_, skus) => {
  const choice = useSku(skus, { levels: () => [{ name: '尺码', values: ['M', 'L', 'XL'] }, { name: '颜色', values: ['白', '黑'] }] })
  expect(choice.rows.map(row => row.values.map(({ value }) => value))).toEqual([['M', 'L', 'XL'], ['白', '黑']])
  expect(choice.rows.flatMap(row => row.values).filter(({ soldOut }) => soldOut)).toEqual([])

  choice.choose(1, '黑')
  expect(choice.values).toEqual(['L', '黑'])
  choice.choose(0, 'M')
  expect(choice.chosen?.id).toBe(1)

  choice.choose(0, 'XL')
  expect(choice.chosen?.id).toBe(1)
  expect(phone.toasts).toEqual(['未找到此规格商品'])
})

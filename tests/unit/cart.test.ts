import { expect, test } from 'vitest'
import type { CartLine } from '@/common/endpoints/mall'
import { store } from '@/common/store'
import { countOf, sumOf } from '@/composables/useCart'
import { unitPrice, useMallCart } from '@/pages/cart/useCart'
import { openPage } from './support/page'
import { phone } from './support/phone'

const settled = () => new Promise(resolve => setTimeout(resolve))

const line = (id: number, rest: Partial<CartLine> = {}): CartLine => ({
  id, goods_id: id * 10, sku_id: id * 100, spid: 1, title: '', main_img: '', spec_param: [],
  price: 10, level_buy_price: 8, open_level_buy: 0, number: 1, stock: 9, status: 1, is_select: 0, ...rest,
})

test.each<[name: string, lines: Partial<CartLine>[], sum: number, count: number | string]>([
  ['member prices where they count', [{ price: 9.9, number: 3 }, { open_level_buy: 1, level_buy_price: 5.55, number: 2 }], 40.8, 5],
  ['prices that come as texts', [{ price: '0.10', number: 3 }, { price: '0.20' }], 0.5, 4],
  ['no cent is made up', [{ price: 1.155, number: 1 }, { price: 1.155, number: 1 }], 2.3, 2],
  ['many pieces', [{ price: 1, number: 60 }, { price: 1, number: 60 }], 120, '99+'],
  ['nothing', [], 0, 0],
])('adds up the cart: %s', (_, lines, sum, count) => {
  const cart = lines.map((rest, at) => line(at, rest))
  expect(sumOf(cart, unitPrice)).toBe(sum)
  expect(countOf(cart)).toBe(count)
})

const groups = (shops: CartLine[][]) => ({ list: shops.map(goods_list => ({ merchant_logo: '', merchant_name: '', goods_list })) })

/** A cart of several shops; `sent` are the parameters of the changes on their way. */
async function openCart(...shops: CartLine[][]) {
  const { result: cart, tell } = openPage(useMallCart)
  await settled()
  phone.requests[0].succeed(groups(shops))
  await settled()
  const asked = (word: string) => phone.requests.filter(({ path }) => path.endsWith(word))
  return { cart, tell, lines: () => cart.lines.value, asked, sent: (word: string) => asked(word).map(({ options }) => options.data) }
}

test('only marks that change are sent, one change after the other', async () => {
  const { cart, lines, asked, sent } = await openCart([line(1), line(2, { is_select: 1 })], [line(3)])
  cart.toggleAll()
  cart.toggleLine(lines()[2])
  await settled()
  expect(sent('select')).toEqual([{ ids: '1,3', is_select: 1 }])

  asked('select')[0].succeed(null)
  await settled()
  expect(sent('select')[1]).toEqual({ ids: '3', is_select: 0 })
  expect(cart.selectedPrice.value).toBe(20)

  cart.toggleShop(cart.list.value[0])
  expect(lines().map(({ is_select }) => is_select)).toEqual([0, 0, 0])
})

test('pieces that come as a text are a number for the checkout', async () => {
  const { lines } = await openCart([line(1, { number: '2' as unknown as number })])
  expect(lines()[0].number).toBe(2)
})

test('a refused number goes back to what the server has, on its own line only', async () => {
  const { cart, lines, asked, sent } = await openCart([line(1, { number: 2 }), line(2, { number: 2, goods_id: 10 })])
  cart.changeNumber(lines()[0], 3)
  cart.changeNumber(lines()[0], 4)
  cart.changeNumber(lines()[0], 5)
  expect(sent('edit')).toEqual([{ id: 1, opType: 'eq', opVal: 3 }])

  asked('edit')[0].succeed(null)
  await settled()
  expect(sent('edit')[1]).toMatchObject({ opVal: 5 })
  asked('edit')[1].answer({ code: 400, msg: '库存不足', data: null })
  await settled()
  expect(lines().map(({ number }) => number)).toEqual([3, 2])

  cart.changeNumber(lines()[0], 4)
  asked('edit')[2].fail()
  await settled()
  expect(lines()[0].number).toBe(3)
})

test('selected lines are ordered by their id; one that isn\'t sold any more stops the order', async () => {
  const { cart, lines } = await openCart([line(31, { is_select: 1, number: 3 }), line(7, { is_select: 1 })], [line(12, { is_select: 1 }), line(9, { status: 0 })])
  cart.toggleLine(lines()[3])
  await cart.settle()
  expect(phone.toasts).toEqual(['选中的有失效商品，无法结算'])
  expect(phone.pages).toEqual([])

  cart.toggleLine(lines()[3])
  await cart.settle()
  expect(store.get('handedOver')?.[0].given).toMatchObject([{ cart_id: 7 }, { cart_id: 12 }, { cart_id: 31, goods_id: 310, goods_sku_id: 3100, weight: 0, number: 3 }])
  expect(phone.pages).toMatchObject([expect.stringContaining('pages/order/confirmOrder?handed=')])
})

test('the cart is asked for again after all changes, and what is changed meanwhile stays', async () => {
  const { cart, tell, lines, asked } = await openCart([line(1), line(2), line(3)])
  cart.changeNumber(lines()[0], 2)
  void tell('onShow')
  await settled()
  expect(asked('cart/index')).toHaveLength(1)

  asked('edit')[0].succeed(null)
  await settled()
  cart.toggleLine(lines()[1])
  asked('cart/index')[1].succeed(groups([[line(1, { number: 2 }), line(2), line(3, { number: 7 })]]))
  await settled()
  expect(lines().map(({ number, is_select }) => [number, is_select])).toEqual([[2, 0], [1, 1], [7, 0]])
})

test('what has just been ordered can\'t be ordered again while the cart is loading', async () => {
  const { cart, tell, asked } = await openCart([line(1, { is_select: 1 })])
  void tell('onShow')
  await settled()
  void cart.settle()
  await settled()
  expect(phone.pages).toEqual([])

  asked('cart/index')[1].succeed(groups([]))
  await settled()
  expect(phone.pages).toEqual([])
  expect(phone.toasts.at(-1)).toBe('请选择商品结算')
})

test.each([
  ['when it is opened', ''],
  ['after a look at something else', 'back'],
  ['where a page of it got lost', 'lost'],
])('a cart of several pages is ordered whole %s', async (_, before) => {
  const many = (from: number, count: number) => groups(Array.from({ length: count }, (_, at) => [line(from + at, { is_select: 1 })]))
  const { result: cart, tell } = openPage(useMallCart)
  await settled()
  async function comes() {
    for (const page of [many(1, 10), many(11, 4)]) {
      expect(phone.pages).toHaveLength(0)
      phone.requests.at(-1)?.succeed(page)
      await settled()
    }
  }
  if (before === 'back') {
    await comes()
    void tell('onShow')
  }
  if (before === 'lost') {
    phone.requests.at(-1)?.succeed(many(1, 10))
    await settled()
    phone.requests.at(-1)?.fail()
  }
  await settled()
  void cart.settle()
  await settled()
  await comes()
  expect(store.get('handedOver')?.[0].given).toHaveLength(14)
})

test('all that is sold is chosen at once, also where something was marked that isn\'t any more', async () => {
  const { cart, lines, sent } = await openCart([line(21, { status: 0, is_select: 1 }), line(22)], [line(23, { status: 0 }), line(24, { is_select: 1 })])
  cart.toggleAll()
  expect(lines().map(({ is_select }) => is_select)).toEqual([0, 1, 0, 1])
  await cart.settle()
  expect(store.get('handedOver')?.[0].given).toMatchObject([{ cart_id: 22 }, { cart_id: 24 }])

  cart.toggleAll()
  cart.toggleAll(true)
  await settled()
  expect(sent('select')).toEqual([{ ids: '22', is_select: 1 }])
  expect(lines().map(({ is_select }) => is_select)).toEqual([1, 1, 1, 1])
})

test('several are deleted after a question, and can\'t be ordered while the rest is loading', async () => {
  const { cart, lines, asked } = await openCart([line(1, { is_select: 1 }), line(2)], [line(3, { is_select: 1 })])
  void cart.deleteSelected()
  expect(asked('delete')).toHaveLength(0)
  phone.asked('showModal').success({ confirm: true, cancel: false, errMsg: '' })
  await settled()
  asked('delete')[0].succeed(null)
  await settled()
  expect(lines().map(({ id }) => id)).toEqual([2])
  expect(cart.list.value).toHaveLength(1)
  await cart.settle()
  expect(phone.toasts.at(-1)).toBe('请选择商品结算')
  asked('cart/index')[1].succeed(groups([[line(2)]]))
})

test('nothing is deleted when nothing is selected', async () => {
  const { cart, asked } = await openCart([line(1)])
  await cart.deleteSelected()
  expect(asked('delete')).toHaveLength(0)
})

/*
 * Runs the confirm page's composable with a quote and an order endpoint of its own and answers its
 * requests by hand, to see which address_id goes out with the order. With a real item in the quote
 * it is the default address, 7; with virtual items alone there is none. The address list and the
 * quote have to be answered before submit, with a pause after each step.
 */
import { expect, test, vi } from 'vitest'
import type { UserInfo } from '@/common/records'
import { store } from '@/common/store'
import { useConfirmPage } from '@/components/order/useConfirmPage'
import { openPage } from './support/page'
import { phone } from './support/phone'

/**
 * The timer fires after the promise callbacks that are already queued, so the page has taken in an
 * answer before the test goes on.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))

test.each([
  ['something in it is sent', [1, 0], 7],
  ['all of it is virtual', [1, 1], undefined],
])('an order goes to an address when %s', async (_, virtual, address_id) => {
  vi.stubGlobal('sessionStorage', { getItem: () => null, setItem: () => {}, removeItem: () => {} })
  vi.stubGlobal('addEventListener', () => {})
  store.set('uSid', 's1')
  store.set('userInfo', { no: 'u1' } as UserInfo)
  const { result: page } = openPage(() => useConfirmPage({
    quote: { name: 'postSh_orderExpenses', params: () => ({}) },
    place: { name: 'postSh_placeOrder', params: (_, notes, address) => ({ address_id: address?.id }), order: ({ trade_id }) => trade_id },
    model: 'shop',
    payment: () => ({ endpoint: 'postSh_handlePay', params: {}, orderNo: '', amount: 0, model: 'shop' }),
  }))
  const asked = (word: string) => phone.requests.find(({ path }) => path.includes(word))
  page.begin(1)
  await settled()
  asked('site/list')?.succeed([{ id: 7, is_default: 1 }])
  // Each flag becomes a shop with one item: [1, 0] gives a virtual item in one shop and a real one
  // in another, and that one is enough to need an address.
  asked('order-expenses')?.succeed({ payId: 'q1', date_list: [], every_biz_money: virtual.map(is_virtual => ({ spid: is_virtual, sku_list: [{ is_virtual }] })) })
  await settled()

  // Nothing here answers the order, so the test looks at the request that went out and doesn't
  // wait for submit to end.
  void page.submit()
  await settled()
  expect(asked('place-order')?.options.data).toEqual({ address_id })
})

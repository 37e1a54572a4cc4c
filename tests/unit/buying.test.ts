import { expect, test, vi } from 'vitest'
import type { UserInfo } from '@/common/records'
import { store } from '@/common/store'
import { useBuying } from '@/composables/useBuying'
import { phone } from './support/phone'

const skus = [{ id: 2, stock: 5, spec_values: [] }]

function logIn() {
  store.set('uSid', 'sid-1')
  store.set('userInfo', { no: '8001' } as UserInfo)
}

test('SKUs that come with the goods are taken when the buyer taps', async () => {
  logIn()
  const goods: { skus?: typeof skus } = {}
  const buy = vi.fn()
  const { order } = useBuying({ skus: () => goods.skus, several: () => false, buy })
  await order()
  expect(buy).not.toHaveBeenCalled()
  expect(phone.toasts).toEqual(['商品规格暂不可用,请稍候再试'])

  goods.skus = skus
  await order()
  expect(buy).toHaveBeenCalledWith(skus[0], 2)
})

test('a guest may look at the choice where the page says so, and logs in to buy', async () => {
  const buy = vi.fn()
  const { choose, order, shopCarBox, confimChooseGood } = useBuying({ skus: async () => skus, several: () => true, forGuests: true, buy })
  await order()
  expect(shopCarBox.value).toBe(false)
  await choose()
  expect(shopCarBox.value).toBe(true)

  await confimChooseGood(skus[0])
  expect(buy).not.toHaveBeenCalled()
  expect(phone.toasts.at(-1)).toBe('你还未登录')
  logIn()
  await confimChooseGood(skus[0])
  expect(buy).toHaveBeenCalledOnce()
})

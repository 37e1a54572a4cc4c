import { describe, expect, it } from 'vitest'
import type { AffiliateGoods } from '@/common/endpoints/affiliate'
import type { AffiliateSettings } from '@/components/designer/goods/affiliate'
import { affiliateCard, affiliateShape, sourceOfGoods } from '@/components/designer/goods/affiliate'
import { categoryParams, firstOrder, nextOrder } from '@/components/designer/category/categoryOrder'
import type { Source } from '@/components/designer/category/sources'
import { readSettings } from '@/components/designer/settings'

describe('the sort bar', () => {
  /** The codes that the taps on columns lead to, one after the other. */
  const codes = (source: Source, columns: number[]) => {
    let order = firstOrder(source)
    return [order.code, ...columns.map(column => (order = nextOrder(source, order, column)).code)]
  }

  it.each([
    ['the mall turns each column around', 'mall', [0, 0, 2, 2, 2, 3], [5, 6, 5, 3, 4, 3, 7]],
    ['a platform has one overall order', 'taobao', [0, 1, 1, 0], [0, 0, 1, 2, 0]],
    ['the points mall begins with what sells best', 'pointsMall', [1, 2], [1, 2, 3]],
  ] as const)('%s', (_, source, taps, expected) => {
    expect(codes(source, [...taps])).toEqual(expected)
  })

  const query = (source: Source, column?: number) => {
    const order = column === undefined ? firstOrder(source) : nextOrder(source, firstOrder(source), column)
    return categoryParams(source, { cid: 8, order, coupon: true })
  }

  it.each([
    ['mall', undefined, { categoryId: 8, goods_type: 1, field: 'sort', type: 'desc' }],
    ['mall', 2, { field: 'price', type: 'desc' }],
    ['pointsMall', undefined, { categoryId: 8, goods_type: 2, field: 'sale_num', type: 'desc', sort: 1 }],
    ['pointsMall', 1, { field: 'sale_num', type: 'asc', sort: 2 }],
    ['pointsMall', 2, { field: 'point', type: 'desc', sort: 3 }],
    ['jd', 1, { cid: 8, coupon: 1, sort: 1 }],
    ['wph', 2, { cid: 8, coupon: undefined, sort: 3 }],
  ] as const)('asks %s, column %s, in its own words', (source, column, expected) => {
    expect(query(source, column)).toMatchObject(expected)
  })
})

describe('affiliate goods', () => {
  const goods: AffiliateGoods = {
    goodsid: 'a', title: '', img: '', logo: '', coupon_price: 20, discount: '3.5', estimated_earnings: '2.5', estimated_earnings_point: 30, price: 9.9, origin_price: 29.9, volume: 12000,
  }
  const look = { ...affiliateShape.content_style, coupon_style: 1, brokerage_style: 1 }

  it.each([
    ['a coupon and a rebate', {}, 'taobao' as const, look, '+' as const, ['20元券', '自购返2.5佣金+30积分']],
    ['a discount at Vipshop', {}, 'wph' as const, look, '/' as const, ['3.5折', '自购返2.5佣金/30积分']],
    ['an empty line without a coupon', { coupon_price: 0, estimated_earnings: 0, estimated_earnings_point: '0' }, 'taobao' as const, look, '+' as const, ['']],
    ['a rebate in points alone', { estimated_earnings: 0 }, 'jd' as const, { ...look, coupon_style: 0 }, '+' as const, ['自购返30积分']],
    ['nothing that the operator left out', {}, 'jd' as const, { ...look, coupon_style: 0, brokerage_style: 0 }, '+' as const, undefined],
  ])('tell of %s', (_, change, partner, style, by, tags) => {
    expect(affiliateCard({ ...goods, ...change }, partner, style, by).tags).toEqual(tags)
  })

  const settings = (goods_type: number, use_goods: object): AffiliateSettings =>
    readSettings(JSON.stringify({ global_element: { goods_type }, goods: { use_goods } }), affiliateShape)
  const category = [{ params: { level: 1, category_id: 7, key: 'hot' } }]

  it.each([
    ['a category', settings(2, { key: 2, category, sort: 3 }), 'postTk_jdList', { coupon: 1, level: 1, cid: 7, sort: '3' }],
    ['a feed', settings(2, { key: 3, category }), 'postTk_goodsList', { category: 7, key: 'hot', device_type: 'IMEI' }],
    ['no category', settings(4, { key: 2 }), 'postTk_wphList', {}],
  ])('come from %s', (_, given, name, params) => {
    expect(sourceOfGoods(given)).toMatchObject({ name, params })
  })

  it('come from nowhere when the settings name no source', () => {
    expect([settings(9, { key: 2, category }), settings(1, { key: 5, category })].map(sourceOfGoods)).toEqual([undefined, undefined])
  })
})

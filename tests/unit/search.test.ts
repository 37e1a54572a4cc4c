/*
 * Checks the way from a kind of goods to its results: which page opens, what its route carries,
 * how that page reads it back and which parameters it finally sends. The routes go through a query
 * parser as they would on a real page, so writing and reading are tested against each other.
 * Orders are built by replaying taps on the sort columns.
 */
import { describe, expect, it } from 'vitest'
import type { PlatformDefaultConfig } from '@/common/records'
import { nextOrder } from '@/components/designer/category/categoryOrder'
import { orderOf, paramsOf, readSearch } from '@/search/goodslist/results'
import { goodsPageOf, offeredKinds, recommendationsOf, resultsOf } from '@/search/index/kinds'

/** What a route hands to its page. */
function queryOf(route: string): Record<string, string> {
  // URLSearchParams decodes each value once, so text that was encoded too seldom or too often
  // shows up as a difference.
  return Object.fromEntries(new URLSearchParams(route.split('?')[1]))
}

describe('the kinds to search for', () => {
  // Each row gives the kind, the number its recommendations go by, the page and type of its
  // results, and the page of one item. Kinds 99 and 5 share their pages, as do 98 and 6. Kinds
  // with a result page of their own pass no type, and 31 has no page for an item.
  it.each([
    [99, 1, '/search/goodslist/index', '5', '/pages/goods/goodsDetail?goodsId=7'],
    [5, 1, '/search/goodslist/index', '5', '/pages/goods/goodsDetail?goodsId=7'],
    [98, 2, '/search/goodslist/index', '6', '/o2o/shop/index?id=7'],
    [6, 2, '/search/goodslist/index', '6', '/o2o/shop/index?id=7'],
    [1, 3, '/search/goodslist/index', '1', '/taoke/goods/index?goodsId=7&type=1'],
    [4, 6, '/search/goodslist/index', '4', '/taoke/goods/index?goodsId=7&type=4'],
    [22, 7, '/taoke/kwai/goodslist', undefined, '/taoke/kwai/details?id=7'],
    [23, 9, '/taoke/tiktok/goodslist', undefined, '/taoke/tiktok/details?id=7'],
    [97, 8, '/supply/ifylist/goodslist', undefined, '/supply/goods/goodsDetail?goodsId=7'],
    [31, 31, '/search/goodslist/index', '31', undefined],
  ])('kind %i', (kind, recommendations, list, type, goods) => {
    const results = resultsOf(kind, '桃')
    expect(recommendationsOf(kind)).toBe(recommendations)
    expect(results.split('?')[0]).toBe(list)
    expect(queryOf(results).type).toBe(type)
    expect(goodsPageOf(kind, 7)).toBe(goods)
  })

  it('are those that the operator offers, in the order of numbers', () => {
    // Type and sort come as numbers or text. Sorting has to be numeric, since as text "10" would
    // come before "9". Kind 2 is left out for its status, kind 21 although its status is 1.
    const search_style = [
      { type: 1, text: '淘宝', status: 1, sort: '10' }, { type: '99', text: '商城', status: 1, sort: '9' },
      { type: 21, text: '旧版', status: 1, sort: 1 }, { type: 2, text: '京东', status: 0, sort: 2 },
    ] as PlatformDefaultConfig['search_style']
    expect(offeredKinds({ search_style })).toEqual([{ type: 99, text: '商城' }, { type: 1, text: '淘宝' }])
    expect(offeredKinds()).toEqual([])
  })
})

describe('the page of results', () => {
  // These words contain what a route could misread: separators, a bare percent sign and text that
  // already looks encoded. "a%20b" must not turn into "a b". The line break at the end is dropped.
  it.each(['面 & 饭', '100%', 'a%20b', '"#?+"'])('gets %s as it was typed', (words) => {
    expect(readSearch(queryOf(resultsOf(99, `${words}\r\n`)))).toMatchObject({ source: 'mall', words, title: words })
  })

  // Text is passed on as it is, to try broken JSON; records are serialized first. Unreadable
  // parameters give an empty search with the default source and title.
  it.each([
    ['a category', { category_id: 3, title_name: '零食' }, { cid: '3', words: '', title: '零食' }],
    ['a category without a name', { category_id: 3 }, { title: '商品列表' }],
    ['nonsense', '{"keyword"', { source: 'taobao', cid: '', words: '', title: '商品列表' }],
  ])('opens for %s', (_, params, search) => {
    expect(readSearch({ params: typeof params === 'string' ? params : JSON.stringify(params) })).toMatchObject(search)
  })

  // The goods_type matters for type 7, where 2 stands for the points mall and 3 for the travel
  // mall.
  const search = (type: number, goods_type = 1) => readSearch({ type: String(type), params: JSON.stringify({ keyword: '桃', category_id: 3, goods_type }) })

  it.each([
    ['the mall', search(5), [], { categoryId: '3', keyWord: '桃', field: 'sort', type: 'desc' }],
    ['the mall by price, turned round', search(5), [2, 2], { field: 'price', type: 'asc' }],
    ['Taobao', search(1), [], { cid: '3', keyword: '桃', coupon: 1, sort: 0 }],
    ['Vipshop by discount', search(4), [1], { coupon: undefined, sort: 1 }],
    ['the points mall', search(7, 2), [], { categoryId: '3', field: undefined, type: undefined }],
    ['the points mall by price', search(7, 2), [2], { field: 'point', type: 'desc' }],
    ['the travel mall', search(7, 3), [], { field: 'sale_num', type: 'desc' }],
  ])('asks %s', (_, search, taps, params) => {
    // Starts from the order the search opens with and applies the taps one after another. Two taps
    // on column 2 of the mall end in ascending price, because the second one turns the direction
    // round.
    const order = taps.reduce((order, column) => nextOrder(search.source, order, column), orderOf(search))
    // The three keys get undefined as a default, so that a row can demand the absence of one by
    // writing undefined.
    const { coupon, field, type, ...rest } = { coupon: undefined, field: undefined, type: undefined, ...paramsOf(search, order, true) }
    expect({ coupon, field, type, ...rest }).toMatchObject(params)
  })
})

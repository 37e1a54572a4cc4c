/*
 * Checks how the designer's stored page settings turn into what a page shows. Settings arrive as
 * JSON text and are read against a shape that supplies types and defaults; from them come the tabs
 * of menus, the element that grows at the foot of a page and the labels of goods cards. The last
 * part walks through the demo templates and checks that their links lead somewhere.
 */
import { describe, expect, it } from 'vitest'
import type { GoodsRow, PageTemplate } from '@/common/endpoints/design'
import type { DesignerLink } from '@/common/records'
import { readCategoryMenu } from '@/components/designer/category/categoryMenu'
import { sourceOf } from '@/components/designer/category/sources'
import { mallCard, mallGoodsShape } from '@/components/designer/goods/mallGoods'
import { growing } from '@/components/designer/page/growing'
import { noLink, readSettings } from '@/components/designer/settings'
import { readSlideTabs } from '@/components/designer/bars/slideMenu'
import { centre } from '../../demo/templates/centre'
import { customPages } from '../../demo/templates/custom'
import '../../demo/templates/lists'
import '../../demo/templates/nearby'
import { home, menuHome, tabPages } from '../../demo/templates/home'
import { tabBar } from '../../demo/templates/tabBar'
import { routes } from '../routes'

describe('settings', () => {
  // The shape gives both the types and the defaults. The single row in its list is only a pattern
  // for rows, which is why the defaults below have an empty list.
  const shape = { title: '无题', size: 12, look: { color: '#000' }, list: [{ name: '', link: noLink }] }
  const defaults = { ...shape, list: [] }

  // A value is converted where that makes sense and replaced by the default where it doesn't: 5
  // becomes '5' for a title and "14" becomes 14 for a size, but an empty size gives 12, not 0. A
  // null among the rows becomes a row of defaults, so the rows keep their positions.
  it.each([
    ['broken text', '{"title":', defaults],
    ['no record', 'null', defaults],
    ['fields of the wrong kind', '{"title":{},"size":"x","look":[1],"list":"ab"}', defaults],
    ['numbers as texts', '{"title":5,"size":"14"}', { ...defaults, title: '5', size: 14 }],
    ['an empty number', '{"size":""}', defaults],
    ['a link that is a path', '{"list":[{"link":"/b"}]}', { ...defaults, list: [{ name: '', link: { url: '/b' } }] }],
    ['rows with holes', '{"list":[{"name":"a","link":{"url":"/b"}},null]}', { ...defaults, list: [{ name: 'a', link: { url: '/b' } }, { name: '', link: {} }] }],
  ])('survive %s', (_, text, settings) => {
    expect(readSettings(text, shape)).toEqual(settings)
  })
})

describe('tabs of a menu', () => {
  // The mark has to stand between underscores: 'mall' alone matches nothing. Only _mall_ depends
  // on the kind in these cases, which may be a number or a text. With two marks in one id, as in
  // _tb_x_o2o_, the result is localShops.
  it.each([
    ['a_tb_1', '', 'taobao'], ['_wph_', '', 'wph'], ['_mall_', 1, 'mall'], ['_mall_', '2', 'pointsMall'], ['_mall_', 3, 'travelMall'], ['_o2o_', '', 'localShops'],
    ['_supply_', '', 'supplyChain'], ['_appointment_', '', 'homeServices'], ['_teambuy_', '', 'teamBuy'], ['_tb_x_o2o_', '', 'localShops'], ['mall', '', undefined],
  ])('%s with goods of kind "%s" come from %s', (id, kind, source) => {
    expect(sourceOf(id, kind)).toBe(source)
  })

  it('have a name in every case', () => {
    const tab = (title: string, key: number) => ({ show_type: { title, key } })
    const settings = { first_config: { ...tab('', 4), pop_text: '淘宝' }, append_config: { append_config_arr: [tab('京东', 5), tab('', 9)] } }
    // The title wins, then pop_text, then the general 列表. The first tab has an empty title and so
    // takes 淘宝 from pop_text.
    expect(readSlideTabs(JSON.stringify(settings))).toEqual([{ name: '淘宝', key: 4 }, { name: '京东', key: 5 }, { name: '列表', key: 9 }])
    // Even without settings there is one tab, so a menu is never empty.
    expect(readSlideTabs('')).toEqual([{ name: '列表', key: 0 }])
  })

  it('lead to the home, to templates and to categories', () => {
    // Template -1 is the home and comes first even though these settings don't name it. Ids become
    // texts, 7 to '7', and a tab without a link gets an empty template. In the category, _mall_
    // with goods_type 2 makes the source pointsMall.
    const settings = {
      append_config: { append_config_arr: [{ show_type: { title: '附近', link: { params: { template_id: 7 } } } }, { show_type: { pop_text: '空' } }] },
      category_data: { category_ori: [{ link_id: 'x_mall_', params: { title_name: '积分', category_id: 3, goods_type: 2 } }] },
    }
    expect(readCategoryMenu(JSON.stringify(settings)).tabs.map(({ name, template, category }) => [name, template, category])).toEqual([
      ['', -1, undefined], ['附近', '7', undefined], ['空', '', undefined], ['积分', undefined, { source: 'pointsMall', cid: '3' }],
    ])
  })
})

describe('at the foot of a page', () => {
  // An element's id is its position, so the expected number tells which one was chosen.
  const page = (keys: string) => keys.split(' ').map((key, id) => ({ key, id, data: '' }))

  // Each kind of page has its own rule. On the home O2OShopList is chosen although GoodsList comes
  // after it. On a custom page SlideCategoryMenu grows as the last element but not with a TitleBar
  // after it. A menuHome looks past SuspendButton and AdWindow to the list, yet a Blank at the end
  // stops it, and a menuTab doesn't grow by GoodsList in these cases.
  it.each([
    ['home', 'O2OShopList GoodsList', 0],
    ['home', 'GoodsList SlideCategoryMenu Blank', 1],
    ['custom', 'GoodsList ClassifyMenu SlideCategoryMenu', 0],
    ['custom', 'TitleBar SlideCategoryMenu', 1],
    ['custom', 'SlideCategoryMenu TitleBar', undefined],
    ['menuHome', 'MeiTuanList GoodsList SuspendButton AdWindow', 1],
    ['menuHome', 'GoodsList Blank', undefined],
    ['menuTab', 'GoodsList SuspendButton AdWindow', undefined],
    ['menuTab', 'GoodsList SlideCategoryMenu', 1],
  ] as const)('%s with %s grows by element %s', (kind, keys, id) => {
    expect(growing[kind](page(keys))?.id).toBe(id)
  })
})

describe('goods cards', () => {
  const row: GoodsRow = { id: 1, goods_type: 1, title: '', main_img: '', min_price: 9.9, min_points: 100, min_deduce_price: 5, zg_commission_money: 2, zg_commission_point: 3, sale_num: '600', virtual_sale_num: '500' }
  // Key 1 shows a label and key 0 hides it, for the deduction and the rebate separately.
  const settings = (goods_type: number, deduction = 1, rebate = 1) => ({
    global_element: { ...mallGoodsShape.global_element, goods_type },
    content_style: { ...mallGoodsShape.content_style, brokerage_style: { key: deduction }, commission_style: { key: rebate } },
  })

  // A price of 0 is kept for mall goods, which are then free, but left out for points goods. A
  // strip words the deduction differently, and a rebate names only the parts that aren't 0. When
  // no label is left, tags is undefined and not an empty list.
  it.each([
    ['mall goods', settings(1), {}, false, ['积分抵￥5', '返2佣金+3积分'], 9.9, undefined],
    ['mall goods in a strip', settings(1, 1, 0), {}, true, ['积分抵现￥5'], 9.9, undefined],
    ['a rebate in points alone', settings(1, 0), { zg_commission_money: 0 }, false, ['返3积分'], 9.9, undefined],
    ['goods without either', settings(1), { min_deduce_price: 0, zg_commission_money: 0, zg_commission_point: 0 }, false, undefined, 9.9, undefined],
    ['free goods', settings(1, 0, 0), { min_price: 0 }, false, undefined, 0, undefined],
    ['points goods', settings(2), {}, false, undefined, 9.9, 100],
    ['points goods without a price', settings(2), { min_price: 0, min_points: 0 }, false, undefined, undefined, undefined],
    ['goods of an unknown kind', settings(4), {}, false, undefined, undefined, undefined],
  ])('say of %s what they cost and spare', (_, look, change, isStrip, tags, money, points) => {
    // Real and virtual sales are texts that have to be added as numbers: 600 + 500 = 1100, shown
    // as 1.1K.
    expect(mallCard({ ...row, ...change }, look, isStrip)).toMatchObject({ tags, money, points, right: '1.1K' })
  })
})

describe('the demo templates', () => {
  function linksIn(value: unknown): DesignerLink[] {
    // typeof null is 'object' too, so null needs its own check before the `in` below.
    if (typeof value !== 'object' || value === null) return []
    // Some are a route alone, without its slash.
    const own = 'url' in value && ('type' in value || /^\w+\//.test(String(value.url))) ? [value as DesignerLink] : []
    return [...own, ...Object.values(value).flatMap(linksIn)]
  }

  it('lead to pages that exist, or do something', () => {
    // Some entries may be missing or make no page, and these are dropped before their elements are
    // read.
    const templates = [() => home('登录签到，天天领积分'), menuHome, centre, ...Object.values(customPages), ...Object.values(tabPages)].map(make => make?.()).filter((page): page is PageTemplate => Boolean(page))
    const settings = templates.flatMap(({ elements }) => elements.map(({ data }) => JSON.parse(data) as unknown))
    const links = linksIn([...settings, tabBar]).filter(({ url }) => url)
    // Guards the check below, which would pass if the search found nothing.
    expect(links.length).toBeGreaterThan(50)
    // Type 6 names an action, anything else a page. The route is compared without its leading
    // slash and query. A link to the custom page must also name a template that exists; without
    // params the id reads 'undefined' and the link counts as leading nowhere.
    const leads = ({ type, url = '', params }: DesignerLink) => type === 6
      ? ['toast', 'alert', 'goback', 'scan', 'systemSet'].includes(url)
      : routes.includes(url.replace(/^\//, '').split('?')[0]) && (url !== '/pages/custom/custom' || String(params?.template_id) in customPages)
    expect(links.filter(link => !leads(link))).toEqual([])
  })
})

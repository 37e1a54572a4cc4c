import type { TeamBuyCartItem, TeamBuyEvaluation, TeamBuyRow, TeamBuySku } from '@/common/endpoints/teamBuy'
import { offers, receiveCoupon, timesReceived } from '../coupons'
import { filtered, handlers, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { goodsPicture, icon } from '../pictures'
import type { State } from '../state'
import { drop } from '../state'
import { timeText } from '../wallet'
import { keepSearch } from './search'

/** Categories of the neighbourhood's group buying, with the kinds in them. */
const shelves: [title: string, picture: string, kinds: [title: string, picture: string][]][] = [
  ['时令蔬菜', 'leafy-green', [['叶菜', 'leafy-green'], ['瓜果', 'tomato'], ['根茎', 'potato']]],
  ['肉禽蛋', 'egg', [['禽蛋', 'egg'], ['鲜肉', 'cut-of-meat']]],
  ['水果', 'pear', [['梨和苹果', 'pear'], ['热带水果', 'mango']]],
  ['米面粮油', 'sheaf-of-rice', [['大米', 'cooked-rice'], ['粮油', 'peanuts'], ['面食', 'spaghetti']]],
  ['日用百货', 'soap', []],
]

export const teamBuyCategories = shelves.map(([title, picture, kinds], at) => ({
  id: at + 1, title, image: icon(picture), subs: kinds.map(([title, picture], index) => ({ id: (at + 1) * 100 + index, title, image: icon(picture) })),
}))

/** Goods that a neighbourhood buys together and picks up the next day. */
export interface TeamBuyGoods extends TeamBuyRow {
  id: number
  /** Of the kind; its hundreds are the category. */
  category_id: number
  price: number
  min_line_price: number
  /** Empty for goods that come in one form. */
  forms: string[]
  skus: (TeamBuySku & { id: number, price: number, line_price: number })[]
}

type Told = [kind: number, title: string, picture: string, price: number, linePrice: number, sales: number, forms?: string[]]

const told: Told[] = [
  [100, '本地小青菜 500g 今晨采摘', 'leafy-green', 2.9, 5.5, 21840],
  [101, '沙瓤西红柿 1kg', 'tomato', 6.8, 12, 15320, ['1kg', '2.5kg', '5kg 整箱']],
  [101, '带刺小黄瓜 1kg', 'cucumber', 5.9, 9.8, 9870],
  [102, '农家土豆 2.5kg', 'potato', 8.9, 15, 12460],
  [101, '甜玉米 6 根', 'ear-of-corn', 12.8, 22, 7650],
  [200, '散养土鸡蛋 30 枚', 'egg', 29.9, 45, 18930, ['30 枚', '60 枚']],
  [201, '冷鲜鸡翅中 500g', 'poultry-leg', 21.8, 32, 6540],
  [201, '黑猪五花肉 500g', 'bacon', 26.9, 39, 5280],
  [300, '皇冠梨 2.5kg 薄皮多汁', 'pear', 19.9, 32, 8410, ['2.5kg', '5kg']],
  [301, '小台芒 2.5kg', 'mango', 23.8, 39.9, 6720],
  [301, '海南香蕉 1.5kg', 'banana', 7.9, 13, 14280],
  [400, '东北长粒香米 5kg', 'cooked-rice', 32.9, 49.9, 10350],
  [401, '物理压榨花生油 5L', 'peanuts', 89.9, 129, 3940],
  [402, '手擀面条 2kg', 'spaghetti', 12.9, 19.9, 5160, ['宽面', '细面']],
]

export const teamBuyGoods = told.map(([category_id, title, picture, price, min_line_price, sale_num, forms = []], at): TeamBuyGoods => {
  const id = 4001 + at
  /** Larger packs cost a little less. */
  const grown = (amount: number, index: number) => Number((amount * (1 + index * 0.9)).toFixed(2))
  const skus = (forms.length ? forms : ['']).map((_, index) => (
    { id: id * 100 + index + 1, price: grown(price, index), line_price: grown(min_line_price, index), stock: index === 1 ? 4 : 260 }
  ))
  return { id, category_id, title, main_img: goodsPicture(picture), price, min_line_price, is_multi_spec: forms.length ? 1 : 0, sale_num, virtual_sale_num: 0, forms, skus }
})

/** Gone: the server leaves them out, and the others keep their places. */
const soldOut = [401401]

const goodsOf = (id: number) => teamBuyGoods.find(goods => goods.id === id)

/** A SKU with its goods. */
export function teamBuySku(id: number | string) {
  const goods = goodsOf(Math.floor(Number(id) / 100))
  const at = goods?.skus.findIndex(sku => sku.id === Number(id)) ?? -1
  return goods && at >= 0 ? { ...goods.skus[at], goods, form: goods.forms[at] ?? '' } : undefined
}

const isIn = (category: number) => ({ category_id }: TeamBuyGoods) => !category || category_id === category || Math.floor(category_id / 100) === category

const charts = [
  { id: 1, chart_name: '热销', goods: [...teamBuyGoods].sort((one, other) => Number(other.sale_num) - Number(one.sale_num)) },
  { id: 2, chart_name: '蔬菜', goods: teamBuyGoods.filter(isIn(1)) },
  { id: 3, chart_name: '水果', goods: teamBuyGoods.filter(isIn(3)) },
]

const words = ['菜很新鲜，早上下单第二天就提到了。', '分量足，比菜场便宜，团长也热情。', '一般，有两个磕碰了。', '到手有点蔫，希望包装再好一点。', '回购好几次了，家里老人也爱吃。']

type Evaluation = TeamBuyEvaluation & { goods_id: number }

export const teamEvaluations = slice('teamEvaluations', () => teamBuyGoods.flatMap(({ id, main_img }, at) => at % 5 === 4 ? [] : people.map(({ nickname, avatar }, index): Evaluation => {
  const star_level = [5, 5, 3, 2, 5][index % 5]
  return {
    goods_id: id, nickname, avatar, created_at: timeText(index * 9 + 4), star_level, type: star_level === 5 ? 1 : star_level > 2 ? 2 : 3,
    content: words[index % 5], img_url: index % 4 ? [] : [main_img],
  }
})))

/** Coupons of the mall that count for everything count here too. */
const couponsFor = (state: State) => offers.filter(({ category_id }) => !category_id).map(offer => ({
  ...offer, coupons_no: '', use_direction: 1, receive: timesReceived(state, offer.id), is_receive: timesReceived(state, offer.id) ? 1 : 0,
}))

const services = [
  { service_key: '次日达', service_value: '23点前下单，第二天送达自提点', icon: icon('delivery-truck') },
  { service_key: '坏果包赔', service_value: '提货时发现坏损，当场按坏损数量退款', icon: icon('green-apple') },
  { service_key: '团长售后', service_value: '有问题直接找自提点处理', icon: icon('handshake') },
  { service_key: '产地直采', service_value: '从基地到自提点，没有中间商', icon: icon('tractor') },
]

export const teamBuyLists = handlers({
  getTbb_goodsData: ({ text, page }) => ({ list: page(text('id') === 'nearby-team' ? teamBuyGoods.slice(0, 6) : teamBuyGoods) }),
  getTbb_goodsListData: ({ state, number, text, page }) => {
    keepSearch(state, text('title'))
    return { list: page(teamBuyGoods.filter(goods => isIn(number('category_id'))(goods) && goods.title.includes(text('title')))) }
  },
  getSea_hotClick: () => ['小青菜', '土鸡蛋', '皇冠梨', '大米'].map(keyword => ({ keyword })),
  getTbb_supplyCategory: () => teamBuyCategories,

  getTbb_goodsDetail: ({ number }) => {
    const goods = goodsOf(number('good_id'))
    if (!goods) throw refuse('商品不存在')
    const { id, title, main_img, price, min_line_price, forms, skus, sale_num } = goods
    const place = charts[0].goods.indexOf(goods) + 1
    return {
      supply_id: 1, status: 1, title, second_title: '产地直供，自提点当面验货', main_img, banner_img: [1, 2].map(variant => main_img.replace('.svg', `.svg?variant=${variant}`)),
      min_price: price, min_line_price, is_multi_spec: forms.length ? 1 : 0, specs: forms.length ? [{ spec_name: '规格', spec_values: forms }] : [], sale_count: sale_num, stock_num: 520,
      sku_list: filtered(skus, ({ id }) => !soldOut.includes(id)),
      goods_tags: [{ tag_key: '储存', tag_value: id % 2 ? '冷藏' : '阴凉处' }], goods_services: services,
      once_buy_min: id === 4004 ? 2 : 0, once_buy_max: id % 3 ? 0 : 5, max_buy: id % 3 ? 0 : 20,
      zg_commission_money: id % 2 ? 0.3 : 0, zg_commission_point: 5, has_chart: place <= 10, chart_id: 1, chart_name: '热销', chart_num: place,
      detail: `<p>${title}，基地当天采收，自提点冷链保存。</p><p><img src="${main_img}" style="width:100%"></p>`,
    }
  },
  getTbb_goodsEvaluateList: ({ state, number, text, page }) => {
    const rows = teamEvaluations(state).filter(({ goods_id, type }) => goods_id === number('goods_id') && (!text('type') || String(type) === text('type')))
    return { total: rows.length, lists: page(rows) }
  },
  getTbb_canCoupons: ({ state }) => couponsFor(state),

  getTbb_chartIndex: () => ({ lists: charts.map(({ id, chart_name }) => ({ id, chart_name })) }),
  getTbb_chartDetail: ({ number }) => ({
    lists: (charts.find(({ id }) => id === number('id'))?.goods ?? []).map(({ id, main_img, title, price }) => ({ goods_id: id, main_img, title, stock_num: 520, min_price: price })),
  }),
})

interface CartRow { id: number, sku_id: number, number: number, is_select: number, status: number }

const cart = slice('teamCart', (): CartRow[] => [
  { id: 1, sku_id: 400101, number: 2, is_select: 1, status: 1 },
  { id: 2, sku_id: 400501, number: 1, is_select: 0, status: 0 },
])

/** What has been ordered leaves the cart. */
export const leaveCart = (state: State, ids: number[]) => drop(cart(state), ({ id }) => ids.includes(id))

export const teamBuyCart = userHandlers({
  postTbb_getCoupons: ({ state, number }) => {
    receiveCoupon(state, number('coupon_id'))
    return reply('领取成功')
  },
  getTbb_cartList: ({ state, page }) => ({
    list: page(cart(state).flatMap(({ sku_id, ...row }): TeamBuyCartItem[] => {
      const sku = teamBuySku(sku_id)
      return sku ? [{ ...row, sku_id, goods_id: sku.goods.id, supply_id: 1, main_img: sku.goods.main_img, title: sku.goods.title, spec_value: sku.form, price: sku.price, stock: sku.stock }] : []
    })),
  }),
  postTbb_cartAdd: ({ state, number }) => {
    if (!teamBuySku(number('sku_id'))) throw refuse('商品不存在')
    const known = cart(state).find(({ sku_id }) => sku_id === number('sku_id'))
    if (known) known.number += number('number', 1)
    else cart(state).unshift({ id: Math.max(0, ...cart(state).map(({ id }) => id)) + 1, sku_id: number('sku_id'), number: number('number', 1), is_select: 1, status: 1 })
    return reply('已加入购物车')
  },
  postTbb_cartEdit: ({ state, number }) => {
    const row = cart(state).find(({ id }) => id === number('id'))
    if (!row) throw refuse('商品已不在购物车')
    if (number('opVal') > Number(teamBuySku(row.sku_id)?.stock)) throw refuse('库存不足')
    row.number = number('opVal')
    return reply('已修改')
  },
  postTbb_cartSelect: ({ state, text, number }) => {
    const ids = text('ids').split(',')
    for (const row of cart(state)) if (ids.includes(String(row.id))) row.is_select = number('is_select')
    return reply('已选择')
  },
  postTbb_cartDel: ({ state, text }) => {
    leaveCart(state, text('ids').split(',').map(Number))
    return reply('已删除')
  },
})

import type { GoodsSku } from '@/common/endpoints/mall'
import type { Goods } from './catalogue'
import { findGoods } from './catalogue'
import { cents } from './numbers'
import { goodsPicture } from './pictures'

export interface Sku extends GoodsSku {
  goods_id: number
  price: number
  points: number
  level_buy_price: number
  line_price: number
  /** 1: members pay `level_buy_price`. */
  open_level_buy: number
}

/** One specification: its values, and what each adds to the price, or to the points where it costs points. */
export interface Level {
  name: string
  values: [value: string, more: number][]
}

export const level = (name: string, ...values: (string | [value: string, more: number])[]): Level =>
  ({ name, values: values.map(value => typeof value === 'string' ? [value, 0] : value) })

const clothes = level('尺码', 'S', 'M', 'L', 'XL')
const shoes = level('尺码', '38', '39', '40', '41', '42', '43')

/** What comes in several forms; everything else is sold in one. */
const levels: Record<number, Level[] | undefined> = {
  101: [level('规格', '8 枚礼盒', ['12 枚礼盒', 18])],
  102: [level('规格', '2 斤装', ['4 斤装', 26])],
  104: [level('规格', '3 盒装', ['5 盒装', 36])],
  203: [level('口味', '耶加雪菲', '曼特宁', '意式拼配'), level('规格', '20 包', ['40 包', 49])],
  208: [level('规格', '250g', ['500g', 170])],
  301: [level('颜色', '曜石黑', '云雾白', '樱花粉')],
  302: [level('颜色', '午夜黑', '星光银'), level('表带', '硅胶表带', ['真皮表带', 60], ['金属表带', 100])],
  303: [level('颜色', '奶油白', '深空灰'), level('轴体', '静音红轴', '茶轴', ['银轴', 20])],
  306: [level('内存', '16G+512G', ['16G+1T', 300], ['32G+1T', 800])],
  401: [level('色号', '枫叶红', '奶茶棕', '蜜桃粉', '正红')],
  501: [level('颜色', '雾蓝碎花', '奶白碎花'), clothes],
  502: [level('颜色', '白色', '黑色', '灰绿'), clothes],
  503: [level('颜色', '浅蓝', '深蓝'), clothes],
  504: [level('颜色', '云白', '夜跑黑'), shoes],
  506: [level('颜色', '燕麦', '雾灰', '酒红')],
  601: [level('颜色', '亚麻灰', '墨绿'), level('规格', '三人位', ['三人位+脚踏', 260])],
  705: [level('颜色', '天空蓝', '樱花粉')],
  802: [level('颜色', '橙黑', '蓝白')],
  806: [level('颜色', '沙色', '深棕'), shoes],
}

/** Nobody has them any more, in any form. */
const soldOut = [305]

/** Every combination of the values, the first level changing last. */
function combine([first, ...others]: Level[]): { specs: [name: string, value: string][], more: number, first: number }[] {
  if (!first) return [{ specs: [], more: 0, first: 0 }]
  return first.values.flatMap(([value, more], at) => combine(others).map(rest => ({
    specs: [[first.name, value] as [string, string], ...rest.specs],
    more: more + rest.more,
    first: at,
  })))
}

function makeSkus(goods: Goods): Sku[] {
  return combine(goods.levels ?? levels[goods.id] ?? []).map(({ specs, more, first }, at) => ({
    id: goods.id * 100 + at + 1,
    goods_id: goods.id,
    price: goods.min_points ? goods.min_price : cents(goods.min_price + more),
    level_buy_price: cents(goods.level_buy_price + more),
    line_price: cents(goods.min_line_price + more),
    open_level_buy: goods.id % 5 === 0 ? 1 : 0,
    points: goods.min_points ? goods.min_points + more : 0,
    weight: 0.5,
    // Now and then a size has run out.
    stock: soldOut.includes(goods.id) || at % 7 === 6 ? 0 : 12 + (goods.id * 37 + at * 53) % 300,
    spec_img: specs.length ? goodsPicture(goods.picture, first) : '',
    spec_values: specs.map(([spec_name, spec_value], index) => ({ level: index + 1, spec_name, spec_value })),
  }))
}

const made = new WeakMap<Goods, Sku[]>()

export function skusOf(goodsId: number | string) {
  const goods = findGoods(goodsId)
  if (!goods) return []
  const skus = made.get(goods) ?? makeSkus(goods)
  made.set(goods, skus)
  return skus
}

export const skuOf = (id: number | string) => skusOf(Math.floor(Number(id) / 100)).find(sku => sku.id === Number(id))

/** What one piece costs the demo user, who is a member. */
export const unitPrice = (sku: Sku) => sku.open_level_buy ? sku.level_buy_price : sku.price

/** "颜色：曜石黑" as order lines and the cart name it. */
export const specParam = ({ spec_values }: Sku) => spec_values.map(({ spec_name, spec_value }) => ({ spec_name, spec_value }))

/** The SKU with its goods. */
export function articleOf(skuId: number | string) {
  const sku = skuOf(skuId)
  const goods = sku && findGoods(sku.goods_id)
  return goods && { sku, goods }
}

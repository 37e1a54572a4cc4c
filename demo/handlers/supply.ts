import type { SupplyGoodsRow } from '@/common/endpoints/supply'
import { handlers } from '../operator'
import { goodsPicture, icon } from '../pictures'

type Kind = [id: number, name: string, picture: string]
const kinds = (...told: Kind[]) => told.map(([id, name, picture]) => ({ id, name, image: icon(picture) }))

/** Categories of the supply chain, with the kinds in them. */
export const supplyCategories = [
  { id: 1, name: '家清', image: icon('soap'), subs: kinds([11, '洗护', 'soap'], [12, '纸品清洁', 'roll-of-paper']) },
  { id: 2, name: '厨房', image: icon('cooking'), subs: kinds([21, '锅具刀具', 'cooking'], [22, '餐具收纳', 'chopsticks']) },
  { id: 3, name: '文具', image: icon('pencil'), subs: kinds([31, '笔', 'pen'], [32, '本册用具', 'notebook']) },
  { id: 4, name: '宠物', image: icon('paw-prints'), subs: kinds([41, '吃的', 'bone'], [42, '玩的', 'tennis']) },
]

/** Goods that suppliers send themselves. */
export interface SupplyGoods extends SupplyGoodsRow {
  id: number
  category_id: number
  /** Within the category, whose id it begins with. */
  kind: number
}

type Told = [kind: number, name: string, picture: string, cost: number, market: number, points: number]

const told: Told[] = [
  [11, '工厂直供 洗衣凝珠 60 颗', 'bubbles', 26.9, 49.9, 3],
  [11, '植物精油香皂 6 块装', 'soap', 15.8, 29.9, 0],
  [12, '一次性洗脸巾 12 包', 'roll-of-paper', 32.5, 59, 5],
  [12, '加厚垃圾袋 200 只', 'wastebasket', 12.9, 25, 0],
  [21, '麦饭石不粘炒锅 32cm', 'cooking', 69, 139, 8],
  [21, '304 不锈钢菜刀套装', 'kitchen-knife', 45.9, 99, 0],
  [22, '玻璃保鲜盒 5 件套', 'bento-box', 35, 68, 4],
  [22, '竹木筷子 20 双', 'chopsticks', 9.9, 19.9, 0],
  [31, '按动中性笔 24 支', 'pen', 11.8, 22, 1],
  [32, '加厚活页笔记本 5 本', 'notebook', 19.9, 38, 0],
  [32, '学生圆规尺子套装', 'triangular-ruler', 8.5, 16, 0],
  [41, '全价猫粮 5kg 无谷', 'black-cat', 89, 168, 10],
  [41, '狗狗磨牙棒 1kg', 'bone', 25.9, 49, 3],
  [42, '宠物发声玩具 4 只', 'tennis', 14.9, 29, 0],
]

export const supplyGoods = told.map(([kind, goods_name, picture, cost_price, market_price, point_price], at): SupplyGoods => ({
  id: 3001 + at, kind, category_id: Math.floor(kind / 10), goods_name, main_img: goodsPicture(picture), cost_price, market_price, point_price,
}))

export const supplyLists = handlers({
  getSu_cats: () => supplyCategories,
  getSu_goodsData: ({ page }) => ({ list: page(supplyGoods) }),
  postSu_goodsList: ({ number, text, page }) => ({
    goods: page(supplyGoods.filter(({ category_id, kind, goods_name }) => (!number('cat_id') || [category_id, kind].includes(number('cat_id'))) && goods_name.includes(text('goods_name')))),
  }),
})

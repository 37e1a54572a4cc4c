/*
 * Builds the supply chain's categories and goods from two tables at load and serves them through
 * three lists. Ids come from position: categories from 1, goods from 3001. supplyOrders.ts looks
 * goods up by these ids and keys its specifications, packs and stocks by them, so a row put in the
 * middle would hand those to other goods. The goods table also draws on the category table, which
 * adds one clearance item for each category without kinds.
 */
import type { SupplyGoodsRow } from '@/common/endpoints/supply'
import { cents } from '../numbers'
import { handlers } from '../operator'
import { goodsPicture, icon } from '../pictures'

type ToldCategory = [name: string, picture: string, ...kinds: [name: string, picture: string][]]

const toldCategories: ToldCategory[] = [
  ['家清', 'soap', ['洗护', 'soap'], ['纸品清洁', 'roll-of-paper']],
  ['厨房', 'cooking', ['锅具刀具', 'cooking'], ['餐具收纳', 'chopsticks']],
  ['文具', 'pencil', ['笔', 'pen'], ['本册用具', 'notebook']],
  ['宠物', 'paw-prints', ['吃的', 'bone'], ['玩的', 'tennis']],
  ['灯具', 'light-bulb'], ['五金', 'hammer-and-wrench'], ['园艺', 'potted-plant'], ['车品', 'automobile'], ['户外', 'tent'], ['渔具', 'fishing-pole'],
  ['玩具', 'yo-yo'], ['图书', 'books'], ['乐器', 'guitar'], ['钟表', 'alarm-clock'], ['雨具', 'umbrella'], ['香薰', 'candle'], ['针线', 'thread'],
]

/** Categories of the supply chain, more than a screen holds, with the kinds in them. */
export const supplyCategories = toldCategories.map(([name, picture, ...kinds], at) => ({
  id: at + 1, name, image: icon(picture), subs: kinds.map(([name, picture], place) => ({ id: (at + 1) * 10 + place + 1, name, image: icon(picture) })),
}))

/** Goods that suppliers send themselves. */
export interface SupplyGoods extends SupplyGoodsRow {
  id: number
  category_id: number
  /** Within the category, whose id it begins with; 0 behind that: none of its own. */
  kind: number
}

/**
 * points is what points can take off one piece, in yuan: supplyOrders.ts multiplies it by the
 * number of pieces and asks 100 points for each yuan, so 3 means 300 points a piece.
 */
type Told = [kind: number, name: string, picture: string, cost: number, market: number, points: number]

/**
 * The spread at the end relies on the first four categories being the ones with kinds. The next
 * has id 5, so its goods get kind 50 and cost 9.9; the one after gets 60 and 13.6.
 */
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
  ...toldCategories.slice(4).map(([name, picture], at): Told => [(at + 5) * 10, `${name}工厂直供 尾货清仓`, picture, cents(9.9 + at * 3.7), 39 + at * 5, 0]),
]

/**
 * Dropping the last digit of kind gives the category: 42 belongs to 4, 130 to 13.
 */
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

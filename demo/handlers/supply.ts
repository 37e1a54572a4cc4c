import type { SupplyGoodsRow } from '@/common/endpoints/supply'
import { handlers } from '../operator'
import { goodsPicture, icon } from '../pictures'

/** Categories of the supply chain. */
export const supplyCategories = [
  { id: 1, name: '家清', image: icon('soap') },
  { id: 2, name: '厨房', image: icon('cooking') },
  { id: 3, name: '文具', image: icon('pencil') },
  { id: 4, name: '宠物', image: icon('paw-prints') },
]

/** Goods that suppliers send themselves. */
export interface SupplyGoods extends SupplyGoodsRow {
  id: number
  category_id: number
}

type Told = [category: number, name: string, picture: string, cost: number, market: number, points: number]

const told: Told[] = [
  [1, '工厂直供 洗衣凝珠 60 颗', 'bubbles', 26.9, 49.9, 3],
  [1, '植物精油香皂 6 块装', 'soap', 15.8, 29.9, 0],
  [1, '一次性洗脸巾 12 包', 'roll-of-paper', 32.5, 59, 5],
  [1, '加厚垃圾袋 200 只', 'wastebasket', 12.9, 25, 0],
  [2, '麦饭石不粘炒锅 32cm', 'cooking', 69, 139, 8],
  [2, '304 不锈钢菜刀套装', 'kitchen-knife', 45.9, 99, 0],
  [2, '玻璃保鲜盒 5 件套', 'bento-box', 35, 68, 4],
  [2, '竹木筷子 20 双', 'chopsticks', 9.9, 19.9, 0],
  [3, '按动中性笔 24 支', 'pen', 11.8, 22, 1],
  [3, '加厚活页笔记本 5 本', 'notebook', 19.9, 38, 0],
  [3, '学生圆规尺子套装', 'triangular-ruler', 8.5, 16, 0],
  [4, '全价猫粮 5kg 无谷', 'black-cat', 89, 168, 10],
  [4, '狗狗磨牙棒 1kg', 'bone', 25.9, 49, 3],
  [4, '宠物发声玩具 4 只', 'tennis', 14.9, 29, 0],
]

export const supplyGoods = told.map(([category_id, goods_name, picture, cost_price, market_price, point_price], at): SupplyGoods => ({
  id: 3001 + at, category_id, goods_name, main_img: goodsPicture(picture), cost_price, market_price, point_price,
}))

export const supplyLists = handlers({
  getSu_goodsData: ({ page }) => ({ list: page(supplyGoods) }),
  postSu_goodsList: ({ number, text, page }) => ({
    goods: page(supplyGoods.filter(({ category_id, goods_name }) => (!number('cat_id') || category_id === number('cat_id')) && goods_name.includes(text('goods_name')))),
  }),
})

import type { TeamBuyRow } from '@/common/endpoints/teamBuy'
import { handlers } from '../operator'
import { goodsPicture, icon } from '../pictures'

/** Categories of the neighbourhood's group buying. */
export const teamBuyCategories = [
  { id: 1, name: '时令蔬菜', image: icon('leafy-green') },
  { id: 2, name: '肉禽蛋', image: icon('egg') },
  { id: 3, name: '水果', image: icon('pear') },
  { id: 4, name: '米面粮油', image: icon('sheaf-of-rice') },
]

/** Goods that a neighbourhood buys together and picks up the next day. */
export interface TeamBuyGoods extends TeamBuyRow {
  id: number
  category_id: number
}

type Told = [category: number, title: string, picture: string, price: number, linePrice: number, isFrom: boolean, sales: number]

const told: Told[] = [
  [1, '本地小青菜 500g 今晨采摘', 'leafy-green', 2.9, 5.5, false, 21840],
  [1, '沙瓤西红柿 1kg', 'tomato', 6.8, 12, true, 15320],
  [1, '带刺小黄瓜 1kg', 'cucumber', 5.9, 9.8, false, 9870],
  [1, '农家土豆 2.5kg', 'potato', 8.9, 15, false, 12460],
  [1, '甜玉米 6 根', 'ear-of-corn', 12.8, 22, false, 7650],
  [2, '散养土鸡蛋 30 枚', 'egg', 29.9, 45, true, 18930],
  [2, '冷鲜鸡翅中 500g', 'poultry-leg', 21.8, 32, false, 6540],
  [2, '黑猪五花肉 500g', 'bacon', 26.9, 39, false, 5280],
  [3, '皇冠梨 2.5kg 薄皮多汁', 'pear', 19.9, 32, true, 8410],
  [3, '小台芒 2.5kg', 'mango', 23.8, 39.9, false, 6720],
  [3, '海南香蕉 1.5kg', 'banana', 7.9, 13, false, 14280],
  [4, '东北长粒香米 5kg', 'cooked-rice', 32.9, 49.9, false, 10350],
  [4, '物理压榨花生油 5L', 'peanuts', 89.9, 129, false, 3940],
  [4, '手擀面条 2kg', 'spaghetti', 12.9, 19.9, true, 5160],
]

export const teamBuyGoods = told.map(([category_id, title, picture, price, min_line_price, isFrom, sale_num], at): TeamBuyGoods => ({
  id: 4001 + at, category_id, title, main_img: goodsPicture(picture), price, min_line_price, is_multi_spec: isFrom, sale_num, virtual_sale_num: 0,
}))

export const teamBuyLists = handlers({
  getTbb_goodsData: ({ text, page }) => ({ list: page(text('id') === 'nearby-team' ? teamBuyGoods.slice(0, 6) : teamBuyGoods) }),
  getTbb_goodsListData: ({ number, text, page }) => ({
    list: page(teamBuyGoods.filter(({ category_id, title }) => (!number('category_id') || category_id === number('category_id')) && title.includes(text('title')))),
  }),
})

/*
 * Builds the mall's shops from a short table and finds the one that sells a goods. A shop's
 * number, phone and category follow from its place in the table, so goods reach their shop through
 * the category unless they bring a seller of their own. The followed shops are kept by number.
 */
import type { Goods } from './catalogue'
import type { Seller } from './mallOrders'
import { shopFront } from './pictures'
import { slice } from './state'

/** A merchant of the mall. Each sells one of its categories. */
export interface MallShop {
  spid: number
  name: string
  logo: string
  mobile: string
  address: string
  fans: number
  score: number
  new_goods_count: number
  category_id: number
}

type Told = [name: string, picture: string, address: string, fans: number, score: number, newGoods: number]

/**
 * New shops belong at the end: moving a row changes its `spid` and category, and with them the
 * goods it sells and who is followed.
 */
const told: Told[] = [
  ['阳山果园旗舰店', 'red-apple', '江苏无锡', 12860, 5, 3],
  ['馋嘴猫零食铺', 'cookie', '浙江杭州', 8642, 5, 6],
  ['声浪数码专营店', 'headphone', '广东深圳', 23107, 4, 0],
  ['见花美妆', 'cherry-blossom', '上海', 6318, 5, 2],
  ['棉里服饰', 't-shirt', '浙江湖州', 9754, 4, 12],
  ['木与家居', 'potted-plant', '广东佛山', 4021, 5, 0],
  ['小星星母婴', 'teddy-bear', '福建泉州', 7190, 5, 4],
  ['野点户外', 'tent', '浙江宁波', 3385, 4, 1],
]

/**
 * The third row, at 2, gets `spid` 13, category 3 and a mobile ending in 103.
 */
export const mallShops = told.map(([name, picture, address, fans, score, new_goods_count], at): MallShop => ({
  spid: 11 + at,
  name,
  logo: shopFront(picture),
  mobile: `057188880${101 + at}`,
  address,
  fans,
  score,
  new_goods_count,
  category_id: 1 + at,
}))

/**
 * Takes text too, such as '13'; what isn't a number finds nothing.
 */
export const findMallShop = (spid: number | string) => mallShops.find(shop => shop.spid === Number(spid))

/** Who sells the goods. */
export const shopOf = ({ seller, category_id }: Goods): Seller & { address?: string } =>
  seller ?? mallShops.find(shop => shop.category_id === category_id) ?? mallShops[0]

/** The shops that the user follows, the newest first. */
export const followed = slice('followedShops', () => [13, 11, 15, 12, 18].map(spid => ({ spid, is_top: spid === 13 ? 1 : 0 })))

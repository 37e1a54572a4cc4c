import type { GoodsDetail } from '@/common/endpoints/mall'
import type { Goods } from './catalogue'
import { elsewhere } from './catalogue'
import type { Seller } from './mallOrders'
import { goodsPicture } from './pictures'
import type { Level } from './skus'
import { drop } from './state'

interface Told {
  id: number
  title: string
  /** A name for `goodsPicture`. */
  picture: string
  /** In yuan; and in points, on top. */
  price: number
  points?: number
  linePrice?: number
  sales?: number
  category_id?: number
  /** Its specifications: `level('规格', '大', ['小', -20])`. */
  levels?: Level[]
  is_virtual?: number
  /** What its page tells besides. */
  more?: Partial<GoodsDetail>
}

interface Mall {
  /** As `components/order/orderTypes.ts` numbers its orders; from 100 on where the mall's order list doesn't show them. */
  order_type: number
  /** As its goods are numbered among favourites, footprints and links. */
  goods_type: number
  seller: Seller
  goods: Told[]
}

/** Puts the goods of another mall on sale: their pages, SKUs, reviews, quotes, orders and refunds work as the mall's own do. */
export function openMall({ order_type, goods_type, seller, goods }: Mall) {
  const rows = goods.map(({ price, points, linePrice = price, sales = 200, category_id = 0, picture, ...rest }): Goods => ({
    ...rest,
    order_type,
    goods_type,
    seller,
    category_id,
    picture,
    main_img: goodsPicture(picture),
    min_price: price,
    min_points: points,
    min_line_price: linePrice,
    level_buy_price: price,
    min_deduce_price: 0,
    zg_commission_money: 0,
    zg_commission_point: 0,
    sale_num: sales,
    virtual_sale_num: 0,
  }))
  // The file was edited and has been read again.
  drop(elsewhere, ({ id }) => rows.some(row => row.id === id))
  elsewhere.push(...rows)
  return rows
}

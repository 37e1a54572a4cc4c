import { $points } from '@/common/credits'
import type { ServiceRow } from '@/common/endpoints/homeService'
import type { SupplyGoodsRow } from '@/common/endpoints/supply'
import type { TeamBuyRow } from '@/common/endpoints/teamBuy'
import type { Figure } from '@/common/records'
import { known } from '@/common/text'
import type { GoodsCard } from './goods'
import { goodsLook, salesText } from './goods'
import { isPositive } from '@/common/rebate'

export type LineGoods = SupplyGoodsRow | ServiceRow | TeamBuyRow

/** A line of business beside the mall: where its goods come from, and what their cards say. */
interface GoodsLine {
  /** Answers the goods of a designed element. */
  designed: 'getSu_goodsData' | 'getAt_goodsData' | 'getTbb_goodsData'
  /** Answers the goods of a category. */
  category: {
    name: 'postSu_goodsList' | 'getAt_goodsList' | 'getTbb_goodsListData'
    method?: 'POST'
    params: (cid: Figure) => object
  }
  /** `plain`: in a category, whose cards nobody has designed. */
  card(goods: LineGoods, plain: boolean): GoodsCard
  /** What a plain card says before the two ends of its last line: a price or its like, and the sales where they are told. */
  words: { left: string, right?: string }
  /** The left end is a former price. */
  struck?: boolean
}

const supplyChain: GoodsLine = {
  designed: 'getSu_goodsData',
  category: { name: 'postSu_goodsList', params: cat_id => ({ cat_id }) },
  card: (goods: SupplyGoodsRow) => ({
    picture: goods.main_img,
    title: goods.goods_name,
    tags: isPositive(goods.point_price) ? [known`${$points.name}抵现￥${goods.point_price}` ?? ''] : undefined,
    money: goods.cost_price,
    left: known`¥${goods.market_price}`,
  }),
  words: { left: '原价:' },
  struck: true,
}

const isFrom = ({ is_multi_spec }: ServiceRow | TeamBuyRow) => Boolean(Number(is_multi_spec))

const homeServices: GoodsLine = {
  designed: 'getAt_goodsData',
  category: { name: 'getAt_goodsList', method: 'POST', params: stair_category_id => ({ stair_category_id }) },
  card: (goods: ServiceRow, plain) => ({
    picture: goods.main_img,
    title: goods.title,
    money: goods.min_price,
    unit: plain ? undefined : `${isFrom(goods) ? '起' : ''}${goods.unit ? `/${goods.unit}` : ''}`,
    left: known`${goods.praise_rate}%`,
    right: salesText(goods),
  }),
  words: { left: '好评率:', right: '销量:' },
}

const teamBuy: GoodsLine = {
  designed: 'getTbb_goodsData',
  category: { name: 'getTbb_goodsListData', params: category_id => ({ category_id, title: '' }) },
  card: (goods: TeamBuyRow, plain) => ({
    picture: goods.main_img,
    title: goods.title,
    money: goods.price,
    unit: isFrom(goods) ? '起' : undefined,
    left: plain ? known`${goods.min_line_price}` : known`￥${goods.min_line_price}`,
    right: salesText(goods),
  }),
  words: { left: '原价:', right: '销量:' },
}

export const lines = { supplyChain, homeServices, teamBuy }
export type LineName = keyof typeof lines

/** The settings of these lines' blocks. */
export const lineShape = {
  global_element: { list_type: 1, show_type: 1 },
  content_style: goodsLook,
}

/** How a category's goods look. */
export function plainSettings(line: LineName): typeof lineShape {
  const { words } = lines[line]
  const shown = (text = '') => ({ key: 1, color: '', text })
  return {
    global_element: lineShape.global_element,
    content_style: {
      ...goodsLook,
      padding: 10,
      padding_top: 10,
      padding_left_and_right: 12,
      border_radius: 12,
      sell_price_color: shown(),
      line_price_color: shown(words.left),
      goods_sales: shown(words.right),
    },
  }
}

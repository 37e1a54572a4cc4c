import { $points } from '@/common/credits'
import type { GoodsRow } from '@/common/endpoints/design'
import { mallGoodsPage } from '@/common/goodsPages'
import { jumpTo } from '@/common/navigate'
import { known } from '@/common/text'
import type { GoodsCard } from './goods'
import { goodsLook, salesText, softCards } from './goods'
import { isPositive, rebateText } from '@/common/rebate'

/** The settings of the mall's goods blocks. */
export const mallGoodsShape = {
  /** `goods_type` says what a price is made of: 1 money, 2 and 3 money and points. A row's own `goods_type` is another count. */
  global_element: { list_type: 1, goods_type: 1, show_type: 1 },
  content_style: { ...goodsLook, brokerage_style: { key: 0 }, commission_style: { key: 0 } },
}

/** "积分抵￥5" */
export const deductionTag = ({ min_deduce_price }: Pick<GoodsRow, 'min_deduce_price'>, words = '抵') =>
  (isPositive(min_deduce_price) && known`${$points.name}${words}￥${min_deduce_price}`) || ''

/** "返2佣金+30积分" */
export function rebateTag({ zg_commission_money, zg_commission_point }: Pick<GoodsRow, 'zg_commission_money' | 'zg_commission_point'>) {
  const rebate = rebateText(zg_commission_money, zg_commission_point)
  return rebate && `返${rebate}`
}

/** A goods of the mall, the points mall or the travel mall as the operator wants its card. */
export function mallCard(
  row: GoodsRow,
  { global_element: layout, content_style: look }: typeof mallGoodsShape,
  isStrip = false,
): GoodsCard {
  const tags = [
    look.brokerage_style.key === 1 ? deductionTag(row, isStrip ? '抵现' : '抵') : undefined,
    look.commission_style.key === 1 ? rebateTag(row) : undefined,
  ].filter(tag => tag !== undefined)
  const hasPoints = layout.goods_type === 2 || layout.goods_type === 3
  const isPriced = layout.goods_type === 1 || hasPoints && (isPositive(row.min_price) || isPositive(row.min_points))
  return {
    picture: layout.list_type === 4 && row.piiic || row.main_img,
    title: row.title,
    // In a strip the line stays even when it is empty.
    tags: layout.goods_type === 1 && (isStrip ? tags.length : tags.some(Boolean)) ? tags : undefined,
    money: isPriced ? row.min_price : undefined,
    points: isPriced && hasPoints ? row.min_points : undefined,
    left: known`¥${row.min_line_price}`,
    right: salesText(row),
  }
}

const noGoods: GoodsRow = { id: '', goods_type: 1, title: '', main_img: '', min_price: 0 }

/** The places of goods that are on their way, as high as their cards will be. */
export const softMallCards = (settings: typeof mallGoodsShape, isStrip: boolean) =>
  softCards(Boolean(mallCard(noGoods, settings, isStrip).tags))

/** Opens a goods on the page of its kind. */
export const openGoods = ({ id, goods_type }: Pick<GoodsRow, 'id' | 'goods_type'>) => jumpTo(`${mallGoodsPage(goods_type)}?goodsId=${id}`)

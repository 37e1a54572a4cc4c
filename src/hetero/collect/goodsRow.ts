import type { GoodsRow } from '@/common/endpoints/design'
import { deductionTag, rebateTag } from '@/components/designer/goods/mallGoods'

/** What favourites and footprints share: rows of goods of all the operator's malls. */
type Rebates = Pick<GoodsRow, 'goods_type' | 'min_deduce_price' | 'zg_commission_money' | 'zg_commission_point'>

const isMallGoods = ({ goods_type }: Pick<GoodsRow, 'goods_type'>) => [1, 5].includes(goods_type)

export const tagsOf = (row: Rebates) => isMallGoods(row) ? [deductionTag(row), rebateTag(row)] : []

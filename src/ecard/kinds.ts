import type { CardBatch, CardKind, EcardProduct } from '@/common/endpoints/ecard'
import type { Figure } from '@/common/records'

export const kindName = (type: CardKind | undefined) => type === 1 ? '电子卡' : '实体卡'

/** For the choice of one of them. */
export const kinds = [{ value: '1', name: '电子卡' }, { value: '2', name: '实体卡' }]

/** An empty end means that there is none. */
export const endText = (end: string | undefined) => end || '永久'

/** The cards of a batch that its owner can still give away. */
export const leftOf = ({ all_goods_num, active_num, assign_num }: CardBatch) =>
  Number(all_goods_num) - Number(active_num) - Number(assign_num)

/** So many can be ordered at once. */
export const most = 2000
export const leastOf = ({ min_buy_num }: { min_buy_num?: Figure }) => Math.max(1, Number(min_buy_num) || 1)

export const canBuy = ({ status, can_buy }: EcardProduct) => status === 2 && can_buy === 1
/** Why a card can't be bought. */
export const hindranceOf = ({ status, errors }: EcardProduct) => (status === 2 && errors) || '商品异常或下架'

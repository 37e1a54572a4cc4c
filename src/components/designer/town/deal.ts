import type { MeituanDeal } from '@/common/endpoints/deals'
import { computeNum } from '@/common/numbers'
import { known } from '@/common/text'

/** What the buyer saves against the list price: "12.50"; nothing where one of the two isn't told. */
export const savingOf = ({ origin_price, sell_price }: Pick<MeituanDeal, 'origin_price' | 'sell_price'>) =>
  computeNum('subtr', origin_price, sell_price)?.toFixed(2)

/** What is copied for friends: a line, and under an empty one the next, moved in. */
export const shareText = (deal: Pick<MeituanDeal, 'name' | 'origin_price' | 'sell_price'>, link: string) => [
  `【推荐】￥${deal.name}`,
  known`【现价】￥${deal.sell_price} 【原价】￥${deal.origin_price}`,
  known`【省】￥${savingOf(deal)}`,
  `【下单链接】${link}`,
].filter(Boolean).join('\n\n\t\t\t')

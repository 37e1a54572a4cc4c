import type { SimCard } from '@/common/endpoints/simCard'
import { known } from '@/common/text'

/** When the commission of a card is paid. */
export const settleRule = ({ settle_type, settle_day }: Pick<SimCard, 'settle_type' | 'settle_day'>) =>
  known`激活首充后返佣${settle_type === 1 ? known`次月${settle_day}号` : known`${settle_day}天`}后结算`

/** Carriers by the number that cards have for them. */
export const carriers = ['', '中国移动', '中国联通', '中国电信', '中国广电']

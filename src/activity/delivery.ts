import type { Delivery } from '@/common/endpoints/promotion'
import { known } from '@/common/text'

/** When a presale is sent: "付款7天后发货", "在1月20日后发货". */
export const deliveryText = (delivery: Delivery | undefined) =>
  delivery ? known`${delivery.delivery_type === 1 ? '付款' : '在'}${delivery.delivery_days}后发货` : ''

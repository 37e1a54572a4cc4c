import type { Delivery } from '@/common/endpoints/promotion'
import { known } from '@/common/text'

/** When a presale is sent: "付款7天后发货", "在1月20日后发货". Some servers write the days as a number alone. */
export function sendingText(delivery?: Partial<Delivery> | null) {
  const { delivery_type, delivery_days } = delivery ?? {}
  const when = /^\d+$/.test(String(delivery_days)) ? `${delivery_days}天` : delivery_days
  return known`${delivery_type === 1 ? '付款' : '在'}${when}后发货`
}

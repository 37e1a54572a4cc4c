import { $balance, $points } from '@/common/credits'
import { canRequestPayment } from '@/common/platform/payment'
import type { Figure } from '@/common/records'

interface PayType {
  /** On an order that was paid so; what its sheet offers is named by the operator. */
  name: () => string
  /**
   * Who settles it: the server itself against the trading password, the phone's Alipay or WeChat service, or another app
   * that tells us nothing back, which is Alipay's own or the operator's WeChat mini program.
   */
  by: 'server' | 'alipay' | 'wxpay' | 'alipayApp' | 'miniProgram'
  /** Never in the sheet, whatever the operator lists: a page chooses it, or old orders have it. */
  hidden?: true
}

const alipay = () => '支付宝支付'
const weChat = () => '微信支付'

/** Every way to pay, by the server's number for it. */
const payTypes: Record<number, PayType | undefined> = {
  1: { name: alipay, by: 'alipay' },
  2: { name: weChat, by: 'wxpay' },
  3: { name: () => `${$balance.name}支付`, by: 'server' },
  4: { name: () => `${$points.name}支付`, by: 'server', hidden: true },
  // A property fee of zero.
  5: { name: () => '', by: 'server', hidden: true },
  7: { name: weChat, by: 'miniProgram' },
  8: { name: alipay, by: 'alipay' },
  9: { name: weChat, by: 'wxpay', hidden: true },
  13: { name: alipay, by: 'alipayApp' },
  14: { name: weChat, by: 'miniProgram' },
  15: { name: alipay, by: 'alipayApp' },
  16: { name: weChat, by: 'miniProgram' },
  17: { name: weChat, by: 'wxpay' },
  18: { name: weChat, by: 'miniProgram' },
}

export const settlerOf = (payType: number) => payTypes[payType]?.by ?? 'wxpay'

export function isOffered(payType: number) {
  const known = payTypes[payType]
  return known !== undefined && !known.hidden && (known.by === 'server' || canRequestPayment())
}

/** How an order was paid; empty where that isn't known. */
export const payTypeName = (payType: Figure | undefined) => payTypes[Number(payType)]?.name() ?? ''

import { openMiniProgram } from '@/common/platform/miniProgram'
import type { SignedFields } from '@/common/platform/payment'
import { payInAlipay, requestPayment } from '@/common/platform/payment'
import type { Figure } from '@/common/records'
import { settlerOf } from './payTypes'

/** What a pay endpoint wants to be paid: the innermost `data` of its answer. */
function payloadOf(answer: unknown) {
  let payload = answer
  for (let depth = 0; depth < 3; depth++) {
    const inner = (payload as { data?: unknown } | null | undefined)?.data
    if (!inner) break
    payload = inner
  }
  return payload as string | object
}

/**
 * Hands the answer of a pay endpoint to the phone's payment service. True: paid. False: failed or cancelled.
 * Null: it is paid in the Alipay app, which reports nothing back.
 */
export async function AppPay(answer: unknown, payType: number): Promise<boolean | null> {
  const payload = payloadOf(answer)
  switch (settlerOf(payType)) {
    case 'alipayApp':
      void payInAlipay(String(payload))
      return null
    case 'alipay': return requestPayment('alipay', payload)
    case 'wxpay':
    // Some pages have the phone's service settle what is the mini program's elsewhere.
    case 'miniProgram': return requestPayment('wxpay', payload)
    case 'server': return false
  }
}

/** `AppPay` for a WeChat order with signed fields. */
export async function wxPay(answer: unknown) {
  const payload = payloadOf(answer)
  const { timeStamp, nonceStr, package: prepared, signType, paySign } = payload as SignedFields
  return requestPayment('wxpay', payload, { timeStamp, nonceStr, package: prepared, signType, paySign })
}

interface MiniProgramOrder {
  orderNo: string
  /** The paying feature's word. */
  model: string
  amount?: Figure
  points?: Figure
  extra?: Figure
}

/** The path at which the operator's mini program takes a payment over. */
export function payParam({ orderNo, model, amount, points, extra }: MiniProgramOrder) {
  return `?payParam=${[orderNo, model, amount || 0, points || 0, extra || 0].join('/')}`
}

/** Opens the operator's own mini program at a `payParam` path; false where there is no WeChat. */
export function AppOpenWx({ original_id, path }: { original_id: string, path: string, appid?: string }) {
  return openMiniProgram(original_id, `pages/index/index${path}`)
}

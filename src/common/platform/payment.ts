// #ifdef APP-PLUS
import { openApp } from './apps'
// #endif
import { leaveFor } from './away'
// #ifdef H5
import { $config } from '../config'
// #endif

/** The signed fields that WeChat Pay wants beside the order. */
export interface SignedFields {
  timeStamp?: string
  nonceStr?: string
  package?: string
  signType?: string
  paySign?: string
}

/** Whether Alipay and WeChat can be asked for a payment. A browser can't, but plays them for the demo operator. */
export function canRequestPayment() {
  // #ifdef APP-PLUS
  return true
  // #endif
  // #ifdef H5
  return $config.isDemo
  // #endif
}

/** Pays through the phone's Alipay or WeChat service and answers whether the money went over. */
export async function requestPayment(provider: 'alipay' | 'wxpay', order: string | object, fields: SignedFields = {}): Promise<boolean> {
  leaveFor()
  // #ifdef APP-PLUS
  return new Promise((resolve) => {
    uni.requestPayment({
      ...fields as Required<SignedFields>,
      provider,
      orderInfo: order,
      success: ({ errMsg }) => resolve(errMsg === 'requestPayment:ok'),
      fail: () => resolve(false),
    })
  })
  // #endif
  // #ifdef H5
  const { askAway } = await import('./standIn')
  let isPaid = false
  await askAway({
    title: provider === 'alipay' ? '支付宝' : '微信支付',
    text: '浏览器中的模拟支付，不会扣款',
    actions: [{ name: '支付', value: 'pay' }],
  }, async (choice) => {
    isPaid = choice === 'pay' && await payDemoBill(order)
  })
  return isPaid
  // #endif
}

/** Hands a payment code to the Alipay app, which reports nothing back. */
export async function payInAlipay(code: string) {
  // #ifdef APP-PLUS
  leaveFor()
  const scheme = plus.os.name === 'iOS' ? 'alipay' : 'alipays'
  if (!await openApp(`${scheme}://platformapi/startApp?&saId=10000007&qrcode=${code}`)) await openApp(code)
  // #endif
  // #ifdef H5
  await requestPayment('alipay', code)
  // #endif
}

// #ifdef H5
/** Tells the demo operator that the order is paid. No other server believes that. */
async function payDemoBill(order: string | object) {
  try {
    const answer = await fetch(`${$config.host}/demo/pay`, { method: 'POST', body: JSON.stringify({ order }) })
    const { paid } = await answer.json() as { paid?: boolean }
    return paid === true
  }
  catch {
    return false
  }
}
// #endif

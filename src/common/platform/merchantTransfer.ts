// #ifdef APP-PLUS
import { answerOf } from './away'
// #endif
// #ifdef H5
import { $config } from '../config'
// #endif

export interface MerchantTransfer {
  mchId: string
  appId: string
  package: string
}

/**
 * Whether this build can let him: without that, money sent to WeChat would never be received. A plugin of the build takes
 * the place of `uni.requestMerchantTransfer`, wherever it is written so.
 */
export function canReceiveTransfers() {
  // #ifdef APP-PLUS
  return typeof uni.requestMerchantTransfer === 'function'
  // #endif
  // #ifdef H5
  return $config.isDemo
  // #endif
}

/** Lets the user receive a merchant's transfer in WeChat. False: cancelled, failed, or not to be had in this build. */
export async function requestMerchantTransfer(transfer: MerchantTransfer): Promise<boolean> {
  // #ifdef APP-PLUS
  return await answerOf<boolean>(new Promise((resolve) => {
    if (typeof uni.requestMerchantTransfer !== 'function') resolve(false)
    else uni.requestMerchantTransfer({ ...transfer, success: () => resolve(true), fail: () => resolve(false) })
  })) ?? false
  // #endif
  // #ifdef H5
  const { ask } = await import('./standIn')
  return await ask({ title: '微信收款', text: '商家向你转账，确认后存入零钱', actions: [{ name: '确认收款', value: 'receive' }] }) === 'receive'
  // #endif
}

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
 * Whether the user can accept a transfer in this build. Without that he would never get money that is sent to his WeChat.
 * A plugin of the build replaces the text `uni.requestMerchantTransfer`, so it must stand here whole.
 */
export function canReceiveTransfers() {
  // #ifdef APP-PLUS
  return typeof uni.requestMerchantTransfer === 'function'
  // #endif
  // #ifdef H5
  return $config.isDemo
  // #endif
}

/** Lets the user accept a merchant's transfer in WeChat. `false`: he has cancelled it, it has failed, or this build can't do it. */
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

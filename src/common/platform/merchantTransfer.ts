export interface MerchantTransfer {
  mchId: string
  appId: string
  package: string
}

// #ifdef APP-PLUS
/** The runtime has this call where the build brings a plugin for it. */
type Runtime = typeof uni & {
  requestMerchantTransfer?: (options: MerchantTransfer & { success: () => void, fail: () => void }) => void
}
// #endif

/** Whether this build can let him: without that, money sent to WeChat would never be received. */
export function canReceiveTransfers() {
  // #ifdef APP-PLUS
  return Boolean((uni as Runtime).requestMerchantTransfer)
  // #endif
  // #ifdef H5
  return true
  // #endif
}

/** Lets the user receive a merchant's transfer in WeChat. False: cancelled, failed, or not to be had in this build. */
export async function requestMerchantTransfer(transfer: MerchantTransfer): Promise<boolean> {
  // #ifdef APP-PLUS
  const runtime: Runtime = uni
  return new Promise((resolve) => {
    if (!runtime.requestMerchantTransfer) resolve(false)
    else runtime.requestMerchantTransfer({ ...transfer, success: () => resolve(true), fail: () => resolve(false) })
  })
  // #endif
  // #ifdef H5
  const { ask } = await import('./standIn')
  return await ask({ title: '微信收款', text: '商家向你转账，确认后存入零钱', actions: [{ name: '确认收款', value: 'receive' }] }) === 'receive'
  // #endif
}

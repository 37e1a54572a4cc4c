// #ifdef APP-PLUS
import { requestPermission } from './permission'
// #endif

/** Reads a bar code or QR code with the camera. Nothing when the user gives up or the camera fails. */
export async function scanCode(): Promise<string | undefined> {
  // #ifdef APP-PLUS
  await requestPermission('android.permission.CAMERA')
  return new Promise((resolve) => {
    uni.scanCode({
      onlyFromCamera: true,
      success: ({ result }) => resolve(result),
      fail: () => resolve(undefined),
    })
  })
  // #endif
  // #ifdef H5
  const { ask } = await import('./standIn')
  return ask({ title: '扫一扫', input: { placeholder: '二维码的内容' }, actions: [{ name: '确定' }] })
  // #endif
}

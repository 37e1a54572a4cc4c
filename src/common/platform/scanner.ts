import { showToast } from '../feedback'
import { allowCamera } from './permission'

/** Reads a bar code or QR code with the camera. Nothing when the user gives up or the camera fails, which `otherwise` tells him. */
export async function scanCode(otherwise = ''): Promise<string | undefined> {
  if (!await allowCamera()) return undefined
  const text = await readCode()
  if (text === undefined && otherwise) showToast(otherwise)
  return text
}

async function readCode(): Promise<string | undefined> {
  // #ifdef APP-PLUS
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

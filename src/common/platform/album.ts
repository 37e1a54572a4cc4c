// #ifdef APP-PLUS
import { showToast } from '../feedback'
import { requestPermission } from './permission'

async function isAllowed() {
  const answer = await requestPermission('android.permission.WRITE_EXTERNAL_STORAGE')
  if (answer !== 1) showToast(answer === 0 ? '请打开保存相册权限' : '保存相册权限已被拒绝')
  return answer === 1
}

/** The album takes files of this phone only. */
function toFile(address: string) {
  if (!/^https?:/.test(address)) return Promise.resolve(address)
  return new Promise<string | undefined>((resolve) => {
    uni.downloadFile({
      url: address,
      success: ({ statusCode, tempFilePath }) => resolve(statusCode === 200 ? tempFilePath : undefined),
      fail: () => resolve(undefined),
    })
  })
}
// #endif

/**
 * Saves a picture or a video, from this phone or from the net, to the phone's album. Answers whether that worked;
 * nothing when the user didn't allow it, who has been told so.
 */
export async function saveToAlbum(address: string, kind: 'image' | 'video' = 'image'): Promise<boolean | undefined> {
  // #ifdef APP-PLUS
  if (!await isAllowed()) return undefined
  const filePath = await toFile(address)
  if (!filePath) return false
  const save = kind === 'video' ? uni.saveVideoToPhotosAlbum : uni.saveImageToPhotosAlbum
  return new Promise(resolve => save({ filePath, success: () => resolve(true), fail: () => resolve(false) }))
  // #endif
  // #ifdef H5
  const link = document.createElement('a')
  link.href = address
  link.download = kind === 'video' ? 'video.mp4' : 'picture'
  link.click()
  return true
  // #endif
}

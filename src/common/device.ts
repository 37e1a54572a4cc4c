import md5 from 'blueimp-md5'
import { showModal, showToast } from './feedback'
import { requestPermission } from './platform/permission'
import type { Figure } from './records'
import { barHeight, headHeight, statusHeight } from './screen'
import { store } from './store'

/** "ios" or "android"; another word in a browser on a computer. */
export const osName = () => store.get('dispose')?.osName

export const isIos = () => osName() === 'ios'

export function handCopy(text: Figure | undefined, success = '内容已复制', empty = '无效的内容') {
  if (!text) {
    showToast(empty)
    return
  }
  // What comes from the app itself isn't offered to the user when he returns.
  store.set('clipboardSeen', md5(String(text)))
  uni.setClipboardData({ data: String(text), showToast: false, success: () => showToast(success) })
}

/** Calls the number on Android; elsewhere, as on a computer, or without the permission, shows it. */
export async function makeTel(number: Figure | undefined) {
  const phoneNumber = String(number ?? '')
  if (!phoneNumber) {
    showToast('电话参数错误')
    return
  }
  if (osName() === 'android' && await requestPermission('android.permission.CALL_PHONE') === 1) {
    uni.makePhoneCall({ phoneNumber })
    return
  }
  await showModal({ title: `联系方式:${phoneNumber}`, content: '', cancel: false, confirmText: '关闭' })
}

/** How much room the status bar and a title bar take, in pixels. */
export const getStatusAndBarHei = () => Promise.resolve({ barHeight, statusHeight: statusHeight(), sumHeight: headHeight() })

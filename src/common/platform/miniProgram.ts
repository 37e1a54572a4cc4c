// #ifdef APP-PLUS
import { leaveFor } from './away'
import { findWeChat } from './weChat'
// #endif

/** Opens a page of a WeChat mini program. Answers whether the phone has WeChat; what happens there nobody tells. */
export async function openMiniProgram(id: string, path: string) {
  // #ifdef APP-PLUS
  const weChat = await findWeChat()
  if (weChat) leaveFor()
  weChat?.launchMiniProgram?.({ id, path, type: 0 })
  return weChat !== undefined
  // #endif
  // #ifdef H5
  void import('./standIn').then(({ askAway }) => askAway({
    title: '微信小程序',
    text: `在手机上会打开小程序 ${id}\n${path}`,
    actions: [{ name: '知道了' }],
  }))
  return true
  // #endif
}

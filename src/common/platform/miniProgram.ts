// #ifdef APP-PLUS
import { leaveFor } from './away'
import { findWeChat } from './weChat'
// #endif

/** Opens a page of a WeChat mini program. Nothing comes back from there. */
export function openMiniProgram(id: string, path: string) {
  // #ifdef APP-PLUS
  void findWeChat().then((weChat) => {
    if (weChat) leaveFor()
    weChat?.launchMiniProgram?.({ id, path, type: 0 })
  })
  // #endif
  // #ifdef H5
  void import('./standIn').then(({ askAway }) => askAway({
    title: '微信小程序',
    text: `在手机上会打开小程序 ${id}\n${path}`,
    actions: [{ name: '知道了' }],
  }))
  // #endif
}

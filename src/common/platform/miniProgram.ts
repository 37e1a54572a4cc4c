/** Opens a page of a WeChat mini program. Nothing comes back from there. */
export function openMiniProgram(id: string, path: string) {
  // #ifdef APP-PLUS
  plus.share.getServices((services) => {
    const weChat = services.find(({ id }) => String(id) === 'weixin')
    if (weChat) weChat.launchMiniProgram?.({ id, path, type: 0 })
    else plus.nativeUI.alert('当前环境不支持微信操作!')
  }, () => {})
  // #endif
  // #ifdef H5
  void import('./standIn').then(({ askAway }) => askAway({
    title: '微信小程序',
    text: `在手机上会打开小程序 ${id}\n${path}`,
    actions: [{ name: '知道了' }],
  }))
  // #endif
}

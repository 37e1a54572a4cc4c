// #ifdef APP-PLUS
/** WeChat's service. Nothing where the build hasn't got it or the phone has no WeChat; the user is told. */
export function findWeChat() {
  return new Promise<PlusShareShareService | undefined>((resolve) => {
    plus.share.getServices((services) => {
      const weChat = services.find(({ id, nativeClient }) => String(id) === 'weixin' && nativeClient !== false)
      if (!weChat) plus.nativeUI.alert('当前环境不支持微信操作!')
      resolve(weChat)
    }, () => resolve(undefined))
  })
}
// #endif

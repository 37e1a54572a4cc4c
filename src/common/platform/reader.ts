/** How WeChat vouches for whoever reads a shared page: the endpoint that turns it into an `openid`, and what it is posted. */
export interface ReaderProof {
  name: 'postMa_MpInfo' | 'postMa_WechatInfo'
  params: Record<string, string>
}

/** Nothing where WeChat doesn't vouch for him: in another browser, or without a WeChat login. */
export async function readerProof(): Promise<ReaderProof | undefined> {
  // #ifdef APP-PLUS
  const { weChatCode } = await import('./login')
  const given = await weChatCode()
  return given.code ? { name: 'postMa_MpInfo', params: { code: given.code } } : undefined
  // #endif
  // #ifdef H5
  // WeChat's browser is sent to its authorisation page first, and comes back with a code.
  const code = getUrlCode().code ?? ''
  const isWeChat = /MicroMessenger/i.test(navigator.userAgent)
  return code || isWeChat ? { name: 'postMa_WechatInfo', params: { code, redirect_url: location.href } } : undefined
  // #endif
}

/** The query of the web address, as it stands there. */
function getUrlCode(): Record<string, string | undefined> {
  return Object.fromEntries(location.search.slice(1).split('&').map(pair => pair.split('=')))
}

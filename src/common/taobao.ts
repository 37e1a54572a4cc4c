import { showToast } from './feedback'
import { $http } from './http'
import { openTB } from './openers'
import { BaichuanFlag, loginToTaobao } from './platform/affiliatePlugin'

/**
 * Lets the user allow us to give them their Taobao commission. Answers what the server says after a login to Taobao;
 * nothing when the login was given up, or when the user was sent to Taobao's own page for it.
 */
export async function authoriseTaobao() {
  if (BaichuanFlag) {
    const access_token = await loginToTaobao()
    return access_token ? $http.post('postTk_appSdkBack', { access_token }, { warning: 'network' }) : undefined
  }
  const answer = await $http.post('postTk_getTBAuthUrl')
  if (answer?.code === 200) await openTB(answer.data)
  return undefined
}

/** The same with a word on how it went. Answers whether Taobao knows the user now. */
export async function bindTaobao(success = '授权成功') {
  const answer = await authoriseTaobao()
  if (!answer) return false
  const isBound = answer.code === 200
  if (!isBound) showToast('淘宝取消授权或授权失败')
  else if (success) showToast(success)
  return isBound
}

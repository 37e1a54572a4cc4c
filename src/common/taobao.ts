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
    return access_token ? $http.post('postTk_appSdkBack', { access_token }, { warning: false }) : undefined
  }
  const answer = await $http.post('postTk_getTBAuthUrl')
  if (answer?.code === 200) await openTB(answer.data)
  return undefined
}

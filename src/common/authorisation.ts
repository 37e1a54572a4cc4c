import { showToast } from './feedback'
import type { Envelope } from './http'
import { $http } from './http'
import { jumpTo } from './navigate'
import { openTB } from './openers'
import { BaichuanFlag, loginToTaobao } from './platform/affiliatePlugin'
import { ask } from './send'

// Partners that give a link only to users whom they know.

/**
 * Lets the user allow us to give them their Taobao commission. Answers what the server says after a login to Taobao;
 * nothing when the login was given up, or when the user was sent to Taobao's own page for it.
 */
export async function authoriseTaobao() {
  if (BaichuanFlag) {
    const access_token = await loginToTaobao()
    return access_token ? $http.post('postTk_appSdkBack', { access_token }, { warning: 'network' }) : undefined
  }
  const address = await ask('postTk_getTBAuthUrl')
  if (address) await openTB(address)
  return undefined
}

/** The same with a toast on how it went. Answers whether Taobao knows the user now. */
export async function bindTaobao(success = '授权成功') {
  const answer = await authoriseTaobao()
  if (!answer) return false
  const isBound = answer.code === 200
  if (!isBound) showToast('淘宝取消授权或授权失败')
  else if (success) showToast(success)
  return isBound
}

const codes: Record<string, 'taobao' | 'pdd' | undefined> = { TBK10007: 'taobao', TBK30007: 'pdd' }

/** The partner that has refused because it doesn't know the user yet. */
export function unknownTo(answer: Envelope | undefined) {
  const { errCode } = (answer?.data ?? {}) as { errCode?: string }
  return codes[errCode ?? '']
}

/**
 * Where a partner has refused because it doesn't know the user, lets him allow it. Answers whether the partner knows him now: not
 * yet, where he was sent to its own page for it. Nothing: it was refused for another reason.
 */
export async function authorise(answer: Envelope | undefined, bind: () => Promise<boolean> = bindTaobao) {
  const partner = unknownTo(answer)
  if (partner === 'taobao') return bind()
  if (!partner) return undefined
  const page = await ask('postTk_getActivityisOuth')
  if (page) jumpTo(page.oauthurl, 'web')
  return false
}

// #ifdef APP-PLUS
import { answerOf } from './away'
// #endif

/** Asks WeChat for an authorisation code. `cancelled`: the user has cancelled it. Neither: it has failed. */
export async function weChatCode(): Promise<{ code?: string, cancelled?: boolean }> {
  // #ifdef APP-PLUS
  const answer = await answerOf<{ code?: string, cancelled?: boolean }>(new Promise((resolve) => {
    uni.login({
      provider: 'weixin',
      onlyAuthorize: true,
      success: ({ code }) => resolve({ code }),
      fail: ({ code }: { code?: number }) => resolve({ cancelled: code === -2 }),
    })
  }))
  return answer ?? { cancelled: true }
  // #endif
  // #ifdef H5
  const { ask } = await import('./standIn')
  const code = await ask({ title: '微信', text: '允许使用你的微信账号登录', actions: [{ name: '允许', value: 'browser' }] })
  return { code, cancelled: !code }
  // #endif
}

/** What Apple tells of a user, as the server wants it. */
export interface AppleUser {
  identityToken: string
  fullName: unknown
}

/** Logs the user in with Apple; nothing when that is cancelled or fails. */
export async function appleLogin(): Promise<AppleUser | undefined> {
  // #ifdef APP-PLUS
  return new Promise((resolve) => {
    uni.login({
      provider: 'apple',
      success: ({ appleInfo }) =>
        resolve(appleInfo?.identityToken ? { identityToken: appleInfo.identityToken, fullName: appleInfo.fullName } : undefined),
      fail: () => resolve(undefined),
    })
  })
  // #endif
  // #ifdef H5
  const { ask } = await import('./standIn')
  const identityToken = 'browser'
  const choice = await ask({ title: 'Apple', text: '使用你的 Apple 账户登录', actions: [{ name: '继续', value: identityToken }] })
  return choice ? { identityToken, fullName: {} } : undefined
  // #endif
}

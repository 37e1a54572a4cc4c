import { onShow } from '@dcloudio/uni-app'
import type { LoginAnswer } from '@/common/endpoints/login'
import { events } from '@/common/events'
import { showLoad, showToast } from '@/common/feedback'
import { needsConsent } from '@/common/firstPage'
import type { Envelope } from '@/common/http'
import { $http, reasonOf } from '@/common/http'
import { isAtLogin, jumpTo } from '@/common/navigate'
import { loginRedirect } from '@/common/session'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'
import { wait } from '@/common/wait'
import { useGoBackSoon } from '@/composables/useGoBackSoon'

/** What the server may ask for before a login is complete, and the page that sees to it. */
const bindings: Record<string, string | undefined> = {
  CR100203: '/pages/login/bindTel',
  CR100202: '/pages/login/bindInvite',
  CR100208: '/pages/login/bindAddress',
}

/** Who comes by here with a login, by a browser's Back or Forward, has nothing to do here: another login would end his. */
export function useLeaveWhenLoggedIn() {
  // #ifdef H5
  const goBackSoon = useGoBackSoon()
  onShow(() => void (isLogin() && goBackSoon(100)))
  // #endif
}

/**
 * Follows the answer to a login or a binding: back to the page that sent the user, or on to the next binding. Answers
 * whether one is to come.
 */
export function followLogin(answer: Envelope<LoginAnswer | null> | undefined) {
  const user = answer?.code === 200 ? answer.data?.userInfo : undefined
  if (user) {
    store.set('userInfo', user)
    store.remove('incode', 'h5_incode')
    // No way to log in goes without a tick at both agreements.
    if (needsConsent()) {
      store.set('has_read_privacy', true)
      events.emit('consentLeft')
    }
    loginRedirect()
    return false
  }
  const page = bindings[answer?.data?.errCode ?? '']
  // He may have left the login before its answer came.
  if (page && isAtLogin()) jumpTo(page)
  // A success without a user is none. The client only tells refusals.
  if (!page && answer?.code === 200) showToast(reasonOf(answer))
  return Boolean(page)
}

/** A login by phone number. Wrap it in `useSubmit`: a burst of taps sends one. */
export async function logInByPhone(params: {
  mobile: string,
  type: 'password' | 'sms',
  password?: string,
  sms_code?: string,
  invite_code?: string
}) {
  showLoad('登录中...')
  await wait(800)
  const answer = await $http.post('postLo_Login', params)
  followLogin(answer)
  return answer
}

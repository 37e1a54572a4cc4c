import { $config } from './config'
import { hideLoad, showLoad } from './feedback'
import { store } from './store'

export function isLogin() {
  return Boolean(store.get('userInfo')?.no && store.get('uSid'))
}

/** Resolves once there is a session. */
export function isSid() {
  return new Promise<true>((resolve) => {
    const look = () => {
      if (store.get('uSid')) {
        hideLoad()
        resolve(true)
        return
      }
      showLoad()
      setTimeout(look, 1500)
    }
    look()
  })
}

/** After a login: back to the page that asked for it, which is opened anew. */
export function loginRedirect() {
  const url = store.get('loginRedirect') ?? $config.homeUrl
  // #ifdef APP-PLUS
  uni.reLaunch({ url })
  // #endif
  // #ifdef H5
  // The browser's Back would lead to the pages of the login: they are left first.
  const under = getCurrentPages().reverse().findIndex(({ route }) => !route?.startsWith('pages/login/'))
  if (under > 0) {
    addEventListener('popstate', () => uni.reLaunch({ url }), { once: true })
    uni.navigateBack({ delta: under })
  }
  else {
    uni.reLaunch({ url })
  }
  // #endif
  setTimeout(() => store.remove('loginRedirect'), 1000)
}

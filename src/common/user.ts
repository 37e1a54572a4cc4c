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

/** After a login: back to the page that asked for it. */
export function loginRedirect() {
  uni.reLaunch({ url: store.get('loginRedirect') ?? $config.homeUrl })
  setTimeout(() => store.remove('loginRedirect'), 1000)
}

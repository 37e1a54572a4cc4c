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

import { hideLoad, showLoad } from './feedback'
import { store } from './store'

/** The user's number. Some servers write it as a number here and as a text there. */
export function userNo() {
  const { no } = store.get('userInfo') ?? {}
  return no ? String(no) : undefined
}

export const isLogin = () => Boolean(userNo() && store.get('uSid'))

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

import { onShow } from '@dcloudio/uni-app'
import { isLogin } from '@/common/user'

/** Calls `act` as soon as a user sees the page: when it opens, or when a guest is back on it with a login. */
export function onLoggedIn(act: () => void) {
  let isDone = false
  onShow(() => {
    if (isDone || !isLogin()) return
    isDone = true
    act()
  })
}

/**
 * Calls `act` when somebody who has seen the page as a guest is back on it with a login: `onLogin(load)`. What a guest was
 * told of himself counts no more, like that he doesn't follow a shop.
 */
export function onLogin(act: () => void) {
  let isGuest = !isLogin()
  onShow(() => {
    const wasGuest = isGuest
    isGuest = !isLogin()
    if (wasGuest && !isGuest) act()
  })
}

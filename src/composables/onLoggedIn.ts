import { onShow } from '@dcloudio/uni-app'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'

/**
 * Calls `act` as soon as a user sees the page: when it opens, or when a guest is back on it with a login. Once: who logs in again in
 * the middle of a form finds what he has entered.
 */
export function onLoggedIn(act: () => void) {
  let isDone = false
  onShow(() => {
    if (isDone || !isLogin()) return
    isDone = true
    act()
  })
}

/** The session of a user. One that the server has dropped looks like his until it is used. */
const usersSession = () => isLogin() ? store.get('uSid') : undefined

/**
 * Calls `act` when somebody who has seen the page as a guest is back on it with a login: `onLogin(load)`. What a guest was
 * told of himself counts no more, like that he doesn't follow a shop.
 */
export function onLogin(act: () => void) {
  let seenIn = usersSession()
  onShow(() => {
    const session = usersSession()
    const isNew = session !== seenIn
    seenIn = session
    if (session && isNew) act()
  })
}

import { onShow } from '@dcloudio/uni-app'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'

/**
 * Calls `act` once, as soon as somebody who is logged in sees the page: when it opens, or when a guest comes back from the login.
 * A later login on the same page doesn't repeat it, so that nothing is asked for over a form that is half filled in.
 */
export function onLoggedIn(act: () => void) {
  let isDone = false
  onShow(() => {
    if (isDone || !isLogin()) return
    isDone = true
    act()
  })
}

/** Nothing for a guest. A session that the server has ended counts until a request finds that out. */
const usersSession = () => isLogin() ? store.get('uSid') : undefined

/**
 * Calls `act` when the user is back on the page in another session than before: `onLogin(load)`. It asks again for what a guest is
 * answered differently, like whether he follows a shop.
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

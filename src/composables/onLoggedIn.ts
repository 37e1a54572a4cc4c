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

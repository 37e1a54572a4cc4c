import { $http } from './http'
import { jumpTo } from './navigate'
import { readClipboard } from './platform/clipboard'
import { route } from './route'

/** Asks the server whether the user has copied some goods, and offers them in a popup. */
export async function getTaoke() {
  const keyword = await readClipboard()
  if (!keyword) return
  const answer = await $http.post('postTk_newClipboard', { keyword }, { warning: false })
  if (!answer?.data) return
  const { code, data: { istanchuang } } = answer
  if (istanchuang === 0) return
  if (code === 200 || (code === 0 && istanchuang === 1)) jumpTo(route('/pages/index/popup', { type: 1 }))
  // Taobao wants the user's authorisation first.
  else if (code === 50021) jumpTo(route('/pages/index/popup', { type: 0 }))
}

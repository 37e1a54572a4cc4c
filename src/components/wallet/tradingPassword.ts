import { showModal } from '@/common/feedback'
import { goBack, jumpTo } from '@/common/navigate'

export const setTradingPassword = () => jumpTo('/pages/set/setPwd?type=2')

/** Without a trading password no money moves: the user sets one or leaves the page. */
export async function requireTradingPassword() {
  if (await showModal({ title: '', content: '您还未设置交易密码', confirmText: '去设置' })) setTradingPassword()
  else goBack()
}

import { onHide, onShow, onUnload } from '@dcloudio/uni-app'
import { showModal } from '@/common/feedback'
import { goBack } from '@/common/navigate'
import { setTradingPassword } from './tradingPassword'

/** What ends a page of the wallet. It is told when the page is in front, and never when it is gone. */
export function useLeave() {
  let isShown = true
  let waiting: (() => void)[] = []
  onShow(() => {
    isShown = true
    waiting.splice(0).forEach(resume => resume())
  })
  onHide(() => void (isShown = false))
  onUnload(() => {
    isShown = false
    waiting = []
  })
  const inFront = () => isShown ? Promise.resolve() : new Promise<void>(resolve => waiting.push(resolve))

  return {
    /** The operator has closed what the page is for. */
    leaveClosed: async (content: string) => {
      await inFront()
      await showModal({ content, cancel: false })
      if (isShown) goBack()
    },
    /** Without a trading password no money moves: the user sets one or leaves. */
    requireTradingPassword: async () => {
      await inFront()
      const goes = await showModal({ title: '', content: '您还未设置交易密码', confirmText: '去设置' })
      if (!isShown) return
      if (goes) setTradingPassword()
      else goBack()
    },
  }
}

import { showModal } from '@/common/feedback'
import { goBack } from '@/common/navigate'
import { useInFront } from '@/composables/useInFront'
import { setTradingPassword } from './tradingPassword'

/** What ends a page of the wallet. It is told when the page is in front, and never when it is gone. */
export function useLeave() {
  const inFront = useInFront()

  return {
    /** The operator has closed what the page is for. */
    leaveClosed: async (content: string) => {
      if (!await inFront()) return
      await showModal({ content, cancel: false })
      if (await inFront()) goBack()
    },
    /** Without a trading password no money moves: the user sets one or leaves. */
    requireTradingPassword: async () => {
      if (!await inFront()) return
      const goes = await showModal({ title: '', content: '您还未设置交易密码', confirmText: '去设置' })
      if (!await inFront()) return
      if (goes) setTradingPassword()
      else goBack()
    },
  }
}

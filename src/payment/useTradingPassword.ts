import { showLoad, showModal } from '@/common/feedback'
import { jumpTo } from '@/common/navigate'
import { ask } from '@/common/send'
import { useInFront } from '@/composables/useInFront'
import { useNextShow } from './useNextShow'

let isAsking = false

/** Whether the user has a trading password. Not known: the server will say so when it gets the payment. */
export async function askPassword() {
  isAsking = true
  const security = await ask('getUs_accountSecurity', {}, { warning: false })
  isAsking = false
  return !security || Boolean(security.trading_password)
}

/** Gives what leads who has no trading password to the page that sets one, and answers whether he has one then. */
export function useTradingPassword() {
  const inFront = useInFront()
  const nextShow = useNextShow()

  return async (known = askPassword()) => {
    // The answer takes it away.
    if (isAsking) showLoad()
    while (!await known) {
      if (!await inFront()) return false
      const goes = await showModal({ title: '', content: '您还未设置支付密码,是否前去设置?', confirmText: '去设置' })
      if (!goes) return false
      const back = nextShow()
      jumpTo('/pages/set/setPwd?type=2')
      if (!await back) return false
      known = askPassword()
    }
    return true
  }
}

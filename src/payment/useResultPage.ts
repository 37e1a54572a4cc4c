import { jumpTo } from '@/common/navigate'
import { noteOrdered } from '@/common/platform/reopened'
import { route } from '@/common/route'
import { wait } from '@/common/wait'
import { useInFront } from '@/composables/useInFront'
import { useSubmit } from '@/composables/useSubmit'
import type { Ending } from './settings'
import { wordOf } from './settings'
import { tellPaid } from './tell'

/** `show(payment, isPaid)` opens the result page of a payment, and answers whether there is one. Who has left is told what he paid. */
export function useResultPage() {
  const inFront = useInFront()
  const { busy, submit: show } = useSubmit(async (current: Ending, isPaid: boolean) => {
    current.refresh?.()
    const { result = {}, amount, points = 0 } = current
    const chosen = typeof result === 'function' ? await result(isPaid) : result
    if (chosen && await inFront()) {
      const { open = 'replace', url, ...more } = chosen
      const { delay = open === 'replace' ? 800 : 500, model = open === 'replace' && current.model, ...figures } = more
      await wait(delay)
      if (await inFront()) {
        // Under the result lies a form for the next order.
        if (isPaid) noteOrdered(false)
        const told = url ?? route('/hetero/result/index', { type: isPaid ? 1 : 2, amount, points, model: model || undefined, ...figures })
        // Its file may still have to be loaded.
        await Promise.race([new Promise<void>(resolve => jumpTo(told, open, resolve)), wait(5000)])
        return true
      }
    }
    if (isPaid && !await inFront()) await tellPaid(wordOf(current))
    return false
  })
  return { busy, show }
}

import { onShow } from '@dcloudio/uni-app'
import { onMounted, toValue } from 'vue'
import { jumpTo } from '@/common/navigate'
import { noteOrdered, wasOrdered } from '@/common/platform/reopened'
import { store } from '@/common/store'
import type { Told } from '@/payment/purchases'
import { ordersOf } from '@/payment/purchases'

/**
 * For a page on which something is ordered: reloaded in a browser after that, it opens the list of orders instead, so that nobody
 * orders twice. Call what this gives with `true` as soon as something may have been ordered, and with `false` when the page begins
 * with something new.
 */
export function useReopened(model: Told | (() => Told)) {
  let isOrdered = wasOrdered()
  onMounted(() => {
    const list = isOrdered && ordersOf(toValue(model))
    if (!list) return
    jumpTo(list, 'replace')
    store.remove('unpaid')
  })
  // It is noted for the page in front, which may have been another one when this changed.
  onShow(() => noteOrdered(isOrdered))

  return (is: boolean) => {
    isOrdered = is
    noteOrdered(is)
  }
}

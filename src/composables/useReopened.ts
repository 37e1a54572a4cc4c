import { onShow } from '@dcloudio/uni-app'
import { onMounted, toValue } from 'vue'
import { jumpTo } from '@/common/navigate'
import { noteOrdered, wasOrdered } from '@/common/platform/reopened'
import { store } from '@/common/store'
import type { Told } from '@/payment/purchases'
import { ordersOf } from '@/payment/purchases'

/**
 * For a page on which something is ordered: when a browser opens it again, it gives way to the orders. Call what this gives
 * with `true` as soon as something may be ordered, and with `false` when the page stands for something new.
 */
export function useReopened(model: Told | (() => Told)) {
  let isOrdered = wasOrdered()
  onMounted(() => {
    const list = isOrdered && ordersOf(toValue(model))
    if (!list) return
    jumpTo(list, 'replace')
    store.remove('unpaid')
  })
  // Another page may have been in front when that changed.
  onShow(() => noteOrdered(isOrdered))

  return (is: boolean) => {
    isOrdered = is
    noteOrdered(is)
  }
}

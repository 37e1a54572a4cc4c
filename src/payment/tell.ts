import { showModal } from '@/common/feedback'
import { currentPath, goBack, jumpTo } from '@/common/navigate'
import type { Figure } from '@/common/records'
import { store } from '@/common/store'
import type { Told } from './purchases'
import { ordersOf, purchaseOf } from './purchases'

/** What the user is told of orders and payments that he doesn't see before him, and the lists that he is led to. */

const isInFront = (list: string) => currentPath().split('?')[0] === list.split('?')[0]

/**
 * Puts the list that will tell in the place of a page that has nothing left to do, or on top of one that `stays`. False: there is none.
 */
export function showOrders(word: string, { stays = false, extra = '' as Figure } = {}) {
  const list = ordersOf(word, extra)
  if (list && !stays && purchaseOf(word)?.renews && currentPath(1) === list) goBack()
  else if (list && !isInFront(list)) jumpTo(list, stays ? 'push' : 'replace')
  return Boolean(list)
}

/** Opens the list anew where it is in front, and doesn't know yet what has just been found out. */
export function renewOrders(word: string) {
  const list = ordersOf(word)
  if (list && isInFront(list)) jumpTo(currentPath(), 'replace')
}

/** A text, and the way to the list that tells more. One that is in front already is opened anew. */
async function tell(content: string, word: string) {
  const list = ordersOf(word)
  const goes = await showModal({
    title: '',
    content,
    confirmText: list ? '去查看' : '知道了',
    cancelText: '知道了',
    cancel: list !== undefined,
    outlasts: true,
  })
  if (list && goes) jumpTo(list, isInFront(list) ? 'replace' : 'push')
}

/** The server may have acted, and doesn't say. */
export const tellUnknown = (word: Told) => tell('暂时无法确认结果，可能已经成功。请先查看记录，以免重复操作。', word)

// For who has gone on to something else meanwhile.
export const tellPaid = (word: Told) => tell('您的订单已支付成功', word)
const waitsForPayment = '您的订单已提交，尚未付款'
export const tellUnpaid = (word: Told) => tell(waitsForPayment, word)

/** What the run of the app before this one was at when it ended: a write on its way, or an order that waits for its payment. */
let interrupted = { unsettled: store.get('unsettled'), unpaid: store.get('unpaid') }

/** Notes that an order or a payment is on its way: who ends the app or reloads it now is told at the next start. */
export const beginWrite = (word: Told) => store.set('unsettled', word)
export const endWrite = () => store.remove('unsettled')

/** At the start of the app, and on every page that pays; only the first is answered. */
export function tellInterrupted() {
  const { unsettled, unpaid } = interrupted
  interrupted = { unsettled: undefined, unpaid: undefined }
  if (unsettled) void tell('刚才的操作还没有返回结果，可能已经提交成功。请先查看记录，以免重复操作。', unsettled)
  // Unless he was led to his orders.
  else if (unpaid && store.get('unpaid')) void tell(waitsForPayment, unpaid)
  if (unsettled ?? unpaid) store.remove('unsettled', 'unpaid')
}

import { $http } from '@/common/http'
import { store } from '@/common/store'

/**
 * Seats stay locked under an order that may come of them. It is noted on the phone, so that nothing stays locked that was
 * given up: by going back, or by closing the app before the order was submitted.
 */
export const keepLock = (id: number | string) => store.set('movieLock', id)

/** The order is submitted: the seats are its own. */
export const endLock = () => store.remove('movieLock')

/** Gives up what is still locked. Where the operator isn't reached, the lock runs out by itself. */
export async function releaseLock() {
  const id = store.get('movieLock')
  if (!id) return
  endLock()
  await $http.post('postMo_mvUnlockSeats', { order_id: id }, { warning: false })
}

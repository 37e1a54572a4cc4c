import { $http } from '@/common/http'
import type { Figure } from '@/common/records'
import { store } from '@/common/store'

/**
 * Seats stay locked under an order that may come of them. It is noted on the phone, so that nothing stays locked that was
 * given up: by going back, or by closing the app before the order was submitted.
 */
export const keepLock = (id: Figure) => store.set('movieLock', id)

/** The order is on its way. Should its answer get lost, the seats may be its own, and aren't given up any more. */
export function spendLock(id: Figure) {
  if (String(store.get('movieLock')) === String(id)) store.remove('movieLock')
}

let isOrdered = false

/** The order is submitted: the seats are its own. */
export function endLock() {
  store.remove('movieLock')
  isOrdered = true
}

/** Whether the seats chosen last went into an order of the user's, and not to somebody else. */
export const areOrdered = () => isOrdered

/** The same, told once. */
export function takeOrdered() {
  const was = isOrdered
  isOrdered = false
  return was
}

/** Gives up what is still locked. Where the operator isn't reached, the lock runs out by itself. */
export async function releaseLock() {
  const id = store.get('movieLock')
  if (!id) return
  store.remove('movieLock')
  await $http.post('postMo_mvUnlockSeats', { order_id: id }, { warning: false })
}

import { showToast } from '@/common/feedback'
import { getLocationFun, keepPosition } from '@/common/place'
import { nearWords } from '@/composables/usePlace'

/** Asks the phone where it is and keeps the answer as the position of all pages. */
export async function findPosition() {
  const found = await getLocationFun()
  if (found.code === 0) keepPosition(found.data)
  else if (found.msg) showToast(nearWords[found.msg] ?? found.msg)
  return found.code === 0
}

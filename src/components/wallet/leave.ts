import { showModal } from '@/common/feedback'
import { goBack } from '@/common/navigate'

/** Tells that the operator has closed what the page is for, and leaves it. */
export async function leaveClosed(content: string) {
  await showModal({ content, cancel: false })
  goBack()
}

import { showModal } from '@/common/feedback'
import { currentPath, goBack } from '@/common/navigate'

/** Goes back once a toast could be read, unless the user has left by then. Await it where a second tap would do harm. */
export async function goBackSoon(ms = 500) {
  const page = currentPath()
  await new Promise(resolve => setTimeout(resolve, ms))
  if (currentPath() === page) goBack()
}

/** Tells that the operator has closed what the page is for, and leaves it. */
export async function leaveClosed(content: string) {
  await showModal({ content, cancel: false })
  goBack()
}

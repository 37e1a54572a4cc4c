import { onHide, onShow, onUnload } from '@dcloudio/uni-app'

/**
 * Keeps what a late answer, a timer or a closed dialog leads to away from other pages. `if (!await inFront()) return`
 * goes on at once while the page is in front, waits while another covers it, and answers false when the user has left.
 *
 *     const inFront = useInFront()
 */
export function useInFront() {
  let state: 'shown' | 'covered' | 'left' = 'shown'
  let waiting: ((isInFront: boolean) => void)[] = []

  const become = (next: typeof state) => () => {
    state = next
    if (next === 'covered') return
    waiting.forEach(go => go(next === 'shown'))
    waiting = []
  }
  onShow(become('shown'))
  onHide(become('covered'))
  onUnload(become('left'))

  return () => new Promise<boolean>((resolve) => {
    if (state === 'covered') waiting.push(resolve)
    else resolve(state === 'shown')
  })
}

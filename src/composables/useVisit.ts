import { onShow } from '@dcloudio/uni-app'
import { useLateWrites } from '@/common/lateWrites'
import { jumpTo } from '@/common/navigate'

/**
 * For lists that keep their rows while a page is open on top of them: `visit(row, url)` opens the page of a row, and
 * `back` is called with that row when the user returns, for what may have changed there.
 */
export function useVisit<Row>(back: (row: Row) => void) {
  let visited: Row | undefined
  const afterWrites = useLateWrites()

  onShow(() => {
    const row = visited
    visited = undefined
    if (row === undefined) return
    back(row)
    afterWrites(() => back(row))
  })

  return (row: Row, url?: string) => {
    visited = row
    if (url) jumpTo(url)
  }
}

import { onShow } from '@dcloudio/uni-app'
import { useLateWrites } from '@/common/lateWrites'
import { jumpTo } from '@/common/navigate'

/**
 * For a list from which rows are opened: `visit(row, url)` opens the page of a row, and `back(row)` is called when the user returns,
 * to ask how that row stands by now. What he has set off there may still be on its way: then it is called again afterwards.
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

import { onLoad as onPageLoad } from '@dcloudio/uni-app'
import type { Query } from './route'
import { readQuery } from './route'

/** Called once with the query that the page was opened with, on every platform in the same form. */
export function onLoad(load: (query: Query) => void) {
  onPageLoad(query => load(readQuery(query)))
}

// A reload and the browser's Forward open a page again as if nothing had been done on it. On a phone none comes back.
// #ifdef H5
interface Visit { __id__?: number, ordered?: number }
const visit = () => (history.state ?? {}) as Visit
/** The first page has none. */
const numberOf = ({ __id__ = 1 }: Visit) => __id__
// #endif

/** Notes whether something was ordered on the page in front. One that takes its place gets the note, too, but another number. */
export function noteOrdered(isOrdered: boolean) {
  // #ifdef H5
  history.replaceState({ ...visit(), ordered: isOrdered ? numberOf(visit()) : undefined }, '')
  // #endif
}

/** Whether the page in front is opened again, and what it shows was ordered on it. */
export function wasOrdered() {
  // #ifdef H5
  return visit().ordered === numberOf(visit())
  // #endif
  // #ifndef H5
  return false
  // #endif
}

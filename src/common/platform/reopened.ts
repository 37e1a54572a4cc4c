// A reload and the browser's Forward open a page again as if nothing had been done on it. On a phone none comes back.
// #ifdef H5
const visit = () => (history.state ?? {}) as { __id__?: number, ordered?: string }
/** The numbers alone begin anew with a reload. */
const nameOf = ({ __id__ }: ReturnType<typeof visit>) => `${__id__} ${location.hash}`
// #endif

/** Notes whether something was ordered on the page in front. One that takes its place gets the note, too, but has another name. */
export function noteOrdered(isOrdered: boolean) {
  // #ifdef H5
  history.replaceState({ ...visit(), ordered: isOrdered ? nameOf(visit()) : undefined }, '')
  // #endif
}

/** Whether the page in front is opened again, and what it shows was ordered on it. */
export function wasOrdered() {
  // #ifdef H5
  return visit().ordered === nameOf(visit())
  // #endif
  // #ifndef H5
  return false
  // #endif
}

// A reload and the browser's Forward open a page again as if nothing had been done on it. A phone has no such history.
const { history, location } = globalThis as Partial<typeof globalThis>
const entry = () => (history?.state ?? {}) as { __id__?: number, ordered?: string }
/** The numbers alone begin anew with a reload. */
const name = () => `${entry().__id__} ${location?.hash}`

/** Notes whether something was ordered on the page in front. One that takes its place gets the note, too, but has another name. */
export const noteOrdered = (isOrdered: boolean) => history?.replaceState({ ...entry(), ordered: isOrdered ? name() : undefined }, '')

/** Whether the page in front is opened again, and what it shows was ordered on it. */
export const wasOrdered = () => entry().ordered === name()

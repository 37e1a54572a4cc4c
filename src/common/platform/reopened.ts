// A browser's reload and its Forward open a page again, which doesn't know then that something was ordered on it. The browser's history
// keeps a note of that. A phone has no such history.
const { history, location } = globalThis as Partial<typeof globalThis>
const entry = () => (history?.state ?? {}) as { __id__?: number, ordered?: string }
/** Names the page in front. Its number alone doesn't: after a reload numbers begin anew. */
const name = () => `${entry().__id__} ${location?.hash}`

/** Notes whether something was ordered on the page in front. By its name, since a page that takes its place inherits the note. */
export const noteOrdered = (isOrdered: boolean) => history?.replaceState({ ...entry(), ordered: isOrdered ? name() : undefined }, '')

/** Whether the page in front is opened again, and what it shows was ordered on it. */
export const wasOrdered = () => entry().ordered === name()

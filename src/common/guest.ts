/**
 * Guests and the login: who has left it without one isn't led there again by what his pages ask by themselves, but as soon
 * as he taps something that wants it.
 */

/** The numbers of the open pages, the one in front last. */
const open = () => (getCurrentPages() as { $page?: { id: number } }[]).map(page => page.$page?.id)
export const pageInFront = () => open().pop()

/** Those whose questions have been answered. */
const answered = new Set<number | undefined>()
/** Those that lay open when the login was left. */
let declined: (number | undefined)[] = []

export const noteAnswer = (page: number | undefined) => void answered.add(page)
export const declineLogin = () => void (declined = open())
/** He has logged in. Should that end, his pages may ask again. */
export const acceptLogin = () => void (declined = [])

/** Whether a page's own question may lead to the login: not where that was left, nor once the page is gone. */
export const mayAskForLogin = (page: number | undefined) => !declined.includes(page) && (page === undefined || open().includes(page))

/** For buttons. */
export function allowLogin() {
  if (!declined.length) return
  const page = pageInFront()
  declined = declined.filter(other => other !== page)
}

/** The guest is back on a page that has nothing for him. */
export const isPageInVain = () => declined.includes(pageInFront()) && !answered.has(pageInFront())
